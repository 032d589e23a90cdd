// Rows and columns that come into a table join it: totals at its end count them, and formulas that go down its rows go
// down the new ones too. So a balance that is carried from row to row leaves no row out, and closes the gap when one of
// its rows goes.
import { MAXC, MAXR } from '../../../formula/addresses'
import {
  type Axis,
  adjustTo,
  type LineMove,
  linesDeleted,
  rangeEnd,
  rangesReaching,
} from '../../../formula/rewriting/adjust'
import { refsIn } from '../../../formula/rewriting/names'
import { applied, cellText, isReference, LOST, shift, tokensOf } from '../../../formula/rewriting/rewrite'
import type { RefToken } from '../../../formula/syntax/tokens'
import { cellAt, editCell, forCells, isFormula, replaceCell } from '../cells'
import { currentRegion } from '../order/region'
import { literal } from '../values/literal'
import type { CellArea, SheetModel, Workbook } from '../workbook'
import { changeReferences } from './references'

const lineArea = (axis: Axis, line: number): CellArea =>
  axis === 'row' ? { r1: line, c1: 0, r2: line, c2: MAXC } : { r1: 0, c1: line, r2: MAXR, c2: line }

/** Cells by their row or column, and their place in it. */
function linesOf(sheet: SheetModel, axis: Axis) {
  const textAt = (line: number, place: number): string | undefined =>
    line < 0 ? undefined : (axis === 'row' ? cellAt(sheet, line, place) : cellAt(sheet, place, line))?.v
  return {
    textAt,
    write(line: number, place: number, v: string): void {
      const [r, c] = axis === 'row' ? [line, place] : [place, line]
      editCell(sheet, r, c, cell => {
        cell.v = v
      })
    },
    dressLike(model: number, line: number): void {
      forCells(sheet, lineArea(axis, line), (_, r, c) => replaceCell(sheet, r, c))
      forCells(sheet, lineArea(axis, model), ({ s }, r, c) =>
        replaceCell(sheet, axis === 'row' ? line : r, axis === 'row' ? c : line, { s }),
      )
    },
    /** The places of the formulas in a line. */
    formulas(line: number): number[] {
      const places: number[] = []
      if (line >= 0)
        forCells(
          sheet,
          lineArea(axis, line),
          ({ v }, r, c) => isFormula(v) && places.push(axis === 'row' ? c : r),
        )
      return places
    },
  }
}

const moved = (formula: string, axis: Axis, by: number): string =>
  `=${axis === 'row' ? shift(formula.slice(1), by, 0) : shift(formula.slice(1), 0, by)}`

type Going = 'on its own' | 'from the line before'

/** How a formula goes on through the lines of a table; null when it looks further than to the line before its own. */
function goingOn(formula: string, axis: Axis, line: number): Going | null {
  let going: Going = 'on its own'
  for (const token of tokensOf(formula.slice(1))) {
    if (!isReference(token)) continue
    const ends: [line: number, fixed: boolean][] =
      token.t === 'ref'
        ? [axis === 'row' ? [token.r, token.ar] : [token.c, token.ac]]
        : token.t === 'rowrange'
          ? axis === 'row'
            ? [
                [token.r1, token.a1],
                [token.r2, token.a2],
              ]
            : []
          : axis === 'col'
            ? [
                [token.c1, token.a1],
                [token.c2, token.a2],
              ]
            : []
    for (const [end, fixed] of ends) {
      if (fixed) continue
      if (token.sheet !== undefined || end > line || end < line - 1) return null
      if (end < line) going = 'from the line before'
    }
  }
  return going
}

type Span = readonly [first: number, last: number]

/** The lines before its own that a formula counts in its own column, or row. */
function countedBy(sheet: SheetModel, axis: Axis, line: number, place: number): Span[] {
  const text = linesOf(sheet, axis).textAt(line, place)
  return refsIn(isFormula(text) ? text.slice(1) : '').flatMap(({ sheet: other, r1, c1, r2, c2 }) => {
    const [first, last, from, to] = axis === 'row' ? [r1, r2, c1, c2] : [c1, c2, r1, r2]
    const isOwn = other === undefined && from === place && to === place
    return isOwn && first < last && last < line ? [[first, last] as const] : []
  })
}

/** Whether a line has a total of such lines. */
const isTotal = (sheet: SheetModel, axis: Axis, line: number, counts: (span: Span) => boolean): boolean =>
  linesOf(sheet, axis)
    .formulas(line)
    .some(place => countedBy(sheet, axis, line, place).some(counts))

/** Whether a line is the first one that totals at the end of its table count, below a line of names. */
function beginsTable(sheet: SheetModel, axis: Axis, line: number): boolean {
  const { textAt, formulas } = linesOf(sheet, axis)
  const place = formulas(line)[0] ?? firstFilled(sheet, axis, line)
  if (line === 0 || place === undefined || !textAt(line - 1, place)) return false
  const table = axis === 'row' ? currentRegion(sheet, line, place) : currentRegion(sheet, place, line)
  const end = axis === 'row' ? table.r2 : table.c2
  return isTotal(sheet, axis, end, ([first]) => first === line)
}

function firstFilled(sheet: SheetModel, axis: Axis, line: number): number | undefined {
  let first: number | undefined
  forCells(sheet, lineArea(axis, line), ({ v }, r, c) => {
    if (v) first ??= axis === 'row' ? c : r
  })
  return first
}

/** Ranges over several lines that end at one of them reach on to another, wherever they are kept. */
export function reachOn(workbook: Workbook, sheet: SheetModel, axis: Axis, from: number, to: number): void {
  const { textAt, formulas, write } = linesOf(sheet, axis)
  // What runs along with the lines, as "SUM(A$2:A9)" in the ninth row, ends at its own one.
  const isOwn = (token: RefToken | null): boolean =>
    token?.sheet === undefined &&
    (axis === 'row' ? token?.r === from && !token.ar : token?.c === from && !token.ac)
  const running = formulas(from).flatMap(place => {
    const text = textAt(from, place) ?? ''
    const tokens = tokensOf(text.slice(1))
    const runs = tokens.some((token, i) => {
      const end = token.t === 'ref' ? rangeEnd(tokens, i) : null
      return token.t === 'ref' && end && isOwn(to > from ? end : token)
    })
    return runs ? [[place, text] as const] : []
  })
  const lines = rangesReaching(from, to)
  changeReferences(workbook, (formula, home) =>
    home !== sheet.name && !formula.includes('!')
      ? formula
      : adjustTo(formula, home, sheet.name, axis, lines),
  )
  for (const [place, text] of running) write(from, place, text)
}

/** To be called before n lines are inserted; the answer, called afterwards, lets them join the table around them. */
export function joinInserted(workbook: Workbook, sheet: SheetModel, axis: Axis, at: number, n: number) {
  const { textAt, formulas, write, dressLike } = linesOf(sheet, axis)
  const goesOn = (line: number, place: number): Going | null => {
    const [text, next] = [textAt(line, place), textAt(line + 1, place)]
    if (!isFormula(text) || !isFormula(next) || moved(text, axis, 1) !== next) return null
    return goingOn(next, axis, line + 1)
  }
  const endsTable = isTotal(sheet, axis, at, ([, last]) => last === at - 1)
  const startsTable = !endsTable && beginsTable(sheet, axis, at)
  const through = formulas(at - 1).map(place => [place, goesOn(at - 1, place)] as const)
  const onward = endsTable ? formulas(at - 1).filter(place => goesOn(at - 2, place)) : []
  const back = startsTable ? formulas(at).filter(place => goesOn(at, place) === 'on its own') : []
  return (): void => {
    if (endsTable) reachOn(workbook, sheet, axis, at - 1, at + n - 1)
    if (startsTable) {
      reachOn(workbook, sheet, axis, at + n, at)
      // They have come to look like the names above them.
      for (let line = at; line < at + n; line++) dressLike(at + n, line)
    }
    const fill = (place: number, from: number, last = at + n - 1) => {
      const text = textAt(from, place) ?? ''
      for (let line = at; line <= last; line++) write(line, place, moved(text, axis, line - from))
    }
    for (const [place, going] of through)
      if (going) fill(place, at - 1, going === 'on its own' ? at + n - 1 : at + n)
    for (const place of onward) fill(place, at - 1)
    for (const place of back) fill(place, at + n)
  }
}

/** A formula that moves with its line: what it says of lines near it moves along, the rest follows the change. */
const carriedOver = (formula: string, axis: Axis, by: number, lines: LineMove): string => {
  const changes = tokensOf(formula.slice(1)).flatMap(token => {
    if (token.t !== 'ref' || token.sheet !== undefined) return []
    const [line, fixed] = axis === 'row' ? [token.r, token.ar] : [token.c, token.ac]
    const to = fixed ? lines(line) : line + by
    if (to < 0) return { p: token.p, len: token.len, text: LOST }
    const text = axis === 'row' ? cellText(token, to, token.c) : cellText(token, token.r, to)
    return { p: token.p, len: token.len, text }
  })
  return `=${applied(formula.slice(1), changes)}`
}

/**
 * To be called before runs of lines are deleted, given in order; the answer, called afterwards, lets what was carried
 * from line to line go on behind the gaps.
 */
export function closeGaps(
  sheet: SheetModel,
  axis: Axis,
  runs: readonly (readonly [first: number, last: number])[],
): () => void {
  const { textAt, formulas, write } = linesOf(sheet, axis)
  const lines = linesDeleted(runs)
  const carried = runs.flatMap(([first, last]) => {
    const next = last + 1
    return formulas(next).flatMap(place => {
      const [before, own] = [textAt(first - 1, place), textAt(next, place) ?? '']
      // Behind the names of the columns nothing can be carried on.
      if (!isFormula(before) && typeof literal(before) === 'string') return []
      const goesOn =
        moved(textAt(last, place) ?? '', axis, 1) === own ||
        moved(before ?? '', axis, next - first + 1) === own
      if (!goesOn || goingOn(own, axis, next) !== 'from the line before') return []
      return [[lines(next), place, carriedOver(own, axis, lines(next) - next, lines)] as const]
    })
  })
  return () => {
    for (const [line, place, text] of carried) write(line, place, text)
  }
}

/** Between a table and its total so many lines may be left empty. */
const WIDEST_GAP = 10

/** Work that writes into cells. Where it adds numbers between a table and its total, the total counts them. */
export const withTotals = (workbook: Workbook, sheet: SheetModel, area: CellArea, work: () => void) => () => {
  const joined = (['row', 'col'] as const).flatMap(axis => {
    const { textAt } = linesOf(sheet, axis)
    const [first, last, from, to] =
      axis === 'row' ? [area.r1, area.r2, area.c1, area.c2] : [area.c1, area.c2, area.r1, area.r2]
    for (let place = from; place <= Math.min(to, from + MOST_ASKED); place++) {
      let total = first
      while (total <= last + WIDEST_GAP && !textAt(total, place)) total++
      if (total <= last) continue
      let end = first - 1
      while (end > first - WIDEST_GAP && !textAt(end, place)) end--
      if (countedBy(sheet, axis, total, place).some(span => span[1] === end))
        return { axis, end, first, last, place }
    }
    return []
  })
  work()
  for (const { axis, end, first, last, place } of joined)
    if (typeof literal(linesOf(sheet, axis).textAt(first, place)) === 'number')
      reachOn(workbook, sheet, axis, end, last)
}

/** In a wide area the first columns tell where it stands. */
const MOST_ASKED = 100
