/*
 * Wraps the dots in a PinEntry and gives both the same maximum, so the row has as many places as
 * the entry is told to take. The component keeps no PIN of its own but reads the one in the store.
 */
import { PinDots } from './PinDots'
import { remToMargin } from '../../../../ui-kit/sides'
import type { SidesInput } from '../../../../ui-kit/sides'
import { PinEntry } from '../../components/PinEntry'
import { useSelector } from '../../state/hooks'
import { useTheme } from '../../theme/themeContext'

export const MAX_PIN_LENGTH = 4

/** Takes a new PIN, of which it shows no more than the length. */
export function DigitInput({ maxPinLength = MAX_PIN_LENGTH, marginRem }: { maxPinLength?: number; marginRem?: SidesInput }) {
  const { iconTappable, rem } = useTheme()
  const pin = useSelector((state) => state.create.pin)
  return (
    <PinEntry maxLength={maxPinLength} ringColor={iconTappable} style={[{ alignSelf: 'center', width: rem(13) }, remToMargin(marginRem, 0.5, rem)]}>
      <PinDots maxLength={maxPinLength} pinLength={pin.length} />
    </PinEntry>
  )
}
