// Where the totals of selected cells go, and what a total for one cell sums up. Totals never take the place of
// anything, go over gaps in a table, and count no amount twice.
import { MAXC, MAXR } from '../../formula/addresses'
import { refsIn } from '../../formula/rewriting/names'
import { overlap } from '../areas/areas'
import { cellAt, isFormula } from '../cells'
import { currentRegion } from '../order/region'
import type { ValueAt } from '../tables/contents'
import { isYear } from '../tables/heading'
import { isBalanceName, isTurnoverName } from '../tables/other-rows'
import type { Table } from '../tables/table'
import { tableAt } from '../tables/table-at'
import type { CellArea, SheetModel } from '../workbook'

export interface Total {
  r: number
  c: number
  /** What it sums up. */
  of: readonly CellArea[]
}

/**
 * What stands in a cell. A total sums up numbers above it or left of it; an extra is a number reckoned from one above,
 * such as the tax under a total. Years over columns and the numbers of columns are names. Between them and the records may
 * stand what a period opens with.
 */
export type Content =
  'nothing' | 'number' | 'name' | 'opening' | 'text' | 'total above' | 'total left' | 'extra'

export type ContentAt = (r: number, c: number) => Content

const TOTAL = /^=(?:SUM|SUBTOTAL|AGGREGATE)\(/i

export function contentsOf(sheet: SheetModel, valueAt: ValueAt): ContentAt {
  let table: Table | undefined
  /** What stands above the records. Most questions are about one table. */
  const onTop = (r: number, c: number, value: number): 'name' | 'opening' | undefined => {
    if (!table || !overlap(table.area, { r1: r, c1: c, r2: r, c2: c })) table = tableAt(sheet, r, c, valueAt)
    const { heading, records } = table
    if (heading && r > heading.last && r < (records[0]?.first ?? 0)) return 'opening'
    const isHeading = heading !== null && r >= heading.first && r <= heading.last
    // A single year over amounts is no amount either, though it may be no name.
    return isHeading && (!heading.isGuess || isYear(value)) ? 'name' : undefined
  }
  return (r, c) => {
    const text = cellAt(sheet, r, c)?.v
    const value = valueAt(r, c)
    if (typeof value !== 'number')
      return !text && (value === null || value === undefined) ? 'nothing' : 'text'
    const top = onTop(r, c, value)
    if (top) return top
    if (!isFormula(text)) return 'number'
    const refs = refsIn(text.slice(1)).filter(({ sheet }) => sheet === undefined)
    const isAbove = refs.length > 0 && refs.every(({ c1, c2, r2 }) => c1 === c && c2 === c && r2 < r)
    if (!TOTAL.test(text)) return isAbove ? 'extra' : 'number'
    if (isAbove) return 'total above'
    return refs.length > 0 && refs.every(({ r1, r2, c2 }) => r1 === r && r2 === r && c2 < c)
      ? 'total left'
      : 'number'
  }
}

/** The totals of a selection, which ends where the sheet is used. */
export function totalsFor(sheet: SheetModel, area: CellArea, contentAt: ContentAt): Total[] {
  const data = filledPart(area, contentAt)
  if (!data) return inEmptyCells(sheet, area, contentAt)
  const isFree = (r: number, c: number) => contentAt(r, c) === 'nothing'
  const rows = range(data.r1, data.r2)
  const columns = range(data.c1, data.c2)
  // Who marks the numbers alone means all of them.
  const isAbove = (r: number, content: Content) =>
    content === 'name' || (content === 'opening' && r > data.r1)
  const firstBelowNames =
    1 + (rows.findLast(r => columns.some(c => isAbove(r, contentAt(r, c)))) ?? data.r1 - 1)
  const hasNumber = (r: number, c: number) => isNumber(contentAt(r, c))
  const withNumbers = (lines: readonly number[], has: (line: number) => boolean) =>
    lines.some(has) ? lines.filter(has) : lines
  /** Of each column, in a row below. */
  const below = (r: number): Total[] =>
    withNumbers(columns, c => rows.some(row => hasNumber(row, c)))
      .filter(c => contentAt(data.r2, c) !== 'total above')
      .map(c => ({ r, c, of: [{ ...data, r1: firstBelowNames, c1: c, c2: c }] }))
  /** Of each row, in a column beside. */
  const beside = (c: number): Total[] =>
    withNumbers(rows, r => columns.some(column => hasNumber(r, column)))
      .filter(r => contentAt(r, data.c2) !== 'total left')
      .map(r => ({ r, c, of: [{ ...data, r1: r, r2: r }] }))

  const [roomBelow, roomBeside] = [area.r2 > data.r2, area.c2 > data.c2]
  if (roomBelow || roomBeside)
    return [
      ...(roomBelow ? below(data.r2 + 1) : []),
      ...(roomBeside ? beside(data.c2 + 1) : []),
      ...(roomBelow && roomBeside
        ? [{ r: data.r2 + 1, c: data.c2 + 1, of: [{ ...data, r1: firstBelowNames }] }]
        : []),
    ]
  if (data.r1 === data.r2) {
    let c = data.c2 + 1
    while (c <= MAXC && !isFree(data.r1, c)) c++
    return c <= MAXC ? beside(c) : []
  }
  let r = data.r2 + 1
  while (r <= MAXR && !columns.every(c => isFree(r, c))) r++
  return r <= MAXR ? below(r) : []
}

/** An empty column beside a table sums up its rows, an empty row below it the columns. */
function inEmptyCells(sheet: SheetModel, area: CellArea, contentAt: ContentAt): Total[] {
  const { r1, c1, r2, c2 } = area
  const places = c1 === c2 ? range(r1, r2).map(r => ({ r, c: c1 })) : range(c1, c2).map(c => ({ r: r1, c }))
  const table = blockAt(sheet, r1, c1, contentAt)
  return places.flatMap(({ r, c }) => {
    const of = table.numbersBeside(r, c, c1 === c2)
    return of.length > 0 ? { r, c, of } : []
  })
}

/**
 * What a total in an empty cell sums up: the numbers above it in its table, else those left of it. Gaps and marks
 * between them are no end. Under several totals it sums up these.
 */
export const numbersBeside = (sheet: SheetModel, r: number, c: number, contentAt: ContentAt): CellArea[] =>
  blockAt(sheet, r, c, contentAt).numbersBeside(r, c, r > 0 && contentAt(r - 1, c) === 'total left')

const isNumber = (content: Content): boolean => !['nothing', 'text', 'name'].includes(content)

/** The table around or beside a cell. Each of its rows and columns is looked through once at most. */
function blockAt(sheet: SheetModel, atR: number, atC: number, contentAt: ContentAt) {
  const table = currentRegion(sheet, atR, atC)
  const known = { row: new Map<number, string>(), column: new Map<number, string>() }
  /** Whether a line holds numbers, only texts, or nothing. */
  const kindOf = (axis: 'row' | 'column', line: number): string => {
    let kind = known[axis].get(line)
    if (kind !== undefined) return kind
    kind = 'nothing'
    const [first, last] = axis === 'row' ? [table.c1, table.c2] : [table.r1, table.r2]
    for (let i = first; i <= last && kind !== 'numbers'; i++) {
      const content = axis === 'row' ? contentAt(line, i) : contentAt(i, line)
      if (isNumber(content)) kind = 'numbers'
      else if (content !== 'nothing') kind = 'texts'
    }
    known[axis].set(line, kind)
    return kind
  }

  /** What came in a period is counted without the balance before it; the one at its end goes on from there. */
  const isClosing = (r: number): boolean =>
    range(table.c1, table.c2).some(c => {
      const text = cellAt(sheet, r, c)?.v
      return text !== undefined && isBalanceName(text) && !isTurnoverName(text)
    })
  const above = (r: number, c: number): CellArea[] =>
    run(
      r,
      table.r1,
      'total above',
      row => {
        const content = contentAt(row, c)
        return content === 'opening' && !isClosing(r) ? 'name' : content
      },
      row => kindOf('row', row),
    ).map(([r1, r2]) => ({ r1, c1: c, r2, c2: c }))
  const left = (r: number, c: number): CellArea[] =>
    run(
      c,
      table.c1,
      'total left',
      column => contentAt(r, column),
      column => kindOf('column', column),
    ).map(([c1, c2]) => ({ r1: r, c1, r2: r, c2 }))
  return {
    numbersBeside(r: number, c: number, leftFirst: boolean): CellArea[] {
      const found = leftFirst ? left(r, c) : above(r, c)
      return found.length > 0 ? found : leftFirst ? above(r, c) : left(r, c)
    },
  }
}

/** Runs of numbers before a place, going back from it to `first`. */
function run(
  place: number,
  first: number,
  total: Content,
  contentAt: (i: number) => Content,
  lineAt: (i: number) => string,
): [number, number][] {
  const end = place - 1
  const totals: [number, number][] = []
  const ofTotals = end >= first && contentAt(end) === total
  let start = place
  /** Where the lines with numbers begin: a gap there may still be filled. */
  let top = place
  let onTotal = false
  for (let i = end; i >= first; i--) {
    const content = contentAt(i)
    if (!isNumber(content)) {
      const line = lineAt(i)
      // Nothing at all, or the names of columns: the numbers end here.
      if (line === 'nothing' || content === 'name' || (content === 'text' && line !== 'numbers')) break
      if (line === 'numbers') top = i
    } else if (ofTotals) {
      if (content === total) totals.unshift([i, i])
    } else {
      if (content === total && !onTotal) break
      start = top = i
      if (content === total) break
      onTotal ||= content === 'extra'
    }
  }
  if (ofTotals) return totals
  return start < place ? [[top, end]] : []
}

/** The area without the empty rows and columns at its end; null when nothing is left. */
function filledPart({ r1, c1, r2, c2 }: CellArea, contentAt: ContentAt) {
  const part = { r1, c1, r2: -1, c2: -1 }
  for (const r of range(r1, r2))
    for (const c of range(c1, c2))
      if (contentAt(r, c) !== 'nothing') {
        part.r2 = r
        part.c2 = Math.max(part.c2, c)
      }
  return part.r2 < 0 ? null : part
}

const range = (first: number, last: number): number[] =>
  Array.from({ length: Math.max(0, last - first + 1) }, (_, i) => first + i)
