// Dates and times by the letters of their section.
import type { Section, Token } from './code'
import { days, months, monthsOfDays, shortDays, shortMonths, yearWord } from './names'

/** The last moment of 9999-12-31. */
const LAST = 2_958_465.99999
/**
 * Serial 0 is 30 December 1899, so serial 2 is 1 January 1900.
 */
const EPOCH = Date.UTC(1899, 11, 30)

const wide = (value: number, width: number): string => String(value).padStart(width, '0')

/** What names a day: no such day comes before the first. */
const OF_DAYS = new Set(['y', 'm', 'd'])

/** "hh:mm" counts the hours of a negative time, so that it never looks like a time of day. */
const countingHours = (toks: readonly Token[]): Token[] =>
  toks.some(({ t }) => t === 'el')
    ? [...toks]
    : toks.map(token => (token.t === 'h' ? { t: 'el', unit: 'h', n: Math.min(token.n, 2) } : token))

/**
 * Rounds the serial once and takes all parts from that one moment, read in UTC, so a carry reaches
 * them all and the local time zone shifts nothing. A negative time calls this again with its size,
 * one level deep.
 */
export function dateText(serial: number, section: Section, dec: string): string {
  const { toks } = section
  if (serial < 0) {
    // The dust of a difference is none.
    if (Math.round(serial * 86_400_000) === 0) return dateText(0, section, dec)
    // Without a day, AM/PM or system format, -1.5 under "h:mm" gives "-36:00"; with one of them
    // there is no negative form.
    const isTime = !toks.some(token => OF_DAYS.has(token.t) || token.t === 'ampm' || token.t === 'sys')
    return isTime ? `-${dateText(-serial, { ...section, toks: countingHours(toks) }, dec)}` : '########'
  }
  // The limit lies 0.864 seconds before midnight, so rounding to whole seconds can't carry into
  // the year 10000.
  if (serial > LAST) return '########'
  // A Date holds whole milliseconds, so more than three places add no precision.
  const precision = 10 ** Math.min(Math.max(0, ...toks.map(token => (token.t === 'fs' ? token.n : 0))), 3)
  // Rounding comes before the split into parts: 0.999999 is 86399.91 seconds and shows as 00:00:00
  // of the next day, not as second 60.
  const seconds = Math.round(serial * 86_400 * precision) / precision
  const date = new Date(EPOCH + Math.round(seconds * 1000))
  const hours = date.getUTCHours()
  const hasDay = toks.some(token => token.t === 'd' && token.n <= 2)
  const halfDay = toks.some(({ t }) => t === 'ampm')

  const show = (token: Token): string => {
    switch (token.t) {
      case 'y':
        return token.n <= 2 ? wide(date.getUTCFullYear() % 100, 2) : String(date.getUTCFullYear())
      case 'm':
        return monthText(date.getUTCMonth(), token.n, hasDay)
      case 'd':
        if (token.n <= 2) return wide(date.getUTCDate(), token.n)
        return (token.n === 3 ? shortDays() : days())[date.getUTCDay()] ?? ''
      case 'h':
        // With AM/PM, hours 0 and 12 both show as 12, and 13 as 1.
        return wide(halfDay ? hours % 12 || 12 : hours, Math.min(token.n, 2))
      case 'min':
        return wide(date.getUTCMinutes(), Math.min(token.n, 2))
      case 's':
        return wide(date.getUTCSeconds(), Math.min(token.n, 2))
      case 'fs':
        return dec + wide(date.getUTCMilliseconds(), 3).padEnd(token.n, '0').slice(0, token.n)
      case 'el': {
        const unit = token.unit === 'h' ? 3600 : token.unit === 'm' ? 60 : 1
        // Counts from the total, so 1.5 days are 36 hours. The tiny addend keeps a quotient just
        // under a whole number from losing one.
        return wide(Math.floor(seconds / unit + 1e-9), token.n)
      }
      case 'ampm':
        return (hours < 12 ? 'AM' : 'PM').slice(0, token.n === 5 ? 2 : 1)
      case 'sys': {
        if (token.v === 'date')
          return `${date.getUTCDate()} ${monthText(date.getUTCMonth(), 4, true)} ${date.getUTCFullYear()}`
        return [hours, date.getUTCMinutes(), date.getUTCSeconds()].map(part => wide(part, 2)).join(':')
      }
      case 'pct':
        return '%'
      case 'lit':
        // The word for "year" that the codes to choose from have.
        return token.v.trim() === 'y.' ? token.v.replace('y.', yearWord()) : token.v
      default:
        return ''
    }
  }
  return toks.map(show).join('')
}

/**
 * The form used beside a day number matters for four letters only; five give the initial.
 */
function monthText(month: number, letters: number, ofDay: boolean): string {
  if (letters <= 2) return wide(month + 1, letters)
  if (letters === 3) return shortMonths()[month] ?? ''
  const name = (ofDay && letters === 4 ? monthsOfDays() : months())[month] ?? ''
  return letters === 5 ? name.charAt(0) : name
}
