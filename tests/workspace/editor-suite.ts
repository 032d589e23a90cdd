// Builds the small editor of page/ into a folder of its own and opens it like the pages of the suite.
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { build } from 'vite'
import { afterAll, beforeAll } from 'vitest'
import { type OpenOptions, type Suite, startSuite } from '../suite'
import type { Kit } from './page/editor'

declare global {
  interface Window {
    kit: Kit
  }
}

export interface EditorSuite extends Suite {
  /** Opens the editor and waits until its document is loaded. */
  editor(query?: string, options?: OpenOptions): Promise<Page>
}

const page = `<!doctype html><html lang="uz-Latn"><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<link rel="icon" href="data:,"><link rel="stylesheet" href="editor.css"><script>localStorage['kelvara.perf'] = 'oddiy'</script><body class="theme-doc"><script src="editor.js"></script>`

export function startEditorSuite(): EditorSuite {
  const folder = mkdtempSync(join(tmpdir(), 'kelvara-editor-'))
  const suite = startSuite(folder)
  beforeAll(async () => {
    const result = await build({
      configFile: false,
      logLevel: 'warn',
      define: { __CHANNEL__: '"app"' },
      build: {
        write: false,
        cssCodeSplit: false,
        rolldownOptions: {
          checks: { emptyImportMeta: false },
          input: join(import.meta.dirname, 'page/editor.ts'),
          output: { format: 'iife', entryFileNames: 'editor.js', assetFileNames: 'editor[extname]' },
        },
      },
    })
    for (const file of [result].flat().flatMap(one => ('output' in one ? one.output : [])))
      writeFileSync(join(folder, file.fileName), file.type === 'chunk' ? file.code : file.source)
    for (const name of ['doc.html', 'sheet.html', 'index.html']) writeFileSync(join(folder, name), page)
  })
  afterAll(() => rmSync(folder, { recursive: true }))
  return {
    ...suite,
    async editor(query = '', options) {
      const opened = await suite.open(`doc.html${query}`, options)
      await ready(opened)
      return opened
    },
  }
}

/** Another window on the same documents. */
export async function sibling(page: Page, address = page.url()): Promise<Page> {
  const other = await page.context().newPage()
  await other.goto(address)
  return other
}

/** The browser kills the page's process, as a power cut would. */
export async function crash(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page)
  const crashed = page.waitForEvent('crash')
  session.send('Page.crash').catch(() => {}) // It never answers.
  await crashed
}

/** The page's document is loaded. */
export const ready = (page: Page): Promise<void> => page.evaluate(() => window.kit.loaded)

/** Waits until the title bar shows the save status. */
export async function status(page: Page, text: string): Promise<void> {
  await page.waitForFunction(wanted => document.querySelector('#saveStatus')?.textContent === wanted, text)
}
