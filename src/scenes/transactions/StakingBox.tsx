import FontAwesome5 from '@expo/vector-icons/FontAwesome5'
import { View } from 'react-native'
import { sprintf } from 'sprintf-js'

import { Touchable } from '../../../ui-kit/Touchable'
import { ZelkText } from '../../components/themed/ZelkText'
import { STAKING_BALANCES } from '../../helpers/constants'
import { strings } from '../../locales/strings'
import { Actions } from '../../navigation/Actions'
import { STAKING_OVERVIEW } from '../../navigation/sceneKeys'
import { useSelector } from '../../state/hooks'
import { getCryptoBalance, getFiatBalance } from '../../state/selectors/balances'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  walletId: string
  currencyCode: string
}

/** What of a wallet is tied up, and the way to more of that. */
export function StakingBox({ currencyCode, walletId }: Props) {
  const styles = getStyles(useTheme())
  const locked = useSelector((state) => getCryptoBalance(state, walletId, currencyCode, STAKING_BALANCES.locked))
  const fiat = useSelector((state) => getFiatBalance(state, walletId, currencyCode, STAKING_BALANCES.locked))
  return (
    <View style={styles.row}>
      {locked === '0' ? null : <ZelkText style={styles.locked}>{sprintf(strings.staking_status, `${locked} ${currencyCode}`, fiat)}</ZelkText>}
      <Touchable style={styles.button} onPress={() => Actions.push(STAKING_OVERVIEW, { currencyCode, walletId })}>
        <FontAwesome5 aria-hidden name="chart-line" style={styles.icon} />
        <ZelkText style={styles.label}>{strings.fragment_stake_label}</ZelkText>
      </Touchable>
    </View>
  )
}

const getStyles = cacheStyles(({ iconTappable, rem, secondaryText, textLink }) => ({
  row: { alignItems: 'center', flexDirection: 'row' },
  locked: { color: secondaryText, flexShrink: 1, fontSize: rem(0.75), marginRight: rem(1) },
  button: { alignItems: 'center', flexDirection: 'row', paddingVertical: rem(0.5) },
  icon: { color: iconTappable, fontSize: rem(1) },
  label: { color: textLink, marginLeft: rem(0.5) },
}))
