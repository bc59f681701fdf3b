import type { WcContractCall } from '../../../core-shim/types/otherMethods'
import { loadModule } from '../../../ui-kit/loadModule'
import { pageNotes } from '../../components/partners/pageNotes'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

/** Lets the user answer a dapp's call. */
export const showContractCall =
  (call: WcContractCall): ThunkAction<Promise<void>> =>
  async (_dispatch, getState) => {
    const { walletId } = call
    if (walletId == null) return
    const { isHere } = holdAccount(getState)
    const { WcSmartContractModal } = await loadModule(() => import('../../components/walletConnect/WcSmartContractModal'))
    if (!isHere()) return
    pageNotes.close()
    await OverlayHost.show((bridge) => <WcSmartContractModal bridge={bridge} {...call} walletId={walletId} />)
  }
