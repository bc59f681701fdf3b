/** For screen readers, and for characters that Chinese and Japanese write differently. */
export function setPageLanguage(tag: string): void {
  document.documentElement.lang = tag
}
