import FontAwesome from '@expo/vector-icons/FontAwesome'
import { useEffect, useRef, useState } from 'react'
import type { ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { sprintf } from 'sprintf-js'

import { useFeeTransaction } from './useFeeTransaction'
import { asMaybeNoAmountSpecifiedError } from '../../../core-shim/types/errors'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { useWindowFrame } from '../../../platform/windowFrame'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { useLeaving } from '../../../ui-kit/overlay/useLeaving'
import { Touchable } from '../../../ui-kit/Touchable'
import { updateMaxSpend, updateTransactionAmount } from '../../actions/send/sendConfirmationUpdateTx'
import { convertNativeToDisplay, convertNativeToExchange, DEFAULT_TRUNCATE_PRECISION, truncateDecimals, zeroString } from '../../helpers/amounts'
import { MINIMUM_DEVICE_HEIGHT } from '../../helpers/constants'
import { convertTransactionFeeToDisplayFee } from '../../helpers/fees'
import { formatNumber } from '../../helpers/numberFormat'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { getAvailableBalance, getWalletFiat, getWalletName } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { isSliderMark } from '../../state/scenes/sendConfirmation'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { ExchangedFlipInput } from '../amounts/ExchangedFlipInput'
import type { ExchangedAmount } from '../amounts/ExchangedFlipInput'
import { ExchangeRate } from '../amounts/ExchangeRate'
import type { FlipInputHandle } from '../amounts/FlipInput'
import { useAmountInfo } from '../amounts/useAmountInfo'
import { Card } from '../themed/Card'
import { DataRow } from '../themed/DataRow'
import { FiatText } from '../themed/FiatText'
import { MiniButton } from '../themed/MiniButton'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ThemedModal } from '../themed/ThemedModal'
import { ZelkText } from '../themed/ZelkText'
import { getWalletIcon } from '../wallets/getWalletIcon'

interface Props {
  bridge: OverlayBridge
  walletId: string
  currencyCode: string
  /** The user wants to change the fee; the modal has closed. */
  onFeesChange: () => void
  /** Takes the amounts in place of the send in the store. */
  onAmountChanged?: (nativeAmount: string, exchangeAmount: string) => void
  onMaxSet?: () => void
  overrideExchangeAmount?: string
}

/** Where the amount of a payment is entered, with what it costs and what is left. */
export function FlipInputModal(props: Props) {
  const { bridge, walletId } = props
  const wallet = useSelector(({ core }) => core.account.currencyWallets[walletId])
  // a logout takes the wallet away while the sheet still slides out
  const isGone = wallet == null
  useEffect(() => {
    if (!isGone) return
    bridge.resolve(undefined)
    bridge.remove()
  }, [bridge, isGone])
  return isGone ? null : <AmountSheet {...props} wallet={wallet} />
}

function AmountSheet(props: Props & { wallet: ZelkCurrencyWallet }) {
  const { bridge, currencyCode, onAmountChanged, onFeesChange, onMaxSet, overrideExchangeAmount, wallet, walletId } = props
  const theme = useTheme()
  const styles = getStyles(theme)
  const dispatch = useDispatch()
  const isLeaving = useLeaving(bridge)
  const isFilling = useWindowFrame().height <= MINIMUM_DEVICE_HEIGHT
  const [fieldError, setFieldError] = useState('')
  const field = useRef<FlipInputHandle>(null)

  const { currencyCode: ownCode, pluginId } = wallet.currencyInfo
  const { isoFiatCurrencyCode } = getWalletFiat(wallet)
  const amountInfo = useAmountInfo(wallet, currencyCode)
  const { primaryCurrencyInfo: primaryInfo, secondaryCurrencyInfo: secondaryInfo } = amountInfo
  const { displayDenomination: display, exchangeDenomination: exchange } = primaryInfo
  const ownDisplay = useSelector((state) => getDisplayDenomination(state, pluginId, ownCode))
  const ownExchange = useSelector((state) => getExchangeDenomination(state, pluginId, ownCode))
  const exchangeRates = useSelector((state) => state.exchangeRates)
  const icon = useSelector(({ ui }) => ui.wallets.byId[walletId] && getWalletIcon(ui.wallets.byId[walletId], currencyCode))
  const { error, forceUpdateGuiCounter, nativeAmount } = useSelector((state) => state.ui.scenes.sendConfirmation)
  const { isWaiting, transaction } = useFeeTransaction()

  // The field takes over what the store has at the start and after each Max, not what was typed into it.
  const storeAmount = nativeAmount === '' ? '' : convertNativeToExchange(exchange.multiplier)(nativeAmount)
  const [override, setOverride] = useState({ amount: overrideExchangeAmount ?? storeAmount, counter: forceUpdateGuiCounter })
  if (override.counter !== forceUpdateGuiCounter) setOverride({ amount: storeAmount, counter: forceUpdateGuiCounter })
  const [isFiatOnTop] = useState(zeroString(override.amount))

  const close = () => bridge.resolve(undefined)
  function handleAmountChanged({ exchangeAmount, nativeAmount: typedAmount }: ExchangedAmount): void {
    if (onAmountChanged != null) onAmountChanged(typedAmount, exchangeAmount)
    else void dispatch(updateTransactionAmount(typedAmount, exchangeAmount, walletId, currencyCode))
  }
  function handleMax() {
    if (onMaxSet == null) {
      field.current?.focus() // a browser gives it to the button
      return dispatch(updateMaxSpend(walletId, currencyCode))
    }
    onMaxSet()
    close()
  }
  function handleFeesPress(): void {
    close()
    onFeesChange()
  }

  const fee = convertTransactionFeeToDisplayFee(wallet, exchangeRates, transaction, ownDisplay, ownExchange)
  const feeColor = { color: theme[fee.fiatStyle ?? 'primaryText'] }
  const balance = currencyCode === ownCode ? getAvailableBalance(wallet) : (wallet.balances[currencyCode] ?? '0')
  const isQuiet = error == null || isSliderMark(error) || asMaybeNoAmountSpecifiedError(error) != null
  const message = (isQuiet ? '' : error.message.split('\n')[0]) || fieldError

  const renderRow = (title: ReactNode, value: ReactNode) => (
    <DataRow label={typeof title === 'string' ? <ZelkText style={styles.label}>{title}</ZelkText> : title} marginRem={[0.25, 0, 0]} value={value} />
  )
  return (
    <ThemedModal bridge={bridge} fill={isFilling} onCancel={close}>
      <ScrollView keyboardShouldPersistTaps="handled" style={{ flexGrow: isFilling ? 1 : 0 }}>
        <Card marginRem={0}>
          <ExchangedFlipInput
            ref={field}
            isFocus={!isLeaving} // or a sheet that closes at once would still take it
            {...amountInfo}
            forceUpdateGuiCounter={override.counter}
            headerLogo={icon}
            headerText={sprintf(strings.send_from_wallet, getWalletName(wallet))}
            isFiatOnTop={isFiatOnTop}
            overridePrimaryExchangeAmount={override.amount}
            onError={(text = '') => setFieldError(text)}
            onExchangeAmountChanged={handleAmountChanged}
            onNext={close}
          />
        </Card>
        {getSpecialCurrencyInfo(pluginId).noMaxSpend ? null : (
          <MiniButton alignSelf="center" label={strings.string_max_cap} marginRem={[1.2, 0, 0]} onPress={handleMax} />
        )}
        <Touchable style={styles.facts} onPress={handleFeesPress}>
          {renderRow(
            <>
              <ZelkText style={styles.label}>{strings.string_fee}</ZelkText>
              <FontAwesome aria-hidden color={theme.iconTappable} name="edit" size={theme.rem(0.75)} style={styles.editIcon} />
            </>,
            <ZelkText aria-busy={isWaiting} style={[styles.value, feeColor]}>
              {`${formatNumber(truncateDecimals(fee.cryptoAmount, DEFAULT_TRUNCATE_PRECISION))} ${ownDisplay.name} `}
              <FiatText
                parenthesisEnclosed
                cryptoCurrencyCode={ownCode}
                cryptoExchangeMultiplier={ownExchange.multiplier}
                isoFiatCurrencyCode={isoFiatCurrencyCode}
                nativeCryptoAmount={fee.nativeCryptoAmount}
              />
            </ZelkText>,
          )}
          {renderRow(strings.string_rate, <ExchangeRate primaryInfo={primaryInfo} secondaryInfo={secondaryInfo} style={styles.value} />)}
          {renderRow(
            strings.send_confirmation_balance,
            <ZelkText style={styles.value}>
              {`${formatNumber(convertNativeToDisplay(display.multiplier)(balance))} ${display.name} `}
              <FiatText
                parenthesisEnclosed
                cryptoCurrencyCode={currencyCode}
                cryptoExchangeMultiplier={exchange.multiplier}
                isoFiatCurrencyCode={isoFiatCurrencyCode}
                nativeCryptoAmount={balance}
              />
            </ZelkText>,
          )}
          <ZelkText numberOfLines={1} role={message === '' ? undefined : 'alert'} style={styles.error}>
            {message || ' '}
          </ZelkText>
        </Touchable>
      </ScrollView>
      {isFilling ? <ModalCloseArrow onPress={close} /> : null}
    </ThemedModal>
  )
}

const getStyles = cacheStyles(({ dangerText, rem, secondaryText }) => ({
  facts: { marginTop: rem(1) },
  label: { color: secondaryText, fontSize: rem(0.75) },
  value: { fontSize: rem(0.75) },
  editIcon: { marginLeft: rem(0.25) },
  error: { color: dangerText, fontSize: rem(0.75), marginTop: rem(0.5) },
}))
