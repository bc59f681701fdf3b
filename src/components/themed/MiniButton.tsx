import type { ViewStyle } from 'react-native'

import { showError } from './showError'
import { PendingButton } from '../../../ui-kit/PendingButton'
import { remToMargin } from '../../../ui-kit/sides'
import type { SidesInput } from '../../../ui-kit/sides'
import type { PressHandler } from '../../../ui-kit/usePendingPress'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  label: string
  disabled?: boolean
  alignSelf?: ViewStyle['alignSelf']
  marginRem?: SidesInput
  onPress?: PressHandler
}

/** A small outlined button. */
export function MiniButton({ alignSelf = 'auto', marginRem, ...rest }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  return (
    <PendingButton
      labelStyle={styles.label}
      spinnerStyle={styles.spinner}
      style={[styles.button, { alignSelf }, remToMargin(marginRem, 0, theme.rem)]}
      onError={showError}
      {...rest}
    />
  )
}

const getStyles = cacheStyles((theme) => ({
  button: {
    backgroundColor: theme.secondaryButton,
    borderColor: theme.secondaryButtonOutline,
    borderRadius: theme.rem(0.15625),
    borderWidth: theme.rem(0.0625),
    minHeight: theme.rem(1.875),
    minWidth: theme.rem(5.625),
    padding: theme.rem(0.3125),
  },
  label: { color: theme.secondaryButtonText, fontFamily: theme.fontFaceBold, fontSize: theme.rem(0.625), marginHorizontal: theme.rem(0.3125) },
  spinner: { height: theme.rem(1.25), marginHorizontal: theme.rem(0.3125) },
}))
