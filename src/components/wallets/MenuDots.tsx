import { WALLET_LIST_OPTIONS_ICON } from '../../helpers/constants'
import { useTheme } from '../../theme/themeContext'
import { ZelkText } from '../themed/ZelkText'

/** The sign of a wallet's menu. The margin lifts the dots, which stand at the foot of their line, to the middle. */
export function MenuDots() {
  const { rem } = useTheme()
  return <ZelkText style={{ fontSize: rem(1.25), marginBottom: rem(0.625) }}>{WALLET_LIST_OPTIONS_ICON}</ZelkText>
}
