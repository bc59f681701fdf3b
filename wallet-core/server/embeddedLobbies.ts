import type { CoreIo } from '../io'
import type { LobbyRequest, LoginServer } from './LoginServer'

interface Lobby {
  opened: number
  request: LobbyRequest
  answers: string[]
}

const lifetime = 10 * 60 * 1000

export function embeddedLobbies({ store, withLock, now }: CoreIo): Pick<LoginServer, 'openLobby' | 'fetchLobby' | 'answerLobby' | 'closeLobby'> {
  const nameOf = (lobbyId: string) => `server/lobbies/${lobbyId}`

  async function read(lobbyId: string): Promise<Lobby> {
    const text = await store.read(nameOf(lobbyId))
    const lobby: Lobby | null = text == null ? null : JSON.parse(text)
    if (lobby == null || now() - lobby.opened > lifetime) throw new Error('This login request is unknown or too old')
    return lobby
  }
  const write = (lobbyId: string, lobby: Lobby) => store.write(nameOf(lobbyId), JSON.stringify(lobby))

  return {
    openLobby: async (lobbyId, request) => await write(lobbyId, { opened: now(), request, answers: [] }),
    async fetchLobby(lobbyId) {
      const { request, answers } = await read(lobbyId)
      return { request, answers }
    },
    answerLobby: async (lobbyId, answer) =>
      await withLock(nameOf(lobbyId), async () => {
        const lobby = await read(lobbyId)
        await write(lobbyId, { ...lobby, answers: [...lobby.answers, answer] })
      }),
    closeLobby: async (lobbyId) => await store.remove(nameOf(lobbyId)),
  }
}
