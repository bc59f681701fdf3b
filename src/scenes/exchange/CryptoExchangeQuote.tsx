import { useEffect, useEffectEvent, useRef } from 'react'
import { Image, ScrollView, View } from 'react-native'

import type { ZelkSwapRequest } from '../../../core-shim/types/swap'
import { logEvent } from '../../actions/analytics/logEvent'
import { exchangeTimerExpired } from '../../actions/exchange/quotes'
import { shiftCryptoCurrency } from '../../actions/exchange/shiftCryptoCurrency'
import { swapVerifyTerms } from '../../actions/exchange/swapVerifyTerms'
import { ExchangeQuote } from '../../components/exchange/ExchangeQuote'
import { LineTextDivider } from '../../components/exchange/LineTextDivider'
import { swapPluginIcons } from '../../components/exchange/swapPluginIcons'
import { Alert } from '../../components/themed/Alert'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { Slider } from '../../components/themed/Slider'
import { ZelkText } from '../../components/themed/ZelkText'
import { getWalletIcon } from '../../components/wallets/getWalletIcon'
import { strings } from '../../locales/strings'
import type { EXCHANGE_QUOTE_SCENE } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useDispatch, useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** What names one side of a quote, whatever the exchange form holds by now. */
function useSide(wallet: ZelkSwapRequest['fromWallet'], code: string) {
  return {
    currency: wallet.currencyInfo.displayName,
    walletIcon: useSelector(({ ui }) => ui.wallets.byId[wallet.id] && getWalletIcon(ui.wallets.byId[wallet.id], code)),
    walletName: wallet.name ?? '',
    fiatCurrencyCode: wallet.fiatCurrencyCode.replace('iso:', ''),
  }
}

function showEstimateExplanation(): void {
  void OverlayHost.show<'ok' | undefined>((bridge) => (
    <ButtonsModal
      bridge={bridge}
      buttons={{ ok: { label: strings.string_ok } }}
      message={strings.estimated_exchange_rate_body}
      title={strings.estimated_exchange_rate}
    />
  ))
}

/** One quote, to be confirmed before it expires. */
export function CryptoExchangeQuote({ navigation, route }: SceneProps<typeof EXCHANGE_QUOTE_SCENE>) {
  const styles = getStyles(useTheme())
  const dispatch = useDispatch()
  const { onApprove, swapInfo } = route.params
  const { quote, request } = swapInfo
  const swapConfig = useSelector(({ core }) => core.account.swapConfig[quote.pluginId])
  const pending = useSelector(({ cryptoExchange }) => cryptoExchange.shiftPendingTransaction)
  const calledApprove = useRef(false)
  const from = useSide(request.fromWallet, request.fromCurrencyCode)
  const to = useSide(request.toWallet, request.toCurrencyCode)

  const renew = useEffectEvent(() => void dispatch(exchangeTimerExpired(swapInfo, onApprove)))
  const open = useEffectEvent(async () => {
    void logEvent('SwapQuote')
    if (!(await dispatch(swapVerifyTerms(swapConfig)))) renew()
  })
  const close = useEffectEvent(() => {
    if (!calledApprove.current) void quote.close()
  })
  useEffect(() => {
    void open()
    return () => close()
  }, [])

  // nobody finds money again that goes to an archived wallet; what is approved already can't be stopped
  const hasWallets = useSelector(({ core }) => [request.fromWallet, request.toWallet].every(({ id }) => id in core.account.currencyWallets))
  const leave = useEffectEvent(() => navigation.close())
  useEffect(() => {
    if (!hasWallets && !pending) leave()
  }, [hasWallets, pending])

  useEffect(() => {
    const timer = setInterval(() => {
      const { expirationDate } = quote // an approval may put it off
      if (expirationDate == null || Date.now() < expirationDate.valueOf()) return
      clearInterval(timer)
      renew()
    }, 1000)
    return () => clearInterval(timer)
  }, [quote])

  function handleConfirm() {
    calledApprove.current = true
    return dispatch(shiftCryptoCurrency(swapInfo, onApprove))
  }
  return (
    <SceneWrapper>
      <SceneHeader underline withTopMargin title={strings.title_exchange} />
      <ScrollView contentContainerStyle={styles.content}>
        <LineTextDivider lowerCased title={strings.fragment_send_from_label} />
        <ExchangeQuote
          isTop
          cryptoAmount={swapInfo.fromDisplayAmount}
          currencyCode={swapInfo.fromUnit}
          fiatCurrencyAmount={swapInfo.fromFiat}
          miningFee={swapInfo.fee}
          total={swapInfo.fromTotalFiat}
          {...from}
        />
        <LineTextDivider lowerCased title={strings.string_to_capitalize} />
        <ExchangeQuote cryptoAmount={swapInfo.toDisplayAmount} currencyCode={swapInfo.toUnit} fiatCurrencyAmount={swapInfo.toFiat} {...to} />
        <View style={styles.provider}>
          <ZelkText style={styles.providerText}>{strings.plugin_powered_by}</ZelkText>
          {swapPluginIcons[quote.pluginId] == null ? null : <Image aria-hidden source={swapPluginIcons[quote.pluginId]} style={styles.logo} />}
          <ZelkText style={styles.providerText}>{swapConfig?.swapInfo.displayName}</ZelkText>
        </View>
        {quote.isEstimate ? (
          <Alert
            marginRem={[1.5, 1]}
            message={strings.estimated_exchange_message}
            numberOfLines={0}
            title={strings.estimated_quote}
            type="warning"
            onPress={showEstimateExplanation}
          />
        ) : null}
        <Slider disabled={pending} parentStyle={styles.slider} showSpinner={pending} onSlidingComplete={handleConfirm} />
      </ScrollView>
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ rem, secondaryText }) => ({
  content: { paddingBottom: rem(8) },
  provider: { alignItems: 'center', flexDirection: 'row', gap: rem(0.25), justifyContent: 'flex-end', marginHorizontal: rem(1), marginTop: rem(0.5) },
  providerText: { color: secondaryText, fontSize: rem(0.75) },
  logo: { height: rem(0.75), resizeMode: 'contain', width: rem(0.75) },
  slider: { marginTop: rem(2.5) },
}))
