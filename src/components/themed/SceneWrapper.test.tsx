import { act, render } from '@testing-library/react-native'
import { DeviceEventEmitter, Dimensions, StyleSheet } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'

import { AboveTabBar, SceneWrapper } from './SceneWrapper'

const metrics = { frame: { x: 0, y: 0, width: 375, height: 812 }, insets: { top: 47, right: 0, bottom: 34, left: 0 } }

test('a scene lies between header and tab bar, and learns of the keyboard when it avoids it', () => {
  const children = jest.fn(() => null)
  const draw = (props: object, isAboveTabBar = true) => (
    <SafeAreaProvider initialMetrics={metrics}>
      <AboveTabBar value={isAboveTabBar}>
        <SceneWrapper {...props}>{children}</SceneWrapper>
      </AboveTabBar>
    </SafeAreaProvider>
  )
  const { rerender, toJSON } = render(draw({}))
  const getBottom = () => StyleSheet.flatten(JSON.parse(JSON.stringify(toJSON())).at(-1).props.style).bottom
  expect(children).toHaveBeenLastCalledWith({ top: 91, right: 0, bottom: 0, left: 0 })
  expect(getBottom()).toBe(0)
  rerender(draw({ hasHeader: false, hasTabs: false }))
  expect(children).toHaveBeenLastCalledWith({ top: 47, right: 0, bottom: 0, left: 0 })
  expect(getBottom()).toBe(34)
  rerender(draw({}, false))
  expect(getBottom()).toBe(34)

  rerender(draw({ avoidKeyboard: true }))
  const { height } = Dimensions.get('screen')
  act(() => {
    DeviceEventEmitter.emit('keyboardWillChangeFrame', { duration: 250, endCoordinates: { screenX: 0, screenY: height - 300, width: 375, height: 300 } })
  })
  expect(children).toHaveBeenLastCalledWith({ top: 91, right: 0, bottom: 300, left: 0 })
})
