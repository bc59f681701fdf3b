import { defineConfig } from '@playwright/test'

import { findChromium } from './tools/chromium.mjs'

const port = Number(process.env.PORT ?? 8177)

export default defineConfig({
  testDir: 'e2e',
  timeout: 120_000, // a busy machine takes its time
  expect: { timeout: 15_000 },
  fullyParallel: true,
  workers: 4,
  reporter: 'list',
  use: {
    baseURL: `http://127.0.0.1:${port}`,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'en-US',
    launchOptions: { executablePath: findChromium() },
  },
  webServer: { command: `node tools/serve.mjs dist/test ${port}`, port, reuseExistingServer: process.env.CI == null },
})
