// What people type into a cell, and the text that editing it starts from: formulas and values.
import { fromTyped, toTyped } from '../../formula/rewriting/typed-form'
import { isFormula } from '../cells'
import type { CellRecord, CellStyle } from '../workbook'
import { type TypedInput, typedValue, valueForEdit } from './typed-value'

/**
 * What a typed text becomes in a cell of the given style.
 * Throws the parser's error for a formula that can't be read.
 */
export const normalizeInput = (text: string, style?: CellStyle): TypedInput =>
  isFormula(text) ? { v: `=${fromTyped(text.slice(1))}` } : typedValue(text, style)

/** The text that editing a cell starts from. */
export function rawForEdit(cell: CellRecord | undefined): string {
  const raw = cell?.v
  // An empty text of another program.
  if (!raw || raw === "'") return ''
  return isFormula(raw) ? `=${toTyped(raw.slice(1))}` : valueForEdit(raw, cell.s)
}
