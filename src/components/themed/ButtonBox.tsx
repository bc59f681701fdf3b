import { getMarginSpacingStyles, getPaddingSpacingStyles } from './spacing'
import type { SidesInput } from '../../../ui-kit/sides'
import { Touchable } from '../../../ui-kit/Touchable'
import type { TouchableProps } from '../../../ui-kit/Touchable'
import { useTheme } from '../../theme/themeContext'

interface Props extends Pick<TouchableProps, 'children' | 'aria-label' | 'testID'> {
  marginRem?: SidesInput
  paddingRem?: SidesInput
  onPress?: () => void
}

/** A box to press without a look of its own. */
export function ButtonBox({ marginRem, paddingRem, ...rest }: Props) {
  const { rem } = useTheme()
  return <Touchable style={[getMarginSpacingStyles(marginRem, rem), getPaddingSpacingStyles(paddingRem ?? 0.5, rem)]} {...rest} />
}
