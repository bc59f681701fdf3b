import { act, render } from '@testing-library/react-native'
import { DeviceEventEmitter, Dimensions } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'

import { SceneWrapper } from './SceneWrapper'

const metrics = { frame: { x: 0, y: 0, width: 375, height: 812 }, insets: { top: 47, right: 0, bottom: 34, left: 0 } }

test('a scene lies between header and tab bar, and learns of the keyboard when it avoids it', () => {
  const children = jest.fn(() => null)
  const draw = (props: object) => (
    <SafeAreaProvider initialMetrics={metrics}>
      <SceneWrapper {...props}>{children}</SceneWrapper>
    </SafeAreaProvider>
  )
  const { rerender } = render(draw({}))
  expect(children).toHaveBeenLastCalledWith({ top: 91, right: 0, bottom: 0, left: 0 })
  rerender(draw({ hasHeader: false, hasTabs: false }))
  expect(children).toHaveBeenLastCalledWith({ top: 47, right: 0, bottom: 0, left: 0 })

  rerender(draw({ avoidKeyboard: true }))
  const { height } = Dimensions.get('screen')
  act(() => {
    DeviceEventEmitter.emit('keyboardWillChangeFrame', { duration: 250, endCoordinates: { screenX: 0, screenY: height - 300, width: 375, height: 300 } })
  })
  expect(children).toHaveBeenLastCalledWith({ top: 91, right: 0, bottom: 300, left: 0 })
})
