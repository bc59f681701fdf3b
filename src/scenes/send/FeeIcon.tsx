import Ionicons from '@expo/vector-icons/Ionicons'
import Svg, { Path } from 'react-native-svg'

import type { FeeOption } from '../../../core-shim/types/transaction'
import { useTheme } from '../../theme/themeContext'

const needles = { high: 'M12 15L17.5 10.5', standard: 'M12 15V8', low: 'M12 15L6.5 10.5' }

/** A speedometer that shows how soon a fee confirms a payment. */
export function FeeIcon({ option }: { option: FeeOption }) {
  const { iconTappable, rem } = useTheme()
  if (option === 'custom') return <Ionicons aria-hidden color={iconTappable} name="settings-outline" size={rem(1.25)} style={{ margin: rem(0.125) }} />
  return (
    <Svg aria-hidden fill="none" height={rem(1.5)} stroke={iconTappable} strokeLinecap="round" strokeWidth={2} viewBox="0 0 24 24" width={rem(1.5)}>
      <Path d="M5 20A9.5 9.5 0 1 1 19 20" />
      <Path d={needles[option]} />
    </Svg>
  )
}
