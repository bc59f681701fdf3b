import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native'
import { createRef } from 'react'
import { Text } from 'react-native'
import { Provider } from 'react-redux'
import { createStore } from 'redux'

import { ClickableText } from './ClickableText'
import { FiatText } from './FiatText'
import { FormattedText } from './FormattedText'
import { OutlinedTextInput } from './OutlinedTextInput'
import type { OutlinedTextInputRef } from './OutlinedTextInput'
import { SettingsTappableRow } from './SettingsTappableRow'
import { showError } from './showError'
import { Slider } from './Slider'
import { unpackEdges } from './spacing'
import { Tile } from './Tile'
import { useSlide } from './useSlide'
import { ZelkText } from './ZelkText'
import { rootReducer } from '../../state/rootReducer'
import { THEME } from '../../theme/legacyStyles'

jest.mock('./showError', () => ({ showError: jest.fn() }))
beforeEach(() => jest.clearAllMocks())

test.each([
  [undefined, [0, 0, 0, 0]],
  [0.5, [0.5, 0.5, 0.5, 0.5]],
  [
    [null, 2],
    [0, 2, 0, 2],
  ],
  [
    [1, 2, 3],
    [1, 2, 3, 2],
  ],
  [[], [0, 0, 0, 0]],
])('edges of %j', (value, [top, right, bottom, left]) => {
  expect(unpackEdges(value)).toEqual({ top, right, bottom, left })
})

test.each([
  ['one text with two breaks', 'a\nb\nc', undefined, 3],
  ['a limit of its own', 'a\nb\nc', 2, 2],
  ['no limit', 'a', 0, 0],
  ['several parts', ['a\n', 'b'], undefined, 1],
])('lines of a text: %s', (_case, children, numberOfLines, lines) => {
  render(<ZelkText numberOfLines={numberOfLines}>{children}</ZelkText>)
  expect(screen.getByText(/a/).props.numberOfLines).toBe(lines)
})

test.each([
  ['100050000000', {}, '$ 1,000.50'],
  ['100050000000', { appendFiatCurrencyCode: true, noGrouping: true, parenthesisEnclosed: true }, '($ 1000.50 USD)'],
  ['-12500000', {}, '$ 0.13'],
  ['100050000000', { cryptoCurrencyCode: 'XYZ' }, '$ 0.00'],
])('%s satoshis in fiat with %j', (nativeCryptoAmount, props, text) => {
  const store = createStore(rootReducer)
  store.dispatch({ type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', data: { exchangeRates: { 'BTC_iso:USD': '1' } } })
  render(
    <Provider store={store}>
      <Text>
        <FiatText
          cryptoCurrencyCode="BTC"
          cryptoExchangeMultiplier="100000000"
          isoFiatCurrencyCode="iso:USD"
          nativeCryptoAmount={nativeCryptoAmount}
          {...props}
        />
      </Text>
    </Provider>,
  )
  screen.getByText(text)
})

test('an older text keeps the font that it was made with', () => {
  render(<FormattedText isBold>Old</FormattedText>)
  screen.rerender(<FormattedText>New</FormattedText>)
  expect(screen.getByText('New')).toHaveStyle({ fontFamily: THEME.FONTS.BOLD })
})

test('a disabled row still takes presses, and shows the failure of its task', async () => {
  const failure = new Error('No network')
  const handlePress = jest.fn().mockRejectedValue(failure)
  render(<SettingsTappableRow disabled label="Row" onPress={handlePress} />)
  fireEvent.press(screen.getByRole('button', { name: 'Row' }))
  await waitFor(() => expect(showError).toHaveBeenCalledWith(failure))
  expect(handlePress).toHaveBeenCalledTimes(1)
})

test('a clickable text leaves failures to its handler', async () => {
  render(<ClickableText label="Link" onPress={() => Promise.reject(new Error('No network'))} />)
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Link' })))
  expect(screen.getByRole('button', { name: 'Link' })).toBeEnabled()
  expect(showError).not.toHaveBeenCalled()
})

test.each([
  ['static', false],
  // there is nothing to copy
  ['copy', false],
  ['editable', true],
  ['touchable', true],
] as const)('a tile of type %s can be pressed: %s', (type, pressable) => {
  render(<Tile title="Tile" type={type} onPress={() => {}} />)
  expect(screen.queryByRole('button') != null).toBe(pressable)
})

test('clearing a text field reports the empty text first', () => {
  const calls: string[] = []
  const field = createRef<OutlinedTextInputRef>()
  render(<OutlinedTextInput ref={field} label="Name" value="cat" onChangeText={(text) => calls.push(`text ${text}`)} onClear={() => calls.push('clear')} />)
  act(() => field.current?.clear())
  expect(calls).toEqual(['text ', 'clear'])
  expect(field.current?.isFocused()).toBe(false)
})

test('a screen reader slides in steps, and the end counts once', () => {
  const handleComplete = jest.fn()
  render(<Slider onSlidingComplete={handleComplete} />)
  const move = (actionName: string) => fireEvent(screen.getByRole('adjustable'), 'accessibilityAction', { nativeEvent: { actionName } })
  for (let i = 0; i < 3; i++) move('increment')
  expect(handleComplete).not.toHaveBeenCalled()
  for (const name of ['increment', 'increment', 'decrement', 'increment']) move(name)
  expect(handleComplete).toHaveBeenCalledTimes(1)
})

test('no finger moves a slider that has just come: it was meant for what lay there before', () => {
  jest.useFakeTimers()
  const options = { start: 240, completePoint: 3, enabled: true, showSpinner: false, reset: false, onComplete() {} }
  const { result } = renderHook(() => useSlide(options))
  expect(result.current.pan.config.enabled).toBe(false)
  act(() => jest.advanceTimersByTime(1000))
  expect(result.current.pan.config.enabled).toBe(true)
  jest.useRealTimers()
})
