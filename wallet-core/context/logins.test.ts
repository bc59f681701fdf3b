import { makeTestCore, testUser } from '../testing/makeTestCore'
import { startWallet } from '../testing/makeTestWallets'
import { memoryStore } from '../testing/memoryStore'

const { username, password, pin } = testUser
const core = makeTestCore()
afterAll(core.close)

test('an account opens by password, PIN and key, and says which way it was', async () => {
  const { context, account } = await core.signUp()
  expect(account).toMatchObject({ username, loggedIn: true, newAccount: true, passwordLogin: false, activeWalletIds: [] })
  await account.fileStore.setText('Settings.json', 'synced')
  await account.logout()

  const byPassword = await context.loginWithPassword(' Alice ', password)
  expect(byPassword).toMatchObject({ username, newAccount: false, passwordLogin: true, rootLoginId: account.rootLoginId, loginKey: account.loginKey })
  expect(await byPassword.fileStore.getText('Settings.json')).toBe('synced')
  expect(await context.loginWithPIN(username, pin)).toMatchObject({ passwordLogin: false, loginKey: account.loginKey })
  expect(await context.loginWithKey(username, account.loginKey)).toMatchObject({ keys: account.keys })
  expect(context.localUsers).toEqual([{ username, keyLoginEnabled: true, lastLogin: expect.any(Date) }])
})

test('names are taken once, and what is wrong is refused by its name', async () => {
  const context = await core.makeContext()
  expect(await context.usernameAvailable('ALICE')).toBe(false)
  expect(await context.usernameAvailable('bob')).toBe(true)
  await expect(context.createAccount('Alice', password, pin)).rejects.toMatchObject({ name: 'UsernameError' })
  await expect(context.loginWithPassword('bob', password)).rejects.toMatchObject({ name: 'UsernameError' })
  await expect(context.loginWithPassword(username, 'wrong')).rejects.toMatchObject({ name: 'PasswordError', wait: undefined })
  await expect(context.loginWithKey(username, 'wrong')).rejects.toMatchObject({ name: 'PasswordError' })
  await expect(context.loginWithPIN('bob', pin)).rejects.toMatchObject({ name: 'UsernameError' })
  jest.spyOn(core.server, 'fetchPasswordCost').mockResolvedValueOnce({ salt: '', N: 2, r: 1, p: 1 })
  await expect(context.loginWithPassword(username, password)).rejects.toThrow('not safe')
})

test('a new account opens although the device fails for a moment', async () => {
  const store = memoryStore()
  const list = jest.fn(store.list)
  const shaky = makeTestCore({ ...store, list })
  const context = await shaky.makeContext()
  list.mockRejectedValueOnce(new Error('The device is busy'))
  expect(await context.createAccount(username, password, pin)).toMatchObject({ loggedIn: true, newAccount: true })
  await shaky.close()
})

test('turning PIN login on and off keeps a PIN that another session has set', async () => {
  const fresh = makeTestCore()
  const { context, account } = await fresh.signUp()
  const other = await (await fresh.openTab().makeContext()).loginWithPassword(username, password)
  await other.changePin({ pin: '4321' })
  await account.changePin({ enableLogin: false })
  await account.changePin({ enableLogin: true })
  await context.loginWithPIN(username, '4321')
  await fresh.close()
})

test('a PIN that is changed while PIN login is turned off stays whole', async () => {
  const fresh = makeTestCore()
  const { context, account } = await fresh.signUp()
  await Promise.all([account.changePin({ pin: '4321' }), account.changePin({ enableLogin: false })])
  expect([await context.pinLoginEnabled(username), await account.checkPin('4321')]).toEqual([false, true])
  await fresh.close()
})

test('a new PIN opens the account on the owner’s other devices at once', async () => {
  const fresh = makeTestCore()
  const { account } = await fresh.signUp()
  const elsewhere = await fresh.addDevice().makeContext()
  await (await elsewhere.loginWithPassword(username, password)).logout()
  await account.changePin({ pin: '4321' })
  expect((await elsewhere.loginWithPIN(username, '4321')).loggedIn).toBe(true)
  await fresh.close()
})

test('the owner changes password and PIN; the login key stays', async () => {
  const context = await core.makeContext()
  const account = await context.loginWithPassword(username, password)
  await account.changePassword('Another horse 2')
  await account.changePin({ pin: '4321' })
  expect(await Promise.all([account.checkPassword(password), account.checkPassword(''), account.checkPassword('Another horse 2')])).toEqual([
    false,
    false,
    true,
  ])
  expect(await Promise.all([account.checkPin(pin), account.checkPin('4321')])).toEqual([false, true])
  await expect(context.loginWithPassword(username, password)).rejects.toMatchObject({ name: 'PasswordError' })
  expect((await context.loginWithPIN(username, '4321')).loginKey).toBe(account.loginKey)

  await account.changePin({ enableLogin: false })
  expect(await context.pinLoginEnabled(username)).toBe(false)
  await expect(context.loginWithPIN(username, '4321')).rejects.toMatchObject({ name: 'UsernameError' })
  expect(await account.checkPin('4321')).toBe(true)
  await account.changePin({ enableLogin: true })
  await context.loginWithPIN(username, '4321')
  await account.changePassword(password)
})

test('without a connection the password still opens the account, the PIN does not', async () => {
  const context = await core.makeContext()
  core.control.cut()
  expect(await context.loginWithPassword(username, password)).toMatchObject({ username })
  await expect(context.loginWithPassword(username, 'wrong')).rejects.toMatchObject({ name: 'PasswordError' })
  await expect(context.loginWithPIN(username, '4321')).rejects.toMatchObject({ name: 'NetworkError' })
  await expect(
    core
      .addDevice()
      .makeContext()
      .then((other) => other.loginWithPassword(username, password)),
  ).rejects.toMatchObject({ name: 'NetworkError' })
  core.control.restore()
})

test('another device finds the account; deleting it there leaves no trace of the user', async () => {
  const device = core.addDevice()
  const context = await device.makeContext()
  expect([context.localUsers, await context.pinLoginEnabled(username)]).toEqual([[], false])
  const account = await context.loginWithPassword(username, password)
  expect(await account.fileStore.getText('Settings.json')).toBe('synced')
  await account.localFileStore.setText('Settings.json', 'here')
  expect(await context.pinLoginEnabled(username)).toBe(true)

  await account.logout()
  const told = jest.fn()
  context.watch('localUsers', told)
  await context.deleteLocalAccount(username)
  expect(told.mock.calls).toEqual([[[]]])
  const again = await context.loginWithPassword(username, password)
  await expect(again.localFileStore.getText('Settings.json')).rejects.toMatchObject({ name: 'FileMissingError' })
})

test('where the phone has a keychain, a copy of its texts is no use to who guesses PINs', async () => {
  const safe = new Map<string, string>()
  const keychain = {
    available: true,
    get: async (key: string) => safe.get(key) ?? null,
    set: async (key: string, value: string) => void safe.set(key, value),
    remove: async (key: string) => void safe.delete(key),
  }
  const texts = new Map<string, string>()
  const phone = makeTestCore(memoryStore(texts), { keychain })
  const { context } = await phone.signUp()
  await context.loginWithPIN(username, pin)
  const hidden = [...safe.values()]
  expect([hidden.length, [...texts.values()].some((text) => hidden.some((secret) => text.includes(secret)))]).toEqual([2, false])
  safe.clear()
  expect(await context.pinLoginEnabled(username)).toBe(false)
  await expect(context.loginWithPIN(username, pin)).rejects.toMatchObject({ name: 'UsernameError' })
  await phone.close()
})

test('a keychain that fails takes the PIN along, but neither the password offline nor the removal of the account', async () => {
  const fail = async () => await Promise.reject(new Error('Could not decrypt'))
  const keychain = { available: true, get: fail, set: async () => {}, remove: fail }
  const phone = makeTestCore(undefined, { keychain })
  await phone.signUp()
  const context = await phone.makeContext()
  expect(await context.pinLoginEnabled(username)).toBe(false)
  phone.control.cut()
  expect((await context.loginWithPassword(username, password)).loggedIn).toBe(true)
  await context.deleteLocalAccount(username)
  expect(context.localUsers).toEqual([])
  await phone.close()
})

test('a phone that is locked during a login keeps its PIN login', async () => {
  const safe = new Map<string, string>()
  let locked = false
  const unlocked = async () => {
    if (locked) throw new Error('User interaction is not allowed')
  }
  const keychain = {
    available: true,
    get: (key: string) => unlocked().then(() => safe.get(key) ?? null),
    set: (key: string, value: string) => unlocked().then(() => void safe.set(key, value)),
    remove: unlocked,
  }
  const phone = makeTestCore(undefined, { keychain })
  await phone.signUp()
  const context = await phone.makeContext()
  expect(await context.pinLoginEnabled(username)).toBe(true)
  locked = true
  await context.loginWithPIN(username, pin)
  locked = false
  await (await phone.makeContext()).loginWithPIN(username, pin)
  await phone.close()
})

test('no secret lies open on the device, in the log or in a JSON form', async () => {
  const texts = new Map<string, string>()
  const quiet = makeTestCore(memoryStore(texts))
  const { context, account } = await quiet.signUp({ logSettings: { defaultLogLevel: 'info', sources: {} } })
  const wallet = await account.createCurrencyWallet('wallet:bitcoin', { name: 'Savings', fiatCurrencyCode: 'iso:EUR' })
  await startWallet(wallet)
  const spend = await wallet.makeSpend({ spendTargets: [{ publicAddress: 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu', nativeAmount: '1000' }] })
  const { signedTx } = await wallet.broadcastTx(await wallet.signTx(spend))
  expect(quiet.logs.map(({ message }) => /logged in|synced|sent/.exec(message)?.[0])).toEqual(['logged in', 'synced', 'sent'])
  const failure = await context.loginWithPassword(username, 'Mistyped 99').catch((error) => error)
  const [{ keys }] = account.allKeys
  const answers = ['Long Road 5', 'Ms Smith']
  const recoveryKey = await account.changeRecovery(['Which street?', 'Which teacher?'], answers)
  await account.enableOtp()
  const seen = JSON.stringify([[...texts], quiet.logs, account, context, failure, failure.message])
  const protection = [...answers, 'Which street?', recoveryKey, account.otpKey]
  for (const secret of [password, 'Mistyped 99', account.loginKey, account.keys.syncKey, keys.seed, keys.privateKey, keys.syncKey, signedTx, ...protection]) {
    expect(seen).not.toContain(secret)
  }
  await quiet.close()
})
