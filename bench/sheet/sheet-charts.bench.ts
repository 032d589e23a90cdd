/*
 * Times the drawing of a line chart over 1,500 rows and one over 100,000, and demands that the
 * longer take less than twice as long.
 */
import { expect, test } from 'vitest'
import type { ChartModel } from '../../src/charts/chart-model'
import { drawChart } from '../../src/sheet/charts/draw-chart'
import { bookOf } from '../../src/workbook/testing'
import { ratio } from '../measure'

function charted(count: number) {
  const cells: Record<string, string> = { A1: 'Kun', B1: 'Savdo', C1: 'Foyda' }
  for (let r = 2; r <= count; r++) {
    cells[`A${r}`] = `kun ${r}`
    cells[`B${r}`] = String((r * 7919) % 10_000)
    cells[`C${r}`] = `=B${r}/10`
  }
  const { workbook, evaluation } = bookOf(cells)
  const chart: ChartModel = { type: 'line', ref: `A1:C${count}`, x: 0, y: 0, w: 460, h: 300 }
  return () => {
    evaluation.invalidate()
    drawChart({ workbook, evaluation }, chart, 0)
  }
}

test('a chart of 100,000 rows is drawn in at most twice the time of 1,500', async () => {
  // Row 1 holds the headings, so 1501 means 1,500 rows of data, from 2 to 1501.
  expect(await ratio(charted(1501), charted(100_001), 10)).toBeLessThan(2)
})
