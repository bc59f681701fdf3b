import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import type { ThunkAction } from '../../state/thunk'

/** The wallet type may name a key format: "wallet:bitcoin-bip49". */
export const createCurrencyWallet =
  (name: string, createWalletType: string, fiatCurrencyCode: string, importText?: string): ThunkAction<Promise<ZelkCurrencyWallet>> =>
  async (dispatch, getState) => {
    const [walletType, format] = createWalletType.split('-') as [string, 'bip44' | 'bip49' | undefined]
    return await getState().core.account.createCurrencyWallet(walletType, { name, fiatCurrencyCode, keyOptions: format == null ? {} : { format }, importText })
  }
