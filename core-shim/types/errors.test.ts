/*
 * Pins down how the error classes read their arguments and how the recognisers tell errors apart.
 * The payloads are shaped like the login server's records, with one part spoiled at a time to show
 * what is then ignored.
 */
import { asMaybeInsufficientFundsError, asMaybeOtpError, InsufficientFundsError, NetworkError, OtpError, PasswordError, SwapPermissionError } from './errors'

// The ABCDE and ABCDEF rows test the border: five characters still make a currency code, six make
// a message.
test.each([
  [undefined, 'Insufficient funds', undefined],
  ['BTC', 'Insufficient BTC', 'BTC'],
  ['ABCDE', 'Insufficient ABCDE', 'ABCDE'],
  ['ABCDEF', 'ABCDEF', undefined],
  [{ currencyCode: 'ETH', networkFee: '21000' }, 'Insufficient ETH', 'ETH'],
  [{ networkFee: '21000' }, 'Insufficient funds', undefined],
])('insufficient funds from %p', (details, message, currencyCode) => {
  const error = new InsufficientFundsError(details)
  expect(error).toMatchObject({ name: 'InsufficientFundsError', message })
  expect(error.currencyCode).toBe(currencyCode)
})

test('a two-factor error reads the login server record, and ignores one that it does not know', () => {
  const payload = { login_id: 'AAEC', reason: 'ip', otp_timeout_date: '2021-06-08T00:00:00.000Z', voucher_auth: '/+8=', voucher_id: 'v', more: 1 }
  expect(new OtpError(payload)).toMatchObject({
    message: 'Invalid OTP token',
    reason: 'ip',
    loginId: 'AAEC',
    resetDate: new Date('2021-06-08'),
    voucherAuth: '/+8=',
    voucherId: 'v',
  })
  // 'AAE' lacks its padding, 'soon' is no date and 7 is no text. One such field discards the whole
  // record, so even the valid reason 'ip' falls back to 'otp'.
  for (const wrong of [undefined, 'text', { ...payload, login_id: 'AAE' }, { ...payload, otp_timeout_date: 'soon' }, { ...payload, voucher_id: 7 }]) {
    const { loginId, reason } = new OtpError(wrong)
    expect([loginId, reason]).toEqual([undefined, 'otp'])
  }
  expect(new OtpError({ reason: 'other' }).reason).toBe('otp')
})

test('other errors carry what they were given', () => {
  expect(new PasswordError({ wait_seconds: 30 }).wait).toBe(30)
  expect(new PasswordError({ wait_seconds: '30' }).wait).toBeUndefined()
  expect(new SwapPermissionError({ pluginId: 'godex', displayName: 'Godex' }, 'geoRestriction')).toMatchObject({
    message: 'geoRestriction',
    pluginId: 'godex',
    reason: 'geoRestriction',
  })
})

test('an error is recognised by its name alone, and a plain record never', () => {
  // It has the right name but not the class, as an error made by another copy of the module would.
  const foreign = Object.assign(new Error('x'), { name: 'OtpError' })
  expect(asMaybeOtpError(foreign)).toBe(foreign)
  expect(asMaybeOtpError({ name: 'OtpError' })).toBeUndefined()
  expect(asMaybeInsufficientFundsError(new NetworkError())).toBeUndefined()
})
