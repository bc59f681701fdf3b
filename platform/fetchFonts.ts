import type { FetchFonts } from './fetchFonts.types'

/** The app brings its fonts along. */
export const fetchFonts: FetchFonts = () => {}
