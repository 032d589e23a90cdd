// What is selected, typed or deleted concerns the cells that one sees and means, and no others.
import { expect, test } from 'vitest'
import { startSheetSuite } from './sheet-suite'

const suite = startSheetSuite()

test('a header selects its column alone, also under a title that is merged over the table', async () => {
  const { page, keys, shown, spot, where } = await suite.sheet({
    cells: { A1: 'Oylik', A2: 'Ism', B2: 'Kun', C2: 'Haq', A3: 'Ali', B3: '5', C3: '7' },
    merges: [{ r1: 0, c1: 0, r2: 0, c2: 2 }],
  })
  // The point is measured from B2 because B1 lies under the merged title A1:C1; 35 pixels above
  // the middle of B2 is the header of column B.
  const { x, y } = await spot('B2')
  await page.mouse.click(x, y - 35)
  expect(await where()).toBe('B1:B1048576')
  await keys('Delete')
  expect(await shown('A1', 'A3', 'B2', 'B3', 'C3')).toEqual(['Oylik', 'Ali', '', '', '7'])
  // This removes the selected column itself, so the 7 moves from C3 to B3 and C3 is left empty.
  await keys('Control+-')
  expect(await shown('A1', 'B3', 'C3')).toEqual(['Oylik', '7', ''])
})

/**
 * Rows and columns count from 0 here: the head is row 1, and the filter on column B leaves out
 * "chiqim", which hides row 4.
 */
const filtered = {
  cells: {
    A1: 'Kim',
    B1: 'Tur',
    C1: 'Summa',
    A2: 'Ali',
    B2: 'kirim',
    A3: 'Vali',
    B3: 'kirim',
    A4: 'Guli',
    B4: 'chiqim',
  },
  filter: { r: 0, c1: 0, c2: 2, ex: { 1: ['chiqim'] } },
}

test('a record that its own entry hides is typed to its end', async () => {
  const { keys, stored, where } = await suite.sheet(filtered)
  // B2 takes the very value that the filter leaves out, yet Tab still leads to C2 in the same row.
  // Enter then goes to B3, below the cell where the entry began.
  await keys('ArrowDown', 'ArrowRight', '"chiqim"', 'Tab', '"500"', 'Enter')
  expect(await where()).toBe('B3')
  expect((await stored()).sheets[0]?.cells).toMatchObject({ B2: { v: 'chiqim' }, C2: { v: '500' } })
})

test('jumps end on cells that are seen, and nothing is typed into the others', async () => {
  const { page, keys, goTo, where, raw } = await suite.sheet(filtered)
  // The data in column A ends at A4, but that row is hidden, so the jump stops at A3.
  await keys('Control+ArrowDown')
  expect(await where()).toBe('A3')
  // The name box does reach a hidden cell. The typing is what gets refused, with a message, and
  // the cell keeps its text.
  await goTo('A4')
  await keys('"x"', 'Enter')
  expect(await page.textContent('.toast')).toContain('yashirin')
  expect(await raw('A4')).toBe('Guli')
})

test('what is typed into a selection leaves hidden rows and columns alone', async () => {
  const { keys, stored } = await suite.sheet({
    cells: { A1: '1', B1: '2', C1: '3', A2: '4', A3: '5' },
    hidR: { 1: true },
    hidC: { 1: true },
  })
  // The selection runs from A1 to C3, the last cell in use. Row 2 and column B are hidden, so A2
  // and B1 inside it must keep their values.
  await keys('Shift+Control+End', '"7"', 'Control+Enter')
  const cells = (await stored()).sheets[0]?.cells
  expect(cells).toMatchObject({
    A1: { v: '7' },
    B1: { v: '2' },
    C1: { v: '7' },
    A2: { v: '4' },
    A3: { v: '7' },
  })
})

test('a total says that it counts a new row, and leaves it out when asked', async () => {
  const { page, keys, shown, goTo } = await suite.sheet({
    cells: {
      A1: 'Oylik',
      B1: 'Kun',
      A2: '100',
      B2: '1',
      A3: '200',
      B3: '2',
      A5: '=SUM(A2:A3)',
      B5: '=SUM(B2:B3)',
    },
  })
  await goTo('A4')
  // The new row stands between the data and the totals, and both sums take it in: 100 + 200 + 500
  // is 800, and 1 + 2 + 7 is 10.
  await keys('"500"', 'Tab', '"7"', 'Enter')
  expect(await shown('A5', 'B5')).toEqual(['800', '10'])
  // One press takes the new row out of both totals, while the typed 500 stays in A4.
  await page.click('.toast button')
  expect(await shown('A4', 'A5', 'B5')).toEqual(['500', '300', '3'])
})
