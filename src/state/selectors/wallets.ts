import { remember } from './remember'
import type { ZelkCurrencyInfo } from '../../../core-shim/types/currencyInfo'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { getCurrencyInfos } from '../../helpers/createWalletTypes'
import type { RootState } from '../rootReducer'
import type { GuiWallet } from '../types/wallets'

/** None while no wallet is selected, or while its record isn't there yet. */
export const getSelectedWallet = ({ ui }: RootState): GuiWallet | undefined => ui.wallets.byId[ui.wallets.selectedWalletId]
export const getSelectedCurrencyWallet = ({ core, ui }: RootState): ZelkCurrencyWallet | undefined => core.account.currencyWallets[ui.wallets.selectedWalletId]

/** Of the loaded wallets, each code once. */
export const getActiveWalletCurrencyCodes = remember(
  ({ core: { account } }) => [account.activeWalletIds, account.currencyWallets],
  ({ core: { account } }): string[] => {
    const codes = account.activeWalletIds.flatMap((id) => account.currencyWallets[id]?.currencyInfo.currencyCode ?? [])
    return [...new Set(codes)]
  },
)

/** In the order of the account's plug-ins. */
export const getActiveWalletCurrencyInfos = remember(
  (state) => [state.core.account.currencyConfig, getActiveWalletCurrencyCodes(state)],
  (state): ZelkCurrencyInfo[] => {
    const codes = getActiveWalletCurrencyCodes(state)
    return getCurrencyInfos(state.core.account).filter((info) => codes.includes(info.currencyCode))
  },
)

/** The owner of one of the user's FIO addresses, as far as it is known without asking the network. */
export function getWalletOfFioAddress({ ui }: RootState, fioAddress: string): ZelkCurrencyWallet | undefined {
  const walletId = ui.scenes.fioAddress.fioAddresses.find(({ name }) => name === fioAddress)?.walletId
  return ui.wallets.fioWallets.find(({ id }) => id === walletId)
}
