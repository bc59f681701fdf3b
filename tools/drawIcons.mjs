// Draws what a content server holds into public/: currency icons and flags. Run it by hand after a change of currencies, and commit the pictures.
import { Buffer } from 'node:buffer'
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'

import { chromium } from '@playwright/test'
import * as icons from 'simple-icons'
import typescript from 'typescript'

import { findChromium } from './chromium.mjs'
import { currencyLooks, roundLogos, tokenLooks } from './coinLooks.mjs'
import { encodePng } from './encodePng.mjs'

const size = 128
const paths = Object.fromEntries(Object.values(icons).map(({ path, slug }) => [slug, path]))
const monochrome = '#6b7a8c' // stands out from dark and light backgrounds

const { outputText } = typescript.transpileModule(readFileSync('wallet-core/currencies/tokens.ts', 'utf8'), {
  compilerOptions: { module: 'esnext', target: 'esnext' },
})
const { metaTokensOf } = await import(`data:text/javascript,${encodeURIComponent(outputText)}`)

const colourOf = (code) => `hsl(${[...code].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 360, 0)} 55% 45%)`

const coins = Object.entries(currencyLooks).flatMap(([pluginId, [code, colour, logo]]) => [
  { file: `${pluginId}/${pluginId}`, code, colour, logo },
  ...metaTokensOf(pluginId).map((token) => {
    const [tokenColour = colourOf(token.currencyCode), tokenLogo] = tokenLooks[token.currencyCode] ?? []
    return { file: `${pluginId}/${token.contractAddress.toLowerCase().replace('0x', '')}`, code: token.currencyCode, colour: tokenColour, logo: tokenLogo }
  }),
])

/** Runs in the browser. */
function drawCoin({ code, colour, isRound, path, size }) {
  const context = new OffscreenCanvas(size, size).getContext('2d')
  const disc = (fill, radius) => {
    context.fillStyle = fill
    context.beginPath()
    context.arc(12, 12, radius, 0, 2 * Math.PI)
    context.fill()
  }
  context.scale(size / 24, size / 24)
  disc(isRound ? 'white' : colour, isRound ? 11.5 : 12)
  context.fillStyle = isRound ? colour : 'white'
  if (path != null) {
    if (!isRound) context.transform(0.56, 0, 0, 0.56, 12 * 0.44, 12 * 0.44)
    context.fill(new Path2D(path))
  } else {
    context.font = '100px Quicksand'
    const height = Math.min(9, (18.5 / context.measureText(code).width) * 100)
    context.font = `${height}px Quicksand`
    context.textAlign = 'center'
    context.fillText(code, 12, 12 + height * 0.35)
  }
  return btoa(String.fromCharCode(...context.getImageData(0, 0, size, size).data))
}

/** Runs in the browser. */
async function drawFlag({ size, svg }) {
  const image = new Image()
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`
  await image.decode()
  const context = new OffscreenCanvas(size, size).getContext('2d')
  context.drawImage(image, 0, 0, size, size)
  return btoa(String.fromCharCode(...context.getImageData(0, 0, size, size).data))
}

function write(file, pixels) {
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, encodePng(Buffer.from(pixels, 'base64')))
}

const browser = await chromium.launch({ executablePath: findChromium() })
const page = await browser.newPage()
const font = readFileSync('node_modules/@expo-google-fonts/quicksand/700Bold/Quicksand_700Bold.ttf', 'base64')
await page.evaluate(async (url) => document.fonts.add(await new FontFace('Quicksand', `url(${url})`).load()), `data:font/ttf;base64,${font}`)

rmSync('public/currencyIcons', { recursive: true, force: true })
for (const { code, colour, file, logo } of coins) {
  const coin = { code, path: paths[logo], isRound: roundLogos.includes(logo), size }
  write(`public/currencyIcons/${file}.png`, await page.evaluate(drawCoin, { ...coin, colour }))
  write(`public/currencyIcons/${file}_dark.png`, await page.evaluate(drawCoin, { ...coin, colour: monochrome }))
}

rmSync('public/country-logos', { recursive: true, force: true })
for (const [country, name] of Object.entries(JSON.parse(readFileSync('tools/flagNames.json', 'utf8')))) {
  const svg = readFileSync(`node_modules/circle-flags/flags/${country}.svg`, 'utf8')
  write(`public/country-logos/${name}.png`, await page.evaluate(drawFlag, { svg, size }))
}
await browser.close()
