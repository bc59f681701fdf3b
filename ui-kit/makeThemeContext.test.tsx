import { act, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'

import { makeThemeContext } from './makeThemeContext'

const dark = { color: 'white' }
const light = { color: 'black' }

test('components follow the theme, and styles are made once for each', () => {
  const { ThemeProvider, cacheStyles, changeTheme, getTheme, useTheme, withTheme } = makeThemeContext(dark)
  const factory = jest.fn((theme: typeof dark) => ({ text: { color: theme.color } }))
  const getStyles = cacheStyles(factory)
  const Hooked = () => <Text style={getStyles(useTheme()).text}>hooked</Text>
  const Wrapped = withTheme((props: { label: string; theme: typeof dark }) => <Text style={getStyles(props.theme).text}>{props.label}</Text>)

  render(
    <ThemeProvider>
      <Hooked />
      <Wrapped label="wrapped" />
    </ThemeProvider>,
  )
  for (const theme of [light, dark]) {
    act(() => changeTheme(theme))
    expect(getTheme()).toBe(theme)
    for (const label of ['hooked', 'wrapped']) expect(screen.getByText(label)).toHaveStyle(theme)
  }
  expect(factory).toHaveBeenCalledTimes(2)
})
