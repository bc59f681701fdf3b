import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { FIO_WALLET_TYPE } from '../../helpers/constants'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'
import { createCurrencyWallet } from '../wallets/createCurrencyWallet'

const running = new WeakMap<ZelkAccount, Promise<ZelkCurrencyWallet>>()

/** For whoever registers a name without having a FIO wallet. A second call during the first one gets the same wallet. */
export const createFioWallet = (): ThunkAction<Promise<ZelkCurrencyWallet>> => async (dispatch, getState) => {
  const { account } = getState().core
  const known = running.get(account) ?? Object.values(account.currencyWallets).find(({ type }) => type === FIO_WALLET_TYPE)
  if (known != null) return await known
  const { defaultIsoFiat } = getState().ui.settings
  const wallet = dispatch(createCurrencyWallet(strings.fio_address_register_default_fio_wallet_name, FIO_WALLET_TYPE, defaultIsoFiat))
  running.set(account, wallet)
  return await wallet.finally(() => running.delete(account))
}
