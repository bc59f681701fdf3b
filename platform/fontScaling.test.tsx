import { render, screen } from '@testing-library/react-native'
import { Text, TextInput } from 'react-native'

import { disableFontScaling } from './fontScaling'

test('texts do not grow with the system font size', async () => {
  disableFontScaling()
  render(
    <>
      <Text>plain</Text>
      <TextInput placeholder="typed" />
      <Text allowFontScaling>asked for</Text>
    </>,
  )
  expect(screen.getByText('plain').props.allowFontScaling).toBe(false)
  expect(screen.getByPlaceholderText('typed').props.allowFontScaling).toBe(false)
  expect(screen.getByText('asked for').props.allowFontScaling).toBe(true)
})
