import type { WcContractCall } from '../../../core-shim/types/otherMethods'
import { OverlayHost } from '../../components/themed/OverlayHost'

/** Lets the user answer a dapp's call. */
export async function showContractCall(call: WcContractCall): Promise<void> {
  const { walletId } = call
  if (walletId == null) return
  const { WcSmartContractModal } = await import('../../components/walletConnect/WcSmartContractModal')
  await OverlayHost.show((bridge) => <WcSmartContractModal bridge={bridge} {...call} walletId={walletId} />)
}
