/** The fields of a protocol buffer message by their number. */
export function readMessage(bytes: Uint8Array) {
  const fields: Array<{ number: number; value: bigint | Uint8Array }> = []
  let position = 0

  function readNumber(): bigint {
    let value = 0n
    // Seven bits come from each byte, lowest first, until a byte below 128 ends the number: 0xAC
    // 0x02 gives 44 + (2 << 7) = 300. Ten bytes are the limit, so an endless number reaches the
    // error.
    for (let shift = 0n; shift < 70n; shift += 7n) {
      if (position >= bytes.length) break
      const byte = bytes[position++]
      value |= BigInt(byte & 127) << shift
      if (byte < 128) return value
    }
    throw new Error('This message is damaged')
  }
  function readBytes(length: number): Uint8Array {
    if (position + length > bytes.length) throw new Error('This message is damaged')
    position += length
    return bytes.slice(position - length, position)
  }

  while (position < bytes.length) {
    const tag = Number(readNumber())
    const kind = tag & 7
    if (kind > 2 && kind !== 5) throw new Error('This message is damaged')
    // Kind 0 is a number, 1 eight bytes, 2 a length with that many bytes, 5 four bytes. Tag 0x12
    // is therefore field 2 with a length in front.
    const value = kind === 0 ? readNumber() : readBytes(kind === 2 ? Number(readNumber()) : kind === 1 ? 8 : 4)
    fields.push({ number: tag >> 3, value })
  }
  const values = (number: number) => fields.flatMap((field) => (field.number === number ? [field.value] : []))
  return {
    // An absent field reads as zero, and below as an empty list or empty text.
    number: (number: number) => values(number).find((value) => typeof value === 'bigint') ?? 0n,
    bytes: (number: number) => values(number).filter((value) => typeof value !== 'bigint'),
    text: (number: number) => new TextDecoder().decode(values(number).find((value) => typeof value !== 'bigint') ?? new Uint8Array()),
  }
}
