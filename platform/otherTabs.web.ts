import type { OtherTabs } from './otherTabs.types'

const channel = new BroadcastChannel('zelk')

export const otherTabs: OtherTabs = {
  watch(callback) {
    const listener = (event: MessageEvent<string>) => callback(event.data)
    channel.addEventListener('message', listener)
    return () => channel.removeEventListener('message', listener)
  },
  tell: (topic) => channel.postMessage(topic),
}
