/*
 * Takes a new wallet's account from the chosen name to the paid activation. The name is checked
 * once more, then the stored quote becomes a locked payment whose onDone closes the creation steps
 * and leads on to the bookkeeping and the closing alert. If the name is gone, a modal says so and
 * the user is taken back a step. Since the user may move on or log out during any wait, the
 * account and the scene are held at the start and asked again after it.
 */
import { sprintf } from 'sprintf-js'

import type { ActivationConfigMethods } from '../../../core-shim/types/currencyConfig'
import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showSystemAlert } from '../../../platform/systemAlert'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError, showWarning } from '../../components/themed/showError'
import { mul, toFixed } from '../../helpers/arithmetic'
import { snooze } from '../../helpers/async'
import { SUPPORT_EMAIL } from '../../helpers/maker'
import { strings } from '../../locales/strings'
import { findScene, holdScene } from '../../navigation/Actions'
import { CREATE_WALLET_ACCOUNT_SETUP, CREATE_WALLET_SELECT_CRYPTO, WALLET_LIST_SCENE } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import { getExchangeDenomination } from '../../state/selectors/denominations'
import type { ThunkAction } from '../../state/thunk'
import type { GuiMakeSpendInfo } from '../../state/types/GuiMakeSpendInfo'
import { logEvent } from '../analytics/logEvent'
import { openPayment } from '../send/openPayment'
import type { PaymentScene } from '../send/openPayment'

/**
 * In milliseconds, between the end of a payment and its alert.
 */
const alertDelay = 750

/** Opens the payment for a new wallet's account. `isOlder`: the wallet was there before, and stays if its name is gone. */
export const createAccountTransaction =
  (createdWalletId: string, accountName: string, payingWalletId: string, isOlder = false): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const scene = holdScene()
    // Looked up now, because onDone runs much later, when another scene may be in front. Without
    // either creation step, the current scene is the one to close.
    const flow = findScene(CREATE_WALLET_SELECT_CRYPTO) ?? findScene(CREATE_WALLET_ACCOUNT_SETUP) ?? scene
    const { [createdWalletId]: createdWallet, [payingWalletId]: payingWallet } = account.currencyWallets
    // Read before the first await, so that amount, currency and address come from the same quote
    // even if a newer one arrives during the check.
    const { amount, currencyCode, paymentAddress } = getState().ui.scenes.createWallet.walletAccountActivationPaymentInfo
    const { pluginId } = createdWallet.currencyInfo

    const { validateAccount } = account.currencyConfig[pluginId].otherMethods as ActivationConfigMethods
    const isWanted = () => isHere() && scene.isInFront()
    // When a failure is not wanted any more, the catch gives undefined; the next check then ends
    // the thunk quietly.
    const answer = await validateAccount(accountName).catch((error: unknown) => {
      if (isWanted()) throw error // else the user's own payment may have taken the name
    })
    if (!isWanted()) return
    // Any other result counts as a lost name, and no payment is opened.
    if (answer?.result !== 'AccountAvailable') {
      await dispatch(createHandleUnavailableModal(createdWalletId, accountName, isOlder))
      return
    }
    const { multiplier } = getExchangeDenomination(getState(), payingWallet.currencyInfo.pluginId, currencyCode)
    // The quote's amount is in whole coins and the payment needs the smallest unit: 0.001 with a
    // multiplier of 100000000 gives 100000.
    const guiMakeSpendInfo: GuiMakeSpendInfo = {
      currencyCode,
      nativeAmount: toFixed(mul(amount, multiplier)),
      publicAddress: paymentAddress,
      lockInputs: true,
      alternateBroadcast: createdWallet.otherMethods.submitActivationPayment,
      onBack: () => void logEvent('ActivateWalletCancel', { currencyCode: createdWallet.currencyInfo.currencyCode }),
      onDone(error, transaction) {
        // at once, wherever the user is by then: nobody pays for the same account again
        if (transaction != null) flow.close()
        // The payment variable is filled once openPayment has resolved, so onDone must not be
        // called before that.
        void dispatch(endActivation(createdWallet, payingWallet, payment, error, transaction))
      },
    }
    const params = { selectedWalletId: payingWalletId, selectedCurrencyCode: currencyCode, guiMakeSpendInfo }
    // isInFront goes along, since openPayment is asynchronous too and the user may leave in the
    // meantime.
    const payment = await dispatch(openPayment(params, scene.isInFront))
  }

const endActivation =
  (
    createdWallet: ZelkCurrencyWallet,
    payingWallet: ZelkCurrencyWallet,
    payment: PaymentScene,
    error: Error | null,
    transaction?: ZelkTransaction,
  ): ThunkAction<Promise<void>> =>
  async (_dispatch, getState) => {
    // No transaction counts as a failure even without an error. The creation steps are still open
    // then, so the user can try again.
    if (error != null || transaction == null) {
      await snooze(alertDelay)
      return await showSystemAlert(strings.create_wallet_account_error_sending_transaction)
    }
    const { isHere } = holdAccount(getState)
    const { currencyCode } = createdWallet.currencyInfo
    // Logged before the details are saved, so a failed save does not hide a paid activation.
    void logEvent('ActivateWalletSuccess', { currencyCode })
    try {
      // Name, category and notes follow the spread and so replace what the transaction had; its
      // other metadata stays.
      await payingWallet.saveTxMetadata(transaction.txid, transaction.currencyCode, {
        ...transaction.metadata,
        name: sprintf(strings.create_wallet_account_metadata_name, currencyCode),
        category: `Expense:${sprintf(strings.create_wallet_account_metadata_category, currencyCode)}`,
        notes: sprintf(strings.create_wallet_account_metadata_notes, currencyCode, currencyCode, SUPPORT_EMAIL),
      })
    } catch (failure) {
      // The money is already spent, so a failed save is only a warning and the user is still led
      // on.
      if (isHere()) showWarning(failure)
    }
    if (!isHere()) return
    // There may be no payment scene to leave.
    payment?.popTo(WALLET_LIST_SCENE)
    await snooze(alertDelay)
    // Asked again, because the user can log out during the pause.
    if (isHere()) await showSystemAlert(strings.create_wallet_account_payment_sent_title, strings.create_wallet_account_payment_sent_message)
  }

/** Somebody was faster: the user goes back to choose another name. */
export const createHandleUnavailableModal =
  (walletId: string, accountName: string, isOlder = false): ThunkAction<Promise<void>> =>
  async (_dispatch, getState) => {
    // Held before the modal opens, so that the pop below concerns this scene and not one opened
    // since.
    const scene = holdScene()
    // an older wallet's own payment may have taken the name
    if (!isOlder)
      getState()
        .core.account.changeWalletStates({ [walletId]: { deleted: true } })
        .catch(showError)
    // However the modal is closed, the user goes back; its answer is not looked at.
    await OverlayHost.show<string | undefined>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={{ ok: { label: strings.string_ok } }}
        message={sprintf(strings.create_wallet_account_handle_unavailable_modal_message, accountName)}
        title={strings.create_wallet_account_handle_unavailable_modal_title}
      />
    ))
    scene.pop()
  }
