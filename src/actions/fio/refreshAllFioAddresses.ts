import type { ZelkAccount } from '../../../core-shim/types/account'
import { makeTurns } from '../../helpers/async'
import { refreshConnectedWalletsForFioAddress } from '../../helpers/fio/connectedWallets'
import { refreshFioNames } from '../../helpers/fio/fioNames'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'
import type { FioAddress } from '../../state/types/fio'

const takeTurn = makeTurns()
let running = Promise.resolve()

/** Resolves once the user's names are in the state, or stay as they were after a failure. What new names are connected to follows. */
export const refreshAllFioAddresses = (): ThunkAction<Promise<void>> => (dispatch) => (running = dispatch(loadNames(takeTurn())))

const loadNames =
  (isNewest: () => boolean): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account, isHere } = holdAccount(getState)
    dispatch({ type: 'FIO/SET_FIO_ADDRESSES_PROGRESS' })
    const names = await refreshFioNames(getState().ui.wallets.fioWallets).catch((error: unknown) =>
      console.log(`Could not load the FIO names: ${String(error)}`),
    )
    if (!isHere()) return
    if (!isNewest()) return await running // the names aren't there before that
    if (names != null) dispatch({ type: 'FIO/SET_FIO_DOMAINS', data: { fioDomains: names.fioDomains } })
    const { fioAddresses } = names ?? getState().ui.scenes.fioAddress
    dispatch({ type: 'FIO/SET_FIO_ADDRESSES', data: { fioAddresses } })
    if (names != null) void dispatch(connectNewNames(account, fioAddresses))
  }

const connectNewNames =
  (account: ZelkAccount, fioAddresses: FioAddress[]): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const wallets = Object.values(account.currencyWallets)
    for (const { name, walletId } of fioAddresses) {
      const fioWallet = account.currencyWallets[walletId]
      if (fioWallet == null || getState().ui.fio.connectedWalletsByFioAddress[name] != null) continue
      const ccWalletMap = await refreshConnectedWalletsForFioAddress(name, fioWallet, wallets)
      if (!isHere()) return
      dispatch({ type: 'FIO/UPDATE_CONNECTED_WALLETS_FOR_FIO_ADDRESS', data: { fioAddress: name, ccWalletMap } })
    }
  }
