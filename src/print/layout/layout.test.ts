/*
 * Checks the layout of sheets as plain numbers, and the drawing by reading the finished PDF back.
 * The layout tests feed equal pages to `layOut`, directly or by way of `byHand`, and compare page
 * numbers, sizes and positions. The last test builds a cropped and turned page, sends it through
 * `printSource` and `draw`, and lets pdf.js tell where its word landed.
 */
import * as writer from '@cantoo/pdf-lib'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { beforeAll, expect, test } from 'vitest'
import { publish } from '../../shell/base/publish'
import { printSource } from './draw-sides'
import { byHand, layOut, type PerSide, type SheetLayout, type Size } from './sides'

const { PDFDocument, degrees } = writer
const A4: Size = [595, 842]

beforeAll(() => publish({ KelvaraPdfWriter: writer }))

const upTo = (count: number) => Array.from({ length: count }, (_, at) => at)
/**
 * Numbers count from 1 here, and empty cells leave no trace: a booklet side with one page shows
 * one number.
 */
const pagesOn = (sides: ReturnType<typeof layOut>) =>
  sides.map(({ places }) => places.map(({ page }) => page + 1))
const sidesOf = (count: number, layout: Partial<SheetLayout>, size = A4) =>
  layOut(Array(count).fill(size), { pages: upTo(count), perSide: '1', ...layout })

test('a folded booklet reads in order, with its empty pages at the end', () => {
  expect(pagesOn(sidesOf(8, { perSide: 'booklet' }))).toEqual([
    [8, 1],
    [2, 7],
    [6, 3],
    [4, 5],
  ])
  // Five pages take eight places, so the last three stay empty: they would have faced pages 1, 2
  // and 3.
  expect(pagesOn(sidesOf(5, { perSide: 'booklet' }))).toEqual([[1], [2], [3], [4, 5]])
  const [cover] = sidesOf(5, { perSide: 'booklet' })
  // A lying A4 is 842 wide, so its right half begins at 421: the cover belongs there, though its
  // left neighbour is empty.
  expect(cover?.places[0]?.x).toBeGreaterThan(420)
})

test.each<[PerSide, Size, Size]>([
  ['2', A4, [842, 595]],
  ['2', [960, 540], A4],
  ['4', A4, A4],
  ['6', [960, 540], [842, 595]],
  ['9', [960, 540], [842, 595]],
])('%s pages of %j lie on %j, row by row', (perSide, page, sheet) => {
  // Ten pages fill no grid here evenly except two to a side, so the last side is often partly
  // empty.
  const sides = sidesOf(10, { perSide, paper: A4, safeEdge: true }, page)
  expect(sides[0]?.size).toEqual(sheet)
  expect(pagesOn(sides).flat()).toEqual(upTo(10).map(at => at + 1))
  for (const { places, size } of sides)
    for (const [at, { x, y, width, height }] of places.entries()) {
      // The safe edge is 5 mm, about 14.17 points.
      expect(Math.min(x, y, size[0] - x - width, size[1] - y - height)).toBeGreaterThan(14)
      const next = places[at + 1]
      // Heights count from the bottom, so a later row has the smaller `y`.
      if (next) expect(next.x >= x + width || next.y + next.height <= y).toBe(true)
    }
})

test('pages of their own size are not touched, others fill the paper the way they lie', () => {
  expect(sidesOf(1, {})).toEqual([{ size: A4, places: [{ page: 0, x: 0, y: 0, width: 595, height: 842 }] }])
  // The page is wider than high, so the upright A4 is laid down for it.
  expect(sidesOf(1, { paper: A4 }, [1190, 842])[0]?.size).toEqual([842, 595])
})

test('by hand every sheet passes twice, and the backs of lying sheets stand on their heads', () => {
  // Three sides make two sheets; the second gets an empty back, so that the stack stays whole.
  const { fronts, backs } = byHand(sidesOf(3, {}))
  expect([pagesOn(fronts), pagesOn(backs)]).toEqual([
    [[1], [3]],
    [[2], []],
  ])
  // Eight pages make four lying sides, hence two backs, both turned.
  expect(byHand(sidesOf(8, { perSide: 'booklet' })).backs.map(({ turned }) => turned)).toEqual([true, true])
})

/** Where the word is, from the lower left corner of the first sheet, and the way it runs. */
async function wordOn(bytes: Uint8Array): Promise<{ at: number[]; runs: number[] }> {
  // Works on a copy, since pdf.js may take over the buffer it is given.
  const pdf = await getDocument({ data: bytes.slice(), verbosity: 0 }).promise
  const { items } = await (await pdf.getPage(1)).getTextContent()
  await pdf.loadingTask.destroy()
  const [word] = items.flatMap(item =>
    'str' in item && item.str === 'Salom' ? [item.transform as number[]] : [],
  )
  // The first two numbers give the direction of the letters, the last two where the word starts.
  const [a = 0, b = 0, , , x = 0, y = 0] = word ?? []
  return { at: [x, y].map(Math.round), runs: [Math.sign(Math.round(a)), Math.sign(Math.round(b))] }
}

// At 90 degrees the 40 up becomes 40 from the left, and the 30 across is taken from the new height
// of 200, which leaves 170.
test.each([
  // The word begins 30 to the right and 40 up from the corner of the part that is seen, 200 wide and 300 high.
  [0, [30, 40], [1, 0]],
  [90, [40, 170], [0, -1]],
  [180, [170, 260], [-1, 0]],
  [270, [260, 30], [0, 1]],
])('a cropped page turned by %i degrees is printed as it is seen', async (turn, at, runs) => {
  const document = await PDFDocument.create()
  const page = document.addPage([500, 600])
  page.setCropBox(100, 150, 200, 300)
  page.drawText('Salom', { x: 130, y: 190, size: 10 })
  page.setRotation(degrees(turn))
  document.addPage()
  const source = await printSource(await document.save())
  const sides = layOut(source.sizes, { pages: [0, 1], perSide: '1' })
  expect(sides[0]?.size).toEqual(turn % 180 ? [300, 200] : [200, 300])
  expect(await wordOn(await source.draw(sides))).toEqual({ at, runs })
  const [side] = sides
  if (!side) throw new Error('No side')
  const [width, height] = side.size
  // Turning the whole side mirrors both coordinates: 30, 40 on a side of 200 by 300 comes to 170,
  // 260.
  const over = await wordOn(await source.draw([{ ...side, turned: true }]))
  expect(over.at).toEqual([width - (at[0] ?? 0), height - (at[1] ?? 0)])
})
