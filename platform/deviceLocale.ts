import { getLocales } from 'expo-localization'

import type { DeviceLocale } from './deviceLocale.types'

const locales = getLocales()

export const deviceLocale: DeviceLocale = {
  languageTags: locales.map((locale) => locale.languageTag),
  currencies: locales.flatMap((locale) => locale.currencyCode ?? []),
  decimalSeparator: locales[0]?.decimalSeparator ?? '',
  groupingSeparator: locales[0]?.digitGroupingSeparator ?? '',
  regionCode: locales[0]?.regionCode ?? '',
}
