import { getLocales } from 'expo-localization'

const locales = getLocales()

/** What the user chose in the system's settings, as it was when the app started. */
export const deviceLocale = {
  languageTags: locales.map((locale) => locale.languageTag),
  currencies: locales.flatMap((locale) => locale.currencyCode ?? []),
  decimalSeparator: locales[0]?.decimalSeparator ?? '',
  groupingSeparator: locales[0]?.digitGroupingSeparator ?? '',
  regionCode: locales[0]?.regionCode ?? '',
}
