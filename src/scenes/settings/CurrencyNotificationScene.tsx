import { useEffect, useEffectEvent, useState } from 'react'
import { sprintf } from 'sprintf-js'

import { enableNotifications, fetchSettings } from '../../actions/push/priceAlerts'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { SettingsSwitchRow } from '../../components/themed/SettingsSwitchRow'
import { showError } from '../../components/themed/showError'
import { strings } from '../../locales/strings'
import type { CURRENCY_NOTIFICATION_SETTINGS } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useDispatch, useSelector } from '../../state/hooks'

/** By how much a price has to move, and how fast, before this device hears of it. */
export function CurrencyNotificationScene({ navigation, route }: SceneProps<typeof CURRENCY_NOTIFICATION_SETTINGS>) {
  const { currencyCode } = route.params.currencyInfo
  const dispatch = useDispatch()
  const userId = useSelector((state) => state.core.account.rootLoginId)
  const [hours, setHours] = useState<{ [hours: string]: boolean }>({})

  const handleFailure = useEffectEvent((error: unknown) => {
    showError(error)
    navigation.goBack()
  })
  useEffect(() => {
    let isOpen = true
    fetchSettings(userId, currencyCode)
      .then(setHours)
      .catch((error: unknown) => isOpen && handleFailure(error))
    return () => void (isOpen = false)
  }, [currencyCode, userId])

  function handleSwitch(key: string): void {
    setHours({ ...hours, [key]: !hours[key] })
    void dispatch(enableNotifications(currencyCode, key, !hours[key]))
  }
  return (
    <SceneWrapper scroll>
      {Object.entries(hours).map(([key, value]) => (
        <SettingsSwitchRow key={key} label={describe(key)} value={value} onPress={() => handleSwitch(key)} />
      ))}
    </SceneWrapper>
  )
}

const describe = (hours: string) =>
  Number(hours) === 1
    ? sprintf(strings.settings_currency_notifications_percent_change_hour, 3)
    : sprintf(strings.settings_currency_notifications_percent_change_hours, 10, hours)
