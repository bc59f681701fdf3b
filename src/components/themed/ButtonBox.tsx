import { showError } from './showError'
import { getMarginSpacingStyles, getPaddingSpacingStyles } from './spacing'
import type { SidesInput } from '../../../ui-kit/sides'
import { Touchable } from '../../../ui-kit/Touchable'
import type { TouchableProps } from '../../../ui-kit/Touchable'
import { usePendingPress } from '../../../ui-kit/usePendingPress'
import type { PressHandler } from '../../../ui-kit/usePendingPress'
import { useTheme } from '../../theme/themeContext'

interface Props extends Pick<TouchableProps, 'children' | 'aria-label' | 'testID'> {
  marginRem?: SidesInput
  paddingRem?: SidesInput
  /** May return a promise: the box takes no presses until it settles. */
  onPress?: PressHandler
}

/** A box to press without a look of its own. */
export function ButtonBox({ marginRem, paddingRem, onPress, ...rest }: Props) {
  const { rem } = useTheme()
  const [pending, handlePress] = usePendingPress(onPress, showError)
  return (
    <Touchable
      aria-busy={pending}
      style={[getMarginSpacingStyles(marginRem, rem), getPaddingSpacingStyles(paddingRem ?? 0.5, rem)]}
      onPress={handlePress}
      {...rest}
    />
  )
}
