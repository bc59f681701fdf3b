/*
 * Draws the title bar of the older scenes, with an optional back button on the left and an
 * optional skip button on the right. A button appears only if its handler is given, but its side
 * column stays, which keeps the title centred. The gradient has the colours and direction of the
 * strip in `GradientSafeAreaView`, so change both together if they are to match.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { Platform, StyleSheet, View } from 'react-native'

import { Button } from './Button'
import { HeaderBackButton } from './HeaderBackButton'
import { ScaledText } from './ScaledText'
import { scale } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { COLORS, FONTS } from '../../theme/legacyConstants'
import { TextOnlyButtonDownStyle, TextOnlyButtonTextDownStyle, TextOnlyButtonTextUpStyle, TextOnlyButtonUpStyle } from '../../theme/legacyStyles'

interface Props {
  title: string
  onBack?: () => void
  onSkip?: () => void
}

/** The header of the older scenes. */
export const Header = ({ title, onBack, onSkip }: Props) => (
  <LinearGradient colors={COLORS.GRADIENT} end={{ x: 1, y: 0 }} start={{ x: 0, y: 0 }} style={styles.bar}>
    <View style={styles.side}>{onBack == null ? null : <HeaderBackButton label={strings.back} styles={backStyles} onPress={onBack} />}</View>
    <View style={styles.center}>
      <ScaledText role="heading" style={styles.title}>
        {title}
      </ScaledText>
    </View>
    <View style={styles.side}>
      {onSkip == null ? null : (
        <Button
          downStyle={[TextOnlyButtonDownStyle, styles.skipDown]}
          downTextStyle={[TextOnlyButtonTextDownStyle, styles.skipText, { color: COLORS.SECONDARY }]}
          label={strings.skip}
          upStyle={[TextOnlyButtonUpStyle, styles.skip]}
          upTextStyle={[TextOnlyButtonTextUpStyle, styles.skipText]}
          onPress={onSkip}
        />
      )}
    </View>
  </LinearGradient>
)

/**
 * The columns share the width 1 : 3 : 1, so a bar of 375 gives 75, 225 and 75. `skipText` sets
 * white, which is why the pressed colour is put after it in the header. `title` has no font size
 * because `ScaledText` would override it.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', height: scale(Platform.OS === 'ios' ? 42 : 54), width: '100%' },
  side: { flex: 1, justifyContent: 'center' },
  center: { flex: 3, justifyContent: 'center' },
  title: { color: COLORS.WHITE, textAlign: 'center', width: '100%' },
  skip: { width: '100%' },
  skipDown: { height: scale(50), width: '100%' },
  skipText: { color: COLORS.WHITE, fontSize: scale(FONTS.defaultButtonTextSize), width: '100%' },
})

/**
 * The keys are those that the `styles` prop of `HeaderBackButton` asks for.
 */
const backStyles = StyleSheet.create({
  backButton: { alignItems: 'center', flexDirection: 'row' },
  backIconStyle: { color: COLORS.WHITE, fontSize: scale(22), paddingLeft: scale(10), paddingRight: scale(2), top: scale(1) },
  sideText: { color: COLORS.WHITE, fontSize: scale(14) },
})
