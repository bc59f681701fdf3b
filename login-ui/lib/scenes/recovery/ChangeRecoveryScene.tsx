import Feather from '@expo/vector-icons/Feather'
import { useState } from 'react'
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native'

import { AnswerField } from './AnswerField'
import { PressShield } from '../../../../ui-kit/PressShield'
import { complete } from '../../actions/account/changeSecrets'
import { confirmRecovery, disableRecovery } from '../../actions/recovery/changeRecovery'
import { GradientSafeAreaView } from '../../components/legacy/GradientSafeAreaView'
import { Header } from '../../components/legacy/Header'
import { DefaultButton, PrimaryButton } from '../../components/legacy/PrimaryButton'
import { TextAndIconButton } from '../../components/legacy/TextAndIconButton'
import { TextRowComponent } from '../../components/legacy/TextRowComponent'
import { showError } from '../../components/themed/showError'
import { scale } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { COLORS } from '../../theme/legacyConstants'
import { TextAndIconButtonAlignEdgesStyle } from '../../theme/legacyStyles'
import { FormScroll } from '../FormScroll'

const placeholder = strings.choose_recovery_question

/** Sets up two questions and answers that, with a key, open the account without its password. */
export function PublicChangeRecoveryScene({ showHeader }: { showHeader: boolean }) {
  const dispatch = useDispatch()
  const { questionsList, userQuestions } = useSelector((state) => state.passwordRecovery)
  const isEnabled = userQuestions.length > 0
  const [questions, setQuestions] = useState(() => [0, 1].map((slot) => userQuestions[slot] ?? placeholder))
  const [answers, setAnswers] = useState(['', ''])
  const [errors, setErrors] = useState({ questions: [false, false], answers: [false, false] })
  const [isPicking, setPicking] = useState(false)
  /** Where the picker puts its question, and whose answer comes next. */
  const [currentSlot, setCurrentSlot] = useState(isEnabled ? 0 : undefined)

  function handlePick(slot: number): void {
    setCurrentSlot(slot)
    setPicking(true)
  }
  function handleQuestion(question: string): void {
    setQuestions(questions.with(currentSlot ?? 0, question))
    setPicking(false)
  }

  function handleSubmit(): void {
    const found = { questions: questions.map((question) => question === placeholder), answers: answers.map((answer) => answer.trim().length < 4) }
    setErrors(found)
    if ([...found.questions, ...found.answers].includes(true)) return
    Keyboard.dismiss()
    void dispatch(confirmRecovery(questions, answers)).catch(showError)
  }
  function handleDisable(): void {
    function handleDisabled(): void {
      Keyboard.dismiss()
      setQuestions([placeholder, placeholder])
    }
    void dispatch(disableRecovery(handleDisabled)).catch(showError)
  }

  const renderSlot = (slot: number) => (
    <View key={slot} style={styles.slot}>
      <View style={styles.question}>
        <TextAndIconButton
          icon={<Feather aria-hidden name="chevron-down" size={scale(25)} style={errors.questions[slot] ? styles.wrong : styles.icon} />}
          numberOfLines={4}
          style={{ ...TextAndIconButtonAlignEdgesStyle, text: [TextAndIconButtonAlignEdgesStyle.text, errors.questions[slot] && styles.wrong] }}
          title={questions[slot]}
          onPress={() => handlePick(slot)}
        />
      </View>
      <AnswerField
        error={strings.answers_four_chanracters}
        forceFocus={currentSlot === slot}
        isWrong={errors.answers[slot]}
        value={answers[slot]}
        onChangeText={(text) => setAnswers((current) => current.with(slot, text))}
      />
    </View>
  )
  return (
    <GradientSafeAreaView hasHeader={showHeader}>
      {showHeader ? <Header title={strings.recovery} onBack={() => dispatch(complete())} /> : null}
      <View style={styles.fill}>
        {isPicking ? (
          <ScrollView>
            {questionsList
              .filter(({ question }) => question !== questions[currentSlot === 0 ? 1 : 0])
              .map(({ question }) => (
                <TextRowComponent key={question} data={question} numberOfLines={3} title={question} onPress={handleQuestion} />
              ))}
          </ScrollView>
        ) : (
          <FormScroll>
            <View style={styles.form}>
              {[0, 1].map(renderSlot)}
              <PrimaryButton label={isEnabled ? strings.save : strings.done} onPress={handleSubmit} />
              {isEnabled ? <DefaultButton label={strings.disable_password_recovery} onPress={handleDisable} /> : null}
            </View>
          </FormScroll>
        )}
        <PressShield key={String(isPicking)} />
      </View>
    </GradientSafeAreaView>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  form: { alignItems: 'center', gap: scale(10), padding: scale(20) },
  slot: { marginBottom: scale(10), width: '100%' },
  question: { minHeight: scale(50) },
  icon: { color: COLORS.GRAY_2 },
  wrong: { color: COLORS.ACCENT_RED },
})
