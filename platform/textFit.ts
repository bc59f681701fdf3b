import type { TextFit } from './textFit.types'

// phones do it themselves: adjustsFontSizeToFit, ellipsizeMode
export const textFit: TextFit = { useTextFit: () => undefined, useMiddleCut: () => undefined }
