import FontAwesome5 from '@expo/vector-icons/FontAwesome5'
import { useEffect, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { sprintf } from 'sprintf-js'

import { StakingHeader } from './StakingHeader'
import { useStake } from './useStake'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { refreshAllFioAddresses } from '../../actions/fio/refreshAllFioAddresses'
import { changeStake, getStakeName } from '../../actions/staking/changeStake'
import { FlipInputModal } from '../../components/send/FlipInputModal'
import { ModalCloseArrow } from '../../components/themed/ModalCloseArrow'
import { ModalMessage } from '../../components/themed/ModalMessage'
import { ModalTitle } from '../../components/themed/ModalTitle'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { Slider } from '../../components/themed/Slider'
import { ThemedModal } from '../../components/themed/ThemedModal'
import { Tile } from '../../components/themed/Tile'
import { ZelkText } from '../../components/themed/ZelkText'
import { convertNativeToDisplay, convertNativeToExchange, zeroString } from '../../helpers/amounts'
import { STAKING_BALANCES } from '../../helpers/constants'
import { formatTimeDate } from '../../helpers/dateFormat'
import { getFioConfigMethods } from '../../helpers/fio/fioNames'
import { formatNumber } from '../../helpers/numberFormat'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import type { STAKING_CHANGE } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useDispatch, useSelector } from '../../state/hooks'
import { runOnce, useEnd, useIsRunning } from '../../state/runningActions'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import { cacheStyles, useTheme } from '../../theme/themeContext'

type Props = SceneProps<typeof STAKING_CHANGE>

export function StakingChangeScene(props: Props) {
  const wallet = useSelector(({ core }) => core.account.currencyWallets[props.route.params.walletId])
  return wallet == null ? null : <StakingChange {...props} wallet={wallet} />
}

/** Stakes an amount, or takes it back. */
function StakingChange({ navigation, route, wallet }: Props & { wallet: ZelkCurrencyWallet }) {
  const { change, currencyCode, walletId } = route.params
  const { pluginId } = wallet.currencyInfo
  const theme = useTheme()
  const styles = getStyles(theme)
  const dispatch = useDispatch()
  const display = useSelector((state) => getDisplayDenomination(state, pluginId, currencyCode))
  const exchange = useSelector((state) => getExchangeDenomination(state, pluginId, currencyCode))
  const [nativeAmount, setNativeAmount] = useState('0')
  const { error, fail, transaction } = useStake(wallet, change, nativeAmount)
  const exchangeAmount = convertNativeToExchange(exchange.multiplier)(nativeAmount)
  useEffect(() => void dispatch(refreshAllFioAddresses()), [dispatch])

  const name = getStakeName(walletId, change)
  const loading = useIsRunning(name)
  useEnd(name, (isDone: boolean) => {
    if (isDone) navigation.close()
  })

  const fioPlugin = useSelector(({ core }) => core.account.currencyConfig[pluginId])
  const [estimate, setEstimate] = useState(0)
  useEffect(() => {
    let isNewest = true
    getFioConfigMethods(fioPlugin)
      .getStakeEstReturn?.(exchangeAmount)
      .then(
        (percent) => isNewest && setEstimate(Math.round(percent * 100) / 100),
        () => {},
      )
    return () => void (isNewest = false)
  }, [exchangeAmount, fioPlugin])

  function handleMax() {
    if (change === 'remove') return setNativeAmount(wallet.balances[currencyCode + STAKING_BALANCES.staked] ?? '0')
    wallet.getMaxSpendable({ currencyCode, spendTargets: [{ nativeAmount: '', publicAddress: '', otherParams: {} }] }).then(setNativeAmount, () => {})
  }
  const enterAmount = () =>
    OverlayHost.show((bridge) => (
      <FlipInputModal
        bridge={bridge}
        currencyCode={currencyCode}
        overrideExchangeAmount={exchangeAmount}
        walletId={walletId}
        onAmountChanged={setNativeAmount}
        onFeesChange={() => {}}
        onMaxSet={handleMax}
      />
    ))

  async function handleSlide() {
    if (transaction == null) return
    const stake = runOnce(name, async (...store) => {
      try {
        await changeStake(wallet, transaction, change)(...store)
        return true
      } catch (failure) {
        fail(failure as Error)
        if (!navigation.isFocused()) throw failure // the store tells whoever is elsewhere
        return false
      }
    })
    await dispatch(stake).catch(() => {})
  }

  const showUnlockExplainer = () =>
    OverlayHost.show((bridge) => {
      const close = () => bridge.resolve(undefined)
      return (
        <ThemedModal bridge={bridge} onCancel={close}>
          <ModalTitle icon={<FontAwesome5 aria-hidden color={theme.iconTappable} name="chart-line" size={theme.rem(2)} />}>
            {strings.staking_change_unlock_explainer_title}
          </ModalTitle>
          <ModalMessage>{strings.staking_change_unlock_explainer1}</ModalMessage>
          <ModalMessage>{strings.staking_change_unlock_explainer2}</ModalMessage>
          <ModalCloseArrow onPress={close} />
        </ThemedModal>
      )
    })

  const write = (amount: string) => formatNumber(convertNativeToDisplay(display.multiplier)(amount))
  const { estReward = '0', unlockDate } = transaction?.otherParams.ui ?? {}
  const returnText = estimate === getSpecialCurrencyInfo(pluginId).stakeMaxApy ? strings.staking_estimated_return_up_to : strings.staking_estimated_return
  const amountTile = (title: string) => (
    <Tile title={title} type={loading ? 'static' : 'editable'} onPress={enterAmount}>
      <ZelkText style={styles.amount}>{write(nativeAmount)}</ZelkText>
    </Tile>
  )
  return (
    <SceneWrapper>
      <ScrollView style={styles.tiles}>
        {change === 'add' ? (
          <>
            <StakingHeader title={sprintf(strings.staking_change_add_header, currencyCode)} />
            <ZelkText numberOfLines={0} style={styles.explainer}>
              {strings.staking_change_explaner1}
            </ZelkText>
            <ZelkText numberOfLines={0} style={styles.explainer}>
              {strings.staking_change_explaner2}
            </ZelkText>
            {amountTile(strings.staking_change_add_amount_title)}
            {estimate === 0 ? null : (
              <View style={styles.estimate}>
                <ZelkText>{sprintf(returnText, `${formatNumber(estimate)}%`)}</ZelkText>
              </View>
            )}
          </>
        ) : (
          <>
            <StakingHeader title={sprintf(strings.staking_change_remove_header, currencyCode)} />
            {amountTile(strings.staking_change_remove_amount_title)}
            {zeroString(estReward) ? null : (
              <Tile title={strings.staking_estimated_rewards} type="static">
                <ZelkText style={styles.amount}>{write(estReward)}</ZelkText>
              </Tile>
            )}
            <Tile
              body={unlockDate == null ? '' : formatTimeDate(new Date(unlockDate), true)}
              title={strings.staking_change_remove_unlock_date}
              type="questionable"
              onPress={showUnlockExplainer}
            />
          </>
        )}
        {error == null ? null : (
          <Tile title={strings.send_scene_error_title} type="static">
            <ZelkText numberOfLines={3} style={styles.error}>
              {String(error)}
            </ZelkText>
          </Tile>
        )}
      </ScrollView>
      <Slider disabled={transaction == null} parentStyle={styles.slider} showSpinner={loading} onSlidingComplete={handleSlide} />
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ cardBorderColor, dangerText, rem, thinLineWidth }) => ({
  tiles: { flex: 1 },
  explainer: { marginHorizontal: rem(1), marginBottom: rem(0.5) },
  amount: { fontSize: rem(2) },
  estimate: { alignItems: 'center', borderColor: cardBorderColor, borderRadius: rem(0.5), borderWidth: thinLineWidth, margin: rem(1), padding: rem(0.5) },
  error: { color: dangerText },
  slider: { marginVertical: rem(1) },
}))
