import { decodeQR } from 'qr/decode.js'

import type { ReadCodes } from './barcodes.types'

interface Picture {
  height: number
  width: number
}

/** Finds a code and its corners, or nothing. */
function findCode(source: CanvasImageSource, { height, width }: Picture) {
  const canvas = document.createElement('canvas')
  canvas.height = height
  canvas.width = width
  const context = canvas.getContext('2d', { willReadFrequently: true })!
  context.drawImage(source, 0, 0, width, height)
  let corners: Array<{ x: number; y: number }> = []
  try {
    const text = decodeQR(context.getImageData(0, 0, width, height), { pointsOnDetect: ({ bounds }) => void (corners = bounds) })
    return { text, corners }
  } catch {
    return undefined // the decoder throws at a picture without a code
  }
}

// The camera's component takes this global class. Without one it loads a decoder from a foreign server.
class QrDetector {
  async detect(frame: ImageBitmap) {
    const found = findCode(frame, frame)
    if (found == null) return []
    const xs = found.corners.map(({ x }) => x)
    const ys = found.corners.map(({ y }) => y)
    const boundingBox = { x: Math.min(...xs), y: Math.min(...ys), width: Math.max(...xs) - Math.min(...xs), height: Math.max(...ys) - Math.min(...ys) }
    return [{ format: 'qr_code', rawValue: found.text, boundingBox, cornerPoints: found.corners }]
  }
}
Object.assign(globalThis, { BarcodeDetector: QrDetector })

export const readCodes: ReadCodes = async (uri) => {
  const image = new Image()
  image.src = uri
  await image.decode()
  const { naturalHeight, naturalWidth } = image
  // A photo of many megapixels takes long, and its grain hides a code: the smaller picture first.
  for (const longest of [800, 2400]) {
    const ratio = Math.min(1, longest / Math.max(naturalHeight, naturalWidth))
    const found = findCode(image, { height: Math.round(naturalHeight * ratio), width: Math.round(naturalWidth * ratio) })
    if (found != null) return [found.text]
    if (ratio === 1) break
  }
  return []
}
