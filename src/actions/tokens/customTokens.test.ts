import { addNewToken, deleteCustomToken, editCustomToken } from './customTokens'
import { setWalletEnabledTokens } from './enabledTokens'
import type { ZelkCurrencyWallet } from '../../../core-shim/types/wallet'
import { makeTestCore } from '../../../wallet-core/testing/makeTestCore'
import { makeStore } from '../../state/makeStore'
import { getDisplayDenomination, getExchangeDenomination } from '../../state/selectors/denominations'
import { openTestAccount } from '../../testing/openTestAccount'
import type { TestAccount } from '../../testing/openTestAccount'
import { initializeAccount } from '../account/initializeAccount'

const core = makeTestCore()
const contract = '0x1111111111111111111111111111111111111111'
let account: TestAccount['account']
let context: TestAccount['context']
let store: TestAccount['store']
const wallets: { [name: string]: ZelkCurrencyWallet } = {}

const settle = () => new Promise((resolve) => setTimeout(resolve, 20))

/** What record, file and core say of a wallet's tokens: one answer when they agree. */
async function getTokens(name: string): Promise<string> {
  await settle()
  const { [name]: wallet } = wallets
  const record = store.getState().ui.wallets.byId[wallet.id].enabledTokens.join()
  const stored = JSON.parse(await wallet.fileStore.getText('EnabledTokens.json')).join()
  return [...new Set([record, stored, (await wallet.getEnabledTokens()).join()])].join(' / ')
}

/** Opens the account as the next login would. */
async function logInAgain() {
  store = makeStore()
  store.dispatch({ type: 'CORE/CONTEXT/ADD_CONTEXT', data: { context, fileStore: account.localFileStore } })
  await store.dispatch(initializeAccount(account))
}

async function expectTokens(expected: { [name: string]: string }) {
  const list = async () => Object.fromEntries(await Promise.all(Object.keys(expected).map(async (name) => [name, await getTokens(name)])))
  expect(await list()).toEqual(expected)
  await logInAgain()
  expect(await list()).toEqual(expected)
}

beforeAll(async () => {
  for (const method of ['log', 'warn'] as const) jest.spyOn(console, method).mockImplementation(() => {})
  ;({ account, context, store } = await openTestAccount(core))
  for (const [name, type] of Object.entries({ first: 'polygon', second: 'polygon', ether: 'ethereum', celo: 'celo' })) {
    wallets[name] = await account.createCurrencyWallet(`wallet:${type}`, { name, fiatCurrencyCode: 'iso:USD' })
  }
  await logInAgain()
})
afterAll(core.close)

test('a token goes through every wallet that has it on, and a new login changes nothing', async () => {
  const { first, second } = wallets
  await store.dispatch(addNewToken(first.id, 'Own', 'OWN', contract, '1000'))
  await expectTokens({ first: 'OWN', second: '' })

  await store.dispatch(setWalletEnabledTokens(second.id, ['OWN', 'USDC'], []))
  const { publicAddress } = await second.getReceiveAddress()
  await core.control.payIn({ pluginId: 'polygon', address: publicAddress, amount: '1500', asset: contract })
  await core.control.payIn({ pluginId: 'polygon', address: publicAddress, amount: '1000000000000000000' })
  await core.control.makeBlock()
  await second.changePaused(false)
  await settle()
  expect(second.balances.OWN).toBe('1500')

  await store.dispatch(editCustomToken(first.id, 'Own', 'OWN', contract, '100', 'OWN'))
  expect(getDisplayDenomination(store.getState(), 'polygon', 'OWN').multiplier).toBe('100')
  expect(await second.nativeToDenomination('1500', 'OWN')).toBe('15')

  await store.dispatch(editCustomToken(first.id, 'New', 'NEW', contract, '100', 'OWN'))
  expect(second.balances.NEW).toBe('1500')
  const spendTargets = [{ publicAddress: (await first.getReceiveAddress()).publicAddress, nativeAmount: '500' }]
  await second.saveTx(await second.broadcastTx(await second.signTx(await second.makeSpend({ currencyCode: 'NEW', spendTargets }))))
  expect(second.balances.NEW).toBe('1000')
  await expectTokens({ first: 'NEW', second: 'USDC,NEW' })

  // back to a code that was given up
  await store.dispatch(editCustomToken(second.id, 'Own', 'OWN', contract, '100', 'NEW'))
  await expectTokens({ first: 'OWN', second: 'USDC,OWN' })

  await store.dispatch(deleteCustomToken('OWN'))
  await expectTokens({ first: '', second: 'USDC' })
  expect(store.getState().ui.settings.customTokens.map(({ isVisible }) => isVisible)).toEqual([false, false])
})

test('a token with the code of a built-in one leaves the other chains alone', async () => {
  const { celo, ether } = wallets
  const getUnits = () => ['celo', 'ethereum'].map((pluginId) => getExchangeDenomination(store.getState(), pluginId, 'USDC').multiplier.length - 1)
  await store.dispatch(setWalletEnabledTokens(ether.id, ['USDC'], []))
  await store.dispatch(addNewToken(celo.id, 'Dollar', 'USDC', contract, '1' + '0'.repeat(18)))
  expect(getUnits()).toEqual([18, 6])
  await expectTokens({ celo: 'USDC', ether: 'USDC' })
  await store.dispatch(deleteCustomToken('USDC'))
  await expectTokens({ celo: '', ether: 'USDC' })
})

test('a token that cannot be added is not there, and the form may try again', async () => {
  const { first } = wallets
  await expect(store.dispatch(addNewToken(first.id, 'Matic', 'MATIC', contract, '10'))).rejects.toThrow('A currency named MATIC already exists')
  await expect(store.dispatch(addNewToken(first.id, 'Bad', 'BAD', 'nowhere', '10'))).rejects.toThrow('address')
  expect(store.getState().ui.wallets.addTokenPending).toBe(false)
  await expectTokens({ first: '' })
})
