import { selectExistingWallet } from './selectExistingWallet'
import type { ZelkReceiveAddress } from '../../../core-shim/types/uri'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { makeTurns } from '../../helpers/async'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'
import { refreshConnectedWallets } from '../fio/refreshConnectedWallets'
import { registerNotifications } from '../push/registerNotifications'
import { updateExchangeRates } from '../rates/updateExchangeRates'
import { getEnabledTokens, updateWalletsEnabledTokens } from '../tokens/enabledTokens'

const takeTurn = makeTurns()

/** Takes over the core's list of wallets. Of several at once, the last one counts. */
export const updateWalletsRequest = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { account, isHere } = holdAccount(getState)
  if (account.id == null) return
  const isNewest = takeTurn()
  const { activeWalletIds, archivedWalletIds, currencyWallets } = account
  if (activeWalletIds.length === Object.keys(currencyWallets).length) void dispatch(registerNotifications())

  const addresses = await Promise.all(Object.values(currencyWallets).map(readAddress))
  if (!isNewest() || !isHere()) return
  const { byId } = getState().ui.wallets
  const receiveAddresses = Object.fromEntries(addresses.map(([id, address]) => [id, address ?? byId[id]?.receiveAddress ?? { publicAddress: '' }]))
  dispatch({ type: 'CORE/WALLETS/UPDATE_WALLETS', data: { activeWalletIds, archivedWalletIds, currencyWallets, receiveAddresses } })
  dispatch(selectExistingWallet()) // only now do the scenes of an archived wallet know that they have to go
  void dispatch(refreshConnectedWallets(currencyWallets))

  // Before the settings are there nobody knows the user's currency and own tokens: the login goes on from here.
  if (getState().ui.settings.loginStatus == null) return
  const newIds = activeWalletIds.filter((id) => byId[id] == null)
  if (newIds.length > 0) void dispatch(updateExchangeRates())
  await dispatch(getEnabledTokens(...newIds))
  if (isHere()) updateWalletsEnabledTokens(getState)
}

async function readAddress(wallet: ZelkCurrencyWallet): Promise<[id: string, address?: ZelkReceiveAddress]> {
  try {
    return [wallet.id, await wallet.getReceiveAddress()]
  } catch (error) {
    console.log(`${wallet.id} - no receive address:`, String(error))
    return [wallet.id]
  }
}
