// What several files of bench/ do in their page.
const pin = '1234'

/** Runs in the page: an account with money in every wallet, and tokens in every fifth. */
async function fill({ size, pin }) {
  const { makeContext, payIn } = globalThis.zelkTestControl
  const context = await makeContext()
  const account = await context.createAccount('bench', 'Correct horse 1', pin, { pauseWallets: true })
  const types = ['bitcoin', 'ethereum', 'litecoin', 'dogecoin', 'bitcoincash']
  const addresses = []
  for (let i = 0; i < size; i++) {
    const pluginId = types[i % types.length]
    const wallet = await account.createCurrencyWallet(`wallet:${pluginId}`, { name: `Wallet ${i}`, fiatCurrencyCode: 'iso:USD' })
    const { publicAddress: address } = await wallet.getReceiveAddress()
    addresses.push({ pluginId, address })
    await payIn({ pluginId, address, amount: '1000000000' })
    await wallet.fileStore.setText('EnabledTokens.json', pluginId === 'ethereum' ? '["USDC","DAI","USDT"]' : '[]')
    const synced = new Promise((resolve) => wallet.watch('syncRatio', (ratio) => ratio === 1 && resolve()))
    await wallet.changePaused(false)
    await synced
    await wallet.changePaused(true)
  }
  await account.logout()
  return addresses
}

/** Runs in the page, before the app. */
function installProbe() {
  /** Looks ahead of all other work, but seldom enough to leave the browser next to nothing to clean up. Call the result for the longest time without a look. */
  globalThis.watchBlocks = () => {
    let last = performance.now()
    let longest = 0
    const probe = new TaskController({ priority: 'user-blocking' })
    function look() {
      const now = performance.now()
      longest = Math.max(longest, now - last)
      last = now
      scheduler.postTask(look, { delay: 2, signal: probe.signal }).catch(() => {})
    }
    look()
    return () => {
      probe.abort()
      return longest
    }
  }
}

/** Makes an account of that many wallets, restarts the app and logs in by PIN. Resolves with the wallets' addresses. */
export async function logInToWallets(page, size) {
  await page.waitForFunction(() => globalThis.zelkTestControl)
  const addresses = await page.evaluate(fill, { size, pin })
  await page.addInitScript(installProbe)
  await page.reload()
  await page.getByRole('button', { name: '5', exact: true }).waitFor()
  await page.waitForTimeout(2000) // scenes load while somebody reads
  await page.keyboard.type(pin)
  return addresses
}

/** The first login on a device begins with a lesson. */
export async function skipLesson(page) {
  await page.getByRole('dialog').waitFor()
  await page.keyboard.press('Escape')
}
