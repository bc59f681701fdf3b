import type { ZelkAccount } from '../../core-shim/types/account'
import { makeLobbyKeys, openAnswer } from '../logins/lobbyKeys'
import { secureRandom } from '../secureRandom'
import { makeTestCore, testUser } from '../testing/makeTestCore'
import { memoryStore } from '../testing/memoryStore'

const written = jest.fn()
const core = makeTestCore(memoryStore(undefined, written))
afterAll(core.close)

const settle = () => new Promise((resolve) => setTimeout(resolve, 20))
const add = (account: ZelkAccount, type = 'wallet:bitcoin', name = 'One') => account.createCurrencyWallet(type, { name, fiatCurrencyCode: 'iso:EUR' })
const open = async () => (await core.makeContext()).loginWithPassword(testUser.username, testUser.password, { pauseWallets: true })

let account: ZelkAccount
beforeAll(async () => {
  account = (await core.signUp()).account
})

test('a new wallet is loaded, last in order and paused, before its promise resolves', async () => {
  const heard: unknown[] = []
  account.watch('activeWalletIds', (ids) => heard.push(ids))
  account.watch('currencyWallets', (wallets) => heard.push(Object.keys(wallets)))
  const one = await add(account)
  const two = await add(account, 'wallet:ethereum', 'Two')
  expect(heard).toEqual([[one.id], [one.id], [one.id, two.id], [one.id, two.id]])
  expect(account.currencyWallets).toEqual({ [one.id]: one, [two.id]: two })
  expect(two).toMatchObject({ name: 'Two', fiatCurrencyCode: 'iso:EUR', type: 'wallet:ethereum', paused: true })
  await expect(add(account, 'wallet:nothing')).rejects.toThrow('wallet:nothing')
})

test('a new order, archiving and restoring show in every list and outlast the session', async () => {
  const [one, two] = Object.values(account.currencyWallets)
  const heard: string[] = []
  const unwatch = [account.watch('activeWalletIds', () => heard.push('ids')), account.watch('currencyWallets', () => heard.push('wallets'))]
  await account.changeWalletStates({ [one.id]: { sortIndex: 1 }, [two.id]: { sortIndex: 0 } })
  expect(Object.keys(account.currencyWallets)).toEqual([two.id, one.id])
  expect(heard).toEqual(['ids', 'wallets'])
  await account.changeWalletStates({ [one.id]: { sortIndex: 1 } })
  expect(heard).toHaveLength(2)
  unwatch.forEach((stop) => stop())

  await account.changeWalletStates({ [one.id]: { archived: true } })
  expect(account).toMatchObject({ activeWalletIds: [two.id], archivedWalletIds: [one.id], currencyWallets: { [two.id]: two } })
  expect(account.allKeys.find(({ id }) => id === one.id)).toMatchObject({ archived: true, deleted: false, sortIndex: 1 })

  const again = await open()
  expect([again.activeWalletIds, again.archivedWalletIds]).toEqual([[two.id], [one.id]])
  await again.changeWalletStates({ [one.id]: { archived: false } })
  expect(Object.values(again.currencyWallets).map(({ name }) => name)).toEqual(['Two', 'One'])
  await account.changeWalletStates({ [one.id]: { archived: false } })
  expect(account.currencyWallets[one.id]).toBe(one)
  await expect(account.changeWalletStates({ nobody: { archived: true } })).rejects.toThrow()
})

test('changes of many wallets that start together are written at once, each with its own', async () => {
  const [one, two] = account.allKeys
  written.mockClear()
  await Promise.all([{ [one.id]: { archived: true } }, { [two.id]: { archived: true } }, { [one.id]: { sortIndex: 7 } }].map(account.changeWalletStates))
  expect(written).toHaveBeenCalledTimes(1)
  expect(account.allKeys.slice(0, 2)).toEqual([expect.objectContaining({ archived: true, sortIndex: 7 }), expect.objectContaining({ archived: true })])
  await account.changeWalletStates({ [one.id]: { archived: false, sortIndex: one.sortIndex }, [two.id]: { archived: false } })
})

test('fields that are given without a value stay as they are', async () => {
  const { id, sortIndex } = account.allKeys[0]
  await account.changeWalletStates({ [id]: { archived: undefined, deleted: undefined, sortIndex: undefined } })
  expect(account.allKeys[0]).toMatchObject({ archived: false, deleted: false, sortIndex })
})

test('where wallets run from the start, a restored one runs again', async () => {
  const running = await (await core.makeContext()).loginWithPassword(testUser.username, testUser.password)
  const [wallet] = Object.values(running.currencyWallets)
  await running.changeWalletStates({ [wallet.id]: { archived: true } })
  expect(wallet.paused).toBe(true)
  await running.changeWalletStates({ [wallet.id]: { archived: false } })
  expect(wallet.paused).toBe(false)
  await running.logout()
})

test('a wallet splits once into a chain that shares its keys', async () => {
  const { id } = await add(account, 'wallet:bitcoincash', 'Cash')
  expect(await account.listSplittableWalletTypes(id)).toEqual(['wallet:bitcoinsv'])
  const [first, second] = await Promise.allSettled([1, 2].map(() => account.splitWalletInfo(id, 'wallet:bitcoinsv')))
  expect(second.status).toBe('rejected')
  const split = first.status === 'fulfilled' ? first.value : ''
  expect(account.currencyWallets[split]).toMatchObject({ name: 'Cash', type: 'wallet:bitcoinsv', fiatCurrencyCode: 'iso:EUR' })
  expect(await account.listSplittableWalletTypes(id)).toEqual([])
})

test('a seed that is imported again leads to its first wallet', async () => {
  const importText = 'abandon abandon abandon abandon abandon abandon abandon abandon abandon abandon abandon about'
  const bring = (name: string, { type = 'wallet:ethereum', fiatCurrencyCode = 'iso:EUR' } = {}) =>
    account.createCurrencyWallet(type, { name, fiatCurrencyCode, importText })
  const before = account.activeWalletIds.length
  const [first, second] = await Promise.all([bring('One'), bring('Two')])
  expect(second).toBe(first)
  await account.changeWalletStates({ [first.id]: { archived: true, deleted: true } })
  expect(await bring('Three', { fiatCurrencyCode: 'iso:JPY' })).toBe(first)
  expect(first).toMatchObject({ name: 'Three', fiatCurrencyCode: 'iso:JPY' })
  expect([account.currencyWallets[first.id], account.activeWalletIds.length]).toEqual([first, before + 1])
  expect((await bring('Other', { type: 'wallet:polygon' })).id).not.toBe(first.id)
})

test('a wallet that can’t be read for a moment comes as soon as it can, and is reported once', async () => {
  const store = memoryStore()
  let busy = false
  const readMany = async (names: string[]) => {
    if (busy && names.some((name) => name.endsWith('/core/state'))) throw new Error('busy')
    return await store.readMany(names)
  }
  const shaky = makeTestCore({ ...store, readMany, read: async (name) => (await readMany([name]))[0] })
  const { id } = await add((await shaky.signUp()).account)
  const context = await shaky.makeContext()
  const reported = jest.fn()
  context.on('error', reported)
  busy = true
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask', 'Date'] })
  const again = await context.loginWithPassword(testUser.username, testUser.password, { pauseWallets: true })
  expect(again.activeWalletIds).toEqual([])
  const wait = async () => {
    await jest.advanceTimersByTimeAsync(3000)
    await new Promise(setImmediate)
  }
  await wait()
  await wait()
  busy = false
  await wait()
  expect([again.activeWalletIds, Object.keys(again.currencyWallets)]).toEqual([[id], [id]])
  expect(reported.mock.calls).toEqual([[new Error('busy')]])
  jest.useRealTimers()
  await shaky.close()
})

test('stores keep what they were given last, each for itself', async () => {
  const [wallet] = Object.values(account.currencyWallets)
  const stores = [account.fileStore, account.localFileStore, wallet.fileStore]
  await Promise.all(stores.flatMap((store, index) => [store.setText('A.json', 'old'), store.setText('A.json', `${index}`)]))
  await account.dataStore.setItem('partner/one', 'a/b', 'item')
  const again = await open()
  const stored = [again.fileStore, again.localFileStore, again.currencyWallets[wallet.id].fileStore]
  expect(await Promise.all(stored.map((store) => store.getText('A.json')))).toEqual(['0', '1', '2'])
  await expect(again.fileStore.getText('B.json')).rejects.toMatchObject({ name: 'FileMissingError' })
  expect([await again.dataStore.listStoreIds(), await again.dataStore.listItemIds('partner/one')]).toEqual([['partner/one'], ['a/b']])
  expect(await again.dataStore.getItem('partner/one', 'a/b')).toBe('item')
})

test('currency settings belong to the account and reach its other copies', async () => {
  const again = await (await core.openTab().makeContext()).loginWithPassword(testUser.username, testUser.password)
  const heard = jest.fn()
  again.currencyConfig.bitcoin.watch('userSettings', heard)
  const settings = { disableFetchingServers: true, electrumServers: ['ssl://example.com:50002'] }
  await account.currencyConfig.bitcoin.changeUserSettings(settings)
  await account.currencyConfig.bitcoin.changeUserSettings({ ...settings })
  await settle()
  expect(heard.mock.calls).toEqual([[settings]])
})

test('over an unknown server a wallet hears of no payment and sends none; over a default one it catches up', async () => {
  const wallet = await add(account)
  const { changeUserSettings, currencyInfo } = account.currencyConfig.bitcoin
  const start = async () => {
    await wallet.changePaused(true)
    await wallet.changePaused(false)
    await settle()
  }
  await changeUserSettings({})
  await start()
  const before = Number(wallet.balances.BTC)
  const { publicAddress } = await wallet.getReceiveAddress()
  const spend = { currencyCode: 'BTC', spendTargets: [{ publicAddress: 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu', nativeAmount: '1000' }] }
  const signed = await wallet.signTx(await wallet.makeSpend(spend))

  await changeUserSettings({ disableFetchingServers: true, electrumServers: ['ssl://example.com:50002'] })
  await start()
  await core.control.payIn({ pluginId: 'bitcoin', address: publicAddress, amount: '5000' })
  await settle()
  expect([Number(wallet.balances.BTC), wallet.syncRatio]).toEqual([before, 0])
  await expect(wallet.makeSpend(spend)).rejects.toMatchObject({ name: 'NetworkError' })
  await expect(wallet.broadcastTx(signed)).rejects.toMatchObject({ name: 'NetworkError' })

  const [known] = currencyInfo.defaultSettings?.electrumServers ?? []
  await changeUserSettings({ disableFetchingServers: true, electrumServers: ['ssl://example.com:50002', known] })
  await start()
  expect([Number(wallet.balances.BTC), wallet.syncRatio]).toEqual([before + 5000, 1])
})

test('the app chooses the currencies and their order', async () => {
  const context = await core.makeContext({ plugins: { fio: {}, sideshift: {}, dash: false, bitcoin: undefined } })
  const chosen = await context.loginWithPassword(testUser.username, testUser.password, { pauseWallets: true })
  expect(Object.keys(chosen.currencyConfig)).toEqual(['fio', 'bitcoin'])
  expect(new Set(Object.values(chosen.currencyWallets).map(({ type }) => type))).toEqual(new Set(['wallet:bitcoin']))
})

test('two tabs lose no wallet to each other', async () => {
  const other = await (await core.openTab().makeContext()).loginWithPassword(testUser.username, testUser.password)
  const before = account.activeWalletIds.length
  await Promise.all([add(account), add(other), add(account), add(other)])
  await settle()
  expect(account.activeWalletIds).toHaveLength(before + 4)
  expect(other.activeWalletIds).toEqual(account.activeWalletIds)
  expect(Object.keys(other.currencyWallets)).toEqual(account.activeWalletIds)
})

test('a login shows the wallet that another tab makes meanwhile', async () => {
  const store = memoryStore()
  let isSlow = false
  let answer: (() => void) | undefined
  async function readMany(names: string[]) {
    const texts = await store.readMany(names)
    if (isSlow && names.some((name) => name.endsWith('/core/state'))) await new Promise<void>((resolve) => (answer = resolve))
    return texts
  }
  const slow = makeTestCore({ ...store, readMany })
  const here = (await slow.signUp()).account
  await add(here)
  const context = await slow.openTab().makeContext()
  isSlow = true
  const login = context.loginWithPassword(testUser.username, testUser.password, { pauseWallets: true })
  while (answer == null) await settle()
  isSlow = false
  await add(here)
  await settle()
  answer()
  const there = await login
  await settle()
  expect(Object.keys(there.currencyWallets)).toEqual(here.activeWalletIds)
  await slow.close()
})

test('approving a lobby lets the other device in, and nobody else', async () => {
  const server = core.server
  const keys = makeLobbyKeys(secureRandom)
  const request = { publicKey: keys.publicKey, appId: '', displayName: 'Tablet' }
  await server.openLobby(keys.lobbyId, request)
  const { loginRequest } = await account.fetchLobby(keys.lobbyId)
  expect(loginRequest).toMatchObject({ appId: '', displayName: 'Tablet' })
  core.control.cut()
  await expect(loginRequest?.approve()).rejects.toThrow('Could not reach')
  core.control.restore()
  await loginRequest?.approve()
  const { answers } = await server.fetchLobby(keys.lobbyId)
  expect(answers.map((answer) => JSON.parse(openAnswer(keys, answer) ?? ''))).toEqual([{ username: account.username, loginKey: account.loginKey }])
  expect(openAnswer({ ...keys, secretKey: secureRandom(32) }, answers[0])).toBeNull()

  await server.openLobby(keys.lobbyId, { ...request, publicKey: makeLobbyKeys(secureRandom).publicKey })
  await expect(account.fetchLobby(keys.lobbyId)).rejects.toThrow('damaged')
  await expect(account.fetchLobby('nowhere')).rejects.toThrow('unknown')
})

test('a logout that a callback asks for is heard as well, and is the last that is', async () => {
  const other = await open()
  const heard: string[] = []
  other.watch('activeWalletIds', () => {
    heard.push('ids')
    other.logout()
  })
  other.watch('activeWalletIds', () => heard.push('ids again'))
  other.watch('currencyWallets', () => heard.push('wallets'))
  other.watch('loggedIn', () => heard.push('loggedIn'))
  await add(other)
  await settle()
  expect(heard.at(-1)).toBe('loggedIn')
  expect(heard.filter((name) => name === 'loggedIn')).toHaveLength(1)
})

test('after logout nothing of the account fires', async () => {
  const heard = jest.fn()
  for (const name of ['loggedIn', 'currencyWallets', 'activeWalletIds'] as const) account.watch(name, heard)
  await account.logout()
  await account.logout()
  await (await open()).changeWalletStates({ [account.activeWalletIds[0]]: { archived: true } })
  await settle()
  expect(heard.mock.calls).toEqual([[false]])
})
