import { lookUpPayment } from './lookUpPayment'
import { privateKeySweepRequest } from './privateKeySweepRequest'
import type { ZelkMetaToken } from '../../../core-shim/types/currencyInfo'
import { showSystemAlert } from '../../../platform/systemAlert'
import { denominationToDecimalPlaces } from '../../helpers/amounts'
import { snooze } from '../../helpers/async'
import { resolveFioAddress } from '../../helpers/fio/fioNames'
import { strings } from '../../locales/strings'
import { Actions } from '../../navigation/Actions'
import { ADD_TOKEN } from '../../navigation/sceneKeys'
import type { ThunkAction } from '../../state/thunk'
import type { GuiMakeSpendInfo } from '../../state/types/GuiMakeSpendInfo'
import { addressWarnings } from '../send/addressWarnings'
import { openPayment } from '../send/openPayment'
import { payInvoice } from '../send/payInvoice'

function openToken({ contractAddress, currencyCode, currencyName, denominations }: ZelkMetaToken, walletId: string): void {
  const multiplier = denominations.at(0)?.multiplier
  const decimalPlaces = multiplier ? denominationToDecimalPlaces(multiplier) : '18'
  Actions.push(ADD_TOKEN, { contractAddress, currencyCode: currencyCode.toUpperCase(), currencyName, decimalPlaces, walletId })
}

/** Has the selected wallet read a text, and opens what it asks for. Title and message replace those of "Invalid Address". */
export const openPaymentText =
  (text: string, title = strings.scan_invalid_address_error_title, message = strings.scan_invalid_address_error_description): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const lookUp = lookUpPayment(getState)
    const { ask, isWanted, wait } = lookUp
    const { account } = getState().core
    const { selectedCurrencyCode, selectedWalletId } = getState().ui.wallets
    const wallet = account.currencyWallets[selectedWalletId]

    const payee = await wait(resolveFioAddress(wallet && account.currencyConfig.fio, text, wallet, selectedCurrencyCode)).catch((error: unknown) => {
      dispatch({ type: 'ENABLE_SCAN' })
      throw error
    })
    if (payee == null) return
    try {
      // a link may ask for another currency of the same wallet
      const parsedUri = await wait(wallet.parseUri(payee.text, selectedCurrencyCode).catch(() => wallet.parseUri(payee.text)))
      if (parsedUri == null) return
      const {
        currencyCode = selectedCurrencyCode,
        legacyAddress,
        metadata,
        nativeAmount = '',
        paymentProtocolURL,
        privateKeys = [],
        publicAddress,
        token,
        uniqueIdentifier,
      } = parsedUri
      if (!(await addressWarnings(parsedUri, currencyCode, ask))) {
        dispatch({ type: 'ENABLE_SCAN' })
        return
      }
      if (!isWanted()) return
      if (token != null) return openToken(token, selectedWalletId)
      if (privateKeys.length > 0) return await dispatch(privateKeySweepRequest(privateKeys))
      if (paymentProtocolURL != null && publicAddress == null) return await dispatch(payInvoice(parsedUri, wallet, lookUp))
      if (publicAddress == null && legacyAddress == null) throw new Error('Nobody to pay')

      const { fioAddress } = payee
      const spendTargets = [{ publicAddress, nativeAmount, ...(fioAddress == null ? {} : { otherParams: { fioAddress, isSendUsingFioAddress: true } }) }]
      const spend: GuiMakeSpendInfo = { spendTargets, lockInputs: false, metadata, uniqueIdentifier, nativeAmount, fioAddress }
      await wait(dispatch(openPayment({ guiMakeSpendInfo: spend, selectedWalletId, selectedCurrencyCode: currencyCode }, isWanted)))
    } catch (error) {
      console.log('No wallet can use the text', (error as Error).name)
      if (!isWanted()) return
      dispatch({ type: 'DISABLE_SCAN' })
      await snooze(500)
      await showSystemAlert(title, message)
      dispatch({ type: 'ENABLE_SCAN' })
    }
  }
