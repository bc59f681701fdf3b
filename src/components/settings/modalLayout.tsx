import { Children, cloneElement, isValidElement } from 'react'
import type { ReactElement, ReactNode } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import type { StyleProp, ViewStyle } from 'react-native'

import { scale } from '../../helpers/scaling'
import { THEME } from '../../theme/legacyStyles'

const { COLORS, rem } = THEME
const iconSize = rem(3.5)

/** A round picture that straddles the upper border of its modal. */
export const IconCircle = ({ children }: { children: ReactNode }) => <View style={styles.circle}>{children}</View>

interface LadderProps {
  children: ReactNode
  horizontal?: boolean
  /** The gap between neighbours. */
  padding?: number
}

type Styled = ReactElement<{ style?: StyleProp<ViewStyle> }>
const plainTypes: unknown[] = [Image, Text, View]
const takesStyle = (child: ReactNode): child is Styled =>
  isValidElement<{ style?: unknown }>(child) && (plainTypes.includes(child.type) || 'style' in child.props)

/** Puts gaps between its children, without a box around them. A child that takes no `style` gets them from its neighbours. */
export function LadderLayout({ children, horizontal = false, padding = 0 }: LadderProps) {
  const all = Children.toArray(children)
  if (all.length < 2 || padding === 0) return children

  const spaced: ReactNode[] = []
  let isGapDue = false
  for (const [index, child] of all.entries()) {
    const before = isGapDue ? padding : 0
    const after = index < all.length - 1 ? padding : 0
    const margins = horizontal ? { marginLeft: before, marginRight: after } : { marginBottom: after, marginTop: before }
    const isStyled = takesStyle(child)
    if (isStyled) spaced.push(cloneElement(child, { style: [child.props.style, margins] }))
    else if (isGapDue) {
      spaced.push(
        <View key={`ladder${index}`} style={margins}>
          {child}
        </View>,
      )
    } else spaced.push(child)
    isGapDue = !isStyled && !isGapDue && after > 0
  }
  return spaced
}

interface AreaProps {
  children: ReactNode
  grow?: boolean
  horizontal?: boolean
  padding?: number | 'wide'
  background?: 'body' | 'tray'
}

const backgrounds = { body: COLORS.WHITE, tray: COLORS.GRAY_4 }

/** A column, or a row, whose children keep the same distance from each other as from its borders. */
export function ContentArea({ children, grow = false, horizontal = false, padding, background }: AreaProps) {
  const space = typeof padding === 'number' ? padding : rem(padding === 'wide' ? 1.4 : 1)
  return (
    <View
      style={{
        alignItems: 'stretch',
        backgroundColor: background && backgrounds[background],
        flexDirection: horizontal ? 'row' : 'column',
        flexGrow: grow ? 1 : 0,
        justifyContent: 'flex-start',
        padding: space,
      }}
    >
      <LadderLayout horizontal={horizontal} padding={space}>
        {children}
      </LadderLayout>
    </View>
  )
}

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: COLORS.WHITE,
    borderColor: COLORS.SECONDARY,
    borderRadius: iconSize / 2,
    borderWidth: scale(4),
    height: iconSize,
    justifyContent: 'center',
    marginTop: -iconSize / 2,
    overflow: 'hidden',
    width: iconSize,
  },
})
