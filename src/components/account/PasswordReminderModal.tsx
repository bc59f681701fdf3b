import { ScrollView } from 'react-native'

import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { useTextSubmit } from '../../../ui-kit/overlay/useTextSubmit'
import { strings } from '../../locales/strings'
import { Actions } from '../../navigation/Actions'
import { CHANGE_PASSWORD } from '../../navigation/sceneKeys'
import { holdAccount } from '../../state/holdAccount'
import { useStore } from '../../state/hooks'
import { useTheme } from '../../theme/themeContext'
import { MainButton } from '../themed/MainButton'
import { ModalCloseArrow } from '../themed/ModalCloseArrow'
import { ModalMessage } from '../themed/ModalMessage'
import { ModalTitle } from '../themed/ModalTitle'
import { showError } from '../themed/showError'
import { showToast } from '../themed/showToast'
import { ThemedModal } from '../themed/ThemedModal'
import { ZelkTextField } from '../themed/ZelkTextField'

/** Asks those who mostly log in without their password whether they still know it. */
export function PasswordReminderModal({ bridge }: { bridge: OverlayBridge }) {
  const { dispatch, getState } = useStore()
  const { rem } = useTheme()
  const { error, handleChange, handleSubmit, submitting, text } = useTextSubmit({ onSubmit: checkPassword, onAccept: close, onError: showError })

  async function checkPassword(password: string): Promise<true | string> {
    const { account, isHere } = holdAccount(getState)
    if (!(await account.checkPassword(password))) return strings.password_reminder_invalid
    if (isHere()) {
      dispatch({ type: 'PASSWORD_REMINDER_MODAL/CHECK_PASSWORD_SUCCESS' })
      showToast(strings.password_reminder_great_job)
    }
    return true
  }
  function close() {
    bridge.resolve(undefined)
  }
  function postpone() {
    dispatch({ type: 'PASSWORD_REMINDER/PASSWORD_REMINDER_POSTPONED' })
    close()
  }
  const handleCancel = () => submitting || postpone()
  function handleForgotten() {
    if (submitting) return
    close()
    dispatch({ type: 'PASSWORD_REMINDER_MODAL/REQUEST_CHANGE_PASSWORD' })
    Actions.jump(CHANGE_PASSWORD)
  }

  return (
    <ThemedModal bridge={bridge} onCancel={handleCancel} onClear={postpone}>
      <ModalTitle>{strings.password_reminder_remember_your_password}</ModalTitle>
      <ScrollView style={{ flexGrow: 0, maxHeight: rem(6.75) }}>
        <ModalMessage>{strings.password_reminder_you_will_need_your_password}</ModalMessage>
        <ModalMessage>{strings.password_reminder_enter_password_below}</ModalMessage>
      </ScrollView>
      <ZelkTextField
        autoCapitalize="none"
        autoCorrect={false}
        error={error}
        label={strings.password}
        returnKeyType="go"
        secureTextEntry
        value={text}
        onChangeText={handleChange}
        onSubmitEditing={handleSubmit}
      />
      <MainButton busy={submitting} label={strings.password_reminder_check_password} marginRem={0.5} onPress={handleSubmit} />
      <MainButton label={strings.password_reminder_forgot_password} marginRem={0.5} type="secondary" onPress={handleForgotten} />
      <ModalCloseArrow onPress={handleCancel} />
    </ThemedModal>
  )
}
