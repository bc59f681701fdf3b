import type { Page } from '@playwright/test'
import { encodeQR } from 'qr'

/** Gives the page a camera that films this QR code. */
export function filmCode(page: Page, text: string): Promise<void> {
  const rows = encodeQR(text, 'raw', { border: 4 })
  const path = rows.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : ''))).join('')
  const side = rows.length
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${side * 8}" height="${side * 8}" viewBox="0 0 ${side} ${side}"><path d="${path}"/></svg>`
  return film(page, `data:image/svg+xml,${encodeURIComponent(svg)}`)
}

/** Gives the page a camera that films a screenshot. */
export const filmPicture = (page: Page, png: Buffer) => film(page, `data:image/png;base64,${png.toString('base64')}`)

const film = (page: Page, address: string) =>
  page.evaluate(async (address) => {
    const canvas = document.createElement('canvas')
    canvas.width = 640
    canvas.height = 480
    const context = canvas.getContext('2d')!
    const picture = new Image()
    picture.src = address
    await picture.decode()
    const draw = () => {
      context.fillStyle = 'white'
      context.fillRect(0, 0, 640, 480)
      context.drawImage(picture, 100, 20, 440, 440)
    }
    navigator.mediaDevices.getUserMedia = async () => {
      draw()
      setInterval(draw, 100) // a still picture sends no frames
      return canvas.captureStream(10)
    }
  }, address)
