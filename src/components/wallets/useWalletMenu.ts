import { Keyboard } from 'react-native'

import { loadMenu } from '../../../ui-kit/loadModule'
import { usePendingPress } from '../../../ui-kit/usePendingPress'
import { holdAccount } from '../../state/holdAccount'
import { useStore } from '../../state/hooks'
import { showError } from '../themed/showError'

/** Opens a wallet's menu, which loads with the first press. */
export function useWalletMenu(walletId: string, currencyCode?: string): () => void {
  const { dispatch, getState } = useStore()
  const [, openMenu] = usePendingPress(async () => {
    const { isHere } = holdAccount(getState)
    Keyboard.dismiss()
    const { showWalletListMenu } = await loadMenu(() => import('../../actions/wallets/showWalletListMenu'))
    // a slow network may have taken until after the logout
    if (isHere()) await dispatch(showWalletListMenu(walletId, currencyCode))
  }, showError)
  return openMenu
}
