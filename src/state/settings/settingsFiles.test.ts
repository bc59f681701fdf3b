import { getLocalSettings, LOCAL_ACCOUNT_DEFAULTS, setDeveloperModeOn } from './localSettings'
import { makeSettingsFile } from './makeSettingsFile'
import { getSyncedSubcategories, setSubcategoriesRequest, setSyncedSubcategories } from './subcategories'
import { SYNCED_ACCOUNT_DEFAULTS } from './syncedAccountDefaults'
import * as synced from './syncedSettings'
import type { ZelkAccount } from '../../../core-shim/types/account'
import type { ZelkFileStore } from '../../../core-shim/types/stores'

const missing = Object.assign(new Error('No such file'), { name: 'FileMissingError' })

function makeStore(texts: { [name: string]: string } = {}) {
  const store = {
    texts,
    failure: undefined as Error | undefined,
    async getText(name: string) {
      if (store.failure != null) throw store.failure
      if (texts[name] == null) throw missing
      return texts[name]
    },
    async setText(name: string, text: string) {
      texts[name] = text
    },
  }
  return store satisfies ZelkFileStore
}

let accounts = 0
function makeAccount(settings?: string) {
  const fileStore = makeStore(settings == null ? {} : { 'Settings.json': settings })
  const localFileStore = makeStore()
  return { fileStore, localFileStore, account: { id: `${++accounts}`, fileStore, localFileStore } as Partial<ZelkAccount> as ZelkAccount }
}
const readSynced = async (settings: object) => await synced.getSyncedSettings(makeAccount(JSON.stringify(settings)).account)

beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
})

test('a new account starts with defaults, which are written', async () => {
  const { account, fileStore, localFileStore } = makeAccount()

  expect(await synced.getSyncedSettings(account)).toEqual(SYNCED_ACCOUNT_DEFAULTS)
  expect(await getLocalSettings(account)).toEqual(LOCAL_ACCOUNT_DEFAULTS)
  expect(await getSyncedSubcategories(account)).toHaveLength(110)

  expect(JSON.parse(fileStore.texts['Settings.json'])).toEqual({
    autoLogoutTimeInSeconds: 3600,
    defaultFiat: 'USD',
    defaultIsoFiat: 'iso:USD',
    preferredSwapPluginId: '',
    countryCode: '',
    customTokens: [],
    mostRecentWallets: [],
    passwordRecoveryRemindersShown: { 20: false, 200: false, 2000: false, 20000: false, 200000: false },
    walletsSort: 'default',
    denominationSettings: {},
  })
  expect(JSON.parse(localFileStore.texts['Settings.json'])).toEqual(LOCAL_ACCOUNT_DEFAULTS)
  expect(JSON.parse(fileStore.texts['Categories.json']).categories[0]).toBe('Exchange:Buy Bitcoin')
})

test('what a file leaves out or spoils takes its default', async () => {
  expect(await readSynced({ defaultFiat: 'EUR', other: 1 })).toEqual({ ...SYNCED_ACCOUNT_DEFAULTS, defaultFiat: 'EUR' })

  const bits = { name: 'bits', multiplier: '100' }
  const { denominationSettings } = await readSynced({ denominationSettings: { bitcoin: { BTC: bits, X: { name: 'X' } }, unknown: { Y: bits } } })
  expect(denominationSettings).toMatchObject({ bitcoin: { BTC: bits }, ethereum: {} })
  expect(denominationSettings.bitcoin).not.toHaveProperty('X')
  expect(denominationSettings).not.toHaveProperty('unknown')
})

test('two tabs that change one file in the same instant both have their way', async () => {
  const store = makeStore()
  const openTab = () =>
    makeSettingsFile<{ [name: string]: number }, ZelkFileStore>({ fileName: 'counts.json', getStore: (owner) => owner, parse: (json) => ({ ...json }) })
  const tabs = [openTab(), openTab()]
  await Promise.all(['a', 'b', 'c', 'd'].map((name, index) => tabs[index % 2].change(store, (counts) => ({ ...counts, [name]: index }))))
  expect(await tabs[0].get(store)).toEqual({ a: 0, b: 1, c: 2, d: 3 })
})

test('every read gives a record of its own', async () => {
  const settings = await readSynced({ denominationSettings: {} })
  const text = JSON.stringify(settings)
  settings.customTokens.push({} as never)
  settings.passwordRecoveryRemindersShown[20] = true
  settings.denominationSettings.bitcoin.BTC = { name: 'bits', multiplier: '100' }
  expect(JSON.stringify(await readSynced({ denominationSettings: {} }))).toBe(text)
  expect(SYNCED_ACCOUNT_DEFAULTS.customTokens).toEqual([])
})

test.each([
  ['no JSON', '{"defaultFiat":"E'],
  ['no record', '["EUR"]'],
  ['an unknown order', '{"walletsSort":"random"}'],
])('a text that holds %s reads as the defaults and outlives a change', async (_, text) => {
  const { account, fileStore } = makeAccount(text)
  expect(await synced.getSyncedSettings(account)).toEqual(SYNCED_ACCOUNT_DEFAULTS)
  await synced.setWalletsSort(account, 'name')

  const { 'Settings.json': current, ...others } = fileStore.texts
  expect(JSON.parse(current).walletsSort).toBe('name')
  expect(Object.values(others)).toEqual([text])
})

test('after a failed read nothing is overwritten', async () => {
  const text = '{"defaultFiat":"EUR"}'
  const { account, fileStore } = makeAccount(text)
  fileStore.failure = new Error('Disk trouble')
  const settings = await synced.getSyncedSettings(account)
  expect(settings).toEqual(SYNCED_ACCOUNT_DEFAULTS)
  await expect(synced.setWalletsSort(account, 'name')).rejects.toThrow('Disk trouble')

  fileStore.failure = undefined
  await expect(synced.setSyncedSettings(account, { ...settings, countryCode: 'CH' })).rejects.toThrow('Disk trouble')
  expect(fileStore.texts).toEqual({ 'Settings.json': text })

  await synced.setSyncedSettings(account, { ...(await synced.getSyncedSettings(account)), countryCode: 'CH' })
  expect(JSON.parse(fileStore.texts['Settings.json'])).toMatchObject({ defaultFiat: 'EUR', countryCode: 'CH' })
})

test('changes made at the same time all stay, also over a new login', async () => {
  const { account, fileStore } = makeAccount()
  const nextLogin = { ...account }
  const sats = { name: 'sats', multiplier: '1' }
  await Promise.all([
    synced.getSyncedSettings(account),
    synced.setDefaultFiatRequest(account, 'EUR'),
    synced.setPreferredSwapPluginId(nextLogin),
    synced.setPasswordRecoveryRemindersAsync(nextLogin, 2000),
    synced.setDenominationKeyRequest(account, 'bitcoin', 'BTC', sats),
    setDeveloperModeOn(account, true),
  ])
  expect(JSON.parse(fileStore.texts['Settings.json'])).toMatchObject({
    defaultFiat: 'EUR',
    defaultIsoFiat: 'iso:EUR',
    preferredSwapPluginId: '',
    passwordRecoveryRemindersShown: { 200: false, 2000: true },
    denominationSettings: { bitcoin: { BTC: sats } },
  })
  expect((await getLocalSettings(account)).developerModeOn).toBe(true)
})

test('categories are written as a record, from a record or a list', async () => {
  const { account, fileStore } = makeAccount()
  await setSubcategoriesRequest(account, ['Income:Rent'])
  expect(fileStore.texts['Categories.json']).toBe('{"categories":["Income:Rent"]}')
  await setSyncedSubcategories(account, { categories: [] })
  expect(await getSyncedSubcategories(account)).toEqual([])
  fileStore.texts['Categories.json'] = '{}'
  expect(await getSyncedSubcategories(account)).toBeUndefined()
})
