import { FlatList, Pressable } from 'react-native'

import { rem } from '../../helpers/scaling'
import { capitalize } from '../../helpers/text'
import type { CategoryKey } from '../../helpers/transactionCategories'
import { THEME } from '../../theme/legacyStyles'
import { FormattedText } from '../themed/FormattedText'

interface Props {
  enteredSubcategory: string
  subcategoriesList: string[]
  /** In the order in which new entries are offered. */
  categories: CategoryKey[]
  bottomGap: number
  onPressFxn: (entry: string) => void
}

/** Entries like "Expense:Food": those that hold the typed text, then what could be added. */
export function SubCategorySelect({ enteredSubcategory, subcategoriesList, categories, bottomGap, onPressFxn }: Props) {
  const search = enteredSubcategory.toLowerCase()
  const found = subcategoriesList.filter((entry) => entry.toLowerCase().includes(search))
  const known = new Set(subcategoriesList)
  const added = search === '' ? [] : categories.map((key) => `${capitalize(key)}:${enteredSubcategory}`).filter((entry) => !known.has(entry))
  return (
    <FlatList
      contentContainerStyle={{ paddingBottom: bottomGap }}
      data={[...found, ...added]}
      initialNumToRender={12}
      keyboardShouldPersistTaps="handled"
      keyExtractor={(_, index) => String(index)}
      renderItem={({ item, index }) => (
        <Pressable role="button" style={({ pressed }) => [styles.row, pressed && styles.pressed]} unstable_pressDelay={60} onPress={() => onPressFxn(item)}>
          <FormattedText numberOfLines={1} style={styles.entry}>
            {item}
          </FormattedText>
          {index < found.length ? null : <FormattedText style={styles.plus}>+</FormattedText>}
        </Pressable>
      )}
      style={styles.list}
    />
  )
}

const styles = {
  // no taller than its rows, or it would take the taps below them
  list: { flexGrow: 0, flexShrink: 1 },
  row: {
    alignItems: 'center',
    borderBottomColor: THEME.COLORS.TRANSACTION_DETAILS_GREY_4,
    borderBottomWidth: 1,
    flexDirection: 'row',
    height: rem(3.1),
    paddingHorizontal: rem(1.25),
  },
  pressed: { backgroundColor: THEME.COLORS.TRANSACTION_DETAILS_GREY_4 },
  entry: { color: THEME.COLORS.GRAY_1, flex: 1 },
  plus: { color: THEME.COLORS.GRAY_1, marginLeft: rem(0.5) },
} as const
