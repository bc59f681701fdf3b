/*
 * Looks up what a wallet can hold, by currency code or by contract, and gives it as an `Asset`.
 * Both ways end in the same search through the custom tokens and then the plug-in's list. The
 * `find` functions give undefined for something unknown, the `get` functions throw.
 */
import type { CurrencyPlugin } from './CurrencyPlugin'
import type { ZelkMetaToken } from '../../core-shim/types/currencyInfo'

/** What the ledger counts: the chain's own currency, or a token by its contract. */
export interface Asset {
  code: string
  id: string // '' for the chain's own currency
  digits: number
}
export type Assets = ReturnType<typeof makeAssets>

export function tokenAsset({ currencyCode, contractAddress, denominations }: ZelkMetaToken): Asset {
  // The multiplier must be a power of ten written out: "100" has three characters, so 2 digits.
  const { multiplier } = denominations.find(({ name }) => name === currencyCode) ?? denominations[0]
  return { code: currencyCode, id: contractAddress.toLowerCase(), digits: multiplier.length - 1 }
}

/** Custom tokens come before those of the plug-in. */
export function makeAssets({ code, digits, currencyInfo }: CurrencyPlugin, getCustomTokens: () => ZelkMetaToken[]) {
  const own: Asset = { code, id: '', digits }
  const find = (test: (token: ZelkMetaToken) => boolean) => {
    // Custom tokens are asked for at every search, so a token added later is found without making
    // the assets again.
    const token = getCustomTokens().find(test) ?? currencyInfo.metaTokens.find(test)
    return token == null ? undefined : tokenAsset(token)
  }
  // No code means the chain's own currency, which also wins over a token with the same code.
  const findCode = (code: string | undefined) => (code == null || code === own.code ? own : find(({ currencyCode }) => currencyCode === code))

  const findId = (id: string) => (id === '' ? own : find(({ contractAddress }) => contractAddress.toLowerCase() === id.toLowerCase()))
  const need = (asset: Asset | undefined, name: string | undefined): Asset => {
    if (asset == null) throw new Error(`This wallet doesn't know ${name}`)
    return asset
  }

  return {
    own,
    find: findCode,
    findId,
    get: (code: string | undefined) => need(findCode(code), code),
    getById: (id: string) => need(findId(id), id),
  }
}
