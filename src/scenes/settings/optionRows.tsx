import { useEffect, useState } from 'react'

import { getSupportedBiometryType } from '../../../login-ui/lib/index'
import { togglePinLoginEnabled, updateTouchIdEnabled } from '../../actions/settings/quickLogins'
import { showRestoreWalletsModal } from '../../actions/settings/showRestoreWalletsModal'
import { showSendLogsModal } from '../../actions/settings/showSendLogsModal'
import { setAutoLogoutTimeInSecondsRequest, setDeveloperModeOn } from '../../actions/settings/storedSettings'
import { AutoLogoutModal } from '../../components/settings/AutoLogoutModal'
import { PluginIcon } from '../../components/settings/PluginIcon'
import { MainButton } from '../../components/themed/MainButton'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SettingsLabelRow } from '../../components/themed/SettingsLabelRow'
import { SettingsSwitchRow } from '../../components/themed/SettingsSwitchRow'
import { SettingsTappableRow } from '../../components/themed/SettingsTappableRow'
import { showError } from '../../components/themed/showError'
import { CURRENCY_SETTINGS_KEYS } from '../../helpers/constants'
import { secondsToDisplay, unitNames } from '../../helpers/displayTime'
import { strings } from '../../locales/strings'
import { CURRENCY_SETTINGS, DEFAULT_FIAT_SETTING } from '../../navigation/sceneKeys'
import type { SETTINGS_OVERVIEW } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useDispatch, useSelector } from '../../state/hooks'
import { getDefaultFiat } from '../../state/selectors/fiatTotal'
import { changeTheme, useTheme } from '../../theme/themeContext'
import { zelkDark } from '../../theme/zelkDark'
import { zelkLight } from '../../theme/zelkLight'

export type RowProps = Pick<SceneProps<typeof SETTINGS_OVERVIEW>, 'navigation'>

export function AutoLogoutRow() {
  const dispatch = useDispatch()
  const seconds = useSelector((state) => state.ui.settings.autoLogoutTimeInSeconds)
  const { value, measurement } = secondsToDisplay(seconds)

  async function handlePress(): Promise<void> {
    const chosen = await OverlayHost.show<number | null>((bridge) => <AutoLogoutModal autoLogoutTimeInSeconds={seconds} bridge={bridge} />)
    if (chosen != null) await dispatch(setAutoLogoutTimeInSecondsRequest(chosen))
  }
  const time = value === 0 ? strings.string_disable : `${value} ${unitNames[measurement]}`
  return <SettingsLabelRow label={strings.settings_title_auto_logoff} right={time} onPress={() => void handlePress()} />
}

export function DefaultFiatRow({ navigation }: RowProps) {
  const defaultFiat = useSelector(getDefaultFiat)
  return <SettingsLabelRow label={strings.settings_title_currency} right={defaultFiat} onPress={() => navigation.push(DEFAULT_FIAT_SETTING)} />
}

export function PinLoginRow() {
  const dispatch = useDispatch()
  const isOn = useSelector((state) => state.ui.settings.pinLoginEnabled)
  return <SettingsSwitchRow label={strings.settings_title_pin_login} value={isOn} onPress={() => dispatch(togglePinLoginEnabled(!isOn))} />
}

const biometryLabels: { [type: string]: string } = {
  FaceID: strings.settings_button_use_faceID,
  TouchID: strings.settings_button_use_touchID,
  Fingerprint: strings.settings_button_use_biometric,
}

export function BiometricRow() {
  const dispatch = useDispatch()
  const account = useSelector((state) => state.core.account)
  const isSupported = useSelector((state) => state.ui.settings.isTouchSupported)
  const isOn = useSelector((state) => state.ui.settings.isTouchEnabled)
  const [label, setLabel] = useState(biometryLabels.TouchID)
  useEffect(() => {
    if (!isSupported) return
    getSupportedBiometryType().then((type) => setLabel((before) => biometryLabels[type ?? ''] ?? before), showError)
  }, [isSupported])
  return isSupported ? <SettingsSwitchRow label={label} value={isOn} onPress={() => dispatch(updateTouchIdEnabled(!isOn, account))} /> : null
}

export function CurrencyRows({ navigation }: RowProps) {
  const configs = useSelector((state) => state.core.account.currencyConfig)
  const infos = CURRENCY_SETTINGS_KEYS.flatMap((pluginId) => configs[pluginId]?.currencyInfo ?? [])
  return infos.map((currencyInfo) => (
    <SettingsTappableRow key={currencyInfo.pluginId} label={currencyInfo.displayName} onPress={() => navigation.push(CURRENCY_SETTINGS, { currencyInfo })}>
      <PluginIcon currencyInfo={currencyInfo} />
    </SettingsTappableRow>
  ))
}

export function DeveloperRows() {
  const dispatch = useDispatch()
  const { isDark } = useTheme()
  const isOn = useSelector((state) => state.ui.settings.developerModeOn)
  return (
    <>
      <SettingsSwitchRow label={strings.settings_developer_mode} value={isOn} onPress={() => void dispatch(setDeveloperModeOn(!isOn))} />
      {isOn ? <SettingsSwitchRow label={strings.settings_dark_theme} value={isDark} onPress={() => changeTheme(isDark ? zelkLight : zelkDark)} /> : null}
    </>
  )
}

export function RestoreWalletsRow() {
  const dispatch = useDispatch()
  return <SettingsTappableRow label={strings.restore_wallets_modal_title} onPress={() => void dispatch(showRestoreWalletsModal())} />
}

export function VerboseLoggingRow() {
  const context = useSelector((state) => state.core.context)
  const [level, setLevel] = useState(context.logSettings.defaultLogLevel)
  useEffect(() => context.watch('logSettings', (settings) => setLevel(settings.defaultLogLevel)), [context])

  function handlePress(): void {
    const defaultLogLevel = level === 'info' ? 'warn' : 'info'
    setLevel(defaultLogLevel)
    context.changeLogSettings({ defaultLogLevel, sources: {} }).catch(showError)
  }
  return <SettingsSwitchRow label={strings.settings_verbose_logging} value={level === 'info'} onPress={handlePress} />
}

export function SendLogsButton() {
  const dispatch = useDispatch()
  return (
    <MainButton alignSelf="center" label={strings.settings_button_send_logs} marginRem={2} type="secondary" onPress={() => dispatch(showSendLogsModal())} />
  )
}
