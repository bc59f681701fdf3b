import { DeviceEventEmitter, Dimensions, Platform } from 'react-native'

import { watchKeyboard } from './watchKeyboard'

const move = (height: number, screenY: number) =>
  DeviceEventEmitter.emit('keyboardWillChangeFrame', { duration: 250, endCoordinates: { height, screenX: 0, screenY, width: 400 } })

beforeEach(() => void jest.spyOn(Dimensions, 'get').mockReturnValue({ height: 800, width: 400, scale: 1, fontScale: 1 }))

test.each([
  { system: 'android', height: 252, top: 500, covered: 300, what: 'and leaves out the navigation bar in its height' },
  { system: 'android', height: 0, top: 728, covered: 0, what: 'and is closed' },
  { system: 'ios', height: 300, top: 800, covered: 0, what: 'and is closed' },
] as const)('$system reports the keyboard $what', ({ system, height, top, covered }) => {
  jest.replaceProperty(Platform, 'OS', system)
  const callback = jest.fn()
  watchKeyboard(callback)
  move(height, top)
  expect(callback).toHaveBeenLastCalledWith(covered, 250)
})

test('a keyboard that is open already is reported at once, and one that is on its way down no more', () => {
  const callback = jest.fn()
  move(300, 500)
  watchKeyboard(callback)()
  move(300, 800)
  watchKeyboard(callback)()
  expect(callback.mock.calls).toEqual([[300, 0]])
})
