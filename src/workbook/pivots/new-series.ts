// Charts of files name each series by itself. One that shows all columns of a pivot table shows those that come to it, too.
import type { ChartSeries } from '../../charts/chart-model'
import { adjustTo, sameSheet } from '../../formula/rewriting/adjust'
import { refsIn } from '../../formula/rewriting/names'
import type { CellArea, SheetModel, Workbook } from '../workbook'

/** The columns of the area are those between the names and the totals; `known` stood there before. */
export function addSeries(
  { sheets }: Workbook,
  sheet: SheetModel,
  area: CellArea,
  known: readonly number[],
): void {
  const all = Array.from({ length: area.c2 - area.c1 + 1 }, (_, i) => area.c1 + i)
  if (known.length === 0 || known.length === all.length) return
  for (const home of sheets)
    for (const chart of home.charts) {
      const columnOf = ({ val = '' }: ChartSeries): number | undefined => {
        const [ref] = refsIn(val)
        const isHere =
          ref && sameSheet(ref.sheet ?? home.name, sheet.name) && ref.r1 >= area.r1 && ref.r2 <= area.r2
        return isHere && ref.c1 === ref.c2 ? ref.c1 : undefined
      }
      const shown = new Map(chart.series?.map(series => [columnOf(series), series]))
      if (!chart.series || !known.every(c => shown.has(c))) continue
      const others = chart.series.filter(series => !all.includes(columnOf(series) ?? -1))
      const own = all.flatMap(c => shown.get(c) ?? copyTo(c, shown, home.name, sheet.name) ?? [])
      chart.series = [...own, ...others]
    }
}

/** The series of the nearest column, of another one. */
function copyTo(
  column: number,
  shown: ReadonlyMap<number | undefined, ChartSeries>,
  home: string,
  sheet: string,
): ChartSeries | undefined {
  const [nearest] = [...shown.keys()]
    .filter(c => c !== undefined)
    .sort((a, b) => Math.abs(a - column) - Math.abs(b - column))
  const model = shown.get(nearest)
  if (!model) return undefined
  const there = (text: string): string =>
    adjustTo(text, home, sheet, 'col', line => (line === nearest ? column : line))
  const { color: _, colors: _colors, name, val, ...series } = model
  return {
    ...series,
    ...(name?.startsWith('=') && { name: `=${there(name.slice(1))}` }),
    ...(val && { val: there(val) }),
  }
}
