import { cleanText, completeCall, signCall } from './makeContractCall'
import { makeRelayLine } from './makeRelayLine'
import { readWcUri } from './readWcUri'
import type { WalletConnectMethods, WcContractCall, WcPeer } from '../../core-shim/types/otherMethods'
import { txidOf } from '../network/payment'
import { placeOfSent } from '../wallets/details'
import type { WalletParts } from '../wallets/WalletParts'

const place = 'walletConnect'
const askTime = 2000
const longestList = 50

type Call = WcContractCall['payload'] & { id: number | string }
interface Session {
  uri: string
  peerMeta: WcPeer
  timeConnected: number // Unix seconds
  read: number // messages of the dapp that were seen
  waiting: Call[] // the first one is the user's to answer
  /** Calls that may have been paid, with the signed payment: it can be sent again, but never made anew. */
  paid: { [id: string]: string }
}

function readPeer(message: unknown): WcPeer | undefined {
  const { type, peerMeta } = (message ?? {}) as { type?: string; peerMeta?: Partial<WcPeer> }
  if (type !== 'session_request' || peerMeta == null) return
  const icons = Array.isArray(peerMeta.icons) ? peerMeta.icons.filter((icon) => /^(https:|http:\/\/(localhost|127\.0\.0\.1)[:/])/.test(String(icon))) : []
  return { name: cleanText(peerMeta.name), url: cleanText(peerMeta.url, 200), icons: icons.slice(0, 1).map(String) }
}

/** Connections of a wallet with applications elsewhere, which may ask it for contract calls and for nothing else. */
export function makeWalletConnect(parts: WalletParts): WalletConnectMethods & { setPaused(paused: boolean): void; close(): void } {
  const { details, live, setup, wallet } = parts
  const { files, info, io, network, onError } = setup
  const lock = `walletConnect ${info.id}`
  let sessions: Session[] | undefined
  let told = new Map<string, string | number>() // the call that the app knows of, by connection
  let timer: ReturnType<typeof setTimeout> | undefined
  let isPaused = true

  const read = async (): Promise<Session[]> => JSON.parse((await files.read(place)) ?? '[]')
  const change = <T>(job: (all: Session[]) => Promise<T>): Promise<T> =>
    io.withLock(lock, async () => {
      const all = await read()
      const before = JSON.stringify(all)
      const keep = async () => {
        if (JSON.stringify(all) !== before) await files.write(place, JSON.stringify(all))
        sessions = all
      }
      try {
        return await job(all)
      } finally {
        await keep()
      }
    })
  const lineOf = (uri: string) => {
    const address = readWcUri(uri)
    if (address == null) throw new Error('This is no connection code')
    return makeRelayLine(address, io.random)
  }

  /** Takes in what the dapp has sent. Only calls reach the user, one after the other. */
  async function receive(session: Session) {
    const line = lineOf(session.uri)
    const messages = await line.read(session.read)
    for (const message of messages) {
      const { id, method, params, type } = (message ?? {}) as Partial<Call> & { method?: string; type?: string }
      session.read += 1
      if (type === 'disconnect') return true
      if (id == null) continue
      const isCall = method === 'eth_sendTransaction' && Array.isArray(params) && typeof params[0] === 'object' && session.waiting.length < longestList
      if (isCall) session.waiting.push({ ...(message as Call), params: [completeCall(parts, params[0]), ...params.slice(1)] })
      else await line.send({ id, error: { code: 4200, message: 'This wallet only makes contract calls' } })
    }
    return false
  }
  function tell({ peerMeta, uri, waiting: [payload] }: Session) {
    if (payload == null || told.get(uri) === payload.id) return
    told.set(uri, payload.id)
    const call: WcContractCall = { walletId: wallet.id, dApp: { peerMeta }, payload, uri }
    live.emit('wcNewContractCall', call)
  }
  async function look() {
    if ((sessions ?? (await read())).length === 0) return
    await network.reach()
    await change(async (all) => {
      for (const session of [...all]) if (await receive(session)) all.splice(all.indexOf(session), 1)
    })
    sessions?.forEach(tell)
  }
  function follow() {
    clearTimeout(timer)
    if (isPaused) return
    look()
      .catch((error) => {
        if ((error as Error).name !== 'NetworkError') onError(error as Error)
      })
      .finally(() => {
        // a wallet without connections has nothing to ask
        if (!isPaused && sessions != null && sessions.length > 0) timer = setTimeout(follow, askTime)
      })
  }

  return {
    wcGetConnections: async () => (await read()).map(({ peerMeta, timeConnected, uri }) => ({ peerMeta, timeConnected, uri })),
    async wcInit({ uri }) {
      const peerMeta = (await lineOf(uri).read(0)).map(readPeer).find((peer) => peer != null)
      if (peerMeta == null) throw new Error('This application no longer waits')
      return { peerMeta }
    },
    async wcConnect(uri, publicAddress) {
      const line = lineOf(uri)
      const messages = await line.read(0)
      const peerMeta = messages.map(readPeer).find((peer) => peer != null)
      if (peerMeta == null) throw new Error('This application no longer waits')
      await change(async (all) => {
        if (all.some((session) => session.uri === uri)) return
        await line.send({ type: 'session', approved: true, accounts: [publicAddress], chainId: setup.plugin.chainId })
        all.push({ uri, peerMeta, timeConnected: Math.floor(io.now() / 1000), read: messages.length, waiting: [], paid: {} })
      })
      follow()
    },
    async wcDisconnect(uri) {
      await change(async (all) => {
        const index = all.findIndex((session) => session.uri === uri)
        if (index !== -1) all.splice(index, 1)
      })
      if (readWcUri(uri) != null) await lineOf(uri).send({ type: 'disconnect' })
    },

    async wcRequestResponse(uri, approve, payload) {
      const { id, params } = payload as Call
      const line = lineOf(uri)
      const answer = await change(async (all) => {
        const session = all.find((other) => other.uri === uri)
        if (session == null) throw new Error('This application is no longer connected')
        const known = session.paid[id]
        if (!approve) {
          session.waiting = session.waiting.filter((call) => call.id !== id)
          return known == null ? { id, error: { code: 4001, message: 'The user refused' } } : undefined
        }
        const settle = () => {
          session.waiting = session.waiting.filter((call) => call.id !== id)
        }
        if (known == null) {
          const { currencyCode, hex, nonce, signedHex } = await signCall(parts, params[0])
          session.paid[id] = signedHex
          // from here on this very payment is sent, whatever happens in between
          await files.write(place, JSON.stringify(all))
          await details.update(placeOfSent(nonce), txidOf(hex), () => ({ metadata: { [currencyCode]: { name: session.peerMeta.name } } }))
        }
        try {
          const txid = await network.send(session.paid[id])
          settle()
          return { id, result: txid }
        } catch (error) {
          // refused: nothing has moved. Without the network the user is asked again.
          if ((error as Error).name !== 'NetworkError') {
            delete session.paid[id]
            settle()
          }
          throw error
        }
      }).catch(async (error: Error) => {
        if (error.name === 'NetworkError') told.delete(uri)
        else await line.send({ id, error: { code: -32000, message: error.message } }).catch(onError)
        throw error
      })
      // The dapp finds the payment itself, should it not hear of it.
      if (answer != null) await line.send(answer).catch(onError)
      follow()
    },

    setPaused(paused) {
      isPaused = paused
      told = new Map()
      follow()
    },
    close() {
      isPaused = true
      clearTimeout(timer)
    },
  }
}
