import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { ScrollView } from 'react-native'

import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { requestFunds } from '../../actions/fio/requestFunds'
import { useAmountInfo } from '../../components/amounts/useAmountInfo'
import { AddressModal } from '../../components/send/AddressModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { showError } from '../../components/themed/showError'
import { Slider } from '../../components/themed/Slider'
import { TextInputModal } from '../../components/themed/TextInputModal'
import { Tile } from '../../components/themed/Tile'
import { convertNativeToDisplay, convertNativeToExchange } from '../../helpers/amounts'
import { mul } from '../../helpers/arithmetic'
import { formatFiat } from '../../helpers/fiat'
import { findMemoError, readTypedMemo } from '../../helpers/fio/findMemoError'
import { getFioMethods } from '../../helpers/fio/fioActions'
import { getFioConfigMethods } from '../../helpers/fio/fioNames'
import { formatNumber } from '../../helpers/numberFormat'
import { strings } from '../../locales/strings'
import type { FIO_REQUEST_CONFIRMATION } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector, useStore } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

type Props = SceneProps<typeof FIO_REQUEST_CONFIRMATION>

export function FioRequestConfirmationScene(props: Props) {
  // the request is for what was selected when it was made
  const { selectedCurrencyCode, selectedWalletId } = useSelector(({ ui }) => ui.wallets)
  const [{ currencyCode, walletId }] = useState({ currencyCode: selectedCurrencyCode, walletId: selectedWalletId })
  const wallet = useSelector(({ core }) => core.account.currencyWallets[walletId])
  return wallet == null ? null : <FioRequestConfirmation {...props} currencyCode={currencyCode} wallet={wallet} />
}

interface WalletAddress {
  fioAddress: string
  fioWallet: ZelkCurrencyWallet
}

/** Who is asked for money by whom, and what for. */
function FioRequestConfirmation({ currencyCode, navigation, route, wallet }: Props & { currencyCode: string; wallet: ZelkCurrencyWallet }) {
  const { nativeAmount } = route.params.amounts
  const styles = getStyles(useTheme())
  const { dispatch, getState } = useStore()
  const [walletAddresses, setWalletAddresses] = useState<WalletAddress[]>([])
  const [fioAddressFrom, setFioAddressFrom] = useState('')
  const [fioAddressTo, setFioAddressTo] = useState('')
  const [memo, setMemo] = useState('')
  const [settingFioAddressTo, setSettingFioAddressTo] = useState(true)
  const [loading, setLoading] = useState(false)
  // the names may load while a modal asks for one
  const newest = useRef({ fioAddressFrom, fioAddressTo, walletAddresses })
  useLayoutEffect(() => {
    newest.current = { fioAddressFrom, fioAddressTo, walletAddresses }
  })

  async function findAddresses() {
    const found: WalletAddress[] = []
    for (const fioWallet of getState().ui.wallets.fioWallets) {
      const names = await getFioMethods(fioWallet)
        .getFioAddressNames()
        .catch((): string[] => [])
      found.push(...names.map((fioAddress) => ({ fioAddress, fioWallet })))
    }
    return found
  }
  function setAddressesState(found: WalletAddress[]) {
    const { connectedWalletsByFioAddress } = getState().ui.fio
    const key = `${wallet.currencyInfo.currencyCode}:${currencyCode}`
    const others = found.filter(({ fioAddress }) => fioAddress !== newest.current.fioAddressTo)
    const connected = others.find(({ fioAddress }) => connectedWalletsByFioAddress[fioAddress]?.[key] === wallet.id)
    setWalletAddresses(found)
    setFioAddressFrom((connected ?? others[0])?.fioAddress ?? '')
  }
  async function pickAddress(isOwn: boolean): Promise<string | undefined> {
    const address = await OverlayHost.show<string | undefined>((bridge) => (
      <AddressModal
        bridge={bridge}
        currencyCode={currencyCode}
        isFioOnly={!isOwn}
        title={strings.fio_confirm_request_fio_title}
        useUserFioAddressesOnly={isOwn}
      />
    ))
    if (address == null) return
    const fioAddress = address.trim().toLowerCase()
    const { doesAccountExist } = getFioConfigMethods(getState().core.account.currencyConfig.fio)
    if (fioAddress === '' || (doesAccountExist != null && !(await doesAccountExist(fioAddress)))) {
      throw new Error(`${strings.send_fio_request_error_addr_not_exist}${fioAddress === '' ? '' : `\n${fioAddress}`}`)
    }
    return fioAddress
  }
  async function openFioAddressFromModal() {
    try {
      const fioAddress = await pickAddress(true)
      if (fioAddress == null) return
      if (!newest.current.walletAddresses.some((own) => own.fioAddress === fioAddress)) throw new Error(strings.fio_wallet_missing_for_fio_address)
      if (fioAddress === newest.current.fioAddressTo) throw new Error(strings.fio_confirm_request_error_from_same)
      setFioAddressFrom(fioAddress)
    } catch (error) {
      showError(error)
    }
  }
  const openFioAddressToModal = () =>
    pickAddress(false)
      .then((fioAddress) => {
        if (fioAddress == null) return
        if (fioAddress === newest.current.fioAddressFrom) throw new Error(strings.fio_confirm_request_error_to_same)
        setFioAddressTo(fioAddress)
      })
      .catch(showError)
      .finally(() => setSettingFioAddressTo(false))
  const begin = useEffectEvent(() => {
    void findAddresses().then(setAddressesState)
    void openFioAddressToModal()
  })
  useEffect(() => begin(), [])

  function onAddressToPressed() {
    setSettingFioAddressTo(true)
    void openFioAddressToModal()
  }
  async function openMemoModal() {
    const text = await OverlayHost.show<string | undefined>((bridge) => (
      <TextInputModal
        bridge={bridge}
        initialValue={memo}
        inputLabel={strings.fio_confirm_request_memo}
        multiline
        returnKeyType="done"
        submitLabel={strings.string_save}
        title={strings.fio_confirm_request_input_title_memo}
      />
    ))
    if (text == null) return
    const typed = readTypedMemo(text)
    const problem = findMemoError(typed, true)
    if (problem === '') setMemo(typed)
    else showError(problem)
  }
  async function onConfirm() {
    setLoading(true)
    try {
      const sender = walletAddresses.find(({ fioAddress }) => fioAddress === fioAddressFrom)
      if (sender == null) throw new Error(strings.fio_wallet_missing_for_fio_address)
      const request = { currencyCode, fioWallet: sender.fioWallet, memo, nativeAmount, payee: fioAddressFrom, payer: fioAddressTo, wallet }
      if (await dispatch(requestFunds(request))) navigation.close()
    } catch (error) {
      showError(error)
    }
    setLoading(false)
  }

  const { exchangeSecondaryToPrimaryRatio, primaryCurrencyInfo, secondaryCurrencyInfo } = useAmountInfo(wallet, currencyCode)
  const { displayDenomination, exchangeDenomination } = primaryCurrencyInfo
  const fiatAmount = mul(convertNativeToExchange(exchangeDenomination.multiplier)(nativeAmount), exchangeSecondaryToPrimaryRatio)
  const amount = `${formatNumber(convertNativeToDisplay(displayDenomination.multiplier)(nativeAmount))} ${displayDenomination.name}`
  const worth = `${formatFiat(fiatAmount)} ${secondaryCurrencyInfo.displayDenomination.name}`

  return (
    <SceneWrapper>
      <ScrollView style={styles.tiles}>
        <Tile body={fioAddressFrom} title={strings.fio_confirm_request_from} type="editable" onPress={openFioAddressFromModal} />
        <Tile
          body={settingFioAddressTo ? strings.resolving : fioAddressTo}
          title={strings.fio_confirm_request_to}
          type="editable"
          onPress={onAddressToPressed}
        />
        <Tile body={`${amount} (${worth})`} title={strings.fio_confirm_request_amount} type="static" />
        <Tile body={memo} title={strings.fio_confirm_request_memo} type="editable" onPress={openMemoModal} />
      </ScrollView>
      {fioAddressFrom === '' || fioAddressTo === '' ? null : (
        <Slider disabled={loading} disabledText={strings.loading} parentStyle={styles.slider} showSpinner={loading} onSlidingComplete={onConfirm} />
      )}
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ rem }) => ({
  tiles: { flex: 1 },
  slider: { marginVertical: rem(1) },
}))
