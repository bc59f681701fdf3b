import { composeMetadata } from './composeMetadata'
import { moveSpend } from './moveSpend'
import { openPayment } from './openPayment'
import { refreshTransaction } from './refreshTransaction'
import { sendConfirmationUpdateTx, updateMaxSpend, updateTransactionAmount } from './sendConfirmationUpdateTx'
import { signBroadcastAndSave } from './signBroadcastAndSave'
import { PaymentRefusedError } from '../../../core-shim/types/errors'
import type { ZelkTransaction } from '../../../core-shim/types/transaction'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { showSystemAlert } from '../../../platform/systemAlert'
import { testUser } from '../../../wallet-core/testing/makeTestCore'
import { settle, startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { getFioMethods } from '../../helpers/fio/fioActions'
import * as navigation from '../../navigation/Actions'
import { setSpendingLimits } from '../../state/settings/localSettings'
import type { GuiMakeSpendInfo } from '../../state/types/GuiMakeSpendInfo'
import { openTestAccount } from '../../testing/openTestAccount'
import { initializeAccount } from '../account/initializeAccount'

jest.mock('../../../platform/systemAlert', () => ({ showSystemAlert: jest.fn(async () => {}) }))

let open: Awaited<ReturnType<typeof openTestAccount>>
let wallet: ZelkCurrencyWallet
const ann = 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9'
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

/** In dollars. From there up the PIN is needed. */
function limit(amount: number) {
  const transaction = { isEnabled: amount > 0, amount, isoFiatCurrencyCode: 'iso:USD' }
  dispatch({ type: 'SPENDING_LIMITS/NEW_SPENDING_LIMITS', data: { spendingLimits: { transaction } } })
  dispatch({ type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', data: { exchangeRates: { 'LTC_iso:USD': '70' } } })
}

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
  const late =
    <Args extends unknown[], Result>(ask: (...args: Args) => Promise<Result>) =>
    async (...args: Args) => {
      const answer = await ask(...args)
      await new Promise((resolve) => setTimeout(resolve, roll(12)))
      return answer
    }
  const wallets: ZelkCurrencyWallet[] = []
  for (const name of ['One', 'Two', 'Ann', 'Bob']) {
    const ripple = await open.account.createCurrencyWallet('wallet:ripple', { name, fiatCurrencyCode: 'iso:USD' })
    await startWallet(ripple)
    wallets.push(Object.assign(ripple, { getMaxSpendable: late(ripple.getMaxSpendable), makeSpend: late(ripple.makeSpend) }))
  }
  const payees = await Promise.all(wallets.slice(2).map(async (payee) => (await payee.getReceiveAddress()).publicAddress))
  let from = wallets[0]
  const update = (request: GuiMakeSpendInfo, isFeeChanged = false) => dispatch(sendConfirmationUpdateTx(request, true, from.id, 'XRP', isFeeChanged))

  const fees = ['low', 'standard', 'high'] as const
  const steps = {
    amount: () => dispatch(updateTransactionAmount(String(1000000 + roll(900000)), '1', from.id, 'XRP')),
    max: () => dispatch(updateMaxSpend(from.id, 'XRP')),
    recipient() {
      const [publicAddress, nativeAmount] = [payees[roll(2)], slice().nativeAmount]
      return update({ publicAddress, nativeAmount, spendTargets: [{ publicAddress, nativeAmount }] })
    },
    fee: () => update({ ...slice().guiMakeSpendInfo, networkFeeOption: fees[roll(3)] }, true),
    tag() {
      const uniqueIdentifier = String(1 + roll(1000))
      const { guiMakeSpendInfo } = slice()
      const spendTargets = guiMakeSpendInfo.spendTargets?.map((target) => ({ ...target, otherParams: { ...target.otherParams, uniqueIdentifier } }))
      return update({ ...guiMakeSpendInfo, spendTargets, uniqueIdentifier })
    },
    wallet() {
      const { nativeAmount, publicAddress, uniqueIdentifier } = slice().guiMakeSpendInfo
      dispatch({ type: 'UI/SEND_CONFIRMATION/RESET' })
      from = wallets[roll(2)]
      return update({ nativeAmount, publicAddress, uniqueIdentifier })
    },
  }
  for (let round = 0; round < 30; round++) {
    const waiting = [steps.recipient(), steps.amount()]
    for (let i = 0; i < 6; i++) {
      waiting.push(Object.values(steps)[roll(6)]())
      if (roll(2) === 0) await new Promise((resolve) => setTimeout(resolve, roll(8)))
    }
    await Promise.all(waiting)
    const { error, guiMakeSpendInfo, nativeAmount, transaction } = slice()
    const { networkFeeOption, publicAddress, uniqueIdentifier } = guiMakeSpendInfo
    expect(error).toBeNull()
    expect(transaction?.spendTargets).toEqual([{ currencyCode: 'XRP', nativeAmount, publicAddress, uniqueIdentifier: uniqueIdentifier || undefined }])
    expect(transaction).toMatchObject({ networkFeeOption, wallet: { id: from.id } })
  }
})

test('a payment leaves once however often it is confirmed, and what fails afterwards is a warning', async () => {
  const onDone = jest.fn()
  await dispatch(sendConfirmationUpdateTx({ publicAddress: ann, nativeAmount: '100000', onDone, metadata: { name: 'Ann' } }, true, wallet.id, 'LTC'))
  const broadcast = jest.spyOn(wallet, 'broadcastTx')
  jest.spyOn(wallet, 'saveTxMetadata').mockRejectedValueOnce(new Error('The device is full'))
  await Promise.all([1, 2, 3].map(() => dispatch(signBroadcastAndSave(undefined, wallet.id, 'LTC'))))
  await dispatch(signBroadcastAndSave(undefined, wallet.id, 'LTC'))
  expect(broadcast).toHaveBeenCalledTimes(1)
  expect(onDone.mock.calls).toEqual([[null, expect.objectContaining({ metadata: expect.objectContaining({ name: 'Ann' }) })]])
  expect(jest.mocked(showSystemAlert).mock.calls).toEqual([['Transaction Success', expect.anything()]])
  expect(slice().pending).toBe(false)
  const [payment] = await wallet.getTransactions({ currencyCode: 'LTC' })
  expect(payment.metadata?.amountFiat).toBeGreaterThan(0) // no rate was at hand
  broadcast.mockRestore()
})

test('the history keeps what a payment was worth in cents', () => {
  limit(0) // brings a rate
  const worthOf = (nativeAmount: string) => composeMetadata(open.store.getState(), wallet, { currencyCode: 'LTC', nativeAmount } as ZelkTransaction).amountFiat
  expect(['-7142857', '-1'].map(worthOf)).toEqual([5, undefined])
})

test('whoever changes a payment before it is out stops it, also by leaving afterwards; then nobody disturbs it, even once its scene has closed', async () => {
  const ask = (nativeAmount: string) => dispatch(sendConfirmationUpdateTx({ publicAddress: ann, nativeAmount }, true, wallet.id, 'LTC'))
  const send = () => dispatch(signBroadcastAndSave(undefined, wallet.id, 'LTC'))
  const { broadcastTx, signTx } = wallet
  const broadcast = jest.spyOn(wallet, 'broadcastTx')
  const push = jest.spyOn(navigation.Actions, 'push').mockReturnValue()
  for (const isLeaving of [true, false]) {
    await ask('100000')
    jest.spyOn(wallet, 'signTx').mockImplementationOnce(async (transaction) => {
      await dispatch(updateTransactionAmount('200000', '0.002', wallet.id, 'LTC'))
      if (isLeaving) dispatch({ type: 'UI/SEND_CONFIRMATION/RESET' })
      return await signTx(transaction)
    })
    await send()
    expect(broadcast).not.toHaveBeenCalled()
    expect(slice()).toMatchObject({ nativeAmount: isLeaving ? '' : '200000', pending: false })
  }

  let letOut = () => {}
  const line = new Promise<void>((resolve) => (letOut = resolve))
  const isOut = new Promise<void>((resolve) => {
    broadcast.mockImplementationOnce(async (transaction) => {
      resolve()
      await line
      return await broadcastTx(transaction)
    })
  })
  const sending = send()
  await isOut
  dispatch({ type: 'UI/SEND_CONFIRMATION/RESET' })
  const params = [{ isCameraOpen: false }, { isCameraOpen: true }]
  const opening = Promise.all(params.map((each) => dispatch(openPayment(each, () => true))))
  await ask('300000')
  await send()
  expect(broadcast).toHaveBeenCalledTimes(1)
  expect(push).not.toHaveBeenCalled()
  letOut()
  await sending
  await opening
  await dispatch(openPayment({}, () => false))
  expect(push.mock.calls).toEqual([['send', params[1]]]) // the newest that is still wanted
  await send()
  expect(showSystemAlert).toHaveBeenLastCalledWith('Transaction Success', expect.anything())
  expect(broadcast).toHaveBeenCalledTimes(2)
  for (const spy of [broadcast, push]) spy.mockRestore()
})

test('the open payment is made anew as its wallet changes, but neither while it is being sent nor once it may be out', async () => {
  const { broadcastTx, makeSpend } = wallet
  const [broadcast, make] = [jest.spyOn(wallet, 'broadcastTx'), jest.spyOn(wallet, 'makeSpend')]
  const refresh = () => dispatch(refreshTransaction(wallet))
  const send = () => dispatch(signBroadcastAndSave(undefined, wallet.id, 'LTC'))
  async function prepare(beforeTransaction?: () => Promise<void>) {
    await dispatch(sendConfirmationUpdateTx({ publicAddress: ann, nativeAmount: '100000', beforeTransaction }, true, wallet.id, 'LTC'))
    return slice().transaction!
  }

  // an answer that comes after the slide
  for (const isGivenUp of [true, false]) {
    let answer = () => {}
    const isTime = new Promise<void>((resolve) => (answer = resolve))
    const refreshing: Array<Promise<void>> = []
    make.mockClear()
    const confirmed = await prepare(async () => {
      answer()
      refreshing.push(refresh(), refresh())
      await settle()
      expect(slice().transaction).toBe(confirmed)
      if (isGivenUp) throw new Error('Given up')
    })
    make.mockImplementationOnce(async (spend) => {
      await isTime
      return await makeSpend(spend)
    })
    refreshing.push(refresh())
    await send()
    await Promise.all(refreshing)
    expect(make).toHaveBeenCalledTimes(isGivenUp ? 3 : 2) // once for all that has changed meanwhile
    expect(slice().transaction).not.toBe(confirmed)
    expect(slice().transaction!.signedTx === '').toBe(isGivenUp)
    expect(broadcast).toHaveBeenCalledTimes(isGivenUp ? 0 : 1)
  }
  const sent = slice().transaction
  await refresh()
  expect(slice().transaction).toBe(sent)

  const refused = await prepare()
  broadcast.mockRejectedValueOnce(new PaymentRefusedError())
  await send()
  expect(slice()).toMatchObject({ error: null, transaction: { signedTx: '' } })
  expect(slice().transaction).not.toBe(refused)

  // the answer alone is lost: the same payment goes out again, and counts once
  const countPayments = () => wallet.getNumTransactions({ currencyCode: 'LTC' })
  const before = await countPayments()
  const unanswered = await prepare()
  broadcast.mockImplementationOnce(async (signed) => {
    await broadcastTx(signed)
    throw new Error('Nobody answers')
  })
  await send()
  await refresh()
  expect(slice().transaction).toBe(unanswered)
  await send()
  expect(showSystemAlert).toHaveBeenLastCalledWith('Transaction Success', expect.anything())
  expect(await countPayments()).toBe(before + 1)
  for (const spy of [broadcast, make]) spy.mockRestore()
})

test('whoever leaves after the slide pays what was confirmed, whatever the next payment is', async () => {
  limit(0.5)
  const broadcast = jest.spyOn(wallet, 'broadcastTx')
  const onDone = jest.fn()
  const ask = (request: GuiMakeSpendInfo) => dispatch(sendConfirmationUpdateTx({ publicAddress: ann, ...request }, true, wallet.id, 'LTC'))
  const beforeTransaction = async () => {
    expect(slice().pending).toBe(true)
    dispatch({ type: 'UI/SEND_CONFIRMATION/RESET' })
    await ask({ nativeAmount: '3000000' })
  }
  await ask({ nativeAmount: '2000000', beforeTransaction, onDone })
  dispatch({ type: 'UI/SEND_CONFIRMATION/NEW_PIN', data: { pin: '1234' } })
  await dispatch(signBroadcastAndSave(undefined, wallet.id, 'LTC'))
  expect(broadcast.mock.calls).toEqual([[expect.objectContaining({ spendTargets: [expect.objectContaining({ nativeAmount: '2000000' })] })]])
  expect(onDone).toHaveBeenCalledTimes(1)
  expect(slice()).toMatchObject({ nativeAmount: '3000000', pending: false, transaction: { signedTx: '' } })
  broadcast.mockRestore()
  limit(0)
})

test('a payment over the limit asks for the PIN, also when another tab makes it so at the last moment', async () => {
  const onDone = jest.fn()
  limit(0) // brings a rate
  await dispatch(sendConfirmationUpdateTx({ publicAddress: ann, nativeAmount: '1000000', onDone }, true, wallet.id, 'LTC'))
  await setSpendingLimits(open.account, { transaction: { isEnabled: true, amount: 0.5, isoFiatCurrencyCode: 'iso:USD' } })
  await dispatch(signBroadcastAndSave(undefined, wallet.id, 'LTC'))
  expect(showSystemAlert).not.toHaveBeenCalled()
  expect(slice()).toMatchObject({ authRequired: 'pin', pending: false })

  for (const pin of ['', '123', '', '9999', '9998', '9997', '1234']) {
    const now = Date.now()
    dispatch({ type: 'UI/SEND_CONFIRMATION/NEW_PIN', data: { pin } })
    await dispatch(signBroadcastAndSave(undefined, wallet.id, 'LTC'))
    const isLocked = pin === '9997' || pin === '1234'
    expect(showSystemAlert).toHaveBeenLastCalledWith('Transaction Failure', isLocked ? 'Account locked for 30 more seconds.' : 'Incorrect PIN.')
    expect(slice().pinLockedUntil > now).toBe(isLocked)
  }
  expect(onDone).not.toHaveBeenCalled()
  const clocks = [
    jest.spyOn(Date, 'now').mockReturnValue(slice().pinLockedUntil),
    jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 30_000), // which nobody can set
  ]
  dispatch({ type: 'UI/SEND_CONFIRMATION/NEW_PIN', data: { pin: '1234' } })
  await dispatch(signBroadcastAndSave(undefined, wallet.id, 'LTC'))
  expect(onDone).toHaveBeenCalledTimes(1)
  clocks.forEach((clock) => clock.mockRestore())
  await setSpendingLimits(open.account, { transaction: { isEnabled: false, amount: 0, isoFiatCurrencyCode: 'iso:USD' } })
})

test('a payment that moves to a chain with other units stays worth the same, and takes no fee along', async () => {
  const { id } = open.walletOf('ethereum')
  const moveUsdt = async (nativeAmount: string, from: string, to: string) => {
    await dispatch(sendConfirmationUpdateTx({ publicAddress: 'ann', nativeAmount, networkFeeOption: 'high' }, true, id, 'USDT'))
    const { networkFeeOption, spendTargets } = moveSpend(open.store.getState(), 'USDT', from, to)
    return [spendTargets?.[0].nativeAmount, networkFeeOption]
  }
  expect(await moveUsdt('2500001', 'ethereum', 'binancesmartchain')).toEqual(['2500001000000000000', undefined])
  expect(await moveUsdt('2500001999999999999', 'binancesmartchain', 'ethereum')).toEqual(['2500001', undefined])
  expect(await moveUsdt('2500001', 'ethereum', 'ethereum')).toEqual(['2500001', 'high'])
})

test('a payment to several people keeps their amounts, whatever would change its own', async () => {
  const spendTargets = ['100000', '200000'].map((nativeAmount) => ({ publicAddress: ann, nativeAmount }))
  await dispatch(sendConfirmationUpdateTx({ spendTargets }, true, wallet.id, 'LTC'))
  await dispatch(updateTransactionAmount('300000', '0.003', wallet.id, 'LTC'))
  expect(slice().transaction?.spendTargets).toMatchObject(spendTargets)
})

test("a tag that stands beside a link's target is sent", async () => {
  const ripple = await open.account.createCurrencyWallet('wallet:ripple', { name: 'Ripple', fiatCurrencyCode: 'iso:USD' })
  await startWallet(ripple)
  const publicAddress = 'r3V5qcDbG8c9vK7qghNRUDGkv6Xw1UPCVp'
  const spendTargets = [{ publicAddress, nativeAmount: '1000000' }]
  await dispatch(sendConfirmationUpdateTx({ spendTargets, uniqueIdentifier: '77' }, true, ripple.id, 'XRP'))
  expect(slice().transaction?.spendTargets).toMatchObject([{ uniqueIdentifier: '77' }])
})

test('whoever logs out after the slide has paid, unless they took it back before; what stops it instead is told after their next login', async () => {
  let { account } = open
  const fioWallet = await account.createCurrencyWallet('wallet:fio', { name: 'Names', fiatCurrencyCode: 'iso:USD' })
  await startWallet(fioWallet)
  const ownerPublicKey = fioWallet.publicWalletInfo.keys.publicKey
  await getFioMethods(fioWallet).fioAction('registerFioAddress', { fioAddress: 'ann@zelk', ownerPublicKey })
  for (const [rate, isTakenBack, alerts] of [
    ['70', false, []],
    ['70', true, []],
    ['70000000', false, [['Transaction Failure', 'High Fee Warning.']]],
  ] as const) {
    const before = await wallet.getNumTransactions({ currencyCode: 'LTC' })
    dispatch({ type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', data: { exchangeRates: { 'LTC_iso:USD': rate } } })
    await dispatch(sendConfirmationUpdateTx({ publicAddress: ann, nativeAmount: '100000' }, true, wallet.id, 'LTC'))
    const sender = { fioAddress: 'ann@zelk', fioWallet: account.currencyWallets[fioWallet.id], fioError: '', memo: '', memoError: '' }
    const sending = dispatch(signBroadcastAndSave(sender, wallet.id, 'LTC'))
    if (isTakenBack) dispatch({ type: 'UI/SEND_CONFIRMATION/NEW_QUESTION' })
    dispatch({ type: 'LOGOUT', data: {} })
    expect(slice().pending).toBe(!isTakenBack) // or the next payment would take its place
    await account.logout()
    await sending
    expect(slice().pending).toBe(false)
    expect(showSystemAlert).not.toHaveBeenCalled()

    account = await open.context.loginWithPIN(testUser.username, testUser.pin, { pauseWallets: true })
    await dispatch(initializeAccount(account))
    wallet = account.currencyWallets[wallet.id]
    await startWallet(wallet)
    const isPaid = !isTakenBack && alerts.length === 0
    expect(await wallet.getNumTransactions({ currencyCode: 'LTC' })).toBe(before + (isPaid ? 1 : 0))
    expect(jest.mocked(showSystemAlert).mock.calls).toEqual(alerts)
  }
})
