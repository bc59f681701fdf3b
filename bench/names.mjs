// FIO names in an account with many wallets: the login, a payment to a name, and a long list of requests.
import { logIn, openWallets, skipLesson } from '../tools/benchPage.mjs'

const size = 1000
const names = 10
const requests = 1000
const rounds = 9

/** Runs in the page: names for the account, each connected to five wallets, and somebody who often asks the first one for money. */
async function fill({ names, requests }) {
  const context = await globalThis.zelkTestControl.makeContext()
  async function openFio(account) {
    const wallet = await account.createCurrencyWallet('wallet:fio', { name: 'Names', fiatCurrencyCode: 'iso:USD' })
    const synced = new Promise((resolve) => wallet.watch('syncRatio', (ratio) => ratio === 1 && resolve()))
    await wallet.changePaused(false)
    await synced
    const { publicKey: ownerPublicKey } = wallet.publicWalletInfo.keys
    const { fioAction } = wallet.otherMethods
    return { fioAction, register: (fioAddress) => fioAction('registerFioAddress', { fioAddress, ownerPublicKey }) }
  }

  const account = await context.loginWithPassword('bench', 'Correct horse 1', { pauseWallets: true })
  const wallets = Object.values(account.currencyWallets)
  const own = await openFio(account)
  for (let i = 0; i < names; i++) {
    const fioAddress = `bench${i}@zelk`
    await own.register(fioAddress)
    const publicAddresses = []
    for (const wallet of wallets.slice(5 * i, 5 * i + 5)) {
      const { currencyCode } = wallet.currencyInfo
      publicAddresses.push({ chain_code: currencyCode, token_code: currencyCode, public_address: (await wallet.getReceiveAddress()).publicAddress })
    }
    await own.fioAction('addPublicAddresses', { fioAddress, publicAddresses, maxFee: 0 })
  }
  await account.logout()

  const friend = await context.createAccount('friend', 'Correct horse 1', '1234', { pauseWallets: true })
  const { fioAction, register } = await openFio(friend)
  const payeeFioAddress = 'friend@zelk'
  await register(payeeFioAddress)
  const bitcoin = await friend.createCurrencyWallet('wallet:bitcoin', { name: 'Savings', fiatCurrencyCode: 'iso:USD' })
  const { publicAddress } = await bitcoin.getReceiveAddress()
  const publicAddresses = [{ chain_code: 'BTC', token_code: 'BTC', public_address: publicAddress }]
  await fioAction('addPublicAddresses', { fioAddress: payeeFioAddress, publicAddresses, maxFee: 0 })
  await fioAction('addBundledTransactions', { fioAddress: payeeFioAddress, bundleSets: requests / 50, maxFee: Infinity })
  for (let i = 1; i <= requests; i++) {
    const money = { payeeTokenPublicAddress: publicAddress, amount: `0.${i}`, tokenCode: 'BTC', chainCode: 'BTC' }
    await fioAction('requestFunds', { payerFioAddress: 'bench0@zelk', payeeFioAddress, ...money, memo: `Lunch ${i}`, maxFee: 0 })
  }
  await friend.logout()
  await context.deleteLocalAccount('friend') // or the next login would be theirs
  return publicAddress
}

/** Runs in the page: the longest block while the wallets wake and their connections are looked up. */
async function wake(duration) {
  const getLongest = globalThis.watchBlocks()
  await new Promise((resolve) => setTimeout(resolve, duration))
  return Math.round(getLongest())
}

/** Logs in, and tells when the first rows show. */
async function timeLogin(page) {
  await page.addInitScript(() => {
    const observer = new MutationObserver(() => {
      if (!document.getElementById('root')?.textContent.includes('Wallet 0')) return
      observer.disconnect()
      requestAnimationFrame(() => setTimeout(() => performance.mark('first row')))
    })
    observer.observe(document, { childList: true, subtree: true, characterData: true })
  })
  await logIn(page)
  await page.waitForFunction(() => performance.getEntriesByName('first row').length)
  const time = await page.evaluate(() => Math.round(performance.measure('', 'login', 'first row').duration))
  await skipLesson(page)
  return `first rows ${time} ms after the login, longest block later ${await page.evaluate(wake, 15_000)} ms`
}

/** Runs in the page: from a press until a text shows. */
async function press({ label, text }) {
  const button = [...document.querySelectorAll('[role=button]')].findLast(({ textContent }) => textContent.endsWith(label)) // an icon may stand before it
  const start = performance.now()
  button.click()
  while (!document.getElementById('root').textContent.includes(text)) await new Promise(requestAnimationFrame)
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
  return performance.now() - start
}

const describe = (times) => `${Math.round(times.toSorted((a, b) => a - b)[times.length >> 1])} ms, the first time after ${Math.round(times[0])} ms`

export async function bench(setup) {
  const { context, page: firstPage } = await openWallets(setup, size)
  await timeLogin(firstPage) // a browser's first login compiles the app
  console.log(`${size} wallets without names: ${await timeLogin(firstPage)}`)
  const friendsAddress = await firstPage.evaluate(fill, { names, requests })
  await firstPage.close() // with all that making these has left to clean up
  const page = await context.newPage()
  await page.goto(firstPage.url())
  console.log(`  with ${names} names: ${await timeLogin(page)}`)

  const button = (name) => page.getByRole('button', { name, exact: true }).last()
  const payments = []
  await page.getByRole('button', { name: /Wallet 0/ }).click()
  for (let i = 0; i < rounds; i++) {
    await button('Send').click()
    await button('Enter').click()
    await page.getByRole('textbox', { name: 'Address' }).fill('friend@zelk')
    await page.waitForTimeout(1500) // somebody looks up whether the name exists
    payments.push(await page.evaluate(press, { label: 'Submit', text: friendsAddress }))
    await page.waitForTimeout(1000)
    await page.goBack()
    await page.waitForTimeout(1000)
  }
  console.log(`  a name shows its address after ${describe(payments)}`)

  const lists = []
  for (let i = 0; i < rounds; i++) {
    await button('Account').click()
    await page.waitForTimeout(500)
    lists.push(await page.evaluate(press, { label: 'FIO Requests', text: `Lunch ${requests}` }))
    await page.waitForTimeout(1000)
    await page.goBack()
    await page.waitForTimeout(500)
  }
  console.log(`  ${requests} requests show their first rows after ${describe(lists)}`)
  await context.close()
}
