import { refreshConnectedWalletsForFioAddress } from '../../helpers/fio/connectedWallets'
import { refreshFioNames } from '../../helpers/fio/fioNames'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

let newest = 0

/** Loads the user's names, and which wallets the new ones are connected to. Only the newest answer counts. */
export const refreshAllFioAddresses = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { account, isHere } = holdAccount(getState)
  const number = ++newest
  const isNewest = () => isHere() && number === newest
  dispatch({ type: 'FIO/SET_FIO_ADDRESSES_PROGRESS' })
  let names
  try {
    names = await refreshFioNames(getState().ui.wallets.fioWallets)
  } catch (error) {
    const { fioAddresses } = getState().ui.scenes.fioAddress
    if (isNewest()) dispatch({ type: 'FIO/SET_FIO_ADDRESSES', data: { fioAddresses } }) // what was known stays, and nobody waits on
    throw error
  }
  const { fioAddresses, fioDomains, fioWalletsById } = names
  if (!isNewest()) return
  dispatch({ type: 'FIO/SET_FIO_DOMAINS', data: { fioDomains } })
  dispatch({ type: 'FIO/SET_FIO_ADDRESSES', data: { fioAddresses } })

  const wallets = Object.values(account.currencyWallets)
  for (const { name, walletId } of fioAddresses) {
    if (getState().ui.fio.connectedWalletsByFioAddress[name] != null) continue
    const ccWalletMap = await refreshConnectedWalletsForFioAddress(name, fioWalletsById[walletId], wallets)
    if (!isHere()) return
    dispatch({ type: 'FIO/UPDATE_CONNECTED_WALLETS_FOR_FIO_ADDRESS', data: { fioAddress: name, ccWalletMap } })
  }
}
