/*
 * Shows the given usernames, in the given order, as rows that each switch to a user or delete one.
 * The parent drives the opening through `openness`, while this component keeps the full height in
 * step with the number of users; the product of both is the height on screen. The list stays
 * mounted when closed, so it is then also hidden from screen readers and put out of reach. A
 * deletion first asks through ButtonsModal.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useEffect, useState } from 'react'
import { Animated, ScrollView, View } from 'react-native'
import { sprintf } from 'sprintf-js'

import { MenuRow } from './MenuRow'
import { Touchable } from '../../../ui-kit/Touchable'
import { useOutOfReach } from '../../../ui-kit/useOutOfReach'
import { deleteLocalAccount } from '../../actions/account/deleteLocalAccount'
import { logoutRequest } from '../../actions/account/logoutRequest'
import { strings } from '../../locales/strings'
import { useDispatch } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'
import { ButtonsModal } from '../themed/ButtonsModal'
import { OverlayHost } from '../themed/OverlayHost'

interface Props {
  usernames: string[]
  isOpen: boolean
  /** How far the list is open, from 0 to 1. */
  openness: Animated.Value
}

/** The users to switch to, in a list that opens over the rows of the side menu. */
export function OtherUsers({ usernames, isOpen, openness }: Props) {
  const dispatch = useDispatch()
  const theme = useTheme()
  const styles = getStyles(theme)
  const list = useOutOfReach(!isOpen)
  // One MenuRow is 2.75 rem high, and 1 rem is the padding below the last: at 16 to the rem, three
  // users make 3 * 44 + 16 = 148.
  const fullHeight = usernames.length * theme.rem(2.75) + theme.rem(1)
  const [height] = useState(() => new Animated.Value(fullHeight))
  // The value starts at the full height, so nothing moves on mount, only when the number of users
  // changes. Height is a layout property, which the native driver can't animate.
  useEffect(() => Animated.timing(height, { toValue: fullHeight, useNativeDriver: false }).start(), [fullHeight, height])

  // The deletion runs in the button's handler, so the modal's own result is dropped.
  const confirmDelete = (username: string) =>
    void OverlayHost.show<string | undefined>((bridge) => (
      <ButtonsModal
        bridge={bridge}
        buttons={{
          ok: {
            label: strings.string_delete,
            type: 'primary',
            async onPress() {
              // Awaited before the true that lets the modal close, so it stays up while the
              // deletion runs.
              await dispatch(deleteLocalAccount(username))
              return true
            },
          },
          cancel: { label: strings.string_cancel_cap, type: 'secondary' },
        }}
        message={sprintf(strings.delete_username_account, username)}
        title={strings.delete_account_header}
      />
    ))

  // With a full height of 148, an openness of 0.5 gives 74. A list taller than its parent is
  // capped by `maxHeight` and scrolls.
  return (
    <Animated.View ref={list} aria-hidden={!isOpen} style={[styles.list, { height: Animated.multiply(height, openness) }]}>
      <ScrollView contentContainerStyle={styles.rows}>
        {usernames.map((username) => (
          <View key={username} style={styles.row}>
            <MenuRow title={username} onPress={() => dispatch(logoutRequest(username))} />
            <Touchable aria-label={`${strings.string_delete} ${username}`} style={styles.remove} onPress={() => confirmDelete(username)}>
              <MaterialIcons color={theme.iconTappable} name="close" size={theme.rem(1.5)} />
            </Touchable>
          </View>
        ))}
      </ScrollView>
    </Animated.View>
  )
}

const getStyles = cacheStyles(({ modal, rem }) => ({
  list: { backgroundColor: modal, borderBottomLeftRadius: rem(1), left: 0, maxHeight: '100%', overflow: 'hidden', position: 'absolute', right: 0, top: 0 },
  rows: { paddingBottom: rem(1) },
  row: { flexDirection: 'row' },
  remove: { alignItems: 'center', alignSelf: 'stretch', justifyContent: 'center', width: rem(3.25) },
}))
