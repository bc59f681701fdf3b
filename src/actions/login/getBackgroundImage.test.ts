import { getBackgroundImage } from './getBackgroundImage'
import { downloads } from '../../../platform/downloads'

jest.mock('../../helpers/constants', () => ({ ZELK_CONTENT_SERVER: 'https://content.example' }))
jest.mock('../../../platform/downloads', () => ({ downloads: { find: jest.fn(), fetch: jest.fn() } }))
const { find, fetch: download } = jest.mocked(downloads)

const files = new Map<string, string>()
const fileStore = {
  getText: async (path: string) => files.get(path) ?? Promise.reject(Object.assign(new Error('missing'), { name: 'FileMissingError' })),
  setText: async (path: string, text: string) => void files.set(path, text),
}
let isKept = false
find.mockImplementation(async () => (isKept ? 'file:///login_bg.gif' : undefined))
download.mockImplementation(async () => {
  isKept = true
})

const day = (days: number) => new Date(Date.now() + days * 86_400_000).toUTCString()
const server = jest.spyOn(globalThis, 'fetch')
const serve = (start?: string, expiration?: string) => {
  const headers = new Headers({ ...(start && { 'x-amz-meta-start-date': start }), ...(expiration && { 'x-amz-meta-expiration-date': expiration }) })
  server.mockResolvedValue({ headers } as Response)
}
/** What a start of the app shows, once its refresh is over. */
async function start() {
  const image = await getBackgroundImage(fileStore)
  await new Promise((resolve) => setTimeout(resolve))
  return image
}

const picture = { uri: 'file:///login_bg.gif' }
const warn = jest.spyOn(console, 'warn').mockReturnValue()
beforeEach(() => {
  jest.clearAllMocks()
  files.clear()
  isKept = false
})

test('a picture shows from the next start on, while its days last, and is loaded once', async () => {
  serve(day(-1), day(1))
  expect(await start()).toBeUndefined()
  expect(await start()).toEqual(picture)
  expect(download).toHaveBeenCalledTimes(1)

  serve(day(-2), day(-1))
  expect(await start()).toEqual(picture)
  expect(await start()).toBeUndefined()
})

test('a picture of coming days waits, and one whose file is gone stays away', async () => {
  serve(day(1), day(2))
  await start()
  expect(await start()).toBeUndefined()
  serve(day(-1), day(2))
  await start()
  isKept = false
  expect(await start()).toBeUndefined()
})

test('a failure leaves the login scene as it is', async () => {
  serve()
  expect(await start()).toBeUndefined()
  server.mockRejectedValue(new TypeError('offline'))
  files.set('themeCache.json', 'damaged')
  expect(await start()).toBeUndefined()
  expect(download).not.toHaveBeenCalled()
  expect(warn).toHaveBeenCalledTimes(2)
})
