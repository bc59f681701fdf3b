/*
 * Fills the screen with a left-to-right gradient and lays the scene over it: a row with back and
 * skip, a title, a divider and the content. Each of the header parts depends on the props given,
 * while the content takes the height that remains. The safe area leaves out the top edge, since
 * the host already keeps that clear.
 */
import Feather from '@expo/vector-icons/Feather'
import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { DividerLine } from './DividerLine'
import { remToPadding } from '../../../../ui-kit/sides'
import type { SidesInput } from '../../../../ui-kit/sides'
import { Touchable } from '../../../../ui-kit/Touchable'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  children?: ReactNode
  /**
   * Drops the divider that a scene with a header otherwise gets.
   */
  noUnderline?: boolean
  paddingRem?: SidesInput
  title?: string
  /**
   * Its presence alone decides whether the back button is drawn; `onSkip` works the same way for
   * the skip button.
   */
  onBack?: () => void
  onSkip?: () => void
}

/** The frame of the newer scenes. The host keeps them clear of the status bar. */
export function ThemedScene({ children, noUnderline = false, paddingRem, title, onBack, onSkip }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)
  // Any one of the three brings the header row and, unless `noUnderline` is set, the divider. A
  // title alone therefore still gets the empty row of 3 rem above it, which keeps titles at the
  // same height in scenes with and without buttons. With none of them, the content starts at the
  // top of the safe area.
  const hasHeader = onBack != null || onSkip != null || title != null
  return (
    <>
      <LinearGradient
        colors={[theme.backgroundGradientLeft, theme.backgroundGradientRight]}
        end={{ x: 1, y: 0 }}
        start={{ x: 0, y: 0 }}
        style={StyleSheet.absoluteFill}
      />
      <SafeAreaView edges={['left', 'right', 'bottom']} style={styles.area}>
        {hasHeader ? (
          <View style={styles.header}>
            {onBack == null ? null : (
              <Touchable aria-label={strings.back} style={styles.headerButton} onPress={onBack}>
                <Feather aria-hidden color={theme.primaryText} name="chevron-left" size={theme.rem(1.5)} style={styles.chevron} />
              </Touchable>
            )}
            <View style={styles.space} />
            {onSkip == null ? null : (
              <Touchable style={styles.headerButton} onPress={onSkip}>
                <Text style={styles.skip}>{strings.skip}</Text>
              </Touchable>
            )}
          </View>
        ) : null}
        {title == null ? null : (
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
        )}
        {hasHeader && !noUnderline ? <DividerLine marginRem={[1, 1, 0]} /> : null}
        <View style={[styles.content, remToPadding(paddingRem, 0.5, theme.rem)]}>{children}</View>
      </SafeAreaView>
    </>
  )
}

/**
 * The growing `space` between the buttons keeps skip at the right edge even when there is no back
 * button.
 */
const getStyles = cacheStyles(({ fontFaceBold, fontFaceDefault, primaryText, rem }) => ({
  area: { flex: 1 },
  header: { flexDirection: 'row', height: rem(3) },
  headerButton: { justifyContent: 'center', paddingHorizontal: rem(1) },
  // the glyph has room at its left
  chevron: { marginLeft: -rem(0.5) },
  space: { flex: 1 },
  skip: { color: primaryText, fontFamily: fontFaceDefault, fontSize: rem(1) },
  title: { color: primaryText, fontFamily: fontFaceBold, fontSize: rem(1.25), marginHorizontal: rem(1) },
  content: { flex: 1 },
}))
