// Every screen prints through the dialog of the desktop shell, and the shell through its hidden page.
import { PDFDocument } from '@cantoo/pdf-lib'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { drop, pdf } from './pdf/files'
import { printer } from './stand-ins/printer'
import { startSuite } from './suite'

const suite = startSuite()

/**
 * Page sizes in points, rounded because A4 is not a whole number of them: 841.89 by 595.28 becomes
 * 842 by 595.
 */
const sizesOf = async (file: Uint8Array) =>
  (await PDFDocument.load(file)).getPages().map(page => [page.getWidth(), page.getHeight()].map(Math.round))

/**
 * An A4 page on its side, as a booklet needs it for two pages next to each other.
 */
const lying = [842, 595]

// Each row gives a screen, the sides expected in the print job and what fills the screen first. A
// booklet holds four pages on a sheet, two on each side: one page still takes two sides, and the
// five of the PDF are filled up to eight, which makes four.
test.each<[string, number[][], (page: Page) => Promise<unknown>]>([
  ['doc.html?new=1', [lying, lying], page => page.keyboard.type('Ariza')],
  [
    'sheet.html?new=1',
    [lying, lying],
    async page => {
      await page.keyboard.type('5')
      await page.keyboard.press('Enter')
    },
  ],
  ['slides.html?new=1', [lying, lying], page => page.waitForSelector('.slides-desk:not([inert]) .thumb')],
  [
    'index.html',
    [lying, lying, lying, lying],
    async page => {
      await drop(page, await pdf(['Bir', 'Ikki', 'Uch', 'Besh', 'Olti']), 'ariza.pdf')
      await page.locator('.textLayer').first().waitFor()
    },
  ],
])('%s prints a booklet', async (address, sheets, write) => {
  const shell = printer()
  const page = await suite.open(address, { prepare: shell.install })
  await page.waitForLoadState()
  await write(page)
  await page.keyboard.press('Control+p')
  // The preview has to be drawn before the layout is changed.
  await page.locator('.print-sheet canvas').waitFor()
  await page.getByLabel('Varaqning bir tomonida').selectOption('booklet')
  await page.locator('.mfoot').getByText('Chop etish', { exact: true }).click()
  await page.getByText('Printerga yuborildi').waitFor()
  expect(await sizesOf(shell.jobs[0] ?? new Uint8Array())).toEqual(sheets)
})

test('the hidden page prints each sheet of a job on paper of its size, and says when there is no such job', async () => {
  const shell = printer()
  const job = await PDFDocument.create()
  for (const size of [
    [595, 842],
    [842, 595],
  ] as const)
    job.addPage([...size]).drawText('Salom')
  // The job is put in first place, so 0 in the address finds it and 1 finds nothing.
  shell.jobs.push(Buffer.from(await job.save()))
  const answered = async (id: number) => {
    const page = await suite.open(`print.html?job=${id}`, { prepare: shell.install })
    // The page reports by writing JSON into a data attribute of its root element, which stays
    // unset until it is done.
    const answer = await page.waitForFunction(() => document.documentElement.dataset.answer)
    return { page, answer: JSON.parse((await answer.jsonValue()) ?? '') }
  }
  const { page, answer } = await answered(0)
  // The size in the answer is that of the first sheet, although the second one lies on its side.
  expect(answer).toEqual({ pages: 2, w: 595, h: 842 })
  // Without preferCSSPageSize the browser would print on one default paper and ignore the sizes
  // that the page sets for its sheets.
  expect(await sizesOf(await page.pdf({ preferCSSPageSize: true }))).toEqual([[595, 842], lying])
  expect((await answered(1)).answer).toEqual({ error: 'Chop etish vazifasi topilmadi' })
})
