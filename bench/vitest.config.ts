// Benchmarks are checks of ratios, run by hand and one at a time: *.bench.ts in Node,
// *.browser.bench.ts in Chromium, *.page.bench.ts in Node against the built pages.
import { playwright } from '@vitest/browser-playwright'
import { defineConfig } from 'vitest/config'
import { findBrowser } from '../tools/setup.js'

const executablePath = await findBrowser()
process.env.KELVARA_BROWSER = executablePath
const patient = { testTimeout: 600_000, hookTimeout: 120_000, fileParallelism: false }

export default defineConfig({
  define: { __CHANNEL__: '"app"' },
  test: {
    root: new URL('..', import.meta.url).pathname,
    projects: [
      {
        extends: true,
        test: {
          name: 'node',
          include: ['bench/**/*.bench.ts'],
          exclude: ['bench/**/*.browser.bench.ts'],
          execArgv: ['--expose-gc'],
          ...patient,
        },
      },
      {
        extends: true,
        test: {
          name: 'browser',
          include: ['bench/**/*.browser.bench.ts'],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({ launchOptions: { executablePath } }),
            instances: [{ browser: 'chromium' }],
          },
          ...patient,
        },
      },
    ],
  },
})
