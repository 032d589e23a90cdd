// Slides on paper and as files, through real PDFs and a shell's disk.
import { execFileSync, spawnSync } from 'node:child_process'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { makeSlide, newDeck } from '../../src/deck/new-slide'
import type { PublishedCommands } from '../../src/editor/commands'
import type { NativeBridge } from '../../src/shell/base/native'
import { readZip } from '../../src/shell/zip/read'
import { writePptx } from '../../src/slideformats/pptx/write/write-pptx'
import { openFromHome } from '../stand-ins/open-file'
import { desktopShell } from '../stand-ins/shells'
import { startSuite } from '../suite'

const suite = startSuite()
/**
 * `error` is set when the program can't be started at all, so a machine without pdftotext skips
 * the print test instead of failing it.
 */
const canReadPdf = spawnSync('pdftotext', ['-v']).error === undefined

/** Eight slides called S1 to S8 with notes N1 to N8. The second is hidden. */
async function lesson(): Promise<Uint8Array> {
  const deck = newDeck()
  deck.slides = Array.from({ length: 8 }, (_, at) => ({
    ...makeSlide(deck, 'content', [`S${at + 1}`]),
    ...{ notes: `N${at + 1}`, hidden: at === 1 },
  }))
  return (await writePptx(deck)).bytes
}

/** What stands on each sheet. */
async function printed(page: Page, mode: string): Promise<string[]> {
  await page.keyboard.press('Control+p')
  await page.getByRole('menuitem', { name: mode }).click()
  // The flag is set by the `print` that the test puts in place of the browser's. It is deleted
  // after the PDF is made, or the next call would go on at once, before its own sheets are laid
  // out.
  await page.waitForFunction(() => document.body.dataset.printed)
  const pdf = await page.pdf({ preferCSSPageSize: true })
  await page.evaluate(() => {
    delete document.body.dataset.printed
    // The replaced `print` fires no events, so the page has to be told by hand that printing is
    // over.
    dispatchEvent(new Event('afterprint'))
  })
  const text = execFileSync('pdftotext', ['-', '-'], { input: pdf }).toString()
  // pdftotext ends every page with a form feed, so the last piece is empty and is cut off. Two
  // pages "S1 N1" and "S3 N3" split into three pieces and come back as two strings.
  return text
    .split('\f')
    .slice(0, -1)
    .map(sheet => (sheet.match(/[SN]\d/g) ?? []).join(' '))
}

test.runIf(canReadPdf)('slides, notes and handouts print without hidden slides', async () => {
  const shell = desktopShell()
  const page = await openFromHome(suite, shell, 'dars.pptx', await lesson())
  await page.waitForSelector('.slides-desk:not([inert]) .thumb')
  await page.evaluate(() => {
    window.print = () => {
      document.body.dataset.printed = 'yes'
    }
  })
  expect(await printed(page, 'Slaydlar')).toEqual(['S1', 'S3', 'S4', 'S5', 'S6', 'S7', 'S8'])
  expect(await printed(page, 'Eslatmali sahifalar')).toEqual([1, 3, 4, 5, 6, 7, 8].map(n => `S${n} N${n}`))
  // Seven slides are left without the hidden one: six fill the first sheet and S8 goes alone on
  // the second.
  expect(await printed(page, 'Tarqatma: 6 tadan')).toEqual(['S1 S3 S4 S5 S6 S7', 'S8'])
})

test('a desktop makes the PDF from pages of the slides, and tells of it only when it was saved', async () => {
  const page = await openFromHome(suite, desktopShell(), 'dars.pptx', await lesson())
  await page.waitForSelector('.slides-desk:not([inert]) .thumb')
  const exportPdf = (saved: boolean) =>
    page.evaluate(async answer => {
      const { KelvaraCommands, mavrenNative } = window as unknown as {
        KelvaraCommands: PublishedCommands
        mavrenNative: NativeBridge
      }
      let asked = {}
      mavrenNative.printToPDF = async options => {
        // The sheets are counted during the call, because they are taken out of the page again
        // before the export ends.
        asked = { ...options, pages: document.querySelectorAll('.paper').length }
        return answer
      }
      await KelvaraCommands.run('exportPdf')
      return asked
    }, saved)
  const told = page.getByText('PDF saqlandi')
  // Eight slides less the hidden one make 7 pages, and 190,500 microns are 7.5 inches of 25,400
  // each.
  expect(await exportPdf(false)).toMatchObject({
    ...{ name: 'dars.pdf', landscape: true, pages: 7, heightMicrons: 190_500 },
  })
  expect([await told.count(), await page.locator('.paper').count()]).toEqual([0, 0])
  await exportPdf(true)
  // Read without waiting: the message must already stand when the command resolves.
  expect(await told.count()).toBe(1)
})

test('all slides go out as pictures, and only a saved file is told of', async () => {
  const shell = desktopShell()
  const page = await openFromHome(suite, shell, 'dars.pptx', await lesson())
  await page.waitForSelector('.slides-desk:not([inert]) .thumb')
  const exportAll = () =>
    page.evaluate(() => {
      const { KelvaraCommands } = window as unknown as { KelvaraCommands: PublishedCommands }
      return KelvaraCommands.run('exportPngs')
    })
  // In this mood the shell answers every call with null, as a closed dialog does, and nothing
  // reaches its disk.
  shell.mood = 'cancelled'
  await exportAll()
  expect(await page.getByText('Rasm saqlandi').count()).toBe(0)
  shell.mood = 'works'
  await exportAll()
  await page.getByText('Rasm saqlandi').waitFor()
  const parts = await readZip(shell.files.get('C:\\Hujjatlar\\dars.zip') ?? new Uint8Array())
  // The hidden second slide is among the pictures, unlike on paper, so the numbers run from 001 to
  // 008 without a gap.
  expect([...parts.keys()]).toEqual([1, 2, 3, 4, 5, 6, 7, 8].map(n => `00${n}.png`))
})
