import { mergeDenominations } from './mergeDenominations'
import { mergeSettings } from './mergeSettings'
import type { ZelkAccount } from '../../../core-shim/types/account'
import { deviceLocale } from '../../../platform/deviceLocale'
import { getCurrencyInfos } from '../../helpers/createWalletTypes'
import { getSpecialCurrencyInfo } from '../../helpers/specialCurrencyInfo'
import type { RootState } from '../../state/rootReducer'
import { getLocalSettings, LOCAL_ACCOUNT_DEFAULTS, LOCAL_ACCOUNT_TYPES, setLocalSettings } from '../../state/settings/localSettings'
import { getSyncedSettings, setDefaultFiatRequest } from '../../state/settings/syncedSettings'
import type { GetState } from '../../state/thunk'
import type { AccountInitData } from '../../state/types/AccountInitData'
import type { MostRecentWallet } from '../../state/types/wallets'

/** All that the first scene needs to know of an account. */
export async function readInitData(account: ZelkAccount, getState: GetState): Promise<AccountInitData> {
  const [synced, loaded, pinLoginEnabled] = await Promise.all([
    getSyncedSettings(account),
    getLocalSettings(account),
    getState().core.context.pinLoginEnabled(account.username),
  ])
  const { finalSettings: local, isOverwriteNeeded } = mergeSettings(loaded, LOCAL_ACCOUNT_DEFAULTS, LOCAL_ACCOUNT_TYPES)
  if (isOverwriteNeeded) setLocalSettings(account, local).catch((error) => console.log('Failed to repair the settings', String(error)))

  if (account.newAccount) {
    const [currency = ''] = deviceLocale.currencies
    const defaultFiat = currency.length >= 3 ? currency : 'USD'
    Object.assign(synced, { defaultFiat, defaultIsoFiat: `iso:${defaultFiat}` })
    setDefaultFiatRequest(account, defaultFiat).catch((error) => console.log('Failed to save the currency', String(error)))
  }

  const { activeWalletIds, archivedWalletIds } = account
  const { currencyCode, id: walletId } = findSelection(account, synced.mostRecentWallets, getState())
  const denominationSettings = mergeDenominations(account, getState().ui.settings.denominationSettings, synced)
  return { ...synced, ...local, account, activeWalletIds, archivedWalletIds, walletId, currencyCode, pinLoginEnabled, denominationSettings }
}

/** The last selection that is still there, or the first wallet. */
function findSelection(account: ZelkAccount, mostRecentWallets: MostRecentWallet[], { ui }: RootState): MostRecentWallet {
  const { activeWalletIds, allKeys } = account
  const typeOf = (walletId: string) => allKeys.find(({ id }) => id === walletId)?.type
  const isUsable = ({ id }: MostRecentWallet) =>
    activeWalletIds.includes(id) &&
    (!getSpecialCurrencyInfo(typeOf(id)).isAccountActivationRequired || ui.wallets.byId[id]?.receiveAddress.publicAddress !== '')

  const [first = ''] = activeWalletIds
  const currencyInfo = getCurrencyInfos(account).find(({ walletType }) => walletType === typeOf(first))
  return mostRecentWallets.find(isUsable) ?? { id: first, currencyCode: currencyInfo?.currencyCode ?? '' }
}
