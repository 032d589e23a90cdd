/*
 * Checks how the grid is drawn and how it answers the mouse: scrolling to far cells, merges,
 * frozen panes, row heights and column widths. The tests look at the table's elements, at their
 * boxes on the screen and at single points of the page, because a sheet may be right in the store
 * and wrong to the eye. Only a part of a large sheet is drawn, so a test that scrolls waits for a
 * row to appear before it looks there. Many expected numbers rest on the usual cell, 80 wide and
 * 21 high.
 */
import { expect, test } from 'vitest'
import { type SheetPage, startSheetSuite } from './sheet-suite'

const suite = startSheetSuite()

const drawnCells = ({ page }: SheetPage) => page.locator('#grid td').count()

test('the last cell of the sheet is reached, edited and left at once, also zoomed in', async () => {
  // XFD is the last column there is. A mere format in it makes the used part of the sheet as wide
  // as can be, though the cell holds nothing.
  const sheet = await suite.sheet({ cells: { A1: 'bosh', XFD9: { s: { b: true } } } })
  const { page, goTo, where, keys, shown } = sheet
  const before = await drawnCells(sheet)
  await goTo('XFD1048576')
  await keys('"oxir"', 'Enter')
  // There is no row below, so Enter leaves the cursor where it is.
  expect([await shown('XFD1048576'), await where()]).toEqual([['oxir'], 'XFD1048576'])
  // The cells between A1 and the far corner must not be drawn, so the count may change with the
  // view but not double.
  expect(await drawnCells(sheet)).toBeLessThan(before * 2)
  for (let i = 0; i < 3; i++) await page.click('#zoomIn')
  await keys('ArrowUp', '"usti"', 'Enter')
  await sheet.spot('XFD1048575')
  await keys('Control+Home')
  expect([await shown('A1'), await where()]).toEqual([['bosh'], 'A1'])
})

test('rows and columns beyond the visible ones are drawn while one scrolls', async () => {
  const cells = Object.fromEntries(Array.from({ length: 3000 }, (_, i) => [`A${i + 1}`, `${i + 1}`]))
  const sheet = await suite.sheet({ cells })
  const { page, shown } = sheet
  await page.mouse.move(600, 400)
  for (let i = 0; i < 5; i++) await page.mouse.wheel(0, 2000)
  // Five turns of 2000 make 10000, which is about 476 rows of 21, so row 481 has come into view.
  await page.waitForSelector('#grid tr[data-r="480"]')
  const rows = await page.locator('#grid .pane-main tr').count()
  const visible = Math.ceil((await page.locator('#gridWrap').evaluate(box => box.clientHeight)) / 21)
  // Some rows beyond the edges are drawn ahead, but their number has a limit, whatever the 3000
  // rows of the sheet.
  expect(rows).toBeLessThanOrEqual(visible + 85)
  expect(await shown('A481')).toEqual(['481'])
})

test('rows below an inserted one move as they are drawn, until it goes again', async () => {
  const cells = Object.fromEntries(Array.from({ length: 90 }, (_, i) => [`B${i + 1}`, `${i + 1}-qator`]))
  const { page, keys, shown } = await suite.sheet({ cells })
  // The element itself is held, not a way to find it again. If the rows were drawn anew, it would
  // no longer be part of the grid and would tell no row number.
  const cell = await page.locator('#grid tr[data-r="9"] td[data-c="1"]').elementHandle()
  const row = () => cell?.evaluate(element => element.closest<HTMLElement>('#grid tr')?.dataset.r)
  await page.click('th[data-hr="4"]')
  await keys('Control++')
  // The cell of row 10 is now in row 11, which counts as 10 from 0. B5 is the new empty row.
  expect([await row(), await shown('B4', 'B5', 'B6', 'B11')]).toEqual([
    '10',
    ['4-qator', '', '5-qator', '10-qator'],
  ])
  await keys('Control+z')
  expect(await shown('B4', 'B5', 'B6', 'B11')).toEqual(['4-qator', '5-qator', '6-qator', '11-qator'])
})

test('a merge is drawn and selected whole, also where it begins beyond the drawn part', async () => {
  const sheet = await suite.sheet({
    cells: { B2: 'keng', A400: 'x', B700: 'y' },
    merges: [
      { r1: 1, c1: 1, r2: 2, c2: 2 },
      { r1: 99, c1: 0, r2: 499, c2: 0 },
    ],
  })
  const { page, where, goTo, spot, keys } = sheet
  const { x, y } = await spot('B2')
  // This point lies in C3, which the merge covers, and yet the cell selected is the one where the
  // merge begins.
  await page.mouse.click(x + 60, y + 15)
  expect(await where()).toBe('B2')
  await keys('ArrowDown')
  // One step down leaves the merge as a whole, so it leads to B4 and not to B3.
  expect(await where()).toBe('B4')
  await goTo('B300')
  const covered = await page.locator('#grid td[data-c="0"]').count()
  // Around row 300 all of column A is covered by the merge of A100:A500. Its first cell isn't
  // drawn there, and covered places have no cells of their own.
  expect(covered).toBe(0)
  await keys('ArrowLeft')
  expect(await where()).toBe('A100')
})

test('a long text ends at the next cell that holds something', async () => {
  const { page, spot, keys, goTo } = await suite.sheet({
    cells: { A1: 'juda uzun matn '.repeat(9), C1: '5' },
  })
  const { x, y } = await spot('C1')
  const picture = async () => {
    // The cursor is sent away first, so that its frame isn't in either picture.
    await goTo('A5')
    return page.screenshot({ clip: { x: x - 35, y: y - 8, width: 70, height: 16 } })
  }
  const beside = await picture()
  await goTo('A1')
  await keys('Delete')
  // The strip lies within C1. It looks the same with the long text in A1 and without it, so no
  // part of that text reached it.
  expect(beside.equals(await picture())).toBe(true)
})

/** A picture over A1:C3. */
const emblem = {
  xml: '<xdr:pic><a:blip r:embed="r1"/></xdr:pic>',
  moves: 'twoCell' as const,
  links: [{ id: 'r1', type: 'image', to: 0 }],
  ...{ from: { r: 0, c: 0 }, to: { r: 3, c: 3 } },
}

test('frozen rows and columns stay, and are clicked where they are seen', async () => {
  const { page, where, shown, spot, keys } = await suite.sheet({
    cells: { A1: 'sarlavha', A60: 'past', Z1: 'oʻng' },
    freezeR: 1,
    freezeC: 1,
    luggage: { objects: [emblem] },
    charts: [{ type: 'col', ref: 'A60:A61', x: 0, y: 0, w: 460, h: 300 }],
  })
  await page.mouse.move(600, 400)
  await page.mouse.wheel(800, 1100)
  await page.waitForSelector('#grid tr[data-r="59"]')
  const { x, y } = await spot('A1')
  await page.mouse.click(x, y)
  // The corner is clicked where A1 was always seen, while row 60 has been scrolled into the other
  // part.
  expect([await where(), await shown('A60')]).toEqual(['A1', ['past']])
  // So does what a picture and a chart show over them.
  expect(await page.locator('.frames.pane-corner :is(.sheet-picture, .chart-still)').count()).toBe(2)
  // What is typed there is seen there.
  await keys('F2')
  // The picture lies over A1, so the editor has to be above it to be the topmost element there.
  expect(await page.evaluate(([x, y]) => document.elementFromPoint(x, y)?.id, [x, y] as const)).toBe(
    'cellEditor',
  )
  await keys('Escape')
  await page.mouse.click(x + 300, y + 100)
  // The point is beyond the frozen column and row, so the cell may be neither in column A nor in
  // row 1.
  expect(await where()).not.toMatch(/^A\d|[A-Z]1$/)
})

test('several columns are resized as one step; a press without a pull is none', async () => {
  const { page, keys, stored } = await suite.sheet({ cells: { A1: 'x', C1: 'Familiyasi va ismi' } })
  /** A little behind the line that is seen: a hand is no closer. */
  const grip = async (column: number) => {
    const box = await page.locator(`th[data-hc="${column}"]`).boundingBox()
    return { x: (box?.x ?? 0) + (box?.width ?? 0) + 2, y: (box?.y ?? 0) + 8 }
  }
  await page.click('th[data-hc="1"]')
  await page.click('th[data-hc="3"]', { modifiers: ['Shift'] })
  const { x, y } = await grip(2)
  await page.mouse.move(x, y)
  await page.mouse.down()
  await page.mouse.up()
  await page.mouse.down()
  await page.mouse.move(x + 30, y)
  await page.mouse.up()
  // The three selected columns go from 80 to 110 together, although only the edge of the middle
  // one was pulled.
  expect((await stored()).sheets[0]?.colW).toEqual({ 1: 110, 2: 110, 3: 110 })
  await keys('Control+z')
  expect((await stored()).sheets[0]?.colW).toEqual({})
  // A double click fits the selected columns to their texts; those without any stay.
  await page.click('th.corner')
  const first = await grip(0)
  await page.mouse.dblclick(first.x, first.y)
  // Column A has one letter and shrinks to 30, while C grows with its name. B and D hold no text
  // and get no width of their own.
  expect((await stored()).sheets[0]?.colW).toEqual({ 0: 30, 2: expect.toSatisfy(width => width > 100) })
})

test('a drag that was released outside the window ends there', async () => {
  const { page, where, spot } = await suite.sheet()
  const from = await spot('B2')
  const to = await spot('C4')
  await page.mouse.move(from.x, from.y)
  await page.mouse.down()
  await page.mouse.move(to.x, to.y)
  expect(await where()).toBe('B2:C4')
  // The button is still down for the page, since no release was ever told to it. The lost focus
  // has to end the drag, or the move to F9 would stretch the selection.
  await page.evaluate(() => window.dispatchEvent(new Event('blur')))
  const beyond = await spot('F9')
  await page.mouse.move(beyond.x, beyond.y)
  expect(await where()).toBe('B2:C4')
})

test('rows are as high as their texts, and what is visible stays in its place', async () => {
  const long = { v: 'uzun matn '.repeat(12), s: { wrap: true as const } }
  const cells = {
    A1: { v: 'Sarlavha', s: { fs: 20 } },
    ...Object.fromEntries([60, 61, 62].map(r => [`B${r}`, long])),
  }
  const { page, spot, goTo } = await suite.sheet({ cells, freezeR: 1 })
  const heightOf = (row: number) =>
    page
      .locator(`#grid .pane-main tr[data-r="${row - 1}"]`)
      .evaluate(element => element.getBoundingClientRect().height)
  const title = await page.locator('#grid tr[data-r="0"]').first().boundingBox()
  expect(title?.height).toBe(36)
  // A2 begins right under the higher title row. Its middle is 10.5 further down, half of a usual
  // row.
  expect((await spot('A2')).y).toBeCloseTo((title?.y ?? 0) + 36 + 10.5, 0)
  await goTo('A64')
  const { y } = await spot('A64')
  expect(await heightOf(61)).toBeGreaterThan(100)
  // Three rows of more than 100 each lie just above A64. If the scrolling counted them as usual
  // ones, the cell would end up below the window.
  expect(y).toBeLessThan(800)
})

test('columns make room for the numbers that come into them, unless somebody has sized them', async () => {
  const { page, keys, goTo, stored } = await suite.sheet({ colW: { 2: 50 } })
  await keys('"1 500 000 soʻm"', 'Tab', '"123456789,55"', 'Tab', '"12345678"', 'Tab', '"=1/3"', 'Enter')
  const { colW } = (await stored()).sheets[0] ?? {}
  // A and B were widened for their numbers. C keeps the 50 it was given, and D needs no width of
  // its own, since a third can be shown with fewer places.
  expect(colW).toEqual({ 0: expect.any(Number), 1: expect.any(Number), 2: 50 })
  // The one number that doesn't fit is in C, whose width is left alone.
  expect(await page.locator('#grid td.cut:not([data-short])').count()).toBe(1)
  // The next number is longer still.
  await goTo('A9')
  await keys('"15 000 000 000 soʻm"', 'Enter')
  expect(await page.locator('#grid td.cut:not([data-short])').count()).toBe(1)
  await keys('Control+z')
  // With the undo above, one for each of the five entries. None is needed for the widths, which go
  // back together with the entry that changed them.
  for (let i = 0; i < 4; i++) await keys('Control+z')
  expect((await stored()).sheets[0]).toMatchObject({ colW: { 2: 50 }, cells: {} })
})
