import { hexToBytes } from '@noble/hashes/utils.js'

export interface WcAddress {
  uri: string // names the connection
  topic: string
  relay: string
  key: Uint8Array
}

const form = /^wc:([\w-]{1,128})@1\?(.+)$/

/** Where a connection code leads. Nothing when the text is no such code, or its relay could be listened to on the way. */
export function readWcUri(text: string): WcAddress | undefined {
  const uri = text.trim()
  const [, topic, query] = form.exec(uri) ?? []
  if (topic == null) return
  const params = Object.fromEntries(query.split('&').map((part) => part.split('=').map(decodeURIComponent) as [string, string]))
  const { bridge: relay = '', key = '' } = params
  const isLocal = /^http:\/\/(localhost|127\.0\.0\.1)(:\d+)?\//.test(relay)
  if (!/^[\da-f]{64}$/i.test(key) || !(relay.startsWith('https://') || isLocal)) return
  return { uri, topic, relay: relay.replace(/\/+$/, ''), key: hexToBytes(key.toLowerCase()) }
}
