import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { FIO_WALLET_TYPE } from '../../helpers/constants'
import { strings } from '../../locales/strings'
import { runOnce } from '../../state/runningActions'
import type { ThunkAction } from '../../state/thunk'
import { createCurrencyWallet } from '../wallets/createCurrencyWallet'

/** For whoever registers a name without having a FIO wallet. A second call during the first one gets the same wallet. */
export const createFioWallet = (): ThunkAction<Promise<ZelkCurrencyWallet | undefined>> =>
  runOnce('create a FIO wallet', async (dispatch, getState) => {
    const { core, ui } = getState()
    const known = Object.values(core.account.currencyWallets).find(({ type }) => type === FIO_WALLET_TYPE)
    return known ?? (await dispatch(createCurrencyWallet(strings.fio_address_register_default_fio_wallet_name, FIO_WALLET_TYPE, ui.settings.defaultIsoFiat)))
  })
