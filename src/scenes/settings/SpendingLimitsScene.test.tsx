import { fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { SpendingLimitsScene } from './SpendingLimitsScene'
import { setSpendingLimits } from '../../actions/settings/setSpendingLimits'
import { setIntlLocale } from '../../helpers/numberFormat'
import { makeStore } from '../../state/makeStore'

jest.mock('../../actions/settings/setSpendingLimits', () => ({ setSpendingLimits: jest.fn(() => ({ type: 'none' })) }))

test('the amount stays as it is typed, in the way of the device', () => {
  setIntlLocale({ localeIdentifier: 'de-DE', decimalSeparator: ',', groupingSeparator: '.' })
  render(
    <Provider store={makeStore()}>
      <SpendingLimitsScene />
    </Provider>,
  )
  fireEvent.press(screen.getByRole('switch'))
  const getField = () => screen.getAllByLabelText('Transaction Spending Limit').at(-1)!
  const entries = [
    ['012', '12', 12],
    ['12,', '12,', 12],
    ['12.5', '12,5', 12.5],
    ['12,50', '12,50', 12.5],
    ['12,5x', '12,5', 12.5],
    ['', '0', 0],
  ] as const
  for (const [typed, shown, amount] of entries) {
    fireEvent.changeText(getField(), typed)
    expect(getField().props.value).toBe(shown)
    fireEvent.press(screen.getByText('Save'))
    expect(setSpendingLimits).toHaveBeenLastCalledWith({ transaction: { isEnabled: true, amount, isoFiatCurrencyCode: 'iso:USD' } }, '')
  }
})
