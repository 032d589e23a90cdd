// From the formats that a file gives to whole rows and columns to the looks of a sheet's lines.
import { MAXC, MAXR } from '../../formula/addresses'
import { isSame } from '../../workbook/line-looks'
import type { CellStyle, LineLook, SheetModel } from '../../workbook/workbook'

/** Rows or columns whose empty cells have the format of a number. */
export interface LineFormat {
  first: number
  last: number
  format: number
}

/** `usual` is how cells look for which a file says nothing. */
export function lineLooks(
  columns: readonly LineFormat[],
  rows: readonly LineFormat[],
  styles: readonly CellStyle[],
  usual: CellStyle = {},
): Pick<SheetModel, 'colS' | 'rowS'> {
  const colS = looksOf(columns, MAXC, styles, usual).filter(({ s }) => says(s))
  // A plain row counts where columns have looks.
  const rowS = looksOf(rows, MAXR, styles).filter(({ s }) => colS.length > 0 || says(s))
  return { ...(colS.length > 0 && { colS }), ...(rowS.length > 0 && { rowS }) }
}

const says = (style: CellStyle): boolean => Object.keys(style).length > 0

/** In order, without what overlaps; `between` is how the lines look that nobody names. */
function looksOf(
  lines: readonly LineFormat[],
  end: number,
  styles: readonly CellStyle[],
  between?: CellStyle,
): LineLook[] {
  const looks: LineLook[] = []
  const add = (first: number, last: number, s: CellStyle | undefined) => {
    const before = looks.at(-1)
    if (!s || last < first) return
    if (before?.last === first - 1 && isSame(before.s, s)) before.last = last
    else looks.push({ first, last, s })
  }
  let next = 0
  for (const { first, last, format } of [...lines].sort((a, b) => a.first - b.first)) {
    if (!(first >= next && last >= first && last <= end)) continue
    add(next, first - 1, between)
    add(first, last, styles[format] ?? {})
    next = last + 1
  }
  add(next, end, between)
  return looks
}
