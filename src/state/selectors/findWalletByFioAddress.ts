import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { findWalletByFioAddress as findAmongWallets } from '../../helpers/fio/fioNames'
import type { RootState } from '../rootReducer'

/** The user's wallet that holds a FIO address. */
export const findWalletByFioAddress = (state: RootState, fioAddress: string): Promise<ZelkCurrencyWallet | null> =>
  findAmongWallets(state.ui.wallets.fioWallets, fioAddress)
