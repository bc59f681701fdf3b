import { fireEvent, render, screen } from '@testing-library/react-native'
import { Platform, View } from 'react-native'

import { PinKeypad } from './PinKeypad'

test("each finger types the key that it lands on, though Android tells the first one's key of all of them", () => {
  jest.replaceProperty(Platform, 'OS', 'android')
  jest.spyOn(View.prototype, 'measure').mockImplementation((tell) => tell(0, 0, 300, 200, 40, 500))
  const onPress = jest.fn()
  render(<PinKeypad disabled={false} onPress={onPress} />)
  /** A touch goes from the first finger's key up to the keypad. */
  function land(pageX: number, pageY: number, fingers: number) {
    for (const view of [screen.getByRole('button', { name: '1' }), screen.root])
      fireEvent(view, 'touchStart', { nativeEvent: { pageX, pageY, touches: Array(fingers) } })
  }
  land(90, 525, 1)
  land(290, 625, 2) // 9
  land(190, 675, 3) // 0
  land(290, 675, 2) // the key that deletes
  land(90, 675, 2) // the gap beside the 0
  land(190, 400, 2) // above the keypad
  land(20, 525, 2) // and beside it
  expect(onPress.mock.calls.join()).toBe('1,9,0,back')
})
