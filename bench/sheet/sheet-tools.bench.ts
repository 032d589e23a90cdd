/*
 * Checks that work over a whole column isn't done again for each cell that is shown or each time a
 * result is asked for. One test scrolls in steps of 40 rows through sheets with ten conditional
 * formatting rules and compares 100,000 rows with 1,000. The other counts how often an evaluation
 * calls its filterRows.
 */
import { expect, test } from 'vitest'
import { createEvaluation } from '../../src/workbook/evaluation/evaluation'
import { hiddenRows } from '../../src/workbook/filters/hidden-rows'
import { ruleLook } from '../../src/workbook/rules/looks'
import { bookOf } from '../../src/workbook/testing'
import type { CfRule } from '../../src/workbook/tool-records'
import { fastest, ratio } from '../measure'

function numbers(count: number) {
  const cells: Record<string, string> = { A1: 'Son' }
  // Scatters the numbers without repeating any for the two sizes used: with 1000 rows, A2 gets
  // 15838 % 1000 = 838 and A3 gets 757.
  for (let i = 2; i <= count; i++) cells[`A${i}`] = String((i * 7919) % count)
  return bookOf(cells)
}

/** A kind of each that needs to know all its cells, and formulas for each cell. */
const rules = (count: number): CfRule[] => {
  const sqref = `A2:A${count}`
  const style = { b: true }
  const cfvo = [{ t: 'min' }, { t: 'percentile', v: '50' }, { t: 'max' }] as const
  return [
    { sqref, style, type: 'top10', rank: 10 },
    { sqref, style, type: 'top10', rank: 10, percent: true, bottom: true },
    { sqref, style, type: 'aboveAverage' },
    { sqref, style, type: 'duplicateValues' },
    { sqref, style, type: 'uniqueValues' },
    { sqref, type: 'colorScale', colors: ['#ff0000', '#ffffff', '#00ff00'], cfvo: [...cfvo] },
    { sqref, type: 'dataBar', colors: ['#638ec6'], cfvo: [{ t: 'min' }, { t: 'max' }] },
    { sqref, type: 'iconSet', icons: '3Arrows', cfvo: [...cfvo] },
    { sqref, style, type: 'cellIs', op: 'greaterThan', f: [`AVERAGE($A$2:$A$${count})`] },
    { sqref, style, type: 'expression', f: ['MOD(A2,2)=0'] },
  ]
}

test('ten rules over 100,000 rows read their cells once while one scrolls', async () => {
  const scrolled = (count: number) => {
    const { sheet, evaluation } = numbers(count)
    sheet.cf = rules(count)
    let top = 1
    const screen = () => {
      for (let r = top; r < top + 40; r++) ruleLook(evaluation, sheet, 0, r, 0)
      // Starts over before the end, so that a screen never runs past the last row: with 1000 rows,
      // 921 is followed by 961 % 950 = 11.
      top = (top + 40) % (count - 50)
    }
    return { screen, evaluation }
  }
  const [small, large] = [scrolled(1000), scrolled(100_000)]
  const first = await fastest(() => {
    // Only here is the large sheet invalidated, so this screen bears the cost of reading all the
    // cells. The screens compared afterwards have no such call between them.
    large.evaluation.invalidate()
    large.screen()
  }, 3)
  console.log(`the first screen after a change: ${first.toFixed(0)} ms`)
  // What is shown next costs as much as on a small sheet.
  expect(await ratio(small.screen, large.screen, 50)).toBeLessThan(3)
})

test('the rows that a filter hides are found once for each change', () => {
  const { workbook, sheet } = numbers(100_000)
  sheet.filter = { r: 0, c1: 0, c2: 0, ex: {}, cond: { 0: { avg: 'above' } } }
  let found = 0
  const evaluation = createEvaluation({
    workbook: () => workbook,
    filterRows: (si, value) => {
      found++
      return hiddenRows(sheet, (r, c) => value(si, r, c))
    },
  })
  const start = performance.now()
  // The values are spread evenly below 100,000, so a filter for those above the average hides
  // about half the rows. The bound makes sure that it has filtered at all.
  for (let i = 0; i < 1000; i++) expect(evaluation.filteredRows(0).size).toBeGreaterThan(40_000)
  console.log(`100,000 rows filtered in ${(performance.now() - start).toFixed(0)} ms`)
  // The sheet doesn't change between the thousand questions, so one search has to answer them all.
  expect(found).toBe(1)
})
