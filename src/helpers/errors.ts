/*
 * Defines two errors that carry a code with details, and turns failures into text for two readers.
 * For the user, translateError picks a translator by class, which picks a message by code. For the
 * log, makeErrorLog starts with the short form of any thrown value and adds stack and fields when
 * a debug switch is on. The code doubles as the error's message, so a code without a translation
 * is shown as it is.
 */
import { sprintf } from 'sprintf-js'

import { EnvConfig } from './EnvConfig'
import { strings } from '../locales/strings'

interface BitPayDetails {
  /** The kind of request that failed. */
  header?: string
  statusCode?: string
  /** A response or a list of currency codes, shown within the message. */
  text?: string
  /** For the log only. */
  errorData?: object
}

/** Raised by the JSON payment protocol. */
export class BitPayError extends Error {
  /**
   * String(error) begins with this name, so a brief log line reads "BitPayError: FetchFailed".
   */
  readonly name = 'BitPayError'
  readonly header: string
  readonly statusCode: string
  readonly text: string
  /**
   * Reaches the log as part of the JSON of the whole error. A loop in here would cost the log all
   * the other fields too.
   */
  readonly errorData: object

  constructor(
    readonly code: string,
    { header = '', statusCode = '', text = '', errorData = {} }: BitPayDetails,
  ) {
    // JSON leaves out an error's message, but the code is a field of its own and stays visible
    // there.
    super(code)
    this.header = header
    this.statusCode = statusCode
    this.text = text
    this.errorData = errorData
  }
}

interface ResolutionDetails {
  domain?: string
  /** The naming service. */
  method?: string
  currencyTicker?: string
  recordName?: string
}

/** Raised by the lookup of domain names. */
export class ResolutionError extends Error {
  readonly name = 'ResolutionError'
  readonly domain: string
  readonly method: string
  readonly currencyTicker: string
  readonly recordName: string

  /**
   * Details may be left out altogether. They become empty strings, so a message shows a gap
   * instead of "undefined".
   */
  constructor(
    readonly code: string,
    { domain = '', method = '', currencyTicker = '', recordName = '' }: ResolutionDetails = {},
  ) {
    super(code)
    this.domain = domain
    this.method = method
    this.currencyTicker = currencyTicker
    this.recordName = recordName
  }
}

export function translateBitPayError({ code, header, statusCode, text, message }: BitPayError): string {
  switch (code) {
    case 'CurrencyNotSupported':
      return sprintf(strings.error_bitpay_currency_not_supported, text)
    case 'EmptyOutputInvoice':
      return strings.error_bitpay_empty_output_invoice
    case 'EmptyVerificationHexReq':
      return strings.error_bitpay_empty_verification_hex_req
    case 'FetchFailed':
      // The order of arguments must suit the placeholders of the translated string:
      // "payment-options" and "404" give "BitPay payment-options fetch error (404)", with the text
      // after them.
      return sprintf(strings.error_bitpay_fetch, header, statusCode, text)
    case 'InvalidPaymentOption':
      return sprintf(strings.error_bitpay_invalid_payment_option, text)
    case 'MultiOutputInvoice':
      return strings.error_bitpay_multi_output_invoice
    case 'MultiInstructionInvoice':
      return strings.error_bitpay_multi_tx_invoice
    case 'NoPaymentOption':
      return sprintf(strings.error_bitpay_no_payment_option, text)
    case 'TxVerificationMismatch':
      return sprintf(strings.error_bitpay_tx_verification_failed)
    default:
      return message
  }
}

/**
 * These messages are written here in English and do not come from the locale strings.
 */
export function translateResolutionError({ code, domain, method, currencyTicker, recordName, message }: ResolutionError): string {
  switch (code) {
    case 'UnregisteredDomain':
      return `Domain ${domain} is not registered`
    case 'UnspecifiedResolver':
      return `Domain ${domain} is not configured`
    case 'UnsupportedDomain':
      return `Domain ${domain} is not supported`
    case 'UnspecifiedCurrency':
      return `Domain ${domain} has no ${currencyTicker} attached to it`
    case 'NamingServiceDown':
      return `${method} naming service is down at the moment`
    case 'UnsupportedCurrency':
      return `${currencyTicker} is not supported`
    case 'RecordNotFound':
      return `No ${recordName} record found for ${domain}`
    default:
      return message
  }
}

/** What the user reads about a failure. */
export function translateError(error: unknown): string {
  // Both classes extend Error, so they must be asked for before the general branch, which would
  // return the bare code.
  if (error instanceof BitPayError) return translateBitPayError(error)
  if (error instanceof ResolutionError) return translateResolutionError(error)
  if (!(error instanceof Error)) return String(error)
  // Recognised by name, so this module needs no import of the validator.
  return error.name === '$ZodError' ? strings.error_unreadable_answer : error.message // a validator's lists each wrong field
}

/** What the log keeps of a failure. */
export function makeErrorLog(error: unknown): string {
  const lines = [String(error)]
  // Any one of the three switches is enough. They are read at each call, so a change works at
  // once.
  if (EnvConfig.DEBUG_CORE || EnvConfig.DEBUG_PLUGINS || EnvConfig.DEBUG_VERBOSE_ERRORS) {
    if (error instanceof Error) lines.push(String(error.stack))
    lines.push(toJson(error))
  }
  return lines.join('\n')
}

function toJson(value: unknown): string {
  try {
    // JSON.stringify returns undefined for undefined or a function, and String turns that into a
    // word. Loops and bigints make it throw, and the catch keeps the log entry alive.
    return String(JSON.stringify(value, null, 2))
  } catch (error) {
    return `(no JSON form: ${String(error)})`
  }
}
