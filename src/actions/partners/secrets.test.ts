/*
 * Runs a page's provider and a WalletConnect session against a test account while recording what
 * leaves the app: console output, log calls and requests. Both tests share that account and the
 * growing record, and each ends by searching it, together with the core's logs, for the account's
 * secrets. The network is a single fake fetch that also plays the relay, handing messages over
 * through two arrays.
 */
import { ZelkProvider } from './ZelkProvider'
import type { WalletConnectMethods } from '../../../core-shim/types/otherMethods'
import { testUser } from '../../../wallet-core/testing/makeTestCore'
import { startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { makeRelayLine } from '../../../wallet-core/walletConnect/makeRelayLine'
import { readWcUri } from '../../../wallet-core/walletConnect/readWcUri'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { reportCrash } from '../../helpers/crashReports'
import { EnvConfig } from '../../helpers/EnvConfig'
import { Bridge } from '../../helpers/objectBridge/Bridge'
import { bridgifyObject } from '../../helpers/objectBridge/magic'
import { makePluginBridgeCallbacks } from '../../helpers/objectBridge/makePluginBridgeCallbacks'
import { guiPlugins } from '../../helpers/partners/guiPlugins'
import type { SendSceneParams } from '../../navigation/sceneParams'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'
import { selectWallet } from '../wallets/selectWallet'
import { updateWalletsRequest } from '../wallets/updateWalletsRequest'

/**
 * Jest lifts the mock above the imports and lets its factory use outer variables whose names start
 * with "mock". The arrow function looks the variable up at each call, so a test can replace it
 * later.
 */
let mockPay = (params: SendSceneParams): unknown => params
jest.mock('../../navigation/Actions', () => ({ Actions: { push: (_: string, params: SendSceneParams) => mockPay(params) }, findScene: () => ({ close() {} }) }))

const seen: string[] = []
const toDapp: string[] = []
const toWallet: string[] = []
let open: TestAccount

beforeAll(async () => {
  for (const method of ['log', 'info', 'warn', 'error'] as const) {
    // Each call is kept in two forms, because an object turned into a string reads "[object
    // Object]" and would hide its fields.
    jest.spyOn(console, method).mockImplementation((...parts) => void seen.push(parts.map(String).join(), JSON.stringify(parts)))
  }
  globalThis.fetch = jest.fn(async (url: string, options?: RequestInit) => {
    seen.push(url, JSON.stringify(options))
    const isSent = options?.method === 'POST'
    // What is posted to the relay is a JSON string, so parsing it gives the bare encrypted text.
    if (isSent && url.includes('/wc/')) toDapp.push(JSON.parse(String(options.body)))
    // A read gets the messages from the given index on: with two waiting, from=1 returns the
    // second alone.
    const text = JSON.stringify(isSent ? {} : toWallet.slice(Number(new URL(url).searchParams.get('from'))))
    return { ok: true, status: 200, text: async () => text, json: async () => JSON.parse(text) }
  }) as never
  globalThis.clog = (...parts: unknown[]) => void seen.push(parts.map(String).join())
  EnvConfig.CRASH_REPORT_SERVER = 'https://crashes.example'
  open = await openTestAccount()
})
afterAll(() => open?.core.close())

/** Neither keys nor the password. */
function expectNoSecrets(...more: string[]) {
  const { account, core } = open
  // Wallets of different kinds keep different keys, so many of these are undefined and get
  // filtered out below.
  const keys = account.allKeys.flatMap((info) => [info.keys.seed, info.keys.privateKey, info.keys.dataKey, info.keys.syncKey])
  const secrets = [testUser.password, account.loginKey, account.keys.syncKey, ...keys, ...more].filter((secret) => secret != null) as string[]
  // If the key fields were renamed, the list would shrink and the search below would pass without
  // looking for much.
  expect(secrets.length).toBeGreaterThan(10)
  const all = [...seen, JSON.stringify(core.logs)].join('\n')
  // Comparing the list of found secrets with an empty one covers them all in one check.
  expect(secrets.filter((secret) => all.includes(secret))).toEqual([])
}

test('a page that asks for all there is, of a user who agrees to everything, sees no key', async () => {
  const { store, walletOf } = open
  const bitcoin = walletOf('bitcoin')
  await startWallet(bitcoin)
  await store.dispatch(updateWalletsRequest())
  store.dispatch(selectWallet(bitcoin.id, 'BTC'))
  jest.spyOn(OverlayHost, 'show').mockResolvedValue('ok')
  // Stands in for the send scene. One of the two callbacks has to run, or the page's request would
  // wait forever.
  mockPay = async ({ guiMakeSpendInfo: { onBack, onDone, spendTargets = [] } = {} }) => {
    try {
      const sent = await bitcoin.broadcastTx(await bitcoin.signTx(await bitcoin.makeSpend({ spendTargets })))
      // The wallet object travels with the transaction here; the payment code takes it off before
      // the page gets its record.
      onDone!(null, { ...sent, wallet: bitcoin })
    } catch {
      onBack!()
    }
  }

  const made = new ZelkProvider(guiPlugins.custom!, store, { isInFront: () => true, close() {}, restart() {}, waitForFront: async () => {} }, {})
  // Joins two bridge ends as an app and a web page would be, with messages crossing as JSON text.
  const { onMessage, setRef } = makePluginBridgeCallbacks({ debug: true, isTrusted: () => true, onRoot: (root) => root.setZelkProvider(made) })
  const page = new Bridge({ sendMessage: (message) => onMessage(JSON.stringify(message), 'https://shop.example') })
  setRef({ post: (text) => page.handleMessage(JSON.parse(text)) }) // logged, since it is a development build
  const provider = await new Promise<any>((resolve) => page.sendRoot(bridgifyObject({ setZelkProvider: resolve })))

  const target = { publicAddress: 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu', nativeAmount: '1000' }
  expect(await provider.requestSpend([target])).toMatchObject({ txid: expect.any(String) })
  expect(await provider.signMessage('Hello')).toMatch(/=$/)
  const methods = Object.getOwnPropertyNames(provider).filter((name) => typeof provider[name] === 'function' && !['on', 'watch'].includes(name))
  // Calls each method with nothing, with a string and with a list holding an empty object. Many of
  // these calls may reject, which is welcome: the errors are searched too.
  const answers = await Promise.allSettled(methods.flatMap((name) => [provider[name](), provider[name]('keys'), provider[name]([{}])]))
  // Error texts can carry arguments along, so each rejection takes the way a real crash would.
  for (const { reason } of answers.filter((answer) => answer.status === 'rejected')) await reportCrash(reason)
  // Shows that at least one report went out; otherwise the search would prove nothing about them.
  expect(seen.join()).toContain('crashes.example')
  expectNoSecrets()
})

test('a relay reads nothing of what a dapp and a wallet tell each other', async () => {
  const ethereum = open.walletOf('ethereum')
  await startWallet(ethereum)
  const key = 'ab'.repeat(32)
  const uri = `wc:topic@1?bridge=${encodeURIComponent('https://relay.example')}&key=${key}`
  const line = makeRelayLine(readWcUri(uri)!, (size) => crypto.getRandomValues(new Uint8Array(size)))
  const say = async (message: object) => {
    await line.send(message)
    // The dapp's line posts through the same fake fetch, so its message lands among those for the
    // dapp and has to be moved over to the wallet's side.
    toWallet.push(toDapp.pop()!)
  }
  await say({ type: 'session_request', peerMeta: { name: 'Shop', url: 'https://shop.example', icons: [] } })
  const { publicAddress } = await ethereum.getReceiveAddress()
  const { wcConnect, wcRequestResponse } = ethereum.otherMethods as WalletConnectMethods
  await wcConnect(uri, publicAddress, ethereum.id)
  // Listens before the request is sent, so that the event can't fire unheard.
  const asked = new Promise<any>((resolve) => ethereum.on('wcNewContractCall', resolve))
  await say({ id: 1, method: 'eth_sendTransaction', params: [{ to: publicAddress, value: '0x1' }] })
  await wcRequestResponse(uri, true, (await asked).payload)
  const relayed = [...toWallet, ...toDapp].map((text) => Buffer.from(text, 'base64').toString('latin1'))
  // Two messages from the dapp and two answers from the wallet, so the check below doesn't pass on
  // an empty list.
  expect(relayed).toHaveLength(4)
  expect(relayed.join()).not.toMatch(/Shop|method|0x/)
  // The session key is in the link the wallet was given, so it is searched for along with the
  // account's own.
  expectNoSecrets(key)
})
