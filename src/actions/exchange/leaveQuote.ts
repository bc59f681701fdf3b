import { Actions } from '../../navigation/Actions'
import { EXCHANGE_SCENE } from '../../navigation/sceneKeys'
import type { ThunkAction } from '../../state/thunk'

/** Back from a quote to the form, but not while the exchange is being made: its end would go unseen. */
export const leaveQuote = (): ThunkAction<void> => (dispatch, getState) => {
  if (!getState().cryptoExchange.shiftPendingTransaction) Actions.popTo(EXCHANGE_SCENE)
}
