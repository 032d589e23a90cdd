/*
 * Checks how references get into a formula while it is still being typed: by click, by drag, with
 * the arrows and from another sheet. The tests mix typed pieces with pointing steps and then read
 * the editor, the results and the finished formula. Order matters, because an open formula is what
 * turns a click or an arrow from moving into pointing. Reading a formula with raw also moves the
 * selection to that cell, so where is asked before it.
 */
import { expect, test } from 'vitest'
import { startSheetSuite } from './sheet-suite'

const suite = startSheetSuite()

test('cells, ranges, columns and rows are pointed at by mouse while a formula is typed', async () => {
  const { page, keys, shown, raw, spot, where } = await suite.sheet({ cells: { B2: '2', B3: '3', C2: '20' } })
  const drag = async (from: string, to: string) => {
    // Both middles are measured before the button goes down, so a cell that is out of sight fails
    // here and not in the middle of a drag.
    const [a, b] = [await spot(from), await spot(to)]
    await page.mouse.move(a.x, a.y)
    await page.mouse.down()
    await page.mouse.move(b.x, b.y)
    await page.mouse.up()
  }
  await keys('"=SUM("')
  // Dragged from the lower right to the upper left, the range is still written from its upper left
  // corner, B2:C3.
  await drag('C3', 'B2')
  expect(await page.inputValue('#cellEditor')).toBe('=SUM(B2:C3')
  // A second drag with nothing typed in between replaces the range just pointed at, so B2:B3 takes
  // the place of B2:C3.
  await drag('B2', 'B3')
  await keys('")+SUM("')
  // Header numbers count from 0: 2 is column C here and row 3 below.
  await page.click('th[data-hc="2"]')
  await keys('")+SUM("')
  await page.click('th[data-hr="2"]')
  await keys('")"', 'Enter')
  // The parts are 2 + 3 from B2:B3, 20 from column C and 3 from row 3, together 28. A1 lies
  // outside all three.
  expect([await where(), await shown('A1')]).toEqual(['A2', ['28']])
  expect(await raw('A1')).toBe('=SUM(B2:B3)+SUM(C:C)+SUM(3:3)')
})

test('a formula begun on one sheet takes cells of another by name and is written where it began', async () => {
  const { page, keys, shown, raw, where } = await suite.sheet([
    { cells: { D1: '5' } },
    { name: 'Narx 2026', cells: { B2: '40' } },
  ])
  await keys('ArrowDown', '"=D1*"')
  await keys('Control+PageDown')
  await page.click('#grid tr[data-r="1"] td[data-c="1"]')
  expect(await page.inputValue('#fxInput')).toBe("=D1*'Narx 2026'!B2")
  await keys('Enter')
  expect([await where(), await shown('A2')]).toEqual(['A3', ['200']])
  expect(await raw('A2')).toBe("=D1*'Narx 2026'!B2")
  // The way back leads over the tab as well.
  await keys('"="', 'Control+PageDown', 'ArrowDown', '"+"', 'Control+PageUp', 'ArrowDown', 'Enter')
  // The arrow gives A2 on the other sheet but A3 on its own, one below the cell being written, and
  // there without a sheet name.
  expect(await where()).toBe('A3')
  expect(await raw('A2')).toBe("='Narx 2026'!A2+A3")
})

test('the arrows extend a pointed range with Shift, with Ctrl to the end of the data; F4 holds it', async () => {
  const { keys, shown, raw, goTo } = await suite.sheet({ cells: { A2: '1', A3: '2', A4: '4' } })
  await keys('"=SUM("', 'ArrowDown', 'Shift+ArrowDown', 'Shift+ArrowDown', '")"', 'Enter')
  expect(await shown('A1')).toEqual(['7'])
  // After F2 the arrow moves the cursor and doesn't point. One step left puts it before the
  // bracket, at A4, so F4 holds only that end of the range.
  await keys('ArrowUp', 'F2', 'ArrowLeft', 'F4', 'Enter')
  expect(await raw('A1')).toBe('=SUM(A2:$A$4)')
  // While a range is being pointed at, F4 holds both of its ends, and the range can still be
  // extended afterwards.
  await keys(
    'ArrowUp',
    '"=SUM("',
    'ArrowDown',
    'Shift+ArrowDown',
    'F4',
    'Shift+ArrowDown',
    'F4',
    '")"',
    'Enter',
  )
  expect(await raw('A1')).toBe('=SUM($A$2:$A$4)')
  await goTo('B1')
  await keys('"=MAX("', 'ArrowLeft', 'Control+Shift+ArrowDown', '")"', 'Enter')
  expect(await raw('B1')).toBe('=MAX(A1:A4)')
})
