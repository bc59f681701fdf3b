import type { ViewStyle } from 'react-native'

import type { KitTheme } from './KitTheme'
import { PendingButton } from './PendingButton'
import type { PendingButtonProps } from './PendingButton'
import { remToMargin, remToPadding } from './sides'
import type { SidesInput } from './sides'

export interface MainButtonProps extends Omit<PendingButtonProps, 'icon' | 'style' | 'labelStyle' | 'spinnerStyle'> {
  type?: 'primary' | 'secondary'
  alignSelf?: ViewStyle['alignSelf']
  marginRem?: SidesInput
  paddingRem?: SidesInput
}

/** The ordinary button of both interfaces. */
export function MainButton({ theme, type = 'primary', alignSelf = 'auto', marginRem, paddingRem, ...rest }: MainButtonProps & { theme: KitTheme }) {
  const { rem } = theme
  const primary = type === 'primary'
  return (
    <PendingButton
      labelStyle={{
        color: primary ? theme.primaryButtonText : theme.secondaryButtonText,
        fontFamily: theme.fontFaceDefault,
        fontSize: rem(1),
        marginHorizontal: rem(0.5),
      }}
      spinnerStyle={{ height: rem(2), marginHorizontal: rem(0.5) }}
      style={{
        alignSelf,
        backgroundColor: primary ? theme.primaryButton : theme.secondaryButton,
        borderColor: primary ? theme.primaryButtonOutline : theme.secondaryButtonOutline,
        borderRadius: rem(0.25),
        borderWidth: theme.thinLineWidth,
        minHeight: rem(3),
        minWidth: rem(9),
        ...remToMargin(marginRem, 0, rem),
        ...remToPadding(paddingRem, 0.5, rem),
      }}
      {...rest}
    />
  )
}
