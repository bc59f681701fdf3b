/*
 * Lists the saved users with a pending reset or voucher and lets one be chosen. `messages` is
 * turned into rows, each with its own press handler. The bridge resolves undefined whether a row
 * is pressed or the sheet is closed, so the choice reaches the caller through `selectUser` alone.
 */
import AntDesign from '@expo/vector-icons/AntDesign'
import FontAwesome from '@expo/vector-icons/FontAwesome'
import { useContext } from 'react'
import { Text } from 'react-native'

import { AlertModalFrame } from './AlertModalFrame'
import type { ZelkLoginMessages } from '../../../../core-shim/types/loginRequests'
import { ModalTitleId } from '../../../../ui-kit/overlay/ModalTitleId'
import type { OverlayBridge } from '../../../../ui-kit/overlay/OverlayBridge'
import { Touchable } from '../../../../ui-kit/Touchable'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

interface Props {
  bridge: OverlayBridge
  messages: { [username: string]: ZelkLoginMessages }
  selectUser: (username: string) => void
}

/** Names the saved users whom somebody else tries to log in as. */
export function SecurityAlertsModal({ bridge, messages, selectUser }: Props) {
  const users = Object.entries(messages)
  // Resets come before vouchers, and a user with both gets two rows. If a has both and b has a
  // voucher, the rows are a reset, a voucher, b voucher. A user with neither gets none.
  const rows = [
    ...users.filter(([, { otpResetPending }]) => otpResetPending).map(([username]) => ({ username, isReset: true })),
    ...users.filter(([, { pendingVouchers }]) => pendingVouchers.length > 0).map(([username]) => ({ username, isReset: false })),
  ]
  // The row keys include the kind, because the username alone would occur twice for a user with
  // both.
  return (
    <AlertModalFrame borderRadius={0} bridge={bridge} onCancel={() => bridge.resolve(undefined)}>
      <Title />
      {rows.map(({ username, isReset }, index) => (
        <Row
          key={`${isReset ? 'reset' : 'voucher'}:${username}`}
          isFirst={index === 0}
          isReset={isReset}
          username={username}
          onPress={() => {
            // Called first, so whoever awaits the bridge finds the choice already handed over.
            selectUser(username)
            bridge.resolve(undefined)
          }}
        />
      ))}
    </AlertModalFrame>
  )
}

/**
 * Kept apart from the modal so that the context is read from inside the frame.
 */
function Title() {
  const styles = getStyles(useTheme())
  return (
    <Text nativeID={useContext(ModalTitleId)} role="heading" style={styles.title}>
      {strings.alert_modal_title}
    </Text>
  )
}

/**
 * A reset gets the danger colour and a voucher the warning colour. The username is joined directly
 * to the text before it, so a space between them has to be part of the translation. The first row
 * has no border, since the line only separates rows.
 */
function Row({ isFirst, isReset, username, onPress }: { isFirst: boolean; isReset: boolean; username: string; onPress: () => void }) {
  const theme = useTheme()
  const styles = getStyles(theme)
  return (
    <Touchable style={[styles.row, !isFirst && styles.border]} onPress={onPress}>
      <FontAwesome
        aria-hidden
        color={isReset ? theme.securityAlertModalDangerIcon : theme.securityAlertModalWarningIcon}
        name="exclamation-triangle"
        size={theme.rem(1.5)}
        style={styles.icon}
      />
      <Text style={styles.text}>
        <Text style={styles.bold}>{(isReset ? strings.alert_modal_reset : strings.alert_modal_voucher) + username}</Text>
        {strings.alert_modal_action}
      </Text>
      <AntDesign aria-hidden color={theme.securityAlertModalText} name="right" size={theme.rem(1)} style={styles.icon} />
    </Touchable>
  )
}

/**
 * The border scales with the theme: it is 1 wide when `rem(1)` is 16.
 */
const getStyles = cacheStyles(({ fontFamily, rem, securityAlertModalRowBorder, securityAlertModalText }) => ({
  title: { color: securityAlertModalText, fontFamily, fontSize: rem(1.2), margin: rem(0.5), textAlign: 'center' },
  row: { alignItems: 'center', flexDirection: 'row', justifyContent: 'center' },
  border: { borderTopColor: securityAlertModalRowBorder, borderTopWidth: rem(1) / 16, marginTop: rem(0.5), paddingTop: rem(0.5) },
  icon: { padding: rem(0.5) },
  text: { color: securityAlertModalText, flexGrow: 1, flexShrink: 1, fontFamily, fontSize: rem(1), margin: rem(0.5) },
  bold: { fontWeight: 'bold' },
}))
