import type { ZelkCurrencyWallet } from '../../core-shim/types/wallet'
import type { Assets } from '../currencies/assets'
import type { WalletKeys } from '../currencies/keys/makeKeys'
import type { Owner } from '../network/Holding'
import type { makeWatchable } from '../watchable'
import type { openDetails } from './details'
import type { makeLedgerView } from './ledgerView'
import type { WalletSetup } from './WalletSetup'
import type { openWalletState } from './walletState'

/** What the parts of one wallet share. */
export interface WalletParts {
  setup: WalletSetup
  keys: WalletKeys
  owner: Owner // as the ledger knows the wallet
  state: Awaited<ReturnType<typeof openWalletState>>
  details: ReturnType<typeof openDetails>
  assets: Assets
  view: ReturnType<typeof makeLedgerView>
  live: ReturnType<typeof makeWatchable>
  wallet: ZelkCurrencyWallet
  /** What the wallet shows of the money it has. */
  getFunds(): Pick<ZelkCurrencyWallet, 'balances' | 'stakingStatus'>
  /** Says when the address to receive at is another one. */
  tellAddress(): void
}
