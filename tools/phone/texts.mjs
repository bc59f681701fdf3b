// How much room a text takes on a phone, in the fonts that app.json gives to Android.
import { readFileSync } from 'node:fs'
import { parse } from 'opentype.js/dist/opentype.mjs'

const { plugins } = JSON.parse(readFileSync('app.json', 'utf8')).expo
const { fonts } = plugins.find(([name]) => name === 'expo-font')[1].android
const files = new Map(fonts.map(({ fontFamily, fontDefinitions }) => [fontFamily, fontDefinitions[0].path]))
const systemFont = 'Quicksand-Regular' // about as wide as Android's own

const opened = new Map()
function openFont(family) {
  const path = files.get(family) ?? files.get(systemFont)
  if (!opened.has(path)) opened.set(path, parse(readFileSync(path).buffer))
  return opened.get(path)
}

/** The text's pieces, each in its own look. */
function split({ kind, props, children }, outer = {}) {
  if (kind === 'RCTRawText') return [{ ...outer, text: props.text }]
  const { fontFamily = outer.fontFamily, fontSize = outer.fontSize, lineHeight = outer.lineHeight } = props
  return children.flatMap((child) => split(child, { fontFamily, fontSize, lineHeight }))
}

/** Breaks a text between its words, and within a word that is too long for a line. */
export function measureText(node, room = Infinity) {
  const lines = [{ width: 0, height: 0 }]
  for (const { fontFamily, fontSize = 14, lineHeight, text } of split(node)) {
    const font = openFont(fontFamily)
    const { ascender, descender } = font.tables.hhea
    const size = fontSize / font.unitsPerEm
    const height = lineHeight ?? (ascender - descender) * size
    for (const word of text.match(/\n|[^\S\n]+|\S+/g) ?? ['']) {
      const width = word === '\n' ? 0 : Array.from(word).reduce((sum, sign) => sum + font.charToGlyph(sign).advanceWidth, 0) * size
      const isFull = lines.at(-1).width + width > room && word.trim() !== ''
      if (word === '\n' || (isFull && lines.at(-1).width > 0)) lines.push({ width: 0, height })
      for (let rest = width; rest > room && room > 0; rest -= Math.max(room, fontSize)) lines.push({ width: room, height })
      const line = lines.at(-1)
      line.width = Math.min(line.width + width, room)
      line.height = Math.max(line.height, height)
    }
  }
  const shown = lines.slice(0, node.props.numberOfLines || Infinity)
  return { width: Math.max(...shown.map(({ width }) => width)), height: shown.reduce((sum, { height }) => sum + height, 0) }
}
