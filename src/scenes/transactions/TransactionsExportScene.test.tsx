import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { startOfMonth } from 'date-fns/startOfMonth'
import { Provider } from 'react-redux'

import { TransactionsExportScene } from './TransactionsExportScene'
import { shareFiles } from '../../../platform/shareFiles'
import { makeTestCore } from '../../../wallet-core/testing/makeTestCore'
import { makeFileBase } from '../../actions/transactions/exportTransactions'
import { OverlayHost } from '../../components/themed/OverlayHost'
import * as errors from '../../components/themed/showError'
import { formatDate } from '../../helpers/dateFormat'
import { openTestAccount } from '../../testing/openTestAccount'

jest.mock('../../../platform/shareFiles', () => ({ shareFiles: jest.fn() }))

const core = makeTestCore()
afterAll(core.close)

const press = (name: string) => fireEvent.press(screen.getByText(name))

test('exports the payments of whole days that took place, in both formats', async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  const showError = jest.spyOn(errors, 'showError').mockImplementation(() => {})
  const { store, walletOf } = await openTestAccount(core)
  const wallet = walletOf('bitcoin')
  const { publicAddress: address } = await wallet.getReceiveAddress()
  const thisMonth = startOfMonth(new Date())
  const days = [new Date(2026, 2, 1), new Date(2026, 2, 5, 23, 59, 59), new Date(2026, 2, 6), thisMonth]
  await core.control.payInMany(days.map((day, i) => ({ pluginId: 'bitcoin', address, amount: `${i + 1}00000000`, date: day.getTime() / 1000 })))
  await wallet.changePaused(false)
  const { getTransactions } = wallet
  const replaced = { txid: 'replaced', blockHeight: -1 }
  jest
    .spyOn(wallet, 'getTransactions')
    .mockImplementation(async (options) => (await getTransactions(options)).flatMap((each) => [each, { ...each, ...replaced }]))

  const props = { navigation: {} as never, route: { name: '', params: { sourceWallet: wallet, currencyCode: 'BTC' } } }
  render(
    <Provider store={store}>
      <TransactionsExportScene {...props} />
    </Provider>,
  )
  const pick = jest.spyOn(OverlayHost, 'show')
  pick.mockResolvedValueOnce(thisMonth) // the same day as the end that shows
  press('Start')
  await waitFor(() => expect(screen.getAllByText(formatDate(thisMonth))).toHaveLength(2))
  press('Export')
  await waitFor(() => expect(shareFiles).toHaveBeenCalled())
  expect(jest.mocked(shareFiles).mock.calls[0][1][0].contents).toContain('"4","BTC"')
  jest.mocked(shareFiles).mockClear()

  pick.mockResolvedValueOnce(new Date(2026, 2, 5))
  press('End')
  await screen.findByText('March 5th, 2026')
  pick.mockResolvedValueOnce(new Date(2026, 2, 6))
  press('Start')
  await screen.findByText('March 6th, 2026')
  press('Export')
  await waitFor(() => expect(showError).toHaveBeenLastCalledWith('Start date should be earlier than the end date'))

  pick.mockResolvedValueOnce(new Date(2026, 2, 5))
  press('Start')
  await waitFor(() => expect(screen.getAllByText('March 5th, 2026')).toHaveLength(2))
  press('Quickbooks QBO')
  press('Export')
  await waitFor(() => expect(shareFiles).toHaveBeenCalled())
  const [title, files] = jest.mocked(shareFiles).mock.calls[0]
  expect(title).toBe('Share Transactions CSV, QBO')
  expect(files.map(({ fileName }) => fileName)).toEqual([expect.stringMatching(/^My-Bitcoin-BTC-\d+\.csv$/), expect.stringMatching(/\.qbo$/)])
  expect(files[0].contents.split('\r\n')).toHaveLength(3)
  expect(files[0].contents).toContain('"2","BTC"')
  expect(files[1].contents.match(/<TRNAMT>.*/g)).toEqual(['<TRNAMT>2'])

  press('Last Month')
  press('Export')
  await waitFor(() => expect(showError).toHaveBeenLastCalledWith('No transactions in the date range chosen'))

  const january = new Date(2026, 0, 5, 9, 3, 7)
  const nameOf = (name: string | null, currencyCode = 'BTC') => makeFileBase({ sourceWallet: { ...wallet, name } as never, currencyCode }, january)
  expect(nameOf('Rent & - food!', 'DAI')).toBe('Rent-food-BTC-DAI-202615937')
  expect(nameOf('財布')).toBe('-BTC-202615937')
  expect(nameOf(null)).toBe('No-Wallet-Name-BTC-202615937')
})
