import { makeTestCore } from '../testing/makeTestCore'

const core = makeTestCore()
afterAll(core.close)

test('a pause may wait, and a later call takes its place', async () => {
  const context = await core.makeContext()
  const heard = jest.fn()
  context.watch('paused', heard)
  jest.useFakeTimers()
  const late = context.changePaused(true, { secondsDelay: 20 })
  jest.advanceTimersByTime(10_000)
  await context.changePaused(false)
  await late
  jest.advanceTimersByTime(60_000)
  expect(heard).not.toHaveBeenCalled()

  const pause = context.changePaused(true, { secondsDelay: 20 })
  jest.advanceTimersByTime(20_000)
  await pause
  jest.useRealTimers()
  expect([heard.mock.calls, context.paused]).toEqual([[[true]], true])
})

test('log lines pass by the level of their source', async () => {
  const { context, account } = await core.signUp()
  const fail = async () => {
    account.watch('activeWalletIds', () => {
      throw new Error('broken watcher')
    })
    const { id } = await account.createCurrencyWallet('wallet:dash', { name: '', fiatCurrencyCode: 'iso:USD' })
    return id
  }
  const reported = jest.fn()
  context.on('error', reported)
  await context.changeLogSettings({ defaultLogLevel: 'info', sources: { 'zelk-core': 'silent' } })
  await fail()
  expect([core.logs, reported.mock.calls]).toEqual([[], [[new Error('broken watcher')]]])
  await context.changeLogSettings({ defaultLogLevel: 'error', sources: {} })
  await fail()
  expect(core.logs[0]).toMatchObject({ type: 'error', source: 'zelk-core', message: 'Error: broken watcher' })
})

test.each([
  ['Aa345678', { passed: false, tooShort: true }],
  ['aaaaaaaaaa1', { passed: false, noUpperCase: true }],
  ['AAAAAAAAAAa', { passed: false, noNumber: true, noLowerCase: false }],
  ['Aa34567890', { passed: true, tooShort: false, noLowerCase: false, noUpperCase: false, noNumber: false }],
])('password %s', async (password, expected) => {
  expect((await core.makeContext()).checkPasswordRules(password)).toMatchObject(expected)
})
