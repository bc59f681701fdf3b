import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'

import { cleanText, readCall, signCall } from './makeContractCall'
import { makeRelayLine } from './makeRelayLine'
import { readWcUri } from './readWcUri'
import type { WalletConnectMethods, WcContractCall, WcPeer } from '../../core-shim/types/otherMethods'
import { readSignedPayment, txidOf } from '../network/payment'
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
  /** Approved calls. Their signed payments can be sent again, but never made anew; with the `txid` they are out. */
  paid: { [key: string]: { signedHex: string; txid?: string } }
}

/** A dapp may use a number twice: what the user has approved is the call, not the number. */
function keyOf({ id, params: [call] }: Call): string {
  const { data, to, value } = call
  return bytesToHex(sha256(utf8ToBytes(JSON.stringify([id, to, value, data]))))
}

function readPeer(message: unknown): WcPeer | undefined {
  const { type, peerMeta } = (message ?? {}) as { type?: string; peerMeta?: Partial<WcPeer> }
  if (type !== 'session_request' || peerMeta == null) return
  const icons = Array.isArray(peerMeta.icons) ? peerMeta.icons.filter((icon) => /^(https:|http:\/\/(localhost|127\.0\.0\.1)[:/])/.test(String(icon))) : []
  return { name: cleanText(peerMeta.name), url: cleanText(peerMeta.url, 200), icons: icons.slice(0, 1).map(String) }
}

/** Connections of a wallet with applications elsewhere, which may ask it for contract calls and for nothing else. */
export function makeWalletConnect(parts: WalletParts): WalletConnectMethods & { setPaused(paused: boolean): void; close(): void } {
  const { details, live, setup, view, wallet } = parts
  const { files, info, io, network, onError } = setup
  const lock = `walletConnect ${info.id}`
  const told = new Map<string, string>() // the call that the app knows of, by connection
  let timer: ReturnType<typeof setTimeout> | undefined
  let isPaused = true

  const read = async (): Promise<Session[]> => JSON.parse((await files.read(place)) ?? '[]')
  const write = (all: Session[]) => files.write(place, JSON.stringify(all))
  /** Nothing in here may wait for a dapp. */
  const change = <T>(job: (all: Session[]) => T | Promise<T>): Promise<T> =>
    io.withLock(lock, async () => {
      const all = await read()
      const before = JSON.stringify(all)
      const result = await job(all)
      if (JSON.stringify(all) !== before) await write(all)
      return result
    })
  const lineOf = (uri: string) => {
    const address = readWcUri(uri)
    if (address == null) throw new Error('This is no connection code')
    return makeRelayLine(address, io.random)
  }

  /** Keeps a call for the user. Answers all else. */
  function take({ paid, waiting }: Session, { id, method, params }: Partial<Call> & { method?: unknown }): object | undefined {
    if (method == null || (typeof id !== 'number' && typeof id !== 'string')) return
    const first = method === 'eth_sendTransaction' && Array.isArray(params) ? readCall(parts, params[0]) : undefined
    if (first == null || waiting.length >= longestList) return { id, error: { code: 4200, message: 'This wallet only makes contract calls' } }

    const call = { id, method, params: [first] }
    const key = keyOf(call)
    const txid = paid[key]?.txid
    if (txid != null) return { id, result: txid }
    if (!waiting.some((other) => keyOf(other) === key)) waiting.push(call)
  }
  async function receive({ read: seen, uri }: Session) {
    const line = lineOf(uri)
    const messages = await line.read(seen)
    if (messages.length === 0) return
    const answers = await change((all) => {
      const session = all.find((other) => other.uri === uri)
      if (session?.read !== seen) return [] // another tab was faster
      session.read += messages.length
      const known = messages.map((message) => (message ?? {}) as Partial<Call> & { type?: string })
      if (!known.some(({ type }) => type === 'disconnect')) return known.flatMap((message) => take(session, message) ?? [])
      all.splice(all.indexOf(session), 1)
      return []
    })
    for (const answer of answers) await line.send(answer)
  }
  function tell({ peerMeta, uri, waiting: [payload] }: Session) {
    if (payload == null || told.get(uri) === keyOf(payload)) return
    told.set(uri, keyOf(payload))
    const call: WcContractCall = { walletId: wallet.id, dApp: { peerMeta }, payload, uri }
    live.emit('wcNewContractCall', call)
  }

  const report = (error: Error) => {
    if (error.name !== 'NetworkError') onError(error)
  }
  /** Tells whether there is anybody to hear from. */
  async function look(): Promise<boolean> {
    const sessions = await read()
    if (sessions.length === 0) return false
    await network.reach()
    await Promise.all(sessions.map((session) => receive(session).catch(report))) // one dead relay mustn't silence the others
    if (!isPaused) await change((all) => all.forEach(tell)) // in turn with the answers: what one has just settled isn't told again
    return true
  }
  async function follow() {
    clearTimeout(timer)
    if (isPaused) return
    const isConnected = await look().catch((error: Error) => {
      report(error)
      return true
    })
    clearTimeout(timer)
    if (!isPaused && isConnected) timer = setTimeout(() => void follow(), askTime)
  }

  /** Pays a call, or sends its payment again: whatever happens in between, there is only one. */
  async function pay(all: Session[], session: Session, call: Call): Promise<string> {
    const key = keyOf(call)
    if (session.paid[key] == null) {
      const { currencyCode, hex, nonce, signedHex } = await signCall(parts, call.params[0])
      session.paid[key] = { signedHex }
      await write(all)
      await details.update(placeOfSent(nonce), txidOf(hex), () => ({ metadata: { [currencyCode]: { name: session.peerMeta.name } } }))
    }
    const { signedHex } = session.paid[key]
    const { txid } = readSignedPayment(signedHex)
    try {
      await network.send(signedHex)
    } catch (error) {
      // It was out already, and the user has put a faster one in its place.
      if ((error as Error).name !== 'PaymentRefusedError' || (await view.find(txid)) == null) throw error
    }
    session.paid[key].txid = txid
    return txid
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
      await line.send({ type: 'session', approved: true, accounts: [publicAddress], chainId: setup.plugin.chainId })
      await change((all) => {
        if (all.some((session) => session.uri === uri)) return
        all.push({ uri, peerMeta, timeConnected: Math.floor(io.now() / 1000), read: messages.length, waiting: [], paid: {} })
      })
      void follow()
    },
    async wcDisconnect(uri) {
      await change((all) => {
        const index = all.findIndex((session) => session.uri === uri)
        if (index !== -1) all.splice(index, 1)
      })
      // The connection is over, whether or not the dapp can be told.
      if (readWcUri(uri) != null) await lineOf(uri).send({ type: 'disconnect' }).catch(report)
    },

    async wcRequestResponse(uri, approve, payload) {
      const call = payload as Call
      const key = keyOf(call)
      let txid: string | undefined
      const { answer, error } = await change(async (all): Promise<{ answer?: object; error?: Error }> => {
        const session = all.find((other) => other.uri === uri)
        if (session == null) return { error: new Error('This application is no longer connected') }
        const { paid, waiting } = session
        const isWaiting = waiting.some((other) => keyOf(other) === key)
        const settle = () => {
          session.waiting = waiting.filter((other) => keyOf(other) !== key)
          if (told.get(uri) === key) told.delete(uri) // the dapp may ask for the same once more
        }
        if (!approve) {
          settle()
          // nobody says "refused" of a call that may be paid, or was answered in another tab
          return isWaiting && paid[key] == null ? { answer: { error: { code: 4001, message: 'The user refused' } } } : {}
        }
        if (paid[key]?.txid != null) return {}
        if (!isWaiting) return { error: new Error('This call was refused already') }
        const wasSigned = paid[key] != null // its payment may be out
        try {
          txid = await pay(all, session, call)
          settle()
          return { answer: { result: txid } }
        } catch (failure) {
          const { message, name } = failure as Error
          if (name === 'NetworkError' || (wasSigned && name !== 'PaymentRefusedError')) {
            told.delete(uri) // the user is asked again
            return { error: failure as Error }
          }
          delete paid[key] // nothing has moved
          settle()
          return { answer: { error: { code: -32000, message } }, error: failure as Error }
        }
      }).catch((failure: Error) => {
        // What is paid is paid, also when a full device can't note it.
        if (txid == null) throw failure
        onError(failure)
        return { answer: { result: txid }, error: undefined }
      })
      // The dapp finds the payment itself, should it not hear of it.
      if (answer != null)
        await lineOf(uri)
          .send({ id: call.id, ...answer })
          .catch(report)
      void follow()
      if (error != null) throw error
    },

    setPaused(paused) {
      isPaused = paused
      void follow()
    },
    close() {
      isPaused = true
      clearTimeout(timer)
    },
  }
}
