interface Subject {
  name: string
  currencyCode: string
  currencyName: string
}

/** An entry is "CODE" or "PARENT-TOKEN", where the token alone counts. */
export function checkCurrencyCodes(entry: string, currencyCode: string): boolean {
  const [first, second] = entry.split('-')
  return (second || first).toLowerCase() === currencyCode.toLowerCase()
}

export const checkCurrencyCodesArray = (currencyCode: string, entries: string[]): boolean => entries.some((entry) => checkCurrencyCodes(entry, currencyCode))

/** Only the first blank goes: "my wallet" finds "My Wallet". */
export const unspacedLowercase = (text: string): string => text.replace(' ', '').toLowerCase()

/** Whether a row of the wallet pickers stays. Empty lists allow all and exclude none. */
export function checkFilterWallet(subject: Subject, searchText: string, allowed: string[] = [], excluded: string[] = []): boolean {
  const { currencyCode } = subject
  if (allowed.length > 0 && !checkCurrencyCodesArray(currencyCode, allowed)) return false
  if (checkCurrencyCodesArray(currencyCode, excluded)) return false
  if (searchText === '') return true
  const search = unspacedLowercase(searchText)
  return [unspacedLowercase(subject.name), currencyCode.toLowerCase(), unspacedLowercase(subject.currencyName)].some((text) => text.includes(search))
}

/** By character codes: capitals come first. */
export const alphabeticalSort = (a: string, b: string): number => (a < b ? -1 : a > b ? 1 : 0)
