const largest = 65536 // what one call may fill

/** All of the core's random bytes come from here. */
export function secureRandom(size: number): Uint8Array {
  const source = globalThis.crypto
  if (typeof source?.getRandomValues !== 'function') throw new Error('This device has no secure source of random numbers')
  const bytes = new Uint8Array(size)
  for (let start = 0; start < size; start += largest) source.getRandomValues(bytes.subarray(start, start + largest))
  return bytes
}
