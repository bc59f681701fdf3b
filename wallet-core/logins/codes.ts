import { base32nopad } from '@scure/base'

import type { CoreIo } from '../io'

const size = 16

/** A secret that people may have to type: letters and digits, which a link carries as they are. */
export const makeCode = (random: CoreIo['random']) => base32nopad.encode(random(size))

/** Small letters, blanks and the digits that look like letters do no harm. The app knows the message. */
export function readCode(text: string): Uint8Array {
  const letters = text.replace(/[\s-]/g, '').toUpperCase().replaceAll('0', 'O').replaceAll('1', 'L').replaceAll('8', 'B')
  try {
    const bytes = base32nopad.decode(letters)
    if (bytes.length === size) return bytes
  } catch {}
  throw new Error('Unexpected end of data')
}
