import { expect, test } from '@playwright/test'

import { button, signUp, skipLesson } from './signUp'
import { loginUiStringsDe } from '../login-ui/lib/locales/strings/de'
import { loginUiStringsEn } from '../login-ui/lib/locales/strings/en'
import { loginUiStringsRu } from '../login-ui/lib/locales/strings/ru'
import { guiStringsDe } from '../src/locales/strings/de'
import { guiStringsEn } from '../src/locales/strings/en'
import { guiStringsRu } from '../src/locales/strings/ru'

type Texts = Record<string, string>

/** From English words to those of another language. */
const pair = (english: Texts, table: Texts) => Object.entries(table).map(([key, text]) => [english[key], text] as const)

for (const [locale, appTable, loginTable] of [
  ['de-DE', guiStringsDe, loginUiStringsDe],
  ['ru-RU', guiStringsRu, loginUiStringsRu],
] as const) {
  test.describe(locale, () => {
    test.use({ locale, viewport: { width: 320, height: 640 } })

    test('nothing that has a translation shows in English', async ({ page }) => {
      const words = new Map([...pair(guiStringsEn, appTable), ...pair(loginUiStringsEn, { ...loginUiStringsEn, ...loginTable })])
      const say = (english: string) => words.get(english) ?? english

      await page.addInitScript(() => {
        const shown = new Set<string>()
        const look = () => {
          for (const text of document.body?.innerText.split('\n') ?? []) shown.add(text)
          requestAnimationFrame(look)
        }
        look()
        Object.assign(window, { shown })
      })
      await page.goto('/')
      await button(page, say('Create account')).click()
      await signUp(page, 'alice', say)
      await skipLesson(page)
      await button(page, say('Account')).click()
      await expect(button(page, say('Logout'))).toBeInViewport()

      const shown = await page.evaluate<string[]>('[...shown]')
      expect(shown).toContain(say('Account Confirmation'))
      const known = new Set(words.values())
      expect(shown.filter((text) => words.has(text) && !known.has(text))).toEqual([])
    })
  })
}
