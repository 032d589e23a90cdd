// The grid of a large sheet against that of a small one, in the same window: one edit, one step of scrolling.
import { expect, test } from 'vitest'
import { h } from '../../src/shell/base/dom'
import '../../src/sheet/grid/grid.css'
import { formulaBar } from '../../src/sheet/editing/formula-bar'
import type { SheetScreen } from '../../src/sheet/screen/screen'
import { createScreen } from '../../src/sheet/start/create-screen'
import { newSheet } from '../../src/workbook/workbook'

const COLUMNS = ['A', 'B', 'C', 'D', 'E']

/** A screen of 1200 × 700 px over a sheet with so many rows of five cells, one of them a formula. */
function screenOf(rows: number): SheetScreen {
  const sheet = newSheet('Varaq1')
  const cells: Record<string, { v: string }> = {}
  for (let r = 1; r <= rows; r++)
    for (const column of COLUMNS) cells[column + r] = { v: column === 'E' ? `=A${r}*2` : `${r}` }
  sheet.cells = cells
  const bar = formulaBar()
  const box = h('div', { class: 'grid-box', style: { width: '1200px', height: '700px' } })
  document.body.replaceChildren(bar, box)
  const screen = createScreen(box)
  screen.open({ sheets: [sheet], active: 0 })
  return screen
}

const settled = () => new Promise(resolve => setTimeout(resolve, 50))

/** How long a task takes on a small and on a large sheet, each alone in the page. */
async function timesOf(small: number, large: number, task: (screen: SheetScreen, turn: number) => void) {
  const run = async (rows: number) => {
    const screen = screenOf(rows)
    await settled()
    const times: number[] = []
    for (let turn = 0; turn < 60; turn++) {
      await settled()
      const start = performance.now()
      task(screen, turn)
      // What the browser has to lay out belongs to the cost.
      void screen.grid.inner.offsetHeight
      times.push(performance.now() - start)
    }
    times.sort((a, b) => a - b)
    return times[Math.floor(times.length / 4)] ?? 0
  }
  const [a, b] = [await run(small), await run(large)]
  console.log(`${a.toFixed(2)} ms -> ${b.toFixed(2)} ms: ${(b / a).toFixed(2)} times`)
  return b / a
}

test('an edit among 200,000 cells costs at most twice one among 1,000', async () => {
  expect(
    await timesOf(200, 40_000, (screen, turn) => screen.edit.write({ r: turn % 20, c: 1 }, `${turn + 7}`)),
  ).toBeLessThan(2)
})

test('a step of scrolling through 200,000 rows costs at most 1.5 times one through 500', async () => {
  expect(
    await timesOf(500, 200_000, ({ grid }, turn) => {
      grid.box.scrollTop = (turn % 10) * 900
      grid.box.dispatchEvent(new Event('scroll'))
    }),
  ).toBeLessThan(1.5)
})
