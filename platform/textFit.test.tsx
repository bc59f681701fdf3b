import { render, screen } from '@testing-library/react-native'

import { ShrinkText } from '../ui-kit/ShrinkText'

test('a phone hears how small a text may get', () => {
  render(<ShrinkText style={{ fontSize: 20 }}>Long name</ShrinkText>)
  const { get } = jest.requireActual('react-native/Libraries/Renderer/shims/ReactNativeViewConfigRegistry')
  const { validAttributes } = get('RCTText')
  const heard = Object.entries(screen.getByText('Long name').props).filter(([name]) => name in validAttributes)
  expect(Object.fromEntries(heard)).toMatchObject({ adjustsFontSizeToFit: true, minimumFontSize: 13 })
})
