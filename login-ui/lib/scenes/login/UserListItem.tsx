import Feather from '@expo/vector-icons/Feather'
import { StyleSheet, Text, View } from 'react-native'

import { Touchable } from '../../../../ui-kit/Touchable'
import { scale } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { COLORS, FONTS } from '../../theme/legacyConstants'

export interface UserListItemProps {
  /** The username. */
  data: string
  isDark?: boolean
  onClick: (username: string) => void
  onDelete: (username: string) => void
}

/** A saved user, to pick or to remove. */
export function UserListItem({ data, isDark = false, onClick, onDelete }: UserListItemProps) {
  const color = isDark ? COLORS.WHITE : COLORS.PRIMARY
  return (
    <View style={[styles.row, isDark ? styles.darkRow : styles.lightRow]}>
      <Touchable style={styles.user} onPress={() => onClick(data)}>
        <Text style={[styles.text, { color, marginLeft: scale(isDark ? 20 : 8) }]}>{data}</Text>
      </Touchable>
      <Touchable aria-label={`${strings.delete} ${data}`} style={[styles.delete, { flex: isDark ? 5 / 25 : 1 / 9 }]} onPress={() => onDelete(data)}>
        <Feather aria-hidden color={color} name="x" size={scale(FONTS.defaultFontSize)} />
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', minHeight: scale(40) },
  darkRow: { backgroundColor: COLORS.PRIMARY },
  lightRow: { backgroundColor: COLORS.WHITE, borderBottomColor: COLORS.GRAY_4, borderBottomWidth: 1 },
  user: { flex: 1, justifyContent: 'center' },
  text: { fontSize: scale(FONTS.defaultFontSize) },
  delete: { alignItems: 'center', justifyContent: 'center' },
})
