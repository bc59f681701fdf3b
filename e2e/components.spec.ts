import { expect, test } from '@playwright/test'
import type { Locator, Page } from '@playwright/test'

import { filmCode } from './filmCode'
import { makeFinger } from './makeFinger'
import { button } from './signUp'

/** What the components of the page have reported, the latest last. */
const expectEvents = (page: Page, events: string) => expect(page.getByRole('button', { name: 'Events' })).toHaveText(`Events${events}`)

async function center(item: Locator) {
  await item.scrollIntoViewIfNeeded()
  const box = await item.boundingBox()
  if (box == null) throw new Error('It has no place on the screen')
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 }
}

async function dragByMouse(page: Page, thumb: Locator, distance: number): Promise<void> {
  const { x, y } = await center(thumb)
  await page.mouse.move(x, y)
  await page.mouse.down()
  await page.mouse.move(x + distance, y, { steps: 4 })
  await page.mouse.up()
}

async function dragByFinger(page: Page, thumb: Locator, distance: number): Promise<void> {
  const { x, y } = await center(thumb)
  const touch = await makeFinger(page)
  await touch('touchStart', { x, y })
  for (let step = 1; step <= 10; step++) await touch('touchMove', { x: x + (distance * step) / 10, y })
  await touch('touchEnd')
}

const getFontSize = (element: Element) => parseFloat(getComputedStyle(element).fontSize)

test.beforeEach(({ page }) => page.goto('/components'))

for (const size of [
  { width: 390, height: 844 },
  { width: 320, height: 568 },
])
  test.describe(`on a phone of ${size.width} by ${size.height}`, () => {
    test.use({ viewport: size })
    test('shows every component in both themes', async ({ page }, info) => {
      const theme = page.getByRole('switch', { name: 'Light theme' })
      await theme.waitFor()
      // sizes are settled at the start, so this only shows more of the page
      await page.setViewportSize({ ...size, height: 6500 })
      const ends = await page.locator('[dir=auto]').evaluateAll((texts) => texts.map((text) => text.getBoundingClientRect().right))
      expect(Math.max(...ends)).toBeLessThanOrEqual(size.width)
      const cut = await page
        .locator('[dir=auto]')
        .evaluateAll((texts) => texts.filter((text) => text.scrollWidth > text.clientWidth).map((text) => text.textContent.slice(0, 15)))
      expect(cut).toEqual(['Without scaling', 'A label that is'])
      await expect(button(page, 'Older tertiary, too long for its line and cut in its middle')).toHaveText(/^Older.+….+middle$/)
      // longer than its line, but not too long to shrink until it fits
      const ownSize = await page.getByText('Text', { exact: true }).evaluate(getFontSize)
      expect(await page.getByText('This text shrinks').first().evaluate(getFontSize)).toBeLessThan(ownSize)
      for (const name of ['dark', 'light']) {
        await page.screenshot({ path: info.outputPath(`${name}.png`) })
        await theme.click()
      }
    })
  })

test('the slider pays once for each slide from its start, by mouse, finger and keys', async ({ page }) => {
  const [paying, approving] = await page.getByRole('slider', { name: 'Slide to Confirm' }).all()
  const whole = -300
  const start = await center(paying)
  const expectBack = () => expect.poll(() => center(paying)).toEqual(start)
  await expect(paying).toHaveCSS('touch-action', 'pan-y') // one that has just come takes no finger

  await dragByMouse(page, paying, whole / 2)
  await expectBack()
  await expectEvents(page, '')
  await dragByMouse(page, paying, whole)
  await expectEvents(page, 'Paid')
  await expectBack()
  await dragByFinger(page, paying, whole)
  await expectEvents(page, 'Paid, Paid')

  // nothing sends this one back: what happens at its end is no second slide
  await dragByFinger(page, approving, whole)
  await dragByMouse(page, approving, -30)
  await dragByMouse(page, approving, 2)
  await expectEvents(page, 'Paid, Paid, Approved')
  await dragByMouse(page, approving, 100)

  await expectBack()
  await paying.focus()
  for (let i = 0; i < 6; i++) await page.keyboard.press('ArrowLeft')
  await expectEvents(page, 'Paid, Approved, Paid')
})

test('a button waits for its task, however quick the second press, and tells of a failure', async ({ page }) => {
  const isWaiting = await button(page, 'Slow').evaluate(async (element: HTMLButtonElement) => {
    element.click()
    element.click()
    await null // React draws now; the task may be over before the test looks
    return element.disabled
  })
  expect(isWaiting).toBe(true)
  await expect(button(page, 'Slow')).toBeEnabled()
  await expectEvents(page, 'Slow')

  await button(page, 'Failing').click()
  await expect(page.getByRole('alert')).toContainText('The task failed')
  await expect(button(page, 'Failing')).toBeEnabled()
})

test('text fields are typed in, counted and cleared', async ({ page }) => {
  const name = page.getByRole('textbox', { name: 'Name' })
  await name.click()
  await name.press('End')
  await page.keyboard.type('fish')
  await expect(page.getByText('13', { exact: true })).toBeVisible()
  await button(page, 'Delete').first().click()
  await expect(name).toHaveValue('')
  await expect(name).toBeFocused()
  await expectEvents(page, 'Cleared')

  // a search ends when it is cleared
  const search = page.getByRole('textbox', { name: 'Search', exact: true })
  await search.click({ position: { x: 20, y: 25 } }) // on its icon
  await page.keyboard.type('bit')
  await button(page, 'Delete').first().click()
  await expect(search).toHaveValue('')
  await expect(search).not.toBeFocused()
  await expectEvents(page, 'Entered, Left, Emptied')
})

test('rows, tiles and fades do what they show', async ({ page, context }) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write'])
  const toggle = page.getByRole('switch', { name: 'Switch', exact: true })
  await toggle.focus()
  await page.keyboard.press('Space')
  await expect(toggle).toBeChecked()
  await toggle.click({ position: { x: 340, y: 25 } })
  await expect(toggle).not.toBeChecked()

  await button(page, 'Copy bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4').click()
  await expect(page.getByText('Successfully copied to clipboard')).toBeVisible()
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe('bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4')

  await expect(page.getByText('Faded in')).toBeHidden()
  await button(page, 'Fade').click()
  await button(page, 'Faded in').click()
  await expectEvents(page, 'Faded')
  await button(page, 'Fade').click()
  await expect(page.getByText('Faded in')).toBeHidden()
})

test('modals ask, search and check', async ({ page }) => {
  const modal = page.getByRole('dialog')

  await button(page, 'Buttons modal').click()
  await page.keyboard.press('Escape')
  await expectEvents(page, 'Result undefined')

  await button(page, 'List modal').click()
  await modal.getByRole('textbox', { name: 'Search coins' }).fill('lite')
  await expect(modal.getByText('Bitcoin')).toBeHidden()
  await modal.getByText('Litecoin').click()
  await expectEvents(page, 'Result undefined, Result Litecoin')

  await button(page, 'Text modal').click()
  await page.keyboard.type('Me')
  await page.keyboard.press('Enter')
  await expect(modal.getByText('Too short')).toBeVisible()
  await page.keyboard.type('mo')
  await expect(modal.getByText('Too short')).toBeHidden()
  await page.keyboard.press('Enter')
  await expectEvents(page, 'Result undefined, Result Litecoin, Result Memo')

  await button(page, 'Confirm modal').click()
  await expect(modal.getByText('Confirm & Finish')).toBeHidden()
  await modal.getByText('I understand and agree to the terms').click()
  await modal.getByText('Confirm & Finish').click()
  await expectEvents(page, 'Result Litecoin, Result Memo, Result true')
})

test('a modal reaches the foot of a window that grows', async ({ page }) => {
  await button(page, 'Buttons modal').click()
  await page.setViewportSize({ width: 844, height: 1200 })
  const findFoot = async () => {
    const { height, y } = (await page.getByRole('dialog').boundingBox())!
    return y + height
  }
  await expect.poll(findFoot).toBeGreaterThanOrEqual(1200)
})

test('the scanner reads the code before the camera, and has a name without one', async ({ page }) => {
  await button(page, 'Scanner').click()
  await expect(page.getByRole('dialog', { name: 'Scan QR Code' })).toContainText('please enable Camera access')
  await page.keyboard.press('Escape')
  await filmCode(page, 'bitcoin:1Boat?amount=0.5')
  await button(page, 'Scanner').click()
  await expectEvents(page, 'Result undefined, Result bitcoin:1Boat?amount=0.5')
})
