// The wallet core alone: how fast an account with many wallets and transactions opens.
const wallets = 500
const payments = 20_000

/** Runs in the page. */
async function fill({ wallets, payments }) {
  const { makeContext, payIn } = globalThis.zelkTestControl
  const context = await makeContext()
  const account = await context.createAccount('bench', 'Correct horse 1', '1234', { pauseWallets: true })
  const types = ['bitcoin', 'ethereum', 'litecoin', 'dogecoin', 'bitcoincash']
  for (let i = 0; i < wallets; i++) {
    const pluginId = types[i % types.length]
    const wallet = await account.createCurrencyWallet(`wallet:${pluginId}`, { name: `Wallet ${i}`, fiatCurrencyCode: 'iso:EUR' })
    const { publicAddress: address } = await wallet.getReceiveAddress()
    const synced = new Promise((resolve) => wallet.watch('syncRatio', (ratio) => ratio === 1 && resolve()))
    for (let paid = 1; paid < payments / wallets; paid++) await payIn({ pluginId, address, amount: '1000000000000' })
    await wallet.changePaused(false)
    await synced
    await wallet.changePaused(true)
  }
  return account.loginKey
}

async function open(loginKey) {
  const context = await globalThis.zelkTestControl.makeContext()
  const start = performance.now()
  const account = await context.loginWithKey('bench', loginKey, { pauseWallets: true })
  const opened = Object.values(account.currencyWallets)
  const readable = opened.filter(({ balances, currencyInfo }) => balances[currencyInfo.currencyCode] !== '0').length
  const balancesAfter = performance.now() - start
  const [{ currencyInfo }] = opened
  await opened[0].getTransactions({ currencyCode: currencyInfo.currencyCode, startEntries: 1 }) // reads what it needs
  const pageStart = performance.now()
  await opened[0].getTransactions({ currencyCode: currencyInfo.currencyCode, startIndex: 10, startEntries: 10 })
  const pageTime = performance.now() - pageStart
  await account.logout()
  return { readable, balancesAfter, pageTime }
}

export async function bench({ browser, serveBuild }) {
  const context = await browser.newContext()
  const page = await context.newPage()
  await page.goto(await serveBuild('test'))
  const ready = () => page.waitForFunction(() => globalThis.zelkTestControl)
  await ready()
  const loginKey = await page.evaluate(fill, { wallets, payments })
  for (let round = 0; round < 3; round++) {
    await page.reload()
    await ready()
    const { readable, balancesAfter, pageTime } = await page.evaluate(open, loginKey)
    console.log(`core: ${readable} balances after ${Math.round(balancesAfter)} ms, a page of transactions after ${pageTime.toFixed(1)} ms`)
  }
  await context.close()
}
