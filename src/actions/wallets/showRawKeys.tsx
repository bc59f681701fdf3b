import { OverlayHost } from '../../components/themed/OverlayHost'
import { RawTextModal } from '../../components/themed/RawTextModal'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'
import { validatePassword } from '../account/validatePassword'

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
