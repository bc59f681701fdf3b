/*
 * Saves password recovery on the open account, or deletes it. A modal first shows the questions
 * with their answers; its buttons then call changeRecovery, which yields the recovery key, and
 * pass that key on by mail or share. Both ways, and disabling too, end in onComplete, but only
 * once the earlier steps have succeeded.
 */
import { Platform } from 'react-native'

import { sendRecoveryEmail, shareRecovery } from './recoveryToken'
import { showButtons } from '../../components/themed/showButtons'
import { showTextInput } from '../../components/themed/showTextInput'
import { MessageText, Strong } from '../../components/themed/ThemedText'
import { strings } from '../../locales/strings'
import { getAccount } from '../../state/account'
import type { ThunkAction } from '../../state/thunk'

const okButton = { ok: { label: strings.ok } }

/** Saves questions and answers once the user has read them again, and hands them the key without which they open nothing. */
export const confirmRecovery =
  (questions: string[], answers: string[]): ThunkAction<Promise<void>> =>
  async (_dispatch, getState, { onComplete }) => {
    const account = getAccount(getState())

    async function handleEnableEmail(): Promise<boolean> {
      // Asked before anything is saved, so leaving out the address keeps the recovery set-up as it
      // was.
      const address = await askForAddress()
      if (address == null) return false
      const recoveryKey = await account.changeRecovery(questions, answers)
      if (!account.loggedIn) return false // nobody else may see the key
      try {
        // The new answers are already saved here. An unsent mail only skips onComplete, and
        // another press saves them again and takes the key from that call.
        if (!(await sendRecoveryEmail(address, account.username, recoveryKey))) return false
      } catch (error) {
        // Only mail failures end up here; a rejected changeRecovery lies outside this try and goes
        // on to the caller.
        console.log(String(error))
        await showButtons({ title: strings.send_email_error_header, message: strings.email_error_modal, buttons: okButton })
        return false
      }
      onComplete()
      return true
    }
    async function handleEnableShare(): Promise<boolean> {
      const recoveryKey = await account.changeRecovery(questions, answers)
      if (!account.loggedIn) return false
      await shareRecovery(account.username, recoveryKey)
      onComplete()
      return true
    }

    // Pairs go by position: answers[0] stands under questions[0], so both arrays must have the
    // same order.
    await showButtons<string>({
      title: strings.confirm_recovery_questions,
      children: questions.map((question, slot) => [
        <MessageText key={`question${slot}`}>{question}</MessageText>,
        <MessageText key={`answer${slot}`}>
          <Strong>{answers[slot]}</Strong>
        </MessageText>,
      ]),
      buttons: {
        // elsewhere nobody tells whether the mail was sent
        ...(Platform.OS === 'ios' ? { email: { label: strings.confirm_email, onPress: handleEnableEmail } } : undefined),
        share: { label: strings.confirm_share, onPress: handleEnableShare },
        cancel: { label: strings.cancel, type: 'secondary' },
      },
    })
  }

const askForAddress = () =>
  showTextInput({
    title: strings.save_recovery_token,
    message: strings.recovery_instructions_complete,
    inputLabel: strings.email_address,
    submitLabel: strings.next_label,
    autoCapitalize: 'none',
    autoCorrect: false,
    keyboardType: 'email-address',
    returnKeyType: 'go',
  })

export const disableRecovery =
  (onDisabled: () => void): ThunkAction<Promise<void>> =>
  async (_dispatch, getState, { onComplete }) => {
    // If this rejects, neither callback runs. Otherwise onDisabled runs before the message is
    // shown, and onComplete waits for its end.
    await getAccount(getState()).deleteRecovery()
    onDisabled()
    await showButtons({ message: strings.recovery_disabled, buttons: okButton })
    onComplete()
  }
