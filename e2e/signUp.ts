import type { Page } from '@playwright/test'

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
export const user = { password: 'Correct horse 1', pin: '1234' }

/** From the first scene of the sign-up to the new account's wallet list. */
export async function signUp(page: Page, username: string): Promise<void> {
  const next = button(page, 'Next')
  await button(page, 'Get Started').click()
  await page.getByLabel('Username').fill(username)
  await next.click()
  await page.getByLabel('Password', { exact: true }).fill(user.password)
  await page.getByLabel('Confirm Password').fill(user.password)
  await next.click()
  await page.getByLabel('PIN').pressSequentially(user.pin)
  await next.click()
  for (const term of await page.getByRole('checkbox', { name: /^I understand/ }).all()) await term.click()
  await button(page, 'Confirm').click()
  await button(page, 'View account information').click()
  await button(page, 'Create').click()
  await page.getByRole('tab', { name: 'Wallets' }).waitFor()
}
