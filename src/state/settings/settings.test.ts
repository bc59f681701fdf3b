import type { Action } from '../Action'
import { initialState } from './initialState'
import { settings } from './settings'
import type { SettingsState } from '../types/settings'

const run = (actions: Action[], state: SettingsState = initialState) => actions.reduce(settings, state)
const makeToken = (currencyCode: string, changes = {}) => ({
  currencyCode,
  currencyName: currencyCode,
  contractAddress: '0x1',
  multiplier: '1',
  denomination: '1',
  denominations: [],
  ...changes,
})
const add = (currencyCode: string): Action => {
  const tokenObj = makeToken(currencyCode)
  return { type: 'ADD_NEW_CUSTOM_TOKEN_SUCCESS', data: { walletId: 'a', tokenObj, enabledTokens: [], settings: { ...initialState, customTokens: [tokenObj] } } }
}

test('a login shows everything in its exchange unit, but for what the user chose', () => {
  const btc = { name: 'BTC', multiplier: '100000000' }
  const bits = { name: 'bits', multiplier: '100' }
  const usdt = { name: 'USDT', multiplier: '1' }
  const metaTokens = [{ currencyCode: 'USDT', denominations: [usdt] }]
  const account = { currencyConfig: { bitcoin: { currencyInfo: { currencyCode: 'BTC', denominations: [bits, btc], metaTokens } } } } as never
  expect(run([{ type: 'LOGIN', data: account }]).denominationSettings).toEqual({ bitcoin: { BTC: btc, USDT: usdt } })

  const choose: Action = { type: 'UI/SETTINGS/SET_DENOMINATION_KEY', data: { pluginId: 'bitcoin', currencyCode: 'BTC', denomination: bits } }
  expect(run([choose, { type: 'LOGIN', data: account }]).denominationSettings).toEqual({ bitcoin: { BTC: bits, USDT: usdt } })
})

test('an edited token takes the place of the old one', () => {
  const [old, next] = [makeToken('OLD'), makeToken('NEW')]
  const data = { tokenObj: next, oldCurrencyCode: 'OLD', coreWalletsToUpdate: [] }
  const hidden = { ...old, isVisible: false }

  const setSettings = { ...initialState, customTokens: [next, old] }
  const replaced = run([
    add('OLD'),
    { type: 'ADD_NEW_TOKEN_THEN_DELETE_OLD_SUCCESS', data: { ...data, code: 'NEW', walletId: 'a', enabledTokensOnWallet: [], setSettings } },
  ])
  expect(replaced).toMatchObject({ customTokens: [next, hidden], NEW: next, OLD: hidden })
  expect(setSettings.customTokens).toEqual([next, old])

  const revived = run([{ type: 'OVERWRITE_THEN_DELETE_TOKEN_SUCCESS', data }], { ...initialState, customTokens: [old, makeToken('NEW', { isVisible: false })] })
  expect(revived.customTokens).toEqual([hidden, { ...next, isVisible: true }])
})

test('no token passes for a setting', () => {
  const state = run([add('spendingLimits')])
  expect(state.customTokens).toHaveLength(1)
  expect(run([{ type: 'DELETE_CUSTOM_TOKEN_SUCCESS', data: { currencyCode: 'spendingLimits' } }], state).spendingLimits).toBe(initialState.spendingLimits)
})

test('one reminder of password recovery is ticked off at a time', () => {
  const { passwordRecoveryRemindersShown } = run([{ type: 'UPDATE_SHOW_PASSWORD_RECOVERY_REMINDER_MODAL', data: 2000 }])
  expect(passwordRecoveryRemindersShown).toEqual({ 20: false, 200: false, 2000: true, 20000: false, 200000: false })
})

test('a whole new record brings its own spending limits', () => {
  const transaction = { isEnabled: true, amount: 5, isoFiatCurrencyCode: 'iso:EUR' }
  const data = { settings: { ...initialState, spendingLimits: { transaction } } }
  expect(run([{ type: 'UI/SETTINGS/UPDATE_SETTINGS', data }]).spendingLimits.transaction).toBe(transaction)
})
