import AntDesign from '@expo/vector-icons/AntDesign'
import type { ComponentType } from 'react'

import { showUnlockSettingsModal } from '../../actions/settings/showUnlockSettingsModal'
import { SettingsHeaderRow } from '../../components/themed/SettingsHeaderRow'
import { SettingsTappableRow } from '../../components/themed/SettingsTappableRow'
import { strings } from '../../locales/strings'
import { CHANGE_PASSWORD, CHANGE_PIN, OTP_SETUP, RECOVER_PASSWORD } from '../../navigation/sceneKeys'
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
export const settingsRows: Array<SceneRow | ComponentType> = [
  AccountHeader,
  LockRow,
  { label: strings.settings_button_change_password, scene: CHANGE_PASSWORD, isGuarded: true },
  { label: strings.settings_button_pin, scene: CHANGE_PIN, isGuarded: true },
  { label: strings.settings_button_setup_two_factor, scene: OTP_SETUP, isGuarded: true },
  { label: strings.settings_button_password_recovery, scene: RECOVER_PASSWORD, isGuarded: true },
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
