/** An entry is "CODE" or "PARENT-TOKEN", where the token alone counts. */
export function checkCurrencyCodes(entry: string, currencyCode: string): boolean {
  const [first, second] = entry.split('-')
  return (second || first).toLowerCase() === currencyCode.toLowerCase()
}

export const checkCurrencyCodesArray = (currencyCode: string, entries: string[]): boolean => entries.some((entry) => checkCurrencyCodes(entry, currencyCode))

/** Only the first blank goes: "my wallet" finds "My Wallet". */
export const unspacedLowercase = (text: string): string => text.replace(' ', '').toLowerCase()

export interface WalletFilter {
  searchText?: string
  /** "CODE" stands for every row of that currency, "PARENT-TOKEN" for the token of that chain alone, "CODE-CODE" for the chain's own coin. */
  allowedCurrencyCodes?: string[]
  excludeCurrencyCodes?: string[]
}

/** Makes the test whether a row of the wallet lists stays. Empty lists allow all and exclude none. */
export function checkFilterWallet({ searchText = '', allowedCurrencyCodes = [], excludeCurrencyCodes = [] }: WalletFilter) {
  const [allowed, excluded] = [allowedCurrencyCodes, excludeCurrencyCodes].map((codes) => new Set(codes.map((code) => code.toLowerCase())))
  const search = unspacedLowercase(searchText)

  return (name: string, fullCurrencyCode: string, currencyName: string): boolean => {
    const fullCode = fullCurrencyCode.toLowerCase()
    const code = getTokenPart(fullCode)
    const isIn = (codes: Set<string>) => codes.has(code) || codes.has(fullCode === code ? `${code}-${code}` : fullCode)
    if (allowed.size > 0 && !isIn(allowed)) return false
    if (isIn(excluded)) return false
    return search === '' || code.includes(search) || unspacedLowercase(name).includes(search) || unspacedLowercase(currencyName).includes(search)
  }
}

/** Of these codes the chains' own coins alone: a token may have any name. */
export const coinsOf = (codes: string[]): string[] => codes.map((code) => `${code}-${code}`)

/** "USDC" of "ETH-USDC", "ETH" of "ETH". */
const getTokenPart = (fullCurrencyCode: string): string => fullCurrencyCode.slice(fullCurrencyCode.indexOf('-') + 1)

/** By character codes: capitals come first. */
export const alphabeticalSort = <Key extends string | number>(a: Key, b: Key): number => (a < b ? -1 : a > b ? 1 : 0)
