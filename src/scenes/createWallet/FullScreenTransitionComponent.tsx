import { useEffect, useEffectEvent, useState } from 'react'
import type { ReactNode } from 'react'
import { Animated, StyleSheet } from 'react-native'

import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { useTheme } from '../../theme/themeContext'

interface Props {
  image: ReactNode
  text: ReactNode
  onDone: () => void
}

/** Good news that fill the scene for a moment. */
export function FullScreenTransitionComponent({ image, text, onDone }: Props) {
  const { rem } = useTheme()
  const [opacity] = useState(() => new Animated.Value(0))
  const end = useEffectEvent(onDone)

  useEffect(() => {
    const fade = (toValue: number, duration: number) => Animated.timing(opacity, { duration, toValue, useNativeDriver: true })
    const animation = Animated.sequence([Animated.delay(400), fade(1, 1500), fade(1, 1400), fade(0, 1500)])
    animation.start(({ finished }) => finished && end())
    return () => animation.stop()
  }, [opacity])

  return (
    <SceneWrapper>
      <Animated.View style={[styles.column, { gap: rem(1), opacity }]}>
        {image}
        {text}
      </Animated.View>
    </SceneWrapper>
  )
}

const styles = StyleSheet.create({ column: { alignItems: 'center', flex: 1, justifyContent: 'center' } })
