// Formulas in one line, for tests: calc('SUM(A1:A3)', { A1: 1, A2: '=A1*2' }) gives 3. Errors come back as
// their text, arrays as lists of rows.
import { MAXC, MAXR, parseAddr } from './addresses'
import { full } from './arrays'
import { evaluate } from './evaluation/evaluate'
import type { EvalContext } from './functions/entry'
import { parse } from './syntax/parse'
import { FErr, isArr, type Scalar, type Value } from './values'

/** By address, on other sheets as "Varaq2!A1". A text that begins with "=" is a formula. */
export type Cells = Readonly<Record<string, Scalar>>

export interface Setting extends Partial<EvalContext> {
  /** Defined names and what they stand for, without "=". */
  names?: Readonly<Record<string, string>>
  /** Where the formula stands: "C5". */
  place?: string
}

const HOME = 'Varaq1'

/** A workbook just large enough to compute in: cells, defined names, no spills. */
function sheetOf(cells: Cells, { names = {}, place, ...more }: Setting = {}): EvalContext {
  const sheets = new Map<string, Map<number, Scalar>>([[HOME, new Map()]])
  const extent = new Map<string, { rows: number; cols: number }>([[HOME, { rows: 0, cols: 0 }]])
  const values = new Map<string, Scalar>()
  const memo = new Map<string, unknown>()
  const key = (r: number, c: number): number => r * (MAXC + 1) + c

  for (const [address, value] of Object.entries(cells)) {
    const [cell = '', sheet = HOME] = address.split('!').reverse()
    const at = parseAddr(cell)
    if (!at || at.r > MAXR || at.c > MAXC) throw new Error(`${address} is no cell`)
    const held = sheets.get(sheet) ?? new Map<number, Scalar>()
    sheets.set(sheet, held.set(key(at.r, at.c), value))
    const { rows, cols } = extent.get(sheet) ?? { rows: 0, cols: 0 }
    extent.set(sheet, { rows: Math.max(rows, at.r + 1), cols: Math.max(cols, at.c + 1) })
  }

  const raw = (sheet: string, r: number, c: number): Scalar => sheets.get(sheet)?.get(key(r, c)) ?? null
  const isFormula = (sheet: string, r: number, c: number): boolean => String(raw(sheet, r, c)).startsWith('=')
  const at = place === undefined ? null : parseAddr(place)
  const context: EvalContext = {
    sheet: HOME,
    ...(at && { row: at.r, col: at.c }),
    cell(sheet, row, col) {
      if (!sheets.has(sheet)) return undefined
      const value = raw(sheet, row, col)
      if (typeof value !== 'string' || !value.startsWith('=')) return value
      const known = `${sheet}!${key(row, col)}`
      if (!values.has(known)) {
        const result = evaluate(parse(value.slice(1)), { ...context, sheet, row, col })
        values.set(known, isArr(result) ? (result.rows[0]?.[0] ?? null) : result)
      }
      return values.get(known)
    },
    bounds: sheet => extent.get(sheet) ?? null,
    name: name => {
      const text = Object.entries(names).find(([known]) => known.toUpperCase() === name.toUpperCase())?.[1]
      return text === undefined ? null : parse(text)
    },
    spill: (sheet, row, col) =>
      raw(sheet, row, col) === null ? null : { sheet, r1: row, c1: col, r2: row, c2: col },
    isFormula,
    formulaText: (sheet, row, col) => (isFormula(sheet, row, col) ? String(raw(sheet, row, col)) : null),
    sheetIndex: sheet => [...sheets.keys()].findIndex(name => name.toLowerCase() === sheet.toLowerCase()) + 1,
    sheetCount: () => sheets.size,
    memo: () => memo,
    ...more,
  }
  return context
}

export type Plain = number | string | boolean | null | Plain[][]

/** A value as a test writes it down. */
export function plain(value: Value): Plain {
  if (value instanceof FErr) return value.err
  return isArr(value) ? full(value).map(row => row.map(plain)) : value
}

export const calc = (formula: string, cells: Cells = {}, setting?: Setting): Plain =>
  plain(evaluate(parse(formula), sheetOf(cells, setting)))
