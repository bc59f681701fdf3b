import { ActivityIndicator, View } from 'react-native'

import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { ZelkText } from '../../components/themed/ZelkText'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** Shows while the wallet core looks for a quote. */
export function CryptoExchangeQuoteProcessingScreen() {
  const theme = useTheme()
  const styles = getStyles(theme)
  return (
    <SceneWrapper background="header" hasTabs={false}>
      <View style={styles.content}>
        <ZelkText style={styles.title}>{strings.hang_tight}</ZelkText>
        <ZelkText numberOfLines={2} style={styles.text}>
          {strings.trying_to_find}
        </ZelkText>
        <ActivityIndicator color={theme.iconTappable} style={styles.spinner} />
      </View>
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ fontFaceBold, rem }) => ({
  content: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  title: { fontFamily: fontFaceBold, fontSize: rem(1.25), marginBottom: rem(2) },
  text: { fontFamily: fontFaceBold, fontSize: rem(0.75), marginBottom: rem(2), maxWidth: rem(10), textAlign: 'center' },
  spinner: { height: rem(2) },
}))
