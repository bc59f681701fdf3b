import type { ReactNode } from 'react'
import { View } from 'react-native'

import { SquareButton } from './SquareButton'
import type { SwipeState } from './SwipeRow'
import { cacheStyles, useTheme } from '../../theme/themeContext'

export interface HiddenMenuButton {
  'aria-label'?: string
  children?: ReactNode
  color: 'danger' | 'default' | 'success'
  label?: string
  onPress: () => void
}

interface Props {
  state: SwipeState
  left?: HiddenMenuButton
  /** What a swipe across the row does, as a button beside the plain one. */
  leftSwipable?: HiddenMenuButton
  rightSwipable?: HiddenMenuButton
  right?: HiddenMenuButton
}

/** In rem: the room of a plain button beside one that a swipe stands for. */
export const HIDDEN_MENU_BUTTONS_WIDTH = 6.25
export const HIDDEN_BUTTON_WIDTH = HIDDEN_MENU_BUTTONS_WIDTH / 2

/** The buttons behind a swiped row, a group at each end. Behind an armed row one group has all the room. */
export function HiddenMenuButtons({ state, left, leftSwipable, rightSwipable, right }: Props) {
  const { rem } = useTheme()
  const styles = getStyles(useTheme())

  function drawGroup(plain: HiddenMenuButton | undefined, swipable: HiddenMenuButton | undefined, direction: 'row' | 'row-reverse') {
    const drawButton = (button: HiddenMenuButton | undefined, width: number) =>
      button == null ? null : (
        <View style={{ width: rem(width) }}>
          <SquareButton {...button} />
        </View>
      )
    return (
      <View style={[styles.group, { flexDirection: direction }]}>
        {drawButton(plain, HIDDEN_BUTTON_WIDTH)}
        <View style={[styles.group, { flexDirection: direction }, swipable != null && styles[swipable.color]]}>
          {drawButton(swipable, plain == null ? HIDDEN_MENU_BUTTONS_WIDTH : HIDDEN_BUTTON_WIDTH)}
        </View>
      </View>
    )
  }
  return (
    <View style={styles.strip}>
      {state === 'armedLeft' ? null : drawGroup(left, leftSwipable, 'row')}
      {state === 'armedRight' ? null : drawGroup(right, rightSwipable, 'row-reverse')}
    </View>
  )
}

const getStyles = cacheStyles((theme) => ({
  strip: { flex: 1, flexDirection: 'row' },
  group: { flex: 1 },
  danger: { backgroundColor: theme.sliderTabSend },
  default: { backgroundColor: theme.sliderTabMore },
  success: { backgroundColor: theme.sliderTabRequest },
}))
