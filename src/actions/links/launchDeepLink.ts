import type { LinkKind } from './linkKinds'
import { linkKinds } from './linkKinds'
import { pageNotes } from '../../components/partners/pageNotes'
import type { RootState } from '../../state/rootReducer'
import type { ThunkAction } from '../../state/thunk'
import type { DeepLink } from '../../state/types/DeepLink'

/** What the link does, or nothing while the app can't do it yet. */
function findAction(state: RootState, link: DeepLink): ThunkAction<unknown> | undefined {
  const kind = linkKinds[link.type] as LinkKind<DeepLink> | undefined
  if (kind == null) throw new SyntaxError('Unknown deep link format')
  const { core, ui } = state
  if (core.account.username == null || kind.isReady?.(state, link) === false) return
  if (ui.scenes.sendConfirmation.pending && !kind.isPayment) return
  return (...store) => {
    pageNotes.close() // a page may have opened the link, and would explain in its own way what comes
    return kind.open(link)(...store)
  }
}

/** Does what the link asks for, or keeps it until the app can. */
export const launchDeepLink =
  (link: DeepLink): ThunkAction<void> =>
  (dispatch, getState) => {
    const action = findAction(getState(), link)
    if (action == null) dispatch({ type: 'DEEP_LINK_RECEIVED', data: link })
    else void dispatch(action)
  }

export const retryPendingDeepLink = (): ThunkAction<void> => (dispatch, getState) => {
  const link = getState().pendingDeepLink
  const action = link == null ? undefined : findAction(getState(), link)
  if (action == null) return
  dispatch({ type: 'DEEP_LINK_HANDLED' }) // before it can fail: the user is told once
  void dispatch(action)
}
