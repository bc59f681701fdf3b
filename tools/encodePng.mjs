import { Buffer } from 'node:buffer'
import { crc32, deflateSync } from 'node:zlib'

/** As few colours as a palette holds: fine steps go first. */
function reduce(pixels) {
  for (let dropped = 0; ; dropped++) {
    const step = 1 << dropped
    const round = (value) => Math.min(255, Math.round(value / step) * step)
    const palette = new Map() // colour as one number, and its place
    const places = new Uint8Array(pixels.length / 4)
    for (let i = 0; i < places.length && palette.size <= 256; i++) {
      const [red, green, blue, alpha] = pixels.slice(i * 4, i * 4 + 4).map(round)
      const colour = alpha === 0 ? 0 : ((red * 256 + green) * 256 + blue) * 256 + alpha
      if (!palette.has(colour)) palette.set(colour, palette.size)
      places[i] = palette.get(colour)
    }
    if (palette.size <= 256) return { places, colours: [...palette.keys()] }
  }
}

function chunk(type, data) {
  const body = Buffer.concat([Buffer.from(type), data])
  const size = Buffer.alloc(4)
  const check = Buffer.alloc(4)
  size.writeUInt32BE(data.length)
  check.writeUInt32BE(crc32(body))
  return Buffer.concat([size, body, check])
}

/** A square picture from its RGBA bytes, with a palette to keep it small. */
export function encodePng(pixels) {
  const { colours, places } = reduce(pixels)
  const size = Math.sqrt(places.length)
  const header = Buffer.alloc(13)
  header.writeUInt32BE(size, 0)
  header.writeUInt32BE(size, 4)
  header.set([8, 3], 8) // one byte for each pixel, names its colour in the palette
  const rows = Array.from({ length: size }, (_, y) => Buffer.concat([Buffer.from([0]), places.subarray(y * size, (y + 1) * size)]))
  return Buffer.concat([
    Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]),
    chunk('IHDR', header),
    chunk('PLTE', Buffer.from(colours.flatMap((colour) => [colour / 2 ** 24, (colour / 2 ** 16) % 256, (colour / 256) % 256]))),
    chunk('tRNS', Buffer.from(colours.map((colour) => colour % 256))),
    chunk('IDAT', deflateSync(Buffer.concat(rows), { level: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ])
}
