import type { ZelkAccount } from '../../core-shim/types/account'

const record: Pick<ZelkAccount, 'activeWalletIds' | 'currencyConfig' | 'currencyWallets'> = { activeWalletIds: [], currencyConfig: {}, currencyWallets: {} }

/** Stands in the state while nobody is logged in. It has no `id`, no `loggedIn` and no methods: readers tell it by that. */
export const emptyAccountRecord = record as ZelkAccount
