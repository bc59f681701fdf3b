import { expect, test } from '@playwright/test'

test('the app starts alone: no error, no foreign server', async ({ page, baseURL }) => {
  const troubles: string[] = []
  page.on('pageerror', (error) => troubles.push(String(error)))
  page.on('console', (message) => {
    if (message.type() === 'error' || message.text().includes('Showing')) troubles.push(message.text())
  })
  page.on('request', (request) => {
    const url = request.url()
    if (!/^(data|blob):/.test(url) && !url.startsWith(baseURL ?? '')) troubles.push(url)
  })
  page.on('dialog', (dialog) => dialog.dismiss())

  const opened = page.waitForEvent('console', (message) => message.text().endsWith(' | ZelkContext opened'))
  const isShown = page.locator('#splash').waitFor() // it may be gone once the page has loaded
  await page.goto('/')
  await isShown
  await opened
  await expect(page.locator('#splash')).toHaveCount(0)
  expect(troubles).toEqual([])
})

test('a browser that refuses its storage says so', async ({ page }) => {
  await page.addInitScript(() => {
    IDBFactory.prototype.open = () => {
      throw new DOMException('Denied', 'SecurityError')
    }
  })
  await page.goto('/')
  await expect(page.getByRole('alertdialog', { name: 'Zelk core failed to load' })).toBeVisible()
  await expect(page.locator('#splash')).toHaveCount(0)
})
