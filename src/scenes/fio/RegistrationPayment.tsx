import { useEffect, useEffectEvent, useState } from 'react'
import type { ReactNode } from 'react'
import { ActivityIndicator, ScrollView } from 'react-native'
import { sprintf } from 'sprintf-js'

import type { ZelkCurrencyConfig } from '../../../core-shim/types/currencyConfig'
import type { ZelkDenomination } from '../../../core-shim/types/currencyInfo'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { closeRegistration } from '../../actions/fio/registerName'
import { openPayment } from '../../actions/send/openPayment'
import type { PaymentScene } from '../../actions/send/openPayment'
import { selectWallet } from '../../actions/wallets/selectWallet'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { MainButton } from '../../components/themed/MainButton'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { showError } from '../../components/themed/showError'
import { Tile } from '../../components/themed/Tile'
import { ZelkText } from '../../components/themed/ZelkText'
import { WalletListModal } from '../../components/wallets/WalletListModal'
import { mul, round } from '../../helpers/arithmetic'
import { FIO_STR } from '../../helpers/constants'
import { translateError } from '../../helpers/errors'
import { coinsOf } from '../../helpers/filters'
import type { FioRegInfo } from '../../helpers/fio/registrationPrice'
import { formatNumber } from '../../helpers/numberFormat'
import { getWalletName } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import { Actions, holdScene } from '../../navigation/Actions'
import { WALLET_LIST_SCENE } from '../../navigation/sceneKeys'
import { useSelector, useStore } from '../../state/hooks'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import type { GuiMakeSpendInfo } from '../../state/types/GuiMakeSpendInfo'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  logo: ReactNode
  /** Tells of the yearly cost. */
  explanation: string
  nameLabel: string
  name: string
  /** What the payment's notes begin with. */
  notes: string
  /** Owns the name. */
  selectedWallet: ZelkCurrencyWallet
  /** Of the wallet that has to pay, if there is no choice. */
  payerId?: string
  isPriceFirst?: boolean
  getPrice: (fioPlugin: ZelkCurrencyConfig, denomination: ZelkDenomination) => Promise<FioRegInfo>
  /** Goes on to where a FIO wallet pays. */
  onPayInFio: (paymentWallet: ZelkCurrencyWallet, fee: number, ownerPublicKey: string) => void
}

/** What a FIO name costs, and from which wallet it is paid. */
export function RegistrationPayment(props: Props) {
  const { logo, explanation, nameLabel, name, notes, selectedWallet, payerId = '', isPriceFirst = false, getPrice, onPayInFio } = props
  const theme = useTheme()
  const styles = getStyles(theme)
  const { dispatch, getState } = useStore()
  const account = useSelector((state) => state.core.account)
  const fioWallets = useSelector((state) => state.ui.wallets.fioWallets)
  const [price, setPrice] = useState<FioRegInfo>()
  const [errorMessage, setErrorMessage] = useState<string>()
  const [paymentWallet, setPaymentWallet] = useState<{ id: string; currencyCode: string }>()
  const loading = price == null && errorMessage == null

  const lookUp = useEffectEvent(() => getPrice(account.currencyConfig.fio, getDisplayDenomination(getState(), selectedWallet.currencyInfo.pluginId, FIO_STR)))
  useEffect(() => {
    lookUp().then(setPrice, (error) => {
      showError(error)
      setErrorMessage(translateError(error))
    })
  }, [])

  async function onWalletPress() {
    if (price == null) return
    const { supportedCurrencies } = price
    const allowedCurrencyCodes = coinsOf(Object.keys(supportedCurrencies).filter((code) => supportedCurrencies[code]))
    const picked = await OverlayHost.show<{ walletId?: string; currencyCode?: string }>((bridge) => (
      <WalletListModal allowedCurrencyCodes={allowedCurrencyCodes} bridge={bridge} headerTitle={strings.select_wallet} />
    ))
    if (picked.walletId != null && picked.currencyCode != null) setPaymentWallet({ id: picked.walletId, currencyCode: picked.currencyCode })
  }

  async function payElsewhere({ paymentInfo }: FioRegInfo, id: string, currencyCode: string) {
    const scene = holdScene()
    const { address, amount } = paymentInfo[currencyCode]
    const { multiplier } = getExchangeDenomination(getState(), account.currencyWallets[id].currencyInfo.pluginId, currencyCode)
    dispatch(selectWallet(id, currencyCode))
    const guiMakeSpendInfo: GuiMakeSpendInfo = {
      currencyCode,
      nativeAmount: round(mul(amount, multiplier), 0),
      publicAddress: address,
      metadata: { name: strings.fio_address_register_metadata_name, notes: `${notes}\n${name}` },
      dismissAlert: true,
      lockInputs: true,
      onDone: () => handlePaid(name, nameLabel, payment),
    }
    const payment = await dispatch(openPayment({ guiMakeSpendInfo, selectedWalletId: id, selectedCurrencyCode: currencyCode }, scene.isInFront))
  }
  function handleNext() {
    const payer = payerId === '' ? paymentWallet : { id: payerId, currencyCode: FIO_STR }
    if (price == null || payer == null) return
    if (!getState().network.isConnected) return showError(strings.fio_network_alert_text)
    if (payer.currencyCode !== FIO_STR) return payElsewhere(price, payer.id, payer.currencyCode)
    const wallet = fioWallets.find(({ id }) => id === payer.id)
    if (wallet == null) return showError(strings.fio_wallet_missing_for_fio_domain)
    onPayInFio(wallet, price.feeValue, selectedWallet.publicWalletInfo.keys.publicKey)
  }

  const cost = price == null ? '-' : formatNumber(price.activationCost)
  const payer = paymentWallet && account.currencyWallets[paymentWallet.id]
  const priceTile = <Tile body={loading ? strings.loading : `${cost} ${FIO_STR}`} title={strings.create_wallet_account_amount_due} type="static" />
  return (
    <SceneWrapper>
      <ScrollView contentContainerStyle={styles.content}>
        {logo}
        <ZelkText numberOfLines={0} style={styles.text}>
          {sprintf(explanation, cost)}
        </ZelkText>
        <Tile body={name} title={nameLabel} type="static" />
        {isPriceFirst ? priceTile : null}
        {payerId !== '' || errorMessage != null ? null : (
          <Tile
            body={payer == null ? strings.choose_your_wallet : `${getWalletName(payer)} (${payer.currencyInfo.currencyCode})`}
            title={strings.create_wallet_account_select_wallet}
            type="touchable"
            onPress={() => void onWalletPress()}
          />
        )}
        {isPriceFirst ? null : priceTile}
        {price == null || (payerId === '' && payer == null) ? null : (
          <MainButton label={strings.string_next_capitalized} marginRem={[2, 1, 0]} type="secondary" onPress={handleNext} />
        )}
        {loading ? <ActivityIndicator color={theme.iconTappable} style={styles.spinner} /> : null}
        {errorMessage == null ? null : (
          <ZelkText numberOfLines={3} role="alert" style={[styles.text, styles.error]}>
            {errorMessage}
          </ZelkText>
        )}
      </ScrollView>
    </SceneWrapper>
  )
}

/** The name comes once the payment has arrived. */
function handlePaid(name: string, nameLabel: string, payment: PaymentScene) {
  void OverlayHost.show<'ok' | undefined>((bridge) => (
    <ButtonsModal
      bridge={bridge}
      buttons={{ ok: { label: strings.string_ok_cap } }}
      message={sprintf(strings.fio_address_register_pending, nameLabel)}
      title={`${nameLabel} ${strings.fragment_wallet_unconfirmed}`}
    />
  ))
  if (payment?.isInFront()) return Actions.popTo(WALLET_LIST_SCENE)
  payment?.close()
  closeRegistration(name, { isPending: true })
}

const getStyles = cacheStyles(({ dangerText, rem }) => ({
  content: { paddingBottom: rem(2) },
  text: { marginHorizontal: rem(1), marginTop: rem(1), textAlign: 'center' },
  error: { color: dangerText },
  spinner: { marginTop: rem(1.5) },
}))
