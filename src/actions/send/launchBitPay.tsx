import { sprintf } from 'sprintf-js'

import { askInvoiceServer } from './invoiceServer'
import { makeLookUp } from './makeLookUp'
import type { LookUp } from './makeLookUp'
import { openPayment } from './openPayment'
import type { PaymentScene } from './openPayment'
import { refuseExpired, stopExpired } from './refuseExpired'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showError } from '../../components/themed/showError'
import { WalletListModal } from '../../components/wallets/WalletListModal'
import { BitPayError } from '../../helpers/errors'
import { coinsOf } from '../../helpers/filters'
import { isTestInvoice } from '../../helpers/merchants'
import { SPECIAL_CURRENCY_INFO } from '../../helpers/specialCurrencyInfo'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'
import type { GuiMakeSpendInfo } from '../../state/types/GuiMakeSpendInfo'

const supportedCodes = Object.values(SPECIAL_CURRENCY_INFO).flatMap(({ chainCode, isBitPayProtocolSupported }) => (isBitPayProtocolSupported ? chainCode : []))

interface Options {
  /** Pays from this one alone. */
  wallet?: ZelkCurrencyWallet
  /** Has the user choose one of these. */
  currencyWallets?: { [walletId: string]: ZelkCurrencyWallet }
  lookUp?: LookUp
}

interface Choice {
  wallet: ZelkCurrencyWallet
  currencyCode: string
}

async function chooseWallet(acceptedCodes: string[], { currencyWallets = {}, wallet }: Options, ask: LookUp['ask']): Promise<Choice | undefined> {
  const text = acceptedCodes.join(', ')
  const isAccepted = ({ currencyInfo }: ZelkCurrencyWallet) => acceptedCodes.includes(currencyInfo.currencyCode)
  if (wallet != null) {
    if (!isAccepted(wallet)) throw new BitPayError('InvalidPaymentOption', { text })
    return { wallet, currencyCode: wallet.currencyInfo.currencyCode }
  }
  if (!Object.values(currencyWallets).some(isAccepted)) throw new BitPayError('NoPaymentOption', { text })
  const picked = await ask<{ walletId?: string; currencyCode?: string }>((bridge) => (
    <WalletListModal allowedCurrencyCodes={coinsOf(acceptedCodes)} bridge={bridge} headerTitle={strings.select_wallet} />
  ))
  return picked?.walletId == null || picked.currencyCode == null ? undefined : { wallet: currencyWallets[picked.walletId], currencyCode: picked.currencyCode }
}

/** Has the merchant's server check a payment that is never sent. */
async function verify(server: ReturnType<typeof askInvoiceServer>, chain: string, { currencyCode, wallet }: Choice, target: Target): Promise<void> {
  const { nativeAmount, publicAddress } = target
  if (wallet.paused) await wallet.changePaused(false)
  const unsigned = await wallet.makeSpend({
    currencyCode,
    spendTargets: [{ publicAddress, nativeAmount }],
    otherParams: nameFeeRate(target),
  })
  const { signedTx } = await wallet.signTx(unsigned)
  const hex = unsigned.otherParams.txJson?.hex ?? ''
  if (hex === '' || signedTx === '') throw new BitPayError('EmptyVerificationHexReq', {})
  const { payment } = await server.verify(chain, hex, signedTx.length / 2)
  if (payment.transactions.length !== 1 || payment.transactions[0].tx !== hex) throw new BitPayError('TxVerificationMismatch', { errorData: { payment } })
}

interface Target {
  publicAddress: string
  nativeAmount: string
  requiredFeeRate?: number
}

/** By which the core keeps to the merchant's smallest fee, whatever fee is chosen. */
const nameFeeRate = ({ requiredFeeRate }: Target) => ({ paymentProtocolInfo: { merchant: { requiredFeeRate } } })

/** The one payment that an invoice may ask for. */
function findTarget({ instructions }: Awaited<ReturnType<ReturnType<typeof askInvoiceServer>['fetchRequest']>>): Target {
  const errorData = { instructions }
  if (instructions.length > 1) throw new BitPayError('MultiInstructionInvoice', { errorData })
  const [{ outputs = [], requiredFeeRate } = {}] = instructions
  if (outputs.length === 0) throw new BitPayError('EmptyOutputInvoice', { errorData })
  if (outputs.length > 1) throw new BitPayError('MultiOutputInvoice', { errorData })
  return { publicAddress: outputs[0].address, nativeAmount: String(outputs[0].amount), requiredFeeRate }
}

/** Opens the send scene for an invoice of the payment processor. */
export const launchBitPay =
  (invoiceUri: string, options: Options): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { ask, isWanted, wait } = options.lookUp ?? makeLookUp(getState)
    const server = askInvoiceServer(invoiceUri)
    const invoice = await wait(server.fetchOptions())
    if (invoice == null) return
    const { paymentId, paymentOptions } = invoice
    const expires = Date.parse(invoice.expires)
    if (refuseExpired(expires)) return

    const isTest = isTestInvoice(invoiceUri)
    const codes = paymentOptions.map(({ currency }) => currency).filter((code) => supportedCodes.includes(code))
    const choice = await chooseWallet(isTest ? [...codes.filter((code) => code !== 'BTC'), 'TESTBTC'] : codes, options, ask)
    if (choice == null || !isWanted()) return
    const { currencyCode, wallet } = choice
    const chain = isTest && currencyCode === 'TESTBTC' ? 'BTC' : currencyCode
    const findVerifiedTarget = async () => {
      const found = findTarget(await server.fetchRequest(chain))
      if (isWanted()) await verify(server, chain, choice, found)
      return found
    }
    const target = await wait(findVerifiedTarget())
    if (target == null) return

    const { nativeAmount, publicAddress, requiredFeeRate = 0 } = target
    const name = sprintf(strings.bitpay_metadata_name, paymentId)
    const guiMakeSpendInfo: GuiMakeSpendInfo = {
      nativeAmount,
      publicAddress,
      ...(requiredFeeRate > 0 ? { networkFeeOption: 'custom', customNetworkFee: { satPerByte: Math.ceil(requiredFeeRate * 1.5) } } : {}),
      otherParams: nameFeeRate(target),
      metadata: { name, notes: name },
      dismissAlert: true,
      lockInputs: true,
      beforeTransaction: stopExpired(expires),
      onDone(error) {
        if (error != null) showError(`${strings.create_wallet_account_error_sending_transaction}: ${error.message}`)
        payment?.close()
      },
    }
    const params = { selectedWalletId: wallet.id, selectedCurrencyCode: currencyCode, guiMakeSpendInfo }
    let payment: PaymentScene
    await wait(dispatch(openPayment(params, isWanted)).then((scene) => (payment = scene)))
  }
