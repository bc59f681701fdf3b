/*
 * Runs recovery and two-factor through whole cores, each with an owner and further devices that
 * share its test server. `signUp` makes an account, and `refuse` goes on to the point where a
 * second device was turned away with an `OtpError`. The tests then follow what that error carries,
 * such as a voucher, a reset token and dates, through approval, denial, waiting and reset. Waiting
 * is done by raising `later`, which moves the mocked clock forward for the tests that follow as
 * well.
 */
import type { OtpError } from '../../core-shim/types/errors'
import type { CoreIo } from '../io'
import { makeTestCore, testUser } from '../testing/makeTestCore'
import { memoryStore } from '../testing/memoryStore'

const { username, password, pin } = testUser
const questions = ['Which street?', 'Which teacher?']
const answers = ['Long Road 5', 'Ms Smith']
const week = 7 * 24 * 60 * 60 * 1000

/**
 * Milliseconds added to the real time. The tests only ever raise it, so the clock doesn't run
 * backwards between them.
 */
let later = 0
/**
 * Kept before the mock takes its place; calling `Date.now` inside the mock would call the mock
 * itself.
 */
const realNow = Date.now
// `later` is read at each call, so raising it takes effect at once. A bare `new Date()` isn't
// moved by this, only `Date.now()`.
beforeAll(() => jest.spyOn(Date, 'now').mockImplementation(() => realNow() + later))

/**
 * Cores stay open until all tests have run and are then closed together.
 */
const cores: Array<ReturnType<typeof makeTestCore>> = []
afterAll(async () => void (await Promise.all(cores.map((core) => core.close()))))
async function signUp(store = memoryStore(), parts?: Partial<CoreIo>) {
  const core = makeTestCore(store, parts)
  cores.push(core)
  return { core, ...(await core.signUp()) }
}
/** An account with two-factor, and a second device that was refused. */
async function refuse() {
  const { core, ...first } = await signUp()
  await first.account.enableOtp()
  const device = core.addDevice()
  const context = await device.makeContext({ deviceDescription: 'Other phone' })
  const logIn = async (otp?: string) => await context.loginWithPassword(username, password, { otp })
  // Both handlers belong to the same `then`, so the second doesn't catch the rejection of the
  // first. A login that wrongly succeeds therefore fails the test instead of passing for the
  // refusal.
  const error: OtpError = await logIn().then(
    () => Promise.reject(new Error('It got in')),
    (refusal) => refusal,
  )
  return { core, first, device, context, logIn, error }
}
/**
 * Matches by the named fields and leaves the others free, so a test lists just those it cares
 * about.
 */
const otpError = (fields = {}) => expect.objectContaining({ name: 'OtpError', reason: 'otp', ...fields })

describe('recovery', () => {
  test('recovery key, name and answers open the account on a new device', async () => {
    const { core, account } = await signUp()
    const recoveryKey = await account.changeRecovery(questions, answers)
    // The key returned and the one on the account must be the same text, in the Base32 alphabet.
    expect([recoveryKey, account.recoveryKey]).toEqual([expect.stringMatching(/^[A-Z2-7]+$/), recoveryKey])
    const context = await core.addDevice().makeContext()
    expect(await context.fetchRecovery2Questions(recoveryKey, ' Alice')).toEqual(questions)
    // A key in lower case and spaces around the answers must still open the account.
    const recovered = await context.loginWithRecovery2(recoveryKey.toLowerCase(), username, [` ${answers[0]}`, `${answers[1]} `])
    expect(recovered).toMatchObject({ recoveryLogin: true, passwordLogin: false, loginKey: account.loginKey, recoveryKey })

    // A new password leaves recovery working, and new answers keep the same key, so a key that was
    // written down stays valid while the old answers stop working.
    await recovered.changePassword('Another horse 2')
    expect(await account.changeRecovery(questions, ['new 1', 'new 2'])).toBe(recoveryKey)
    await expect(context.loginWithRecovery2(recoveryKey, username, answers)).rejects.toMatchObject({ name: 'PasswordError' })
    await context.loginWithRecovery2(recoveryKey, username, ['new 1', 'new 2'])

    // After deletion the key leads to no user, hence `UsernameError` and not `PasswordError`.
    // Setting recovery up again gives a different key.
    await account.deleteRecovery()
    expect(account.recoveryKey).toBeUndefined()
    await expect(context.fetchRecovery2Questions(recoveryKey, username)).rejects.toMatchObject({ name: 'UsernameError' })
    expect(await account.changeRecovery(questions, answers)).not.toBe(recoveryKey)
  })

  test('wrong answers are counted, a wrong recovery key is none of this user’s', async () => {
    const { context, account } = await signUp()
    const recoveryKey = await account.changeRecovery(questions, answers)
    const attempt = (given: string[], key = recoveryKey) => context.loginWithRecovery2(key, username, given)
    // An empty key, one that can't be decoded and one that is well formed but wrong. The last
    // swaps the first letter for 'A', or for 'B' if it was 'A', so it surely differs.
    for (const wrongKey of ['', 'nonsense!', recoveryKey.replace(/^./, (letter) => (letter === 'A' ? 'B' : 'A'))]) {
      await expect(attempt(answers, wrongKey)).rejects.toMatchObject({ name: 'UsernameError' })
    }
    // Four misses bring no wait and the fifth, with the right answers in the wrong order, brings
    // 30 seconds. The three wrong keys above didn't count, or the wait would have come sooner.
    for (let i = 0; i < 4; i++) await expect(attempt([answers[0], 'wrong'])).rejects.toMatchObject({ name: 'PasswordError', wait: undefined })
    await expect(attempt([answers[1], answers[0]])).rejects.toMatchObject({ name: 'PasswordError', wait: 30 })
    // During the wait even the right answers are refused. 31 seconds later the 30 are over and
    // they work.
    await expect(attempt(answers)).rejects.toMatchObject({ name: 'PasswordError', wait: 30 })
    later += 31_000
    await attempt(answers)
  })

  test('what a device keeps is no help to who tries answers', async () => {
    const { core, account } = await signUp()
    const recoveryKey = await account.changeRecovery(questions, answers)
    // The map behind the store, so the test can read what the device has written.
    const texts = new Map<string, string>()
    const opened = await (await core.addDevice(memoryStore(texts)).makeContext()).loginWithRecovery2(recoveryKey, username, answers)
    expect(opened.loggedIn).toBe(true)
    const { record } = JSON.parse([...texts].find(([name]) => name.startsWith('logins/'))![1])
    // The record's own names and those inside `boxes` are put together and compared with the exact
    // list. Any field added to a saved login fails here until someone decides that it may be kept.
    expect(Object.keys({ ...record, ...record.boxes }).sort()).toEqual([
      'boxes',
      'key',
      'loginId',
      'password',
      'passwordCost',
      'pin',
      'pinSettings',
      'recoveryKeyBox',
    ])
  })
})

describe('two-factor', () => {
  test('a new device is refused, whichever secret it has, and asks the owner once', async () => {
    const { first, context, core, device, logIn, error } = await refuse()
    expect(first.account.otpKey).toMatch(/^[A-Z2-7]+$/)
    expect(error).toMatchObject({ loginId: first.account.rootLoginId, resetToken: expect.any(String), voucherId: expect.any(String) })
    // The date was set a moment before this line reads the clock, so a minute of slack is allowed
    // on the week.
    expect(error.voucherActivates?.getTime()).toBeGreaterThan(Date.now() + week - 60_000)
    // The error holds the reset token, but turning it into JSON, as a log might, must show neither
    // that token nor the name `voucherAuth`.
    expect(JSON.stringify(error)).not.toMatch(new RegExp(`${error.resetToken}|voucherAuth`))

    const { voucherActivates, voucherId } = error
    // Another secret, and then a new context on the same device, get the same voucher back, so the
    // owner isn't asked again for each attempt.
    await expect(context.loginWithKey(username, first.account.loginKey)).rejects.toEqual(otpError({ voucherActivates, voucherId }))
    await expect((await device.makeContext()).loginWithPassword(username, password)).rejects.toEqual(otpError({ voucherActivates, voucherId }))
    // Codes that can't be decoded fail before they count as a refusal, and an empty one isn't
    // taken for a missing one. 26 letters A decode well but are wrong, so they give an `OtpError`.
    await expect(logIn('wrong!')).rejects.toThrow('Unexpected end of data')
    await expect(logIn('')).rejects.toThrow('Unexpected end of data')
    await expect(logIn('A'.repeat(26))).rejects.toEqual(otpError())
    // A wrong password is reported as such even with two-factor on. It makes no voucher either, as
    // the list of exactly one below shows.
    await expect((await core.addDevice().makeContext()).loginWithPassword(username, 'wrong')).rejects.toMatchObject({ name: 'PasswordError' })

    const voucher = { voucherId, activates: voucherActivates, deviceDescription: 'Other phone', ipDescription: expect.any(String), created: expect.any(Date) }
    // Called for its effect on `pendingVouchers`, which the next line reads; the answer itself is
    // ignored.
    await first.account.checkPassword('')
    expect(first.account.pendingVouchers).toEqual([expect.objectContaining(voucher)])
    expect(await first.context.fetchLoginMessages()).toEqual({
      [username]: { loginId: first.account.rootLoginId, otpResetPending: false, pendingVouchers: [expect.objectContaining(voucher)], recovery2Corrupt: false },
    })
    // The device that set it up isn't asked, nor after a restart.
    await (await core.makeContext()).loginWithPIN(username, pin)
  })

  test('the right password ends the count of wrong ones, also on a device that is refused', async () => {
    const { core, account } = await signUp()
    await account.enableOtp()
    const context = await core.addDevice().makeContext()
    const mistype = () => expect(context.loginWithPassword(username, 'wrong')).rejects.toMatchObject({ name: 'PasswordError', wait: undefined })
    // Four misses, a right password that is still refused for the code, then one more miss without
    // a wait. Had the count gone on, that would have been the fifth, which brings a wait in the
    // recovery test.
    for (let i = 0; i < 4; i++) await mistype()
    await expect(context.loginWithPassword(username, password)).rejects.toEqual(otpError())
    await mistype()
  })

  test('approval, code, waiting or another device’s code lets it in for good', async () => {
    // Each way gets a device that was just refused and must get it in. The second types the code
    // as a person might: 'ABCDOFG' becomes 'abcd0 fg', in lower case, with a zero for the letter O
    // and a space after the first five.
    const ways: Array<(refused: Awaited<ReturnType<typeof refuse>>) => Promise<unknown>> = [
      async ({ first, error, context, logIn }) => {
        expect(await context.hasReadyVoucher(error)).toBe(false)
        await first.account.approveVoucher(error.voucherId!)
        expect([first.account.pendingVouchers, await context.hasReadyVoucher(error)]).toEqual([[], true])
        await logIn()
      },
      async ({ first, logIn }) => await logIn(first.account.otpKey?.toLowerCase().replaceAll('o', '0').replace(/.{5}/, '$& ')),
      async ({ error, context, logIn }) => {
        // One second past the week, so the voucher's date is surely over.
        later += week + 1000
        expect(await context.hasReadyVoucher(error)).toBe(true)
        await logIn()
      },
      async ({ first, context }) => {
        const pending = await context.requestZelkLogin({ displayName: 'Zelk' })
        // The watcher is set before the approval, so that the change to 'done' can't be missed.
        const done = new Promise<void>((resolve) => pending.watch('state', (state) => state === 'done' && resolve()))
        await (await first.account.fetchLobby(pending.id)).loginRequest?.approve()
        await done
      },
    ]
    for (const way of ways) {
      const refused = await refuse()
      await way(refused)
      // A new context on the same device logs in without a code, which works only if the device
      // has kept it.
      const account = await (await refused.device.makeContext()).loginWithPassword(username, password)
      await account.checkPassword('')
      expect(account).toMatchObject({ otpKey: refused.first.account.otpKey, pendingVouchers: [] })
    }
  })

  test('a denied device may only ask for a reset, which the owner can deny too', async () => {
    const { first, core, error, context, logIn } = await refuse()
    const { account } = first
    await account.rejectVoucher(error.voucherId!)
    // True although the owner said no: the refusal named a date that no longer holds, and trying
    // again brings the news. That second refusal has no date, so the same question then gives
    // false.
    expect([account.pendingVouchers, await context.hasReadyVoucher(error)]).toEqual([[], true])
    const denied: OtpError = await logIn().catch((refusal) => refusal)
    expect(denied).toMatchObject({ name: 'OtpError', voucherActivates: undefined, resetDate: undefined, resetToken: expect.any(String) })
    expect(await context.hasReadyVoucher(denied)).toBe(false)
    // Waiting out the week doesn't help a denied device.
    later += week + 1000
    await expect(logIn()).rejects.toEqual(otpError())

    const resetDate = await context.requestOtpReset(username, denied.resetToken!)
    await account.checkPassword('')
    expect([account.otpResetDate, (await first.context.fetchLoginMessages())[username].otpResetPending]).toEqual([resetDate, true])
    await account.cancelOtpReset()
    expect(account.otpResetDate).toBeUndefined()
    // Cancelling also ends the token that asked for the reset; the device needs a fresh one from
    // its next refusal.
    await expect(context.requestOtpReset(username, denied.resetToken!)).rejects.toThrow('too old')

    const again: OtpError = await logIn().catch((refusal) => refusal)
    const nextReset = await context.requestOtpReset(username, again.resetToken!)
    // denied in the meantime, another device waits for the reset as well
    const other = await core.addDevice().makeContext()
    const refuseOther = (): Promise<OtpError> => other.loginWithPassword(username, password).catch((refusal) => refusal)
    const waiting = await refuseOther()
    await account.rejectVoucher(waiting.voucherId!)
    expect(await other.hasReadyVoucher(waiting)).toBe(true)
    const resetting = await refuseOther()
    expect(resetting).toMatchObject({ voucherActivates: undefined, resetDate: nextReset })
    // The refusal has a reset date but no voucher date. A plainly denied voucher would give true
    // here, so false shows that the running reset is told apart.
    expect(await other.hasReadyVoucher(resetting)).toBe(false)
    later += week + 1000
    expect(await context.hasReadyVoucher(again)).toBe(true)
    // The finished reset has turned two-factor off for the account, so the login has no code.
    expect(await logIn()).toMatchObject({ otpKey: undefined, otpResetDate: undefined })
  })

  test('turning it off ends all vouchers and lets everybody in', async () => {
    const { first, logIn, error } = await refuse()
    await first.account.disableOtp()
    expect(first.account).toMatchObject({ otpKey: undefined, pendingVouchers: [] })
    await logIn()
    const oldKey = first.account.otpKey
    await first.account.enableOtp()
    expect(first.account.otpKey).not.toBe(oldKey)
    expect((await logIn().catch((refusal) => refusal)).voucherId).not.toBe(error.voucherId)
  })

  test('the open account hears of a new device, and one that was locked out says so and can be repaired', async () => {
    // `Date` stays out because its `now` is already mocked above, and the other three so that work
    // which doesn't wait for a timer still goes on.
    jest.useFakeTimers({ doNotFake: ['Date', 'nextTick', 'queueMicrotask', 'setImmediate'] })
    try {
      const { core, account } = await signUp()
      const context = await core.addDevice().makeContext()
      // This device logs in before two-factor is turned on, so it holds an open account without
      // the code.
      const other = await context.loginWithPassword(username, password)
      const [alerts, errors] = [jest.fn(), jest.fn()]
      account.watch('pendingVouchers', alerts)
      context.on('error', errors)
      await account.enableOtp()
      await jest.advanceTimersByTimeAsync(16_000)
      // One error and one alert in 16 seconds: the locked-out device doesn't repeat its complaint.
      expect(errors.mock.calls).toEqual([[otpError()]])
      expect(alerts.mock.calls).toEqual([[[expect.objectContaining({ deviceDescription: 'Test device' })]]])
      await expect(other.changePin({ pin: '4321' })).rejects.toEqual(otpError())
      // The password can still be checked while changes are refused.
      expect(await other.checkPassword(password)).toBe(true)
      await expect(other.repairOtp('A'.repeat(26))).rejects.toEqual(otpError())
      await expect(other.repairOtp('1')).rejects.toThrow('Unexpected end of data')
      await other.repairOtp(account.otpKey!)
      await other.changePin({ pin: '4321' })
      await jest.advanceTimersByTimeAsync(6000)
      expect([other.otpKey, account.pendingVouchers, errors.mock.calls.length]).toEqual([account.otpKey, [], 1])
    } finally {
      // In `finally`, so that a failed check doesn't leave fake timers to the next test.
      jest.useRealTimers()
    }
  })

  test('a device that cannot keep the code does not turn it on', async () => {
    const safe = new Map<string, string>()
    // Read at each `set`, so the test can fill and empty the keychain while the core runs. Reading
    // and removing go on working.
    let full = false
    const keychain = {
      available: true,
      get: async (key: string) => safe.get(key) ?? null,
      async set(key: string, value: string) {
        if (full) throw new Error('The keychain is full')
        safe.set(key, value)
      },
      remove: async (key: string) => void safe.delete(key),
    }
    const texts = new Map<string, string>()
    const { core, account } = await signUp(memoryStore(texts), { keychain })
    full = true
    await expect(account.enableOtp()).rejects.toThrow('full')
    // A failed save must leave two-factor off, or the owner would be locked out of the account by
    // a code that no device has.
    expect(account.otpKey).toBeUndefined()
    full = false
    await account.enableOtp()
    const context = await core.makeContext()
    await context.loginWithPassword(username, password)
    // With a keychain at hand, nothing about the device goes to the plain store.
    expect([...texts.keys()].filter((name) => name.startsWith('devices/'))).toEqual([])
    await context.deleteLocalAccount(username)
    // Deleting the local account also clears the keychain, after which this device is refused like
    // a new one.
    expect(safe.size).toBe(0)
    await expect((await core.makeContext()).loginWithPassword(username, password)).rejects.toEqual(otpError())
  })
})
