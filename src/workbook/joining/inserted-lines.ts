// Rows that are inserted into a table join it: the totals at its end count them, and a balance that is carried from row to
// row leaves none of them out. When one of its rows goes, the balance closes the gap.
import { rangeEnd } from '../../formula/rewriting/adjust'
import { type Axis, type LineMove, linesDeleted, linesShifted } from '../../formula/rewriting/lines'
import { applied, cellText, LOST, tokensOf } from '../../formula/rewriting/rewrite'
import { everyFormula, isFormula } from '../cells'
import { growRules } from '../rules/rule-ranges'
import { literal } from '../values/literal'
import type { SheetModel } from '../workbook'
import { countedBy, goingOn, hasNames, hasNumbers, linesOf, moved, type Span } from './table-lines'
import { footOf, type GrownTotal, growTotal } from './totals'

/** The formulas of a sheet that count a table from its first row on: totals in its columns, and sums that run along. */
function countingFrom(sheet: SheetModel, first: number): [r: number, c: number][] {
  const found: [number, number][] = []
  everyFormula(sheet, (v, r, c) => {
    if (!v.includes(':')) return
    const isTotal = countedBy(sheet, 'row', r, c).some(span => span[0] === first)
    if (isTotal || runsFrom(v, r, first)) found.push([r, c])
  })
  return found
}

/** Whether a formula counts from a row to its own one, as "SUM(A$2:A9)" in the ninth row. */
function runsFrom(formula: string, own: number, first: number): boolean {
  const tokens = tokensOf(formula.slice(1))
  return tokens.some((token, i) => {
    const end = token.t === 'ref' && token.sheet === undefined ? rangeEnd(tokens, i) : null
    return end && token.t === 'ref' && token.ar && token.r === first && !end.ar && end.r === own
  })
}

/**
 * To be called before n rows are inserted; the answer, called afterwards, lets them join the table around them and tells
 * which totals count them.
 */
export function joinInserted(sheet: SheetModel, at: number, n: number): () => GrownTotal[] {
  const { textAt, formulas, write, dressLike } = linesOf(sheet, 'row')
  const endsAbove = ([, last]: Span): boolean => last === at - 1
  const ending = formulas(at).flatMap(c => footOf(sheet, at, c, endsAbove).map(r => [r, c] as const))
  const isFirst = hasNames(sheet, 'row', at - 1) && hasNumbers(sheet, 'row', at)
  const starting = ending.length === 0 && hasNames(sheet, 'row', at - 1) ? countingFrom(sheet, at) : []
  const carried = formulas(at).flatMap(place => {
    const [text, next] = [textAt(at - 1, place), textAt(at, place) ?? '']
    if (!isFormula(text) || goingOn(next, 'row', at) !== 'from the line before') return []
    if (moved(text, 'row', 1) !== next && !closesBalance(sheet, 'row', at, place)) return []
    return [[place, carriedOver(next, 'row', n, linesShifted(at, n))] as const]
  })
  const hasFormulas = formulas(at - 1).length > 0 || formulas(at).length > 0
  return () => {
    const grown = [
      ...ending.map(([r, c]) => growTotal(sheet, r + n, c, at - 1, at + n - 1)),
      ...starting.map(([r, c]) => growTotal(sheet, r + n, c, at + n, at)),
    ]
    if (ending.length > 0) growRules(sheet, at - 1, at + n - 1)
    else if (isFirst) growRules(sheet, at + n, at)
    // They have come to look like the names above them.
    if (isFirst) for (let line = at; line < at + n; line++) dressLike(at + n, line)
    for (const [place, next] of carried) {
      const text = textAt(at - 1, place) ?? ''
      for (let line = at; line < at + n; line++) write(line, place, moved(text, 'row', line - at + 1))
      write(at + n, place, next)
    }
    if (hasFormulas)
      for (let line = at; line < at + n; line++) sheet.freshR = { ...sheet.freshR, [line]: true }
    return grown.flatMap(total => total ?? [])
  }
}

/** Whether a formula takes over what has been carried down to the line before it, as "=F32" at the foot of a cash book. */
function closesBalance(sheet: SheetModel, axis: Axis, line: number, place: number): boolean {
  const { textAt } = linesOf(sheet, axis)
  const [before, last, own] = [line - 2, line - 1, line].map(at => textAt(at, place))
  if (!isFormula(before) || !isFormula(last) || !isFormula(own)) return false
  const takesOver = tokensOf(own.slice(1)).some(
    token =>
      token.t === 'ref' &&
      token.sheet === undefined &&
      (axis === 'row'
        ? token.r === line - 1 && token.c === place
        : token.c === line - 1 && token.r === place),
  )
  return (
    takesOver && moved(before, axis, 1) === last && goingOn(last, axis, line - 1) === 'from the line before'
  )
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
        moved(before ?? '', axis, next - first + 1) === own ||
        closesBalance(sheet, axis, next, place)
      if (!goesOn || goingOn(own, axis, next) !== 'from the line before') return []
      return [[lines(next), place, carriedOver(own, axis, lines(next) - next, lines)] as const]
    })
  })
  return () => {
    for (const [line, place, text] of carried) write(line, place, text)
  }
}
