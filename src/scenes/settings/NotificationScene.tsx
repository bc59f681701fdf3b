import { useEffect, useState } from 'react'
import { ActivityIndicator, View } from 'react-native'

import { notif1 } from '../../actions/push/notif1'
import { fetchIsEnabled } from '../../actions/push/priceAlerts'
import { PluginIcon } from '../../components/settings/PluginIcon'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { SettingsSwitchRow } from '../../components/themed/SettingsSwitchRow'
import { SettingsTappableRow } from '../../components/themed/SettingsTappableRow'
import { showError } from '../../components/themed/showError'
import { strings } from '../../locales/strings'
import { CURRENCY_NOTIFICATION_SETTINGS } from '../../navigation/sceneKeys'
import type { NOTIFICATION_SETTINGS } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector } from '../../state/hooks'
import { getActiveWalletCurrencyInfos } from '../../state/selectors/wallets'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** The switch over all price alerts of the account, which the server keeps. */
export function NotificationScene({ navigation }: SceneProps<typeof NOTIFICATION_SETTINGS>) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const currencyInfos = useSelector(getActiveWalletCurrencyInfos)
  const userId = useSelector((state) => state.core.account.rootLoginId)
  const [enabled, setEnabled] = useState(true)
  const [loading, setLoading] = useState(true)

  useEffect(() => {
    let isOpen = true
    fetchIsEnabled(userId)
      .then(setEnabled)
      .catch((error: unknown) => isOpen && showError(error))
      .finally(() => setLoading(false))
    return () => void (isOpen = false)
  }, [userId])

  function handleSwitch(): void {
    setEnabled(!enabled)
    notif1.post(`user/notifications/toggle?userId=${encodeURIComponent(userId)}`, { enabled: !enabled }).catch(showError)
  }
  if (loading) {
    return (
      <SceneWrapper>
        <View style={styles.middle}>
          <ActivityIndicator color={theme.primaryText} size="large" />
        </View>
      </SceneWrapper>
    )
  }
  return (
    <SceneWrapper scroll>
      <SettingsSwitchRow label={strings.settings_notifications_switch} value={enabled} onPress={handleSwitch} />
      {currencyInfos.map((currencyInfo) => (
        <SettingsTappableRow
          key={currencyInfo.pluginId}
          disabled={!enabled}
          label={currencyInfo.displayName}
          onPress={() => enabled && navigation.push(CURRENCY_NOTIFICATION_SETTINGS, { currencyInfo })}
        >
          <PluginIcon currencyInfo={currencyInfo} />
        </SettingsTappableRow>
      ))}
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(() => ({ middle: { flex: 1, justifyContent: 'center' } }))
