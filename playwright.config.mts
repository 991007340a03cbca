import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/setup.mjs'

const port = Number(process.env.PORT ?? 4173)

export default defineConfig({
  testDir: 'tests/e2e',
  globalSetup: './tests/e2e/seeded-profile.ts',
  // a test that passes waits for neither, however slow the machine
  timeout: 900_000,
  expect: { timeout: 120_000 },
  fullyParallel: true,
  workers: 4,
  forbidOnly: !!process.env.CI,
  // `npm test` names the tests that needed it
  retries: 1,
  reporter: [['list'], ['json', { outputFile: '.cache/reports/browser.json' }]],
  use: {
    actionTimeout: 120_000,
    navigationTimeout: 120_000,
    baseURL: `http://localhost:${port}`,
    viewport: { width: 390, height: 844 },
    launchOptions: {
      executablePath: await findChromium(),
      // without a language that the machine has, it finds no files in a folder with a Chinese name
      env: { ...process.env, LC_ALL: 'C.UTF-8' },
      // the names by which the build for tests knows the server
      args: [`--host-resolver-rules=MAP *.kavlo.test 127.0.0.1:${port}`],
    },
    // costs a third of the time
    trace: 'on-first-retry',
  },
  webServer: {
    command: `tsx tests/server/app.ts ${process.env.DIST ?? 'dist/web'} ${port}`,
    port,
    reuseExistingServer: false,
  },
})
