// Where the parts of a function's worked example stand: the table from A1 on, the formula one column apart from it.
import { colName, parseAddr } from '../../../formula/addresses'
import type { HelpExample } from '../../../formula/help/record'

export interface ExampleLayout {
  /** Columns of the table. */
  width: number
  formula: { r: number; c: number }
  address: string
}

export function layoutOf({ t, at }: HelpExample): ExampleLayout {
  const width = Math.max(0, ...t.map(row => row.length))
  const formula = (at && parseAddr(at)) || { r: 1, c: width === 0 ? 0 : width + 1 }
  return { width, formula, address: `${colName(formula.c)}${formula.r + 1}` }
}

export const isDate = (value: unknown): value is string =>
  typeof value === 'string' && /^\d{4}-\d\d-\d\d$/.test(value)
