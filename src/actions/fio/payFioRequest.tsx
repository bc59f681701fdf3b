import { sprintf } from 'sprintf-js'

import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import { WalletListModal } from '../../components/wallets/WalletListModal'
import { mul, toFixed } from '../../helpers/arithmetic'
import { explain, getFioFee } from '../../helpers/fio/fioActions'
import { getRequestCodes, hasAmount, isStillPending } from '../../helpers/fio/fioRequests'
import { strings } from '../../locales/strings'
import { holdScene } from '../../navigation/Actions'
import { FIO_REQUEST_APPROVED } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import type { RootState } from '../../state/rootReducer'
import { getExchangeDenomination } from '../../state/selectors/denominations'
import { tellUser } from '../../state/tellUser'
import type { ThunkAction } from '../../state/thunk'
import type { FioRequest } from '../../state/types/fio'
import type { GuiMakeSpendInfo } from '../../state/types/GuiMakeSpendInfo'
import { openPayment } from '../send/openPayment'
import type { PickedWallet } from '../wallets/createFromPicker'
import { selectWallet } from '../wallets/selectWallet'

/** The wallets that hold the currency on its own chain: another chain may have a token of the same name. */
function findHolders({ ui }: RootState, fioRequest: FioRequest): PickedWallet[] {
  const { chainCode, tokenCode } = getRequestCodes(fioRequest)
  return Object.values(ui.wallets.byId).flatMap(({ currencyCode, enabledTokens, id }) => {
    if (currencyCode.toUpperCase() !== chainCode) return []
    if (tokenCode === chainCode) return { walletId: id, currencyCode }
    return enabledTokens.includes(tokenCode) ? { walletId: id, currencyCode: tokenCode } : []
  })
}

async function pickWallet(state: RootState, fioRequest: FioRequest): Promise<Partial<PickedWallet>> {
  const { chainCode, tokenCode } = getRequestCodes(fioRequest)
  const { currencyWallets } = state.core.account
  const holders = findHolders(state, fioRequest)
  // two chains may also share a code, and then only one of them can read the address
  const readers = new Map<string, Promise<boolean>>()
  for (const { currencyCode, walletId } of holders) {
    const { pluginId } = currencyWallets[walletId].currencyInfo
    if (readers.has(pluginId)) continue
    const reading = currencyWallets[walletId].parseUri(fioRequest.content.payee_public_address, currencyCode)
    readers.set(
      pluginId,
      reading.then(
        () => true,
        () => false,
      ),
    )
  }
  const canPay = await Promise.all(holders.map(({ walletId }) => readers.get(currencyWallets[walletId].currencyInfo.pluginId)))
  const wallets = holders.filter((_, i) => canPay[i])
  if (wallets.length === 1) return wallets[0]
  if (wallets.length > 1) {
    const others = holders.filter((_, i) => !canPay[i]).map(({ walletId }) => walletId)
    return await OverlayHost.show<Partial<PickedWallet>>((bridge) => (
      <WalletListModal allowedCurrencyCodes={[`${chainCode}-${tokenCode}`]} bridge={bridge} excludeWalletIds={others} headerTitle={strings.fio_src_wallet} />
    ))
  }
  await OverlayHost.show<'ok' | undefined>((bridge) => (
    <ButtonsModal
      bridge={bridge}
      buttons={{ ok: { label: strings.string_ok_cap } }}
      message={sprintf(strings.err_token_not_in_wallet_msg, tokenCode)}
      title={sprintf(strings.err_token_not_in_wallet_title, tokenCode)}
    />
  ))
  return {}
}

/** Opens the payment that somebody asks for. */
export const payFioRequest =
  (fioRequest: FioRequest): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const scene = holdScene()
    if (!getState().network.isConnected) throw new Error(strings.fio_network_alert_text)
    if (!hasAmount(fioRequest)) throw new Error(strings.fio_request_by_fio_address_error_invalid_amount_header)
    const fioWallet = account.currencyWallets[fioRequest.fioWalletId ?? '']
    if (fioWallet == null) throw new Error(strings.fio_wallet_missing_for_fio_address)

    const { currencyCode, walletId } = await pickWallet(getState(), fioRequest)
    if (walletId == null || currencyCode == null || !isHere()) return
    const { content, fio_request_id: id, payee_fio_address: fioAddress, payer_fio_address } = fioRequest
    const wallet = account.currencyWallets[walletId]
    const parsed = await wallet.parseUri(content.payee_public_address, currencyCode)
    if (!isHere() || !scene.isInFront()) return
    const { uniqueIdentifier } = parsed // a label would name another payee
    const publicAddress = parsed.legacyAddress ?? parsed.publicAddress
    const { multiplier } = getExchangeDenomination(getState(), wallet.currencyInfo.pluginId, currencyCode)
    const nativeAmount = toFixed(mul(content.amount, multiplier), 0)

    const close = () => dispatch({ type: 'FIO/CLOSE_REQUEST', data: { kind: 'PENDING', id } })
    async function beforeTransaction() {
      try {
        const [fee, isPending] = await Promise.all([
          getFioFee(fioWallet, 'record_obt_data', payer_fio_address),
          explain(strings.fio_get_requests_error, () => isStillPending(account, fioWallet, fioRequest)),
        ])
        if (!isPending) {
          if (isHere()) close()
          throw new Error(strings.fio_request_closed)
        }
        if (fee !== 0) throw new Error(strings.fio_no_bundled_err_msg)
      } catch (error) {
        dispatch(tellUser(account, () => showError(error)))
        throw error
      }
    }
    dispatch(selectWallet(walletId, currencyCode))
    const guiMakeSpendInfo: GuiMakeSpendInfo = {
      fioPendingRequest: fioRequest,
      fioAddress,
      publicAddress,
      nativeAmount,
      currencyCode,
      uniqueIdentifier,
      spendTargets: [{ nativeAmount, publicAddress, otherParams: { uniqueIdentifier, fioAddress } }],
      lockInputs: true,
      beforeTransaction,
      onDone(error, transaction) {
        close()
        if (transaction != null) payment?.giveWay(FIO_REQUEST_APPROVED, { zelkTransaction: transaction })
      },
    }
    const params = { guiMakeSpendInfo, selectedWalletId: walletId, selectedCurrencyCode: currencyCode }
    const isWanted = () => scene.isInFront() && !getState().ui.fio.closedRequests.PENDING.includes(id)
    const payment = await dispatch(openPayment(params, isWanted))
  }
