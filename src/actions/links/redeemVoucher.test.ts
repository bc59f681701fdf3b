import { launchDeepLink } from './launchDeepLink'
import * as errors from '../../components/themed/showError'
import * as toasts from '../../components/themed/showToast'
import { strings } from '../../locales/strings'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'
import { selectWallet } from '../wallets/selectWallet'

const fetch = jest.spyOn(globalThis, 'fetch')
const showError = jest.spyOn(errors, 'showError').mockReturnValue()
const showToast = jest.spyOn(toasts, 'showToast').mockReturnValue()
let open: TestAccount

beforeAll(async () => {
  jest.spyOn(console, 'log').mockReturnValue()
  open = await openTestAccount()
})
beforeEach(() => jest.clearAllMocks())
afterAll(() => open.core.close())

async function redeem(pluginId: string, status: number): Promise<string> {
  fetch.mockResolvedValue(new Response('', { status }))
  const { id, currencyInfo } = open.walletOf(pluginId)
  open.store.dispatch(selectWallet(id, currencyInfo.currencyCode))
  open.store.dispatch(launchDeepLink({ type: 'azteco', uri: 'https://vouchers.example/partners/key?CODE_1=1&ADDRESS=' }))
  await new Promise((resolve) => setTimeout(resolve, 100))
  return [...showError.mock.calls.map(([error]) => (error as Error).message), ...showToast.mock.calls.flat()].join()
}

test('a voucher is paid into the selected wallet, if that holds bitcoin', async () => {
  expect(await redeem('bitcoin', 200)).toBe(strings.azteco_success)
  expect(fetch.mock.calls).toEqual([[expect.stringMatching(/^https:\/\/vouchers\.example\/partners\/key\?CODE_1=1&ADDRESS=bc1q\w+$/)]])

  jest.clearAllMocks()
  expect(await redeem('ethereum', 200)).toBe(strings.azteco_btc_only)
  expect(fetch).not.toHaveBeenCalled()
})

test.each([
  [400, strings.azteco_invalid_code],
  [503, strings.azteco_service_unavailable],
])('status %d of the voucher service is told', async (status, message) => {
  expect(await redeem('bitcoin', status)).toBe(message)
})
