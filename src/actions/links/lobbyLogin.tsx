import { showSystemAlert } from '../../../platform/systemAlert'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { makeTurns, snooze } from '../../helpers/async'
import { strings } from '../../locales/strings'
import { findScene } from '../../navigation/Actions'
import { ZELK_LOGIN } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

const takeTurn = makeTurns()

/** Asks who waits in the lobby. Only the newest link counts: "Accept" must never let in somebody else than the one on the screen. */
export const loginWithZelk =
  (lobbyId = ''): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const isLastLink = takeTurn()
    const isNewest = () => isHere() && isLastLink()
    dispatch({ type: 'INVALIDATE_ZELK_LOBBY' })
    try {
      const lobby = await account.fetchLobby(lobbyId)
      if (isNewest()) dispatch({ type: 'SAVE_ZELK_LOBBY', data: lobby })
    } catch (error) {
      if (isNewest()) dispatch({ type: 'SET_LOBBY_ERROR', data: (error as Error).message })
    }
  }

/** Lets the asker on the screen into the account. */
export const lobbyLogin = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { isHere } = holdAccount(getState)
  const { lobby } = getState().core.zelkLogin
  if (lobby?.loginRequest == null) return
  const isCurrent = () => isHere() && getState().core.zelkLogin.lobby === lobby

  dispatch({ type: 'PROCESS_ZELK_LOGIN' })
  try {
    await lobby.loginRequest.approve()
  } catch (error) {
    if (!isCurrent()) return
    dispatch({ type: 'ZELK_LOBBY_ACCEPT_FAILED' })
    const { message } = error as Error
    void OverlayHost.show<string | undefined>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={{ ok: { label: strings.string_ok } }}
        message={message.includes('Could not reach') ? strings.zelk_login_fail_message : message}
        title={strings.zelk_login_failed}
      />
    ))
    return
  }
  if (!isCurrent()) return
  dispatch({ type: 'INVALIDATE_ZELK_LOBBY' })
  findScene(ZELK_LOGIN)?.close()
  await snooze(750)
  if (isHere()) void showSystemAlert(strings.send_scan_zelk_login_success_title, strings.send_scan_zelk_login_success_message)
}
