import { chromium } from '@playwright/test'
import { execSync } from 'node:child_process'
import { existsSync } from 'node:fs'

const search = 'command -v chromium || command -v chromium-browser || command -v google-chrome'
const find = () => {
  try {
    return execSync(search, { stdio: ['ignore', 'pipe', 'ignore'] })
      .toString()
      .trim()
  } catch {
    const own = chromium.executablePath() // where Playwright installs it
    return existsSync(own) ? own : undefined
  }
}

/** The browser for the tests: from the setting CHROMIUM, from PATH, or freshly installed, by Debian where we may. */
export function findChromium() {
  let found = process.env.CHROMIUM ?? find()
  const installers = ['npx playwright install --no-shell chromium']
  if (process.getuid?.() === 0) installers.unshift('apt-get update && apt-get install -y chromium')
  for (const installer of installers) {
    if (found != null) break
    try {
      execSync(installer, { stdio: 'inherit' })
    } catch {}
    found = find()
  }
  if (found == null) throw new Error('The browser tests need Chromium: install it, or set CHROMIUM to its path.')
  return found
}
