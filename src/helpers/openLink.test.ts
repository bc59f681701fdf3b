/*
 * Checks that openLink prefers the in-app browser, turns to the system when that fails, and
 * refuses links that the system can't open.
 */
import { openLink } from './openLink'
import { inAppBrowser } from '../../platform/inAppBrowser'
import { links } from '../../platform/links'

jest.mock('../../platform/inAppBrowser', () => ({ inAppBrowser: { show: jest.fn() } }))
const show = jest.mocked(inAppBrowser!.show)
const open = jest.spyOn(links, 'open').mockResolvedValue()
const canOpen = jest.spyOn(links, 'canOpen').mockResolvedValue(true)
const url = 'https://zelk.example/terms'

// Forgets recorded calls but keeps the mocked results, so the resolved values set above still hold
// in each test.
beforeEach(() => jest.clearAllMocks())

test('stays in the app where it can', async () => {
  await openLink(url)
  expect([show.mock.calls, open.mock.calls]).toEqual([[[url]], []])
})

test('falls back on the system, which may not know the link', async () => {
  jest.spyOn(console, 'log').mockImplementation()
  show.mockRejectedValue(new Error('no view'))
  await openLink(url)
  expect(open).toHaveBeenCalledWith(url)
  canOpen.mockResolvedValue(false)
  await expect(openLink('odd:1')).rejects.toThrow("Don't know how to open URI: odd:1")
  // Still the first call: the refused link never got to open.
  expect(open).toHaveBeenCalledTimes(1)
})
