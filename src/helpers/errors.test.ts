/*
 * Checks the text that a user reads for each sort of failure, and how much the log keeps with and
 * without a debug switch. Unknown codes, plain errors and thrown values that are no errors are
 * covered too.
 */
import * as z from 'zod/mini'

import { EnvConfig } from './EnvConfig'
import { BitPayError, ResolutionError, makeErrorLog, translateError } from './errors'

test.each([
  [new BitPayError('FetchFailed', { header: 'payment-options', statusCode: '404' }), 'BitPay payment-options fetch error (404)'],
  [new BitPayError('CurrencyNotSupported', { text: 'BTC' }), /^BitPay invoice payments in BTC not/],
  [new BitPayError('TxVerificationMismatch', {}), 'BitPay transaction verification mismatch'],
  [new BitPayError('Unheard', {}), 'Unheard'],
  [new ResolutionError('UnspecifiedCurrency', { domain: 'a.crypto', currencyTicker: 'BTC' }), 'Domain a.crypto has no BTC attached to it'],
  [new ResolutionError('Unheard'), 'Unheard'],
  [z.number().safeParse('1').error, /^The server gave an answer/],
  [new TypeError('plain'), 'plain'],
  ['text', 'text'],
  [undefined, 'undefined'],
])('%s reads "%s"', (error, text) => {
  // A string needs only to occur within the message, while a pattern can pin its start.
  expect(translateError(error)).toMatch(text)
})

test('the log is brief unless a debug switch is on', () => {
  const error = new BitPayError('FetchFailed', { statusCode: '500' })
  // An object that holds itself makes JSON.stringify throw, which the log has to survive.
  const loop: { self?: object } = {}
  loop.self = loop
  expect(makeErrorLog(error)).toBe('BitPayError: FetchFailed')

  // The switch is read at each call; deleting it at the end keeps later logs brief.
  EnvConfig.DEBUG_VERBOSE_ERRORS = true
  expect(makeErrorLog(error)).toContain('"statusCode": "500"')
  expect(makeErrorLog('text')).toBe('text\n"text"')
  expect(makeErrorLog(loop)).toContain('no JSON form')
  delete EnvConfig.DEBUG_VERBOSE_ERRORS
})
