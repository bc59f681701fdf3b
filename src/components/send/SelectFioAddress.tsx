import { useEffect, useEffectEvent, useRef, useState } from 'react'

import { AddressModal } from './AddressModal'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { offerBundledTxs } from '../../actions/fio/offerBundledTxs'
import { refreshAllFioAddresses } from '../../actions/fio/refreshAllFioAddresses'
import { makeTurns } from '../../helpers/async'
import { FIO_STR } from '../../helpers/constants'
import { findMemoError, readTypedMemo } from '../../helpers/fio/findMemoError'
import { getFioMethods } from '../../helpers/fio/fioActions'
import { FIO_NO_BUNDLED_ERR_CODE, FioError } from '../../helpers/fio/FioError'
import { checkRecordSendFee } from '../../helpers/fio/fioRecords'
import { strings } from '../../locales/strings'
import { useSelector, useStore } from '../../state/hooks'
import { findWalletByFioAddress } from '../../state/selectors/findWalletByFioAddress'
import { getWalletOfFioAddress } from '../../state/selectors/wallets'
import type { FioRequest } from '../../state/types/fio'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { OverlayHost } from '../themed/OverlayHost'
import { showError } from '../themed/showError'
import { TextInputModal } from '../themed/TextInputModal'
import { Tile } from '../themed/Tile'
import { ZelkText } from '../themed/ZelkText'

interface Props {
  currencyCode: string
  /** The request that is paid. Only who was asked can pay it. */
  fioRequest?: FioRequest
  /** The recipient was given as a FIO address. */
  isSendUsingFioAddress: boolean
  memo: string
  memoError: string
  selected: string
  onMemoChange: (memo: string, error: string) => void
  onSelect: (fioAddress: string, fioWallet: ZelkCurrencyWallet, error: string) => void
}

/** From which of the user's names a payment comes, and what the payee is told with it. */
export function SelectFioAddress(props: Props) {
  const { currencyCode, fioRequest, isSendUsingFioAddress, memo, memoError, selected, onMemoChange, onSelect } = props
  const styles = getStyles(useTheme())
  const { dispatch, getState } = useStore()
  const fioAddresses = useSelector(({ ui }) => ui.scenes.fioAddress.fioAddresses)
  const fioWallets = useSelector(({ ui }) => ui.wallets.fioWallets)
  const [loading, setLoading] = useState(fioRequest == null)
  const [takeTurn] = useState(makeTurns)
  const isShown = fioRequest != null || isSendUsingFioAddress

  /** What can't be done without a record is checked at once. */
  async function setFioAddress(name: string, wallet?: ZelkCurrencyWallet) {
    const isNewest = takeTurn()
    try {
      const fioWallet = wallet ?? getWalletOfFioAddress(getState(), name) ?? (await findWalletByFioAddress(getState(), name))
      if (!isNewest()) return
      if (fioWallet == null) return showError(strings.fio_select_address_no_wallet_err)
      const problem =
        fioRequest == null && currencyCode !== FIO_STR
          ? undefined
          : await checkRecordSendFee(fioWallet, name).then(
              () => undefined,
              (error: Error) => error,
            )
      if (!isNewest()) return
      onSelect(name, fioWallet, problem?.message ?? '')
      if (problem instanceof FioError && problem.code === FIO_NO_BUNDLED_ERR_CODE) await offerBundledTxs(fioWallet, name)
      else if (problem != null) showError(problem)
    } catch (error) {
      if (isNewest()) showError(error)
    }
  }
  async function findDefaultFioAddress() {
    for (const wallet of fioWallets) {
      const [name] = await getFioMethods(wallet)
        .getFioAddressNames()
        .catch((): string[] => [])
      if (name != null) return { name, wallet }
    }
  }

  const begin = useEffectEvent(() => {
    void dispatch(refreshAllFioAddresses())
    if (fioRequest != null) return void setFioAddress(fioRequest.payer_fio_address)
    const isNewest = takeTurn()
    void findDefaultFioAddress().then((first) => {
      setLoading(false)
      if (first != null && isNewest()) void setFioAddress(first.name, first.wallet)
    })
  })
  useEffect(() => {
    if (!isShown) return
    begin()
    return () => void takeTurn()
  }, [isShown, takeTurn])

  // more bundled transactions were bought, or used up
  const known = useRef(fioAddresses.find(({ name }) => name === selected))
  const checkAgain = useEffectEvent(() => {
    const before = known.current
    const now = (known.current = fioAddresses.find(({ name }) => name === selected))
    if (isShown && now != null && before?.name === now.name && before.bundledTxs !== now.bundledTxs) void setFioAddress(now.name)
  })
  useEffect(() => checkAgain(), [fioAddresses, selected])

  async function selectAddress() {
    const name = await OverlayHost.show<string | undefined>((bridge) => (
      <AddressModal bridge={bridge} currencyCode={currencyCode} title={strings.fio_select_address} useUserFioAddressesOnly />
    ))
    if (name) await setFioAddress(name)
  }
  async function openMessageInput() {
    const text = await OverlayHost.show<string | undefined>((bridge) => (
      <TextInputModal
        bridge={bridge}
        initialValue={memo}
        inputLabel={strings.fio_sender_memo_placeholder}
        multiline
        returnKeyType="done"
        submitLabel={strings.string_save}
        title={strings.fio_sender_memo_label}
      />
    ))
    if (text == null) return
    const typed = readTypedMemo(text)
    onMemoChange(typed, findMemoError(typed))
  }

  if (!isShown) return null
  const idleType = fioRequest == null ? 'touchable' : 'static'
  return (
    <>
      <Tile body={selected} title={strings.select_fio_address_address_from} type={loading && selected === '' ? 'loading' : idleType} onPress={selectAddress} />
      {loading ? null : (
        <Tile
          title={memoError === '' ? strings.select_fio_address_address_memo : strings.select_fio_address_address_memo_error}
          type="touchable"
          onPress={openMessageInput}
        >
          <ZelkText numberOfLines={3} style={memoError === '' ? memo === '' && styles.empty : styles.error}>
            {memoError || memo || strings.fio_sender_memo_placeholder}
          </ZelkText>
        </Tile>
      )}
    </>
  )
}

const getStyles = cacheStyles(({ dangerText, deactivatedText }) => ({
  empty: { color: deactivatedText },
  error: { color: dangerText },
}))
