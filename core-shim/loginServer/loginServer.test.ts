import * as z from 'zod/mini'

import { asBase16, asBase32, asBase64 } from './bytes'
import { fetchLoginMessages } from './fetchLoginMessages'
import { loginFetch } from './loginFetch'
import { parseReply } from './parseReply'
import { asLoginPayload } from './payloads'
import { loginServer } from './request'
import { textStore } from '../../platform/textStore'
import { makeLog } from '../logs'

jest.mock('../../platform/textStore', () => ({ textStore: { list: jest.fn(), read: jest.fn() } }))

const ok = (results?: unknown) => new Response(JSON.stringify({ status_code: 0, message: 'Success', results }))

test.each([
  ['/+8=', asBase64, [255, 239], '/+8='],
  ['0180184a', asBase32, [114, 194, 229, 135, 128], 'OLBOLB4A'],
  ['my', asBase32, [102], 'MY'],
  ['00FFaa', asBase16, [0, 255, 170], '00ffaa'],
])('%s on the wire', (text, codec, bytes, written) => {
  expect(z.decode(codec, text)).toEqual(Uint8Array.from(bytes))
  expect(z.encode(codec, Uint8Array.from(bytes))).toBe(written)
})

test.each([
  [asBase64, '/+8', 'Invalid padding'],
  [asBase64, '/+-=', 'Invalid character -'],
  [asBase64, '/+9=', 'Unexpected end of data'],
  [asBase32, 'MZ', 'Unexpected end of data'],
  [asBase32, 'M!', 'Invalid character !'],
  [asBase16, 'abc', 'Invalid padding'],
])('bad text is refused: %#', (codec, text, message) => {
  expect(() => z.decode(codec, text)).toThrow(message)
})

test('a login reads with those below it and is written back the same', () => {
  const child = { appId: 'child', created: '2021-06-01T00:00:00.000Z', loginId: 'AAEC', pendingVouchers: [] }
  const wire = { ...child, appId: '', otpKey: 'OLBOLB4A', passwordAuthSnrp: { salt_hex: '00ff', n: 16384, r: 1, p: 1 }, children: [child] }
  const login = z.decode(asLoginPayload, wire)
  expect(login.children?.[0].loginId).toEqual(Uint8Array.of(0, 1, 2))
  expect(z.encode(asLoginPayload, login)).toEqual(wire)
})

test.each([
  [2, 'UsernameError', 'Account already exists on server'],
  [3, 'UsernameError', 'Account does not exist on server'],
  [4, 'PasswordError', 'Invalid password'],
  [6, 'Error', 'Invalid API key'],
  [7, 'Error', 'Server error: Oops'],
  [8, 'OtpError', 'Invalid OTP token'],
  [1000, 'ObsoleteApiError', 'The application is too old. Please upgrade.'],
])('status code %i is a %s', (status_code, name, message) => {
  expect(() => parseReply({ status_code, message: 'Oops', results: {} })).toThrow(expect.objectContaining({ name, message }))
})

describe('loginFetch', () => {
  const ask = async (fetch: jest.Mock, method: string) => {
    const lines: string[] = []
    const log = makeLog({ onLog: ({ type, message }) => lines.push(`${type}: ${message}`) }, 'login')
    const state = { login: { apiKey: 'key', serverUri: 'https://login.example' } }
    const results = await loginFetch({ props: { state, io: { fetch }, log } }, method, '/v2', { loginId: Uint8Array.of(0, 1, 2) }).catch(String)
    return { results, line: lines.join().replace(/\d+ms/, '0ms') }
  }

  test.each([
    ['POST', '{"loginId":"AAEC"}'],
    ['GET', undefined],
  ])('a %s request', async (method, body) => {
    const fetch = jest.fn(async () => ok({ a: 1 }))
    expect(await ask(fetch, method)).toEqual({ results: { a: 1 }, line: `info: ${method} https://login.example/v2 returned 200 in 0ms` })
    expect(fetch).toHaveBeenCalledWith('https://login.example/v2', expect.objectContaining({ method, body }))
  })

  test.each([
    [() => Promise.reject(new TypeError('Failed to fetch')), 'NetworkError: Could not reach the auth server: /v2', 'failed in 0ms, TypeError: Failed to fetch'],
    [async () => new Response('<html>', { status: 502 }), 'Error: Invalid reply JSON, HTTP status 502', 'returned 502 in 0ms'],
  ])('a request that fails: %#', async (answer, results, line) => {
    const found = await ask(jest.fn(answer), 'GET')
    expect(found.results).toBe(results)
    expect(found.line).toContain(line)
  })
})

test('login messages come by username, for the logins saved here', async () => {
  loginServer.uri = 'https://login.example'
  const files: Record<string, string> = {
    'logins/a.json': '{"username":"alice","loginId":"AAEC"}',
    'logins/b.json': '{"username":"bob"}',
    'logins/c.json': 'damaged',
  }
  jest.mocked(textStore.list).mockResolvedValue(Object.keys(files))
  jest.mocked(textStore.read).mockImplementation(async (name) => files[name])
  const fetch = jest.spyOn(globalThis, 'fetch').mockResolvedValue(ok([{ loginId: 'AAEC', otpResetPending: true }, { loginId: '/+8=' }]))

  expect(await fetchLoginMessages('key')).toEqual({
    alice: { loginId: 'AAEC', otpResetPending: true, pendingVouchers: [], recovery2Corrupt: false },
  })
  const headers = expect.objectContaining({ authorization: 'Token key' })
  expect(fetch).toHaveBeenCalledWith('https://login.example/api/v2/messages', { method: 'POST', headers, body: '{"loginIds":["AAEC"]}' })
})
