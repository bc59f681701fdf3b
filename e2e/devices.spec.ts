import { expect, test } from '@playwright/test'
import type { Page } from '@playwright/test'

const open = async (page: Page, address: string) => {
  await page.goto(address)
  await page.waitForFunction(() => 'zelkTestControl' in globalThis)
}

test('a tab with a number of its own is another device of the same people', async ({ context, page }) => {
  await open(page, '/')
  const code = await page.evaluate(async () => {
    const core = await (globalThis as any).zelkTestControl.makeContext()
    const account = await core.createAccount('alice', 'Correct horse 1', '1234')
    await account.enableOtp()
    Object.assign(globalThis, { account })
    return account.otpKey
  })
  const other = await context.newPage()
  await open(other, '/?device=2')
  const logIn = (otp?: string) =>
    other.evaluate(async (otp) => {
      const core = await (globalThis as any).zelkTestControl.makeContext()
      const known = core.localUsers.length
      return await core.loginWithPassword('alice', 'Correct horse 1', { otp }).then(
        (account: any) => [known, account.otpKey],
        (error: Error) => [known, error.name],
      )
    }, otp)
  expect(await logIn()).toEqual([0, 'OtpError'])
  await page.waitForFunction(() => (globalThis as any).account.pendingVouchers.length === 1, undefined, { timeout: 10_000 })
  await other.clock.setSystemTime(Date.now() + 8 * 24 * 3600_000)
  expect(await logIn()).toEqual([0, code])
})
