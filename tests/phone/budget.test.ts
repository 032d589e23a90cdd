// A budget on a phone: cells are selected, continued and typed with a thumb.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startSheetSuite } from '../sheet/sheet-suite'

/**
 * Works a sheet on phone-sized screens by touch alone, with the keyboard for text. Taps go through
 * Playwright, while drags, held fingers and pinches are sent as raw touch events by `fingers`.
 * Places are measured from elements on the screen, and the outcome is read from the name box, the
 * entry line, the cells or the raw content. Order matters inside a test, because each step begins
 * with the selection, zoom and content that the one before it left.
 */
const suite = startSheetSuite()

type Point = readonly [x: number, y: number]

/**
 * Playwright's own touchscreen only taps, so the events are sent over a Chromium debugging
 * session. Each event lists the fingers that are down, numbered by their place in the list;
 * `touchEnd` without points lifts them all.
 */
async function fingers(page: Page) {
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: Point[]) =>
    session.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: points.map(([x, y], id) => ({ x, y, id })),
    })
  return {
    touch,
    // The finger passes the halfway point, so the page sees movement before it arrives at the end.
    async drag(from: Point, to: Point) {
      await touch('touchStart', from)
      await touch('touchMove', [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2])
      await touch('touchMove', to)
      await touch('touchEnd')
    },
  }
}

/**
 * The centre of an element at this moment. A missing element fails the test with its selector
 * instead of giving a useless point.
 */
const middle = async (page: Page, selector: string): Promise<Point> => {
  const { x, y, width, height } = (await page.locator(selector).boundingBox()) ?? expect.fail(selector)
  return [x + width / 2, y + height / 2]
}
const selected = (page: Page) => page.inputValue('#nameBox')
const text = (page: Page) => page.inputValue('.fx-input')

test('cells are typed with the entry bar, selected by their corners and continued by pulling', async () => {
  const page = await suite.open('sheet.html?new=1', {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
  })
  const { drag, touch } = await fingers(page)
  await page.getByRole('button', { name: 'Tushundim' }).tap()
  // In a new sheet the active box lies on A1, and other cells are counted from there in steps of
  // 90 by 24 pixels: `cell(4)` is A5, 96 pixels lower. This holds only until the zoom at the end
  // of the test.
  const [left, top] = await middle(page, '#actBox')
  const cell = (row: number, column = 0): Point => [left + column * 90, top + row * 24]

  // The next cell is open at once, and the keyboard stays.
  await page.getByRole('button', { name: 'Yozish', exact: true }).tap()
  // The first button writes and moves down, the second writes and stays, so the selection ends on
  // A2.
  for (const [sign, next] of [
    ['1', 'Yozish va pastga'],
    ['2', 'Tayyor'],
  ]) {
    await page.keyboard.type(sign ?? '')
    await page.getByRole('button', { name: next }).tap()
  }
  expect([await selected(page), await text(page)]).toEqual(['A2', '2'])

  // The upper corner pulls the selection to A1, then the menu of a held finger lets the lower one fill.
  await drag(await middle(page, '.t-handle.ta'), cell(0))
  expect(await selected(page)).toBe('A1:A2')
  // The finger rests without moving until the menu is there, and is lifted before the menu is
  // tapped.
  await touch('touchStart', cell(0))
  await page.getByRole('menuitem', { name: 'Sudrab toʻldirish' }).waitFor()
  await touch('touchEnd')
  await page.getByRole('menuitem', { name: 'Sudrab toʻldirish' }).tap()
  // The selected 1 and 2 set the step, so pulling down to A5 gives 3, 4 and 5.
  await drag(await middle(page, '.t-handle.tb'), cell(4))
  await page.touchscreen.tap(...cell(4))
  expect([await selected(page), await text(page)]).toEqual(['A5', '5'])

  // A second tap on the cell writes a formula; Back writes it.
  await page.touchscreen.tap(...cell(5))
  await page.touchscreen.tap(...cell(5))
  await page.getByRole('button', { name: '=', exact: true }).tap()
  await page.keyboard.type('SUM')
  await page.getByRole('button', { name: '(', exact: true }).tap()
  await page.keyboard.type('A1:A5')
  await page.getByRole('button', { name: ')', exact: true }).tap()
  // Calls the function that answers the Back button, which here has to finish the entry and not
  // leave the sheet.
  await page.evaluate(() => (window as unknown as { KelvaraBack(): boolean }).KelvaraBack())
  // 1 + 2 + 3 + 4 + 5 is 15, and the pattern takes only a cell with exactly that.
  await expect.poll(() => page.locator('td', { hasText: /^15$/ }).count()).toBe(1)

  // Two fingers zoom, and the headers stay at the edges meanwhile.
  const corner = await middle(page, '#grid .pane-corner')
  // The fingers start 50 pixels apart and end 100 across and 40 down, about 108 apart, so the
  // sheet grows to roughly twice its size.
  await touch('touchStart', [150, 400], [200, 400])
  await touch('touchMove', [140, 400], [210, 420])
  await touch('touchMove', [125, 400], [225, 440])
  const box = await page.locator('.grid-box').boundingBox()
  // Checked while both fingers are still down: the corner of the headers has to lie on the corner
  // of the grid box, a distance of 0 after rounding.
  await expect
    .poll(async () => {
      const now = await page.locator('#grid .pane-corner').boundingBox()
      return Math.round(Math.hypot((now?.x ?? 0) - (box?.x ?? 0), (now?.y ?? 0) - (box?.y ?? 0)))
    })
    .toBe(0)
  await touch('touchEnd')
  const after = await middle(page, '#grid .pane-corner')
  // The corner grows with the zoom, which moves its middle to the right. The factor of 1.5 leaves
  // room below the full spread of the fingers.
  expect(after[0]).toBeGreaterThan(corner[0] * 1.5)
})

test('a finger widens a column, points at a range for a formula and presses a button beside the selection', async () => {
  const { page, spot, raw } = await suite.sheet(
    { cells: { A1: 'Ism', B1: 'Oylik', B2: '100', B3: '200' }, filter: { r: 0, c1: 0, c2: 1, ex: {} } },
    { viewport: { width: 360, height: 740 }, hasTouch: true, isMobile: true },
  )
  const { drag, touch } = await fingers(page)
  const tap = async (address: string) => {
    const { x, y } = await spot(address)
    await page.touchscreen.tap(x, y)
  }
  await page.getByRole('button', { name: 'Tahrirlash', exact: true }).tap()

  const header = page.locator('th[data-hc="0"]')
  const widthOf = async () => Math.round((await header.boundingBox())?.width ?? 0)
  await header.tap()
  // Measured after the tap on the header, because the grip that is pulled next belongs to a
  // selected column.
  const width = await widthOf()
  const [x, y] = await middle(page, '.hsel > .rz-c')
  await drag([x, y], [x + 60, y])
  // The column follows the finger pixel for pixel: 60 to the right makes it 60 wider.
  await expect.poll(widthOf).toBe(width + 60)

  // The dot at the corner of B2 lies over it.
  await tap('B2')
  // Although the handle of the selection is in the way, a tap here has to reach the filter button
  // of the first column.
  await page.touchscreen.tap(...(await middle(page, '.fbtn[data-fc="0"]')))
  await page.getByText('(Hammasini belgilash)').waitFor()
  await page.keyboard.press('Escape')

  // The first tap selects the cell and the second opens it for typing.
  for (const _ of ['chosen', 'written in']) await tap('B4')
  // The open bracket leaves the formula waiting for an argument, so the next tap on B2 puts in its
  // address and doesn't move the selection.
  await page.keyboard.type('=SUM(')
  await tap('B2')
  const dot = await middle(page, '.t-handle.tb')
  // From the lower right corner of B2, 20 pixels left stays in column B and 20 down falls in row
  // 3, which gives `B2:B3`.
  await drag(dot, [dot[0] - 20, dot[1] + 20])
  await page.keyboard.type(')')
  await page.keyboard.press('Enter')
  expect(await raw('B4')).toBe('=SUM(B2:B3)')

  // Pulled down along the edge of the screen, the selection doesn't run off sideways.
  await raw('D2')
  const [edge, below] = await middle(page, '.t-handle.tb')
  await touch('touchStart', [edge, below])
  // Rows are 24 pixels high, so 60 below the edge of D2 is in the third row after it, which is row
  // 5. The 2 pixels to the left keep the finger near the edge of the screen.
  for (const down of [20, 40, 60]) await touch('touchMove', [edge - 2, below + down])
  // The finger stays down for a moment, so that scrolling at the edge would have time to widen the
  // selection.
  await page.waitForTimeout(100)
  await touch('touchEnd')
  expect(await selected(page)).toBe('D2:D5')
})

test('a list is written row by row: right with the entry bar, then Enter of the keyboard', async () => {
  const page = await suite.open('sheet.html?new=1', {
    viewport: { width: 360, height: 440 },
    hasTouch: true,
    isMobile: true,
  })
  await page.getByRole('button', { name: 'Yozish', exact: true }).tap()
  for (const [name, mark] of [
    ['Азиз', '5'],
    ['Мадина', '4'],
  ]) {
    // The button moves from the name to the mark beside it. Enter then goes to the start of the
    // next row and not just one cell down, so two rows end on A3.
    await page.keyboard.type(name ?? '')
    await page.getByRole('button', { name: 'Yozish va oʻngga' }).tap()
    await page.keyboard.type(mark ?? '')
    await page.keyboard.press('Enter')
  }
  expect(await selected(page)).toBe('A3')
  // Both marks stand in cells of their own, with nothing joined to them.
  expect(await page.locator('td', { hasText: /^(5|4)$/ }).count()).toBe(2)
})
