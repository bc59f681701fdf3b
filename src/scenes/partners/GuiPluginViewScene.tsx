import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Platform } from 'react-native'

import { WebPage } from '../../../platform/WebPage'
import type { WebPageHandle } from '../../../platform/WebPage.types'
import { addPartnerPage, handlePluginBack, waitForFront } from '../../actions/partners/partnerPages'
import { ZelkProvider } from '../../actions/partners/ZelkProvider'
import { requestPermissionOnSettings } from '../../actions/permissions/requestPermissionOnSettings'
import { SceneWrapper } from '../../components/themed/SceneWrapper'
import { showError } from '../../components/themed/showError'
import { showToast } from '../../components/themed/showToast'
import { makePluginBridgeCallbacks } from '../../helpers/objectBridge/makePluginBridgeCallbacks'
import pageScript from '../../helpers/objectBridge/pageScript.json'
import { holdTrustedOrigins, makePluginUri } from '../../helpers/partners/pluginUri'
import { bestOfPlugins } from '../../helpers/referral'
import type { PLUGIN_VIEW } from '../../navigation/sceneKeys'
import type { SceneProps } from '../../navigation/withNavigation'
import { useSelector, useStore } from '../../state/hooks'

const everywhere = ['file://*', 'https://*', 'http://*', 'zelk://*']
const systemAgent =
  Platform.OS === 'android'
    ? 'Mozilla/5.0 (Linux; U; Android 4.4.2; en-us; SCH-I535 Build/KOT49H) AppleWebKit/534.30 (KHTML, like Gecko) Version/4.0 Mobile Safari/534.30'
    : 'Mozilla/5.0 (iPhone; CPU iPhone OS 10_3_1 like Mac OS X) AppleWebKit/603.1.30 (KHTML, like Gecko) Version/10.0 Mobile/14E304 Safari/602.1'
const userAgent = `${systemAgent} hasZelkProvider zelk/app.zelk.`

/** A partner's page, which may use what `ZelkProvider` offers. */
export function GuiPluginViewScene({ navigation, route }: SceneProps<typeof PLUGIN_VIEW>) {
  const { deepPath, deepQuery, plugin } = route.params
  const store = useStore()
  const accountPlugins = useSelector((state) => state.account.referralCache.accountPlugins)
  const accountReferral = useSelector((state) => state.account.accountReferral)
  const { promoCodes, promoMessages } = bestOfPlugins(accountPlugins, accountReferral)
  const promoCode = promoCodes[plugin.pluginId]

  const view = useRef<WebPageHandle>(null)
  const [loadNumber, setLoadNumber] = useState(0)
  const [{ bridge, provider }] = useState(() => {
    const scene = {
      isInFront: navigation.isFocused,
      close: navigation.close,
      restart: () => setLoadNumber((number) => number + 1),
      waitForFront: () => waitForFront(navigation),
    }
    const made = new ZelkProvider(plugin, store, scene, { deepPath, deepQuery, promoCode })
    const callbacks = makePluginBridgeCallbacks({
      debug: __DEV__,
      isTrusted: holdTrustedOrigins(plugin, deepPath),
      onRoot(root) {
        made._startPage()
        root.setZelkProvider(made).catch((error: unknown) => console.log(`plugin setZelkProvider error: ${String(error)}`))
      },
    })
    return { bridge: callbacks, provider: made }
  })

  useEffect(() => provider._updateState({ deepPath, deepQuery, promoCode }), [deepPath, deepQuery, promoCode, provider])
  useEffect(() => {
    bridge.setRef({ post: (...message) => view.current?.post(...message) })
    return () => bridge.setRef(null)
  }, [bridge, loadNumber])

  const watchBack = useEffectEvent(() => addPartnerPage({ isFocused: navigation.isFocused, goBack: () => view.current?.goBack() ?? false }))
  const askPermissions = useEffectEvent(async () => {
    for (const permission of plugin.permissions ?? []) {
      const { fileStore } = store.getState().core
      if (!(await requestPermissionOnSettings(fileStore, permission, plugin.displayName, plugin.mandatoryPermissions ?? false))) continue
      if (navigation.isFocused()) handlePluginBack()
      else navigation.close()
      break
    }
    const message = promoMessages[plugin.pluginId]
    if (message != null) showToast(message)
  })
  useEffect(() => {
    askPermissions().catch(showError)
    return watchBack()
  }, [])

  return (
    <SceneWrapper background="body" hasTabs={false}>
      <WebPage
        key={`webView${loadNumber}`}
        ref={view}
        partner={{ onMessage: bridge.onMessage, originWhitelist: plugin.originWhitelist ?? everywhere, script: pageScript, userAgent }}
        style={{ flex: 1 }}
        title={plugin.displayName}
        uri={makePluginUri(plugin, { deepPath, deepQuery, promoCode })}
      />
    </SceneWrapper>
  )
}
