import type { WalletConnectMethods } from '../../../core-shim/types/otherMethods'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'

type WcWallet = ZelkCurrencyWallet & { otherMethods: WalletConnectMethods }

/** Whether dapps can connect to a wallet. */
export const isWcWallet = (wallet?: ZelkCurrencyWallet): wallet is WcWallet => wallet?.otherMethods.wcConnect != null
export const findWcWallets = (wallets: { [walletId: string]: ZelkCurrencyWallet }): WcWallet[] => Object.values(wallets).filter(isWcWallet)
