// What all roads need: each runs in every browser that is there, on a page with an empty store.
import { afterAll, beforeAll, describe } from 'vitest'
import { serve } from '../../tools/serve.js'
import { distFolder } from '../suite'
import { startChromium } from './chromium'
import type { Engine } from './engine'
import { startFirefox } from './firefox'
import { createPage, type Page } from './page'
import { startWebKit } from './webkit'

/**
 * The paths of the browsers' programs come as JSON. If the variable is unset, the list below stays
 * empty and no road runs.
 */
const programs: { firefox?: string; webkit?: { driver: string; browser: string }; chromium?: string } =
  JSON.parse(process.env.KELVARA_BROWSERS ?? '{}')
const { firefox, webkit, chromium } = programs
const browsers: [string, () => Promise<Engine>][] = []
if (firefox) browsers.push(['Firefox', () => startFirefox(firefox)])
if (webkit) browsers.push(['WebKit', () => startWebKit(webkit.driver, webkit.browser)])
if (chromium) browsers.push(['Chromium', () => startChromium(chromium)])

/** Runs roads in one browser after the other; the page opens before the first. */
export function inEachBrowser(roads: (page: Page, browser: string) => void): void {
  describe.each(browsers)('%s', (name, start) => {
    // Tests are collected before any browser has started, so the roads get an empty object that
    // `beforeAll` fills in place. They must read its methods inside their tests, not while they
    // are being set up.
    const page = {} as Page
    let engine: Engine | undefined
    let server: Awaited<ReturnType<typeof serve>> | undefined

    beforeAll(async () => {
      server = await serve(distFolder)
      engine = await start()
      Object.assign(page, createPage(engine, server.address))
      // A store belongs to the address of a site, so something from the server has to be open
      // before it can be written. A style sheet will do, and runs no script that might read the
      // settings too early.
      await page.open('fonts/fonts.css')
      await page.run(() => {
        localStorage.setItem('kelvara.lang', 'uz')
        localStorage.setItem('mavren.vivuSuggest', '0')
      })
    })
    afterAll(async () => {
      // Either may be missing if `beforeAll` failed halfway.
      await engine?.close()
      server?.close()
    })
    roads(page, name)
  })
}

/** Files that the page offers for download are kept in it. */
export const keepDownloads = () => {
  // Runs in the page as bare text, so all it needs stands inside it. Without `showSaveFilePicker`,
  // a page that asks for it has to offer a link instead.
  const kept = Object.assign(window, { kept: new Map<string, Blob>(), showSaveFilePicker: undefined }).kept
  const addressOf = URL.createObjectURL
  // Blobs are kept by address, so they can still be read if the page revokes the address.
  URL.createObjectURL = blob => {
    const address = addressOf(blob)
    if (blob instanceof Blob) kept.set(address, blob)
    return address
  }
  document.addEventListener('click', event => {
    const link = event.target
    if (!(link instanceof HTMLAnchorElement && link.download)) return
    // The browser's own download is stopped. The blob is read as a data URL, and what follows the
    // comma, its base64, goes to `saved`.
    event.preventDefault()
    const blob = kept.get(link.href)
    const reader = new FileReader()
    reader.onload = () => Object.assign(window, { saved: String(reader.result).split(',')[1] })
    if (blob) reader.readAsDataURL(blob)
  })
}
/**
 * Needs keepDownloads to have run on the same page before the file was offered; opening another
 * page loses both.
 */
export const savedFile = async (page: Page) =>
  Buffer.from(await page.until(() => (window as unknown as { saved?: string }).saved), 'base64')

/** The document as text and elements, without what only the screen needs. */
export const written = (page: Page) =>
  page.run(() =>
    (document.querySelector('#editor')?.innerHTML ?? '')
      .replace(/<span class="tab"[^>]*>/g, '<span>')
      .replace(/<sup [^>]*>/g, '<sup>')
      .replace(/<div class="notes.*/, '')
      .replaceAll('&nbsp;', ' '),
  )
export const rest = () => new Promise(resolve => setTimeout(resolve, 700))

export const write = async (page: Page) => {
  await page.open('doc.html?new=1')
  await page.click('#editor')
}
