import { expect, test } from '@playwright/test'

import { openControl } from './testControl'

test('a tab with a number of its own is another device of the same people', async ({ context, page }) => {
  await openControl(page)
  const account = await page.evaluateHandle(async () => {
    const core = await zelkTestControl.makeContext()
    const account = await core.createAccount('alice', 'Correct horse 1', '1234')
    await account.enableOtp()
    return account
  })
  const other = await context.newPage()
  await openControl(other, '/?device=2')
  const logIn = (otp?: string) =>
    other.evaluate(async (otp) => {
      const core = await zelkTestControl.makeContext()
      const known = core.localUsers.length
      return await core.loginWithPassword('alice', 'Correct horse 1', { otp }).then(
        (account) => [known, account.otpKey],
        (error: Error) => [known, error.name],
      )
    }, otp)
  expect(await logIn()).toEqual([0, 'OtpError'])
  await page.waitForFunction(({ pendingVouchers }) => pendingVouchers.length === 1, account, { timeout: 10_000 })
  await other.clock.setSystemTime(Date.now() + 8 * 24 * 3600_000)
  expect(await logIn()).toEqual([0, await account.evaluate(({ otpKey }) => otpKey)])
})
