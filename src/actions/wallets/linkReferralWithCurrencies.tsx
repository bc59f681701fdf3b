import { sprintf } from 'sprintf-js'

import type { ZelkAccount } from '../../../core-shim/types/account'
import { links } from '../../../platform/links'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import { showFullScreenSpinner } from '../../components/themed/showFullScreenSpinner'
import { getCreateWalletType } from '../../helpers/createWalletTypes'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import type { RootState } from '../../state/rootReducer'
import type { ThunkAction } from '../../state/thunk'

// "%BTC%" asks for an address, while the "%CE%" of "%CE%B1" is an escaped letter.
const placeholder = /%(?![a-f]{2}%)([a-z]+)%/gi

/** Opens a promotion's link with the user's addresses filled in. */
export const linkReferralWithCurrencies =
  (uri: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { isHere } = holdAccount(getState)
    try {
      const addresses = new Map<string, string>()
      for (const [, letters] of uri.matchAll(placeholder)) {
        const code = letters.toUpperCase()
        if (!addresses.has(code)) addresses.set(code, await getAddress(getState(), code))
        if (!isHere()) return
      }
      await links.open(uri.replace(placeholder, (text, letters: string) => addresses.get(letters.toUpperCase()) || text))
    } catch (error) {
      if (isHere()) showError(error)
    }
  }

async function getAddress({ core, ui }: RootState, currencyCode: string): Promise<string> {
  const wallet = Object.values(ui.wallets.byId).find((wallet) => wallet.currencyCode.toUpperCase() === currencyCode)
  return wallet?.receiveAddress.publicAddress ?? (await createWallet(core.account, currencyCode, ui.settings.defaultIsoFiat))
}

async function createWallet(account: ZelkAccount, currencyCode: string, fiatCurrencyCode: string): Promise<string> {
  const offer = getCreateWalletType(account, currencyCode)
  if (offer == null) throw new Error(strings.wallet_list_referral_link_currency_invalid)

  const answer = await OverlayHost.show<'ok' | 'cancel' | undefined>((bridge) => (
    <ButtonsModal
      bridge={bridge}
      buttons={{ ok: { label: strings.yes }, cancel: { label: strings.no } }}
      message={sprintf(strings.wallet_list_referral_link_ask_wallet_creation, currencyCode)}
      title={strings.fragment_create_wallet_create_wallet}
    />
  ))
  if (answer !== 'ok') throw new Error(strings.wallet_list_referral_link_cancelled_wallet_creation)

  const wallet = await showFullScreenSpinner(
    strings.wallet_list_referral_link_currency_loading,
    account.createCurrencyWallet(offer.walletType, { name: offer.currencyName, fiatCurrencyCode }),
  )
  return (await wallet.getReceiveAddress()).publicAddress
}
