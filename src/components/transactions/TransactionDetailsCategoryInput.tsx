import { useContext, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'

import { SubCategorySelect } from './SubCategorySelect'
import { ModalTitleId } from '../../../ui-kit/overlay/ModalTitleId'
import type { OverlayBridge } from '../../../ui-kit/overlay/OverlayBridge'
import { ShrinkText } from '../../../ui-kit/ShrinkText'
import { Touchable } from '../../../ui-kit/Touchable'
import { rem } from '../../helpers/scaling'
import { splitTransactionCategory } from '../../helpers/text'
import { readCategory } from '../../helpers/transactionCategories'
import type { CategoryChoice, CategoryKey, transactionCategories } from '../../helpers/transactionCategories'
import { strings } from '../../locales/strings'
import { dayText, THEME } from '../../theme/legacyStyles'
import { FormattedText } from '../themed/FormattedText'
import { FormField } from '../themed/FormField'
import { MaterialInputOnWhite } from '../themed/MaterialInputOnWhite'
import { OverlayModal } from '../themed/OverlayModal'

interface Props extends CategoryChoice {
  bridge: OverlayBridge<CategoryChoice | undefined>
  categories: typeof transactionCategories
  /** Sorted entries like "Expense:Food". */
  subCategories: string[]
  setNewSubcategory: (entry: string) => unknown
}

/** Files a transaction under one of four categories and, if wanted, under an entry of the account's own list. */
export function TransactionDetailsCategoryInput({ bridge, categories, subCategories, setNewSubcategory, ...initial }: Props) {
  const [category, setCategory] = useState(initial.category)
  const [subCategory, setSubCategory] = useState(initial.subCategory)
  const handleCancel = () => bridge.resolve(undefined)

  const keys = Object.keys(categories) as CategoryKey[]
  const isSelected = (entry: string) => splitTransactionCategory(entry).category.toLowerCase() === category
  const sortedKeys = [category, ...keys.filter((key) => key !== category)]
  const sortedEntries = [...subCategories.filter(isSelected), ...subCategories.filter((entry) => !isSelected(entry))]

  function handleEntry(entry: string) {
    if (!subCategories.includes(entry)) setNewSubcategory(entry)
    bridge.resolve(readCategory(entry, category))
  }

  return (
    <OverlayModal bridge={bridge} onCancel={handleCancel}>
      <View style={styles.body}>
        <Pressable accessible={false} aria-hidden style={StyleSheet.absoluteFill} tabIndex={-1} onPress={handleCancel} />
        <View style={styles.texts}>
          <Heading />
          <FormattedText style={styles.label}>{strings.tx_detail_picker_title}</FormattedText>
        </View>
        <View aria-label={strings.transaction_details_category_title} role="radiogroup" style={styles.chips}>
          {keys.map((key) => (
            <Touchable
              key={key}
              aria-checked={key === category}
              role="radio"
              style={[styles.chip, key === category && styles.selectedChip]}
              onPress={() => setCategory(key)}
            >
              <ShrinkText numberOfLines={1} style={styles.chipText}>
                {categories[key].syntax}
              </ShrinkText>
            </Touchable>
          ))}
        </View>
        <View style={styles.field}>
          <FormField
            {...MaterialInputOnWhite}
            autoFocus
            containerStyle={styles.fieldBox}
            label={strings.transaction_details_choose_a_sub_category}
            returnKeyType="done"
            value={subCategory}
            onChangeText={setSubCategory}
            onSubmitEditing={() => bridge.resolve({ category, subCategory })}
          />
        </View>
        <SubCategorySelect bottomGap={0} categories={sortedKeys} enteredSubcategory={subCategory} subcategoriesList={sortedEntries} onPressFxn={handleEntry} />
      </View>
    </OverlayModal>
  )
}

const Heading = () => (
  <FormattedText nativeID={useContext(ModalTitleId)} role="heading" style={styles.heading}>
    {strings.transaction_details_category_title}
  </FormattedText>
)

const side = rem(1.25)
const styles = StyleSheet.create({
  // as high as the screen allows, however few entries a search leaves
  body: { flexBasis: rem(60), flexShrink: 1, paddingTop: rem(1) },
  texts: { paddingHorizontal: side, pointerEvents: 'none' },
  heading: dayText('title'),
  label: { color: THEME.COLORS.GRAY_1, marginVertical: rem(0.75) },
  chips: { flexDirection: 'row', gap: rem(0.5), paddingHorizontal: side, pointerEvents: 'box-none' },
  chip: {
    alignItems: 'center',
    borderColor: THEME.COLORS.TRANSACTION_DETAILS_SECONDARY,
    borderRadius: rem(0.25),
    borderWidth: 1,
    flex: 1,
    height: rem(2.5),
    justifyContent: 'center',
    paddingHorizontal: rem(0.25),
  },
  selectedChip: { backgroundColor: THEME.COLORS.TRANSACTION_DETAILS_SECONDARY },
  chipText: { color: THEME.COLORS.PRIMARY, fontFamily: THEME.FONTS.DEFAULT, fontSize: rem(0.85) },
  field: { marginVertical: rem(0.75), paddingHorizontal: side, pointerEvents: 'box-none' },
  fieldBox: { height: 60 },
})
