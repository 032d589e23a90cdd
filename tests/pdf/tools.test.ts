// PDF files into other documents, by the tools of the PDF screen.
import { readFileSync } from 'node:fs'
import { PDFDocument, StandardFonts } from '@cantoo/pdf-lib'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { decryptPdf } from '../../src/pdf/crypt/decrypt'
import { readZip } from '../../src/shell/zip/read'
import { startSuite } from '../suite'
import { drop, pdf } from './files'

/**
 * Turns PDF files into other things with the tools of the PDF screen: a word document, recognised
 * text, a list of changes, a batch of locked files. Each test makes its own input, drops it on the
 * home page and waits for the screen's messages between steps, as the tools work in the background
 * of the page. Results are read from where the user meets them: the opened document, the search
 * marks, the side list or the downloaded archive.
 */
const suite = startSuite()

/** A title, text that looks like markup, and a table of two rows. */
async function report(): Promise<Uint8Array> {
  const document = await PDFDocument.create()
  const font = await document.embedFont(StandardFonts.TimesRoman)
  const page = document.addPage([595, 842])
  // Text is 12 points high unless told otherwise. The title alone gets 22, and it is the one that
  // is expected as a heading.
  const write = (text: string, x: number, y: number, size = 12) => page.drawText(text, { x, y, size, font })
  write('Yillik hisobot', 200, 760, 22)
  // The standard font can't encode `ʻ`, and drawing it would throw, so it is replaced with a plain
  // apostrophe.
  write(
    '<img src=x onerror=alert(1)> & boshqalar shu yerda yozilgan oddiy matn boʻladi'.replace('ʻ', "'"),
    70,
    700,
  )
  // Three lines across and three down enclose two rows of two cells.
  for (const y of [600, 620, 640]) page.drawLine({ start: { x: 70, y }, end: { x: 470, y }, thickness: 1 })
  for (const x of [70, 270, 470]) page.drawLine({ start: { x, y: 600 }, end: { x, y: 640 }, thickness: 1 })
  // Even indexes go to the left column and the first two to the upper row: index 1 lands at x 280,
  // y 626, and index 2 at x 80, y 606.
  for (const [i, text] of ['Olma', '1 250,50', 'Nok', '900'].entries())
    write(text, 80 + 200 * (i % 2), i < 2 ? 626 : 606)
  return document.save()
}

test('a PDF becomes a word document: headings, tables, its texts as texts, and what was covered a moment ago', async () => {
  const page = await suite.open('index.html')
  await drop(page, await report(), 'hisobot.pdf')
  const title = page.locator('.textLayer span', { hasText: 'Yillik hisobot' })
  const { x, y, width, height } = (await title.boundingBox()) ?? expect.fail()
  await page.click('.tabs [data-tab="sign"]')
  await page.click('.ribbon [data-cmd="whiteOut"]')
  // The drag starts a little outside the title and ends at its far corner, so the whole title is
  // covered.
  await page.mouse.move(x - 4, y - 4)
  await page.mouse.down()
  await page.mouse.move(x + width, y + height, { steps: 3 })
  await page.mouse.up()
  // The mark must exist before the conversion starts, or there would be no covered text to warn
  // about.
  await page.locator('.marks .mark').waitFor()
  await page.click('.tabs [data-tab="convert"]')
  await page.click('.ribbon [data-cmd="convert"]')
  await page.getByText('1 ta jadval tiklandi.').waitFor()
  await page.getByText('yana koʻrinadi (sahifalar: 1)').waitFor()
  await page.getByText('Hujjatni ochish').click()
  // The covering was never saved, so leaving for the new document raises this question first.
  await page.getByText('Saqlamasdan chiqish').click()
  const text = page.locator('#page, .page').first()
  await text.locator('h1', { hasText: 'Yillik hisobot' }).waitFor()
  // Read as text, the tag is still there in full. Had it become an element, `textContent` would
  // lack it.
  expect(await text.locator('p').first().textContent()).toContain('<img src=x onerror=alert(1)> & boshqalar')
  expect(await text.locator('td').allTextContents()).toEqual(['Olma', '1 250,50', 'Nok', '900'])
})

/** A page that is nothing but a picture of words, made with the letters of the browser. */
async function scan(page: Page, words: string): Promise<Uint8Array> {
  // The picture is drawn in the browser, as Node has no canvas of its own, and comes back as a
  // data URL that `embedPng` accepts.
  const picture = await page.evaluate(text => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 800, height: 300 })
    const context = canvas.getContext('2d')
    if (!context) throw new Error('No canvas')
    // A new canvas is transparent; the white ground gives the black letters the look of paper.
    context.fillStyle = 'white'
    context.fillRect(0, 0, 800, 300)
    context.fillStyle = 'black'
    context.font = '48px serif'
    context.fillText(text, 60, 160)
    return canvas.toDataURL('image/png')
  }, words)
  const file = await PDFDocument.create()
  // The page has half the width and half the height of the picture, so the letters keep their
  // shape.
  const sheet = file.addPage([400, 150])
  sheet.drawImage(await file.embedPng(picture), { x: 0, y: 0, width: 400, height: 150 })
  return file.save()
}

test('the words of a scan are recognised, found where they stand, and not offered twice', async () => {
  const page = await suite.open('index.html')
  await drop(page, await scan(page, 'Тошкент шаҳри'), 'skan.pdf')
  await page.locator('#ocrHint').getByText('Matnni tanib olish').click()
  await page.keyboard.press('Enter')
  await page.getByText('2 ta soʻz tanib olindi').waitFor()
  await page.keyboard.press('Control+f')
  await page.keyboard.type('шаҳри')
  // Places are compared as shares of the page, so the zoom of the screen doesn't matter. With one
  // digit, `toBeCloseTo` allows 0.05 either way.
  const mark = await page.locator('.found.current').first().boundingBox()
  const sheet = await page.locator('.textLayer').boundingBox()
  // Behind the first word, at the height of the line.
  expect(((mark?.x ?? 0) - (sheet?.x ?? 0)) / (sheet?.width ?? 1)).toBeCloseTo(0.3, 1)
  expect(((mark?.y ?? 0) - (sheet?.y ?? 0)) / (sheet?.height ?? 1)).toBeCloseTo(0.4, 1)
  expect(await page.locator('#ocrHint').count()).toBe(0)
})

test('words that changed since an earlier version are listed, and marked on their page', async () => {
  const page = await suite.open('index.html')
  // The first pages are alike and the second differ in one word, so a single row for page 2 is
  // expected.
  await drop(page, await pdf(['Ikki tomon kelishdi', "Narxi 120 ming so'm"]), 'yangi.pdf')
  await page.locator('.textLayer').first().waitFor()
  await page.click('.tabs [data-tab="convert"]')
  const chooser = page.waitForEvent('filechooser')
  await page.click('.ribbon [data-cmd="compare"]')
  const earlier = await PDFDocument.load(await pdf(['Ikki tomon kelishdi', "Narxi 100 ming so'm"]))
  // A piece of content that is no drawing command damages the earlier file on purpose, while its
  // text can still be read.
  earlier.getPage(0).node.addContentStream(earlier.context.register(earlier.context.stream('buzuq')))
  const buffer = Buffer.from(await earlier.save())
  await (await chooser).setFiles({ name: 'eski.pdf', mimeType: 'application/pdf', buffer })
  const row = page.locator('.side-row', { hasText: '2-sahifa' })
  await row.click()
  // Just the number is listed as removed and added; the words around it are the same in both
  // files.
  expect([await row.locator('del').textContent(), await row.locator('ins').textContent()]).toEqual([
    '100',
    '120',
  ])
  await page.locator('.changed').waitFor()
  // The earlier file is damaged, and not the one that is shown.
  expect(await page.locator('#pdfDamaged').count()).toBe(0)
})

test('one action on many files: what can be read is saved together, the rest is named', async () => {
  const page = await suite.open('index.html', {
    before: () => Object.assign(window, { showSaveFilePicker: undefined }),
  })
  await drop(page, await pdf(['Ochiq hujjat']), 'ochiq.pdf')
  await page.locator('.textLayer').first().waitFor()
  await page.click('.tabs [data-tab="convert"]')
  await page.click('.ribbon [data-cmd="batch"]')
  await page.locator('.modal select').selectOption('protect')
  await page.getByLabel('Ochish paroli').fill('maktab')
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('Fayllarni tanlash').click()
  // Gives the bytes the form that the file chooser takes, so nothing has to be written to the
  // disk.
  const file = async (name: string, bytes: Uint8Array) => ({
    name,
    mimeType: 'application/pdf',
    buffer: Buffer.from(bytes),
  })
  // The bad file stands between two good ones, so the work has to go on after it.
  await (await chooser).setFiles([
    await file('bir.pdf', await pdf(['Bir'])),
    await file('buzuq.pdf', new Uint8Array(99)),
    await file('ikki.pdf', await pdf(['Ikki'])),
  ])
  // The failure is named before anything is saved; Enter then starts the download of the rest.
  await page.getByText('buzuq.pdf: PDF fayl buzilgan yoki PDF emas').waitFor()
  const download = page.waitForEvent('download')
  await page.keyboard.press('Enter')
  const files = await readZip(new Uint8Array(readFileSync(await (await download).path())))
  // The archive keeps the order in which the files were chosen, without the damaged one.
  expect([...files.keys()]).toEqual(['bir.pdf', 'ikki.pdf'])
  // One file is opened with the password typed above, which shows that the batch did lock it.
  const plain = await decryptPdf(files.get('ikki.pdf') ?? new Uint8Array(), 'maktab')
  expect(plain && (await PDFDocument.load(plain)).getPageCount()).toBe(1)
})
