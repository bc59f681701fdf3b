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

/** The buttons behind a swiped row, those of the side that it uncovers. */
export function HiddenMenuButtons({ state, left, leftSwipable, rightSwipable, right }: Props) {
  const theme = useTheme()
  const styles = getStyles(theme)

  const isRight = state === 'right' || state === 'armedRight'
  const [plain, swipable] = isRight ? [left, leftSwipable] : [right, rightSwipable]
  const row = [styles.row, !isRight && styles.fromRight]
  const drawButton = (button: HiddenMenuButton | undefined, width: number) =>
    button == null ? null : (
      <View style={{ width: theme.rem(width) }}>
        <SquareButton {...button} />
      </View>
    )
  return (
    <View style={row}>
      {drawButton(plain, HIDDEN_BUTTON_WIDTH)}
      <View style={[row, swipable != null && styles[swipable.color]]}>
        {drawButton(swipable, plain == null ? HIDDEN_MENU_BUTTONS_WIDTH : HIDDEN_BUTTON_WIDTH)}
      </View>
    </View>
  )
}

const getStyles = cacheStyles((theme) => ({
  row: { flex: 1, flexDirection: 'row' },
  fromRight: { flexDirection: 'row-reverse' },
  danger: { backgroundColor: theme.sliderTabSend },
  default: { backgroundColor: theme.sliderTabMore },
  success: { backgroundColor: theme.sliderTabRequest },
}))
