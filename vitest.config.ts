// Three kinds of tests: *.test.ts in Node, *.browser.test.ts in Chromium, tests/ against the built pages.
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { playwright } from '@vitest/browser-playwright'
import { defineConfig } from 'vitest/config'
import { findBrowser, root } from './tools/setup.js'

const executablePath = await findBrowser()
process.env.KELVARA_BROWSER = executablePath

/** Tests in Node that put something else in the place of a module, which no other file may get. */
const withStandIns = readdirSync(join(root, 'src'), { recursive: true, encoding: 'utf8' })
  .filter(name => /(?<!\.browser)\.test\.ts$/.test(name))
  .map(name => `src/${name.replaceAll('\\', '/')}`)
  .filter(path => readFileSync(join(root, path), 'utf8').includes('vi.mock('))

export default defineConfig({
  define: { __CHANNEL__: '"app"' },
  test: {
    // A busy machine is slow, not wrong.
    testTimeout: 60_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 15_000 } },
    projects: [
      {
        extends: true,
        test: {
          name: 'node',
          include: ['src/**/*.test.ts', 'tools/**/*.test.ts'],
          exclude: ['**/*.browser.test.ts', ...withStandIns],
          // Files share the modules that they load: most of the time went into loading them anew.
          isolate: false,
          setupFiles: ['tools/fresh-file.ts'],
        },
      },
      {
        extends: true,
        test: { name: 'stand-ins', include: withStandIns },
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
