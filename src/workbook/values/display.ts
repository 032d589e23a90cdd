// How a value reads in its cell: the text, what kind of thing it is, and a colour where the format names one.

import { kind } from '../../formula/number-format/decimals'
import { format } from '../../formula/number-format/format'
import { fixedDigits, fmtGeneral } from '../../formula/numbers'
import { serialToDate } from '../../formula/serial-dates'
import { isErr, type Scalar } from '../../formula/values'
import { _t } from '../../shell/texts/translate'
import type { CellStyle } from '../workbook'

/** The decimal comma, and the no-break space between thousands. */
export const DEC = ','
export const TH = '\u00a0'

export interface Display {
  text: string
  /** Numbers stand at the right of their cell, booleans and errors in the middle, texts at the left. */
  cls: '' | 'num' | 'bool' | 'err'
  /** "#rrggbb" from a format code; it wins over the font colour. */
  color?: string | null
}

export type FormatKind = NonNullable<CellStyle['fmt']>

/** What kind of values a style is made for. A format code decides before the plain kind. */
export function fmtKind(style?: CellStyle): FormatKind {
  return style?.nf ? kind(style.nf) : (style?.fmt ?? 'general')
}

export function isDateKind(style?: CellStyle): boolean {
  const is = fmtKind(style)
  return is === 'date' || is === 'datetime' || is === 'time'
}

export const groupInt = (digits: string): string => digits.replace(/\B(?=(?:\d{3})+$)/g, TH)

/** A number with exactly so many decimals, 15 at most, rounded as ROUND does: 2.675 reads 2,68. */
export function fixed(value: number, decimals: number, grouped = false): string {
  const [whole, fraction] = fixedDigits(value, Math.min(Math.max(Math.trunc(decimals), 0), 15))
  const minus = value < 0 && /[1-9]/.test(whole + fraction) ? '-' : ''
  return minus + (grouped ? groupInt(whole) : whole) + (fraction ? DEC + fraction : '')
}

const wide = (part: number): string => String(part).padStart(2, '0')

/** "05.03.2026", "05.03.2026 14:30" or "14:30". */
export function fmtDate(serial: number, withTime = false, timeOnly = false): string {
  if (serial < 0) return format(serial, timeOnly ? 'hh:mm' : 'dd.mm.yyyy').text
  const moment = serialToDate(serial)
  if (Number.isNaN(moment.getTime())) return '########'
  const time = `${wide(moment.getUTCHours())}:${wide(moment.getUTCMinutes())}`
  if (timeOnly) return time
  const date = `${wide(moment.getUTCDate())}.${wide(moment.getUTCMonth() + 1)}.${moment.getUTCFullYear()}`
  return withTime ? `${date} ${time}` : date
}

function money(value: number, { cur = 'soʻm', dec = 0 }: CellStyle): string {
  const amount = fixed(value, dec, true)
  if (cur === 'soʻm') return `${amount} ${_t('soʻm')}`
  if (cur === '$' || cur === '€' || cur === '£') return amount.replace(/^-?/, minus => minus + cur)
  return `${amount} ${cur}`
}

function numberText(value: number, style: CellStyle): string {
  switch (style.fmt) {
    case 'number':
      return fixed(value, style.dec ?? 2, style.th)
    case 'currency':
      return money(value, style)
    case 'percent':
      return `${fixed(value * 100, style.dec ?? 0)}%`
    case 'date':
      return fmtDate(value)
    case 'datetime':
      return fmtDate(value, true)
    case 'time':
      return fmtDate(value, true, true)
    default:
      return style.dec !== undefined || style.th
        ? fixed(value, style.dec ?? 0, style.th)
        : fmtGeneral(value).replace('.', DEC)
  }
}

/** A code has a word in texts only when it can hold a section for them. */
const formatsText = (code: string): boolean => code.includes('@') || code.split(';').length > 3

export function display(value: Scalar | undefined, style: CellStyle = {}): Display {
  if (value === null || value === undefined) return { text: '', cls: '' }
  if (isErr(value)) return { text: value.err, cls: 'err' }
  if (typeof value === 'boolean') return { text: value ? 'TRUE' : 'FALSE', cls: 'bool' }
  const isNumber = typeof value === 'number'
  const cls = isNumber ? 'num' : ''
  if (isNumber && !Number.isFinite(value)) return { text: '#NUM!', cls: 'err' }
  if (style.nf && (isNumber || formatsText(style.nf)))
    return { ...format(value, style.nf, { dec: DEC, th: TH }), cls }
  return { text: isNumber ? numberText(value, style) : value, cls }
}
