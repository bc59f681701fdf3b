/*
 * Checks that an account survives a store that stops, refuses writes or returns damaged texts.
 * `live` goes through a fixed series of steps and notes each in `done` once it has finished, and
 * `expectAll` logs in again and looks for what was noted. The crash test first counts the writes
 * of an undisturbed run, then repeats the run with a crash at each of them. The damage test spoils
 * the stored texts one at a time and opens the account on the result.
 */
import { makeTestCore, testUser } from './makeTestCore'
import { startWallet } from './makeTestWallets'
import { memoryStore } from './memoryStore'
import type { ZelkContext } from '../../core-shim/types/context'

const { username, password } = testUser
const swapData = {
  plugin: { pluginId: 'godex', displayName: 'Godex' },
  payoutCurrencyCode: 'BTC',
  payoutNativeAmount: '5',
  payoutWalletId: 'w1',
  payoutAddress: 'bc1',
  orderId: '77',
  isEstimate: false,
}
const answers = ['first answer', 'second answer']

/** A short life: each step reports what is done, so that it can be asked for after a crash. */
async function live(core: ReturnType<typeof makeTestCore>, done: { [step: string]: string }) {
  const { account } = await core.signUp()
  // A note is made only after its step was awaited. A crash within a step therefore leaves it
  // unreported, and either outcome of that step is allowed.
  done.account = account.username
  await account.fileStore.setText('Settings.json', 'first')
  await account.fileStore.setText('Settings.json', 'second')
  done.setting = 'second'
  const wallet = await account.createCurrencyWallet('wallet:litecoin', { name: 'Mine', fiatCurrencyCode: 'iso:EUR' })
  done.wallet = wallet.id
  await startWallet(wallet)
  const spend = { spendTargets: [{ publicAddress: 'ltc1qw508d6qejxtdg4y5r3zarvary0c5xw7kgmn4n9', nativeAmount: '100000' }] }
  const sent = await wallet.broadcastTx(await wallet.signTx(await wallet.makeSpend({ ...spend, metadata: { name: 'Bob' }, swapData })))
  done.sent = sent.txid
  await wallet.saveTx(sent)
  await account.changeWalletStates({ [wallet.id]: { sortIndex: 7 } })
  done.order = '7'
  done.recoveryKey = await account.changeRecovery(['One?', 'Two?'], answers)
  await account.enableOtp()
  done.otpKey = String(account.otpKey)
}

/** What was reported as done must be there. */
async function expectAll(context: ZelkContext, done: { [step: string]: string }) {
  const account = await context.loginWithPassword(username, password, { pauseWallets: true })
  if (done.otpKey != null) expect(account.otpKey).toBe(done.otpKey)
  if (done.recoveryKey != null) expect(await context.loginWithRecovery2(done.recoveryKey, username, answers)).toMatchObject({ recoveryKey: done.recoveryKey })
  if (done.setting != null) expect(await account.fileStore.getText('Settings.json')).toBe(done.setting)
  // The steps that follow the wallet in `live` can't have been reported without it, and those
  // checked above need no wallet.
  if (done.wallet == null) return
  const wallet = account.currencyWallets[done.wallet]
  expect(wallet).toMatchObject({ name: 'Mine', fiatCurrencyCode: 'iso:EUR' })
  await startWallet(wallet)
  // Whatever left has its details, reported or not.
  const left = (await wallet.getTransactions({ currencyCode: 'LTC' })).filter(({ nativeAmount }) => nativeAmount.startsWith('-'))
  // Exactly one payment may have left: a second one would mean that it was paid twice.
  if (done.sent != null) expect(left.map(({ txid }) => txid)).toEqual([done.sent])
  // The amount sent is 100000, and the fee comes on top: anything from -100000 to -199999 fits the
  // pattern.
  for (const transaction of left) expect(transaction).toMatchObject({ nativeAmount: expect.stringMatching(/^-1\d{5}$/), metadata: { name: 'Bob' }, swapData })
  if (done.order != null) expect(account.allKeys[0].sortIndex).toBe(7)
}

test('whichever write is the last before a crash, nothing that was done is lost', async () => {
  let writes = 0
  // `void` makes the callback return undefined, so that counting doesn't hold up the write.
  const whole = makeTestCore(memoryStore(new Map(), () => void writes++))
  await live(whole, {})
  await whole.close()
  // Guards the loop below, which would pass without testing much if hardly any writes were
  // counted.
  expect(writes).toBeGreaterThan(15)

  for (let allowed = 0; allowed < writes; allowed++) {
    const texts = new Map<string, string>()
    let left = allowed
    let crash = () => {}
    const crashed = new Promise<void>((resolve) => (crash = resolve))
    const dying = makeTestCore(
      memoryStore(texts, () => {
        if (left-- > 0) return
        crash()
        return new Promise(() => {}) // the write never happens, and nothing after it
      }),
    )
    const done: { [step: string]: string } = {}
    // After the crash `live` waits forever on its write, so only `crashed` can end the race. An
    // error thrown by a step still fails the test.
    await Promise.race([crashed, live(dying, done)])

    const core = makeTestCore(memoryStore(texts))
    const context = await core.makeContext()
    // A name that is still free means that the account wasn't stored. Then no step may have been
    // reported, and signing up must work on whatever the crash left behind.
    if (await context.usernameAvailable(username)) {
      expect(done).toEqual({})
      await core.signUp()
    } else await expectAll(context, done)
    await core.close()
    await dying.close()
  }
})

test('a device that cannot remember the user lets him in and changes his password all the same', async () => {
  const texts = new Map<string, string>()
  const first = makeTestCore(memoryStore(texts))
  await first.signUp()
  await first.close()
  const full = makeTestCore(
    memoryStore(texts, (name) => {
      // Only writes under `logins/` fail, while everything else is stored as usual.
      if (name.startsWith('logins/')) throw new Error('The device is full')
    }),
  )
  const context = await full.makeContext()
  const reported = jest.fn()
  context.on('error', reported)
  const account = await context.loginWithPassword(username, password)
  await account.changePassword('Another horse 2')
  await context.loginWithPassword(username, 'Another horse 2')
  // The total for the login, the password change and the second login: each of them succeeds, yet
  // the failed writes are reported.
  expect(reported).toHaveBeenCalledTimes(3)
  await full.close()
})

test('one damaged text never keeps the account from opening, and is kept', async () => {
  const texts = new Map<string, string>()
  const core = makeTestCore(memoryStore(texts))
  const done: { [step: string]: string } = {}
  await live(core, done)
  await core.close()

  // One damage cuts a text in half, the other changes a single character: an 'A' at index 90
  // becomes 'B', anything else becomes 'A'. A text of exactly 90 characters gets an 'A' added, so
  // it differs too.
  const damages = [(text: string) => text.slice(0, text.length / 2), (text: string) => `${text.slice(0, 90)}${text[90] === 'A' ? 'B' : 'A'}${text.slice(91)}`]
  for (const [name, text] of texts) {
    for (const damage of damages) {
      // Works on a copy, so each run has one damaged text among otherwise intact ones.
      const damaged = new Map(texts).set(name, damage(text))
      const again = makeTestCore(memoryStore(damaged))
      const context = await again.makeContext()
      const account = await context.loginWithPassword(username, password, { pauseWallets: true })
      const wallet = account.currencyWallets[done.wallet]
      expect([name, (await wallet.getReceiveAddress()).publicAddress]).toEqual([name, expect.stringMatching(/^ltc1/)])
      await startWallet(wallet)
      // The damaged file itself reads as missing, not as half a text. Damage anywhere else must
      // leave it readable.
      if (name.endsWith('/Settings.json')) await expect(account.fileStore.getText('Settings.json')).rejects.toMatchObject({ name: 'FileMissingError' })
      else expect(await account.fileStore.getText('Settings.json')).toBe(done.setting)
      await again.close()
      // The damaged text may have moved to another name, so the values are searched and not the
      // key.
      expect([name, [...damaged.values()].includes(damage(text))]).toEqual([name, true])
    }
  }
})
