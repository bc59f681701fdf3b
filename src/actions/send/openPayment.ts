import { pageNotes } from '../../components/partners/pageNotes'
import { makeTurns, snooze } from '../../helpers/async'
import { Actions, findScene } from '../../navigation/Actions'
import { SEND } from '../../navigation/sceneKeys'
import type { SendSceneParams } from '../../navigation/sceneParams'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'
import { askForRate } from '../rates/updateExchangeRates'

/** None when the user has logged out meanwhile, or asked for another payment. */
export type PaymentScene = ReturnType<typeof findScene>

const pause = 250
const takeTurn = makeTurns()

/**
 * Opens the send scene in place of an open one, as two payments would share one slice of the state. Never disturbs a payment that is being sent.
 * `isWanted` is asked after the wait for that: the running payment may have been this very one, or the user has gone elsewhere.
 * Resolves the new scene: by the end of its payment another one may lie above it.
 */
export const openPayment =
  (params: SendSceneParams, isWanted: () => boolean): ThunkAction<Promise<PaymentScene>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const isNewest = takeTurn()
    while (getState().ui.scenes.sendConfirmation.pending) await snooze(pause)
    if (!isHere() || !isNewest() || !isWanted()) return
    pageNotes.close() // a page may open a link, too
    // a token that is switched off has no rate yet: the spending limit would take it for worthless
    if (params.selectedCurrencyCode != null) dispatch(askForRate(params.selectedCurrencyCode))
    findScene(SEND)?.close()
    Actions.push(SEND, params)
    return findScene(SEND)
  }
