import { randomUUID } from 'expo-crypto'
import { useImperativeHandle, useRef, useState } from 'react'
import { WebView } from 'react-native-webview'

import { links } from './links'
import type { WebPageProps } from './WebPage.types'
import { originOf } from '../core-shim/types/originOf'

/** Asks the page itself where it comes from. */
const isFrom = (origin: string) => `(location.protocol === 'file:' ? 'file://' + location.pathname : location.origin) === ${JSON.stringify(origin)}`

/** Compares the page's own origin, where no late answer can be mistaken for another page's. */
const makeScript = (message: string, isFirst: boolean, origin: string) => `
  if (${isFrom(origin)}) {
    if (window.bridge != null) {${isFirst ? 'window.gotFirstMessage = true;' : 'window.gotFirstMessage &&'} window.bridge.handleMessage(${message})}
  }
  true`

/**
 * For Android a file has no origin, and neither have many frames of foreign sites. So a page that came with the app shows by a seal
 * that a message is its own. No other page and no frame gets the seal.
 */
const makeSealScript = (seal: string, origin: string) => `
  if (${isFrom(origin)}) {
    const app = window.ReactNativeWebView
    window.ReactNativeWebView = { postMessage: (text) => app.postMessage(${JSON.stringify(seal)} + text) }
  }
`

/** A link back into the app. No web view can load it. */
function followOwnLink(url: string): boolean {
  if (!/^zelk:/i.test(url)) return false
  links.open(url).catch(console.log)
  return true
}

/** A page of a web site inside the app. */
export function WebPage({ partner, ref, style, title, uri }: WebPageProps) {
  const view = useRef<WebView>(null)
  const canGoBack = useRef(false)
  const [seal] = useState(randomUUID)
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
  // a phone short of memory ends a page in the background, and would show a blank one
  const [viewNumber, setViewNumber] = useState(0)
  const revival = {
    onContentProcessDidTerminate: () => view.current?.reload(),
    onRenderProcessGone: () => setViewNumber(viewNumber + 1), // Android can load nothing more into the same view
  }
  if (partner == null) return <WebView key={viewNumber} ref={view} accessibilityLabel={title} source={{ uri }} style={style} {...revival} />

  const isShipped = uri.startsWith('file:')
  const origin = originOf(uri) ?? ''
  function receive({ data, url }: { data: string; url: string }) {
    if (!isShipped) partner!.onMessage(data, originOf(url) ?? '')
    else if (data.startsWith(seal)) partner!.onMessage(data.slice(seal.length), origin)
  }
  return (
    <WebView
      key={viewNumber}
      ref={view}
      accessibilityLabel={title}
      allowFileAccess={isShipped}
      allowUniversalAccessFromFileURLs={isShipped}
      allowsInlineMediaPlayback // or an iPhone's camera picture covers the page
      geolocationEnabled
      injectedJavaScript={isShipped ? makeSealScript(seal, origin) + partner.script : partner.script}
      mediaPlaybackRequiresUserAction={false}
      originWhitelist={partner.originWhitelist}
      source={{ uri }}
      style={style}
      userAgent={partner.userAgent}
      {...revival}
      onLoadProgress={({ nativeEvent }) => handleNavigation(nativeEvent)}
      onMessage={({ nativeEvent }) => receive(nativeEvent)}
      onNavigationStateChange={handleNavigation}
      onShouldStartLoadWithRequest={({ url }) => !followOwnLink(url)}
    />
  )
}
