import { sendLogsRequest } from './sendLogsRequest'
import { loadMenu } from '../../../ui-kit/loadModule'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { showError } from '../../components/themed/showError'
import { showToast } from '../../components/themed/showToast'
import { strings } from '../../locales/strings'
import type { ThunkAction } from '../../state/thunk'

/** Asks what went wrong and sends it to the app's maker, with the log. Works before any login too. */
export const showSendLogsModal = (): ThunkAction<Promise<void>> => async (dispatch, getState) => {
  if (!getState().network.isConnected) return showError(strings.network_alert_title)

  async function handleSubmit(userMessage: string): Promise<true> {
    await dispatch(sendLogsRequest(userMessage))
    showToast(strings.settings_modal_send_logs_success)
    return true
  }
  const { TextInputModal } = await loadMenu(() => import('../../components/themed/TextInputModal'))
  void OverlayHost.show<string | undefined>((bridge) => (
    <TextInputModal
      bridge={bridge}
      inputLabel={strings.settings_modal_send_logs_label}
      returnKeyType="send"
      title={strings.settings_button_send_logs}
      onSubmit={handleSubmit}
    />
  ))
}
