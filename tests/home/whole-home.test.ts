// What the home screen shows when every screen, a cloud drive and the official samples are there.
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { build } from 'vite'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { startSuite } from '../suite'
import type { Kit } from './page/whole-home'

/**
 * Bundles the home page with a test kit into one script, puts it in a temporary folder and drives
 * it there in a browser. The folder also gets nearly empty `doc`, `sheet`, `slides` and `pdf`
 * pages, so an action on the home page can navigate for real. A test then checks the address that
 * was reached or, where the stored record matters, returns to the home page and reads it through
 * `window.kit`. The folder and the suite are shared, and `beforeAll` has to finish before a page
 * can open.
 */
declare const window: Window & { kit: Kit }

const folder = mkdtempSync(join(tmpdir(), 'kelvara-home-'))
const suite = startSuite(folder)
const home = 'index.html'
const head = '<!doctype html><meta charset="utf-8"><link rel="icon" href="data:,">'

beforeAll(async () => {
  const result = await build({
    configFile: false,
    logLevel: 'warn',
    define: { __CHANNEL__: '"app"' },
    resolve: {
      alias: [{ find: /^.*\/screens$/, replacement: join(import.meta.dirname, 'page/all-screens.ts') }],
    },
    build: {
      write: false,
      rolldownOptions: {
        checks: { emptyImportMeta: false },
        input: join(import.meta.dirname, 'page/whole-home.ts'),
        output: { format: 'iife', entryFileNames: 'home.js' },
      },
    },
  })
  // The build may give one result, an array of them or a watcher: `flat` evens out the first two
  // and the `output` check drops the third. Nothing is on the disk yet because of `write: false`,
  // so the code of the chunk is written here.
  for (const file of [result].flat().flatMap(one => ('output' in one ? one.output : [])))
    if (file.type === 'chunk') writeFileSync(join(folder, 'home.js'), file.code)
  // The script stands inside the body, so `document.body` and its theme class exist by the time it
  // runs.
  writeFileSync(join(folder, home), `${head}<body class="theme-home"><script src="home.js"></script>`)
  for (const name of ['doc', 'sheet', 'slides', 'pdf']) writeFileSync(join(folder, `${name}.html`), head)
})
afterAll(() => rmSync(folder, { recursive: true }))

/**
 * No pictures are copied to the folder, so each test names the message of a failed load as
 * expected.
 */
const missingPictures = /Failed to load resource/
const open = (query = '') => suite.open(home + query, { expected: missingPictures })
const names = (page: Page, list: string) => page.locator(`${list} .ri-name`).allTextContents()

test('a PDF tool hands its files over in their order', async () => {
  const page = await open()
  // The wait starts before the click, or the event could pass unnoticed.
  const chooser = page.waitForEvent('filechooser')
  await page.click('[data-pdf="merge"]')
  // The names are given against the alphabet, so a sorted list would fail the test. Each file
  // holds its own name, which makes 5 bytes for `b.pdf`.
  await (await chooser).setFiles(
    ['b.pdf', 'a.pdf'].map(name => ({ name, mimeType: 'application/pdf', buffer: Buffer.from(name) })),
  )
  await page.waitForURL(/pdf\.html\?id=/)
  const id = new URL(page.url()).searchParams.get('id') ?? ''
  // The `pdf.html` of this folder has no script and so no `kit`; the store is read from the home
  // page.
  await page.goto(suite.address(home))
  const record = await page.evaluate(async key => {
    const { name, toolInput } = (await window.kit.Store.get(key, 'pdf')) ?? {}
    const { kind, files = [] } = toolInput ?? {}
    return [name, kind, ...files.map(file => `${file.name} ${file.data.byteLength}`)]
  }, id)
  expect(record).toEqual(['Birlashtirilgan PDF', 'merge', 'b.pdf 5', 'a.pdf 5'])
})

test('a PDF opens for signing', async () => {
  const page = await open()
  // Without this function the page asks through a file input, and Playwright can answer that.
  await page.evaluate(() => Object.assign(window, { showOpenFilePicker: undefined }))
  const chooser = page.waitForEvent('filechooser')
  await page.click('[data-pdf="sign"]')
  await (await chooser).setFiles({
    name: 'a.pdf',
    mimeType: 'application/pdf',
    buffer: Buffer.from('%PDF-1.7\n'),
  })
  await page.waitForURL(/pdf\.html\?id=\w+&then=sign$/)
})

test('the shortcut to open a PDF asks once: a reload has an address that asks for nothing', async () => {
  const page = await suite.open(`${home}?pdf=open`, {
    expected: missingPictures,
    before: () =>
      Object.assign(window, {
        // Acts like a picker that the user closes: it rejects with `AbortError`. The mark on the
        // body is how the test learns that the page has asked.
        showOpenFilePicker() {
          document.body.dataset.asked = 'yes'
          return Promise.reject(new DOMException('', 'AbortError'))
        },
      }),
  })
  // The address is read only after the question, since before it the query may still be there.
  await page.locator('body[data-asked]').waitFor()
  expect(new URL(page.url()).search).toBe('')
})

test('the drive lists what the suite put there; a file opens as a document of its own', async () => {
  const page = await open()
  expect(await page.isHidden('#driveWrap')).toBe(true)
  // `signIn` takes an error as well as a list of files. The tags in the message must come out as
  // plain letters: parsed as markup, they would be gone from the text that is looked for.
  await page.evaluate(() => window.kit.signIn(new Error('<b>500</b>')))
  await page.getByText('Drive fayllarini olib boʻlmadi: <b>500</b>').waitFor()

  const modifiedTime = '2026-03-05T10:00:00Z'
  // Of the three names the picture is left out, and `Reja.DOCX` shows that capitals in the
  // extension don't matter.
  await page.evaluate(
    files => window.kit.signIn(files),
    ['Reja.DOCX', 'foto.jpg', 'Narx.csv'].map(name => ({ id: `g-${name}`, name, modifiedTime })),
  )
  await page.getByText('Narx', { exact: true }).waitFor()
  expect(await names(page, '#driveList')).toEqual(['Reja', 'Narx'])
  await page.getByText('Narx', { exact: true }).click()
  await page.waitForURL(/sheet\.html\?id=/)
  await page.goto(suite.address(home))
  const [item] = await page.evaluate(() => window.kit.Store.list())
  const record = await page.evaluate(id => window.kit.Store.get(id), item?.id ?? '')
  expect(record).toMatchObject({ name: 'Narx', importExt: 'csv', driveId: 'g-Narx.csv', handle: null })
})

test('official samples are found whatever the apostrophe, and keep their language', async () => {
  const page = await open()
  const rows = page.locator('#namunaList .recent-item')
  // `count` doesn't wait, so the tenth row is awaited first.
  await rows.nth(9).waitFor()
  expect(await rows.count()).toBe(10)
  // Typed with a straight apostrophe and other capitals than the title has, and still one row is
  // found.
  await page.fill('#namunaFilter', "O'QUV jadvali 11")
  expect(await names(page, '#namunaList')).toEqual(['Oʻquv jadvali 11'])
  await page.fill('#namunaFilter', '')

  await page.getByRole('button', { name: 'Excel jadvallar' }).click()
  expect(await rows.count()).toBe(6)
  // The Russian samples have no such category: all are shown.
  await page.getByRole('button', { name: 'Рус' }).press('Enter')
  expect(await names(page, '#namunaList')).toEqual(['Заявление'])
  // Focus stays on the language button after the list has changed, so a keyboard user keeps their
  // place.
  expect(await page.evaluate(() => document.activeElement?.textContent)).toBe('Рус')
  // After the reload the first row is the Russian sample, so the chosen language was kept. The
  // space key opens it, and `%3A` in the address is an encoded colon.
  await page.reload()
  await rows.first().press(' ')
  await page.waitForURL(/doc\.html\?tpl=n%3Aru-zayavlenie$/)
})
