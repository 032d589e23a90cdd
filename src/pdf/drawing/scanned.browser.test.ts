/*
 * Builds one-page PDFs in the browser from a painted JPEG and typed text, then checks whether
 * isScanned takes each for a scan. Each row of the table sets how much writing the picture holds,
 * its size on the page and how much text lies over it. The finished bytes go through openPdf, so
 * the check runs on what the engine reads from them.
 */
import { PDFDocument, StandardFonts, setTextRenderingMode, TextRenderingMode } from '@cantoo/pdf-lib'
import { expect, test } from 'vitest'
import { publishPdfLibraries } from '../../print/testing'
import { openPdf } from '../lib/engine'
import { isScanned } from './scanned'

const WORDS = 'Ushbu shartnoma ikki nusxada tuzildi va imzolangan kundan kuchga kiradi. '

/** A paper with so many lines of writing, as a scanner sees it. */
function paper(lines: number): string {
  const canvas = Object.assign(document.createElement('canvas'), { width: 900, height: 1200 })
  const pen = canvas.getContext('2d')
  if (!pen) throw new Error('No canvas')
  pen.fillStyle = '#e8e6df'
  pen.fillRect(0, 0, 900, 1200)
  pen.fillStyle = '#222'
  pen.font = '20px serif'
  // The writing starts below the middle, clear of the typed text at the top, which is painted
  // white before ink is looked for.
  for (let line = 0; line < lines; line++) pen.fillText(WORDS, 60, 700 + 30 * line)
  return canvas.toDataURL('image/jpeg')
}

interface Sheet {
  lines: number
  /** Of the picture on the page. */
  size?: number
  written: number
  hidden?: boolean
}

test.each<[string, Sheet, boolean]>([
  ['a scan with its number', { lines: 12, written: 1 }, true],
  ['a photo on a sheet with a margin', { lines: 0, size: 0.87, written: 9 }, true],
  ['a form whose answers were typed over its scan', { lines: 12, written: 400 }, true],
  ['a scan that was read', { lines: 12, written: 60, hidden: true }, false],
  ['text on a ground', { lines: 0, written: 400 }, false],
  ['a picture beside a text', { lines: 12, size: 0.5, written: 20 }, false],
])('%s', async (_what, { lines, size = 1, written, hidden = false }, expected) => {
  publishPdfLibraries()
  const document = await PDFDocument.create()
  const font = await document.embedFont(StandardFonts.TimesRoman)
  const page = document.addPage([450, 600])
  const [width, height] = [450 * size, 600 * size]
  page.drawImage(await document.embedJpg(paper(lines)), {
    x: (450 - width) / 2,
    y: (600 - height) / 2,
    width,
    height,
  })
  // Has to come before drawText, since the mode holds only for text drawn after it.
  if (hidden) page.pushOperators(setTextRenderingMode(TextRenderingMode.Invisible))
  page.drawText(WORDS.repeat(9).slice(0, written), { x: 30, y: 560, size: 10, font, maxWidth: 390 })
  const opened = await openPdf(await document.save())
  // When nothing was opened the value is neither true nor false, so both kinds of row fail.
  expect(opened && (await isScanned(await opened.pdf.getPage(1)))).toBe(expected)
  await opened?.pdf.loadingTask.destroy()
})
