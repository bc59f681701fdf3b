import { ZelkWalletCallbackManager } from './ZelkWalletCallbackManager'
import { useSelector } from '../state/hooks'

/** Listens to every loaded wallet. */
export function ZelkWalletsCallbackManager() {
  const wallets = useSelector((state) => state.core.account.currencyWallets)
  return Object.values(wallets).map((wallet) => <ZelkWalletCallbackManager key={wallet.id} wallet={wallet} />)
}
