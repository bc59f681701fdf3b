import { sendConfirmationUpdateTx, updateMaxSpend, updateTransactionAmount } from './sendConfirmationUpdateTx'
import { signBroadcastAndSave } from './signBroadcastAndSave'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showSystemAlert } from '../../../platform/systemAlert'
import { startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { openTestAccount } from '../../testing/openTestAccount'

jest.mock('../../../platform/systemAlert', () => ({ showSystemAlert: jest.fn(async () => {}) }))
jest.mock('../../../platform/sounds', () => ({ playSendSound: async () => {} }))

let open: Awaited<ReturnType<typeof openTestAccount>>
let wallet: ZelkCurrencyWallet
const people = ['ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9', 'LVg2kJoFNg45Nbpy53h7Fe1wKyeXVRhMH9']
const slice = () => open.store.getState().ui.scenes.sendConfirmation
const dispatch: (typeof open)['store']['dispatch'] = (action: any) => open.store.dispatch(action) as any

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockReturnValue()
  open = await openTestAccount()
  wallet = await open.account.createCurrencyWallet('wallet:litecoin', { name: 'Mine', fiatCurrencyCode: 'iso:USD' })
  await startWallet(wallet)
})
beforeEach(() => {
  dispatch({ type: 'UI/SEND_CONFIRMATION/RESET' })
  jest.mocked(showSystemAlert).mockClear()
})
afterAll(() => open.core.close())

/** The same "random" numbers at every run. */
function makeDice(seed: number) {
  let state = seed
  return (sides: number) => {
    state = (state * 1103515245 + 12345) % 2147483648
    return Math.floor((state / 2147483648) * sides)
  }
}

test('whatever changes while the core answers late and out of turn, the transaction is what the store shows', async () => {
  const roll = makeDice(7)
  const { getMaxSpendable, makeSpend } = wallet
  const late =
    <Args extends unknown[], Result>(ask: (...args: Args) => Promise<Result>) =>
    async (...args: Args) => {
      const answer = await ask(...args)
      await new Promise((resolve) => setTimeout(resolve, roll(12)))
      return answer
    }
  Object.assign(wallet, { getMaxSpendable: late(getMaxSpendable), makeSpend: late(makeSpend) })

  const fees = ['low', 'standard', 'high'] as const
  const steps = [
    () => dispatch(updateTransactionAmount(String(100000 + roll(900000)), '0.001', wallet.id, 'LTC')),
    () => dispatch(updateMaxSpend(wallet.id, 'LTC')),
    () => {
      const [publicAddress, nativeAmount] = [people[roll(2)], slice().nativeAmount]
      return dispatch(sendConfirmationUpdateTx({ publicAddress, nativeAmount, spendTargets: [{ publicAddress, nativeAmount }] }, true, wallet.id, 'LTC'))
    },
    () => dispatch(sendConfirmationUpdateTx({ ...slice().guiMakeSpendInfo, networkFeeOption: fees[roll(3)] }, true, wallet.id, 'LTC', true)),
  ]
  for (let round = 0; round < 25; round++) {
    const waiting = [steps[2](), steps[0]()]
    for (let i = 0; i < 5; i++) {
      waiting.push(steps[roll(steps.length)]())
      if (roll(2) === 0) await new Promise((resolve) => setTimeout(resolve, roll(8)))
    }
    await Promise.all(waiting)
    const { error, guiMakeSpendInfo, nativeAmount, transaction } = slice()
    expect(error).toBeNull()
    expect(transaction?.spendTargets).toEqual([expect.objectContaining({ publicAddress: guiMakeSpendInfo.publicAddress, nativeAmount })])
    expect(transaction?.networkFeeOption).toBe(guiMakeSpendInfo.networkFeeOption)
  }
  Object.assign(wallet, { getMaxSpendable, makeSpend })
})

test('a payment leaves once however often it is confirmed, and what fails afterwards is a warning', async () => {
  const onDone = jest.fn()
  await dispatch(sendConfirmationUpdateTx({ publicAddress: people[0], nativeAmount: '100000', onDone, metadata: { name: 'Ann' } }, true, wallet.id, 'LTC'))
  const broadcast = jest.spyOn(wallet, 'broadcastTx')
  jest.spyOn(wallet, 'saveTxMetadata').mockRejectedValueOnce(new Error('The device is full'))
  await Promise.all([1, 2, 3].map(() => dispatch(signBroadcastAndSave(wallet.id, 'LTC'))))
  await dispatch(signBroadcastAndSave(wallet.id, 'LTC'))
  expect(broadcast).toHaveBeenCalledTimes(1)
  expect(onDone.mock.calls).toEqual([[null, expect.objectContaining({ metadata: expect.objectContaining({ name: 'Ann' }) })]])
  expect(jest.mocked(showSystemAlert).mock.calls).toEqual([['Transaction Success', expect.anything()]])
  expect(slice().pending).toBe(false)
  broadcast.mockRestore()
})

test('a payment over the limit asks for the PIN, also when a new rate makes it so at the last moment', async () => {
  const limit = (amount: number) =>
    dispatch({
      type: 'SPENDING_LIMITS/NEW_SPENDING_LIMITS',
      data: { spendingLimits: { transaction: { isEnabled: amount > 0, amount, isoFiatCurrencyCode: 'iso:USD' } } },
    })
  dispatch({ type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', data: { exchangeRates: { 'LTC_iso:USD': '70' } } })
  const onDone = jest.fn()
  await dispatch(sendConfirmationUpdateTx({ publicAddress: people[0], nativeAmount: '1000000', onDone }, true, wallet.id, 'LTC'))
  limit(0.5)
  await dispatch(signBroadcastAndSave(wallet.id, 'LTC'))
  expect(showSystemAlert).not.toHaveBeenCalled()
  expect(slice()).toMatchObject({ authRequired: 'pin', pending: false })

  for (const pin of ['', '9999']) {
    dispatch({ type: 'UI/SEND_CONFIRMATION/NEW_PIN', data: { pin } })
    await dispatch(signBroadcastAndSave(wallet.id, 'LTC'))
    expect(showSystemAlert).toHaveBeenLastCalledWith('Transaction Failure', 'Incorrect PIN.')
  }
  expect(onDone).not.toHaveBeenCalled()
  dispatch({ type: 'UI/SEND_CONFIRMATION/NEW_PIN', data: { pin: '1234' } })
  await dispatch(signBroadcastAndSave(wallet.id, 'LTC'))
  expect(onDone).toHaveBeenCalledTimes(1)
  limit(0)
})

test("a tag that stands beside a link's target is sent", async () => {
  const ripple = await open.account.createCurrencyWallet('wallet:ripple', { name: 'Ripple', fiatCurrencyCode: 'iso:USD' })
  await startWallet(ripple)
  const publicAddress = 'r3V5qcDbG8c9vK7qghNRUDGkv6Xw1UPCVp'
  const spendTargets = [{ publicAddress, nativeAmount: '1000000' }]
  await dispatch(sendConfirmationUpdateTx({ spendTargets, uniqueIdentifier: '77' }, true, ripple.id, 'XRP'))
  expect(slice().transaction?.spendTargets).toMatchObject([{ uniqueIdentifier: '77' }])
})
