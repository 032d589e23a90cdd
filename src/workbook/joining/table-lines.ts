// The rows or columns of a table, as far as formulas bind them together: which formulas go on from line to line, and which
// are totals.
import { MAXC, MAXR } from '../../formula/addresses'
import type { Axis } from '../../formula/rewriting/lines'
import { refsIn } from '../../formula/rewriting/names'
import { isReference, type ReferenceToken, shift, tokensOf } from '../../formula/rewriting/rewrite'
import { cellAt, editCell, forCells, isFormula, replaceCell } from '../cells'
import { literal } from '../values/literal'
import type { CellArea, CellStyle, SheetModel } from '../workbook'

/** A row or column, or its part between two places. */
export const lineArea = (axis: Axis, line: number, from = 0, to = axis === 'row' ? MAXC : MAXR): CellArea =>
  axis === 'row' ? { r1: line, c1: from, r2: line, c2: to } : { r1: from, c1: line, r2: to, c2: line }

/** Cells by their row or column, and their place in it. */
export function linesOf(sheet: SheetModel, axis: Axis) {
  const textAt = (line: number, place: number): string | undefined =>
    line < 0 ? undefined : (axis === 'row' ? cellAt(sheet, line, place) : cellAt(sheet, place, line))?.v
  return {
    textAt,
    styleAt: (line: number, place: number): CellStyle | undefined =>
      (axis === 'row' ? cellAt(sheet, line, place) : cellAt(sheet, place, line))?.s,
    /** A cell without a look takes the given one. */
    write(line: number, place: number, v: string, s?: CellStyle): void {
      const [r, c] = axis === 'row' ? [line, place] : [place, line]
      editCell(sheet, r, c, cell => {
        cell.v = v
        cell.s ??= s
      })
    },
    dressLike(model: number, line: number): void {
      forCells(sheet, lineArea(axis, line), (_, r, c) => replaceCell(sheet, r, c))
      forCells(sheet, lineArea(axis, model), ({ s }, r, c) =>
        replaceCell(sheet, axis === 'row' ? line : r, axis === 'row' ? c : line, { s }),
      )
      for (const sizes of axis === 'row' ? [sheet.rowH] : [sheet.colW, sheet.grownW]) {
        const size = sizes?.[model]
        if (sizes && size !== undefined) sizes[line] = size
        else if (sizes) delete sizes[line]
      }
    },
    /** The places of the formulas in a line, or in a part of it. */
    formulas(line: number, from?: number, to?: number): number[] {
      const places: number[] = []
      if (line >= 0)
        forCells(
          sheet,
          lineArea(axis, line, from, to),
          ({ v }, r, c) => isFormula(v) && places.push(axis === 'row' ? c : r),
        )
      return places
    },
  }
}

/** A formula as it is some lines further on. */
export const moved = (formula: string, axis: Axis, by: number): string =>
  `=${axis === 'row' ? shift(formula.slice(1), by, 0) : shift(formula.slice(1), 0, by)}`

export type Going = 'on its own' | 'from the line before'

/** How a formula goes on through the lines of a table; null when it looks further than to the line before its own. */
export function goingOn(formula: string, axis: Axis, line: number): Going | null {
  let going: Going = 'on its own'
  /** The second end of a range stands on the sheet of the first. */
  let elsewhere = false
  const tokens = tokensOf(formula.slice(1))
  for (const [i, token] of tokens.entries()) {
    if (!isReference(token)) continue
    const before = tokens[i - 1]
    const isEnd = token.sheet === undefined && before?.t === 'op' && before.v === ':'
    if (!isEnd) elsewhere = token.sheet !== undefined
    for (const [end, fixed] of endsOf(token, axis)) {
      if (fixed) continue
      if (elsewhere || end > line || end < line - 1) return null
      if (end < line) going = 'from the line before'
    }
  }
  return going
}

/** The lines that a reference names, and whether "$" holds them. */
function endsOf(token: ReferenceToken, axis: Axis): [line: number, fixed: boolean][] {
  if (token.t === 'ref') return [axis === 'row' ? [token.r, token.ar] : [token.c, token.ac]]
  if (token.t === 'rowrange' && axis === 'row')
    return [
      [token.r1, token.a1],
      [token.r2, token.a2],
    ]
  if (token.t === 'colrange' && axis === 'col')
    return [
      [token.c1, token.a1],
      [token.c2, token.a2],
    ]
  return []
}

export type Span = readonly [first: number, last: number]

/** The lines before its own that a formula counts in its own column, or row. */
export function countedBy(sheet: SheetModel, axis: Axis, line: number, place: number): Span[] {
  const text = linesOf(sheet, axis).textAt(line, place)
  // Most formulas name no range.
  return refsIn(isFormula(text) && text.includes(':') ? text.slice(1) : '').flatMap(
    ({ sheet: other, r1, c1, r2, c2 }) => {
      const [first, last, from, to] = axis === 'row' ? [r1, r2, c1, c2] : [c1, c2, r1, r2]
      const isOwn = other === undefined && from === place && to === place
      return isOwn && last < line ? [[first, last] as const] : []
    },
  )
}

/** Whether a line has a total of such lines. */
export const isTotal = (
  sheet: SheetModel,
  axis: Axis,
  line: number,
  counts: (span: Span) => boolean,
  places = linesOf(sheet, axis).formulas(line),
): boolean => places.some(place => countedBy(sheet, axis, line, place).some(counts))

/** Between a table and its total so many lines may be left empty. */
export const WIDEST_GAP = 10

/** Whether a line holds texts alone: the names of columns, or of a part of the table. */
export const hasNames = (sheet: SheetModel, axis: Axis, line: number): boolean =>
  contentOf(sheet, axis, line) === 'texts'

export const hasNumbers = (sheet: SheetModel, axis: Axis, line: number): boolean =>
  contentOf(sheet, axis, line) === 'numbers'

function contentOf(sheet: SheetModel, axis: Axis, line: number): 'texts' | 'numbers' | undefined {
  let content: 'texts' | 'numbers' | undefined
  if (line >= 0)
    forCells(sheet, lineArea(axis, line), ({ v }) => {
      if (!v || content === 'numbers') return
      content = isFormula(v) || typeof literal(v) !== 'string' ? 'numbers' : 'texts'
    })
  return content
}
