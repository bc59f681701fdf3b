import { expect, test } from '@playwright/test'
import type { Page } from '@playwright/test'

import { button, signUp, skipLesson, user } from './signUp'

const answers = ['Long Road 5', 'Ms Smith']
const changed = { password: 'Another horse 2', pin: '4321' }

async function typeAnswers(page: Page): Promise<void> {
  for (const [slot, answer] of answers.entries()) await page.getByLabel('Your Answer').nth(slot).fill(answer)
}

test('behind the password, a user protects the account, and gets back into it without the phone', async ({ context, page }) => {
  test.slow() // the keys of every login and change take a while by design
  const logs: string[] = []
  context.on('console', (message) => logs.push(message.text()))
  await page.goto('/')
  await button(page, 'Create account').click()
  await signUp(page, 'alice')
  await skipLesson(page)

  await button(page, 'Account').click()
  await button(page, 'Settings').click()
  // the second half of a double press takes the keyboard from no field
  await button(page, 'Change PIN').dblclick()
  await expect(page.getByLabel('Enter your password')).toBeFocused()
  await page.keyboard.type(user.password)
  await page.keyboard.press('Enter')
  await button(page, 'Tap to Lock Account Settings').waitFor()
  await button(page, 'Change PIN').dblclick()
  await expect(page.getByLabel('PIN')).toBeFocused()
  await page.keyboard.type(changed.pin)
  await button(page, 'Done').click()
  await button(page, 'OK').click()

  await button(page, 'Set Up Password Recovery').click()
  for (const [slot, question] of [/first and last name of your first love/, /full title/].entries()) {
    await page.getByText('Choose recovery question').first().click()
    await page.getByText(question).dblclick()
    await expect(page.getByLabel('Your Answer').nth(slot)).toBeFocused()
  }
  await typeAnswers(page)
  await button(page, 'Done').click()
  await button(page, 'Confirm & Share').click()
  const mail = await page.getByText(/zelk:.*token=/).innerText()
  const [link, token] = /zelk:.*token=(\w+)/.exec(mail) ?? []
  await page.keyboard.press('Escape')

  await button(page, 'Set Up 2-Factor Security').click()
  await button(page, 'Enable 2FA').click()
  await button(page, 'Show backup code').click()
  const code = await page.getByText(/^[A-Z2-7]{26}$/).innerText()

  const other = await context.newPage()
  await other.goto(`/?device=2#${link}`)
  await other.getByLabel('Username').last().fill('alice')
  await button(other, 'Submit').click()
  await expect(other.getByRole('dialog')).toHaveCount(0) // it has a button "Submit" too
  await typeAnswers(other)
  await button(other, 'Submit').click()
  await expect(other.getByText(/does not have the right 2-factor code/)).toBeVisible()
  await expect(button(page, 'It was me, grant access')).toBeVisible({ timeout: 10_000 })

  await other.clock.setSystemTime(Date.now() + 8 * 24 * 3600_000)
  await button(other, 'OK').click()
  for (const label of ['New Password', 'Re-enter New Password']) await other.getByLabel(label, { exact: true }).fill(changed.password)
  await button(other, 'Done').click()
  await other.getByLabel('PIN').pressSequentially(user.pin)
  await button(other, 'Done').click()
  await button(other, 'OK').click()
  await other.getByRole('tab', { name: 'Wallets' }).waitFor()

  const seen = [...logs, page.url(), other.url()].join('\n')
  for (const secret of [token, code, ...answers, changed.password]) expect(seen).not.toContain(secret)
})
