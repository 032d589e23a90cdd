// Between the text that people type and the value that a cell keeps, both ways: a text that is taken over as it was
// offered means the same value again, with all its digits and seconds. Formulas stand apart, in `typed-input.ts`.
import { fullYear, parseNumber, parseValue } from '../../formula/numbers'
import { existingDay } from '../../formula/serial-dates'
import { ERRS } from '../../formula/values'
import { isFormula } from '../cells'
import type { CellRecord, CellStyle } from '../workbook'
import { belowZero } from './below-zero'
import { DEC, fmtDate, fmtKind } from './display'
import { literal } from './literal'
import { quotedLook } from './quoted'
import { HOURS, showsDuration } from './units'

export interface TypedInput {
  /** The raw text for the cell; absent when it becomes empty. */
  v?: string
  /** The format that the notation asks for. */
  fmt?: 'percent' | 'date' | 'datetime' | 'time' | 'currency'
  /** The code that shows hours past 24. */
  nf?: string
  dec?: number
  cur?: 'soʻm' | '$' | '€' | '₽' | '₸'
}

const TRUE = /^(?:true|rost|истина)$/i
const FALSE = /^(?:false|yolg['ʻ]on|ложь)$/i
const AMOUNT = String.raw`[+-]?[\d\s.,]+`
const PERCENT = new RegExp(`^(${AMOUNT})%$`)
const MONEY = new RegExp(`^(${AMOUNT}?)\\s*(so['ʻʼ‘’\`]m|сўм|сум|sum|uzs|[$€₽₸])$`, 'i')
/** Also as money is shown: the minus before the sign. */
const SIGN_FIRST = new RegExp(`^(-?)([$€])\\s*(${AMOUNT})$`)
const DAY = String.raw`(\d{1,2})[./-](\d{1,2})[./-](\d{4}|\d{2})`
const YEAR_FIRST = String.raw`(\d{4})-(\d{1,2})-(\d{1,2})`
const CLOCK = String.raw`(\d{1,4}):(\d{2})(?::(\d{2}(?:[.,]\d{1,3})?))?`
const MOMENT = new RegExp(`^(?:${DAY}|${YEAR_FIRST})(?:[\\sT]+(${CLOCK}))?$`)
const TIME = new RegExp(`^${CLOCK}$`)

/** No money has three decimals: "$1,234" and "1.234 soʻm" are a thousand and more. Prices below one may have them. */
const THOUSANDS = /^[+-]?[1-9]\d{0,2}(?:(?:,\d{3})+|(?:\.\d{3})+)$/

/** More digits than this are not safe in a number: accounts and cards stay the text they are. */
const SAFE_DIGITS = 15
/** No number, date or amount is longer; longer texts need no patterns. */
const LONGEST_NUMBER = 400

/** What a typed text that is no formula becomes in a cell of the given style. */
export function typedValue(text: string, style?: CellStyle): TypedInput {
  if (!text) return {}
  if (text.startsWith("'")) return { v: text }
  if (fmtKind(style) === 'text') return { v: parseNumber(text) === null ? plainText(text) : `'${text}` }
  // Printed texts have a minus of their own.
  const typed = text.trim().replace(/^\u2212(?=[\d.,$€])/, '-')
  if (typed.length > LONGEST_NUMBER) return { v: plainText(text) }
  const amount = belowZero(typed)
  const below = amount && typedValue(amount, style)
  if (below && typeof literal(below.v) === 'number') return below
  if (TRUE.test(typed)) return { v: 'TRUE' }
  if (FALSE.test(typed)) return { v: 'FALSE' }
  if (ERRS.has(typed.toUpperCase())) return { v: typed.toUpperCase() }
  if (isCode(typed)) return { v: `'${text}` }
  const special = percent(typed) ?? moment(typed) ?? time(typed) ?? money(typed)
  if (special) return special
  const number = numberOf(isPointedAmount(typed, style) ? typed.replaceAll('.', '') : typed)
  if (number !== null && fmtKind(style) === 'percent') return ofPercentCell(typed, number)
  return { v: number === null ? plainText(text) : String(number) }
}

/** The raw form of a text that is to stay exactly this text. */
export const plainText = (text: string): string =>
  literal(text) === text && !isFormula(text) ? text : `'${text}`

/** Digits that name something rather than count: "007", "03.09", "01.2026", telephone numbers, bank accounts. */
function isCode(typed: string): boolean {
  const digits = typed.replace(/\s/g, '')
  if (/^0\d+(?:\.\d+)?$/.test(typed) || /^\+\d{7,}$/.test(digits.replaceAll('-', ''))) return true
  return /^[+-]?\d+$/.test(digits) && digits.replace(/^[+-]/, '').length > SAFE_DIGITS
}

/** Points between thousands before a decimal comma, as banks print them. */
const POINT_THOUSANDS = /^[+-]?\d{1,3}(?:\.\d{3})+,\d+$/

/** "6.300.000" is a code as well as an amount: the cell tells which. */
const isPointedAmount = (typed: string, style?: CellStyle): boolean =>
  /^[+-]?[1-9]\d{0,2}(?:\.\d{3}){2,}$/.test(typed) && /^(?:number|currency)$/.test(fmtKind(style))

const amountOf = (amount: string): number | null =>
  parseNumber(POINT_THOUSANDS.test(amount.trim()) ? amount.replaceAll('.', '') : amount)

/** Numbers also as cells show them: "1,5e-7". */
const numberOf = (typed: string): number | null =>
  amountOf(/^[+-]?\d+,\d+e[+-]?\d+$/i.test(typed) ? typed.replace(',', '.') : typed)

function percent(typed: string): TypedInput | null {
  const part = PERCENT.exec(typed)?.[1]
  const number = part === undefined ? null : amountOf(part)
  if (part === undefined || number === null) return null
  return { v: String(movePoint(number, -2)), fmt: 'percent', dec: decimalsOf(part) }
}

/** In cells of percentages 12 and 0,12 both mean 12 %. */
function ofPercentCell(typed: string, number: number): TypedInput {
  if (Math.abs(number) >= 1)
    return { v: String(movePoint(number, -2)), fmt: 'percent', dec: decimalsOf(typed) }
  return { v: String(number), fmt: 'percent', dec: Math.max(decimalsOf(typed) - 2, 0) }
}

/** How many decimals somebody wrote. */
const decimalsOf = (amount: string): number => /[.,](\d+)\s*$/.exec(amount)?.[1]?.length ?? 0

/** The number with its decimal point moved, without the dust that a division leaves. */
function movePoint(number: number, places: number): number {
  const [digits, power = '0'] = String(number).split('e')
  return Number(`${digits}e${Number(power) + places}`)
}

function moment(typed: string): TypedInput | null {
  const [, day, month, year, isoYear, isoMonth, isoDay, clock] = MOMENT.exec(typed) ?? []
  const serial = isoYear
    ? existingDay(Number(isoYear), Number(isoMonth), Number(isoDay))
    : year && existingDay(fullYear(year), Number(month), Number(day))
  // Days before 1900 can't be shown as dates: they stay the text that was typed.
  if (!serial || serial < 1) return null
  if (!clock) return { v: String(serial), fmt: 'date' }
  const fraction = dayPart(clock)
  return fraction === null || fraction >= 1 ? null : { v: String(serial + fraction), fmt: 'datetime' }
}

/** From 24 hours on, and below zero, a time is how long something took: "168:00" are the hours of a month. */
function time(typed: string): TypedInput | null {
  const isNegative = typed.startsWith('-')
  const fraction = dayPart(isNegative ? typed.slice(1) : typed)
  if (fraction === null) return null
  const isLength = fraction >= 1 || isNegative
  return { v: String(isNegative ? -fraction : fraction), fmt: 'time', ...(isLength && { nf: HOURS }) }
}

function dayPart(clock: string): number | null {
  const [, hours, minutes, seconds = '0'] = TIME.exec(clock) ?? []
  if (!hours || Number(minutes) >= 60) return null
  return (Number(hours) * 3600 + Number(minutes) * 60 + Number(seconds.replace(',', '.'))) / 86_400
}

function money(typed: string): TypedInput | null {
  const after = MONEY.exec(typed)
  const before = after ? null : SIGN_FIRST.exec(typed)
  const amount = after ? after[1] : before && `${before[1]}${before[3]}`
  const sign = after?.[2] ?? before?.[2]
  const number = amount ? amountOf(THOUSANDS.test(amount) ? amount.replaceAll(/[.,]/g, '') : amount) : null
  if (!amount || number === null || !sign) return null
  const cur = sign === '$' || sign === '€' || sign === '₽' || sign === '₸' ? sign : 'soʻm'
  const dec = Number.isInteger(number) ? undefined : Math.max(decimalsOf(amount), 2)
  return { v: String(number), fmt: 'currency', cur, ...(dec && { dec }) }
}

/** What a text that isn't typed into a cell counts as a number: also an amount with its sign, as cells show it. */
export function typedNumber(text: string): number | null {
  const known = parseValue(text)
  if (known !== null || isFormula(text)) return known
  const value = literal(money(text.trim())?.v)
  return typeof value === 'number' ? value : null
}

/** The text that editing a value starts from. */
export function valueForEdit(raw: string, style?: CellStyle): string {
  const value = literal(raw)
  if (typeof value === 'number') return numberForEdit(value, style)
  // The apostrophe is shown only where the text would become something else without it.
  return typeof value !== 'string' || staysText(value, style) ? raw.replace(/^'/, '') : `'${value}`
}

function staysText(text: string, style?: CellStyle): boolean {
  if (parseNumber(text) !== null || isFormula(text)) return false
  return literal(typedValue(text, style).v) === text
}

/** A number as one types it into a cell of this style. */
export function numberForEdit(value: number, style?: CellStyle): string {
  const kind = fmtKind(style)
  if (kind === 'percent') {
    const percents = String(movePoint(value, 2))
    if (!percents.includes('e')) return `${percents.replace('.', DEC)}%`
  }
  if (kind === 'time' && value < 0) return `-${numberForEdit(-value, { nf: HOURS })}`
  const moment = value >= 0 && value < END_OF_DATES ? momentForEdit(value, kind, showsDuration(style)) : null
  if (moment !== null) return moment
  // So many digits in a row would be taken for an account.
  const text = Math.abs(value) < 10 ** SAFE_DIGITS ? String(value) : value.toExponential()
  return text.replace('.', DEC)
}

/** The day after 31.12.9999. */
const END_OF_DATES = 2_958_466
const DAY_MS = 86_400_000
/** 10 000 hours can't be typed as a time. */
const LONGEST_TIME = 10_000 * 3_600_000

function momentForEdit(serial: number, kind: string, duration: boolean): string | null {
  if (kind !== 'date' && kind !== 'datetime' && kind !== 'time') return null
  const ms = Math.round(serial * DAY_MS)
  // In a cell for times, 1.5 are 36 hours, and 46000.5 is noon of a day.
  const isShort = ms < LONGEST_TIME
  if (kind === 'time' && (isShort || duration)) return isShort ? clockText(ms) : null
  const date = fmtDate(Math.floor(ms / DAY_MS))
  return kind === 'date' && ms % DAY_MS === 0 ? date : `${date} ${clockText(ms % DAY_MS)}`
}

/** Seconds and their fractions only where there are any. */
function clockText(ms: number): string {
  const two = (part: number): string => String(part).padStart(2, '0')
  const clock = `${two(Math.floor(ms / 3_600_000))}:${two(Math.floor(ms / 60_000) % 60)}`
  const seconds = (ms % 60_000) / 1000
  if (seconds === 0) return clock
  const [whole = '', fraction] = String(seconds).split('.')
  return `${clock}:${whole.padStart(2, '0')}${fraction ? DEC + fraction : ''}`
}

/** Puts a typed value into a cell, for use inside `editCell`. A format of the same kind stays as it is. */
export function takeTyped(cell: CellRecord, { v, fmt, dec, cur, nf: code }: TypedInput): void {
  cell.v = v
  if (!v) return
  const own = quotedLook(v, cell.s)
  if (own !== cell.s) cell.s = own && Object.keys(own).length > 0 ? own : undefined
  const { nf, ...style } = cell.s ?? {}
  if (!fmt) {
    // A column of whole sums shows the tiyin of the first one that has some.
    const cents = /^-?\d+\.(\d+)$/.exec(v)?.[1]
    if (cents && !nf && style.fmt === 'currency' && style.dec === undefined)
      cell.s = { ...style, dec: Math.max(cents.length, 2) }
    // An amount in the place of a date isn't a day of the year 1901.
    if (showsDays(cell.s) && typeof literal(v) === 'number') {
      const { fmt: _, ...others } = style
      cell.s = Object.keys(others).length > 0 ? others : undefined
    }
    return
  }
  if (nf && fmtKind(cell.s) === fmt && (!code || showsDuration(cell.s))) return
  if (code) {
    const { fmt: _, dec: __, cur: ___, ...look } = style
    cell.s = { ...look, nf: code }
    return
  }
  // Decimals that were typed are shown.
  const before = style.fmt === fmt ? style.dec : undefined
  const places = dec === undefined ? before : Math.max(dec, before ?? 0)
  cell.s = { ...style, fmt, ...(places !== undefined && { dec: places }), ...(cur && { cur }) }
}

/** Codes without a year also show plain numbers: "d" stands over the days of a time sheet. */
function showsDays(style: CellStyle | undefined): boolean {
  const kind = fmtKind(style)
  return style?.nf
    ? kind.startsWith('date') && /y/i.test(style.nf)
    : kind.startsWith('date') || kind === 'time'
}
