import { createContext, useContext } from 'react'
import type { ReactNode } from 'react'
import { Animated, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { EdgeInsets } from 'react-native-safe-area-context'

import { Gradient } from './Gradient'
import { useWindowFrame } from '../../../platform/windowFrame'
import { useKeyboardHeight } from '../../../ui-kit/useKeyboardHeight'
import { getHeaderHeight } from '../../helpers/scaling'
import { THEME } from '../../theme/legacyStyles'

interface Props {
  /** Shrinks the scene while the keyboard is open. */
  avoidKeyboard?: boolean
  /** "body" adds a light panel, "header" looks like "theme". */
  background?: 'theme' | 'header' | 'body' | 'none'
  /** How far below the scene's top the panel of "body" starts. */
  bodySplit?: number
  /** A function gets the scene's insets, with the keyboard's height as their `bottom`. */
  children?: ReactNode | ((insets: EdgeInsets) => ReactNode)
  hasHeader?: boolean
  /** For a scene that hides the tab bar of its stack. */
  hasTabs?: boolean
  padding?: number
  scroll?: boolean
}

/** Whether the stack of the scene stands above the tab bar. Some scenes open in one that does and in one that doesn't. */
export const AboveTabBar = createContext(false)

/** The frame of a scene: between header and tab bar, on the background of the theme. */
export function SceneWrapper({ avoidKeyboard = false, background = 'theme', bodySplit = 0, hasHeader = true, hasTabs, ...contentProps }: Props) {
  const isAboveTabBar = useContext(AboveTabBar)
  const safeArea = useSafeAreaInsets()
  const insets = {
    ...safeArea,
    top: safeArea.top + (hasHeader ? getHeaderHeight() : 0),
    bottom: (hasTabs ?? isAboveTabBar) ? 0 : safeArea.bottom,
  }
  const Content = avoidKeyboard ? ShrinkingContent : PlainContent
  const content = <Content {...contentProps} insets={insets} />
  if (background === 'none') return content
  return (
    <>
      <Gradient style={StyleSheet.absoluteFill} />
      {background === 'body' ? <View style={[styles.body, { top: insets.top + bodySplit }]} /> : null}
      {content}
    </>
  )
}

interface ContentProps extends Pick<Props, 'children' | 'padding' | 'scroll'> {
  insets: EdgeInsets
}

const fill = (children: Props['children'], insets: EdgeInsets) => (typeof children === 'function' ? children(insets) : children)

function PlainContent({ children, insets, padding = 0, scroll = false }: ContentProps) {
  const content = fill(children, { ...insets, bottom: 0 })
  return scroll ? (
    <ScrollView contentContainerStyle={{ padding }} keyboardShouldPersistTaps="handled" style={[styles.content, insets]}>
      {content}
    </ScrollView>
  ) : (
    <View style={[styles.content, insets, { padding }]}>{content}</View>
  )
}

function ShrinkingContent({ children, insets, padding = 0 }: ContentProps) {
  const fullHeight = useWindowFrame().height - insets.top
  const keyboard = useKeyboardHeight()
  return (
    <Animated.View style={[styles.content, insets, { maxHeight: Animated.subtract(fullHeight, keyboard.animatedHeight), padding }]}>
      {fill(children, { ...insets, bottom: keyboard.height })}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  body: { backgroundColor: THEME.COLORS.GRAY_4, bottom: 0, left: 0, position: 'absolute', right: 0 },
  content: { position: 'absolute' },
})
