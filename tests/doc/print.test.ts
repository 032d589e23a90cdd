// What is printed against what the screen shows, through real PDF files. Every word of the documents carries a
// number of its own, so that each can be found on its page.
import { execFileSync, spawnSync } from 'node:child_process'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startSuite } from '../suite'

const suite = startSuite()
/**
 * A program that cannot be started is reported in "error" and not thrown, so undefined means that
 * pdftotext is there. Its exit code does not matter here.
 */
const canReadPdf = spawnSync('pdftotext', ['-v']).error === undefined

/** Makes texts of numbered words, from "soʻz1" on. */
function createWriter() {
  // One counter for all that this writer makes: words(2) gives "soʻz1 soʻz2", and the next
  // words(1) gives "soʻz3". The numbers follow the order in which the calls run, which in a
  // template is from left to right.
  let written = 0
  const words = (count: number) => Array.from({ length: count }, () => `soʻz${++written}`).join(' ')
  const p = (count: number, attributes = '') => `<p ${attributes}>${words(count)}</p>`
  const times = (count: number, make: (index: number) => string) =>
    Array.from({ length: count }, (_, index) => make(index)).join('')
  return { words, p, times }
}

/** Puts a document into the page and waits until its pages are counted. */
async function write(page: Page, html: string): Promise<void> {
  await page.evaluate(markup => {
    const editor = document.querySelector('#editor')
    if (!editor) throw new Error('no editor')
    editor.innerHTML = markup
    // Setting innerHTML fires no input event, so the editor has to be told by hand that its
    // content is new.
    editor.dispatchEvent(new InputEvent('input', { bubbles: true }))
  }, html)
  // A missing element or a count of 0 keeps the wait going. It ends with the first mark, so the
  // documents given here have to yield at least one.
  await page.waitForFunction(() => document.querySelector('#pageMarks')?.childElementCount)
}

/** The words of each page on the screen, by the marks of the page boundaries. */
const onScreen = (page: Page): Promise<string[][]> =>
  page.evaluate(() => {
    // Marks and words are both measured against the window within one call, so the scroll position
    // cancels out.
    const marks = [...document.querySelectorAll('.pm')].map(mark => mark.getBoundingClientRect().top)
    // Marks stand between pages, so n of them divide the text into n + 1 lists.
    const pages: string[][] = [[], ...marks.map(() => [])]
    const editor = document.querySelector('#editor')
    const texts = document.createTreeWalker(editor as Node, NodeFilter.SHOW_TEXT)
    const range = document.createRange()
    for (let text = texts.nextNode(); text; text = texts.nextNode())
      for (const word of text.nodeValue?.matchAll(/\S*\d/g) ?? []) {
        // Only the first character of the word is measured. A range over a word broken across two
        // lines would have a box that covers both.
        range.setStart(text, word.index)
        range.setEnd(text, word.index + 1)
        const { top } = range.getBoundingClientRect()
        // The index of the page is the number of marks at or above the word. With marks at 1000
        // and 2000, a word at 1500 has one above it and goes to pages[1], the second page. Half a
        // pixel is allowed for rounding.
        pages[marks.filter(mark => mark <= top + 0.5).length]?.push(word[0])
      }
    return pages
  })

/**
 * The two dashes make pdftotext read the PDF from standard input and write to standard output. It
 * ends each page with a form feed, so the split leaves one empty piece at the end, which the slice
 * drops.
 */
const printed = async (page: Page): Promise<string[]> =>
  execFileSync('pdftotext', ['-layout', '-', '-'], { input: await page.pdf({ preferCSSPageSize: true }) })
    .toString()
    .split('\f')
    .slice(0, -1)

/**
 * Sorts a copy, as text and not by number: "soʻz10" comes before "soʻz2". That does no harm as
 * long as both sides of a comparison are sorted this way.
 */
const sorted = (words: readonly string[]) => [...words].sort()
/**
 * A page without any word gives an empty list, since match returns null there.
 */
const wordsOf = (text: string) => sorted(text.match(/soʻz\d+/g) ?? [])

/**
 * The cases below are written while the file loads, from this one writer, so no number comes back
 * in another case.
 */
const { words, p, times } = createWriter()
const cell = (content: string, attributes = '') => `<td ${attributes}>${content}</td>`

test.skipIf(!canReadPdf).each<[name: string, html: string]>([
  [
    'a letter with headings, lists and tables',
    times(
      30,
      index =>
        `<h2>${words(3)}</h2>${p(90)}${p(60, 'style="text-align:justify;text-indent:36pt"')}` +
        (index % 3
          ? `<ol>${times(6, () => `<li>${words(20)}</li>`)}</ol>`
          : `<table><tbody>${times(9, () => `<tr>${cell(words(2))}${cell(words(15))}</tr>`)}</tbody></table>`),
    ),
  ],
  [
    'rows higher than a page, with a table inside',
    p(50) +
      `<table><tbody><tr>${cell(p(700))}${cell(`${p(90)}<table><tbody><tr>${cell(p(300))}${cell(p(200))}</tr></tbody></table>`)}</tr></tbody></table>${p(20)}`,
  ],
  [
    'a merged cell higher than a page',
    `<table><tbody><tr>${cell(words(9))}${cell(p(900), 'rowspan="20"')}${cell(words(9))}</tr>${times(19, () => `<tr>${cell(words(12))}${cell(words(9))}</tr>`)}</tbody></table>`,
  ],
  [
    'endnotes that run over pages',
    times(40, index => `<p>${words(40)}<sup class="en-ref" data-fn="en${index}"></sup></p>`) +
      `<div class="notes en-area">${times(40, index => `<div class="en-body" data-fn="en${index}">${p(30)}</div>`)}</div>`,
  ],
])('%s: each page holds on paper what it holds on the screen, every word once', async (_name, html) => {
  const page = await suite.open('doc.html?new=1')
  await write(page, html)
  const screen = await onScreen(page)
  const paper = await printed(page)
  // The order within a page is left out, because the layout of pdftotext puts the columns of a
  // table side by side. Lists and not sets are compared, so a word that is lost, printed twice or
  // moved to another page fails.
  expect(paper.map(wordsOf)).toEqual(screen.map(sorted))
  // The copy made for printing must be gone again once the PDF is written.
  expect(await page.locator('#docPrint').count()).toBe(0)
})

test('footnotes stand at the foot of the sheet that has their mark, below its text', async () => {
  const page = await suite.open('doc.html?new=1')
  const mark = (id: string) => `<sup class="fn-ref" data-fn="fn${id}"></sup>`
  const note = (id: string, length: number) => `<div class="fn-body" data-fn="fn${id}">${p(length)}</div>`
  const counted = (make: (index: number) => string) => times(30, make)
  // Marks stand in paragraphs, list items and table cells, 30 in each. The replace at the end runs
  // once for each letter of "plt" and so writes the 90 notes in the order of their marks. The
  // notes differ in length: index 1 gives 5 + 17 = 22 words, index 4 gives 5 + 68 % 60 = 13.
  await write(
    page,
    counted(index => `<p>${words(20 + index * 3)}${mark(`p${index}`)} ${words(index)}</p>`) +
      `<ol>${counted(index => `<li>${words(30)}${mark(`l${index}`)}</li>`)}</ol>` +
      `<table><tbody>${counted(index => `<tr>${cell(words(20))}${cell(words(5) + mark(`t${index}`) + words(30))}</tr>`)}</tbody></table>` +
      `<div class="notes fn-area">${'plt'.replace(/./g, kind => counted(index => note(kind + index, 5 + ((index * 17) % 60))))}</div>`,
  )
  const sheets = await page.evaluate(() => {
    // No real printing takes place. The sheets are measured between the two events, in one call
    // without a pause, so they have to be complete when the first dispatch returns.
    dispatchEvent(new Event('beforeprint'))
    const ids = (sheet: Element, selector: string) =>
      Array.from(sheet.querySelectorAll<HTMLElement>(selector), ({ dataset }) => dataset.fn)
    const found = Array.from(document.querySelectorAll('.pr-sheet'), sheet => {
      const [text, foot] = sheet.children
      // A range measures the content of the text part and not its box, which may reach further
      // down than the last line.
      const range = document.createRange()
      range.selectNodeContents(text as Element)
      // The free space between the last line and the notes. It may fall short of zero by less than
      // a pixel, for rounding.
      const room = (foot?.getBoundingClientRect().top ?? 0) - range.getBoundingClientRect().bottom
      return { marks: ids(sheet, '.fn-ref'), notes: ids(sheet, '.fn-body'), isFree: room > -1 }
    })
    dispatchEvent(new Event('afterprint'))
    return found
  })
  // Without this count the next check would also pass for sheets that had lost marks and notes
  // together.
  expect(sheets.flatMap(({ marks }) => marks)).toHaveLength(90)
  // What is expected is built from the marks that were found: on each sheet the notes have to be
  // those of its own marks, in the same order.
  expect(sheets).toEqual(sheets.map(({ marks }) => ({ marks, notes: marks, isFree: true })))
})

test('behind a break that was asked for, a page begins with the space above its text, as the first one does', async () => {
  const page = await suite.open('doc.html?new=1')
  const letter = `<div><h1 style="margin-top:60px">${words(3)}</h1></div>${p(900)}`
  await write(page, `${letter}<div class="page-break" contenteditable="false"></div>${letter}`)
  const spaces = await page.evaluate(() => {
    dispatchEvent(new Event('beforeprint'))
    const found = Array.from(document.querySelectorAll('.pr-sheet'), sheet => {
      const first = sheet.querySelector('h1')?.getBoundingClientRect().top
      // Sheets that only carry on the text have no heading and give undefined. The filter below
      // drops them, which leaves the first sheet and the one behind the break.
      return first && Math.round(first - sheet.getBoundingClientRect().top)
    })
    dispatchEvent(new Event('afterprint'))
    return found.filter(Boolean)
  })
  // 60 is the margin of the heading, 96 the way from the edge of the sheet to where that margin
  // begins. If the margin were swallowed behind the break, the second value would be 96.
  expect(spaces).toEqual([96 + 60, 96 + 60])
})

test.skipIf(!canReadPdf)('lists go on with their numbers, tables with their header', async () => {
  const page = await suite.open('doc.html?new=1')
  await write(
    page,
    `<ol start="5">${times(30, () => `<li>${words(30)}</li>`)}</ol>
    <ol class="ml" style="counter-reset:ml 3">${times(4, () => `<li>${words(5)}<ol class="ml">${times(9, () => `<li>${words(30)}</li>`)}</ol></li>`)}</ol>
    <table><thead><tr><th>Nomi</th></tr></thead><tbody>${times(60, () => `<tr>${cell(words(5))}</tr>`)}</tbody></table>`,
  )
  const text = (await printed(page)).join('\n')
  // Takes the first group of each match, which is the number without its last dot.
  const numbers = (form: RegExp) => [...text.matchAll(form)].map(([, number]) => number)
  // The first list runs from 5 to 34. The outer items of the second follow with 4 to 7, as its
  // counter begins at 3. Inner items such as "4.1." do not match, since a digit and not a space
  // follows their first dot.
  expect(numbers(/^ *(\d+)\. +soʻz/gm)).toEqual([
    ...times(30, index => `${index + 5} `)
      .trim()
      .split(' '),
    '4',
    '5',
    '6',
    '7',
  ])
  // Each of the four outer items has nine inner ones, so this is 4.1 to 4.9, then 5.1, and so on
  // up to 7.9.
  expect(numbers(/^ *(\d+\.\d+)\. +soʻz/gm)).toEqual(
    [4, 5, 6, 7].flatMap(outer =>
      times(9, inner => `${outer}.${inner + 1} `)
        .trim()
        .split(' '),
    ),
  )
  // The header is written once in the document, so a second "Nomi" can only come from a table that
  // goes on over a sheet boundary.
  expect(text.match(/Nomi/g)?.length).toBeGreaterThan(1)
})

test('a line is as tall as its letters, whatever the size of its paragraph', async () => {
  const page = await suite.open('doc.html?new=1')
  const heights = await page.evaluate(() => {
    const editor = document.querySelector('#editor')
    if (!editor) throw new Error('no editor')
    editor.innerHTML =
      '<p style="font-size:8pt">soʻz</p><p style="font-size:20pt"><span style="font-size:8pt">soʻz</span></p>'
    // By the usual rules of CSS the font of the paragraph sets a least height for its lines, so
    // the 20pt paragraph would come out taller although all its letters are 8pt.
    return Array.from(editor.children, ({ clientHeight }) => clientHeight)
  })
  expect(heights[1]).toBe(heights[0])
})

test('whoever prints right after an edit gets its new numbers', async () => {
  const page = await suite.open('doc.html?new=1')
  const number = await page.evaluate(() => {
    const editor = document.querySelector('#editor')
    if (editor) editor.innerHTML = '<p>Rasm <span class="seq" data-seq="Rasm">7</span></p>'
    editor?.dispatchEvent(new InputEvent('input', { bubbles: true }))
    // The print event follows the edit in the same task, so no timer can run between them.
    // Numbering that waits for a pause in typing has to be caught up with here, or the copy would
    // still show 7.
    dispatchEvent(new Event('beforeprint'))
    return document.querySelector('#docPrint .seq')?.textContent
  })
  expect(number).toBe('1')
})
