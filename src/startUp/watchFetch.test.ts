import { watchFetch } from './watchFetch'
import * as crashReports from '../helpers/crashReports'

const breadcrumb = jest.spyOn(crashReports, 'leaveBreadcrumb').mockReturnValue()
const line = jest.spyOn(console, 'log').mockReturnValue()
beforeEach(() => jest.clearAllMocks())

test.each([
  ['https://user:pass@api.example/v1/rate?key=secret#part', 'https://api.example/v1/rate'],
  [new URL('https://api.example/?token=secret'), 'https://api.example/'],
  ['https://vouchers.example/partners/secret.php?CODE_1=1', 'https://vouchers.example/partners/…'],
  [new Request('https://api.example/a@b?token=secret'), 'https://api.example/a@b'],
])('a failed request is noted once, without secrets, and fails alike for its caller', async (address, url) => {
  const error = new TypeError(`Failed to fetch ${address instanceof Request ? address.url : address}`)
  await expect(watchFetch(() => Promise.reject(error))(address)).rejects.toBe(error)
  const errorMsg = `Failed to fetch ${url}`
  expect(breadcrumb.mock.calls).toEqual([['realFetchError', { url, errorName: 'TypeError', errorMsg }]])
  expect(line.mock.calls).toEqual([[`realFetchError: ${url} TypeError ${errorMsg}`]])
})

test('an answer passes untouched, whatever its status', async () => {
  const answer = new Response('', { status: 500 })
  const plain = jest.fn(async () => answer)
  const options = { method: 'POST' }
  expect(await watchFetch(plain)('https://api.example', options)).toBe(answer)
  expect(plain).toHaveBeenCalledWith('https://api.example', options)
  expect(breadcrumb).not.toHaveBeenCalled()
  expect(line).not.toHaveBeenCalled()
})
