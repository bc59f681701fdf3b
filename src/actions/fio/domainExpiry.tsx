import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { FioExpiredModal } from '../../components/fio/FioExpiredModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import {
  getExpiredSoonFioDomains,
  getFioExpiredCheckFromFileStore,
  isExpired,
  needToCheckExpired,
  setFioExpiredCheckToFileStore,
} from '../../helpers/fio/fioExpiry'
import { refreshFioNames } from '../../helpers/fio/fioNames'
import { Actions } from '../../navigation/Actions'
import { FIO_DOMAIN_SETTINGS } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'
import type { FioDomain } from '../../state/types/fio'

const firstPause = 5000
const pause = 30000

/** Keeps no process alive: tests end while an account is still open. */
const rest = (milliseconds: number) =>
  new Promise((resolve) => {
    const timer: unknown = setTimeout(resolve, milliseconds)
    ;(timer as { unref?: () => void }).unref?.()
  })

/** From a login to its end, or to its one reminder: looks for domains that are about to expire. */
export const expiredFioNamesCheckDates = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { isHere } = holdAccount(getState)
  const checks = await getFioExpiredCheckFromFileStore(getState().core.fileStore)
  if (!isHere()) return
  dispatch({ type: 'FIO/SET_LAST_EXPIRED_CHECKS', data: checks })
  await rest(firstPause)
  while (isHere() && !getState().ui.fio.expireReminderShown) {
    await dispatch(refreshNamesToCheckExpired())
    await rest(pause)
  }
}

/** Each FIO wallet is looked at once in a login. */
export const refreshNamesToCheckExpired = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { isHere } = holdAccount(getState)
  const { expiredLastChecks, walletsCheckedForExpired } = getState().ui.fio
  const wallets = getState().ui.wallets.fioWallets.filter(({ id }) => !walletsCheckedForExpired[id])
  if (wallets.length === 0) return
  try {
    const { fioDomains, fioWalletsById } = await refreshFioNames(wallets)
    if (!isHere()) return
    await dispatch(
      checkExpiredFioDomains(
        fioDomains.filter(({ name }) => needToCheckExpired(expiredLastChecks, name)),
        fioWalletsById,
      ),
    )
  } catch (error) {
    console.log(`Could not look for domains that expire: ${String(error)}`)
  }
}

/** Reminds of the first domain that expires soon. The others wait for later logins. */
export const checkExpiredFioDomains =
  (fioDomains: FioDomain[], fioWalletsById: { [walletId: string]: ZelkCurrencyWallet }): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    const { fileStore } = getState().core
    const { expiredLastChecks, walletsCheckedForExpired } = getState().ui.fio
    const checked = Object.fromEntries(Object.keys(fioWalletsById).map((id) => [id, true as const]))
    dispatch({ type: 'FIO/WALLETS_CHECKED_FOR_EXPIRED', data: { ...walletsCheckedForExpired, ...checked } })

    const [domain] = getExpiredSoonFioDomains(fioDomains)
    if (domain == null) return
    await showFioExpiredModal(fioWalletsById[domain.walletId], domain, isHere)
    const checks = { ...expiredLastChecks, [domain.name]: new Date() }
    void setFioExpiredCheckToFileStore(checks, fileStore)
    if (!isHere()) return
    dispatch({ type: 'FIO/SET_LAST_EXPIRED_CHECKS', data: checks })
    dispatch({ type: 'FIO/EXPIRED_REMINDER_SHOWN', data: true })
  }

/** Leads to the renewal of a domain that expires soon, or has expired. */
export async function showFioExpiredModal(fioWallet: ZelkCurrencyWallet, fioDomain: FioDomain, isHere: () => boolean): Promise<void> {
  const { expiration, isPublic, name } = fioDomain
  const isRenewed = await OverlayHost.show<boolean>((bridge) => <FioExpiredModal bridge={bridge} fioName={name} isExpired={isExpired(expiration)} />)
  if (isRenewed && isHere()) Actions.push(FIO_DOMAIN_SETTINGS, { showRenew: true, fioWallet, fioDomainName: name, isPublic, expiration })
}
