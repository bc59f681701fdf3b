import type { FetchFonts } from './fetchFonts.types'

export const fetchFonts: FetchFonts = (...faces) => {
  for (const face of faces) document.fonts.load(`1em ${face}`).catch((error) => console.log('No font', String(error)))
}
