import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { makeTurns, snooze } from '../../helpers/async'
import { FIO_WALLET_TYPE } from '../../helpers/constants'
import { refreshConnectedWalletsForFioAddress } from '../../helpers/fio/connectedWallets'
import { getFioMethods } from '../../helpers/fio/fioActions'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

const pause = 1000 // the list of wallets changes several times in a row, and its rows come first

const takeTurn = makeTurns()

/** Finds out which wallets each of the user's FIO addresses leads to. Never fails; a newer list of wallets ends it. */
export const refreshConnectedWallets =
  (currencyWallets: { [walletId: string]: ZelkCurrencyWallet }): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const wallets = Object.values(currencyWallets)
    const fioWallets = wallets.filter(({ type }) => type === FIO_WALLET_TYPE)
    const { isHere } = holdAccount(getState)
    const isNewest = takeTurn()
    const isWanted = () => isHere() && isNewest()
    if (fioWallets.length === 0) return
    await snooze(pause)
    try {
      for (const fioWallet of fioWallets) {
        if (!isWanted()) return
        for (const fioAddress of await getFioMethods(fioWallet).getFioAddressNames()) {
          if (!isWanted()) return
          const ccWalletMap = await refreshConnectedWalletsForFioAddress(fioAddress, fioWallet, wallets)
          if (!isWanted()) return
          dispatch({ type: 'FIO/UPDATE_CONNECTED_WALLETS_FOR_FIO_ADDRESS', data: { fioAddress, ccWalletMap } })
          await snooze(0) // fingers come first
        }
      }
    } catch (error) {
      console.log(`Could not refresh the connected wallets: ${String(error)}`)
    }
  }
