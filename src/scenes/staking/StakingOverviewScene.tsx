import { useEffect, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { sprintf } from 'sprintf-js'

import { StakingHeader } from './StakingHeader'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { refreshAllFioAddresses } from '../../actions/fio/refreshAllFioAddresses'
import { ClickableText } from '../../components/themed/ClickableText'
import { MainButton } from '../../components/themed/MainButton'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { Tile } from '../../components/themed/Tile'
import { ZelkText } from '../../components/themed/ZelkText'
import { convertNativeToDisplay } from '../../helpers/amounts'
import { STAKING_BALANCES } from '../../helpers/constants'
import { formatTimeDate } from '../../helpers/dateFormat'
import { formatNumber } from '../../helpers/numberFormat'
import { strings } from '../../locales/strings'
import { STAKING_CHANGE } from '../../navigation/sceneKeys'
import type { STAKING_OVERVIEW } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useDispatch, useSelector } from '../../state/hooks'
import { getCryptoBalance, getFiatBalance } from '../../state/selectors/balances'
import { getDisplayDenomination } from '../../state/selectors/denominations'
import { cacheStyles, useTheme } from '../../theme/themeContext'

type Props = SceneProps<typeof STAKING_OVERVIEW>

export function StakingOverviewScene(props: Props) {
  const { walletId } = props.route.params
  const wallet = useSelector(({ core, ui }) => (ui.wallets.byId[walletId] == null ? undefined : core.account.currencyWallets[walletId]))
  return wallet == null ? null : <StakingOverview key={walletId} {...props} wallet={wallet} />
}

/** What is staked, and what is still locked after that. */
function StakingOverview({ navigation, route, wallet }: Props & { wallet: ZelkCurrencyWallet }) {
  const { currencyCode, walletId } = route.params
  const styles = getStyles(useTheme())
  const dispatch = useDispatch()
  const staked = useSelector((state) => getCryptoBalance(state, walletId, currencyCode, STAKING_BALANCES.staked))
  const fiat = useSelector((state) => getFiatBalance(state, walletId, currencyCode, STAKING_BALANCES.staked))
  const { multiplier } = useSelector((state) => getDisplayDenomination(state, wallet.currencyInfo.pluginId, currencyCode))
  const [{ stakedAmounts }, setStatus] = useState(wallet.stakingStatus)
  const [now, setNow] = useState(Date.now)

  useEffect(() => wallet.watch('stakingStatus', setStatus), [wallet])
  useEffect(() => void dispatch(refreshAllFioAddresses()), [dispatch])

  const locked = stakedAmounts.flatMap(({ nativeAmount, unlockDate }) => {
    const date = unlockDate && new Date(unlockDate)
    return date == null || date.getTime() < now ? [] : { date, nativeAmount }
  })
  const nextUnlock = Math.min(...locked.map(({ date }) => date.getTime()))
  useEffect(() => {
    if (nextUnlock === Infinity) return
    const timer = setTimeout(() => setNow(Date.now()), nextUnlock + 1 - Date.now())
    return () => clearTimeout(timer)
  }, [nextUnlock, now])

  const change = (kind: 'add' | 'remove') => navigation.navigate(STAKING_CHANGE, { change: kind, currencyCode, walletId })

  return (
    <SceneWrapper background="header">
      <StakingHeader title={sprintf(strings.staking_overview_header, currencyCode)} />
      <ScrollView style={styles.tiles}>
        <ZelkText numberOfLines={0} style={styles.explainer}>
          {strings.staking_overview_explainer}
        </ZelkText>
        <Tile title="Currently Staked" type="static">
          <ZelkText>
            {`${staked} ${currencyCode}`}
            <ZelkText style={styles.fiat}>{` (${fiat})`}</ZelkText>
          </ZelkText>
        </Tile>
        {locked.map(({ date, nativeAmount }, i) => (
          <Tile
            key={i}
            body={`${formatNumber(convertNativeToDisplay(multiplier)(nativeAmount))} ${currencyCode}`}
            title={sprintf(strings.staking_locked_title, formatTimeDate(date, true))}
            type="static"
          />
        ))}
      </ScrollView>
      <View style={styles.buttons}>
        <MainButton label={strings.staking_stake_funds_button} type="secondary" onPress={() => change('add')} />
        <ClickableText label={strings.staking_unstake_funds_button} marginRem={[0.5, 0, 0]} onPress={() => change('remove')} />
      </View>
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ rem, secondaryText }) => ({
  tiles: { flex: 1 },
  explainer: { marginHorizontal: rem(1) },
  fiat: { color: secondaryText },
  buttons: { alignItems: 'center', margin: rem(1) },
}))
