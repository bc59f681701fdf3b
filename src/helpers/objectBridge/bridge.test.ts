import { execFileSync } from 'node:child_process'

import { Bridge } from './Bridge'
import type { BridgeMessage } from './Bridge'
import { Bridgeable, close, update } from './events'
import { bridgifyObject } from './magic'
import { makePluginBridgeCallbacks } from './makePluginBridgeCallbacks'
import { packData, unpackData } from './packData'
import pageScript from './pageScript.json'
import { snooze } from '../async'

jest.spyOn(console, 'log').mockReturnValue()

/** Two bridges that exchange text, and all that they said. */
function join() {
  const log: BridgeMessage[] = []
  const connect = (getOther: () => Bridge) => (message: BridgeMessage) => {
    log.push(message)
    getOther().handleMessage(JSON.parse(JSON.stringify(message)))
  }
  const app = new Bridge({ sendMessage: connect(() => page) })
  const page: Bridge = new Bridge({ sendMessage: connect(() => app) })
  const getRoot = (object: object) =>
    new Promise<any>((resolve) => {
      page.on('root', (root) => resolve([root]))
      app.sendRoot(object)
    }).then(([root]) => root)
  return { log, getRoot }
}

class Provider extends Bridgeable {
  code = 'BTC'
  _secret = 'hidden'
  readonly seen: unknown[] = []
  get broken() {
    throw new RangeError('No')
  }
  async echo(value: unknown) {
    return value
  }
  fail() {
    throw Object.assign(new TypeError('Wrong'), { labelCode: 7 })
  }
  _dispatch() {
    return this._secret
  }
}

test('values cross as they are, and what cannot cross says where it is', () => {
  const table = { getPackedId: () => null, getObject: () => undefined }
  const cross = (value: unknown) => unpackData(table, JSON.parse(JSON.stringify(packData(table, value))), 'x')
  const value = { list: [1, undefined, 3], date: new Date(5), bytes: new Uint8Array([1, 255]), deep: { none: undefined, text: 'a' } }
  expect(cross(value)).toEqual(value)
  expect(packData(table, value.list)).toEqual({ map: ['', 'u', ''], raw: [1, null, 3] })
  expect(packData(table, [1, { a: null }])).toEqual({ raw: [1, { a: null }] })
  expect(() => cross({ a: [() => {}] })).toThrow(new TypeError('Unsupported value of type function at x.a[0]'))
  expect(() => unpackData(table, { map: 'u8', raw: 'AQ=' }, 'x')).toThrow(SyntaxError)
  expect(() => unpackData(table, { map: 'o', raw: 9 }, 'x')).toThrow('Invalid packedId 9 at x')
  // no member changes what an object is
  expect(Object.getPrototypeOf(unpackData(table, JSON.parse('{"raw":{"__proto__":{"a":1},"b":null},"map":{"b":"u"}}'), 'x'))).toBe(Object.prototype)
})

test('a proxy shows properties, calls methods, and hears of changes', async () => {
  const { getRoot, log } = join()
  const provider = new Provider()
  const proxy = await getRoot(provider)
  expect(proxy.code).toBe('BTC')
  expect(() => proxy.broken).toThrow(new RangeError('No'))
  expect(await proxy.echo([new Date(1), proxy])).toEqual([new Date(1), proxy])
  await expect(proxy.fail()).rejects.toMatchObject({ name: 'TypeError', message: 'Wrong', labelCode: 7 })
  await expect(proxy.echo(() => {})).rejects.toThrow('Unsupported value of type function at echo.arguments[0]')

  const seen = jest.fn()
  proxy.watch('code', seen)
  provider.code = 'ETH'
  update(provider)
  update(provider)
  await snooze(20)
  expect(seen.mock.calls).toEqual([['ETH']])
  expect(log.flatMap(({ changed = [] }) => changed)).toMatchObject([{ props: { code: { raw: 'ETH' } } }])

  close(provider)
  await snooze(20)
  const count = log.length
  await expect(proxy.echo(1)).rejects.toThrow("Cannot call method 'echo' of closed proxy")
  expect(log).toHaveLength(count)
})

test('whatever a page posts, it reaches only the methods that it was told of', async () => {
  const log: BridgeMessage[] = []
  const app = new Bridge({ sendMessage: (message) => log.push(message) })
  app.sendRoot(new Provider())
  await snooze(20)
  const remoteId = log[0].created![0].localId
  const names = ['_dispatch', 'constructor', '__proto__', 'toString', 'code', 'hasOwnProperty']
  app.handleMessage({ calls: names.map((name, callId) => ({ callId: 100 + callId, remoteId, name, raw: [] })) })
  app.handleMessage({ calls: [{ callId: 200, remoteId: remoteId + 50, name: 'echo', raw: [] }] })
  await snooze(20)
  const answers = log.flatMap(({ returns = [] }) => returns)
  expect(answers).toHaveLength(7)
  expect(answers.every((answer) => answer.throw && answer.raw.base === 'TypeError')).toBe(true)
  expect(JSON.stringify(log)).not.toContain('hidden')
})

test('pages of trusted sites alone get the provider, each page its own bridge', async () => {
  const posts: Array<[string, boolean, string]> = []
  const roots: any[] = []
  const provider = new Provider()
  const isTrusted = (origin: string) => origin === 'https://good.example'
  const { onMessage, setRef } = makePluginBridgeCallbacks({ isTrusted, onRoot: (root) => roots.push(root.setZelkProvider(provider).catch(String)) })
  setRef({ post: (...post) => posts.push(post) })

  const page = new Bridge({ sendMessage: (message) => sent.push(JSON.stringify(message)) })
  const sent: string[] = []
  page.sendRoot(bridgifyObject({ setZelkProvider: () => {} }))
  await snooze(20)
  const [first] = sent
  onMessage(first, 'https://good.example.evil.example')
  onMessage('no JSON', 'https://good.example')
  await snooze(20)
  expect(roots).toEqual([])

  onMessage(first, 'https://good.example')
  await snooze(20)
  onMessage(first, 'https://good.example') // the page was loaded anew
  await snooze(20)
  expect(await roots[0]).toBe('Error: plugin: The WebView has been unmounted.')
  expect(posts.map(([, isFirst, origin]) => [isFirst, origin])).toEqual([
    [true, 'https://good.example'],
    [true, 'https://good.example'],
  ])
  expect(JSON.parse(posts[1][0])).toMatchObject({ calls: [{ name: 'setZelkProvider' }], created: [{ methods: expect.arrayContaining(['echo', 'fail']) }] })
})

test('the page script is that of the library', () => {
  expect(pageScript).toBe(JSON.parse(String(execFileSync(process.execPath, ['tools/makePageScript.mjs', '--print']))))
})
