import { sprintf } from 'sprintf-js'

import { showSplitWalletModal } from './showSplitWalletModal'
import { walletMenuActions } from './walletMenuActions'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { getWalletIcon } from '../../components/wallets/getWalletIcon'
import { WalletListMenuModal } from '../../components/wallets/WalletListMenuModal'
import { getCurrencyInfos } from '../../helpers/createWalletTypes'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import { WALLET_LIST_MENU } from '../../helpers/walletListMenu'
import type { WalletListMenuRow, WalletMenuChoice, WalletMenuValue } from '../../helpers/walletListMenu'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

interface Option {
  label: string
  value: WalletMenuChoice
  action?: ThunkAction<unknown>
}

const loadingMenu: Array<{ label: string; value: WalletMenuValue }> = [
  { label: strings.string_get_raw_keys, value: 'getRawKeys' },
  { label: strings.string_archive_wallet, value: 'rawDelete' },
]
const tokenOptions: WalletMenuValue[] = ['resync', 'exportWalletTransactions']

/** Offers what can be done with a wallet or with one of its tokens, and does it. A wallet that is still loading has no code yet. */
export const showWalletListMenu =
  (walletId: string, currencyCode?: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    const wallet = getState().ui.wallets.byId[walletId]
    const isToken = currencyCode !== wallet?.currencyCode

    function isOffered({ currencyCodes, value }: WalletListMenuRow): boolean {
      if (isToken) return tokenOptions.includes(value)
      return currencyCodes == null || currencyCodes.includes(wallet.currencyCode)
    }
    const menu = currencyCode == null ? loadingMenu : WALLET_LIST_MENU.filter(isOffered)
    const options = menu.map((option): Option => ({ ...option, action: walletMenuActions[option.value]?.(walletId, currencyCode ?? '') }))
    if (currencyCode != null && !isToken) options.unshift(...(await listSplits(account, walletId)))
    if (!isHere()) return

    const chosen = await OverlayHost.show<WalletMenuChoice | undefined>((bridge) => (
      <WalletListMenuModal
        bridge={bridge}
        currencyCode={currencyCode}
        image={currencyCode == null ? undefined : getWalletIcon(wallet, currencyCode)}
        options={options.filter(({ action }) => action != null)}
        walletName={wallet?.name}
      />
    ))
    const action = options.find(({ value }) => value === chosen)?.action
    // another tab may have archived the wallet meanwhile
    if (action != null && account.activeWalletIds.includes(walletId)) void dispatch(action)
  }

/** The menu does without them when the core can't tell. */
async function listSplits(account: ZelkAccount, walletId: string): Promise<Option[]> {
  try {
    const walletTypes = await account.listSplittableWalletTypes(walletId)
    return walletTypes.flatMap((walletType) => {
      const info = getCurrencyInfos(account).find((currencyInfo) => currencyInfo.walletType === walletType)
      if (info == null || getSpecialCurrencyInfo(info.pluginId).isSplittingDisabled) return []
      const label = sprintf(strings.string_split_wallet, info.displayName)
      return { label, value: `split ${walletType}`, action: showSplitWalletModal(walletId, walletType) }
    })
  } catch (error) {
    console.log(String(error))
    return []
  }
}
