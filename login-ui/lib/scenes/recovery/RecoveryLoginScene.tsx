import { useState } from 'react'
import { Keyboard, StyleSheet, Text, View } from 'react-native'

import { AnswerField } from './AnswerField'
import { login } from '../../actions/login/login'
import { GradientSafeAreaView } from '../../components/legacy/GradientSafeAreaView'
import { Header } from '../../components/legacy/Header'
import { PrimaryButton } from '../../components/legacy/PrimaryButton'
import { scale } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { COLORS } from '../../theme/legacyConstants'
import { FormScroll } from '../FormScroll'
import { useRefusal } from '../login/useRefusal'
import { useBack } from '../useBack'

/** Lets in who has the recovery key and knows the answers. */
export function RecoveryLoginScene() {
  const dispatch = useDispatch()
  const { isLoggingIn, username } = useSelector((state) => state.login)
  const { recoveryKey = '', userQuestions } = useSelector((state) => state.passwordRecovery)
  const questions = [0, 1].map((slot) => userQuestions[slot] ?? strings.choose_recovery_question)
  const [answers, setAnswers] = useState(['', ''])
  const [missing, setMissing] = useState([false, false])
  const refusal = useRefusal(username)

  async function handleSubmit(): Promise<void> {
    const nowMissing = answers.map((answer) => answer === '')
    setMissing(nowMissing)
    if (nowMissing.includes(true)) return
    Keyboard.dismiss()
    try {
      await dispatch(login({ type: 'recovery', recoveryKey, username, answers }))
    } catch (error) {
      console.log(String(error))
      refusal.refuse(error, strings.recovery_error)
    }
  }
  return (
    <GradientSafeAreaView hasHeader>
      <Header title={strings.recovery} onBack={useBack('START_PASSWORD_LOGIN')} />
      <FormScroll>
        <View style={styles.form}>
          {questions.map((question, slot) => (
            <View key={slot} style={styles.slot}>
              <Text style={styles.question}>{question}</Text>
              <AnswerField isWrong={missing[slot]} value={answers[slot]} onChangeText={(text) => setAnswers((current) => current.with(slot, text))} />
            </View>
          ))}
          <Text aria-live={refusal.live} style={styles.error}>
            {refusal.errorMessage}
          </Text>
          <PrimaryButton isThinking={isLoggingIn} label={strings.submit} onPress={handleSubmit} />
        </View>
      </FormScroll>
    </GradientSafeAreaView>
  )
}

const styles = StyleSheet.create({
  form: { alignItems: 'center', padding: scale(20) },
  slot: { marginBottom: scale(20), width: '100%' },
  question: { color: COLORS.GRAY_1, fontSize: scale(16) },
  error: { color: COLORS.ACCENT_RED, fontSize: scale(14), marginBottom: scale(10), textAlign: 'center' },
})
