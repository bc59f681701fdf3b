/*
 * Plays a dapp against one Ethereum wallet through a relay that is a map of message lists, and
 * follows what the user is asked, what is paid and what the dapp hears back. The tests about calls
 * share the wallet, the relay's boxes and the list `calls`, so they must run in their order: the
 * third starts by refusing the call that the second leaves open. The tests of connection codes and
 * of message signatures stand alone.
 */
import { sha256 } from '@noble/hashes/sha2.js'
import { bytesToHex } from '@noble/hashes/utils.js'
import { base58check } from '@scure/base'

import { makeRelayLine } from './makeRelayLine'
import { readWcUri } from './readWcUri'
import { NetworkError } from '../../core-shim/types/errors'
import type { WalletConnectMethods, WcContractCall } from '../../core-shim/types/otherMethods'
import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import { curves } from '../currencies/keys/curves'
import { currencyPlugins } from '../currencies/plugins'
import { secureRandom } from '../secureRandom'
import { makeTestWallets, send as pay, settle } from '../testing/makeTestWallets'
import { memoryIo } from '../testing/memoryIo'
import { memoryStore } from '../testing/memoryStore'
import { signMessage } from '../wallets/signMessage'

/**
 * Messages by path and reader, such as `/wc/topic-1 wallet`, oldest first. Fetching removes none,
 * so a reader can begin at an earlier index again.
 */
const boxes = new Map<string, string[]>()
let deadTopic: string | undefined
/** A relay in memory. */
const fetchRelay = jest.fn(async (url: string, options?: RequestInit) => {
  const { pathname, searchParams } = new URL(url)
  if (pathname === `/wc/${deadTopic}`) throw new TypeError('Failed to fetch')
  const box = `${pathname} ${searchParams.get('to')}`
  const list = boxes.get(box) ?? []
  if (options?.method === 'POST') boxes.set(box, [...list, JSON.parse(String(options.body))])
  const answer = options?.method === 'POST' ? {} : list.slice(Number(searchParams.get('from')))
  return { ok: true, text: async () => JSON.stringify(answer) }
})
globalThis.fetch = fetchRelay as never

const uri = `wc:topic-1@1?bridge=${encodeURIComponent('https://relay.example')}&key=${'ab'.repeat(32)}`
const address = readWcUri(uri)!
/** Seals what the dapp says, and opens what it hears. */
const aside = makeRelayLine({ ...address, topic: 'aside' }, secureRandom)
/** The dapp's side of the line. */
const dapp = {
  // `aside` has the same key but posts for the dapp, as the wallet does, so the sealed message is
  // taken out of that box and put where the wallet reads.
  async send(message: object) {
    await aside.send(message)
    const sealed = boxes.get('/wc/aside dapp')!.pop()!
    boxes.set('/wc/topic-1 wallet', [...(boxes.get('/wc/topic-1 wallet') ?? []), sealed])
  },
  async read() {
    // The other way round: the wallet's sealed answers are laid where `aside` reads. Starting at 0
    // returns all answers since the first test.
    boxes.set('/wc/aside wallet', boxes.get('/wc/topic-1 dapp') ?? [])
    return await aside.read(0)
  },
}

const store = memoryStore()
const world = makeTestWallets(memoryIo(store))
afterAll(world.close)

let wallet: ZelkCurrencyWallet
const calls: WcContractCall[] = []
const methods = () => wallet.otherMethods as WalletConnectMethods
const payee = '0x00000000219ab540356cBB839Cbe05303d7705Fa'
const waitFor = async (test: () => boolean) => {
  while (!test()) await settle()
}
const ask = (id: number, call: unknown) => dapp.send({ id, method: 'eth_sendTransaction', params: [call] })
/**
 * `count` is the total since `calls` was last emptied and must be met exactly: a surplus call that
 * is already there keeps the wait from ending.
 */
const takeCall = async (count: number) => {
  await waitFor(() => calls.length === count)
  return calls[count - 1].payload
}
/** Resolves once the wallet has looked for news. */
async function leaveAndReturn() {
  // Forgets earlier requests, so that the wait below ends at one made from here on. The mock still
  // answers as before.
  fetchRelay.mockClear()
  for (const isAway of [true, false]) await wallet.changePaused(isAway)
  await waitFor(() => fetchRelay.mock.calls.length > 0)
  await settle()
}
/**
 * The relay keeps old answers, so a test needs ids that no earlier one has used.
 */
const answersTo = async (id: number) => (await dapp.read()).filter((answer) => (answer as { id?: number }).id === id)

beforeAll(async () => {
  wallet = await world.makeTestWallet('ethereum')
  wallet.on('wcNewContractCall', (call) => calls.push(call))
})

test('only complete codes with a safe relay are read', () => {
  // In turn: another version, a relay without encryption that isn't local, a key of 62 digits
  // instead of 64, another scheme.
  const bad = ['wc:a@2?bridge=x&key=y', uri.replace('https', 'http'), uri.slice(0, -2), 'bitcoin:abc']
  expect(bad.map(readWcUri)).toEqual(bad.map(() => undefined))
})

test('a dapp connects and gets one call at a time, paid once; whatever else it asks for is refused', async () => {
  await expect(methods().wcInit({ uri })).rejects.toThrow('no longer waits')
  await dapp.send({
    type: 'session_request',
    peerMeta: { name: 'Swap\n shop', url: 'https://shop.example', icons: ['javascript:alert(1)', 'https://shop.example/a.png'] },
  })
  const { peerMeta } = await methods().wcInit({ uri })
  expect(peerMeta).toEqual({ name: 'Swap shop', url: 'https://shop.example', icons: ['https://shop.example/a.png'] })
  await methods().wcConnect(uri, 'here', wallet.id)
  expect(await methods().wcGetConnections()).toMatchObject([{ uri, peerMeta }])

  // Id 1 is refused without the user. Id 2 is worth 10^16 wei, 0.01 ETH, and id 3 has to wait
  // until id 2 is answered.
  await dapp.send({ id: 1, method: 'personal_sign', params: ['0xabc'] })
  await dapp.send({ id: 2, method: 'eth_sendTransaction', params: [{ to: payee, value: '0x2386f26fc10000' }] })
  await dapp.send({ id: 3, method: 'eth_sendTransaction', params: [{ to: payee, value: '0x1' }] })
  await waitFor(() => calls.length > 0)
  expect(calls).toHaveLength(1)
  const [{ payload }] = calls
  expect(payload.params[0]).toMatchObject({ gas: expect.stringMatching(/^0x/), gasPrice: expect.stringMatching(/^0x/) })

  const before = BigInt(wallet.balances.ETH)
  // The same payload is approved twice at once. The balance falls by one value and one fee, 10^16
  // + gas * gasPrice, so both approvals led to a single payment.
  await Promise.all([1, 2].map(() => methods().wcRequestResponse(uri, true, payload)))
  await waitFor(() => BigInt(wallet.balances.ETH) < before)
  const { gas = '', gasPrice = '' } = payload.params[0]
  expect(before - BigInt(wallet.balances.ETH)).toBe(10n ** 16n + BigInt(gas) * BigInt(gasPrice))
  const [paid] = await wallet.getTransactions({ currencyCode: 'ETH', startEntries: 1 })
  expect(paid.metadata).toMatchObject({ name: 'Swap shop' })

  await waitFor(() => calls.length > 1)
  await methods().wcRequestResponse(uri, false, calls[1].payload)
  expect(await dapp.read()).toEqual(
    expect.arrayContaining([
      expect.objectContaining({ type: 'session', approved: true, accounts: ['here'] }),
      expect.objectContaining({ id: 1, error: expect.anything() }),
      { id: 2, result: paid.txid },
      expect.objectContaining({ id: 3, error: expect.objectContaining({ code: 4001 }) }),
    ]),
  )
  // A refusal doesn't settle an id for good: the same call is shown again, as the third.
  await ask(3, { to: payee, value: '0x1' }) // once more
  await leaveAndReturn()
  expect(calls).toHaveLength(3)
  await methods().wcDisconnect(uri)
  expect(await methods().wcGetConnections()).toEqual([])
})

test('each call is asked about and answered on its own, whatever becomes of the others', async () => {
  // Emptied in place, because the listener from `beforeAll` keeps pushing into this very array.
  calls.length = 0
  await dapp.send({ type: 'session_request', peerMeta: { name: 'Shop' } })
  // A second connection with the same key, so a copy of the sealed session request opens there
  // too. Its path goes dead only after both have connected, and calls on topic-1 must still come
  // through.
  boxes.set('/wc/topic-2 wallet', boxes.get('/wc/topic-1 wallet')!.slice(-1))
  await methods().wcConnect(uri.replace('topic-1', 'topic-2'), 'here', wallet.id)
  await methods().wcConnect(uri, 'here', wallet.id)
  deadTopic = 'topic-2'

  const transfer = `0xa9059cbb${'1'.repeat(40).padStart(64, '0')}${'5'.padStart(64, '0')}`
  const { contractAddress: token } = wallet.currencyInfo.metaTokens[0]
  // None of these reaches the user: no object, no payee, a value without 0x, token data sent to an
  // address that is no token, and a transfer with a byte too many. Each is answered once with
  // 4200.
  const bad = [null, { to: null, value: '0x1' }, { to: payee, value: '1000' }, { to: payee, data: transfer }, { to: token, data: `${transfer}00` }]
  for (const [i, call] of bad.entries()) await ask(10 + i, call)
  // More than the wallet has: it is shown, and fails only on approval. The two calls with id 22
  // differ in value, so they count as two.
  await ask(20, { to: payee, value: `0x${'f'.repeat(30)}` })
  await ask(21, { to: payee, value: '0x1' })
  await ask(22, { to: payee, value: '0x2' })
  await ask(22, { to: payee, value: '0x3' })
  const tooMuch = await takeCall(1)
  await leaveAndReturn() // the question stays open meanwhile
  await expect(methods().wcRequestResponse(uri, true, tooMuch)).rejects.toThrow('Insufficient')
  const refused = await takeCall(2)
  await methods().wcRequestResponse(uri, false, refused)
  await expect(methods().wcRequestResponse(uri, true, refused)).rejects.toThrow('refused already') // from another tab
  const paid = await takeCall(3)
  jest.spyOn(world.network, 'send').mockRejectedValueOnce(new NetworkError()) // after the signature
  await expect(methods().wcRequestResponse(uri, true, paid)).rejects.toThrow('Cannot reach')
  expect(await takeCall(4)).toEqual(paid)
  await methods().wcRequestResponse(uri, true, paid)
  // Refusing what is already paid changes nothing: the dapp hears the txid, not 4001.
  await methods().wcRequestResponse(uri, false, paid)
  expect((await takeCall(5)).params[0].value).toBe('0x3')

  await ask(22, { to: payee, value: '0x2' }) // the dapp didn't hear
  // The repeated call is answered with the txid of the first payment and without the user: `calls`
  // still has five at the end.
  while ((await answersTo(22)).length < 2) await settle()
  const [{ txid }] = await wallet.getTransactions({ currencyCode: 'ETH', startEntries: 1 })
  expect(await answersTo(22)).toEqual([1, 2].map(() => ({ id: 22, result: txid })))
  expect(await answersTo(21)).toEqual([{ id: 21, error: expect.objectContaining({ code: 4001 }) }])
  expect((await Promise.all(bad.map((_, i) => answersTo(10 + i)))).flat()).toEqual(
    bad.map((_, i) => ({ id: 10 + i, error: expect.objectContaining({ code: 4200 }) })),
  )
  expect(calls).toHaveLength(5)
  expect(world.errors).toEqual([])
})

test('no dapp hears "failed" of a call that is paid, whatever fails afterwards', async () => {
  // Counts go on from the last test, whose call for 0x3 is still open and would hold up the next
  // one.
  const count = calls.length
  await methods().wcRequestResponse(uri, false, calls[count - 1].payload)
  const { send } = world.network
  const failing = jest.spyOn(world.network, 'send')
  await ask(30, { to: payee, value: '0x5' })
  const lost = await takeCall(count + 1)
  // The payment does reach the network, but the wallet sees a failure. The call is shown again,
  // and the dapp is told nothing yet.
  failing.mockImplementationOnce(async (hex) => {
    await send(hex)
    throw new NetworkError() // its answer is lost
  })
  await expect(methods().wcRequestResponse(uri, true, lost)).rejects.toThrow('Cannot reach')
  await takeCall(count + 2)
  failing.mockRejectedValueOnce(new Error('The device is full'))
  await expect(methods().wcRequestResponse(uri, true, lost)).rejects.toThrow('full')
  await takeCall(count + 3)
  const [{ txid }] = await wallet.getTransactions({ currencyCode: 'ETH', startEntries: 1 })
  // The payment is replaced before the next approval. The dapp still gets a single answer, with
  // the txid from before the replacement.
  await wallet.saveTx(await wallet.broadcastTx(await wallet.signTx(await wallet.makeSpend({ spendTargets: [], rbfTxid: txid }))))
  await methods().wcRequestResponse(uri, true, lost)
  expect(await answersTo(30)).toEqual([{ id: 30, result: txid }])

  await ask(31, { to: payee, value: '0x6' })
  const stale = await takeCall(count + 4)
  failing.mockRejectedValueOnce(new NetworkError())
  await expect(methods().wcRequestResponse(uri, true, stale)).rejects.toThrow('Cannot reach')
  await takeCall(count + 5)
  // This payment goes out while the one for 0x6 never left. Approving that one again fails as
  // already spent, and only then does the dapp hear an error.
  await pay(wallet, payee, '7')
  await expect(methods().wcRequestResponse(uri, true, stale)).rejects.toThrow('already spent')
  expect(await answersTo(31)).toEqual([{ id: 31, error: expect.objectContaining({ code: -32000 }) }])

  await ask(32, { to: payee, value: '0x8' })
  const last = await takeCall(count + 6)
  const { write } = store
  let isFull = false
  // Writing works up to and including the journal and fails from then on. The approval must still
  // succeed and the dapp get a txid, though nothing more can be saved.
  store.write = async (name, text) => {
    if (isFull) throw new Error('The device is full')
    await write(name, text)
    isFull = name === 'ledger/journal'
  }
  await methods().wcRequestResponse(uri, true, last)
  store.write = write
  expect(await answersTo(32)).toEqual([{ id: 32, result: expect.any(String) }])
})

test('a message is signed in the public format', async () => {
  const privateKey = base58check(sha256).decode('L4rK1yDtCWekvXuE6oXD9jCYfFNV2cWRpVuPLBcCU2z8TrisoyY1').slice(1, 33)
  const keys = { format: 'bip44', privateKey: bytesToHex(privateKey), publicKey: bytesToHex(curves.secp256k1.publicKey(privateKey)) }
  // Only these fields of `WalletParts` are filled, and the cast hides that: signing code that uses
  // another one finds it undefined here.
  const parts = { keys, setup: { plugin: currencyPlugins.bitcoin }, state: { get: () => ({ index: 0 }) } } as never
  const sign = (address: string) => signMessage(parts, 'This is an example of a signed message.', address)
  expect(await sign('1F3sAm6ZtwLAUnj7d38pGFxtP3RVEvtsbV')).toBe('H9L5yLFjti0QTHhPyFrZCT1V/MMnBtXKmoiKDZ78NDBjERki6ZTQZdSMCtkgoNmp17By9ItJr8o7ChX0XxY91nk=')
  await expect(sign('1BoatSLRHtKNngkdXEeobR76b53LETtpyT')).rejects.toThrow('no such address')
})
