// The built suite in a real browser: each test gets a page of its own with an empty store.
import { resolve } from 'node:path'
import {
  type Browser,
  type BrowserContext,
  type BrowserContextOptions,
  chromium,
  type Page,
} from 'playwright-core'
import { afterAll, beforeAll, expect } from 'vitest'
import { serve } from '../tools/serve.js'
import { findBrowser, root } from '../tools/setup.js'

export const distFolder = resolve(root, process.env.KELVARA_DIST ?? 'dist')

export interface Suite {
  /** The address of a page such as "doc.html?new=1". */
  address(path: string): string
  browser(): Browser
  /** Opens a page as a user who has chosen the language; any error in the console fails the test. */
  open(path: string, options?: OpenOptions): Promise<Page>
}

export interface OpenOptions extends BrowserContextOptions {
  language?: 'uz' | 'ru' | 'en' | null
  /** Runs in the page before its scripts, for stand-ins of the outside shells. */
  before?: string | (() => void)
  /** Readies the context before the page opens, as `install` of a stand-in does. */
  prepare?: (context: BrowserContext) => Promise<unknown>
  /** Errors in the console that the test brings about. */
  expected?: RegExp
}

/** Starts the server and the browser for one test file; `folder` holds the pages. */
export function startSuite(folder = distFolder): Suite {
  let browser: Browser
  let server: Awaited<ReturnType<typeof serve>>
  const problems: string[] = []

  beforeAll(async () => {
    server = await serve(folder)
    browser = await chromium.launch({ executablePath: await findBrowser() })
  })
  afterAll(async () => {
    await browser?.close()
    server?.close()
    expect(problems).toEqual([])
  })

  const address = (path: string) => new URL(path, server.address).href
  return {
    address,
    browser: () => browser,
    async open(path, { language = 'uz', before, prepare, expected, ...options } = {}) {
      const context = await browser.newContext({ viewport: { width: 1280, height: 800 }, ...options })
      if (language) await context.addInitScript(code => localStorage.setItem('kelvara.lang', code), language)
      // The outside text service is not asked for corrections.
      await context.addInitScript(() => localStorage.setItem('mavren.vivuSuggest', '0'))
      // The suite has been introduced on this phone.
      await context.addInitScript(() => localStorage.setItem('kelvara.m.onboarded', '1'))
      if (before) await context.addInitScript(before)
      await prepare?.(context)
      const page = await context.newPage()
      page.on('pageerror', error => {
        const text = error.stack || error.message || String(error)
        if (!expected?.test(text)) problems.push(`${path}: ${text}`)
      })
      page.on('console', message => {
        if (message.type() === 'error' && !expected?.test(message.text()))
          problems.push(`${path}: ${message.text()}`)
      })
      await page.goto(address(path))
      return page
    },
  }
}
