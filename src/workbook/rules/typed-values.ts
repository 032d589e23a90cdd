// What people type as the bound of a rule, and the formula text that the rule keeps of it.
import { fromTyped, fromTypedText, toTyped } from '../../formula/rewriting/typed-form'
import { _t } from '../../shell/texts/translate'
import { numberForEdit, typedNumber } from '../values/typed-value'
import type { CellStyle } from '../workbook'

/** A number, date or percentage becomes a decimal, "=…" a formula, anything else a text. Undefined for nothing. */
export function boundOf(typed: string): string | undefined {
  const text = typed.trim()
  if (!text) return undefined
  if (text.startsWith('=')) return fromTypedText(text.slice(1))
  const number = typedNumber(text)
  return number === null ? quoted(text) : String(number)
}

/** What is wrong with a formula among typed bounds, in words for the user. */
export function faultIn(...typed: readonly string[]): string | undefined {
  for (const text of typed)
    try {
      if (text.trim().startsWith('=')) fromTyped(text.trim().slice(1))
    } catch (problem) {
      const msg = problem instanceof Error ? problem.message : String(problem)
      return _t('Formulada xato: {msg}', { msg })
    }
  return undefined
}

export const quoted = (text: string): string => `"${text.replaceAll('"', '""')}"`

const LITERAL = /^"((?:[^"]|"")*)"$/

/** The text of a quoted literal; undefined for any other formula. */
export const literalText = (formula: string): string | undefined =>
  LITERAL.exec(formula)?.[1]?.replaceAll('""', '"')

/** A kept bound as it is typed into a cell of the style. */
export function typedBound(formula: string | undefined, style?: CellStyle): string {
  if (!formula) return ''
  const text = literalText(formula)
  if (text !== undefined) return text
  const number = /^-?[\d.]+(?:e[-+]?\d+)?$/i.test(formula) ? Number(formula) : Number.NaN
  return Number.isNaN(number) ? `=${toTyped(formula)}` : numberForEdit(number, style)
}
