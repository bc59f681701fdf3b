import { useState } from 'react'
import { Keyboard, StyleSheet, Text, View } from 'react-native'

import { changePin, complete } from '../../actions/account/changeSecrets'
import { completeResecure } from '../../actions/login/login'
import { FourDigitInput } from '../../components/legacy/FourDigitInput'
import { GradientSafeAreaView } from '../../components/legacy/GradientSafeAreaView'
import { Header } from '../../components/legacy/Header'
import { PrimaryButton } from '../../components/legacy/PrimaryButton'
import { showError } from '../../components/themed/showError'
import { scale } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { COLORS } from '../../theme/legacyConstants'
import { FormScroll } from '../FormScroll'
import { useNoBack } from '../useBack'

export function PublicChangePinScene({ showHeader }: { showHeader: boolean }) {
  const dispatch = useDispatch()
  return <PinForm showHeader={showHeader} onBack={() => dispatch(complete())} />
}

/** The last step for whoever had lost their password. */
export function ResecurePinScene({ showHeader }: { showHeader: boolean }) {
  const dispatch = useDispatch()
  useNoBack()
  return <PinForm showHeader={showHeader} onSkip={() => void dispatch(completeResecure()).catch(showError)} />
}

function PinForm({ showHeader, onBack, onSkip }: { showHeader: boolean; onBack?: () => void; onSkip?: () => void }) {
  const dispatch = useDispatch()
  const isComplete = useSelector((state) => state.create.pin.length === 4)
  const [isChanging, setChanging] = useState(false)

  async function handleSubmit(): Promise<void> {
    if (!isComplete) return
    Keyboard.dismiss()
    setChanging(true)
    try {
      await dispatch(changePin())
    } catch (error) {
      setChanging(false)
      showError(error)
    }
  }
  return (
    <GradientSafeAreaView hasHeader={showHeader}>
      {showHeader ? <Header title={strings.change_pin} onBack={onBack} onSkip={isChanging ? undefined : onSkip} /> : null}
      <FormScroll>
        <View style={styles.form}>
          <Text style={styles.description}>{strings.pin_desc}</Text>
          <FourDigitInput />
          <PrimaryButton isThinking={isChanging} label={strings.done} onPress={handleSubmit} />
        </View>
      </FormScroll>
    </GradientSafeAreaView>
  )
}

const styles = StyleSheet.create({
  form: { alignItems: 'center', padding: scale(20) },
  description: { color: COLORS.GRAY_1, fontSize: scale(16), textAlign: 'center' },
})
