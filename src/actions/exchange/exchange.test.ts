/*
 * Plays exchanges from the form to the saved transactions, with a real store and test core and
 * only the navigation replaced. The replacement applies the real scene steps to a small tree in
 * mockOpen, so a test can read which scenes are open and in what order. All tests share one
 * account, its wallets and a clock that only moves forward; the scenes and the form are set afresh
 * before each. The later tests slide, leave and log out at awkward moments and compare the
 * wallets' histories with what was approved.
 */
import { exchangeMax } from './exchangeMax'
import { leaveQuote } from './leaveQuote'
import { exchangeTimerExpired, getQuoteForTransaction } from './quotes'
import { selectWalletForExchange } from './selectWalletForExchange'
import { shiftCryptoCurrency } from './shiftCryptoCurrency'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { testUser } from '../../../wallet-core/testing/makeTestCore'
import { settle, startWallet } from '../../../wallet-core/testing/makeTestWallets'
import { OverlayHost } from '../../components/themed/OverlayHost'
import { Actions } from '../../navigation/Actions'
import { findFront, makeScene } from '../../navigation/openScenes'
import type { OpenScenes, SceneTree, Step } from '../../navigation/openScenes'
import {
  EXCHANGE,
  EXCHANGE_QUOTE_PROCESSING_SCENE,
  EXCHANGE_QUOTE_SCENE,
  EXCHANGE_SCENE,
  EXCHANGE_SUCCESS_SCENE,
  FIO_ADDRESS_LIST,
  SEND,
  WALLET_LIST_SCENE,
} from '../../navigation/sceneKeys'
import type { GuiSwapInfo } from '../../state/types/exchange'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'
import { logoutRequest } from '../account/logoutRequest'
import { updateWalletsRequest } from '../wallets/updateWalletsRequest'

// the scenes' own steps, in a small tree
const mockTree: SceneTree = {
  tabs: [
    { key: 'walletList', names: ['walletListScene'] },
    { key: 'exchange', names: ['exchangeScene', 'exchangeQuoteProcessing', 'exchangeQuote', 'exchangeSuccess'] },
  ],
  stacksBesideTabs: { send: ['send', 'changeMiningFee'], fioAddressList: ['fioAddressList'] },
  anywhere: [],
  lines: {},
}
/**
 * The open scenes: the index of the current tab, a stack for each tab, and the covers that lie
 * over them. A step returns a new state, which replaces this one.
 */
let mockOpen: OpenScenes = { tab: 0, tabs: [[], []], covers: [] }
jest.mock('../../navigation/Actions', () => {
  const steps = jest.requireActual('../../navigation/openScenes')
  const change = (step: Step) => void (mockOpen = step(mockOpen, mockTree))
  const make = (name: string, params?: object) => steps.makeScene(name, params)
  const findScene = (name: string) => {
    // Searches from the end, so covers come before tabs, and the topmost of several scenes with
    // one name is found.
    const scene = [...mockOpen.tabs.flat(), ...mockOpen.covers].findLast((other) => other.name === name)
    if (scene == null) return
    // Compares keys and not names, as a newer scene of the same name is a different one.
    const isInFront = () => steps.findFront(mockOpen).key === scene.key
    const giveWay = (heir: string, params?: object) => change(steps.replaceScene(scene.key, make(heir, params)))
    // giveWay puts the heir in place wherever the scene lies, while replace does so only if it is
    // in front.
    return { isInFront, close: () => change(steps.closeScene(scene.key)), giveWay, replace: (heir: string) => isInFront() && giveWay(heir) }
  }
  const Actions = {
    push: (name: string, params?: object) => change(steps.pushScene(make(name, params))),
    jump: (name: string) => change(steps.jumpToScene(make(name))),
    pop: () => change(steps.popScene),
    popTo: (name: string) => change(steps.popToScene(name)),
  }
  return { findScene, Actions }
})

let open: TestAccount
/**
 * Milliseconds added to the real clock. No test sets it back, so quotes asked for later are dated
 * from the shifted time too.
 */
let timePassed = 0
let [bitcoin, ether]: ZelkCurrencyWallet[] = []
const form = () => open.store.getState().cryptoExchange
/**
 * From bottom to top, and only the exchange tab and the covers; the wallet list's tab is left out.
 */
const names = () => [...mockOpen.tabs[1], ...mockOpen.covers].map(({ name }) => name)
const getFront = () => findFront(mockOpen)
/**
 * Works only while the scene in front carries a swapInfo, so a test must have its quote open.
 */
const getInfo = () => (getFront().params?.route.params as { swapInfo: GuiSwapInfo }).swapInfo
const openSend = () => Actions.push(SEND, {} as never)
const ask = (primaryNativeAmount = '200000') => open.store.dispatch(getQuoteForTransaction({ whichWallet: 'from', primaryNativeAmount }, () => {}))

beforeAll(async () => {
  // Taken before the spy is set, as the mock would otherwise call itself.
  const { now } = Date
  jest.spyOn(Date, 'now').mockImplementation(() => now() + timePassed)
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockReturnValue()
  open = await openTestAccount()
  bitcoin = open.walletOf('bitcoin')
  ether = open.walletOf('ethereum')
  await Promise.all([startWallet(bitcoin), startWallet(ether)])
})
beforeEach(() => {
  // Starts on the exchange tab with only the form open, whatever the test before has left.
  mockOpen = { tab: 1, tabs: [[makeScene(WALLET_LIST_SCENE, undefined)], [makeScene(EXCHANGE_SCENE, undefined)]], covers: [] }
  open.store.dispatch({ type: 'SHIFT_COMPLETE' })
  open.store.dispatch(selectWalletForExchange(bitcoin.id, undefined, 'from'))
  open.store.dispatch(selectWalletForExchange(ether.id, undefined, 'to'))
})
// A delay left over would slow down the next test and change its order of events.
afterEach(() => open.core.control.delay(0))
afterAll(() => open.core.close())

test('a chosen side has its pictures, and says what its wallet holds', () => {
  // The wallet holds 0.01 BTC, which makes 1,234.56 dollars at this rate. The other side has no
  // rate and shows 0.00.
  open.store.dispatch({ type: 'EXCHANGE_RATES/UPDATE_EXCHANGE_RATES', data: { exchangeRates: { 'BTC_iso:USD': '123456' } } })
  open.store.dispatch(selectWalletForExchange(bitcoin.id, undefined, 'from'))
  open.store.dispatch(selectWalletForExchange(ether.id, 'USDC', 'to'))
  expect(form()).toMatchObject({ fromBalanceMessage: 'Balance: 0.01 BTC ($ 1,234.56)', toBalanceMessage: 'Balance: 0 USDC ($ 0.00)' })
  expect(form()).toMatchObject({
    fromCurrencyIconDark: expect.stringContaining('bitcoin_dark.png'),
    toCurrencyIconDark: expect.stringMatching(/ethereum.a0b8.+_dark.png/),
  })
})

test('a quote leads to one exchange, which takes its place', async () => {
  await ask()
  expect(names()).toEqual([EXCHANGE_SCENE, EXCHANGE_QUOTE_SCENE])
  const info = getInfo()
  expect(form().toNativeAmount).toBe(info.quote.toNativeAmount)
  const approve = jest.spyOn(info.quote, 'approve')
  const onApprove = jest.fn()
  // Two slides at the same moment: the second has to notice that the first is under way.
  await Promise.all([1, 2].map(() => open.store.dispatch(shiftCryptoCurrency(info, onApprove))))
  expect([approve, onApprove].map((call) => call.mock.calls.length)).toEqual([1, 1])
  expect(names()).toEqual([EXCHANGE_SCENE, EXCHANGE_SUCCESS_SCENE])
  expect(form().fromWalletId).toBeNull()
  const [saved] = await bitcoin.getTransactions({ currencyCode: 'BTC', startEntries: 1 })
  expect(saved.metadata).toMatchObject({ name: 'ChangeNOW', category: 'exchange:BTC to ETH' })
})

test('a refused approval leaves the quote; an expired quote is renewed in place of being paid', async () => {
  await ask()
  const info = getInfo()
  // The approval fails this once, and the quote must stay open and ready for another slide.
  open.core.control.failApproval()
  await open.store.dispatch(shiftCryptoCurrency(info, () => {}))
  expect([names(), form().shiftPendingTransaction]).toEqual([[EXCHANGE_SCENE, EXCHANGE_QUOTE_SCENE], false])
  // A copy with a date in 1970 and its own approve, so a payment by mistake would show up on this
  // mock alone.
  const expired = { ...info, quote: { ...info.quote, approve: jest.fn(), expirationDate: new Date(0) } }
  await open.store.dispatch(shiftCryptoCurrency(expired, () => {}))
  expect(expired.quote.approve).not.toHaveBeenCalled()
  expect(names()).toEqual([EXCHANGE_SCENE, EXCHANGE_QUOTE_SCENE])
  // The scene has the same name as before, so only the swapInfo shows that a new quote has come.
  expect(getInfo()).not.toBe(info)
})

test('a quote whose approval got no answer is never renewed: the next slide takes no second deposit', async () => {
  await ask()
  const before = await bitcoin.getNumTransactions({ currencyCode: 'BTC' })
  const approve = () => open.store.dispatch(shiftCryptoCurrency(getInfo(), () => {}))
  // The deposit goes out, but the approval does not hear of it.
  open.core.control.loseAnswer()
  await approve()
  // An hour makes the quote look expired. It must still not be renewed, since it may be paid
  // already.
  timePassed += 60 * 60 * 1000
  await approve()
  expect(names()).toEqual([EXCHANGE_SCENE, EXCHANGE_SUCCESS_SCENE])
  // Two slides, but one transaction more than before.
  expect(await bitcoin.getNumTransactions({ currencyCode: 'BTC' })).toBe(before + 1)
})

test('a late quote opens where the user is, but never over a payment, and only the newest counts', async () => {
  open.core.control.delay(20)
  const first = ask()
  // The user goes back to the form while the quote is on its way, and it opens there all the same.
  Actions.jump(EXCHANGE_SCENE)
  await first
  expect(names()).toEqual([EXCHANGE_SCENE, EXCHANGE_QUOTE_SCENE])

  const second = ask()
  // A payment now covers the tab, with an address list on top of it. The quote has to arrive
  // beneath both and take the older quote's place.
  openSend()
  Actions.push(FIO_ADDRESS_LIST)
  await second
  expect(names()).toEqual([EXCHANGE_SCENE, EXCHANGE_QUOTE_SCENE, SEND, FIO_ADDRESS_LIST])

  Actions.jump(EXCHANGE_SCENE)
  // Both run at once, so the first answer has to be dropped in favour of the second request's.
  await Promise.all([ask('300000'), ask('400000')])
  expect(names().filter((name) => name === EXCHANGE_QUOTE_SCENE)).toHaveLength(1)
  expect(names()).not.toContain(EXCHANGE_QUOTE_PROCESSING_SCENE)
  const info = getInfo()
  expect(info.request.nativeAmount).toBe('400000')
  openSend()
  // The quote lies under a payment when its time runs out: form, quote and payment stay, and
  // nothing is added.
  await open.store.dispatch(exchangeTimerExpired(info, () => {}))
  expect(names()).toHaveLength(3)
})

test('tells the form why there is no quote', async () => {
  // In satoshis: 10 is below the provider's minimum, 1,000 BTC is above its maximum, and 9 BTC is
  // more than the wallet holds.
  const cases: Array<[string, object]> = [
    ['10', { genericShapeShiftError: expect.stringContaining('below the min limit of 0.000') }],
    ['100000000000', { genericShapeShiftError: expect.stringContaining('above the max limit') }],
    ['900000000', { insufficientError: true }],
  ]
  for (const [amount, state] of cases) {
    await ask(amount)
    expect([names(), form()]).toEqual([[EXCHANGE_SCENE], expect.objectContaining(state)])
  }
  const late = ask('10')
  // The side changes while the refusal is on its way, so it must not be shown for USDC.
  open.store.dispatch(selectWalletForExchange(ether.id, 'USDC', 'from'))
  await late
  expect(form().genericShapeShiftError).toBeNull() // the limit was one in bitcoin
})

test('a Max counts only for the wallet it was asked for', async () => {
  await open.store.dispatch(exchangeMax())
  const max = form().fromNativeAmount
  expect(BigInt(max)).toBeGreaterThan(0n)
  const late = open.store.dispatch(exchangeMax())
  // The answer for bitcoin arrives after the change to ether. The amount stays at 0, and the
  // calculating state has to end nevertheless.
  open.store.dispatch(selectWalletForExchange(ether.id, undefined, 'from'))
  await late
  expect(form()).toMatchObject({ fromNativeAmount: '0', calculatingMax: false })

  const ripple = await open.account.createCurrencyWallet('wallet:ripple', { name: 'Ripple', fiatCurrencyCode: 'iso:USD' })
  await open.store.dispatch(updateWalletsRequest())
  const { publicAddress: address } = await ripple.getReceiveAddress()
  // 10,000,000 drops are 10 XRP, just the reserve, so nothing is left to exchange.
  await open.core.control.payIn({ pluginId: 'ripple', address, amount: '10000000' })
  open.store.dispatch(selectWalletForExchange(ripple.id, undefined, 'from'))
  const show = jest.spyOn(OverlayHost, 'show').mockResolvedValue(undefined)
  await open.store.dispatch(exchangeMax())
  const [alert] = show.mock.calls[0]
  // The overlay is a function of its bridge; calling it with an empty one gives the element, whose
  // message can be read without rendering.
  expect((alert({} as never) as any).props.message).toBe('Insufficient XRP\nThis wallet will always require a 10 XRP minimum')
  show.mockRestore()
})

/** Payments and payouts as the wallets' histories show them. */
async function readSwaps(wallets: Array<[ZelkCurrencyWallet, string]>) {
  const histories = await Promise.all(wallets.map(async ([wallet, currencyCode]) => await wallet.getTransactions({ currencyCode })))
  const all = histories.flat()
  // Transactions with swap data give texts such as "30000 for 500", sent amount and promised
  // payout. Those without it count as received unless negative. The order ids form a set, so a
  // repeated id counts once.
  return {
    paid: all.flatMap(({ spendTargets, swapData }) =>
      (spendTargets ?? []).flatMap(({ nativeAmount }) => (swapData == null ? [] : `${nativeAmount} for ${swapData.payoutNativeAmount}`)),
    ),
    orderIds: new Set(all.flatMap(({ swapData }) => swapData?.orderId ?? [])),
    received: all.flatMap(({ nativeAmount, swapData }) => (swapData == null && !nativeAmount.startsWith('-') ? [nativeAmount] : [])),
  }
}

test('in whatever order somebody slides, leaves and changes wallets: a slide pays once, and what its quote showed', async () => {
  let seed = 20
  // A fixed seed gives the same sequence of picks on each run. The whole seed is kept and only the
  // result is reduced: the first step makes 20 into 965420, so pick(3) would give 2.
  const pick = (count: number) => (seed = (seed * 48271) % 2147483647) % count
  const sides: Array<[ZelkCurrencyWallet, string]> = [
    [bitcoin, 'BTC'],
    [ether, 'ETH'],
    [ether, 'USDC'],
  ]
  await ether.changeEnabledTokens(['USDC'])
  const { publicAddress: address } = await ether.getReceiveAddress()
  // One whole ether, in wei, so that the ether wallet has something to exchange and to pay fees
  // with.
  await open.core.control.payIn({ pluginId: 'ethereum', address, amount: `1${'0'.repeat(18)}` })
  await settle()
  // Earlier tests have left swaps in these wallets, so only the difference counts at the end.
  const before = await readSwaps(sides)
  // What the approvals that succeeded have promised, in the same form as the texts of readSwaps.
  const made: string[] = []
  const jobs: Array<Promise<unknown>> = []
  // Remembers which quotes are wrapped already, as one quote can be slid on several times.
  const approvals = new Map<GuiSwapInfo, jest.SpyInstance>()

  const steps = {
    choose() {
      if (getFront().name !== EXCHANGE_SCENE) return
      const from = pick(3)
      open.store.dispatch(selectWalletForExchange(sides[from][0].id, sides[from][1], 'from'))
      // Adding 1 or 2 before the remainder gives one of the two other sides: from 2 with a pick of
      // 1 is (2 + 1 + 1) % 3 = 1.
      const [wallet, code] = sides[(from + 1 + pick(2)) % 3]
      open.store.dispatch(selectWalletForExchange(wallet.id, code, 'to'))
    },
    ask() {
      if (getFront().name !== EXCHANGE_SCENE) return
      if (form().fromWalletId == null || form().toWalletId == null) steps.choose()
      const cents = 3000 + pick(1000)
      // With 3000 cents this is 30000 satoshis, 0.03 ETH or 30 USDC, each written in its smallest
      // unit.
      const amount = { BTC: `${cents}0`, ETH: `${cents}${'0'.repeat(13)}`, USDC: `${cents}0000` }[form().fromCurrencyCode!]
      // Counts down to 0, so this asks once or twice.
      for (let times = pick(2); times >= 0; times--) jobs.push(ask(amount))
    },
    slide() {
      if (getFront().name !== EXCHANGE_QUOTE_SCENE) return
      const info = getInfo()
      const { approve } = info.quote
      // On a later slide approve is the wrapper itself. Wrapping it again would make it call
      // itself without end.
      if (!approvals.has(info)) {
        const count = jest.spyOn(info.quote, 'approve').mockImplementation(async () => {
          // About one approval in five is told to fail. The call below then throws, and the list
          // of made swaps gets no entry.
          if (pick(5) === 0) open.core.control.failApproval()
          const result = await approve()
          made.push(`${info.quote.fromNativeAmount} for ${info.quote.toNativeAmount}`)
          return result
        })
        approvals.set(info, count)
      }
      // One to three slides on the same quote, not awaited, so they overlap with each other and
      // with the steps that follow.
      for (let times = pick(3); times >= 0; times--) jobs.push(open.store.dispatch(shiftCryptoCurrency(info, () => {})))
    },
    back() {
      // A quote is left through its own thunk, other scenes by a plain pop. The wallet list is the
      // bottom and stays.
      if (getFront().name === EXCHANGE_QUOTE_SCENE) open.store.dispatch(leaveQuote())
      else if (getFront().name !== WALLET_LIST_SCENE) Actions.pop()
    },
    expire() {
      timePassed += 4 * 60 * 1000
      // Four minutes may not be enough for this quote, and the timer's thunk is sent only once its
      // time has come.
      if (getFront().name === EXCHANGE_QUOTE_SCENE && Number(getInfo().quote.expirationDate) <= Date.now()) {
        jobs.push(open.store.dispatch(exchangeTimerExpired(getInfo(), () => {})))
      }
    },
    send: () => Actions.push(SEND, {} as never),
    exchange: () => Actions.jump(EXCHANGE),
    offer() {
      // somebody lacks the fee of another payment, and exchanges something into it
      open.store.dispatch({ type: 'SHIFT_COMPLETE' })
      // Only the receiving side is chosen here, so a following ask has to choose first.
      open.store.dispatch(selectWalletForExchange(ether.id, 'ETH', 'to'))
      Actions.jump(EXCHANGE_SCENE)
    },
  }
  const names = Object.keys(steps) as Array<keyof typeof steps>
  // Where the user would go next from each scene, so that the random walk gets through whole
  // exchanges often enough.
  const usual: { [scene: string]: keyof typeof steps } = { [EXCHANGE_SCENE]: 'ask', [EXCHANGE_QUOTE_SCENE]: 'slide', [EXCHANGE_SUCCESS_SCENE]: 'back' }
  for (let i = 0; i < 400; i++) {
    open.core.control.delay(pick(8))
    if (i % 20 === 0) open.core.control.makeBlock()
    // Half of the rounds take the usual step, or return to the exchange where there is none. The
    // others take any step, even one that does nothing on this scene.
    await steps[pick(2) === 0 ? (usual[getFront().name] ?? 'exchange') : names[pick(names.length)]]()
    // Waiting between 0 and 19 ms lets the next step fall before, during or after the answers of
    // earlier ones.
    await new Promise((resolve) => setTimeout(resolve, pick(20)))
    // Checked after each round, as two quotes open side by side could both be paid.
    expect(mockOpen.tabs[1].filter(({ name }) => name === EXCHANGE_QUOTE_SCENE).length).toBeLessThan(2)
  }
  // Requests and approvals may still be running after the last round; the histories are complete
  // only when they have ended.
  await Promise.all(jobs)
  await settle()

  const after = await readSwaps(sides)
  // Takes away one occurrence per old text and not all equal ones: a, a, b without a leaves a, b.
  // Two swaps with the same amounts thus remain two.
  const added = (list: string[], old: string[]) => old.reduce((rest, text) => rest.toSpliced(rest.indexOf(text), 1), list).sort()
  // Without this, a run in which no swap came about would pass the comparisons below.
  expect(made.length).toBeGreaterThan(10)
  expect(added(after.paid, before.paid)).toEqual(made.toSorted())
  // As many new order ids as approvals: no two swaps share one, and none lacks its own.
  expect(after.orderIds.size - before.orderIds.size).toBe(made.length)
  // The part after " for " is the payout, which must have arrived once for each swap, in the
  // amount that its quote showed.
  expect(added(after.received, before.received)).toEqual(made.map((text) => text.split(' for ')[1]).sort())
})

test('a logout during an approval loses neither payment nor payout', async () => {
  await ask()
  const { quote } = getInfo()
  // Slows the core's answers so that the logout below falls into the middle of the approval.
  open.core.control.delay(20)
  const approval = open.store.dispatch(shiftCryptoCurrency(getInfo(), () => {}))
  open.store.dispatch(logoutRequest())
  await approval
  open.core.control.delay(0)
  // A new login reads the histories afresh, so it finds only what was kept despite the logout.
  const account = await open.context.loginWithPassword(testUser.username, testUser.password, { pauseWallets: true })
  const [payment] = await account.currencyWallets[bitcoin.id].getTransactions({ currencyCode: 'BTC', startEntries: 1 })
  const [payout] = await account.currencyWallets[ether.id].getTransactions({ currencyCode: 'ETH', startEntries: 1 })
  // Name, payout and order id belong to the swap and have to be there although its account was
  // closed during the approval.
  expect(payment).toMatchObject({ metadata: { name: 'ChangeNOW' }, swapData: { payoutNativeAmount: quote.toNativeAmount, orderId: expect.any(String) } })
  expect(payout.nativeAmount).toBe(quote.toNativeAmount)
})
