/*
 * Offers a list of countries, handing it the code already in the settings, and passes the answer
 * on twice: as a dispatched setting and as a change to the account's synced settings.
 */
import { CountryListModal } from '../../components/partners/CountryListModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { holdAccount } from '../../state/holdAccount'
import { changeSyncedSettings, updateSettings } from '../../state/settings/syncedSettings'
import type { ThunkAction } from '../../state/thunk'
import { updateOneSetting } from '../settings/updateOneSetting'

/** Asks where the user lives. */
export const chooseCountry = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { account, isHere } = holdAccount(getState)
  const known = getState().ui.settings.countryCode
  const countryCode = await OverlayHost.show<string | undefined>((bridge) => <CountryListModal bridge={bridge} countryCode={known} />)
  // The list may stay open for long, so the account is checked again; without it, or without a
  // choice, nothing changes.
  if (!countryCode || !isHere()) return
  dispatch(updateOneSetting({ countryCode }))
  await changeSyncedSettings(account, (settings) => updateSettings(settings, { countryCode }))
}
