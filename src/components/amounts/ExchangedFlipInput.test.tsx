import { act, fireEvent, render, screen } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import { MenuProvider } from 'react-native-popup-menu'

import { ExchangedFlipInput } from './ExchangedFlipInput'
import { clipboard } from '../../../platform/clipboard'
import { getDenomFromIsoCode } from '../../helpers/fiat'
import { setIntlLocale } from '../../helpers/numberFormat'

// its options wait for a layout
jest.mock('react-native-popup-menu', () => {
  const { Pressable, View } = jest.requireActual('react-native')
  const MenuOption = ({ children, onSelect }: { children: ReactNode; onSelect: () => void }) => <Pressable onPress={onSelect}>{children}</Pressable>
  return { Menu: View, MenuOption, MenuOptions: View, MenuProvider: View, MenuTrigger: View }
})

const milli = { name: 'mBTC', symbol: '', multiplier: '100000' }
const bitcoin = {
  displayCurrencyCode: 'BTC',
  exchangeCurrencyCode: 'BTC',
  displayDenomination: milli,
  exchangeDenomination: { ...milli, multiplier: '100000000' },
}
const dollar = getDenomFromIsoCode('USD')
const dollars = { displayCurrencyCode: 'USD', exchangeCurrencyCode: 'iso:USD', displayDenomination: dollar, exchangeDenomination: dollar }
const american = { localeIdentifier: 'en-US', decimalSeparator: '.', groupingSeparator: ',' }
const german = { localeIdentifier: 'de-DE', decimalSeparator: ',', groupingSeparator: '.' }
const heard = jest.fn()
const onError = jest.fn()

const field = (props: object = {}) => (
  <MenuProvider>
    <ExchangedFlipInput
      exchangeSecondaryToPrimaryRatio="50000"
      forceUpdateGuiCounter={0}
      headerText="Send"
      overridePrimaryExchangeAmount=""
      primaryCurrencyInfo={bitcoin}
      secondaryCurrencyInfo={dollars}
      onError={onError}
      onExchangeAmountChanged={heard}
      {...props}
    />
  </MenuProvider>
)
const getField = () => screen.getByLabelText('Amount')
/** Sign by sign, as fast as the app draws. */
const type = (text: string) => {
  for (const sign of text) fireEvent.changeText(getField(), getField().props.value + sign)
}
const shown = (text: string) => expect(screen.getAllByText(text, { includeHiddenElements: true }).length).toBeGreaterThan(0)

beforeEach(() => {
  heard.mockClear()
  onError.mockClear()
})
afterEach(() => setIntlLocale(american))

test('typing on one side moves the other, and reports whole coins and native units', () => {
  render(field())
  type('x')
  expect(onError).toHaveBeenLastCalledWith('Invalid input characters')
  expect(heard).not.toHaveBeenCalled()
  type('1,5')
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0.0015', nativeAmount: '150000' })
  shown('75 USD')
  type('.')
  expect(onError).toHaveBeenLastCalledWith('Invalid input characters')
  type('012345')
  expect(onError).toHaveBeenLastCalledWith(undefined)
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0.00150123', nativeAmount: '150123' })
  fireEvent.changeText(getField(), '')
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0', nativeAmount: '0' })
})

test('fingers may be faster than the app: the field grows until it is drawn again', () => {
  render(field())
  const { onChangeText } = getField().props
  act(() => ['1', '1٫', '1٫2', '1٫25', '1٫25x', '1٫25x0', '1٫25x0.', '1٫25x0.٠', '1٫25x0.٠۷', '1٫25x0.٠۷8', '1٫25x0.٠۷89'].forEach(onChangeText))
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0.00125007', nativeAmount: '125007' })
  expect(getField().props.value).toBe('1.25007')
  type('9')
  fireEvent.changeText(getField(), '1.2500')
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0.00125', nativeAmount: '125000' })
})

test("a keyboard's arrows lead into the amount, where signs come and go too", () => {
  render(field())
  type('12.34')
  const reported = ['1.34', '1.834', '.834', '7.834'].map((text) => {
    fireEvent.changeText(getField(), text)
    return heard.mock.lastCall[0].nativeAmount
  })
  expect(reported).toEqual(['134000', '183400', '83400', '783400'])
})

test('what comes in at once replaces the amount, unless it may be thousands', () => {
  setIntlLocale(german)
  render(field())
  const paste = (text: string) => fireEvent.changeText(getField(), getField().props.value + text)
  type('5')
  paste('0,125 mBTC')
  expect(getField().props.value).toBe('0.125')
  paste('1.902')
  expect(onError).toHaveBeenLastCalledWith('Invalid input characters')
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0.000125', nativeAmount: '12500' })
  type('7')
  expect(onError).toHaveBeenLastCalledWith(undefined)
  expect(getField().props.value).toBe('0.1257')
})

test('a clipboard that answers late takes the place of nothing that was typed meanwhile', async () => {
  const read = jest.spyOn(clipboard, 'getText')
  render(field())
  for (const typed of ['', '5']) {
    let answer = (text: string) => {}
    read.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
    fireEvent.press(screen.getByText('Paste'))
    type(typed)
    await act(async () => answer('1.25'))
  }
  expect(getField().props.value).toBe('1.255')
})

test('an amount in fiat keeps its worth at a new rate, and the caller hears of it', () => {
  const { rerender } = render(field({ isFiatOnTop: true }))
  type('50')
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0.001', nativeAmount: '100000' })
  rerender(field({ isFiatOnTop: true, exchangeSecondaryToPrimaryRatio: '25000' }))
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0.002', nativeAmount: '200000' })
})

test('another unit of the same currency drops the amount, as another currency does', () => {
  const { rerender } = render(field())
  type('5')
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0.005', nativeAmount: '500000' })
  rerender(field({ primaryCurrencyInfo: { ...bitcoin, displayDenomination: bitcoin.exchangeDenomination } }))
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0', nativeAmount: '0' })
  shown('0 USD')
})

test('without a rate the amount is typed in crypto', () => {
  const { rerender } = render(field({ isFiatOnTop: true }))
  rerender(field({ isFiatOnTop: true, exchangeSecondaryToPrimaryRatio: '0' }))
  type('5')
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0.005', nativeAmount: '500000' })
})

test('takes over a new amount of the caller, and again when the counter says so', () => {
  const { rerender } = render(field({ overridePrimaryExchangeAmount: '0.002' }))
  shown('100 USD')
  type('5')
  rerender(field({ overridePrimaryExchangeAmount: '0.002', exchangeSecondaryToPrimaryRatio: '60000' }))
  shown('1,500 USD')
  rerender(field({ overridePrimaryExchangeAmount: '0.002', forceUpdateGuiCounter: 1 }))
  shown('100 USD')
})
