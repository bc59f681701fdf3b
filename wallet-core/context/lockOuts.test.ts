import { makeTestCore, testUser } from '../testing/makeTestCore'
import { memoryStore } from '../testing/memoryStore'

const { username, password, pin } = testUser
const minute = 60 * 1000
let later = 0 // by the clock that the user sets
let elapsed = 0
const realNow = Date.now
beforeAll(() => jest.spyOn(Date, 'now').mockImplementation(() => realNow() + later))

const cores: Array<ReturnType<typeof makeTestCore>> = []
afterAll(async () => void (await Promise.all(cores.map((core) => core.close()))))
function openCore(store = memoryStore()) {
  const core = makeTestCore(store, { elapsed: () => performance.now() + elapsed })
  cores.push(core)
  return core
}
const refused = (wait?: number) => ({ name: 'PasswordError', wait })

test('wrong PINs lock the PIN out, in growing steps, across restarts', async () => {
  const core = openCore()
  await core.signUp()
  const tryPin = async (text: string) => await (await core.makeContext()).loginWithPIN(username, text)
  await expect(tryPin('0000')).rejects.toMatchObject(refused())
  await expect(tryPin('0000')).rejects.toMatchObject(refused())
  await expect(tryPin('0000')).rejects.toMatchObject(refused(30))
  later += 10_000
  await expect(tryPin(pin)).rejects.toMatchObject(refused(20)) // the right one has to wait as well
  later += minute
  await expect(tryPin('0000')).rejects.toMatchObject(refused(60))
  later -= 100 * minute // a clock that was set back
  await expect(tryPin(pin)).rejects.toMatchObject(refused(60))
  later += minute
  await tryPin(pin)
  await expect(tryPin('0000')).rejects.toMatchObject(refused())
})

test('PINs that an open account checks count together with those of the login', async () => {
  const core = openCore()
  const { context, account } = await core.signUp()
  expect(await account.checkPin('0000')).toBe(false)
  await expect(context.loginWithPIN(username, '0000')).rejects.toMatchObject(refused())
  await expect(account.checkPin('0000')).rejects.toMatchObject(refused(30))
  await expect(account.checkPin(pin)).rejects.toMatchObject(refused(30))
  await expect(context.loginWithPIN(username, pin)).rejects.toMatchObject(refused(30))
  later += minute
  expect(await account.checkPin(pin)).toBe(true)
  expect(await account.checkPin('0000')).toBe(false)
})

test.each(['offline', 'off', 'off and on'])('whoever holds an open account gets no more guesses by turning PIN login or the network off: %s', async (trick) => {
  const core = openCore()
  const { account } = await core.signUp()
  async function guess(text: string) {
    if (trick === 'offline') core.control.cut()
    else await account.changePin({ enableLogin: false })
    if (trick === 'off and on') await account.changePin({ enableLogin: true })
    return await account.checkPin(text)
  }
  expect([await guess('0000'), await guess('0001')]).toEqual([false, false])
  await expect(guess('0002')).rejects.toMatchObject(refused(30))
  later += 100 * minute // nor by the clock
  await expect(guess(pin)).rejects.toMatchObject(refused(30))
  elapsed += minute
  await expect(guess('0003')).rejects.toMatchObject(refused(60))
  elapsed += minute
  expect([await guess(pin), await guess('0000')]).toEqual([true, false])
})

test('deleting any one text of the device opens no way around the lock-out', async () => {
  const texts = new Map<string, string>()
  const { context } = await openCore(memoryStore(texts)).signUp()
  for (let i = 0; i < 3; i++) await expect(context.loginWithPIN(username, '0000')).rejects.toThrow()
  for (const name of texts.keys()) {
    const rest = new Map(texts)
    rest.delete(name)
    const again = await openCore(memoryStore(rest)).makeContext()
    const opened = again.loginWithPIN(username, pin).then(
      () => name,
      () => 'refused',
    )
    expect(await opened).toBe('refused')
  }
})

test('whoever sets a new PIN need not wait for the old one’s lock-out', async () => {
  const { context, account } = await openCore().signUp()
  for (let i = 0; i < 3; i++) await expect(context.loginWithPIN(username, '0000')).rejects.toThrow()
  for (let i = 0; i < 3; i++) await account.checkPin('0000').catch(() => {})
  await account.changePin({ pin: '4321' })
  expect(await account.checkPin('4321')).toBe(true)
  await context.loginWithPIN(username, '4321')
})

describe('on a full device', () => {
  let room: number // writes that the device still takes
  beforeEach(() => void (room = Infinity))
  async function openSmall() {
    const core = openCore(
      memoryStore(new Map(), () => {
        if (--room < 0) throw new Error('No space left on device')
      }),
    )
    return { core, ...(await core.signUp()) }
  }

  test('nobody guesses the PIN or the answers, and the password still opens the account', async () => {
    const { context, account } = await openSmall()
    const recoveryKey = await account.changeRecovery(['Street?', 'Teacher?'], ['Long Road 5', 'Ms Smith'])
    const recover = (...answers: string[]) => context.loginWithRecovery2(recoveryKey, username, answers)
    const uncounted = { name: 'NetworkError', message: expect.stringContaining('full') }
    await expect(context.loginWithPIN(username, '0000')).rejects.toMatchObject(refused())
    await expect(context.loginWithPassword(username, 'wrong')).rejects.toMatchObject(refused())

    room = 0
    for (const text of ['0000', pin]) {
      await expect(context.loginWithPIN(username, text)).rejects.toMatchObject(uncounted)
      await expect(account.checkPin(text)).rejects.toMatchObject(uncounted)
    }
    for (const answer of ['wrong', 'Ms Smith']) await expect(recover('Long Road 5', answer)).rejects.toMatchObject(uncounted)
    for (let i = 0; i < 6; i++) await expect(context.loginWithPassword(username, 'wrong')).rejects.toMatchObject(refused())
    expect((await context.loginWithPassword(username, password)).loggedIn).toBe(true)

    room = 2 // the count with its copy, but not its end
    expect((await context.loginWithPIN(username, pin)).loggedIn).toBe(true)
    room = Infinity
    expect((await recover('Long Road 5', 'Ms Smith')).loggedIn).toBe(true)
  })

  test('a device that two-factor refuses learns of it, and gets in with the code', async () => {
    const { account, core } = await openSmall()
    await account.enableOtp()
    room = 0
    const context = await core.addDevice().makeContext()
    await expect(context.loginWithPassword(username, password)).rejects.toMatchObject({ name: 'OtpError', voucherId: undefined })
    expect((await context.loginWithPassword(username, password, { otp: account.otpKey })).loggedIn).toBe(true)
  })

  test('a lock-out of the password ends, whatever the clock said', async () => {
    const { context } = await openSmall()
    later += 100 * minute
    for (let i = 0; i < 5; i++) await expect(context.loginWithPassword(username, 'wrong')).rejects.toThrow()
    later -= 100 * minute
    room = 0
    expect((await context.loginWithPassword(username, password)).loggedIn).toBe(true)
  })
})
