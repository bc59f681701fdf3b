/*
 * Throws when a memo can't go with a payment in the given currency, and returns nothing when it
 * can.
 */
import type { CurrencyPlugin } from '../currencies/CurrencyPlugin'

const limits = { uint32: 0xffffffffn, uint64: 0xffffffffffffffffn }

/** Errors carry the plug-in's code for them, where it has one. */
export function checkMemo({ memo, errorCodes = [] }: CurrencyPlugin, text: string) {
  const refuse = (labelCode: string, message: string) => {
    throw Object.assign(new Error(message), errorCodes.includes(labelCode) ? { labelCode } : {})
  }
  if (memo == null) return refuse('', 'This currency has no memos')
  if (memo.kind != null && !/^\d+$/.test(text)) refuse('UNIQUE_IDENTIFIER_FORMAT', 'The memo must be a number')
  if (text.length > memo.maxLength) refuse('UNIQUE_IDENTIFIER_EXCEEDS_LENGTH', `The memo may have ${memo.maxLength} characters`)
  // `BigInt` gets digits alone, since the format check has thrown for anything else, the empty
  // text included. For uint32, 4294967295 passes and 4294967296 doesn't.
  if (memo.kind != null && BigInt(text) > limits[memo.kind]) refuse('UNIQUE_IDENTIFIER_EXCEEDS_LIMIT', `The memo may be at most ${limits[memo.kind]}`)
}
