import { base64 } from '@scure/base'

import type { ZelkAccount } from '../../core-shim/types/account'
import type { CoreWorld } from '../CoreWorld'
import type { LobbyApproval } from '../logins/lobbyKeys'
import { lobbyIdOf, sealAnswer } from '../logins/lobbyKeys'
import type { Login } from '../logins/Login'
import { readProtection } from '../logins/protection'

/** Another device asks to be let in; approving gives it the login key. */
export const makeFetchLobby =
  ({ io, server }: CoreWorld, login: Login): ZelkAccount['fetchLobby'] =>
  async (lobbyId) => {
    const { publicKey, ...request } = (await server.fetchLobby(lobbyId)).request
    if (lobbyIdOf(publicKey) !== lobbyId) throw new Error('This login request is damaged')
    return {
      loginRequest: {
        ...request,
        async approve() {
          if (request.appId !== '') throw new Error('Only this app can share the account')
          const { username, loginKey } = login
          const approval: LobbyApproval = { username, loginKey: base64.encode(loginKey), otpKey: readProtection(login).otpKey }
          await server.answerLobby(lobbyId, sealAnswer(io.random, publicKey, JSON.stringify(approval)))
        },
      },
    }
  }
