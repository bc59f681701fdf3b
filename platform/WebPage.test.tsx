import { fireEvent, render, screen } from '@testing-library/react-native'
import { createRef } from 'react'

import { links } from './links'
import { WebPage } from './WebPage'
import type { WebPageHandle } from './WebPage.types'

jest.mock('expo-crypto', () => ({ randomUUID: () => 'known to no other page' }))
const mockScripts: string[] = []
const mockReload = jest.fn()
jest.mock('react-native-webview', () => {
  const { View } = jest.requireActual('react-native')
  const { useImperativeHandle } = jest.requireActual('react')
  return {
    WebView: function MockWebView({ ref, ...props }: any) {
      useImperativeHandle(ref, () => ({ injectJavaScript: (script: string) => mockScripts.push(script), reload: mockReload }))
      return <View {...props} />
    },
  }
})

const own = 'file:///android_asset/plugins/com.bity/index.html'
const others = [
  'file:///android_asset/plugins/com.bity/other.html',
  'file:///data/index.html',
  'https://evil.example/android_asset/plugins/com.bity/index.html',
]

test('a page that came with the app talks to it, and nothing else does that its view shows', async () => {
  const onMessage = jest.fn()
  const handle = createRef<WebPageHandle>()
  const partner = { onMessage, originWhitelist: [], script: 'window.ReactNativeWebView.postMessage(location.href)', userAgent: '' }
  await render(<WebPage ref={handle} partner={partner} title="Bity" uri={`${own}?country=DE`} />)
  const { injectedJavaScript, onMessage: receive } = screen.getByLabelText('Bity').props
  // Android tells no more of a file, nor of a frame without an origin
  const hear = (data: string) => receive({ nativeEvent: { data, url: 'null' } })
  const runOn = (address: string, script: string, page: object) => new Function('window', 'location', script)(page, new URL(address))

  for (const address of [...others, `${own}?next`]) runOn(address, injectedJavaScript, { ReactNativeWebView: { postMessage: hear } })
  hear(own)
  expect(onMessage.mock.calls).toEqual([[`${own}?next`, own]])

  const handleMessage = jest.fn()
  handle.current!.post('{"closed":[1]}', true, own)
  for (const address of [...others, own]) runOn(address, mockScripts[0], { bridge: { handleMessage } })
  expect(handleMessage.mock.calls).toEqual([[{ closed: [1] }]])
})

test("a partner's link back into the app is followed there, not loaded", () => {
  const open = jest.spyOn(links, 'open').mockResolvedValue()
  const partner = { onMessage: jest.fn(), originWhitelist: ['https://*', 'zelk://*'], script: '', userAgent: '' }
  render(<WebPage partner={partner} title="Banxa" uri="https://banxa.example" />)
  const { onShouldStartLoadWithRequest: mayLoad } = screen.getByLabelText('Banxa').props
  expect(['https://banxa.example/next', 'zelk://swap'].map((url) => mayLoad({ url }))).toEqual([true, false])
  expect(open.mock.calls).toEqual([['zelk://swap']])
})

test('a page that the system has ended to save memory is loaded anew', () => {
  const partner = { onMessage: jest.fn(), originWhitelist: [], script: '', userAgent: '' }
  for (const kind of [undefined, partner]) {
    render(<WebPage partner={kind} title="Terms" uri="https://zelk.example" />)
    const view = screen.getByLabelText('Terms')
    fireEvent(view, 'contentProcessDidTerminate')
    expect(screen.getByLabelText('Terms') === view).toBe(true)
    fireEvent(view, 'renderProcessGone') // Android
    expect(screen.getByLabelText('Terms') === view).toBe(false)
  }
  expect(mockReload).toHaveBeenCalledTimes(2)
})
