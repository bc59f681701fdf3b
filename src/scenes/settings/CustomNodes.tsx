import AntDesign from '@expo/vector-icons/AntDesign'
import { useEffect, useState } from 'react'
import { ActivityIndicator, Text, View } from 'react-native'

import type { ZelkCurrencyConfig } from '../../../core-shim/types/currencyConfig'
import { PressShield } from '../../../ui-kit/PressShield'
import { Touchable } from '../../../ui-kit/Touchable'
import { usePendingPress } from '../../../ui-kit/usePendingPress'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SettingsHeaderRow } from '../../components/themed/SettingsHeaderRow'
import { SettingsSwitchRow } from '../../components/themed/SettingsSwitchRow'
import { SettingsTappableRow } from '../../components/themed/SettingsTappableRow'
import { showError } from '../../components/themed/showError'
import { TextInputModal } from '../../components/themed/TextInputModal'
import { inTurn } from '../../helpers/inTurn'
import { strings } from '../../locales/strings'
import { cacheStyles, useTheme } from '../../theme/themeContext'

const isTextList = (value: unknown): value is string[] => Array.isArray(value) && value.every((item) => typeof item === 'string')

/** Nothing for a currency that knows no list of servers, or whose settings can't be understood. */
function readServers({ currencyInfo, userSettings = {} }: ZelkCurrencyConfig) {
  const defaults: unknown = currencyInfo.defaultSettings?.electrumServers
  const { disableFetchingServers: isOn = false, electrumServers: servers = [] } = userSettings
  return isTextList(defaults) && isTextList(servers) && typeof isOn === 'boolean' ? { defaults, isOn, servers } : undefined
}

/** The servers that a user trusts in place of those that the currency finds by itself. */
export function CustomNodes({ config }: { config: ZelkCurrencyConfig }) {
  const [settings, setSettings] = useState(config.userSettings)
  useEffect(() => config.watch('userSettings', setSettings), [config])
  const found = readServers({ ...config, userSettings: settings })
  if (found == null) return null
  const { defaults, isOn, servers } = found

  /** One after the other, so that no quick change undoes another. */
  const change = (getChanges: (servers: string[]) => ZelkCurrencyConfig['userSettings']) =>
    inTurn(config, async () => {
      const { userSettings } = config
      await config.changeUserSettings({ ...userSettings, ...getChanges(userSettings?.electrumServers ?? []) })
    })
  const handleSwitch = () => change((current) => ({ disableFetchingServers: !isOn, electrumServers: current.length > 0 ? current : defaults }))
  const handleDelete = (server: string) => change((current) => ({ electrumServers: current.filter((_, index) => index !== current.indexOf(server)) }))

  /** Without a server, adds one. */
  function editServer(server?: string): void {
    async function handleSubmit(text: string): Promise<true> {
      await change((current) => {
        const index = server == null ? -1 : current.indexOf(server)
        return { electrumServers: index < 0 ? [...current, text] : current.map((other, i) => (i === index ? text : other)) }
      })
      return true
    }
    void OverlayHost.show<string | undefined>((bridge) => (
      <TextInputModal
        autoCapitalize="none"
        autoCorrect={false}
        bridge={bridge}
        initialValue={server}
        inputLabel={strings.settings_custom_node_url}
        title={strings.settings_edit_custom_node}
        onSubmit={handleSubmit}
      />
    ))
  }
  return (
    <>
      <SettingsHeaderRow label={strings.settings_custom_nodes_title} />
      <SettingsSwitchRow label={strings.settings_enable_custom_nodes} value={isOn} onPress={handleSwitch} />
      {isOn ? (
        <View>
          {servers.map((server, index) => (
            <ServerRow key={index} server={server} onDelete={() => handleDelete(server)} onEdit={() => editServer(server)} />
          ))}
          <SettingsTappableRow action="add" label={strings.settings_add_custom_node} onPress={() => editServer()} />
          <PressShield key={servers.length} />
        </View>
      ) : null}
    </>
  )
}

function ServerRow({ server, onDelete, onEdit }: { server: string; onDelete: () => Promise<void>; onEdit: () => void }) {
  const theme = useTheme()
  const styles = getStyles(theme)
  const [pending, handleDelete] = usePendingPress(onDelete, showError)
  return (
    <View style={styles.row}>
      <Touchable style={styles.server} onPress={onEdit}>
        <Text style={styles.text}>{server}</Text>
      </Touchable>
      <Touchable aria-busy={pending} aria-label={`${strings.string_delete} ${server}`} style={styles.button} onPress={handleDelete}>
        {pending ? <ActivityIndicator color={theme.iconTappable} /> : <AntDesign aria-hidden color={theme.iconTappable} name="close" size={theme.rem(1)} />}
      </Touchable>
    </View>
  )
}

const getStyles = cacheStyles(({ fontFaceDefault, primaryText, rem, settingsRowBackground }) => ({
  row: { backgroundColor: settingsRowBackground, flexDirection: 'row', marginBottom: rem(0.0625), minHeight: rem(3) },
  server: { flex: 1, justifyContent: 'center', padding: rem(0.5) },
  text: { color: primaryText, fontFamily: fontFaceDefault, fontSize: rem(1), paddingHorizontal: rem(0.5) },
  button: { alignItems: 'center', justifyContent: 'center', width: rem(3) },
}))
