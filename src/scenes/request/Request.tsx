import Ionicons from '@expo/vector-icons/Ionicons'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native'
import { sprintf } from 'sprintf-js'

import { useFioMode } from './useFioMode'
import { useRequestUri } from './useRequestUri'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { clipboard } from '../../../platform/clipboard'
import { links } from '../../../platform/links'
import { Touchable } from '../../../ui-kit/Touchable'
import { refreshAllFioAddresses } from '../../actions/fio/refreshAllFioAddresses'
import { shareText } from '../../actions/navigation/shareText'
import { selectWalletFromModal } from '../../actions/wallets/selectWallet'
import { ExchangedFlipInput } from '../../components/amounts/ExchangedFlipInput'
import { useAmountInfo } from '../../components/amounts/useAmountInfo'
import { QrCode } from '../../components/request/QrCode'
import { QrModal } from '../../components/request/QrModal'
import { ShareButtons } from '../../components/request/ShareButtons'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { Card } from '../../components/themed/Card'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { showToast } from '../../components/themed/showToast'
import { TitleText } from '../../components/themed/TitleText'
import { ZelkText } from '../../components/themed/ZelkText'
import { getWalletIcon } from '../../components/wallets/getWalletIcon'
import { WalletListModal } from '../../components/wallets/WalletListModal'
import { lt } from '../../helpers/arithmetic'
import { DEEP_LINK_HOST } from '../../helpers/maker'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { getWalletName, STILL_LOADING } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { getSelectedCurrencyWallet, getSelectedWallet } from '../../state/selectors/wallets'
import type { GuiWallet } from '../../state/types/wallets'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** Where the selected wallet receives money. */
export function Request() {
  const theme = useTheme()
  const styles = getStyles(theme)
  const wallet = useSelector(getSelectedCurrencyWallet)
  const guiWallet = useSelector(getSelectedWallet)
  const currencyCode = useSelector((state) => state.ui.wallets.selectedCurrencyCode)

  function renderContent() {
    if (wallet == null || guiWallet == null || currencyCode === '') {
      return <ActivityIndicator color={theme.iconTappable} size="large" style={StyleSheet.absoluteFill} />
    }
    if (getSpecialCurrencyInfo(wallet.currencyInfo.pluginId).keysOnlyMode) {
      return (
        <ZelkText numberOfLines={0} style={styles.deprecated}>
          {sprintf(strings.request_deprecated_currency_code, currencyCode)}
        </ZelkText>
      )
    }
    return <RequestForm currencyCode={currencyCode} guiWallet={guiWallet} wallet={wallet} />
  }
  return <SceneWrapper background="header">{renderContent()}</SceneWrapper>
}

interface Props {
  wallet: ZelkCurrencyWallet
  guiWallet: GuiWallet
  currencyCode: string
}

function RequestForm({ currencyCode, guiWallet, wallet }: Props) {
  const styles = getStyles(useTheme())
  const dispatch = useDispatch()
  const [amount, setAmount] = useState({ currencyCode, exchangeAmount: '0', nativeAmount: '0' })
  const [errorMessage, setErrorMessage] = useState('')
  const amountInfo = useAmountInfo(wallet, currencyCode)
  // what was typed for another currency doesn't count, and the field is about to say so
  const nativeAmount = amount.currencyCode === currencyCode ? amount.nativeAmount : '0'
  const { address, encodeUri, uri } = useRequestUri({ currencyCode, nativeAmount, receiveAddress: guiWallet.receiveAddress, wallet })
  const fioMode = useFioMode({ exchangeAmount: amount.exchangeAmount, nativeAmount })
  useMinimumNotice(wallet, currencyCode)
  useEffect(() => void dispatch(refreshAllFioAddresses()), [dispatch])

  async function handleOpenWalletListModal() {
    const { walletId, currencyCode: code } = await OverlayHost.show<{ walletId?: string; currencyCode?: string }>((bridge) => (
      <WalletListModal bridge={bridge} headerTitle={strings.select_wallet} />
    ))
    if (walletId != null && code != null) dispatch(selectWalletFromModal(walletId, code))
  }
  async function handleAddressBlockExplorer() {
    if (address == null) return
    const answer = await OverlayHost.show<'confirm' | 'cancel' | undefined>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={{ confirm: { label: strings.string_ok_cap }, cancel: { label: strings.string_cancel_cap } }}
        message={address}
        title={strings.modal_addressexplorer_message}
      />
    ))
    const { addressExplorer } = wallet.currencyInfo
    if (answer !== 'confirm' || addressExplorer == null) return
    links.open(addressExplorer.replace('%s', address)).catch((error: unknown) => console.log('Could not open the explorer', String(error)))
  }

  async function copyToClipboard() {
    if (address == null) throw new Error(STILL_LOADING)
    await clipboard.setText(address)
    showToast(strings.fragment_request_address_copied)
  }
  async function shareMessage() {
    if (address == null) throw new Error(STILL_LOADING)
    const { displayName, pluginId } = wallet.currencyInfo
    const subject = sprintf(strings.request_qr_email_subject, displayName)
    // another app may not know this currency's links
    if (getSpecialCurrencyInfo(pluginId).isUriEncodedStructure) return await shareText(address, '', subject)
    const text = await encodeUri()
    const title = sprintf(strings.request_qr_email_title, strings.app_name_short)
    await shareText(`${text}\n\n${title}\n\n`, `https://${DEEP_LINK_HOST}/pay/${text.replace(':', '/')}`, subject)
  }

  return (
    <ScrollView contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
      <TitleText role="heading" style={styles.title}>
        {strings.fragment_request_subtitle}
      </TitleText>
      {errorMessage === '' ? null : (
        <ZelkText role="alert" style={styles.error}>
          {errorMessage}
        </ZelkText>
      )}
      <Card>
        <ExchangedFlipInput
          isFiatOnTop
          {...amountInfo}
          {...fioMode.fieldProps}
          forceUpdateGuiCounter={0}
          headerCallback={() => void handleOpenWalletListModal()}
          headerLogo={getWalletIcon(guiWallet, currencyCode)}
          headerText={sprintf(strings.send_to_wallet, getWalletName(wallet))}
          overridePrimaryExchangeAmount=""
          onError={(message = '') => setErrorMessage(message)}
          onExchangeAmountChanged={(exchanged) => setAmount({ currencyCode, ...exchanged })}
        />
      </Card>
      {fioMode.bar}
      <View style={styles.code}>
        <QrCode data={uri} marginRem={[0.5, 1]} onPress={() => void OverlayHost.show((bridge) => <QrModal bridge={bridge} data={uri} />)} />
      </View>
      <Touchable style={styles.address} onPress={() => void handleAddressBlockExplorer()}>
        <View style={styles.addressTitle}>
          <ZelkText style={styles.addressLabel}>{strings.request_qr_your_receiving_wallet_address}</ZelkText>
          <Ionicons aria-hidden name="chevron-forward" style={styles.chevron} />
        </View>
        <ZelkText numberOfLines={3} style={styles.addressText}>
          {address ?? strings.loading}
        </ZelkText>
      </Touchable>
      <ShareButtons fioAddressModal={fioMode.fioAddressModal} copyToClipboard={copyToClipboard} shareViaShare={shareMessage} />
    </ScrollView>
  )
}

/** Tells once for each kind of currency that its wallets have to hold some coins before they work. */
function useMinimumNotice({ balances, currencyInfo: { pluginId }, id }: ZelkCurrencyWallet, currencyCode: string): void {
  const told = useRef(new Set<string>())
  const tell = useEffectEvent(() => {
    const { minimumPopupModals: minimum } = getSpecialCurrencyInfo(pluginId)
    if (minimum == null || told.current.has(pluginId) || !lt(balances[currencyCode] ?? '0', minimum.minimumNativeBalance)) return
    told.current.add(pluginId)
    void OverlayHost.show<'ok' | undefined>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={{ ok: { label: strings.string_ok } }}
        message={minimum.modalMessage}
        title={strings.request_minimum_notification_title}
      />
    ))
  })
  useEffect(() => tell(), [id])
}

const getStyles = cacheStyles(({ dangerText, iconTappable, rem, secondaryText }) => ({
  form: { flexGrow: 1 },
  title: { fontSize: rem(1.25), marginBottom: rem(0.75), marginHorizontal: rem(1) },
  error: { color: dangerText, fontSize: rem(0.75), marginBottom: rem(0.5), marginHorizontal: rem(1) },
  code: { flexBasis: rem(12), flexGrow: 1 },
  address: { marginHorizontal: rem(1) },
  addressTitle: { alignItems: 'center', flexDirection: 'row' },
  addressLabel: { flexShrink: 1, fontWeight: '600', marginRight: rem(0.5) },
  chevron: { color: iconTappable, fontSize: rem(1.5) },
  addressText: { color: secondaryText, fontSize: rem(0.75) },
  deprecated: { margin: rem(1) },
}))
