import { showError } from '../../components/themed/showError'
import type { GetState } from '../../state/thunk'

const tokenChains = ['wallet:ethereum', 'wallet:rsk', 'wallet:fantom']

/** Tells the core which tokens the records show. Says nothing of a wallet without tokens: its file may have been unreadable. */
export function updateWalletsEnabledTokens(getState: GetState): void {
  const { core, ui } = getState()
  const hidden = new Set(ui.settings.customTokens.filter((token) => token.isVisible === false).map((token) => token.currencyCode))
  for (const wallet of Object.values(core.account.currencyWallets)) {
    const { enabledTokens = [] } = ui.wallets.byId[wallet.id] ?? {}
    if (!tokenChains.includes(wallet.type) || enabledTokens.length === 0) continue
    const codes = enabledTokens.filter((code) => !hidden.has(code))
    const [, ...known] = Object.keys(wallet.balances) // the chain's own currency comes first
    if (codes.join() !== known.join()) wallet.changeEnabledTokens(codes).catch(showError)
  }
}
