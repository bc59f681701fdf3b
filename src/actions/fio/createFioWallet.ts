import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { FIO_WALLET_TYPE } from '../../helpers/constants'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'
import { createCurrencyWallet } from '../wallets/createCurrencyWallet'

/** For whoever registers a name without having a FIO wallet. */
export const createFioWallet = (): ThunkAction<Promise<ZelkCurrencyWallet>> => async (dispatch, getState) =>
  await dispatch(createCurrencyWallet(strings.fio_address_register_default_fio_wallet_name, FIO_WALLET_TYPE, getState().ui.settings.defaultIsoFiat))
