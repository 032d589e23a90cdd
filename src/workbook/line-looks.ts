// The looks of whole rows and columns. Cells without a record of their own go by them: by the row's, else the column's.
import { MAXC, MAXR } from '../formula/addresses'
import type { CellArea, CellStyle, LineLook, SheetModel } from './workbook'

/** What a cell goes by that has no record. */
export const lookOfLines = ({ rowS, colS }: SheetModel, r: number, c: number): LineLook | undefined =>
  (rowS && lookAt(rowS, r)) ?? (colS && lookAt(colS, c))

function lookAt(looks: readonly LineLook[], line: number): LineLook | undefined {
  let [from, to] = [0, looks.length - 1]
  while (from <= to) {
    const middle = (from + to) >> 1
    const look = looks[middle]
    if (!look || line < look.first) to = middle - 1
    else if (line > look.last) from = middle + 1
    else return look
  }
  return undefined
}

/** The style of a cell after a change; the given one stays as it is. */
export type Restyle = (style: Readonly<CellStyle>, r: number, c: number) => CellStyle

/** Changes the looks of the rows or columns that lie wholly in an area. */
export function styleLines(sheet: SheetModel, area: CellArea, restyle: Restyle): void {
  const { r1, c1, r2, c2 } = area
  // Places that stand for a whole line lie away from the area's edge, where borders may be.
  const [inside, beside] = [r1 + 1, c1 + 1]
  const [allRows, allColumns] = [r1 === 0 && r2 >= MAXR, c1 === 0 && c2 >= MAXC]
  const { rowS = [], colS = [] } = sheet
  if (allRows)
    keep(
      sheet,
      'colS',
      restyled(colS, c1, c2, {}, (style, c) => restyle(style, inside, c)),
    )
  if (allRows && allColumns)
    keep(
      sheet,
      'rowS',
      rowS.map(look => ({ ...look, s: restyle(look.s, look.first, beside) })),
    )
  else if (allColumns) {
    const usual = lookAt(colS, MAXC)?.s ?? {}
    keep(
      sheet,
      'rowS',
      restyled(rowS, r1, r2, usual, (style, r) => restyle(style, r, beside)),
    )
  }
}

function keep(sheet: SheetModel, field: 'rowS' | 'colS', looks: readonly LineLook[]): void {
  const kept: LineLook[] = []
  for (const look of looks) {
    const before = kept.at(-1)
    if (before?.last === look.first - 1 && isSame(before.s, look.s)) before.last = look.last
    // A plain row says so where columns have looks.
    else if ((field === 'rowS' && sheet.colS) || !isSame(look.s, {})) kept.push({ ...look })
  }
  if (kept.length > 0) sheet[field] = kept
  else delete sheet[field]
}

export const isSame = (a: CellStyle, b: CellStyle): boolean =>
  a === b || JSON.stringify(a) === JSON.stringify(b)

/** Lines that are told apart: of more, nobody means each to look its own way. */
const MOST_APART = 256

function restyled(
  looks: readonly LineLook[],
  first: number,
  last: number,
  usual: CellStyle,
  restyle: (style: CellStyle, line: number) => CellStyle,
): LineLook[] {
  const changed: LineLook[] = []
  const apart = last - first < MOST_APART
  for (let line = first, end = line; line <= last; line = end + 1) {
    const look = lookAt(looks, line)
    const next = look ? look.last : (looks.find(one => one.first > line)?.first ?? last + 1) - 1
    end = apart ? line : Math.min(next, last)
    changed.push({ first: line, last: end, s: restyle(look?.s ?? usual, apart ? line : first + 1) })
  }
  const before = looks.filter(look => look.first < first)
  const behind = looks.filter(look => look.last > last)
  return [
    ...before.map(look => ({ ...look, last: Math.min(look.last, first - 1) })),
    ...changed,
    ...behind.map(look => ({ ...look, first: Math.max(look.first, last + 1) })),
  ]
}
