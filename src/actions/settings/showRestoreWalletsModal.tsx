import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { strings } from '../../locales/strings'
import { holdScene } from '../../navigation/Actions'
import { WALLET_LIST } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

/** Brings back every wallet that was archived or deleted: the account still has their keys. */
export const showRestoreWalletsModal = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { account, isHere } = holdAccount(getState)
  const scene = holdScene()
  const answer = await OverlayHost.show<'confirm' | 'cancel' | undefined>((bridge) => (
    <ButtonsModal
      bridge={bridge}
      buttons={{ confirm: { label: strings.restore_wallets_modal_confirm }, cancel: { label: strings.restore_wallets_modal_cancel } }}
      message={strings.restore_wallets_modal_description}
      title={strings.restore_wallets_modal_title}
    />
  ))
  if (answer !== 'confirm') return
  const hidden = account.allKeys.filter(({ archived, deleted }) => archived || deleted)
  await Promise.all(hidden.map(({ id }) => account.changeWalletStates({ [id]: { archived: false, deleted: false } })))
  if (isHere()) scene.jump(WALLET_LIST)
}
