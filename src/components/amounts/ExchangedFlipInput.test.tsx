import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Platform } from 'react-native'
import { MenuProvider } from 'react-native-popup-menu'

import { ExchangedFlipInput } from './ExchangedFlipInput'
import { getDenomFromIsoCode } from '../../helpers/fiat'

const milli = { name: 'mBTC', symbol: '', multiplier: '100000' }
const bitcoin = {
  displayCurrencyCode: 'BTC',
  exchangeCurrencyCode: 'BTC',
  displayDenomination: milli,
  exchangeDenomination: { ...milli, multiplier: '100000000' },
}
const dollar = getDenomFromIsoCode('USD')
const dollars = { displayCurrencyCode: 'USD', exchangeCurrencyCode: 'iso:USD', displayDenomination: dollar, exchangeDenomination: dollar }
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
const press = (...keys: string[]) => {
  for (const key of keys) act(() => void fireEvent(screen.getByLabelText('Amount'), 'keyPress', { nativeEvent: { key } }))
}
const shown = (text: string) => expect(screen.getAllByText(text, { includeHiddenElements: true }).length).toBeGreaterThan(0)

beforeAll(() => {
  Platform.OS = 'ios'
})
beforeEach(() => {
  heard.mockClear()
  onError.mockClear()
})

test('typing on one side moves the other, and reports whole coins and native units', () => {
  render(field())
  press('1', ',', '5')
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0.0015', nativeAmount: '150000' })
  shown('75 USD')
  press('.')
  expect(onError).toHaveBeenLastCalledWith('Invalid input characters')
  press('0', '1', '2', '3', '4', '5')
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0.00150123', nativeAmount: '150123' })
  press(...Array(9).fill('Backspace'))
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0', nativeAmount: '0' })
})

test('an amount in fiat keeps its worth at a new rate, and the caller hears of it', () => {
  const { rerender } = render(field({ isFiatOnTop: true }))
  press('5', '0')
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0.001', nativeAmount: '100000' })
  rerender(field({ isFiatOnTop: true, exchangeSecondaryToPrimaryRatio: '25000' }))
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0.002', nativeAmount: '200000' })
})

test('another unit of the same currency drops the amount, as another currency does', () => {
  const { rerender } = render(field())
  press('5')
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0.005', nativeAmount: '500000' })
  rerender(field({ primaryCurrencyInfo: { ...bitcoin, displayDenomination: bitcoin.exchangeDenomination } }))
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0', nativeAmount: '0' })
  shown('0 USD')
})

test('without a rate the amount is typed in crypto', () => {
  const { rerender } = render(field({ isFiatOnTop: true }))
  rerender(field({ isFiatOnTop: true, exchangeSecondaryToPrimaryRatio: '0' }))
  press('5')
  expect(heard).toHaveBeenLastCalledWith({ exchangeAmount: '0.005', nativeAmount: '500000' })
})

test('takes over a new amount of the caller, and again when the counter says so', () => {
  const { rerender } = render(field({ overridePrimaryExchangeAmount: '0.002' }))
  shown('100 USD')
  press('5')
  rerender(field({ overridePrimaryExchangeAmount: '0.002', exchangeSecondaryToPrimaryRatio: '60000' }))
  shown('1,500 USD')
  rerender(field({ overridePrimaryExchangeAmount: '0.002', forceUpdateGuiCounter: 1 }))
  shown('100 USD')
})
