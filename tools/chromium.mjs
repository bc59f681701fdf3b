import { execSync } from 'node:child_process'

const search = 'command -v chromium || command -v chromium-browser || command -v google-chrome'
const find = () => {
  try {
    return execSync(search, { stdio: ['ignore', 'pipe', 'ignore'] })
      .toString()
      .trim()
  } catch {
    return undefined
  }
}

/** The browser for the tests: from the setting CHROMIUM, from PATH, or freshly installed where we may. */
export function findChromium() {
  const found = process.env.CHROMIUM ?? find()
  if (found != null) return found
  if (process.getuid?.() === 0) {
    try {
      execSync('apt-get update && apt-get install -y chromium', { stdio: 'inherit' })
    } catch {}
  }
  const installed = find()
  if (installed == null) throw new Error('The browser tests need Chromium: install it, or set CHROMIUM to its path.')
  return installed
}
