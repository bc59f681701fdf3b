import { expect } from '@playwright/test'
import type { BrowserContext, Page } from '@playwright/test'

import { guiStringsEn } from '../src/locales/strings/en'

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

export const findOffer = (page: Page, strings = guiStringsEn) => page.getByRole('dialog', { name: strings.password_recovery_reminder_modal_title })

/** Whoever has money is offered a recovery of the password, once its worth is known. */
export async function refuseOffers(page: Page, strings = guiStringsEn): Promise<void> {
  const offer = findOffer(page, strings)
  const close = async () => {
    const isClosed = offer.getByRole('button', { name: strings.password_check_check_later }).click({ timeout: 3000 })
    await isClosed.catch(() => {}) // a reload took it away first
  }
  await page.addLocatorHandler(offer, close, { noWaitAfter: true }) // the next lesson may lie over it
}

/** The first two logins on a device begin with a lesson. */
export async function skipLesson(page: Page, strings = guiStringsEn): Promise<void> {
  const dialogs = page.getByRole('dialog')
  await dialogs.first().waitFor()
  await expect(async () => {
    await page.keyboard.press('Escape')
    await expect(dialogs).toHaveCount(0, { timeout: 1000 })
  }).toPass()
  await refuseOffers(page, strings)
}

/** The same user on a second device. Gives its page, with the password on its way. */
export async function logInElsewhere(context: BrowserContext, username: string): Promise<Page> {
  const page = await context.newPage()
  await page.goto('/?device=2')
  await button(page, 'Already have an account? Sign in').click()
  await page.getByLabel('Username', { exact: true }).first().fill(username)
  await page.getByLabel('Password', { exact: true }).fill(user.password)
  await button(page, 'Login').click()
  return page
}

/** With the password, from an open page. */
export async function logIn(page: Page, name: string, hasLesson = true): Promise<void> {
  await page.reload()
  await button(page, 'Exit PIN').click()
  await page.getByRole('textbox', { name: 'Username' }).fill(name)
  await page.getByLabel('Password').fill(user.password)
  await button(page, 'Login').click()
  if (hasLesson) await skipLesson(page)
}

/** By keys, which a slider takes once it is offered. */
export async function slide(page: Page, strings = guiStringsEn): Promise<void> {
  const slider = page.getByRole('slider', { name: strings.send_confirmation_slide_to_confirm })
  await expect(slider).toBeEnabled()
  for (let step = 0; step < 4; step++) await slider.press('ArrowLeft')
}
