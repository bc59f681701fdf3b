/*
 * Fits PinCircles to the theme: maxLength circles of 2 rem, of which the first pinLength count as
 * filled.
 */
import { PinCircles } from '../../components/PinCircles'
import { useTheme } from '../../theme/themeContext'

export function PinDots({ maxLength, pinLength }: { maxLength: number; pinLength: number }) {
  const { mediumLineWidth, primaryButton, rem } = useTheme()
  return <PinCircles count={maxLength} filled={pinLength} ringColor={primaryButton} ringWidth={mediumLineWidth} size={rem(2)} />
}
