/*
 * Tests the outline in three parts: moves and insertion on small trees, a round trip in which
 * withOutline writes a file and readOutline gets it back through pdf.js, and the finding of
 * headings in made-up lines. Trees are compared as short strings with brackets, which show order
 * and nesting at once. The writer library is published before the tests start.
 */
import * as writer from '@cantoo/pdf-lib'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { beforeAll, expect, test } from 'vitest'
import { publish } from '../../shell/base/publish'
import type { PdfDocument } from '../lib/engine'
import { headingsOf } from './headings'
import { readOutline } from './read-outline'
import { insertByPlace, MOVES, type OutlineItem, rowsOf } from './tree'
import { withOutline } from './write-outline'

beforeAll(() => publish({ KelvaraPdfWriter: writer }))

/**
 * What is given in the last argument wins over the defaults, since it is spread last.
 */
const item = (title: string, kids: OutlineItem[] = [], more: Partial<OutlineItem> = {}): OutlineItem => {
  return { title, page: 1, top: null, bold: false, italic: false, color: null, url: null, kids, ...more }
}
/** "a(bc)d" is d behind a, which holds b and c. */
const shown = (tree: readonly OutlineItem[]): string =>
  tree.map(({ title, kids }) => title + (kids.length > 0 ? `(${shown(kids)})` : '')).join('')

test.each([
  ['up', 'c', 'a(cbde)f'],
  ['down', 'c', 'a(bdce)f'],
  ['outdent', 'c', 'a(b)c(de)f'],
  ['indent', 'c', 'a(b(c)de)f'],
  ['indent', 'f', 'a(bcdef)'],
  ['remove', 'a', 'bcdef'],
] as const)('%s moves %s to %s', (move, title, result) => {
  // The start is a(bcde)f. To move c outwards, d and e first go under it, then c lands behind a:
  // a(b)c(de)f.
  const tree = [
    item(
      'a',
      [...'bcde'].map(one => item(one)),
    ),
    item('f'),
  ]
  const row = rowsOf(tree).find(one => one.item.title === title)
  // A move that isn't allowed leaves the tree as it was, and the comparison then fails.
  if (row && MOVES[move].can(row)) MOVES[move].run(row)
  expect(shown(tree)).toBe(result)
})

test('what has no place to go to is not moved, and a new entry finds its place', () => {
  const tree = [item('a', [], { top: 700 }), item('b', [], { top: 300 }), item('c', [], { page: 3 })]
  const [first] = rowsOf(tree)
  // The first entry has nobody before it to pass or to go under, and no parent to leave.
  expect(first && (['up', 'outdent', 'indent'] as const).map(move => MOVES[move].can(first))).toEqual(
    Array(3).fill(false),
  )
  // Heights grow upwards, so 500 comes after 700 and before 300 on the same page; page 2 then goes
  // before page 3.
  insertByPlace(tree, item('x', [], { top: 500 }))
  insertByPlace(tree, item('y', [], { page: 2 }))
  expect(shown(tree)).toBe('axbyc')
})

test('an outline comes back from the file as it was written, whatever signs are in it', async () => {
  const document = await writer.PDFDocument.create()
  for (let i = 0; i < 3; i++) document.addPage([300, 400])
  const looks = { bold: true, italic: true, color: [1, 0, 0.2] }
  // Brackets and backslashes have a meaning in PDF strings, and the last letter lies outside Latin
  // script.
  const tree = [
    item('Bob) (1\\ — Ғ', [item('Ichki', [item('Eng ichki')], { page: 3, top: 120 })], looks),
    item('Sayt', [], { page: null, url: 'https://misol.uz/a)b(c?d=\\' }),
  ]
  const bytes = await withOutline(await document.save(), tree)
  const read = async (data: Uint8Array) => {
    // A copy is handed over, because pdf.js may take the buffer away and the bytes are needed
    // again below.
    const pdf = await getDocument({ data: data.slice(), verbosity: 0 }).promise
    const outline = await readOutline(pdf as unknown as PdfDocument)
    await pdf.loadingTask.destroy()
    return outline
  }
  const back = await read(bytes)
  expect(shown(back)).toBe(shown(tree))
  expect([back[0]?.color, back[0]?.bold, back[0]?.kids[0]?.top]).toEqual([[1, 0, 0.2], true, 120])
  // Both go through URL, so that a different escaping of the same address doesn't count.
  expect(new URL(back[1]?.url ?? '').href).toBe(new URL(tree[1]?.url ?? '').href)
  const empty = await withOutline(bytes, [])
  expect((await writer.PDFDocument.load(empty)).catalog.has(writer.PDFName.of('Outlines'))).toBe(false)
})

test('headings are told from text by their size, or by a number in bold', () => {
  type Line = readonly [text: string, size: number, bold?: boolean]
  const page = (...lines: readonly Line[]) => ({
    items: lines.map(([s, size, b = false], i) => {
      // Lines stand 60 apart, beyond the 40 within which two of them would be joined.
      return { s, x: 50, y: 100 + i * 60, w: 200, size, rot: false, n: s.length, font: '', b }
    }),
    topOf: (y: number) => 800 - y,
  })
  const text: Line = ['Tomonlar shartnomani oʻz xohishi bilan tuzdilar, unga rozi boʻldilar', 12]
  // The body size is 12. "Korxona" falls out with three repeats, "2.1 Oddiy" isn't bold, "Muddat:"
  // ends in a colon and "3" is a bare number. The sizes 24, 18 and 12 make the levels, so "1.1
  // Narx" and "Muddat" both stand under "Katta sarlavha".
  const tree = headingsOf([
    page(['Korxona', 16], ['Katta sarlavha', 24], ['1.1 Narx', 12, true], ['Qalin soʻz', 12, true], text),
    page(['Korxona', 16], ['2.1 Oddiy', 12], ['Muddat:', 18], ['Muddat', 18], text),
    page(['Korxona', 16], ['Boshqa', 24], ['3', 24], ['2-sahifa', 12], text, text),
  ])
  expect(shown(tree)).toBe('Katta sarlavha(1.1 NarxMuddat)Boshqa')
})
