import { ButtonsModal } from '../../components/themed/ButtonsModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

/** Asks about a device that wants two-factor protection switched off. Only a button decides: whoever turns away is asked again. */
export const showReEnableOtpModal = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  const { account } = getState().core
  if (account.otpResetDate == null) return
  const run = (change: () => Promise<void>) => async () => {
    await change()
    return true
  }
  await OverlayHost.show<'confirm' | 'cancel' | undefined>((bridge) => (
    <ButtonsModal
      bridge={bridge}
      buttons={{
        confirm: { label: strings.otp_keep, onPress: run(() => account.cancelOtpReset()) },
        cancel: { label: strings.otp_disable, onPress: run(() => account.disableOtp()) },
      }}
      message={strings.otp_modal_reset_description}
      title={strings.title_otp_keep_modal}
    />
  ))
}
