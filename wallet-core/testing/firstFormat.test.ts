/*
 * Opens saved texts of an earlier format in the present core and checks that the account, reached
 * by password and by PIN, still has its wallet name, currency, address and settings file.
 */
import firstFormat from './firstFormat.json'
import { makeTestCore, testUser } from './makeTestCore'
import { memoryStore } from './memoryStore'
import { scrypt } from '../../platform/keyDerivation'

const { username, password, pin } = testUser

test('an account that the first version wrote still opens, with its money and settings', async () => {
  // The parts given here override memoryDevice's own, so keys are derived by the platform's scrypt
  // and not by the weak test version.
  const core = makeTestCore(memoryStore(new Map(Object.entries(firstFormat))), { scrypt })
  const context = await core.makeContext()
  const byPassword = await context.loginWithPassword(username, password)
  const byPin = await context.loginWithPIN(username, pin)
  for (const account of [byPassword, byPin]) {
    const [wallet] = Object.values(account.currencyWallets)
    expect(wallet).toMatchObject({ name: 'Savings', fiatCurrencyCode: 'iso:EUR' })
    expect(await wallet.getReceiveAddress()).toMatchObject({ publicAddress: '0x9858EfFD232B4033E47d90003D41EC34EcaEda94' })
    expect(await account.fileStore.getText('Settings.json')).toBe('{"defaultFiat":"EUR"}')
  }
  await core.close()
})
