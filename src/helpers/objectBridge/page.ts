// Runs in partners' pages. tools/makePageScript.mjs bundles it, with all that it imports.
import { Bridge } from './Bridge'
import type { BridgeMessage } from './Bridge'
import { bridgifyObject } from './magic'

interface PageGlobals {
  bridge?: Bridge
  gotFirstMessage?: boolean
  zelkProvider?: object
  ReactNativeWebView?: { postMessage(text: string): void }
}

/** From the app that shows the page in a frame, where it can't run scripts itself. */
interface FrameMessage {
  isFirst: boolean
  message: BridgeMessage
}

function setupBridge(page: PageGlobals & Window) {
  if (page.bridge != null) return
  const root = bridgifyObject({
    setZelkProvider(provider: object) {
      page.zelkProvider = provider
      document.dispatchEvent(new Event('zelkProviderReady'))
    },
  })
  const { ReactNativeWebView: app, parent } = page
  page.bridge = new Bridge({
    // whoever shows the page has to know it: the app looks at where messages come from
    sendMessage: (message) => (app == null ? parent.postMessage(JSON.stringify(message), '*') : app.postMessage(JSON.stringify(message))),
  })
  if (app == null) {
    page.addEventListener('message', ({ data, source }: MessageEvent<FrameMessage>) => {
      if (source !== parent || data.message == null) return
      if (data.isFirst) page.gotFirstMessage = true
      if (page.gotFirstMessage) page.bridge!.handleMessage(data.message)
    })
  }
  page.bridge.sendRoot(root)
}

setupBridge(window as unknown as PageGlobals & Window)
