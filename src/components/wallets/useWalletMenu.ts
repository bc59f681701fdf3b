import { Keyboard } from 'react-native'

import { loadModule } from '../../../ui-kit/loadModule'
import { useDispatch } from '../../state/hooks'

/** Opens a wallet's menu, which loads with the first press. */
export function useWalletMenu(walletId: string, currencyCode?: string): () => Promise<void> {
  const dispatch = useDispatch()
  return async () => {
    Keyboard.dismiss()
    const { showWalletListMenu } = await loadModule(() => import('../../actions/wallets/showWalletListMenu'))
    await dispatch(showWalletListMenu(walletId, currencyCode))
  }
}
