// A cell as a field of a delimited text: what it reads when it is edited, in the notation of its file.
import { literal } from '../../workbook/values/literal'
import { rawForEdit } from '../../workbook/values/typed-input'
import type { CellRecord, CellStyle, FieldKind, TextNotation } from '../../workbook/workbook'

/** Fields are quoted wherever a program could take them for two; a decimal comma is safe among others. */
const QUOTED = /[;\t|"\r\n]|^\s|\s$|(?:^|\D),|,(?:\D|$)/

export const needsQuotes = (field: string, delimiter: string): boolean =>
  QUOTED.test(field) || field.includes(delimiter)

export const kindOf = (field: string): FieldKind =>
  field === '' ? 'empty' : /^[-+]?\d[\d\s.,]*$/.test(field) ? 'number' : 'text'

/** A field as it stands in the text. */
export const written = (field: string, { delimiter, quoted }: TextNotation): string =>
  needsQuotes(field, delimiter) || quoted?.includes(kindOf(field))
    ? `"${field.replaceAll('"', '""')}"`
    : field

/** What a cell without a formula says. */
export function plainField({ v, s }: CellRecord, { point, yearFirst }: TextNotation): string {
  const value = literal(v)
  // A text goes out as it is, also where it reads as a number: an apostrophe would be a part of the data elsewhere.
  if (typeof value === 'string') return value
  const text = withDecimals(value, s) ?? rawForEdit({ v, s })
  if (point && /^-?\d+,\d+$/.test(text)) return text.replace(',', '.')
  return yearFirst ? text.replace(/^(\d\d)\.(\d\d)\.(\d{4})/, '$3-$2-$1') : text
}

/** A number as it is shown, with its last zeros, unless it has more decimals than that. */
function withDecimals(value: unknown, { fmt, nf, dec = 0 }: CellStyle = {}): string | undefined {
  if (typeof value !== 'number' || fmt !== 'number' || nf || dec === 0) return undefined
  const text = value.toFixed(Math.min(dec, 15))
  return Number(text) === value && !text.includes('e') ? text.replace('.', ',') : undefined
}
