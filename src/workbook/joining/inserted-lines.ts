// Rows and columns that come into a table join it: totals at its end count them, and a balance that is carried from row to
// row leaves none of them out. When one of its rows goes, the balance closes the gap.
import {
  type Axis,
  adjustTo,
  type LineMove,
  linesDeleted,
  rangeEnd,
  rangesReaching,
} from '../../formula/rewriting/adjust'
import { applied, cellText, LOST, tokensOf } from '../../formula/rewriting/rewrite'
import type { RefToken } from '../../formula/syntax/tokens'
import { forCells, isFormula } from '../cells'
import { changeReferences } from '../references/references'
import { literal } from '../values/literal'
import type { SheetModel, Workbook } from '../workbook'
import {
  countedBy,
  goingOn,
  hasNames,
  hasNumbers,
  isTotal,
  lineArea,
  linesOf,
  moved,
  WIDEST_GAP,
} from './table-lines'

/** Of a line so many cells are asked for their totals, and so far away. */
const MOST_PLACES = 6
const FARTHEST = 100_000

/** Whether a line is the first one that totals behind it count, below a line of names. */
function beginsTable(sheet: SheetModel, axis: Axis, line: number): boolean {
  if (!hasNames(sheet, axis, line - 1)) return false
  const { textAt } = linesOf(sheet, axis)
  const places: number[] = []
  forCells(sheet, lineArea(axis, line), ({ v }, r, c) => v && places.push(axis === 'row' ? c : r))
  return places.slice(0, MOST_PLACES).some(place => {
    for (let at = line + 1, empty = 0; at < line + FARTHEST && empty < WIDEST_GAP; at++) {
      empty = textAt(at, place) ? 0 : empty + 1
      const [counted] = countedBy(sheet, axis, at, place)
      if (counted) return counted[0] === line
    }
    return false
  })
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
  const endsTable = isTotal(sheet, axis, at, ([, last]) => last === at - 1)
  const isFirst = hasNames(sheet, axis, at - 1) && hasNumbers(sheet, axis, at)
  const startsTable = !endsTable && beginsTable(sheet, axis, at)
  const carried = formulas(at - 1).filter(place => {
    const [text = '', next] = [textAt(at - 1, place), textAt(at, place)]
    return next && moved(text, axis, 1) === next && goingOn(next, axis, at) === 'from the line before'
  })
  return (): void => {
    if (endsTable) reachOn(workbook, sheet, axis, at - 1, at + n - 1)
    if (startsTable) reachOn(workbook, sheet, axis, at + n, at)
    // They have come to look like the names above them.
    if (isFirst) for (let line = at; line < at + n; line++) dressLike(at + n, line)
    for (const place of carried) {
      const text = textAt(at - 1, place) ?? ''
      for (let line = at; line <= at + n; line++) write(line, place, moved(text, axis, line - at + 1))
    }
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
