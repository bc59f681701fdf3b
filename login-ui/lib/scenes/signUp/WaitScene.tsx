/*
 * Centres a title, a message and a loader image while work goes on elsewhere. It has no button,
 * timer or callback, so whoever shows it also has to move on from it, on failure as well.
 */
import { Image, View } from 'react-native'

import { SAFE_LOADER } from '../../assets/images'
import { ThemedScene } from '../../components/themed/ThemedScene'
import { ZelkText } from '../../components/themed/ZelkText'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { useNoBack } from '../useBack'

/** Stands in while something takes its time. */
export function WaitScene({ message, title }: { message: string; title: string }) {
  const styles = getStyles(useTheme())
  useNoBack()
  // The polite live region lets a screen reader announce the texts without cutting off what it is
  // saying, and aria-busy marks the work as unfinished.
  return (
    <ThemedScene>
      <View aria-busy aria-live="polite" style={styles.content}>
        <ZelkText style={styles.title}>{title}</ZelkText>
        <ZelkText style={styles.message}>{message}</ZelkText>
        <Image source={SAFE_LOADER} style={styles.loader} />
      </View>
    </ThemedScene>
  )
}

const getStyles = cacheStyles(({ fontFaceBold, rem }) => ({
  content: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  title: { fontFamily: fontFaceBold, fontSize: rem(1.25), marginBottom: rem(1) },
  message: { fontFamily: fontFaceBold, textAlign: 'center' },
  loader: { height: rem(5), marginTop: rem(2), width: rem(5) },
}))
