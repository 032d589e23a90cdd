// How whole rows and columns of an OOXML sheet look: what a cell goes by that isn't in the file.
import { MAXC, MAXR } from '../../formula/addresses'
import { kid, kids, num } from '../../ooxml/xml'
import { isSame } from '../../sheet/model/line-looks'
import type { CellStyle, LineLook, SheetModel } from '../../sheet/model/workbook'
import type { LineFormat } from '../extraction/extracted-book'

/** `styles` are those of the file by their numbers; the first one is that of cells without any. */
export function readLineLooks(
  sheet: SheetModel,
  root: Element | undefined,
  rows: readonly LineFormat[],
  styles: readonly CellStyle[],
): void {
  const columns = kids(kid(root, 'cols')).map(column => ({
    first: (num(column, 'min') ?? 0) - 1,
    last: (num(column, 'max') ?? 0) - 1,
    format: num(column, 'style') ?? 0,
  }))
  const usual = styles[0] ?? {}
  const colS = looksOf(columns, MAXC, styles, usual).filter(({ s }) => says(s))
  if (colS.length > 0) sheet.colS = colS
  // A plain row counts where columns have looks.
  const rowS = looksOf(rows, MAXR, styles).filter(({ s }) => sheet.colS || says(s))
  if (rowS.length > 0) sheet.rowS = rowS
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
