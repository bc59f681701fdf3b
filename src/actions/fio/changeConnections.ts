import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { updatePubAddressesForFioAddress } from '../../helpers/fio/connectedWallets'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'
import type { FioConnectWalletItem } from '../../state/types/fio'

interface Changes {
  walletsToConnect: FioConnectWalletItem[]
  walletsToDisconnect: FioConnectWalletItem[]
}

/** Publishes the addresses of wallets on a FIO address, and withdraws others. After a failure it tells what is left to do. */
export const changeConnections =
  (fioWallet: ZelkCurrencyWallet, fioAddress: string, changes: Changes): ThunkAction<Promise<Changes & { error?: Error }>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)

    async function run(items: FioConnectWalletItem[], isConnection: boolean) {
      const addresses = items.map(({ chainCode, currencyCode, id, publicAddress }) => ({ walletId: id, tokenCode: currencyCode, chainCode, publicAddress }))
      const { error, updatedCcWallets } = await updatePubAddressesForFioAddress(fioWallet, fioAddress, addresses, isConnection)
      // they are done in order
      const done = items.slice(0, updatedCcWallets.length)
      if (done.length > 0 && isHere()) {
        const ccWalletMap = Object.fromEntries(done.map(({ fullCurrencyCode, id }) => [fullCurrencyCode, isConnection ? id : '']))
        dispatch({ type: 'FIO/UPDATE_CONNECTED_WALLETS_FOR_FIO_ADDRESS', data: { fioAddress, ccWalletMap } })
      }
      return { error, rest: items.slice(done.length) }
    }
    const connected = await run(changes.walletsToConnect, true)
    const disconnected = await run(changes.walletsToDisconnect, false)
    return { error: connected.error ?? disconnected.error, walletsToConnect: connected.rest, walletsToDisconnect: disconnected.rest }
  }
