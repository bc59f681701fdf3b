import Feather from '@expo/vector-icons/Feather'
import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react'
import { ActivityIndicator, ScrollView, View } from 'react-native'

import type { ZelkAccount } from '../../../../core-shim/types/account'
import { PressShield } from '../../../../ui-kit/PressShield'
import { usePendingPress } from '../../../../ui-kit/usePendingPress'
import { completeResecure } from '../../actions/login/login'
import { IconHeaderRow } from '../../components/themed/IconHeaderRow'
import { LinkRow } from '../../components/themed/LinkRow'
import { MainButton } from '../../components/themed/MainButton'
import { showError } from '../../components/themed/showError'
import { ThemedScene } from '../../components/themed/ThemedScene'
import { MessageText, Warning } from '../../components/themed/ThemedText'
import { toLocalTime } from '../../helpers/toLocalTime'
import { strings } from '../../locales/strings'
import { getAccount } from '../../state/account'
import { useDispatch, useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** Who else wants to get into the account, for its owner to let in or to turn away. Whoever turns somebody away gets a new password and PIN. */
export function SecurityAlertsScene() {
  const dispatch = useDispatch()
  const account = useSelector(getAccount)
  const [needsResecure, setNeedsResecure] = useState(account.recoveryLogin)
  const pendingVouchers = useWatched(account, 'pendingVouchers')
  const otpResetDate = useWatched(account, 'otpResetDate')
  const [showSkip, setShowSkip] = useState(false)
  const isEmpty = pendingVouchers.length === 0 && otpResetDate == null

  const finish = () => void dispatch(completeResecure()).catch(showError)
  const handleEmpty = useEffectEvent(() => {
    if (needsResecure) dispatch({ type: 'START_RESECURE', data: account })
    else finish()
  })
  useEffect(() => {
    if (isEmpty) handleEmpty()
  }, [isEmpty])

  async function handleDenial(): Promise<void> {
    setNeedsResecure(true)
    try {
      await Promise.all([
        ...pendingVouchers.map(({ voucherId }) => account.rejectVoucher(voucherId)),
        otpResetDate == null ? undefined : account.cancelOtpReset(),
      ])
    } finally {
      setShowSkip(true)
    }
  }
  const renderAlert = (key: string, date: Date, approve: () => Promise<void>, message: string) => (
    <Alert key={key} date={date} onApprove={() => approve().finally(() => setShowSkip(true))}>
      {message}
    </Alert>
  )
  const isMany = pendingVouchers.length + (otpResetDate == null ? 0 : 1) > 1
  return (
    <ThemedScene>
      <ScrollView>
        <IconHeaderRow renderIcon={({ rem, primaryText }) => <Feather aria-hidden color={primaryText} name="alert-triangle" size={rem(2.5)} />}>
          <MessageText>{isMany ? strings.alert_scene_message_many : strings.alert_scene_message}</MessageText>
        </IconHeaderRow>
        <MessageText>
          <Warning>{strings.alert_scene_warning}</Warning>
        </MessageText>
        <View>
          {pendingVouchers.map(({ activates, created, deviceDescription, ipDescription, voucherId }) => {
            const device = deviceDescription == null ? [] : [`${strings.alert_scene_device}${deviceDescription}`]
            const lines = [...device, `${strings.alert_scene_ip}${ipDescription}`, `${strings.alert_scene_date}${toLocalTime(created)}`]
            return renderAlert(voucherId, activates, () => account.approveVoucher(voucherId), lines.join('\n'))
          })}
          {otpResetDate == null ? null : renderAlert('reset', otpResetDate, () => account.disableOtp(), strings.alert_scene_reset_message)}
          {/* a stranger's alert may come beneath a finger at any time, or move to where the user's own one was */}
          <PressShield key={[...pendingVouchers.map(({ voucherId }) => voucherId), otpResetDate].join()} milliseconds={1000} />
        </View>
        {showSkip ? <LinkRow label={strings.skip_button} renderIcon={() => null} onPress={finish} /> : null}
      </ScrollView>
      <MainButton label={strings.alert_scene_deny} marginRem={0.5} onPress={handleDenial} />
    </ThemedScene>
  )
}

const useWatched = <Name extends 'otpResetDate' | 'pendingVouchers'>(account: ZelkAccount, name: Name) =>
  useSyncExternalStore(
    (callback) => account.watch(name, callback),
    () => account[name],
  )

/** Somebody who gets in on that date, unless the owner lets them in now or denies it. */
function Alert({ children, date, onApprove }: { children: string; date: Date; onApprove: () => Promise<void> }) {
  const theme = useTheme()
  const [isApproving, handleApprove] = usePendingPress(onApprove, showError)
  return (
    <View style={getStyles(theme).tile}>
      <MessageText>{children}</MessageText>
      <MessageText>{`${strings.alert_scene_reset_date}${toLocalTime(date)}`}</MessageText>
      {isApproving ? (
        <ActivityIndicator color={theme.primaryButton} />
      ) : (
        <LinkRow label={strings.alert_scene_approve} renderIcon={({ rem }) => <Feather aria-hidden name="check" size={rem(1)} />} onPress={handleApprove} />
      )}
    </View>
  )
}

const getStyles = cacheStyles(({ rem, tileBackground }) => ({
  tile: { backgroundColor: tileBackground, borderRadius: rem(0.5), margin: rem(0.5), padding: rem(0.5) },
}))
