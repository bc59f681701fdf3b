import type { TextFit } from './textFit.types'

// phones do it themselves: adjustsFontSizeToFit
export const textFit: TextFit = { useTextFit: () => undefined }
