/*
 * Feeds readInvoice hand-built payment requests through a replaced global fetch and compares the
 * parsed invoice or the error. The helpers nest into each other: number and field write protobuf
 * bytes, output and request wrap them, and answer serves the result. A test has to set its answer
 * before it reads; the original fetch is put back afterwards.
 */
import { bytesToHex, concatBytes, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js'

import { readInvoice } from './readInvoice'
import { currencyPlugins } from '../currencies/plugins'

/**
 * The tag byte is the field number times 8 plus wire type 2, so field 4 starts with 34. The length
 * gets one byte, so the contents must stay below 128 bytes.
 */
const field = (number: number, bytes: Uint8Array) => concatBytes(Uint8Array.of(number * 8 + 2, bytes.length), bytes)
/**
 * A varint, lowest seven bits first: 300 becomes 172, 2. Dividing rather than shifting keeps
 * amounts beyond 32 bits whole.
 */
const number = (value: number): number[] => (value < 128 ? [value] : [(value & 127) | 128, ...number(Math.floor(value / 128))])
const output = (amount: number, script: string) => field(2, concatBytes(Uint8Array.of(8, ...number(amount)), field(2, hexToBytes(script))))
const request = (...details: Uint8Array[]) => field(4, concatBytes(...details))

const hash = 'c0cebcd6c3d3ca8c75dc5ec62ebe55330ef910e2'
/**
 * The copy made by slice owns a buffer of exactly these bytes, while the buffer behind a view may
 * be larger.
 */
const answer = (body: Uint8Array, ok = true, url = '') => {
  globalThis.fetch = jest.fn(async () => ({ ok, status: ok ? 200 : 500, url, arrayBuffer: async () => body.slice().buffer })) as never
}
const original = globalThis.fetch
afterEach(() => {
  globalThis.fetch = original
})
const read = (pluginId = 'bitcoin') => readInvoice(currencyPlugins[pluginId], 'https://pay.example/i/7')

test('a payment request with two outputs', async () => {
  const expires = Uint8Array.of(32, ...number(1_600_000_000))
  answer(request(output(300, `0014${hash}`), output(70_000, `76a914${hash}88ac`), expires, field(5, utf8ToBytes('Two loaves'))))
  expect(await read()).toEqual({
    domain: 'pay.example',
    expires: 1_600_000_000_000,
    memo: 'Two loaves',
    nativeAmount: '70300',
    spendTargets: [
      { publicAddress: 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu', nativeAmount: '300' },
      { publicAddress: '1JaUQDVNRdhfNsVncGkXedaPSM5Gc54Hso', nativeAmount: '70000' },
    ],
  })
})

// The last row keeps 20 of 31 bytes, so the outer field promises more than is there.
test.each<[string, Uint8Array, RegExp]>([
  ['for coins of a test', request(field(1, utf8ToBytes('test')), output(300, `0014${hash}`)), /another network/],
  ['of an unknown kind', request(output(300, `6a04${bytesToHex(utf8ToBytes('note'))}`)), /cannot pay/],
  ['empty', request(), /nothing/],
  ['cut off', request(output(300, `0014${hash}`)).slice(0, 20), /damaged/],
])('refuses an invoice that is %s', async (_, body, message) => {
  answer(body)
  await expect(read()).rejects.toThrow(message)
})

// What stands before an @ is user information, not the host, and parsers disagree about a
// backslash. The refusal has to come before the download, hence no call of fetch.
test.each(['https://bank.example@thief.example/i/7', 'https://bank.example\\@thief.example', 'http://pay.example/i/7', 'pay.example'])(
  'never asks %s: its merchant could be anyone',
  async (url) => {
    answer(request(output(300, `0014${hash}`)))
    await expect(readInvoice(currencyPlugins.bitcoin, url)).rejects.toThrow('cannot pay')
    expect(globalThis.fetch).not.toHaveBeenCalled()
  },
)

test('whoever is sent on to is the merchant', async () => {
  const invoice = request(output(300, `0014${hash}`))
  answer(invoice, true, 'https://stranger.example/i/7')
  expect(await read()).toMatchObject({ domain: 'stranger.example' })
  answer(invoice, true, 'http://pay.example/i/7')
  await expect(read()).rejects.toThrow('cannot pay')
})

test('an answer that is an error, and none at all', async () => {
  answer(new Uint8Array(), false)
  await expect(read()).rejects.toThrow('500')
  globalThis.fetch = jest.fn(async () => await Promise.reject(new TypeError('offline')))
  await expect(read()).rejects.toMatchObject({ name: 'NetworkError' })
  await expect(read('ethereum')).rejects.toThrow('cannot pay')
})

test('a merchant that never answers is given up', async () => {
  jest.useFakeTimers()
  // Settles only through the abort signal, so the test also proves that the signal reaches fetch.
  const hang = (_: unknown, { signal }: RequestInit) => new Promise((_, reject) => signal?.addEventListener('abort', () => reject(new Error('aborted'))))
  globalThis.fetch = hang as never
  // The expectation is attached before time moves: awaiting it here would block forever, and
  // attaching it later would leave the rejection unhandled.
  const given = expect(read()).rejects.toMatchObject({ name: 'NetworkError' })
  await jest.advanceTimersByTimeAsync(20_000)
  await given
  jest.useRealTimers()
})
