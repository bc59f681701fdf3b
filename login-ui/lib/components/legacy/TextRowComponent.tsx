/*
 * Draws one pressable row and hands its `data` back when pressed, so a list can give the same
 * handler to all its rows. The data is not looked at here; only `title` is drawn.
 */
import { StyleSheet } from 'react-native'

import { MiddleCutText } from '../../../../ui-kit/MiddleCutText'
import { Touchable } from '../../../../ui-kit/Touchable'
import { scale } from '../../helpers/scaling'
import { COLORS } from '../../theme/legacyConstants'

interface Props<Data> {
  title: string
  data: Data
  /**
   * Missing or 0 means one line.
   */
  numberOfLines?: number
  onPress: (data: Data) => void
}

/** A row of a list of texts to choose from. */
export const TextRowComponent = <Data,>({ title, data, numberOfLines, onPress }: Props<Data>) => (
  <Touchable pressedStyle={styles.pressed} style={styles.row} onPress={() => onPress(data)}>
    {({ pressed }) => (
      <MiddleCutText numberOfLines={numberOfLines || 1} style={[styles.text, pressed && styles.pressedText]}>
        {title}
      </MiddleCutText>
    )}
  </Touchable>
)

const styles = StyleSheet.create({
  row: { padding: scale(10), width: '100%' },
  pressed: { backgroundColor: COLORS.GRAY_3 },
  text: { color: COLORS.GRAY_1, fontSize: scale(14) },
  pressedText: { color: COLORS.BLACK },
})
