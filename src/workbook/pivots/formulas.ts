// The formulas of a pivot table. Each depends only on its place in the table and on the source, so the table can tell
// its own cells from those that others wrote among them.
import { addr, sheetPrefix } from '../../formula/addresses'
import { refsIn } from '../../formula/rewriting/names'
import type { Evaluation } from '../evaluation/evaluation'
import type { PivotDefinition } from '../tool-records'
import type { CellArea, Workbook } from '../workbook'

export type PivotFunction = NonNullable<PivotDefinition['fn']>

export const CONDITIONAL: Readonly<Record<PivotFunction, string>> = {
  SUM: 'SUMIFS',
  COUNT: 'COUNTIFS',
  AVERAGE: 'AVERAGEIFS',
  MAX: 'MAXIFS',
  MIN: 'MINIFS',
}

export interface PivotSource {
  /** The place and the name of its sheet. */
  si: number
  name: string
  /** With the header row. */
  area: CellArea
}

/** Null when the text is no range with a sheet, or its sheet is gone. */
export function sourceOf(
  { sheets }: Workbook,
  evaluation: Evaluation,
  { src }: PivotDefinition,
): PivotSource | null {
  const [range, more] = refsIn(src)
  const si = range?.sheet === undefined ? -1 : evaluation.sheetIndex(range.sheet)
  const name = sheets[si]?.name
  if (!range || more || name === undefined || range.len !== src.length || range.r1 === range.r2) return null
  const { r1, c1, r2, c2 } = range
  return { si, name, area: { r1, c1, r2, c2 } }
}

export interface TablePlace {
  /** The first cell of the table. */
  r: number
  c: number
  /** How many rows and columns it has, labels and totals included. */
  h: number
  w: number
}

/** How a formula finds the records of a label: empty ones have a name that none of them holds. */
export type LabelKind = 'plain' | 'literal' | 'empty'

const LITERAL = /[*?~]|^[<>=]/

/** Whether a label would be read as a condition and not as itself. */
export const kindOfLabel = (text: unknown): LabelKind =>
  typeof text === 'string' && LITERAL.test(text) ? 'literal' : 'plain'

/** The formula of the cell in a row and column of the table; neither is a label's. */
export function pivotFormula(
  pivot: PivotDefinition,
  { name, area }: PivotSource,
  table: TablePlace,
  row: number,
  column: number,
  kindAt: (r: number, c: number) => LabelKind,
): string {
  const fn = pivot.fn ?? 'SUM'
  const dataOf = (offset: number): string => {
    const [first, last] = [area.r1 + 1, area.r2].map(r => addr(r, area.c1 + offset))
    return `${sheetPrefix(name)}${fixed(first)}:${fixed(last)}`
  }
  const label = (r: number, c: number, text: string): string => {
    const kind = kindAt(r, c)
    if (kind === 'empty') return '""'
    return kind === 'literal'
      ? `"="&SUBSTITUTE(SUBSTITUTE(SUBSTITUTE(${text},"~","~~"),"*","~*"),"?","~?")`
      : text
  }
  const values = dataOf(pivot.val)
  const conditions: string[] = []
  if (row < table.h - 1) {
    const [r, c] = [table.r + row, table.c]
    conditions.push(dataOf(pivot.row), label(r, c, `$${addr(r, c)}`))
  }
  if (typeof pivot.col === 'number' && column < table.w - 1) {
    const [r, c] = [table.r, table.c + column]
    conditions.push(dataOf(pivot.col), label(r, c, addr(r, c).replace(/\d+$/, '$$$&')))
  }
  for (const [offset, text] of pivot.only ?? [])
    conditions.push(dataOf(offset), `"${text.replaceAll('"', '""')}"`)
  if (conditions.length === 0) return `=${fn === 'COUNT' ? 'COUNTA' : fn}(${values})`
  if (fn === 'COUNT') {
    // Empty values don't count, or the parts would be more than the total.
    const at = conditions.indexOf(values)
    if (at < 0 || conditions[at + 1] === '""') conditions.push(values, '"<>"')
    return `=COUNTIFS(${conditions.join(',')})`
  }
  const formula = `${CONDITIONAL[fn]}(${[values, ...conditions].join(',')})`
  // Nothing has no average.
  return fn === 'AVERAGE' ? `=IFERROR(${formula},"")` : `=${formula}`
}

const fixed = (address = ''): string => address.replace(/[A-Z]+/, '$$$&$$')
