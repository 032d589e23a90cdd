// PDF files from the home screen to the saved file and back.
import { readFileSync } from 'node:fs'
import { pathToFileURL } from 'node:url'
import { PDFDocument } from '@cantoo/pdf-lib'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { decryptPdf } from '../../src/pdf/crypt/decrypt'
import { encryptPdf } from '../../src/pdf/crypt/encrypt'
import { EVERYTHING } from '../../src/pdf/crypt/permissions'
import type { DocumentStore } from '../../src/workspace/store/documents'
import { distFolder, startSuite } from '../suite'
import { drop, pdf } from './files'

/**
 * Drives the built app with PDF files made on the spot: a test drops one on the home page, works
 * with it on the PDF screen, and mostly judges by the bytes that come out. Downloads and printed
 * pages are loaded again with the PDF library, so the result is checked apart from what the screen
 * says. The crash test also looks into the app's own store from a second page. The helpers wait
 * for the page count or the text layer, because opening and drawing take time.
 */
declare const window: Window & { Store: DocumentStore }

const suite = startSuite()
/** Files are downloaded: there is no dialog to answer. */
const before = () => Object.assign(window, { showSaveFilePicker: undefined })

const pages = (page: Page, count: number) => page.getByText(`/ ${count}`, { exact: true }).waitFor()
const drawn = (page: Page) => page.locator('.textLayer').first().waitFor()

/**
 * Saves with the keyboard and reads the download back from the disk. The wait is set up before the
 * key is pressed, so a quick download isn't missed.
 */
async function saved(page: Page): Promise<Uint8Array> {
  const download = page.waitForEvent('download')
  await page.keyboard.press('Control+s')
  return new Uint8Array(readFileSync(await (await download).path()))
}

test('a protected file is searched, joined with another, taken back and saved under both its passwords', async () => {
  // The two passwords differ and copying is forbidden, so the saved file can be tried with each
  // password in turn.
  const lock = { user: 'oʻquvchi', owner: 'egasi', permissions: { ...EVERYTHING, copy: false } }
  const contract = await encryptPdf(await pdf(['To‘lov haqida']), lock)
  const page = await suite.open('index.html', { before })
  await drop(page, contract, 'shartnoma.pdf')
  const password = page.locator('.modal').getByLabel('Parol', { exact: true })
  // A wrong password comes first: the dialog has to stay and ask again, and the same field is then
  // filled anew.
  await password.fill('boshqa')
  await page.keyboard.press('Enter')
  await page.getByText('Parol notoʻgʻri. Qaytadan kiriting:').waitFor()
  await password.fill('egasi')
  await page.keyboard.press('Enter')
  await drawn(page)

  await page.keyboard.press('Control+f')
  // The page has `To‘lov` with a curly apostrophe and a capital; the search is typed with neither
  // and must still find it.
  await page.keyboard.type("to'lov")
  await page.getByText('1 / 1', { exact: true }).waitFor()
  expect(await page.locator('.found.current').count()).toBe(1)
  await page.keyboard.press('Escape')

  const append = async () => {
    await drop(page, await pdf(['Ilova']), 'ilova.pdf')
    await page.getByText('Shu PDFʼga qoʻshish').click()
    await pages(page, 2)
  }
  // Joined, undone and joined again. After the undo there is one page and the status is empty, so
  // going back to the opened state counts as having nothing to save.
  await append()
  await page.keyboard.press('Control+z')
  await pages(page, 1)
  expect(await page.textContent('#saveStatus')).toBe('')
  await append()

  const bytes = await saved(page)
  // Two pages under either password: the lock of the first file covers the joined one. If a
  // password doesn't open it, `plain` is empty and the comparison with 2 fails.
  for (const one of [lock.user, lock.owner]) {
    const plain = await decryptPdf(bytes, one)
    expect(plain && (await PDFDocument.load(plain)).getPageCount()).toBe(2)
  }
  await page.getByText('PDF saqlandi').waitFor()
  expect(await page.textContent('#saveStatus')).toBe('')
})

test('what was typed into a form survives a crash and a zoom, and stands in the saved file', async () => {
  const page = await suite.open('index.html', { before })
  await drop(page, await pdf(['Ariza'], 'ism'), 'ariza.pdf')
  const field = page.locator('.annotationLayer input')
  // The field starts with the text `Eski`, so the new name can only come from what is typed here.
  await field.fill('Gʻani Oʻktamov')
  await page.getByText('Saqlanmagan', { exact: true }).waitFor()
  // A second page of the same context shares its storage, so the store can be read without
  // disturbing the page with the form.
  const home = await page.context().newPage()
  await home.goto(suite.address('index.html'))
  const pending = () =>
    home.evaluate(async () => {
      const [item] = await window.Store.list()
      const record = item && (await window.Store.get(item.id, 'pdf'))
      return Boolean(record?.pending)
    })
  // The pending changes reach the store some time after the typing. Reloading before that would
  // leave nothing to restore.
  await expect.poll(pending, { timeout: 20_000 }).toBe(true)
  await home.close()
  await page.bringToFront()
  await page.reload()
  await page.getByText('Oldingi safar saqlanmagan oʻzgarishlar tiklandi').waitFor()
  // The zoom comes after the restore, and the field has to show the restored value once it is
  // through.
  await page.keyboard.press('Control+9')
  await expect.poll(() => field.inputValue()).toBe('Gʻani Oʻktamov')

  const form = (await PDFDocument.load(await saved(page))).getForm()
  expect(form.getTextField('ism').getText()).toBe('Gʻani Oʻktamov')
  await expect.poll(() => page.textContent('#saveStatus')).toBe('')
})

test('every page is printed, on paper of its own size', async () => {
  const page = await suite.open('index.html', {
    // `print` only leaves a mark on the body here. The mark says that the pages are ready for
    // paper, and `page.pdf` then takes the place of the printer.
    before: () => Object.assign(window, { print: () => document.body.classList.add('printing') }),
  })
  const sheets = await PDFDocument.load(await pdf(['Tik', 'Yotiq']))
  // One upright and one wide page: a single paper size for both would show up in the result.
  sheets.getPage(1).setSize(500, 200)
  await drop(page, await sheets.save(), 'varaqlar.pdf')
  await drawn(page)
  await page.keyboard.press('Control+p')
  await page.locator('body.printing').waitFor()
  // `preferCSSPageSize` lets the paper follow the sizes in the page's styles instead of a fixed
  // format. The sizes are rounded below because the conversion leaves fractions.
  const printed = await PDFDocument.load(await page.pdf({ preferCSSPageSize: true }))
  const sizes = printed.getPages().map(sheet => [sheet.getWidth(), sheet.getHeight()].map(Math.round))
  expect(sizes).toEqual([
    [300, 400],
    [500, 200],
  ])
})

test('a PDF opens and draws in pages that were opened from the disk', async () => {
  // The pages come from a `file:` address and not from the suite, so the language is set by hand
  // before any script runs, and the context is closed by hand.
  const context = await suite.browser().newContext()
  await context.addInitScript(() => localStorage.setItem('kelvara.lang', 'uz'))
  const page = await context.newPage()
  await page.goto(pathToFileURL(`${distFolder}/index.html`).href)
  await drop(page, await pdf(['Salom']), 'salom.pdf')
  await drawn(page)
  expect(await page.textContent('.textLayer')).toBe('Salom')
  await context.close()
})

test('a file that is no PDF says so, and the way home stays open', async () => {
  const page = await suite.open('index.html', { expected: /./ })
  // The file has the header of a PDF and nothing usable after it, so a check of the first bytes
  // alone wouldn't catch it.
  await drop(page, new TextEncoder().encode('%PDF-1.7\nyarmi'), 'yarim.pdf')
  await page.getByText('PDF faylni ochib boʻlmadi: fayl buzilgan yoki PDF emas.').waitFor()
  await page.click('.titlebar .home')
  await page.waitForURL(/index\.html/)
})
