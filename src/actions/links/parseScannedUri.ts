import { launchDeepLink } from './launchDeepLink'
import { openPaymentText } from './openPaymentText'
import { parseDeepLink } from '../../helpers/parseDeepLink'
import type { ThunkAction } from '../../state/thunk'

/** Does what a scanned or typed text asks for, with the selected wallet. Title and message replace those of "Invalid Address". */
export const parseScannedUri =
  (text: string, title?: string, message?: string): ThunkAction<Promise<void>> =>
  async (dispatch) => {
    if (text === '') return
    const link = parseDeepLink(text)
    if (link.type === 'other') await dispatch(openPaymentText(link.uri, title, message))
    else dispatch(launchDeepLink(link))
  }

/** The same for a scanner that may report a code more than once. */
export const qrCodeScanned =
  (text: string): ThunkAction<Promise<void>> =>
  async (dispatch, getState) => {
    if (!getState().ui.scenes.scan.scanEnabled) return
    dispatch({ type: 'DISABLE_SCAN' })
    await dispatch(parseScannedUri(text))
  }
