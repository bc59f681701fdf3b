import type { ImageSourcePropType } from 'react-native'

import type { Theme } from '../../theme/Theme'
import { zelkDark } from '../../theme/zelkDark'

type LogoField = Extract<keyof Theme, `settings${string}Logo`>

const logoFields: { [pluginId: string]: LogoField } = {
  changelly: 'settingsChangellyLogo',
  changenow: 'settingsChangenowLogo',
  exolix: 'settingsExolixLogo',
  foxExchange: 'settingsFoxExchangeLogo',
  godex: 'settingsGodexLogo',
  sideshift: 'settingsSideshiftLogo',
  switchain: 'settingsSwitchainLogo',
}

/** The logos of swap providers that have one. */
export const swapPluginIcons: { [pluginId: string]: ImageSourcePropType | undefined } = Object.fromEntries(
  Object.entries(logoFields).map(([pluginId, field]) => [pluginId, zelkDark[field]]),
)

/** A provider without a logo gets the picture that stands for any exchange. */
export const swapThemePluginIcons = (pluginId: string, theme: Theme): ImageSourcePropType => theme[logoFields[pluginId] ?? 'settingsDefaultLogo']
export const getSwapPluginIcon = (pluginId: string, theme: Theme = zelkDark): ImageSourcePropType => swapThemePluginIcons(pluginId, theme)
