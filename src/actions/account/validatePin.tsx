/*
 * Asks for the account's PIN in a modal and turns the outcome into a boolean. refusePin does the
 * checking, and its verdict is reshaped here into the true or message that the modal's onSubmit
 * returns.
 */
import { refusePin } from './refusePin'
import { readTypedNumber } from '../../../ui-kit/readTypedNumber'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { TextInputModal } from '../../components/themed/TextInputModal'
import { strings } from '../../locales/strings'
import { holdAccount } from '../../state/holdAccount'
import type { ThunkAction } from '../../state/thunk'

/** True once the user has typed the account's PIN. */
export const validatePin = (): ThunkAction<Promise<boolean>> => async (dispatch, getState) => {
  const { account } = holdAccount(getState)
  // An accepted PIN has no refusal, so the missing message becomes true. Of a lock-out only the
  // text is passed on.
  const handleSubmit = async (pin: string): Promise<true | string> => (await refusePin(account, readTypedNumber(pin)))?.message ?? true
  const pin = await OverlayHost.show<string | undefined>((bridge) => (
    <TextInputModal secureTextEntry bridge={bridge} keyboardType="numeric" returnKeyType="done" title={strings.four_digit_pin} onSubmit={handleSubmit} />
  ))
  return pin != null
}
