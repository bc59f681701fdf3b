import type { Page } from '@playwright/test'
import { encodeQR } from 'qr'

/** Gives the page a camera that films this QR code. */
export async function filmCode(page: Page, text: string): Promise<void> {
  const rows = encodeQR(text, 'raw', { border: 4 }).map((row) => row.map(Number).join(''))
  await page.evaluate((rows) => {
    const canvas = document.createElement('canvas')
    canvas.width = 640
    canvas.height = 480
    const context = canvas.getContext('2d')!
    const size = Math.floor(400 / rows.length)
    const draw = () => {
      context.fillStyle = 'white'
      context.fillRect(0, 0, 640, 480)
      context.fillStyle = 'black'
      rows.forEach((row, y) => [...row].forEach((on, x) => on === '1' && context.fillRect(120 + x * size, 40 + y * size, size, size)))
    }
    navigator.mediaDevices.getUserMedia = async () => {
      draw()
      setInterval(draw, 100) // a still picture sends no frames
      return canvas.captureStream(10)
    }
  }, rows)
}
