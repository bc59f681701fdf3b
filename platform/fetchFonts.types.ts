/** Has faces ready before any text uses them. */
export type FetchFonts = (...faces: string[]) => void
