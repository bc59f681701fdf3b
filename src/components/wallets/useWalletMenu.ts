import { Keyboard } from 'react-native'

import { loadModule } from '../../../ui-kit/loadModule'
import { usePendingPress } from '../../../ui-kit/usePendingPress'
import { useStore } from '../../state/hooks'

/** Opens a wallet's menu, which loads with the first press. */
export function useWalletMenu(walletId: string, currencyCode?: string): () => void {
  const { dispatch, getState } = useStore()
  const [, openMenu] = usePendingPress(async () => {
    const { account } = getState().core
    Keyboard.dismiss()
    const { showWalletListMenu } = await loadModule(() => import('../../actions/wallets/showWalletListMenu'))
    // without a network that may have taken until after the logout
    if (getState().core.account === account) await dispatch(showWalletListMenu(walletId, currencyCode))
  })
  return openMenu
}
