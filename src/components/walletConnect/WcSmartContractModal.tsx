import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Image, ScrollView, View } from 'react-native'
import { sprintf } from 'sprintf-js'

import { readContractCall } from './readContractCall'
import { CryptoFiatAmountTile, IconTile } from './tiles'
import type { WcContractCall } from '../../../core-shim/types/otherMethods'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { validatePin } from '../../actions/account/validatePin'
import { askForRate } from '../../actions/rates/updateExchangeRates'
import { refreshSpendingLimit } from '../../actions/settings/refreshSpendingLimit'
import { convertNativeToExchange, zeroString } from '../../helpers/amounts'
import { add, gt } from '../../helpers/arithmetic'
import { getDenominationFromCurrencyInfo } from '../../helpers/denominations'
import { formatFiat, getFiatSymbol } from '../../helpers/fiat'
import { strings } from '../../locales/strings'
import { useSelector, useStore } from '../../state/hooks'
import { convertCurrency } from '../../state/selectors/rates'
import { getAuthRequired } from '../../state/selectors/sendConfirmation'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { Alert } from '../themed/Alert'
import { CurrencyIcon } from '../themed/CurrencyIcon'
import { FlashNotification } from '../themed/FlashNotification'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalTitle } from '../themed/ModalTitle'
import { OverlayHost } from '../themed/OverlayHost'
import { showError } from '../themed/showError'
import { Slider } from '../themed/Slider'
import { ThemedModal } from '../themed/ThemedModal'
import { Tile } from '../themed/Tile'
import { ZelkText } from '../themed/ZelkText'
import { getWalletIcon } from '../wallets/getWalletIcon'

interface Props extends WcContractCall {
  bridge: OverlayBridge
  walletId: string
}

const logo = require('../../assets/walletconnect_logo.png')

/** Shows what a dapp's call would pay, and asks whether to make it. */
export function WcSmartContractModal(props: Props) {
  const currencyWallets = useSelector(({ core }) => core.account.currencyWallets)
  // a logout takes the wallets away while the modal still slides out
  const [wallet] = useState<ZelkCurrencyWallet | undefined>(currencyWallets[props.walletId])
  return wallet == null ? null : <ContractCall {...props} wallet={wallet} />
}

function ContractCall({ bridge, dApp, payload, uri, wallet }: Props & { wallet: ZelkCurrencyWallet }) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const guiWallet = useSelector(({ ui }) => ui.wallets.byId[wallet.id])
  const customTokens = useSelector(({ ui }) => ui.settings.customTokens)
  const { balances, currencyInfo, fiatCurrencyCode, otherMethods } = wallet
  const { currencyCode } = currencyInfo
  const { amount, fee, ownTotal, token } = readContractCall(payload.params[0], currencyInfo, customTokens)
  const ownUnit = getDenominationFromCurrencyInfo(currencyInfo, currencyCode)
  const amountCurrencyCode = token?.currencyCode ?? currencyCode
  const amountUnit = token?.denominations[0] ?? ownUnit
  const isTokenShort = token != null && gt(amount, balances[amountCurrencyCode] ?? amount) // a token that is off has no balance here
  const isShort = isTokenShort || gt(ownTotal, balances[currencyCode] ?? '0')
  const maxTotal = useSelector((state) => {
    const own = convertCurrency(state, currencyCode, fiatCurrencyCode, convertNativeToExchange(ownUnit.multiplier)(ownTotal))
    if (token == null) return own
    return add(own, convertCurrency(state, amountCurrencyCode, fiatCurrencyCode, convertNativeToExchange(amountUnit.multiplier)(amount)))
  })

  const { dispatch, getState } = useStore()
  useEffect(() => dispatch(askForRate(amountCurrencyCode)), [amountCurrencyCode, dispatch])

  // An approval that runs can't be taken back by closing the modal.
  const isAnswered = useRef(false)
  const [isRunning, setRunning] = useState(false)
  async function needsPin(): Promise<boolean> {
    await dispatch(refreshSpendingLimit()).catch(() => {}) // shown by the store
    const spendInfo = { currencyCode: amountCurrencyCode, spendTargets: [{ nativeAmount: amount }] }
    return !zeroString(amount) && getAuthRequired(getState(), spendInfo, wallet.id) === 'pin'
  }
  async function handleApprove(): Promise<void> {
    setRunning(true)
    if ((await needsPin()) && !(await dispatch(validatePin()))) return setRunning(false)
    if (isAnswered.current) return
    isAnswered.current = true
    try {
      await otherMethods.wcRequestResponse?.(uri, true, payload)
      void OverlayHost.show((flash) => <FlashNotification bridge={flash} message={strings.wc_smartcontract_confirmed} />)
    } catch (error) {
      showError(error)
    }
    bridge.resolve(undefined)
  }
  function handleCancel(): void {
    if (isAnswered.current) return
    isAnswered.current = true
    bridge.resolve(undefined)
    otherMethods.wcRequestResponse?.(uri, false, payload).catch(showError)
  }

  // another tab may archive the wallet meanwhile
  const isGone = useSelector(({ core }) => core.account.currencyWallets[wallet.id] == null)
  const leave = useEffectEvent(handleCancel)
  useEffect(() => {
    if (isGone) leave()
  }, [isGone])

  const missingName = isTokenShort ? token.currencyName : (guiWallet?.currencyNames[currencyCode] ?? currencyInfo.displayName)
  const label = `${missingName} (${isTokenShort ? amountCurrencyCode : currencyCode})`
  return (
    <ThemedModal bridge={bridge} onCancel={handleCancel}>
      <View style={styles.title}>
        <Image aria-hidden source={logo} style={styles.logo} />
        <ModalTitle>{strings.wc_smartcontract_title}</ModalTitle>
      </View>
      <ScrollView>
        <Alert
          marginRem={0.5}
          message={isShort ? sprintf(strings.wc_smartcontract_insufficient_text, label) : strings.wc_smartcontract_warning_text}
          numberOfLines={0}
          title={strings.wc_smartcontract_warning_title}
          type="warning"
        />
        {zeroString(amount) ? null : (
          <CryptoFiatAmountTile
            cryptoCurrencyCode={amountCurrencyCode}
            denomination={amountUnit}
            isoFiatCurrencyCode={fiatCurrencyCode}
            nativeCryptoAmount={amount}
            title={strings.string_amount}
          />
        )}
        {wallet.name ? (
          <IconTile
            icon={<CurrencyIcon currencyCode={amountCurrencyCode} size={theme.rem(1.5)} uri={guiWallet && getWalletIcon(guiWallet, amountCurrencyCode)} />}
            title={strings.wc_smartcontract_wallet}
          >
            {wallet.name}
          </IconTile>
        ) : null}
        <IconTile icon={dApp.peerMeta.icons[0] ?? ''} title={strings.wc_smartcontract_dapp}>
          {dApp.peerMeta.name}
        </IconTile>
        {zeroString(fee) ? null : (
          <CryptoFiatAmountTile
            cryptoCurrencyCode={currencyCode}
            denomination={ownUnit}
            isoFiatCurrencyCode={fiatCurrencyCode}
            nativeCryptoAmount={fee}
            title={strings.wc_smartcontract_network_fee}
          />
        )}
        {zeroString(maxTotal) ? null : (
          <Tile title={strings.wc_smartcontract_max_total} type="static">
            <ZelkText style={styles.total}>{`${getFiatSymbol(fiatCurrencyCode)} ${formatFiat(maxTotal)}`}</ZelkText>
          </Tile>
        )}
        {isShort ? null : <Slider parentStyle={styles.slider} showSpinner={isRunning} onSlidingComplete={handleApprove} />}
      </ScrollView>
      <ModalCloseArrow onPress={handleCancel} />
    </ThemedModal>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  title: { alignItems: 'center', flexDirection: 'row' },
  logo: { height: rem(2), marginRight: rem(0.5), resizeMode: 'contain', width: rem(2) },
  total: { fontSize: rem(2) },
  slider: { marginVertical: rem(1.5) },
}))
