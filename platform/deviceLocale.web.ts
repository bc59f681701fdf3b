import type { DeviceLocale } from './deviceLocale.types'

const languageTags = [...navigator.languages]

// A page's first number format takes some 20 ms, too long for the way to the first screen.
function findPart(type: string): string {
  try {
    return new Intl.NumberFormat(languageTags[0]).formatToParts(1234567.8).find((part) => part.type === type)?.value ?? ''
  } catch {
    return '' // some browsers report a tag that they refuse themselves
  }
}

export const deviceLocale: DeviceLocale = {
  languageTags,
  currencies: [],
  get decimalSeparator() {
    return findPart('decimal')
  },
  get groupingSeparator() {
    return findPart('group')
  },
  regionCode: /-([A-Z]{2})\b/.exec(languageTags[0] ?? '')?.[1] ?? '',
}
