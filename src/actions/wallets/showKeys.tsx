import { clipboard } from '../../../platform/clipboard'
import { links } from '../../../platform/links'
import { ButtonsModal } from '../../components/themed/ButtonsModal'
import type { ButtonsModalButton } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { RawTextModal } from '../../components/themed/RawTextModal'
import { showToast } from '../../components/themed/showToast'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'
import { validatePassword } from '../account/validatePassword'

export const showSeed =
  (walletId: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const wallet = getState().core.account.currencyWallets[walletId]
    const isOwner = await dispatch(
      validatePassword({
        title: strings.fragment_wallets_get_seed_title,
        submitLabel: strings.fragment_wallets_get_seed_wallet,
        warning: strings.fragment_wallets_get_seed_warning_message,
      }),
    )
    if (!isOwner) return
    await OverlayHost.show<string | undefined>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={{ ok: { label: strings.string_ok_cap } }}
        message={wallet.displayPrivateSeed}
        title={strings.fragment_wallets_get_seed_wallet}
      />
    ))
  }

export const showRawKeys =
  (walletId: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { account } = getState().core
    const isOwner = await dispatch(
      validatePassword({
        title: strings.fragment_wallets_get_raw_keys_title,
        submitLabel: strings.string_get_raw_keys,
        warning: strings.fragment_wallets_get_raw_keys_warning_message,
      }),
    )
    if (!isOwner) return
    const info = account.allKeys.find(({ id }) => id === walletId)
    const text = info == null ? '' : JSON.stringify(info.keys, null, 2)
    await OverlayHost.show((bridge) => <RawTextModal disableCopy body={text} bridge={bridge} title={strings.string_raw_keys} />)
  }

/** The key that shows all of a wallet's payments, and spends none. */
export const showXPub =
  (walletId: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { currencyInfo, displayPublicSeed: xpub = '' } = getState().core.account.currencyWallets[walletId]
    const { xpubExplorer } = currencyInfo
    const buttons: { [key: string]: ButtonsModalButton } = { copy: { label: strings.fragment_request_copy_title, type: 'secondary' } }
    if (xpubExplorer != null) buttons.link = { label: strings.transaction_details_show_advanced_block_explorer, type: 'secondary' }

    const answer = await OverlayHost.show<string | undefined>((bridge) => (
      <ButtonsModal closeArrow bridge={bridge} buttons={buttons} message={xpub} title={strings.fragment_wallets_view_xpub} />
    ))
    if (answer === 'copy') {
      await clipboard.setText(xpub)
      showToast(strings.fragment_wallets_pubkey_copied_title)
    }
    if (answer === 'link' && xpubExplorer != null) await links.open(xpubExplorer.replace('%s', () => xpub))
  }
