import type { Page } from '@playwright/test'

import type { TestControl } from '../wallet-core/testing/showControl'

declare global {
  /** The core beside the app, and the world around both: for functions that run in the page. */
  var zelkTestControl: TestControl
}

/** Opens the app and waits until functions in the page find `zelkTestControl`. */
export async function openControl(page: Page, address = '/'): Promise<void> {
  await page.goto(address)
  await page.waitForFunction(() => 'zelkTestControl' in globalThis)
}
