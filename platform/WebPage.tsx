import { useImperativeHandle, useRef } from 'react'
import { WebView } from 'react-native-webview'

import type { WebPageProps } from './WebPage.types'
import { originOf } from '../core-shim/types/originOf'

/** Compares the page's own origin, where no late answer can be mistaken for another page's. */
const makeScript = (message: string, isFirst: boolean, origin: string) => `
  if ((location.protocol === 'file:' ? 'file://' : location.origin) === ${JSON.stringify(origin)}) {
    if (window.bridge != null) {${isFirst ? 'window.gotFirstMessage = true;' : 'window.gotFirstMessage &&'} window.bridge.handleMessage(${message})}
  }
  true`

/** A page of a web site inside the app. */
export function WebPage({ partner, ref, style, title, uri }: WebPageProps) {
  const view = useRef<WebView>(null)
  const canGoBack = useRef(false)
  const handleNavigation = (event: { canGoBack: boolean }) => {
    canGoBack.current = event.canGoBack
  }
  useImperativeHandle(ref, () => ({
    goBack() {
      if (!canGoBack.current) return false
      view.current?.goBack()
      return true
    },
    post: (message, isFirst, origin) => view.current?.injectJavaScript(makeScript(message, isFirst, origin)),
  }))
  if (partner == null) return <WebView accessibilityLabel={title} source={{ uri }} style={style} />

  const isShipped = uri.startsWith('file:')
  return (
    <WebView
      ref={view}
      accessibilityLabel={title}
      allowFileAccess={isShipped}
      allowUniversalAccessFromFileURLs={isShipped}
      geolocationEnabled
      injectedJavaScript={partner.script}
      mediaPlaybackRequiresUserAction={false}
      originWhitelist={partner.originWhitelist}
      source={{ uri }}
      style={style}
      userAgent={partner.userAgent}
      onLoadProgress={({ nativeEvent }) => handleNavigation(nativeEvent)}
      onMessage={({ nativeEvent }) => partner.onMessage(nativeEvent.data, originOf(nativeEvent.url) ?? '')}
      onNavigationStateChange={handleNavigation}
    />
  )
}
