// A chart's data as people edit it: a table of texts. The first row names the series, the first column the categories.
import type { InlineChart } from '../../../charts/chart-model'
import { showDecimal } from '../../../shell/texts/decimals'

export type Grid = string[][]

export const gridOf = ({ cats, series }: Pick<InlineChart, 'cats' | 'series'>): Grid => [
  ['', ...series.map(({ name = '' }) => name)],
  ...cats.map((category, at) => [
    String(category),
    ...series.map(({ vals = [] }) => {
      const value = vals[at]
      return typeof value === 'number' ? showDecimal(value) : ''
    }),
  ]),
]

/** The data of a grid. What else the series of the chart have, such as colours, stays with their places. */
export function dataOf(
  grid: Grid,
  { series }: Pick<InlineChart, 'series'>,
): Pick<InlineChart, 'cats' | 'series'> {
  const [names = [], ...rows] = grid
  return {
    cats: rows.map(([category = '']) => category),
    series: names.slice(1).map((name, at) => ({
      ...series[at],
      name,
      vals: rows.map(row => numberOf(row[at + 1])),
    })),
  }
}

/** As people write numbers, with spaces and a comma; null for anything else. */
export function numberOf(text = ''): number | null {
  const number = Number.parseFloat(text.replace(/\s/g, '').replace(',', '.').replace('−', '-'))
  return Number.isFinite(number) ? number : null
}

/**
 * Spreads a copied block from a cell on. The grid grows with it; the corner stays empty. `isAll`: nothing else is left of what
 * stood behind or below.
 */
export function pasteBlock(grid: Grid, text: string, row: number, column: number, isAll = false): void {
  const lines = text.replaceAll('\r', '').replace(/\n$/, '').split('\n')
  const cells = lines.map(line => line.split('\t'))
  const width = Math.max(grid[0]?.length ?? 0, ...cells.map(line => column + line.length))
  while (grid.length < row + lines.length) grid.push([])
  for (const each of grid) while (each.length < width) each.push('')
  for (const [r, line] of cells.entries())
    for (const [c, value] of line.entries()) {
      const target = grid[row + r]
      if (target && (row + r || column + c)) target[column + c] = value.trim()
    }
  if (!isAll) return
  const last = column + Math.max(...cells.map(line => line.length))
  grid.length = row + lines.length
  for (const each of grid) each.length = Math.max(2, last)
}
