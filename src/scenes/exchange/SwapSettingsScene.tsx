/*
 * Lets the user switch swap providers on and off and choose the preferred one. The switches mirror
 * the provider configs of the core account: a press changes the config, and a watcher brings the
 * new value back into local state. The preferred provider is worked out by bestOfPlugins from the
 * referral data and the user's own choice. Where it came from decides whether the last row removes
 * a promotion or opens the modal for another choice.
 */
import AntDesign from '@expo/vector-icons/AntDesign'
import { useEffect, useState } from 'react'
import { Image, ScrollView, View } from 'react-native'

import { ignoreAccountSwap, removePromotion } from '../../actions/referral/changeReferral'
import { setPreferredSwapPluginId } from '../../actions/settings/storedSettings'
import { getSwapPluginIcon } from '../../components/exchange/swapPluginIcons'
import { SwapPreferredModal } from '../../components/exchange/SwapPreferredModal'
import type { SwapPreferredResult } from '../../components/exchange/SwapPreferredModal'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { SettingsHeaderRow } from '../../components/themed/SettingsHeaderRow'
import { SettingsSwitchRow } from '../../components/themed/SettingsSwitchRow'
import { SettingsTappableRow } from '../../components/themed/SettingsTappableRow'
import { ZelkText } from '../../components/themed/ZelkText'
import { OWN_TRANSFER } from '../../helpers/constants'
import { bestOfPlugins } from '../../helpers/referral'
import { strings } from '../../locales/strings'
import { useDispatch, useSelector } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

/** Which swap providers may give quotes, and which one is asked first. */
export function SwapSettingsScene() {
  const theme = useTheme()
  const styles = getStyles(theme)
  const dispatch = useDispatch()
  const exchanges = useSelector(({ core }) => core.account.swapConfig)
  const { accountPlugins } = useSelector(({ account }) => account.referralCache)
  const accountReferral = useSelector(({ account }) => account.accountReferral)
  const ownChoice = useSelector(({ ui }) => ui.settings.preferredSwapPluginId)
  const { preferredSwapPluginId, swapSource } = bestOfPlugins(accountPlugins, accountReferral, ownChoice)
  // Undefined in two cases: no provider is preferred, or the preferred one is not among the
  // account's configs. Both then show the chart icon and the label for the cheapest quote.
  const preferred = preferredSwapPluginId == null ? undefined : exchanges[preferredSwapPluginId]?.swapInfo

  // Filtered and sorted once, when the scene mounts, so rows keep their places while it is open.
  // The steady array also keeps the watchers below from being set up again on a redraw. The sort
  // works on the new array that filter returns, not on anything in the store.
  const [configs] = useState(() =>
    Object.values(exchanges)
      .filter(({ swapInfo }) => swapInfo.pluginId !== OWN_TRANSFER)
      .sort((a, b) => a.swapInfo.displayName.localeCompare(b.swapInfo.displayName)),
  )
  // A copy of the enabled flags by plugin id, needed because a change inside a config object does
  // not by itself redraw the scene. The press handler reads config.enabled instead, so it flips
  // the config's current value and not this copy.
  const [enabled, setEnabled] = useState(() => Object.fromEntries(configs.map((config) => [config.swapInfo.pluginId, config.enabled])))
  useEffect(() => {
    // The switch moves when this callback reports a value, not at the press itself. The update
    // builds on the latest map, so two providers that change in quick succession do not overwrite
    // each other's entry.
    const cleanups = configs.map((config) => config.watch('enabled', (value) => setEnabled((all) => ({ ...all, [config.swapInfo.pluginId]: value }))))
    return () => cleanups.forEach((cleanup) => cleanup())
  }, [configs])

  async function handlePreferred(): Promise<void> {
    const result = await OverlayHost.show<SwapPreferredResult>((bridge) => (
      <SwapPreferredModal bridge={bridge} exchanges={exchanges} selected={preferredSwapPluginId} />
    ))
    // Leaving the modal without a choice must change neither the referral nor the stored setting.
    if (result.type === 'cancel') return
    // A preference that came with the account is set aside before the user's own is stored, as
    // bestOfPlugins weighs both. A promotion never gets here from its own row, which offers
    // removal instead of the modal.
    if (swapSource.type === 'account') dispatch(ignoreAccountSwap())
    await dispatch(setPreferredSwapPluginId(result.pluginId))
  }
  const renderInstruction = (text: string) => (
    <View style={styles.instruction}>
      <ZelkText numberOfLines={0}>{text}</ZelkText>
    </View>
  )
  const renderLogo = (pluginId: string) => <Image aria-hidden source={getSwapPluginIcon(pluginId, theme)} style={styles.logo} />
  const preferredIcon =
    preferred == null ? (
      <AntDesign aria-hidden color={theme.iconTappable} name="bar-chart" size={theme.rem(1.25)} style={styles.glyph} />
    ) : (
      renderLogo(preferred.pluginId)
    )
  // The fallback is the text for taking the cheapest quote, used when no single provider is
  // preferred.
  const preferredLabel = preferred?.displayName ?? strings.swap_preferred_cheapest
  return (
    <SceneWrapper>
      <ScrollView contentContainerStyle={styles.content}>
        {renderInstruction(strings.settings_exchange_instruction)}
        {configs.map((config) => {
          const { displayName, pluginId } = config.swapInfo
          return (
            <SettingsSwitchRow key={pluginId} label={displayName} value={enabled[pluginId]} onPress={() => config.changeEnabled(!config.enabled)}>
              {renderLogo(pluginId)}
            </SettingsSwitchRow>
          )
        })}
        <SettingsHeaderRow label={strings.swap_preferred_header} />
        {swapSource.type === 'promotion' ? (
          <>
            {renderInstruction(strings.swap_preferred_promo_instructions)}
            <SettingsTappableRow action="delete" label={preferredLabel} onPress={() => dispatch(removePromotion(swapSource.installerId))}>
              {preferredIcon}
            </SettingsTappableRow>
          </>
        ) : (
          <>
            {renderInstruction(strings.swap_preferred_instructions)}
            <SettingsTappableRow label={preferredLabel} onPress={() => void handlePreferred()}>
              {preferredIcon}
            </SettingsTappableRow>
          </>
        )}
      </ScrollView>
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ rem, settingsRowSubHeader }) => ({
  content: { paddingBottom: rem(4) },
  instruction: { backgroundColor: settingsRowSubHeader, padding: rem(1) },
  logo: { height: rem(1.25), marginHorizontal: rem(0.5), resizeMode: 'contain', width: rem(1.25) },
  glyph: { marginHorizontal: rem(0.5) },
}))
