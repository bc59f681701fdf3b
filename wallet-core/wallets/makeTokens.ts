import type { WalletParts } from './WalletParts'
import type { CustomTokenInfo } from '../../core-shim/types/wallet'

/** The tokens that the wallet shows, and those that the user described. */
export function makeTokens({ state, live, wallet, getBalances }: WalletParts) {
  async function change(job: (codes: string[]) => string[]) {
    await state.update(({ enabledTokens }) => ({ enabledTokens: [...new Set(job(enabledTokens))] }))
    live.change(wallet, { balances: getBalances() })
  }
  return {
    getEnabledTokens: async () => state.get().enabledTokens,
    changeEnabledTokens: (codes: string[]) => change(() => codes),
    enableTokens: (codes: string[]) => change((enabled) => [...enabled, ...codes]),
    disableTokens: (codes: string[]) => change((enabled) => enabled.filter((code) => !codes.includes(code))),

    async addCustomToken({ currencyCode, currencyName, contractAddress, denominations, multiplier }: CustomTokenInfo) {
      const units = denominations?.length > 0 ? denominations : [{ name: currencyCode, multiplier }]
      const token = { currencyCode, currencyName, contractAddress, denominations: units }
      await state.update(({ customTokens }) => ({ customTokens: [...customTokens.filter((known) => known.currencyCode !== currencyCode), token] }))
      live.change(wallet, { balances: getBalances() })
    },
  }
}
