import { offerUpdate } from './offerUpdate'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { OverlayHost } from '../../components/themed/OverlayHost'
import type { RootState } from '../../state/rootReducer'

jest.mock('../../helpers/constants', () => ({ ...jest.requireActual('../../helpers/constants'), ZELK_CONTENT_SERVER: 'https://content.example' }))
jest.mock('../../../platform/deviceInfo', () => ({ deviceInfo: { appVersion: '1.9.0' } }))

const files = new Map<string, string>()
const fileStore = {
  getText: async (path: string) => files.get(path) ?? Promise.reject(new Error('missing')),
  setText: async (path: string, text: string) => void files.set(path, text),
}
const server = jest.spyOn(globalThis, 'fetch')
const show = jest.spyOn(OverlayHost, 'show').mockResolvedValue(undefined)

/** The offer that a start of the app makes while the store has this version. */
async function start(ios?: string) {
  show.mockClear()
  server.mockResolvedValue({ json: async () => ({ android: '9.0.0', ios }) } as Response)
  await offerUpdate()(jest.fn(), () => ({ core: { fileStore } }) as RootState)
  return show.mock.lastCall?.[0]({} as OverlayBridge<unknown>).props as { onSkip: () => void } | undefined
}

test('a newer version is offered until the user skips it, and the next one again', async () => {
  await start('1.10.0')
  const offer = await start('1.10.0')
  offer?.onSkip()
  expect(files.get('ignoreUpdate.json')).toBe('1.10.0')
  expect(await start('1.10.0')).toBeUndefined()
  expect(await start('1.10.1')).toBeDefined()
})

test.each(['1.9.0', '1.8.9', undefined])('no offer while the store has %s', async (version) => {
  expect(await start(version)).toBeUndefined()
})
