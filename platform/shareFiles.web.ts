import type { ShareFiles } from './shareFiles.types'

/** Browsers ask before they let a page save several files at once, so it's one, as on Android. */
export const shareFiles: ShareFiles = async (title, [{ contents, fileName, mimeType }]) => {
  const link = document.createElement('a')
  link.download = fileName
  link.href = URL.createObjectURL(new Blob([contents], { type: mimeType }))
  link.click()
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}
