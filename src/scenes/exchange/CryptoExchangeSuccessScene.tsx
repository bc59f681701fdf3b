/*
 * Ends an exchange with congratulations and, on some swaps, a burst of confetti. On mount the
 * effect asks needToShowConfetti about the account, and the answer sets both flags: without
 * confetti the Done button appears at once, with confetti only after confettiTime. Done then jumps
 * to the exchange scene.
 */
import { useEffect, useState } from 'react'
import { View } from 'react-native'
import ConfettiCannon from 'react-native-confetti-cannon'

import { needToShowConfetti } from './needToShowConfetti'
import { Fade } from '../../components/themed/Fade'
import { MainButton } from '../../components/themed/MainButton'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { ZelkText } from '../../components/themed/ZelkText'
import { strings } from '../../locales/strings'
import { Actions } from '../../navigation/Actions'
import { EXCHANGE_SCENE } from '../../navigation/sceneKeys'
import { useStore } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/**
 * In milliseconds. It is a little longer than the fallSpeed of 4000 given to the cannon, so the
 * pieces have time to fall before the button comes up.
 */
const confettiTime = 4500

/** The end of an exchange. */
export function CryptoExchangeSuccessScene() {
  const styles = getStyles(useTheme())
  const { getState } = useStore()
  const [showButton, setShowButton] = useState(false)
  const [showConfetti, setShowConfetti] = useState(false)

  // Asking counts as one swap in the stored schedule, so another run of this effect would use up a
  // turn. It therefore depends on getState alone and reads the account inside.
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    let isOpen = true
    const { account, fileStore } = getState().core
    void needToShowConfetti(account.id, fileStore).then((show) => {
      // The answer may come after the scene has gone. Without this check it would start a timer
      // that the cleanup has already missed.
      if (!isOpen) return
      setShowConfetti(show)
      if (show) timer = setTimeout(() => setShowButton(true), confettiTime)
      else setShowButton(true)
    })
    return () => {
      isOpen = false
      // The timer is still undefined if no answer has come or there is no confetti; clearTimeout
      // ignores that.
      clearTimeout(timer)
    }
  }, [getState])

  function handleDone(): void {
    setShowButton(false)
    Actions.jump(EXCHANGE_SCENE)
  }
  return (
    <SceneWrapper>
      <View style={styles.content}>
        <ZelkText style={styles.title}>{strings.exchange_congratulations}</ZelkText>
        <ZelkText numberOfLines={2} style={[styles.text, styles.message]}>
          {strings.exchange_congratulations_msg}
        </ZelkText>
        <ZelkText numberOfLines={3} style={[styles.text, styles.info]}>
          {strings.exchange_congratulations_msg_info}
        </ZelkText>
        <Fade visible={showButton}>
          <MainButton label={strings.string_done_cap} type="secondary" onPress={handleDone} />
        </Fade>
      </View>
      {showConfetti ? (
        <View aria-hidden style={styles.confetti}>
          <ConfettiCannon count={250} fallSpeed={4000} origin={{ x: -50, y: -50 }} />
        </View>
      ) : null}
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ fontFaceBold, rem }) => ({
  content: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  title: { fontFamily: fontFaceBold, fontSize: rem(1.25), marginBottom: rem(2), textAlign: 'center', width: '100%' },
  text: { fontFamily: fontFaceBold, fontSize: rem(0.75), marginBottom: rem(2), textAlign: 'center' },
  message: { maxWidth: rem(10) },
  info: { maxWidth: rem(9.5) },
  confetti: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
}))
