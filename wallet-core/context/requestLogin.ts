/*
 * Opens a lobby on the login server with fresh keys and looks there for an approval that these
 * keys can open. `look` and `wait` take turns, so two looks don't overlap. An approval goes to
 * `enter`, and the pending object moves from 'started' to 'done'; a failure makes it 'error'.
 */
import type { ZelkAccount } from '../../core-shim/types/account'
import type { ZelkPendingLogin } from '../../core-shim/types/loginRequests'
import type { CoreWorld } from '../CoreWorld'
import type { LobbyApproval } from '../logins/lobbyKeys'
import { makeLobbyKeys, openApproval } from '../logins/lobbyKeys'
import type { LobbyRequest } from '../server/LoginServer'
import { makeWatchable } from '../watchable'

/**
 * Milliseconds between the end of one look and the start of the next.
 */
const pause = 1000

interface Setup {
  world: CoreWorld
  request: Omit<LobbyRequest, 'publicKey'>
  enter(approval: LobbyApproval): Promise<ZelkAccount>
  onError(error: Error): void
}

/** Asks another device, where the account is open, to let this one in. */
export async function requestLogin({ world: { io, server }, request, enter, onError }: Setup): Promise<ZelkPendingLogin> {
  const keys = makeLobbyKeys(io.random)
  await server.openLobby(keys.lobbyId, { ...request, publicKey: keys.publicKey })
  const live = makeWatchable(onError)
  let ended = false
  let timer: ReturnType<typeof setTimeout>

  async function end() {
    if (ended) return
    // Set before the server is asked, so a look under way sees it at once.
    ended = true
    clearTimeout(timer)
    await server.closeLobby(keys.lobbyId)
  }
  const pending: ZelkPendingLogin = { id: keys.lobbyId, state: 'pending', watch: live.watch, cancelRequest: end }

  async function findApproval() {
    try {
      const { answers } = await server.fetchLobby(keys.lobbyId)
      return answers.map((answer) => openApproval(keys, answer)).find((approval) => approval != null)
    } catch (error) {
      // A lost connection counts as no approval yet, and the waiting goes on.
      if ((error as Error).name !== 'NetworkError') throw error
    }
  }
  async function look() {
    const approval = await findApproval()
    // The request may have been cancelled during the fetch.
    if (ended) return
    if (approval == null) return wait()
    live.change(pending, { username: approval.username, state: 'started' })
    const account = await enter(approval)
    if (ended) return await account.logout() // nobody waits for it any more
    live.change(pending, { account, state: 'done' })
    await end().catch(() => {}) // the server forgets it anyway
  }
  function wait() {
    timer = setTimeout(() => {
      look().catch((error) => {
        if (!ended) live.change(pending, { error, state: 'error' })
      })
    }, pause)
  }
  wait()
  return pending
}
