import { defineConfig } from '@playwright/test'
import { availableParallelism } from 'node:os'

import { findChromium } from './tools/chromium.mjs'

export default defineConfig({
  testDir: 'e2e',
  timeout: 120_000, // a busy machine takes its time
  expect: { timeout: 15_000 },
  fullyParallel: true,
  workers: Math.min(4, Math.ceil(availableParallelism() / 2)), // more would slow each other down
  reporter: 'list',
  use: {
    baseURL: `http://127.0.0.1:${process.env.TEST_PORT}`,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'en-US',
    launchOptions: { executablePath: findChromium() },
  },
  // a port of its own: on a fixed one, another copy's app could answer in place of this one's
  webServer: { command: 'node tools/serve.mjs dist/test', wait: { stdout: /Port (?<test_port>\d+)/ } },
})
