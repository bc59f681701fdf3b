/*
 * Defines the errors that the core throws and the `asMaybe…` functions that recognise them. Each
 * class sets a literal `name`, and a recogniser compares that text, so the two must be changed
 * together. OtpError and PasswordError accept the login server's raw `results`: the parsers at the
 * end of the file return nothing for a record they can't use instead of throwing, so the caller
 * still gets the intended error, only with fewer details.
 */
import type { ZelkSwapInfo } from './swap'

// The wallet core's failures. They are told apart by `name`, never by class.

export class DustSpendError extends Error {
  name = 'DustSpendError'
  constructor(message = 'Please send a larger amount') {
    super(message)
  }
}

export class InsufficientFundsError extends Error {
  name = 'InsufficientFundsError'
  currencyCode?: string
  networkFee?: string
  /** A text of up to 5 characters is a currency code, a longer one the message. */
  constructor(details: string | { currencyCode?: string; networkFee?: string } = {}) {
    // 'ABCDE' has 5 characters, so it becomes the currency code and the message reads
    // "Insufficient ABCDE". 'ABCDEF' has 6, so it is the message itself and no code is set. A
    // longer currency code has to be passed in a record.
    const isMessage = typeof details === 'string' && details.length > 5
    const { currencyCode, networkFee } = typeof details === 'string' ? { currencyCode: isMessage ? undefined : details } : details
    super(isMessage ? details : `Insufficient ${currencyCode ?? 'funds'}`)
    if (currencyCode != null) this.currencyCode = currencyCode
    if (networkFee != null) this.networkFee = networkFee
  }
}

export class NetworkError extends Error {
  name = 'NetworkError'
  constructor(message = 'Cannot reach the network') {
    super(message)
  }
}

export class NoAmountSpecifiedError extends Error {
  name = 'NoAmountSpecifiedError'
  constructor(message = 'Unable to create zero-amount transaction.') {
    super(message)
  }
}

export class ObsoleteApiError extends Error {
  name = 'ObsoleteApiError'
  constructor(message = 'The application is too old. Please upgrade.') {
    super(message)
  }
}

export class OtpError extends Error {
  name = 'OtpError'
  /**
   * Field defaults are set right after `super` returns, so this value stands whenever the
   * constructor returns early or meets a reason that it doesn't know.
   */
  reason: 'otp' | 'ip' = 'otp'
  loginId?: string
  resetToken?: string
  resetDate?: Date
  voucherActivates?: Date
  voucherAuth?: string
  voucherId?: string
  constructor(payload?: unknown, message = 'Invalid OTP token') {
    super(message)
    const clean = asOtpErrorPayload(payload)
    // Without a usable payload the error keeps its message and the default reason, and the other
    // fields stay undefined.
    if (clean == null) return
    // Only 'ip' is taken over. Another text is still a valid record: its other fields are kept and
    // the reason stays 'otp'.
    if (clean.reason === 'ip') this.reason = 'ip'
    this.loginId = clean.login_id
    this.resetToken = clean.otp_reset_auth
    this.resetDate = clean.otp_timeout_date
    this.voucherActivates = clean.voucher_activates
    this.voucherAuth = clean.voucher_auth
    this.voucherId = clean.voucher_id
  }
  /** Errors end up in logs, where nobody must find what lets a device in. */
  toJSON() {
    // JSON.stringify calls this method. The rest copies just the enumerable own fields, so `name`,
    // `reason`, the ids and the dates appear, but not `message` and `stack`, which Error defines
    // as non-enumerable. A new secret field must be added to the ones taken out here.
    const { resetToken, voucherAuth, ...rest } = this
    return rest
  }
}

export class PasswordError extends Error {
  name = 'PasswordError'
  wait?: number // seconds
  constructor(payload?: unknown, message = 'Invalid password') {
    super(message)
    // Undefined when the payload is no record or its `wait_seconds` is no number, so callers can't
    // count on a waiting time.
    this.wait = asPasswordErrorPayload(payload)?.wait_seconds
  }
}

/** The network has said no, and nothing has moved. After any other failure of a broadcast its answer may be lost: the same payment can be sent again, and counts once. */
export class PaymentRefusedError extends Error {
  name = 'PaymentRefusedError'
  constructor(message = 'The network refused the payment') {
    super(message)
  }
}

export class PendingFundsError extends Error {
  name = 'PendingFundsError'
  constructor(message = 'Not enough confirmed funds') {
    super(message)
  }
}

export class SameCurrencyError extends Error {
  name = 'SameCurrencyError'
  constructor(message = 'Wallets can not be the same currency') {
    super(message)
  }
}

export class SpendToSelfError extends Error {
  name = 'SpendToSelfError'
  constructor(message = 'Spending to self') {
    super(message)
  }
}

export class SwapAboveLimitError extends Error {
  name = 'SwapAboveLimitError'
  pluginId: string
  nativeMax: string
  constructor(info: ZelkSwapInfo, nativeMax: string) {
    super('Amount is too high')
    this.pluginId = info.pluginId
    this.nativeMax = nativeMax
  }
}

export class SwapBelowLimitError extends Error {
  name = 'SwapBelowLimitError'
  pluginId: string
  nativeMin: string
  constructor(info: ZelkSwapInfo, nativeMin: string) {
    super('Amount is too low')
    this.pluginId = info.pluginId
    this.nativeMin = nativeMin
  }
}

export class SwapCurrencyError extends Error {
  name = 'SwapCurrencyError'
  pluginId: string
  fromCurrency: string
  toCurrency: string
  constructor(info: ZelkSwapInfo, fromCurrency: string, toCurrency: string) {
    // With the display name Godex, BTC and ETH this reads "Godex does not support BTC to ETH"; the
    // codes are also kept as fields, so nobody has to parse the text.
    super(`${info.displayName} does not support ${fromCurrency} to ${toCurrency}`)
    this.pluginId = info.pluginId
    this.fromCurrency = fromCurrency
    this.toCurrency = toCurrency
  }
}

export class SwapPermissionError extends Error {
  name = 'SwapPermissionError'
  pluginId: string
  reason?: string
  constructor(info: ZelkSwapInfo, reason?: string) {
    // A given reason doubles as the message, so 'geoRestriction' appears in both; the sentence is
    // used only when the reason is absent.
    super(reason ?? 'You are not allowed to make this trade')
    this.pluginId = info.pluginId
    this.reason = reason
  }
}

export class UsernameError extends Error {
  name = 'UsernameError'
  constructor(message = 'Invalid username') {
    super(message)
  }
}

/**
 * Comparing names lets errors from another copy of these classes through, where `instanceof` on
 * the class itself would fail. The value must still be an Error, so a plain record with the same
 * name gives undefined. The cast checks no fields: an error that merely bears the name may lack
 * them.
 */
const recognise =
  <T extends Error>(name: string) =>
  (value: unknown): T | undefined =>
    value instanceof Error && value.name === name ? (value as T) : undefined

export const asMaybeDustSpendError = recognise<DustSpendError>('DustSpendError')
export const asMaybeInsufficientFundsError = recognise<InsufficientFundsError>('InsufficientFundsError')
export const asMaybeNetworkError = recognise<NetworkError>('NetworkError')
export const asMaybeNoAmountSpecifiedError = recognise<NoAmountSpecifiedError>('NoAmountSpecifiedError')
export const asMaybeObsoleteApiError = recognise<ObsoleteApiError>('ObsoleteApiError')
export const asMaybeOtpError = recognise<OtpError>('OtpError')
export const asMaybePasswordError = recognise<PasswordError>('PasswordError')
export const asMaybePaymentRefusedError = recognise<PaymentRefusedError>('PaymentRefusedError')
export const asMaybePendingFundsError = recognise<PendingFundsError>('PendingFundsError')
export const asMaybeSameCurrencyError = recognise<SameCurrencyError>('SameCurrencyError')
export const asMaybeSpendToSelfError = recognise<SpendToSelfError>('SpendToSelfError')
export const asMaybeSwapAboveLimitError = recognise<SwapAboveLimitError>('SwapAboveLimitError')
export const asMaybeSwapBelowLimitError = recognise<SwapBelowLimitError>('SwapBelowLimitError')
export const asMaybeSwapCurrencyError = recognise<SwapCurrencyError>('SwapCurrencyError')
export const asMaybeSwapPermissionError = recognise<SwapPermissionError>('SwapPermissionError')
export const asMaybeUsernameError = recognise<UsernameError>('UsernameError')

// The login server's own words about a refused login. By hand, because this file loads at start and the validator library doesn't.

const isRecord = (raw: unknown): raw is Record<string, unknown> => typeof raw === 'object' && raw !== null && !Array.isArray(raw)
/**
 * Whole groups of four characters, then at most one padded group: 'AAEC' and '/+8=' pass, 'AAE'
 * doesn't. The empty text passes too, and the URL variant with '-' and '_' is refused.
 */
const isBase64 = (text: string) => /^(?:[A-Za-z0-9+/]{4})*(?:[A-Za-z0-9+/]{2}==|[A-Za-z0-9+/]{3}=)?$/.test(text)

/** Nothing when a field has the wrong type. Byte fields stay the base64 text that they are on the wire. */
function asOtpErrorPayload(raw: unknown) {
  if (!isRecord(raw)) return
  // Shared by the two helpers below: a single bad field clears it, and nothing sets it back.
  let valid = true
  // Gives undefined both for an absent field and for a bad one, but only the bad one spoils the
  // record. Null counts as absent.
  const text = (key: string, test: (text: string) => boolean = () => true) => {
    const value = raw[key]
    if (typeof value === 'string' && test(value)) return value
    if (value != null) valid = false
  }
  const date = (key: string) => {
    // The date check runs inside `text`, so 'soon', which parses to NaN, marks the record invalid
    // just as a number in this place would.
    const value = text(key, (found) => !Number.isNaN(Date.parse(found)))
    return value == null ? undefined : new Date(value)
  }
  const clean = {
    login_id: text('login_id', isBase64),
    otp_reset_auth: text('otp_reset_auth'),
    otp_timeout_date: date('otp_timeout_date'),
    reason: text('reason'),
    voucher_activates: date('voucher_activates'),
    voucher_auth: text('voucher_auth', isBase64),
    voucher_id: text('voucher_id'),
  }
  // `valid` is final only after all fields above have been read, so this test has to stay behind
  // them. A `voucher_id` of 7 thus drops the good fields as well.
  return valid ? clean : undefined
}

function asPasswordErrorPayload(raw: unknown) {
  if (!isRecord(raw)) return
  // No conversion takes place: 30 is accepted, the text '30' gives undefined.
  return typeof raw.wait_seconds === 'number' ? { wait_seconds: raw.wait_seconds } : undefined
}
