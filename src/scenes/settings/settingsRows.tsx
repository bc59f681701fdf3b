import AntDesign from '@expo/vector-icons/AntDesign'
import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentType } from 'react'

import * as rows from './optionRows'
import type { RowProps } from './optionRows'
import { showUnlockSettingsModal } from '../../actions/settings/showUnlockSettingsModal'
import { SettingsHeaderRow } from '../../components/themed/SettingsHeaderRow'
import { SettingsTappableRow } from '../../components/themed/SettingsTappableRow'
import { strings } from '../../locales/strings'
import * as keys from '../../navigation/sceneKeys'
import type { SceneKey, SceneParams } from '../../navigation/sceneParams'
import { useDispatch, useSelector } from '../../state/hooks'
import { useTheme } from '../../theme/themeContext'

type PlainSceneKey = { [K in SceneKey]: undefined extends SceneParams[K] ? K : never }[SceneKey]

interface SceneRow {
  label: string
  scene: PlainSceneKey
  /** Opens only after the user has typed the password. */
  isGuarded?: true
}

/** The settings from top to bottom: scenes to which a row leads, and rows that do something of their own. */
export const settingsRows: Array<SceneRow | ComponentType<RowProps>> = [
  AccountHeader,
  LockRow,
  { label: strings.settings_button_change_password, scene: keys.CHANGE_PASSWORD, isGuarded: true },
  { label: strings.settings_button_pin, scene: keys.CHANGE_PIN, isGuarded: true },
  { label: strings.settings_button_setup_two_factor, scene: keys.OTP_SETUP, isGuarded: true },
  { label: strings.settings_button_password_recovery, scene: keys.RECOVER_PASSWORD, isGuarded: true },

  OptionsHeader,
  { label: strings.settings_exchange_settings, scene: keys.EXCHANGE_SETTINGS },
  { label: strings.spending_limits, scene: keys.SPENDING_LIMITS },
  rows.AutoLogoutRow,
  rows.DefaultFiatRow,
  rows.PinLoginRow,
  rows.BiometricRow,
  { label: strings.settings_notifications, scene: keys.NOTIFICATION_SETTINGS },
  rows.CurrencyRows,
  { label: strings.title_promotion_settings, scene: keys.PROMOTION_SETTINGS },
  rows.DeveloperRows,
  rows.RestoreWalletsRow,
  { label: strings.title_terms_of_service, scene: keys.TERMS_OF_SERVICE },
  rows.VerboseLoggingRow,
  rows.SendLogsButton,
]

function AccountHeader() {
  const { icon, rem } = useTheme()
  const username = useSelector((state) => state.core.account.username)
  return (
    <SettingsHeaderRow
      icon={<AntDesign aria-hidden color={icon} name="user" size={rem(1.25)} />}
      label={`${strings.settings_account_title_cap}: ${username}`}
    />
  )
}

function OptionsHeader() {
  const { icon, rem } = useTheme()
  return <SettingsHeaderRow icon={<Ionicons aria-hidden color={icon} name="options" size={rem(1.25)} />} label={strings.settings_options_title_cap} />
}

function LockRow() {
  const dispatch = useDispatch()
  const isLocked = useSelector((state) => state.ui.settings.changesLocked)
  return isLocked ? (
    <SettingsTappableRow action="lock" label={strings.settings_button_unlock_settings} onPress={() => void dispatch(showUnlockSettingsModal())} />
  ) : (
    <SettingsTappableRow
      action="unlock"
      label={strings.settings_button_lock_settings}
      onPress={() => void dispatch({ type: 'UI/SETTINGS/SET_SETTINGS_LOCK', data: true })}
    />
  )
}
