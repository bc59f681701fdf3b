import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { ActivityIndicator, Keyboard, ScrollView } from 'react-native'
import { sprintf } from 'sprintf-js'

import { useExchangeSides } from './useExchangeSides'
import type { Direction } from './useExchangeSides'
import { whenDrawn } from '../../../ui-kit/whenDrawn'
import { exchangeMax } from '../../actions/exchange/exchangeMax'
import { getQuoteForTransaction } from '../../actions/exchange/quotes'
import { selectWalletForExchange } from '../../actions/exchange/selectWalletForExchange'
import type { PickedWallet } from '../../actions/wallets/createFromPicker'
import { updateMostRecentWalletsSelected } from '../../actions/wallets/mostRecentWallets'
import { CryptoExchangeFlipInputWrapper } from '../../components/exchange/CryptoExchangeFlipInputWrapper'
import { LineTextDivider } from '../../components/exchange/LineTextDivider'
import { Alert } from '../../components/themed/Alert'
import { MainButton } from '../../components/themed/MainButton'
import { MiniButton } from '../../components/themed/MiniButton'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { showError } from '../../components/themed/showError'
import { WalletListModal } from '../../components/wallets/WalletListModal'
import { zeroString } from '../../helpers/amounts'
import { gt, lt } from '../../helpers/arithmetic'
import { describeReserve } from '../../helpers/describeShortage'
import { getSpecialCurrencyInfo, SPECIAL_CURRENCY_INFO } from '../../helpers/specialCurrencyInfo'
import { getWalletName } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { useTheme } from '../../theme/themeContext'

// wallets that can't receive
const excludedDestinations = Object.values(SPECIAL_CURRENCY_INFO).flatMap(({ chainCode, keysOnlyMode }) => (keysOnlyMode ? [chainCode] : []))

/**
 * While the form is filled in, so that the first quote waits for no code. What fails here is loaded again when its scene opens.
 * The last one tells that the money is out: by then, a new release may have replaced the files, and the end would look like a failure.
 */
const loadQuoteScenes = async () =>
  await Promise.allSettled([import('./CryptoExchangeQuoteProcessingScreen'), import('./CryptoExchangeQuote'), import('./CryptoExchangeSuccessScene')])

/** The form where an exchange starts. */
export function CryptoExchangeScene() {
  const theme = useTheme()
  const dispatch = useDispatch()
  const exchange = useSelector((state) => state.cryptoExchange)
  const wallets = useSelector(({ core }) => core.account.currencyWallets)
  const { calculatingMax, genericShapeShiftError, insufficientError } = exchange
  const [focus, setFocus] = useState<Direction>('from')
  const { forget, sides, type } = useExchangeSides(exchange, focus)
  useEffect(() => void loadQuoteScenes(), [])

  // on a small screen the reason for a refusal lies below the edge
  const isInFront = useIsFocused()
  const refusal = genericShapeShiftError || insufficientError
  const form = useRef<ScrollView>(null)
  useEffect(() => {
    if (isInFront && refusal) whenDrawn(() => form.current?.scrollToEnd())
  }, [isInFront, refusal])

  const fromWallet = exchange.fromWalletId == null ? undefined : wallets[exchange.fromWalletId]
  const toWallet = exchange.toWalletId == null ? undefined : wallets[exchange.toWalletId]
  const special = getSpecialCurrencyInfo(fromWallet?.currencyInfo.pluginId)
  // asked of the store anew each time: the wallet stays the same object when money comes in
  const balance = useSelector(
    ({ core, cryptoExchange }) => core.account.currencyWallets[cryptoExchange.fromWalletId ?? '']?.balances[cryptoExchange.fromCurrencyCode ?? ''] ?? '0',
  )
  const exceedsBalance = focus === 'from' && fromWallet != null && gt(sides.from.amount, balance)

  function resetState(): void {
    setFocus('from')
    forget()
  }
  function handleAmountChanged(side: Direction, nativeAmount: string): void {
    if (calculatingMax) dispatch({ type: 'STOP_CALC_MAX' }) // it would take the place of what is typed
    type(side, nativeAmount)
  }
  async function handleNext(): Promise<void> {
    const primaryNativeAmount = sides[focus].amount
    if (zeroString(primaryNativeAmount)) return showError(`${strings.no_exchange_amount}. ${strings.select_exchange_amount}.`)
    Keyboard.dismiss()
    if (exceedsBalance) form.current?.scrollToEnd()
    else await dispatch(getQuoteForTransaction({ whichWallet: focus, primaryNativeAmount }, resetState))
  }
  async function launchWalletSelector(direction: Direction): Promise<void> {
    const isTo = direction === 'to'
    const { walletId, currencyCode } = await OverlayHost.show<Partial<PickedWallet>>((bridge) => (
      <WalletListModal
        filterActivation
        bridge={bridge}
        excludeCurrencyCodes={isTo ? excludedDestinations : []}
        headerTitle={isTo ? strings.select_recv_wallet : strings.select_src_wallet}
        showCreateWallet={isTo}
      />
    ))
    if (walletId == null || currencyCode == null) return
    dispatch(selectWalletForExchange(walletId, currencyCode, direction))
    await dispatch(updateMostRecentWalletsSelected(walletId, currencyCode))
  }

  function renderSide(side: Direction) {
    const wallet = side === 'from' ? fromWallet : toWallet
    const isFrom = side === 'from'
    return (
      <CryptoExchangeFlipInputWrapper
        key={sides[side].fieldKey}
        buttonText={isFrom ? strings.select_src_wallet : strings.select_recv_wallet}
        currencyLogo={(isFrom ? exchange.fromCurrencyIcon : exchange.toCurrencyIcon) || undefined}
        focusMe={() => setFocus(side)}
        headerText={sprintf(isFrom ? strings.exchange_from_wallet : strings.exchange_to_wallet, wallet == null ? '' : getWalletName(wallet))}
        isFocused={focus === side}
        launchWalletSelector={() => void launchWalletSelector(side)}
        nativeAmount={sides[side].amount}
        primaryInfo={sides[side].info}
        walletId={wallet == null ? null : sides[side].walletId}
        onAmountChanged={({ nativeAmount }) => handleAmountChanged(side, nativeAmount)}
        onNext={() => void handleNext()}
      >
        {isFrom && !special.noMaxSpend ? <MiniButton label={strings.string_max_cap} marginRem={[0.5, 0, 0]} onPress={() => dispatch(exchangeMax())} /> : null}
      </CryptoExchangeFlipInputWrapper>
    )
  }

  function renderAlert() {
    const { minimumPopupModals } = special
    const renderNotice = (type: 'error' | 'warning', title: string, message: string) => (
      <Alert marginRem={[1.5, 1]} message={message} numberOfLines={0} title={title} type={type} />
    )
    if (minimumPopupModals != null && lt(balance, minimumPopupModals.minimumNativeBalance)) {
      return renderNotice('warning', strings.request_minimum_notification_title, minimumPopupModals.alertMessage)
    }
    if (exceedsBalance) return renderNotice('error', strings.exchange_insufficient_funds_title, strings.exchange_insufficient_funds_below_balance)
    if (genericShapeShiftError) return renderNotice('error', strings.exchange_generic_error_title, genericShapeShiftError)
    if (insufficientError) {
      const message = strings.exchange_insufficient_funds_message + describeReserve(fromWallet?.currencyInfo.pluginId)
      return renderNotice('error', strings.exchange_insufficient_funds_title, message)
    }
    return null
  }

  const canAsk = fromWallet != null && toWallet != null && !calculatingMax && !zeroString(sides[focus].amount) && !exceedsBalance
  return (
    <SceneWrapper avoidKeyboard>
      <SceneHeader underline withTopMargin title={strings.title_exchange} />
      <ScrollView ref={form} contentContainerStyle={{ paddingBottom: theme.rem(2) }} keyboardShouldPersistTaps="handled">
        <LineTextDivider lowerCased title={strings.fragment_send_from_label} />
        {renderSide('from')}
        <LineTextDivider lowerCased title={strings.string_to_capitalize} />
        {renderSide('to')}
        {calculatingMax ? <ActivityIndicator color={theme.iconTappable} style={{ marginTop: theme.rem(1) }} /> : null}
        {renderAlert()}
        {canAsk ? <MainButton alignSelf="center" label={strings.string_next_capitalized} marginRem={[1.5, 0]} type="secondary" onPress={handleNext} /> : null}
      </ScrollView>
    </SceneWrapper>
  )
}
