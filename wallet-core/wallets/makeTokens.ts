/*
 * Changes the stored lists of enabled codes and described tokens, then tells the wallet's
 * watchers. Each change waits for the state to be written before it calls getFunds, because
 * getFunds reads the balances to show from that same state.
 */
import { sameValue } from '../sameValue'
import type { WalletParts } from './WalletParts'
import type { CustomTokenInfo } from '../../core-shim/types/wallet'

/** The tokens that the wallet shows, and those that the user described. */
export function makeTokens({ setup: { plugin }, state, live, wallet, getFunds }: WalletParts) {
  async function change(job: (codes: string[]) => string[]) {
    // The set drops repeated codes and keeps the first place of each, so enabling DAI and USDC
    // while USDC is on gives USDC, DAI.
    await state.update(({ enabledTokens }) => ({ enabledTokens: [...new Set(job(enabledTokens))] }))
    live.change(wallet, getFunds())
  }
  return {
    getEnabledTokens: async () => state.get().enabledTokens,
    changeEnabledTokens: (codes: string[]) => change(() => codes),
    enableTokens: (codes: string[]) => change((enabled) => [...enabled, ...codes]),
    disableTokens: (codes: string[]) => change((enabled) => enabled.filter((code) => !codes.includes(code))),

    async addCustomToken({ currencyCode, currencyName, contractAddress, denominations, multiplier }: CustomTokenInfo) {
      // An empty list of units is replaced by a single one, named after the token's code.
      const units = denominations?.length > 0 ? denominations : [{ name: currencyCode, multiplier }]
      // Where the plugin has no chainId any text but an empty one passes; elsewhere the plugin
      // must be able to read it as an address.
      const isContract = plugin.chainId == null ? contractAddress !== '' : plugin.form.readAddress(contractAddress) != null
      if (!isContract) throw new Error('This is no address of a token’s contract')
      const token = { currencyCode, currencyName, contractAddress, denominations: units }
      // The same description given again changes nothing, while a new one replaces the older token
      // of the same code.
      await state.update(({ customTokens }) =>
        // Newest first: where two have the same contract, the later one counts.
        customTokens.some((known) => sameValue(known, token))
          ? {}
          : { customTokens: [token, ...customTokens.filter((known) => known.currencyCode !== currencyCode)] },
      )
      live.change(wallet, getFunds())
    },
  }
}
