import { offerBundledTxs } from './offerBundledTxs'
import { refreshAllFioAddresses } from './refreshAllFioAddresses'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showError } from '../../components/themed/showError'
import { showToast } from '../../components/themed/showToast'
import { updatePubAddressesForFioAddress } from '../../helpers/fio/connectedWallets'
import { FIO_NO_BUNDLED_ERR_CODE, FioError } from '../../helpers/fio/FioError'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import { runOnce } from '../../state/runningActions'
import type { ThunkAction } from '../../state/thunk'
import type { FioConnectWalletItem } from '../../state/types/fio'

export interface Changes {
  walletsToConnect: FioConnectWalletItem[]
  walletsToDisconnect: FioConnectWalletItem[]
}

const listKeys = (items: FioConnectWalletItem[]) =>
  items
    .map(({ key }) => key)
    .sort()
    .join(' ')
/** The same in whichever order the wallets were chosen. */
export const getConnectionName = (fioAddress: string, { walletsToConnect, walletsToDisconnect }: Changes): string =>
  `connect ${fioAddress} to ${listKeys(walletsToConnect)} and not to ${listKeys(walletsToDisconnect)}`

/** Publishes the addresses of wallets on a FIO address, and withdraws others. Resolves what is left to do after a failure. */
export const changeConnections = (fioWallet: ZelkCurrencyWallet, fioAddress: string, changes: Changes): ThunkAction<Promise<Changes | undefined>> =>
  runOnce(getConnectionName(fioAddress, changes), async (dispatch, getState) => {
    const { isSameUser } = holdAccount(getState)

    async function run(items: FioConnectWalletItem[], isConnection: boolean) {
      const addresses = items.map(({ chainCode, currencyCode, id, publicAddress }) => ({ walletId: id, tokenCode: currencyCode, chainCode, publicAddress }))
      const { error, updatedCcWallets } = await updatePubAddressesForFioAddress(fioWallet, fioAddress, addresses, isConnection)
      // they are done in order
      const done = items.slice(0, updatedCcWallets.length)
      if (done.length > 0 && isSameUser()) {
        const ccWalletMap = Object.fromEntries(done.map(({ fullCurrencyCode, id }) => [fullCurrencyCode, isConnection ? id : '']))
        dispatch({ type: 'FIO/UPDATE_CONNECTED_WALLETS_FOR_FIO_ADDRESS', data: { fioAddress, ccWalletMap } })
      }
      return { error, rest: items.slice(done.length) }
    }
    const connected = await run(changes.walletsToConnect, true)
    const disconnected = await run(changes.walletsToDisconnect, false)
    const error = connected.error ?? disconnected.error
    if (isSameUser()) {
      void dispatch(refreshAllFioAddresses()) // it cost bundled transactions
      if (error == null) showToast(changes.walletsToConnect.length > 0 ? strings.fio_connect_wallets_success : strings.fio_disconnect_wallets_success)
      else if (error instanceof FioError && error.code === FIO_NO_BUNDLED_ERR_CODE) void offerBundledTxs(fioWallet, fioAddress)
      else showError(error)
    }
    return { walletsToConnect: connected.rest, walletsToDisconnect: disconnected.rest }
  })
