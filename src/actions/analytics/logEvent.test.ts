/*
 * Checks what one event turns into for its two receivers: the JSON body posted through fetch, and
 * the calls made on the analytics service. The service is a mock that the first test puts into
 * GlobalAnalytics and the second one still finds there.
 */
import { logEvent } from './logEvent'
import { GlobalAnalytics } from '../../../ui-kit/GlobalAnalytics'

jest.mock('../../helpers/servers', () => ({ servers: { utility: 'https://util.test' } }))

/**
 * Requests fail here, so the tests also show that a dead network does not reject logEvent.
 */
const fetch = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('Offline'))
const service = { logEvent: jest.fn() }
const getBody = () => JSON.parse(String(fetch.mock.lastCall?.[1]?.body))

beforeEach(() => jest.clearAllMocks())

test('a conversion reaches the service in cents, and the server as it is', async () => {
  GlobalAnalytics.service = service
  const params = { currencyCode: 'BTC', dollarValue: 12.345, pluginId: 'x', orderId: '7' }
  await logEvent('SwapSuccess', params)
  expect(getBody()).toEqual({ ...params, event: 'SwapSuccess' })
  // 12.345 dollars round to 12.35, and the currency becomes USD in place of BTC.
  const given = { currency: 'USD', value: 12.35, plugin: 'x' }
  expect(service.logEvent.mock.calls).toEqual([
    ['Exchange_Shift_Success', given],
    ['purchase', { ...given, items: ['Exchange_Shift_Success'] }],
    ['ecommerce_purchase', { ...given, items: ['Exchange_Shift_Success'] }],
  ])
})

test('the service gets no event that it has no name for', async () => {
  await logEvent('Other')
  expect(getBody()).toEqual({ event: 'Other' })
  expect(service.logEvent).not.toHaveBeenCalled()
})
