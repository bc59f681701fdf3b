import { getSwapPluginIcon, swapPluginIcons, swapThemePluginIcons } from './swapPluginIcons'
import { zelkDark } from '../../theme/zelkDark'

const theme = { ...zelkDark, settingsGodexLogo: { uri: 'godex' }, settingsDefaultLogo: { uri: 'any' } }

test.each([
  ['godex', zelkDark.settingsGodexLogo, zelkDark.settingsGodexLogo, { uri: 'godex' }],
  ['transfer', undefined, zelkDark.settingsDefaultLogo, { uri: 'any' }],
])('the logo of %s, on its own and in a theme', (pluginId, own, shown, themed) => {
  expect([swapPluginIcons[pluginId], getSwapPluginIcon(pluginId)]).toEqual([own, shown])
  expect([getSwapPluginIcon(pluginId, theme), swapThemePluginIcons(pluginId, theme)]).toEqual([themed, themed])
})
