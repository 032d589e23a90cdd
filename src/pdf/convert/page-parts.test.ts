/*
 * Checks partsOf with one row of two ruled cells and two texts: one that begins left of the table
 * and runs across it, and one in the second cell. Both must come back once, wherever they are
 * placed.
 */
import { expect, test } from 'vitest'
import { noInks } from './drawn/inks'
import { partsOf } from './page-parts'
import type { TextItem } from './text/lines'

const text = (s: string, x: number, w: number): TextItem => ({
  ...{ s, x, y: 114, w, size: 10, n: s.length, rot: false, font: '', b: false },
})

test('a text that begins beside a table and runs into it is not lost', () => {
  const box = { x: 200, y: 100, right: 400, bottom: 120 }
  const cells = [0, 1].map(column => ({
    ...{ ...box, x: 200 + 100 * column, right: 300 + 100 * column },
    ...{ row: 0, column, rows: 1, columns: 1 },
  }))
  // Membership is tested 8 points behind a text's start: 108 is left of the table at 200, 318 is
  // in the second cell.
  const parts = partsOf({
    ...{ width: 595, height: 842, view: { scale: 1, rotation: 0 }, inks: noInks() },
    ...{ rules: [], fills: [], shapes: [], pictures: [] },
    items: [text('Jami toʻlov', 100, 250), text('12 500', 310, 40)],
    grids: [{ ...box, xs: [200, 300, 400], ys: [100, 120], cells }],
  })
  const lines = parts
    .flatMap(({ blocks }) => blocks)
    .flatMap(block =>
      block.kind === 'text'
        ? block.lines
        : block.kind === 'table'
          ? block.rows.flat().flatMap(cell => cell.lines)
          : [],
    )
  expect(lines.map(line => line.text).sort()).toEqual(['12 500', 'Jami toʻlov'])
})
