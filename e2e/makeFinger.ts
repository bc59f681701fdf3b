import type { Page } from '@playwright/test'

/** Playwright's own touchscreen can only tap. */
export async function makeFinger(page: Page) {
  const session = await page.context().newCDPSession(page)
  return (type: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel', point?: { x: number; y: number }) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: point == null ? [] : [point] })
}
