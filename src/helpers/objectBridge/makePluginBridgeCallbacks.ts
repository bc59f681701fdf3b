/*
 * Carries JSON text between a web view and a Bridge. Text from a page enters through onMessage,
 * which checks its origin, parses it and hands it to the current conversation; the bridge's
 * answers leave through the handle that setRef supplied. A new page gets a new bridge, and the old
 * one is closed first. The root and the handle can arrive in either order, so deliver runs after
 * both and acts once it has the two.
 */
import { Bridge } from './Bridge'
import type { WebPageHandle } from '../../../platform/WebPage.types'
import { reportCrash } from '../crashReports'

type Handle = Pick<WebPageHandle, 'post'>

interface Options {
  /** Gets the first object of each new page. */
  onRoot: (root: any) => void
  /** Whether pages from there may talk to the app. */
  isTrusted: (origin: string) => boolean
  debug?: boolean
}

interface Conversation {
  bridge: Bridge
  origin: string
}

const unmounted = 'plugin: The WebView has been unmounted.'

function parse(text: string): { events?: unknown } | undefined {
  try {
    const message: unknown = JSON.parse(text)
    if (typeof message === 'object' && message !== null) return message
  } catch {}
  console.log('plugin: dropped a message that is no JSON object')
}

/** Joins a web view to a bridge: a new one for each page that the view loads. */
export function makePluginBridgeCallbacks({ onRoot, isTrusted, debug = false }: Options) {
  let conversation: Conversation | undefined
  let handle: Handle | null = null
  let waitingRoot: unknown

  function deliver() {
    if (handle == null || waitingRoot == null) return
    const root = waitingRoot
    // Cleared before the call, so that a later setRef doesn't hand out the same root again.
    waitingRoot = undefined
    onRoot(root)
  }

  function begin(origin: string): Conversation {
    // Stays true until a message is really posted: one that is dropped for want of a handle
    // doesn't use it up.
    let isFirst = true
    const bridge = new Bridge({
      sendMessage(message) {
        if (debug) console.log('plugin ←', message)
        if (handle == null) return
        handle.post(JSON.stringify(message), isFirst, origin)
        isFirst = false
      },
    })
    bridge.on('root', (root) => {
      waitingRoot = root
      deliver()
    })
    return { bridge, origin }
  }

  return {
    setRef(next: Handle | null) {
      handle = next
      deliver()
    },

    onMessage(text: string, origin: string) {
      if (!isTrusted(origin)) return
      const message = parse(text)
      if (message == null) return
      if (debug) console.log('plugin →', message)
      const { events } = message
      if (events != null && !Array.isArray(events)) void reportCrash(new Error('Corrupted qerb events'), { qerb: { eventType: typeof events } })
      // An event with localId 0 announces a page's root, so whatever was open belonged to an
      // earlier page.
      const isNewPage = Array.isArray(events) && events.some((event) => event?.localId === 0)
      if (isNewPage || conversation == null) {
        conversation?.bridge.close(new Error(unmounted))
        conversation = begin(origin)
      }
      if (conversation.origin !== origin) return // of a page that has left
      try {
        conversation.bridge.handleMessage(message as object)
      } catch (error) {
        console.log(`plugin bridge error: ${String(error)}`)
      }
    },
  }
}
