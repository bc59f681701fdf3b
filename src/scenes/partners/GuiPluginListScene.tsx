import Ionicons from '@expo/vector-icons/Ionicons'
import { useEffect, useEffectEvent, useRef } from 'react'
import { FlatList, Image, Platform, View } from 'react-native'

import { PartnerOffer } from './PartnerOffer'
import { textStore } from '../../../platform/textStore'
import { Touchable } from '../../../ui-kit/Touchable'
import { checkDisclaimer } from '../../actions/partners/checkDisclaimer'
import { chooseCountry } from '../../actions/partners/chooseCountry'
import { waitForFront } from '../../actions/partners/partnerPages'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { SceneHeader } from '../../components/themed/SceneHeader'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { showError } from '../../components/themed/showError'
import { TextInputModal } from '../../components/themed/TextInputModal'
import { ZelkText } from '../../components/themed/ZelkText'
import { COUNTRY_CODES, FLAG_LOGO_URL, getFlagFile } from '../../helpers/countries'
import { customPluginRow, filterGuiPluginJson } from '../../helpers/partners/filterGuiPluginJson'
import type { GuiPluginListEntry } from '../../helpers/partners/filterGuiPluginJson'
import { guiPlugins } from '../../helpers/partners/guiPlugins'
import { buyPlugins, sellPlugins } from '../../helpers/partners/pluginLists'
import { bestOfPlugins } from '../../helpers/referral'
import { strings } from '../../locales/strings'
import { PLUGIN_VIEW } from '../../navigation/sceneKeys'
import type { PLUGIN_BUY, PLUGIN_SELL } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector, useStore } from '../../state/hooks'
import { cacheStyles, useTheme } from '../../theme/themeContext'

const addressKey = 'developerPlugin'

async function readAddress(): Promise<string> {
  try {
    const { uri } = JSON.parse((await textStore.read(addressKey)) ?? '')
    return typeof uri === 'string' ? uri : ''
  } catch {
    return ''
  }
}

/** The partners who sell or buy coins where the user lives. */
export function GuiPluginListScene({ navigation, route }: SceneProps<typeof PLUGIN_BUY> | SceneProps<typeof PLUGIN_SELL>) {
  const styles = getStyles(useTheme())
  const { dispatch, getState } = useStore()
  const accountPlugins = useSelector((state) => state.account.referralCache.accountPlugins)
  const accountReferral = useSelector((state) => state.account.accountReferral)
  const countryCode = useSelector((state) => state.ui.settings.countryCode)
  const developerModeOn = useSelector((state) => state.ui.settings.developerModeOn)
  const developerUri = useRef('')
  const isBuying = route.params?.direction !== 'sell'
  const country = COUNTRY_CODES.find((known) => known['alpha-2'] === countryCode)

  const open = useEffectEvent(async () => {
    const { account } = getState().core
    const isHere = () => getState().core.account === account
    await waitForFront(navigation)
    await checkDisclaimer(account)
    await waitForFront(navigation)
    if (isHere() && getState().ui.settings.countryCode === '') dispatch(chooseCountry()).catch(() => {}) // shown by the store
    developerUri.current = await readAddress()
  })
  useEffect(() => {
    open().catch(showError)
  }, [])

  const { disabled } = bestOfPlugins(accountPlugins, accountReferral)
  const offers = filterGuiPluginJson(isBuying ? buyPlugins : sellPlugins, Platform.OS === 'ios' ? 'ios' : 'android', countryCode).filter(
    ({ pluginId }) => !disabled[pluginId] && guiPlugins[pluginId]?.baseUri,
  )

  async function askAddress(): Promise<string | undefined> {
    const uri = await OverlayHost.show<string | undefined>((bridge) => (
      <TextInputModal
        autoCapitalize="none"
        autoCorrect={false}
        bridge={bridge}
        initialValue={developerUri.current}
        inputLabel={strings.plugin_url}
        returnKeyType="go"
        submitLabel={strings.load_plugin}
        title={strings.load_plugin}
      />
    ))
    if (uri == null || uri === developerUri.current) return uri
    developerUri.current = uri
    textStore.write(addressKey, JSON.stringify({ uri })).catch(showError)
    return uri
  }

  async function openPlugin({ pluginId, ...offer }: GuiPluginListEntry) {
    const plugin = guiPlugins[pluginId]!
    const deepPath = pluginId === 'custom' ? await askAddress() : offer.deepPath
    if (deepPath == null) return
    const deepQuery = plugin.needsCountryCode ? { ...offer.deepQuery, countryCode } : offer.deepQuery
    navigation.push(PLUGIN_VIEW, { plugin, deepPath, deepQuery })
  }

  return (
    <SceneWrapper>
      <SceneHeader underline withTopMargin title={isBuying ? strings.title_plugin_buy : strings.title_plugin_sell} />
      <Touchable style={styles.country} onPress={() => void dispatch(chooseCountry()).catch(() => {})}>
        {country == null ? null : <Image aria-hidden source={{ uri: `${FLAG_LOGO_URL}/${getFlagFile(country)}.png` }} style={styles.flag} />}
        <ZelkText style={styles.countryName}>{country?.name ?? strings.buy_sell_crypto_select_country_button}</ZelkText>
        <Ionicons aria-hidden name="chevron-forward-outline" style={styles.arrow} />
      </Touchable>
      <FlatList
        contentContainerStyle={styles.list}
        data={developerModeOn ? [...offers, customPluginRow] : offers}
        keyExtractor={({ pluginId, title }) => pluginId + title}
        ListEmptyComponent={
          countryCode === '' ? null : (
            <View style={styles.empty}>
              <ZelkText numberOfLines={2} style={styles.emptyText}>
                {strings.buy_sell_crypto_no_plugin_region}
              </ZelkText>
            </View>
          )
        }
        renderItem={({ item }) => <PartnerOffer offer={item} onPress={() => void openPlugin(item).catch(showError)} />}
      />
    </SceneWrapper>
  )
}

const getStyles = cacheStyles(({ iconTappable, rem }) => ({
  country: { alignItems: 'center', flexDirection: 'row', marginBottom: rem(1), marginHorizontal: rem(1) },
  flag: { borderRadius: rem(1), height: rem(2), marginRight: rem(0.75), width: rem(2) },
  countryName: { flexShrink: 1 },
  arrow: { color: iconTappable, fontSize: rem(1.5) },
  list: { flexGrow: 1 },
  empty: { flex: 1, justifyContent: 'center', padding: rem(2) },
  emptyText: { textAlign: 'center' },
}))
