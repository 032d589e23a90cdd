/*
 * Follows somebody who writes formulas through the help on offer: completion, notes on arguments,
 * explained errors and examples from the list of functions. The second half deals with a function
 * the sheet can't calculate, whose result came with the file. Each test is one session in one
 * sheet, so the keys depend on the cell where the step before has ended.
 */
import { expect, test } from 'vitest'
import { cellAt } from '../../src/workbook/cells'
import { markStoredResults } from '../../src/workbook/evaluation/stored-results'
import { bookOf } from '../../src/workbook/testing'
import { startSheetSuite } from './sheet-suite'

const suite = startSheetSuite()

test('a function is completed by keyboard, tells what its arguments want, and its example is one undo long', async () => {
  const { page, keys, shown, raw } = await suite.sheet({ cells: { A1: '2', A2: '3' } })
  await page.click('#nameBox')
  await keys('"B1"', 'Enter', '"=su"')
  await page.getByRole('option', { name: 'SUMIFS' }).waitFor()
  // Down and up again come back to the first suggestion, and Tab takes it: SUM with its bracket
  // open.
  await keys('ArrowDown', 'ArrowUp', 'Tab')
  // The words of the help come by themselves, while the bracket is already open.
  await page.getByRole('note').getByText('Masalan: =SUM').waitFor()
  await keys('"A1:A2)"', 'Enter')
  expect(await shown('B1')).toEqual(['5'])
  expect(await raw('B1')).toBe('=SUM(A1:A2)')

  // Enter leaves the cell downwards, so the arrow returns to the error, where its button is
  // offered.
  await keys('"=1/0"', 'Enter', 'ArrowUp')
  await page.getByRole('button', { name: '#DIV/0!' }).click()
  await page.getByText('Formula sonni nolga yoki boʻsh katakka boʻlyapti.').waitFor()
  await page.getByRole('button', { name: 'Barcha funksiyalar' }).click()
  await page.getByLabel('Funksiyani qidirish').fill('kredit toʻlov')
  await page.getByRole('button', { name: /^PMT/ }).click()
  await page.getByRole('button', { name: 'Namunani jadvalga qoʻyish' }).click()
  expect(await page.getByRole('tab', { selected: true }).last().textContent()).toBe('Namuna – PMT')
  // One undo removes the example's whole sheet, not just its cells.
  await keys('Control+z')
  expect(await page.getByRole('tab', { name: 'Namuna – PMT' }).count()).toBe(0)

  await page.getByRole('button', { name: 'Barcha funksiyalar' }).click()
  await page.getByLabel('Funksiyani qidirish').fill('now')
  await page.getByRole('button', { name: /^NOW/ }).click()
  await page.getByRole('button', { name: 'Namunani jadvalga qoʻyish' }).click()
  // The time differs with each run, so only its form is checked, with an ending such as 02.2026
  // 14:05.
  await expect.poll(async () => (await shown('A2'))[0]).toMatch(/\d\d\.\d{4} \d\d:\d\d$/)
})

test('a result from a file is named, and never shown as new once something else changed', async () => {
  const { workbook, sheet } = bookOf({ A1: '3', B1: '=_STORED(MYFUNCTION(A1);9)', C1: '=B1*2' })
  // Has to come before the cell is read: the marked form of B1 is what the page is given below.
  markStoredResults(workbook)
  const stored = { A1: '3', B1: cellAt(sheet, 0, 1)?.v ?? '', C1: '=B1*2' }
  const { page, keys, shown, raw } = await suite.sheet({ cells: stored })
  // The stored 9 is also used by other formulas: C1 is 9 * 2.
  expect(await shown('B1', 'C1')).toEqual(['9', '18'])
  expect(await raw('B1')).toBe('=MYFUNCTION(A1)')
  await page.getByRole('button', { name: 'Fayldagi natija' }).waitFor()
  // Changes A1, on which the stored result depends, and comes back to B1. The 9 no longer holds,
  // and C1 loses its value with it.
  await keys('ArrowLeft', '"4"', 'Enter', 'ArrowUp', 'ArrowRight')
  expect(await shown('B1', 'C1')).toEqual(['#NAME?', '#NAME?'])
  await page.getByRole('button', { name: 'fayldagi natija eskirdi' }).waitFor()
  // A formula newly typed has no stored result, so the plain message about an unknown name
  // appears.
  await keys('"=MYFUNCTION()"', 'Enter', 'ArrowUp')
  await page.getByRole('button', { name: 'Nomaʼlum nom' }).waitFor()
  // The old formula is back, but A1 is still 4, so its result stays outdated. Only the next undo
  // restores the 3, and with it 9 and 18.
  await keys('Control+z', 'ArrowRight')
  await page.getByRole('button', { name: 'fayldagi natija eskirdi' }).waitFor()
  await keys('Control+z')
  expect(await shown('B1', 'C1')).toEqual(['9', '18'])
})
