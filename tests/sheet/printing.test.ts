// A sheet on paper: what the browser prints, by command and without one.
import { PDFDocument } from '@cantoo/pdf-lib'
import { expect, test } from 'vitest'
import { startSheetSuite } from './sheet-suite'

const suite = startSheetSuite()

/**
 * Row 1 is the head, since r is 0 there; the 79 rows below it make the sheet longer than one page.
 */
const rows = Object.fromEntries(
  Array.from({ length: 80 }, (_, r) => [`A${r + 1}`, r ? `qator ${r + 1}` : 'Sarlavha']),
)
/**
 * Sixteen columns in a single row are too wide for an upright page, so this sheet is printed
 * lying.
 */
const wide = Object.fromEntries([...'ABCDEFGHIJKLMNOP'].map(column => [`${column}1`, column]))

test('all sheets go to paper in one job, each on its own, with the head on every page', async () => {
  const { page, keys } = await suite.sheet([
    { cells: rows, print: { titleRows: '1:1', land: false, footer: { c: '&P / &N' } } },
    { cells: wide },
    { cells: {} },
  ])
  await page.evaluate(() => {
    window.print = () => {}
  })
  await keys('Control+P', 'ArrowDown', 'Enter')
  // The pages are awaited as attached and not as visible, since they are meant for paper and need
  // not show on the screen.
  await page.waitForSelector('.paper-page', { state: 'attached' })
  const pages = await page.locator('.paper-page').allTextContents()
  // The 80 rows take two pages and the wide sheet one; the empty sheet adds none.
  expect(pages).toHaveLength(3)
  // The number of pages in the footer is that of the whole job, 3, though the sheet with this
  // footer fills only two of them.
  expect(pages.slice(0, 2).map(text => [text.includes('Sarlavha'), /\d \/ \d/.exec(text)?.[0]])).toEqual([
    [true, '1 / 3'],
    [true, '2 / 3'],
  ])
  const sizes = async () => {
    // The sizes must come from the styles of the page; otherwise one format would hold for the
    // whole PDF and nothing could lie beside pages that stand.
    const pdf = await PDFDocument.load(await page.pdf({ preferCSSPageSize: true }))
    return pdf.getPages().map(one => (one.getWidth() > one.getHeight() ? 'lies' : 'stands'))
  }
  // The first PDF uses up the job with all sheets, so these two calls can't change places.
  expect(await sizes()).toEqual(['stands', 'stands', 'lies'])
  // Afterwards a print that nobody asked the page for is that of the sheet in sight.
  expect(await sizes()).toEqual(['stands', 'stands'])
  expect(await page.locator('.paper-page').count()).toBe(0)
})

test('a title is printed whole that is longer than its table, but ends with a print area', async () => {
  const cells = { A1: 'Oʻzaro hisob-kitoblar solishtirma dalolatnomasi' }
  const { page, keys } = await suite.sheet([{ cells }, { cells, print: { area: 'A1:A1' } }])
  await page.evaluate(() => {
    window.print = () => {}
  })
  await keys('Control+P', 'ArrowDown', 'Enter')
  await page.waitForSelector('.paper-page', { state: 'attached' })
  const widths = await page
    .locator('.paper-cells')
    .evaluateAll(all => all.map(one => Number.parseFloat((one as HTMLElement).style.width)))
  // A precision of -2 allows a difference of less than 50, so the first width lies between 650 and
  // 750. With the print area it is that of column A alone, 80.
  expect(widths).toEqual([expect.closeTo(700, -2), 80])
})

test('a shell saves sheets that lie and stand as one PDF', async () => {
  const { page } = await suite.sheet([{ cells: { A1: 'tik' } }, { cells: wide }])
  // The page can't make a PDF of itself, so this function runs in the test process. The bytes go
  // back as plain numbers, because they have to be serialized on the way to the page.
  await page.exposeFunction('pdfOf', async (landscape: boolean) => [
    ...(await page.pdf({ format: 'A4', landscape })),
  ])
  await page.evaluate(() => {
    const shell = globalThis as unknown as {
      pdfOf(landscape: boolean): Promise<number[]>
      mavrenNative: unknown
      saved: number[]
    }
    // The shell has to be in place before the export command is given. It makes pages through
    // pdfOf and keeps the saved bytes in a global, where the test fetches them.
    shell.mavrenNative = {
      printToPDF: () => false,
      print: {
        pagePdf: async ({ landscape }: { landscape: boolean }) =>
          new Uint8Array(await shell.pdfOf(landscape)),
        savePdf: ({ data }: { data: Uint8Array }) => {
          shell.saved = [...data]
          return true
        },
      },
    }
    const { KelvaraSheetView: view } = globalThis as unknown as {
      KelvaraSheetView: { cmd(name: string): void }
    }
    view.cmd('exportPdf')
  })
  await page.locator('.menu .mi').last().click()
  await page.getByText('PDF saqlandi').waitFor()
  const saved = await page.evaluate(() => (globalThis as unknown as { saved: number[] }).saved)
  const pages = (await PDFDocument.load(new Uint8Array(saved))).getPages()
  // Both sheets are in the one saved file, in their order: the first page stands and the second
  // lies.
  expect(pages.map(one => one.getWidth() > one.getHeight())).toEqual([false, true])
})
