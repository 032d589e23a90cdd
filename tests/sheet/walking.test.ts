/*
 * Presses shortcuts in a sheet and checks the selected address, cell text, status bar sums and the
 * line for a screen reader. The walks share one sheet and start from A1 by a key press of their
 * own. The other tests open a sheet each, as they need other content or change it.
 */
import { expect, test } from 'vitest'
import { type SheetPage, startSheetSuite } from './sheet-suite'

const suite = startSheetSuite()
/** One page for all walks: each begins at A1. */
let walks: Promise<SheetPage> | undefined

test.each([
  [['Control+ArrowDown'], 'A3'],
  [['Control+ArrowDown', 'Control+ArrowDown'], 'A8'],
  [['Control+End'], 'D8'],
  [['Control+Shift+ArrowDown', 'Shift+ArrowRight'], 'A1:B3'],
  [['ArrowDown', 'Shift+ArrowDown', 'Shift+ArrowDown', 'Shift+ArrowUp'], 'A2:A3'],
  [['End', 'Home', 'Tab', 'Tab', 'Enter'], 'A2'],
  [['ArrowRight', 'Control+Space'], 'B1:B1048576'],
  [['ArrowDown', 'Shift+Space'], 'A2:XFD2'],
  [['Control+a'], 'A1:D8'],
  [['PageDown', 'Control+Home'], 'A1'],
])('%s leads to %s', async (keys, address) => {
  // Keeps the promise, so later rows await the page that the first one opened. D8 itself is empty:
  // Control+End joins the row of A8 to the column of D5.
  walks ??= suite.sheet({ cells: { A1: '1', A2: '2', A3: '3', A8: '8', D5: 'x' } })
  const sheet = await walks
  await sheet.keys('Control+Home', ...keys)
  expect(await sheet.where()).toBe(address)
})

test('shortcuts work on a Cyrillic keyboard', async () => {
  const { page, keys, shown } = await suite.sheet({ cells: { A1: '1' } })
  await keys('Delete')
  expect(await shown('A1')).toEqual([''])
  await page.evaluate(() =>
    document.activeElement?.dispatchEvent(
      new KeyboardEvent('keydown', {
        key: 'я',
        code: 'KeyZ',
        ctrlKey: true,
        bubbles: true,
        cancelable: true,
      }),
    ),
  )
  expect(await shown('A1')).toEqual(['1'])
})

test('the status bar sums what is selected, whole columns too, to the end of what spills', async () => {
  const { page, keys } = await suite.sheet({
    cells: { A1: '1', A2: '2.5', A3: 'x', B1: '=SEQUENCE(40;1;1000)' },
  })
  await keys('Shift+ArrowDown', 'Shift+ArrowDown')
  // The text in A3 is counted but not averaged: 3,5 over two numbers is 1,75.
  expect(await page.textContent('#stAgg')).toBe('Oʻrtacha: 1,75    Soni: 3    Yigʻindi: 3,5')
  // The spill runs from 1000 to 1039, so the sum is 40 × 1000 + 780, though just B1 holds a
  // formula.
  await page.click('th[data-hc="1"]')
  expect((await page.textContent('#stAgg'))?.replaceAll('\u00a0', ' ')).toContain('Yigʻindi: 40 780')
})

test('a screen reader hears the cell, its value, and that it has a note', async () => {
  const { page, keys, goTo } = await suite.sheet({ cells: { A1: '5' } })
  await keys('Shift+F2')
  await page.locator('.modal textarea').fill('Naqd')
  await keys('Control+Enter')
  await page.locator('.modal').waitFor({ state: 'detached' })
  await goTo('A2')
  await goTo('A1')
  await page.locator('[aria-live]', { hasText: 'A1, 5, izohi bor' }).waitFor({ state: 'attached' })
})
