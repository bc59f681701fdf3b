import { Dimensions, Keyboard, Platform } from 'react-native'

import { watchKeyboard } from './watchKeyboard'

test.each([
  { system: 'android', height: 252, top: 500, covered: 300, what: 'and leaves out the navigation bar in its height' },
  { system: 'android', height: 0, top: 728, covered: 0, what: 'and is closed' },
  { system: 'ios', height: 300, top: 800, covered: 0, what: 'and is closed' },
] as const)('$system reports the keyboard $what', ({ system, height, top, covered }) => {
  jest.spyOn(Dimensions, 'get').mockReturnValue({ height: 800, width: 400, scale: 1, fontScale: 1 })
  jest.replaceProperty(Platform, 'OS', system)
  const addListener = jest.spyOn(Keyboard, 'addListener').mockClear()
  const callback = jest.fn()
  watchKeyboard(callback)
  const endCoordinates = { height, screenX: 0, screenY: top, width: 400 }
  addListener.mock.calls[0][1]({ duration: 0, easing: 'keyboard', endCoordinates })
  expect(callback).toHaveBeenCalledWith(covered, 0)
})

test('a keyboard that is open already is reported at once', () => {
  jest.spyOn(Dimensions, 'get').mockReturnValue({ height: 800, width: 400, scale: 1, fontScale: 1 })
  jest.spyOn(Keyboard, 'isVisible').mockReturnValue(true)
  jest.spyOn(Keyboard, 'metrics').mockReturnValue({ height: 300, screenX: 0, screenY: 500, width: 400 })
  const callback = jest.fn()
  watchKeyboard(callback)
  expect(callback.mock.calls).toEqual([[300, 0]])
})
