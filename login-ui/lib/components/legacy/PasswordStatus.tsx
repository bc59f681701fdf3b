/*
 * Shows the rules for a new password as read-only checkboxes, with the text of `secondsToCrack`
 * below them. Everything comes from `passwordStatus` in the store, and a general hint fills the
 * panel until that is set. The checkboxes are disabled so that their marks follow the store and
 * not presses.
 */
import { StyleSheet, Text, View } from 'react-native'

import { Checkbox } from './Checkbox'
import { PASSWORD_REQ_CHECKED, PASSWORD_REQ_UNCHECKED } from '../../assets/images'
import { scale } from '../../helpers/scaling'
import { strings } from '../../locales/strings'
import { useSelector } from '../../state/hooks'
import { COLORS } from '../../theme/legacyConstants'

/** What a new password still lacks, for the older scenes. */
export function PasswordStatus() {
  const status = useSelector((state) => state.passwordStatus)
  if (status == null) {
    return (
      <View style={[styles.panel, styles.hintPanel]}>
        <Text style={styles.hint}>{strings.password_desc}</Text>
      </View>
    )
  }
  // The titles serve as React keys, so they must differ within the list.
  return (
    <View style={styles.panel}>
      <View style={styles.rules}>
        {status.list.map(({ title, value }) => (
          <View key={title} style={styles.rule}>
            <Checkbox checkedImage={PASSWORD_REQ_CHECKED} disabled label={title} style={checkboxStyles} uncheckedImage={PASSWORD_REQ_UNCHECKED} value={value} />
          </View>
        ))}
      </View>
      <View style={styles.crackTimeBox}>
        <Text style={styles.crackTime}>{status.secondsToCrack}</Text>
      </View>
    </View>
  )
}

/**
 * A rule takes 16 + 4 = 20 before scaling. Three rules with their padding make 65, and the box
 * below adds 53, so 118 fits in the minimum of 128; a fourth makes 138 and the panel grows.
 */
const styles = StyleSheet.create({
  panel: { alignItems: 'center', backgroundColor: COLORS.GRAY_4, minHeight: scale(128), justifyContent: 'space-around', width: '100%' },
  hintPanel: { backgroundColor: COLORS.WHITE, justifyContent: 'center' },
  hint: { fontSize: scale(17), textAlign: 'center', width: '80%' },
  rules: { paddingTop: scale(5) },
  rule: { height: scale(16), marginTop: scale(4) },
  crackTimeBox: { alignItems: 'center', height: scale(48), justifyContent: 'flex-end', marginTop: scale(5), width: '100%' },
  crackTime: { fontSize: scale(12), paddingVertical: scale(6), textAlign: 'center', width: '90%' },
})
/**
 * `flex: 1` makes the checkbox fill the fixed height of its rule.
 */
const checkboxStyles = StyleSheet.create({
  container: { alignItems: 'center', flex: 1, flexDirection: 'row', justifyContent: 'flex-start' },
  checkbox: { marginRight: scale(5), padding: scale(2) },
  text: { color: COLORS.GRAY_2, fontSize: scale(13) },
})
