import { offerBundledTxs } from './offerBundledTxs'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showToast } from '../../components/themed/showToast'
import { convertNativeToExchange } from '../../helpers/amounts'
import { FIO_STR } from '../../helpers/constants'
import { getFioFee, getFioMethods, makeNoBundledError } from '../../helpers/fio/fioActions'
import { addToFioAddressCache } from '../../helpers/fio/fioAddressCache'
import { checkPubAddress } from '../../helpers/fio/fioNames'
import { bundlesForRecord, getRemainingBundles } from '../../helpers/fio/fioRecords'
import { STILL_LOADING } from '../../helpers/wallets'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import { endAction, runOnce } from '../../state/runningActions'
import { getExchangeDenomination } from '../../state/selectors/denominations'
import type { ThunkAction } from '../../state/thunk'

/** What an open list of requests hears, whoever was asked for how much. */
export const requestSent = 'a request for money is out'

interface FundsRequest {
  /** The user's own address, and the wallet that owns it. */
  payee: string
  fioWallet: ZelkCurrencyWallet
  payer: string
  /** Where the money is to go. */
  wallet: ZelkCurrencyWallet
  currencyCode: string
  nativeAmount: string
  memo: string
}

function explain(error: unknown): Error {
  const [field] = (error as { json?: { fields?: Array<{ error: string }> } }).json?.fields ?? []
  return new Error(`${strings.fio_request_error_header}. ${field == null ? '' : JSON.stringify(field.error)}`)
}

/** Asks the owner of a FIO address for money. Resolves true once the request is out. Somebody else may be asked for the same meanwhile. */
export const requestFunds = ({ currencyCode, fioWallet, memo, nativeAmount, payee, payer, wallet }: FundsRequest): ThunkAction<Promise<boolean | undefined>> =>
  runOnce(JSON.stringify(['request', payee, payer, wallet.id, currencyCode, nativeAmount, memo]), async (_dispatch, getState) => {
    const { account, isHere, isSameUser } = holdAccount(getState)
    if (!getState().network.isConnected) throw new Error(strings.fio_network_alert_text)
    const { currencyCode: chainCode, pluginId } = wallet.currencyInfo
    const { multiplier } = getExchangeDenomination(getState(), pluginId, currencyCode)

    const fee = await getFioFee(fioWallet, 'new_funds_request', payee)
    if (fee !== 0 || (await getRemainingBundles(fioWallet, payee)) < bundlesForRecord) {
      if (!isHere()) throw makeNoBundledError() // for whoever has logged in again
      void offerBundledTxs(fioWallet, payee)
      return false
    }
    const { publicAddress } = await wallet.getReceiveAddress({ currencyCode })
    if (publicAddress === '') throw new Error(STILL_LOADING)
    const payerFioPublicKey = await checkPubAddress(account.currencyConfig.fio, payer, FIO_STR, FIO_STR).catch((error: unknown) => {
      console.log('The payer has no FIO key to show:', String(error))
      return undefined
    })
    try {
      await getFioMethods(fioWallet).fioAction('requestFunds', {
        payerFioAddress: payer,
        payeeFioAddress: payee,
        payerFioPublicKey,
        payeeTokenPublicAddress: publicAddress,
        amount: convertNativeToExchange(multiplier)(nativeAmount),
        tokenCode: currencyCode,
        chainCode,
        memo,
        maxFee: 0,
      })
    } catch (error) {
      throw explain(error)
    }
    addToFioAddressCache(account, [payer]).catch((error: unknown) => console.log('Could not remember a FIO address:', String(error)))
    if (isSameUser()) {
      endAction(requestSent)
      showToast(strings.fio_request_ok_body)
    }
    return true
  })
