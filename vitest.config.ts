// Three kinds of tests: *.test.ts in Node, *.browser.test.ts in Chromium, tests/ against the built pages.
import { playwright } from '@vitest/browser-playwright'
import { defineConfig } from 'vitest/config'
import { findBrowser } from './tools/setup.js'

const executablePath = await findBrowser()
process.env.KELVARA_BROWSER = executablePath

export default defineConfig({
  define: { __CHANNEL__: '"app"' },
  test: {
    // A busy machine is slow, not wrong.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    projects: [
      {
        extends: true,
        test: {
          name: 'node',
          include: ['src/**/*.test.ts', 'tools/**/*.test.ts'],
          exclude: ['**/*.browser.test.ts'],
        },
      },
      {
        extends: true,
        // Found only when a test imports them, they would load the others anew.
        optimizeDeps: {
          include: [
            '@cantoo/pdf-lib',
            'pdfjs-dist/legacy/build/pdf.mjs',
            'pdfjs-dist/legacy/build/pdf.worker.mjs',
          ],
        },
        test: {
          name: 'browser',
          include: ['src/**/*.browser.test.ts'],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({ launchOptions: { executablePath } }),
            instances: [{ browser: 'chromium' }],
          },
        },
      },
      {
        extends: true,
        test: {
          name: 'pages',
          include: ['tests/**/*.test.ts'],
          testTimeout: 90_000,
        },
      },
    ],
  },
})
