import { expect } from '@playwright/test'
import type { Page } from '@playwright/test'

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
export const user = { password: 'Correct horse 1', pin: '1234' }

/** From the first scene of the sign-up to the new account's wallet list, in the language that `say` speaks. */
export async function signUp(page: Page, username: string, say = (english: string) => english): Promise<void> {
  const next = button(page, say('Next'))
  await button(page, say('Get Started')).click()
  await page.getByLabel(say('Username')).fill(username)
  await next.click()
  await page.getByLabel(say('Password'), { exact: true }).fill(user.password)
  await page.getByLabel(say('Confirm Password')).fill(user.password)
  await next.click()
  await page.getByLabel(say('PIN')).pressSequentially(user.pin)
  await next.click()
  for (const term of await page.getByRole('checkbox').all()) await term.click()
  await button(page, say('Confirm')).click()
  await button(page, say('View account information')).click()
  await button(page, say('Create')).click()
  await page.getByRole('tab', { name: say('Wallets') }).waitFor()
}

/** The first two logins on a device begin with a lesson. */
export async function skipLesson(page: Page): Promise<void> {
  const lesson = page.getByRole('dialog')
  await lesson.waitFor()
  await page.keyboard.press('Escape')
  await expect(lesson).toHaveCount(0)
}
