import { base16, base32nopad, base64 } from '@scure/base'
import * as z from 'zod/mini'

/** Reads RFC 4648 text whose characters stand for that many bits each. The text comes padded to whole groups, unless it is loose. */
function parse(text: string, alphabet: string, bits: number, groupSize: number, loose = false) {
  const digits = text.replace(/=+$/, '')
  const padding = text.length - digits.length
  if (!loose && (text.length % groupSize > 0 || padding >= groupSize)) throw new Error('Invalid padding')
  const bytes: number[] = []
  let buffer = 0
  let held = 0
  for (const digit of digits) {
    const value = alphabet.indexOf(digit)
    if (value < 0) throw new Error(`Invalid character ${digit}`)
    buffer = (buffer << bits) | value
    held += bits
    if (held < 8) continue
    held -= 8
    bytes.push(buffer >> held)
    buffer &= (1 << held) - 1
  }
  if (held >= bits || buffer > 0) throw new Error('Unexpected end of data')
  return Uint8Array.from(bytes)
}

const letters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZ'
const parseBase64 = (text: string) => parse(text, `${letters}${letters.toLowerCase()}0123456789+/`, 6, 4)
const parseBase16 = (text: string) => parse(text.toLowerCase(), '0123456789abcdef', 4, 2)
/** People type these, so a digit may stand for the letter that it looks like. */
const parseBase32 = (text: string) => parse(text.toUpperCase().replaceAll('0', 'O').replaceAll('1', 'L').replaceAll('8', 'B'), `${letters}234567`, 5, 8, true)

const bytesAs = (decodeText: (text: string) => Uint8Array<ArrayBuffer>, encode: (bytes: Uint8Array) => string) =>
  z.codec(z.string(), z.instanceof(Uint8Array), {
    decode(input, { issues }) {
      try {
        return decodeText(input)
      } catch (error) {
        issues.push({ code: 'custom', input, message: (error as Error).message })
        return z.NEVER
      }
    },
    encode,
  })

export const asBase64 = bytesAs(parseBase64, (bytes) => base64.encode(bytes))
export const asBase32 = bytesAs(parseBase32, (bytes) => base32nopad.encode(bytes))
export const asBase16 = bytesAs(parseBase16, (bytes) => base16.encode(bytes).toLowerCase())

export const asDate = z.codec(z.string(), z.date(), {
  decode: (text) => new Date(text),
  encode: (date) => date.toISOString(),
})
