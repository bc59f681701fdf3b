/*
 * Checks which message and which plug-in wishes win when account, promotions and the user's
 * settings disagree. All cases run at one fixed moment that is passed in as now, so the outcome
 * doesn't depend on the day of the run. The builders below fill in harmless defaults, and each
 * case states just what it is about.
 */
import { bestOfMessages, bestOfPlugins, lockStartDates } from './referral'
import type { AccountReferral, PluginTweak } from '../state/types/referral'

const now = new Date('2021-03-10T00:00:00Z')
const startDate = new Date('2021-03-01T00:00:00Z')
const noReferral: AccountReferral = { promotions: [], ignoreAccountSwap: false, hiddenAccountMessages: {} }
/**
 * Durations grow by a day per message, 20 and then 21. Ids are made of duration and start, so
 * equal durations would give two messages the same id.
 */
const makePromotion = (installerId: string, messages: string[] = [], plugins: PluginTweak[] = []) => ({
  installerId,
  hiddenMessages: {},
  messages: messages.map((message, i) => ({ message, startDate, durationDays: 20 + i })),
  plugins,
})
const makeTweak = (pluginId: string, changes: Partial<PluginTweak> = {}): PluginTweak => ({ pluginId, disabled: false, durationDays: 1, ...changes })

test('the newest message that is open and running shows', () => {
  const old = makePromotion('old', ['first', 'second'])
  const later = makePromotion('later', ['third'])
  // Tries the edges of the running time: nine days from March 1 end exactly at now, which already
  // counts as over; without a start a message runs from now; March 11 is still ahead.
  const account = [
    { message: 'over', startDate, durationDays: 9 },
    { message: 'mine', durationDays: 7 },
    { message: 'to come', startDate: new Date('2021-03-11'), durationDays: 7 },
  ]
  const choose = (referral: Partial<AccountReferral>) => bestOfMessages(account, { ...noReferral, ...referral }, now)
  expect(choose({ promotions: [old, later] })).toMatchObject({ message: { message: 'third' }, messageSource: { type: 'promotion', installerId: 'later' } })
  expect(choose({ promotions: [old] })?.messageId).toBe('21.00 2021-03-01T00:00:00Z')
  // With the last message closed, the one before it in the same promotion follows, not the
  // account's own.
  expect(choose({ promotions: [{ ...old, hiddenMessages: { '21.00 2021-03-01T00:00:00Z': true } }] })?.message.message).toBe('first')
  expect(choose({})).toMatchObject({ message: { message: 'mine' }, messageId: '7.00', messageSource: { type: 'account' } })
  expect(choose({ hiddenAccountMessages: { '7.00': true } })).toBeUndefined()
})

const preferA = makeTweak('A', { preferredSwap: true })
// The columns are title, account tweaks, referral, the user's setting, and then the expected
// provider and source. In the last row promotion y prefers D for fiat only, so C from x stays.
test.each([
  ['the account before the settings', [preferA], noReferral, 'B', 'A', { type: 'account' }],
  ['the settings, when the user says so', [preferA], { ...noReferral, ignoreAccountSwap: true }, 'B', 'B', { type: 'settings' }],
  ['nobody', [makeTweak('A', { preferredFiat: true })], noReferral, undefined, undefined, { type: 'account' }],
  [
    'the last promotion that names one',
    [preferA],
    {
      ...noReferral,
      promotions: [makePromotion('x', [], [makeTweak('C', { preferredSwap: true })]), makePromotion('y', [], [makeTweak('D', { preferredFiat: true })])],
    },
    'B',
    'C',
    { type: 'promotion', installerId: 'x' },
  ],
])('the swap provider comes from %s', (_, tweaks, referral, setting, preferredSwapPluginId, swapSource) => {
  expect(bestOfPlugins(tweaks, referral, setting, now)).toMatchObject({ preferredSwapPluginId, swapSource })
})

test('later codes win, and what is disabled stays so', () => {
  // The second promotion has disabled: false for A, which doesn't lift the first one's true; its
  // code 2 does replace 1.
  const promotions = [
    makePromotion('x', [], [makeTweak('A', { disabled: true, promoCode: '1' })]),
    makePromotion('y', [], [makeTweak('A', { promoCode: '2' })]),
  ]
  // Z ran for one day from March 1 and no longer counts on March 10, so it isn't disabled.
  const tweaks = [makeTweak('Z', { startDate, disabled: true }), makeTweak('A', { promoMessage: 'Hi' })]
  const { disabled, promoCodes, promoMessages } = bestOfPlugins(tweaks, { ...noReferral, promotions }, undefined, now)
  expect({ disabled, promoCodes, promoMessages }).toEqual({ disabled: { A: true }, promoCodes: { A: '2' }, promoMessages: { A: 'Hi' } })
})

test('only what has no start gets one', () => {
  expect(lockStartDates([makeTweak('A'), makeTweak('B', { startDate })], now).map((tweak) => tweak.startDate)).toEqual([now, startDate])
})
