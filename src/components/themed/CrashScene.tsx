/*
 * Fills a scene without a header with an icon, a heading and a message to say that something
 * broke. It takes no props, so the text is the same whatever the error was.
 */
import AntDesign from '@expo/vector-icons/AntDesign'
import { View } from 'react-native'

import { SceneWrapper } from './SceneWrapper'
import { ZelkText } from './ZelkText'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

export function CrashScene() {
  const theme = useTheme()
  const styles = getStyles(theme)
  // The scene scrolls and the message has no line limit, so a long translation or a large font
  // stays readable in full.
  return (
    <SceneWrapper hasHeader={false} padding={theme.rem(0.5)} scroll>
      <View style={styles.content}>
        <AntDesign aria-hidden color={theme.primaryText} name="frown" size={theme.rem(2)} style={styles.part} />
        <ZelkText role="heading" style={[styles.part, styles.title]}>
          {strings.error_boundary_title}
        </ZelkText>
        <ZelkText numberOfLines={0} style={styles.part}>
          {strings.error_boundary_message}
        </ZelkText>
      </View>
    </SceneWrapper>
  )
}

const getStyles = cacheStyles((theme) => ({
  content: { alignItems: 'center', justifyContent: 'center' },
  part: { margin: theme.rem(0.5) },
  title: { fontSize: theme.rem(1.25), textAlign: 'center' },
}))
