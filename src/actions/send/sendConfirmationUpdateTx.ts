import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showError } from '../../components/themed/showError'
import { convertNativeToExchange } from '../../helpers/amounts'
import { mul } from '../../helpers/arithmetic'
import { makeTurns } from '../../helpers/async'
import { strings } from '../../locales/strings'
import { Actions } from '../../navigation/Actions'
import { EXCHANGE_SCENE } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import { getExchangeDenomination } from '../../state/selectors/denominations'
import { getExchangeRate } from '../../state/selectors/rates'
import { getAmountRequired, getAuthRequired, getGuiMakeSpendInfo, getSpendInfo, getSpendInfoWithoutState } from '../../state/selectors/sendConfirmation'
import type { GetState, ThunkAction } from '../../state/thunk'
import type { GuiMakeSpendInfo } from '../../state/types/GuiMakeSpendInfo'
import { offerFeeCurrency } from '../exchange/offerFeeCurrency'

const tagErrors: { [labelCode: string]: string } = {
  UNIQUE_IDENTIFIER_EXCEEDS_LENGTH: strings.send_make_spend_xrp_dest_tag_length_error,
  UNIQUE_IDENTIFIER_EXCEEDS_LIMIT: strings.send_make_spend_xrp_dest_tag_limit_error,
  UNIQUE_IDENTIFIER_FORMAT: strings.send_make_spend_xrp_dest_tag_format_error,
}

function explain(error: Error & { labelCode?: string }, { currencyInfo }: ZelkCurrencyWallet): Error {
  const { labelCode = '' } = error
  return currencyInfo.defaultSettings?.errorCodes?.[labelCode] == null ? error : new Error(tagErrors[labelCode] ?? '')
}

/** Tells whether the question that was asked last is still the newest one. */
function holdQuestion(getState: GetState): () => boolean {
  const { isHere } = holdAccount(getState)
  const { question } = getState().ui.scenes.sendConfirmation
  return () => isHere() && getState().ui.scenes.sendConfirmation.question === question
}

const takeTurn = makeTurns()

/** Asks the core for the transaction of the spend that the store holds by now. `mayAsk`: offers what the fee needs, which would disturb who types. */
export const makeTransaction =
  (wallet: ZelkCurrencyWallet, forceUpdateGui: boolean, mayAsk = false): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const isSameQuestion = holdQuestion(getState)
    const isLastTime = takeTurn() // it may be asked again, as the wallet changes
    const isNewest = () => isSameQuestion() && isLastTime()
    const { spendInfo } = getState().ui.scenes.sendConfirmation
    try {
      const transaction = await wallet.makeSpend(spendInfo!)
      if (isNewest()) dispatch({ type: 'UI/SEND_CONFIRMATION/UPDATE_TRANSACTION', data: { error: null, forceUpdateGui, transaction } })
    } catch (error) {
      if (!isNewest()) return
      console.log(String(error))
      const answer = mayAsk ? await dispatch(offerFeeCurrency(error, wallet.id, spendInfo?.currencyCode)) : undefined
      if (answer === 'exchange') Actions.jump(EXCHANGE_SCENE)
      if (answer != null) return
      if (!isNewest()) return
      dispatch({ type: 'UI/SEND_CONFIRMATION/UPDATE_TRANSACTION', data: { error: explain(error as Error, wallet), forceUpdateGui, transaction: null } })
    }
  }

/** Takes a new or changed spend request, and has its transaction made. `isFeeChanged`: the largest amount is worked out again. */
export const sendConfirmationUpdateTx =
  (guiMakeSpendInfo: GuiMakeSpendInfo, forceUpdateGui = true, walletId?: string, currencyCode?: string, isFeeChanged = false): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const state = getState()
    const { selectedCurrencyCode, selectedWalletId } = state.ui.wallets
    const id = walletId ?? selectedWalletId
    const code = currencyCode ?? selectedCurrencyCode
    const isMax = isFeeChanged && state.ui.scenes.sendConfirmation.maxSpendSet
    const spendInfo = getSpendInfo(state, guiMakeSpendInfo, code)
    if (isFeeChanged) spendInfo.spendTargets = spendInfo.spendTargets.map((target) => ({ ...target, nativeAmount: target.nativeAmount || '0' }))

    dispatch({ type: 'UI/SEND_CONFIRMATION/NEW_SPEND_INFO', data: { spendInfo, authRequired: getAuthRequired(state, spendInfo, id), guiMakeSpendInfo } })
    if (getAmountRequired(spendInfo) && guiMakeSpendInfo.nativeAmount === '') return
    if (isMax) return await dispatch(updateMaxSpend(id, code))
    await dispatch(makeTransaction(state.core.account.currencyWallets[id], forceUpdateGui, true))
  }

/** Fills in the largest amount that the wallet can send. */
export const updateMaxSpend =
  (walletId?: string, currencyCode?: string, guiMakeSpendInfo?: GuiMakeSpendInfo): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const state = getState()
    const id = walletId ?? state.ui.wallets.selectedWalletId
    const code = currencyCode ?? state.ui.wallets.selectedCurrencyCode
    const wallet = state.core.account.currencyWallets[id]
    dispatch({ type: 'UI/SEND_CONFIRMATION/NEW_QUESTION' })
    const isNewest = holdQuestion(getState)
    try {
      const nativeAmount = await wallet.getMaxSpendable(getSpendInfo(state, guiMakeSpendInfo, code))
      if (!isNewest()) return
      const { multiplier } = getExchangeDenomination(getState(), wallet.currencyInfo.pluginId, code)
      await dispatch(spendAmount(nativeAmount, convertNativeToExchange(multiplier)(nativeAmount), wallet, code, true))
    } catch (error) {
      if (!isNewest()) return
      showError(error)
      // the answer to an earlier question may have been dropped for this one
      const { spendInfo, transaction } = getState().ui.scenes.sendConfirmation
      if (transaction == null && spendInfo?.spendTargets.some((target) => target.nativeAmount)) await dispatch(makeTransaction(wallet, false))
    }
  }

/** Takes an amount as it is typed, in native units and in whole coins. */
export const updateTransactionAmount =
  (nativeAmount: string, exchangeAmount: string, walletId: string, currencyCode: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) =>
    await dispatch(spendAmount(nativeAmount, exchangeAmount, getState().core.account.currencyWallets[walletId], currencyCode, false))

const spendAmount =
  (nativeAmount: string, exchangeAmount: string, wallet: ZelkCurrencyWallet, currencyCode: string, isMax: boolean): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const state = getState()
    if ((state.ui.scenes.sendConfirmation.spendInfo?.spendTargets.length ?? 0) > 1) return // the first one would get it all
    const amountFiat = Number(mul(exchangeAmount, getExchangeRate(state, currencyCode, wallet.fiatCurrencyCode)))
    const request = { nativeAmount, metadata: { ...getGuiMakeSpendInfo(state).metadata, amountFiat } }
    const spendInfo = getSpendInfoWithoutState(request, state.ui.scenes.sendConfirmation, currencyCode)
    dispatch({ type: 'UI/SEND_CONFIRMATION/NEW_SPEND_INFO', data: { spendInfo, authRequired: getAuthRequired(state, spendInfo, wallet.id) } })
    dispatch({ type: 'UI/SEND_CONFIRMATION/SET_MAX_SPEND', data: isMax })
    if (nativeAmount !== '') await dispatch(makeTransaction(wallet, isMax))
  }
