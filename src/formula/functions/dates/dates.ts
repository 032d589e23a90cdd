// Dates and times: taking them apart, putting them together, and the space between two of them.
import { parseValue } from '../../numbers'
import { daySerial, nowSerial, serialToDate } from '../../serial-dates'
import { E, type Value } from '../../values'
import { clean15, num, optBool, optInt, str } from '../arguments'
import { type FunctionEntry, type FunctionTable, newer } from '../entry'

/**
 * A calendar date in whole parts, with months from 1 to 12.
 */
interface Day {
  y: number
  m: number
  d: number
}

/**
 * The UTC getters keep the time zone of the machine out of the result. `getUTCMonth` counts from
 * 0, hence the 1 added.
 */
function dayOf(serial: number): Day {
  const date = serialToDate(serial)
  return { y: date.getUTCFullYear(), m: date.getUTCMonth() + 1, d: date.getUTCDate() }
}

/** Computed numbers have dust behind their last digit: midnight that hours added up to belongs to the day that it begins. */
const clean = (x: number): number => (Number.isInteger(x) ? x : clean15(x))
/**
 * Rounds down and `int` towards zero, so they part below zero: −1.5 gives −2 here and −1 there.
 * Both clean first, or 0.29*100, which is a hair below 29, would count as 28.
 */
export const floor = (value: Value | undefined): number => Math.floor(clean(num(value)))
export const int = (value: Value | undefined): number => Math.trunc(clean(num(value)))
/**
 * Hands the serial back, so that it can wrap an expression; below zero it throws #NUM!.
 */
const notNegative = (serial: number): number => {
  if (serial < 0) throw E.NUM
  return serial
}
/** 0 is Sunday. */
export const weekdayOf = (serial: number): number => (((Math.floor(clean(serial)) + 6) % 7) + 7) % 7

/**
 * By the Gregorian rule: 2000 is a leap year, 1900 isn't.
 */
const isLeap = (year: number): boolean => (year % 4 === 0 && year % 100 !== 0) || year % 400 === 0
/**
 * The distance between two firsts of the month. `month` may lie outside 1 to 12, as `addMonths`
 * passes sums; `daySerial` carries them into other years.
 */
const monthLength = (year: number, month: number): number =>
  daySerial(year, month + 1, 1) - daySerial(year, month, 1)
const isLastOfFebruary = ({ y, m, d }: Day): boolean => m === 2 && d === (isLeap(y) ? 29 : 28)

/**
 * Years below 1900 count from 1900, so 99 is 1999. Month and day may overflow: month 14 of 2024 is
 * February 2025, and day 0 is the last day of the month before.
 */
function date([year, month, day]: Value[]): number {
  const y = int(year)
  if (y < 0 || y > 9999) throw E.NUM
  const serial = notNegative(daySerial(y < 1900 ? y + 1900 : y, int(month), int(day)))
  // The parts of a blank cell's date put together again.
  return serial === 1 ? 0 : serial
}

/**
 * The parts are summed before the sign is checked, so a negative one may be outweighed: 1 hour and
 * −30 minutes make 1800 seconds. Whole days drop out: 25 hours are 90,000 seconds, which leave
 * 3600, or 1/24.
 */
function time([hours, minutes, seconds]: Value[]): number {
  const total = int(hours) * 3600 + int(minutes) * 60 + int(seconds)
  return (notNegative(total) % 86_400) / 86_400
}

/**
 * Text that can't be read as a value, such as "31.02.2026", gives #VALUE!.
 */
function readText(value: Value | undefined): number {
  const read = parseValue(str(value))
  if (read === null) throw E.VALUE
  return read
}

/** A blank cell isn't the last day of a year: as in files, 0 is the day before the first of January 1900. */
const calendarPart = (name: keyof Day): FunctionEntry =>
  part(serial => (serial < 1 ? { y: 1900, m: 1, d: 0 } : dayOf(serial))[name])

/**
 * Wraps a reader of one serial. Negative serials are refused here, so `read` never sees one.
 */
const part = (read: (serial: number) => number): FunctionEntry => ({
  args: 'sana',
  lift: 'all',
  fn: ([serial]) => read(notNegative(num(serial))),
})

/** Whole seconds since midnight. */
const secondsOf = (serial: number): number => Math.round((serial - Math.floor(serial)) * 86_400) % 86_400

/** The day of the week that counts as the first, by the type of WEEKDAY and WEEKNUM. */
function firstDay(type: number): number {
  // Type 1 starts on Sunday (0), type 2 on Monday (1).
  if (type === 1 || type === 2) return type - 1
  // 11 is Monday, and so on to 16 for Saturday; 17 wraps round to 0, Sunday. Type 3 of WEEKDAY and
  // 21 of WEEKNUM are dealt with by their callers before they get here.
  if (type >= 11 && type <= 17) return (type - 10) % 7
  throw E.NUM
}

function weekday(args: Value[]): number {
  const day = weekdayOf(num(args[0]))
  const type = optInt(args, 1, 1)
  // Type 3 alone counts from 0, with Monday first. The others count from 1: a Monday is 1 by type
  // 2 and (1 − 0 + 7) % 7 + 1 = 2 by type 17.
  return type === 3 ? (day + 6) % 7 : ((day - firstDay(type) + 7) % 7) + 1
}

/** The week belongs to the year that holds its Thursday. */
function isoWeek(serial: number): number {
  // Steps back to Monday, then three days on.
  const thursday = Math.floor(clean(serial)) - ((weekdayOf(serial) + 6) % 7) + 3
  // Sunday 2021-01-03 has its Thursday on 2020-12-31, which is 365 days after that year's first:
  // 365 / 7 rounds down to 52, so it is week 53.
  return Math.floor((thursday - daySerial(dayOf(thursday).y, 1, 1)) / 7) + 1
}

function weekNumber(args: Value[]): number {
  const serial = floor(args[0])
  const type = optInt(args, 1, 1)
  if (type === 21) return isoWeek(serial)
  const newYear = daySerial(dayOf(serial).y, 1, 1)
  // How many days of the first week lie before 1 January. 2024 began on a Monday, so by type 1
  // this is 1, and 7 January falls into week (6 + 1) / 7 + 1 = 2; by type 2 it is 0 and the week
  // is 1.
  const offset = (weekdayOf(newYear) - firstDay(type) + 7) % 7
  return Math.floor((serial - newYear + offset) / 7) + 1
}

function addMonths(start: number, months: number): number {
  const { y, m, d } = dayOf(start)
  // The day is cut to the length of the target month. Otherwise 31 January plus one month would
  // run over into March instead of ending on 29 February.
  return notNegative(daySerial(y, m + months, Math.min(d, monthLength(y, m + months))))
}

function endOfMonth(start: number, months: number): number {
  const { y, m } = dayOf(start)
  // Day 0 of the month after the target is the target's last day.
  return notNegative(daySerial(y, m + months + 1, 0))
}

function difference([from, to, unit]: Value[]): number {
  const start = floor(from)
  const end = floor(to)
  if (start > end) throw E.NUM
  const a = dayOf(start)
  const b = dayOf(end)
  // Full months only: the last one doesn't count until its day is reached. From 2020-02-29 to
  // 2021-02-28 that is 12 − 1 = 11, hence 0 years.
  const months = (b.y - a.y) * 12 + b.m - a.m - (b.d < a.d ? 1 : 0)
  switch (str(unit).toUpperCase()) {
    case 'D':
      return end - start
    case 'M':
      return months
    case 'Y':
      return Math.floor(months / 12)
    case 'YM':
      return months % 12
    case 'MD':
      // Borrows the length of the month before the end. That may be too short to cover the gap:
      // from 31 January to 1 March 2024 it is 1 − 31 + 29 = −1, a result the tests expect.
      return b.d - a.d + (b.d < a.d ? monthLength(b.y, b.m - 1) : 0)
    case 'YD': {
      // The start's anniversary in the end's year, or the one a year earlier if that is still to
      // come.
      const thisYear = daySerial(b.y, a.m, a.d)
      return end - (thisYear > end ? daySerial(b.y - 1, a.m, a.d) : thisYear)
    }
    default:
      throw E.NUM
  }
}

/**
 * Takes only year and month from the dates. The days come separately, since each caller has its
 * own rule for trimming them.
 */
const days30 = (a: Day, b: Day, d1: number, d2: number): number =>
  (b.y - a.y) * 360 + (b.m - a.m) * 30 + d2 - d1

function days360(args: Value[]): number {
  const a = dayOf(floor(args[0]))
  const b = dayOf(floor(args[1]))
  // With the third argument true, both days are simply capped at 30.
  if (optBool(args, 2, false)) return days30(a, b, Math.min(a.d, 30), Math.min(b.d, 30))
  const d1 = isLastOfFebruary(a) ? 30 : Math.min(a.d, 30)
  // A 31st at the end becomes the 30th only after a start on the 30th. From 2024-02-29 to
  // 2024-03-31 this gives 30 days, while the capped way gives 31.
  return days30(a, b, d1, b.d === 31 && d1 === 30 ? 30 : b.d)
}

/** Days by the actual calendar over the length of the years they lie in. */
function actualYears(start: number, end: number): number {
  const a = dayOf(start)
  const b = dayOf(end)
  if (a.y === b.y) return (end - start) / (isLeap(a.y) ? 366 : 365)
  // Up to and including the first anniversary the span counts as one year, which has 366 days if a
  // 29 February lies within it.
  if (b.y === a.y + 1 && (b.m < a.m || (b.m === a.m && b.d <= a.d))) {
    const leapDay = (isLeap(a.y) && a.m <= 2) || (isLeap(b.y) && (b.m > 2 || (b.m === 2 && b.d === 29)))
    return (end - start) / (leapDay ? 366 : 365)
  }
  // The mean length of all calendar years touched: 2020 to 2023 have 1461 days, so 365.25.
  const average = (daySerial(b.y + 1, 1, 1) - daySerial(a.y, 1, 1)) / (b.y - a.y + 1)
  return (end - start) / average
}

function yearFraction(args: Value[]): number {
  // Sorted, so the order of the arguments doesn't change the result.
  const [start, end] = [floor(args[0]), floor(args[1])].sort((x, y) => x - y) as [number, number]
  const basis = optInt(args, 2, 0)
  const a = dayOf(start)
  const b = dayOf(end)
  switch (basis) {
    case 0: {
      const february = isLastOfFebruary(a)
      const d1 = february ? 30 : Math.min(a.d, 30)
      // Unlike `days360`, an end on the last of February also becomes 30 when the start is one:
      // 2023-02-28 to 2024-02-29 is exactly 1.
      const d2 = (february && isLastOfFebruary(b)) || (b.d === 31 && d1 === 30) ? 30 : b.d
      return days30(a, b, d1, d2) / 360
    }
    case 1:
      return actualYears(start, end)
    case 2:
      return (end - start) / 360
    case 3:
      return (end - start) / 365
    case 4:
      return days30(a, b, Math.min(a.d, 30), Math.min(b.d, 30)) / 360
    default:
      throw E.NUM
  }
}

const between = (args: string, fn: (args: Value[]) => Value): FunctionEntry => ({ args, lift: 'all', fn })

/**
 * Arguments in brackets have defaults. DAYS takes its end first, the other spans their start.
 */
export const dateFunctions = {
  TODAY: { args: '', fn: () => Math.floor(nowSerial()) },
  NOW: { args: '', fn: () => nowSerial() },
  DATE: between('yil,oy,kun', date),
  TIME: between('soat,daqiqa,soniya', time),
  DATEVALUE: between('matn', ([text]) => {
    // Below 1 the text held a time without a date, so "12:30" is refused.
    const serial = readText(text)
    return serial < 1 ? E.VALUE : Math.floor(serial)
  }),
  TIMEVALUE: between('matn', ([text]) => {
    // "2024-01-01 13:45" comes to 49,500,000 milliseconds after midnight, and so to the same
    // fraction as TIME(13,45,0).
    const serial = readText(text)
    // Beside a date the last digits of the time are lost; to the millisecond it is whole again.
    return serial < 1
      ? serial - Math.floor(serial)
      : (Math.round(serial * 86_400_000) % 86_400_000) / 86_400_000
  }),
  YEAR: calendarPart('y'),
  MONTH: calendarPart('m'),
  DAY: calendarPart('d'),
  HOUR: part(serial => Math.floor(secondsOf(serial) / 3600)),
  MINUTE: part(serial => Math.floor((secondsOf(serial) % 3600) / 60)),
  SECOND: part(serial => secondsOf(serial) % 60),
  WEEKDAY: between('sana,[turi]', weekday),
  ISOWEEKNUM: newer(between('sana', ([serial]) => isoWeek(num(serial)))),
  WEEKNUM: between('sana,[turi]', weekNumber),
  EDATE: between('bosh_sana,oylar', ([start, months]) => addMonths(floor(start), int(months))),
  EOMONTH: between('bosh_sana,oylar', ([start, months]) => endOfMonth(floor(start), int(months))),
  DAYS: newer(between('oxir_sana,bosh_sana', ([end, start]) => floor(end) - floor(start))),
  DATEDIF: between('bosh_sana,oxir_sana,birlik', difference),
  DAYS360: between('bosh_sana,oxir_sana,[usul]', days360),
  YEARFRAC: between('bosh_sana,oxir_sana,[turi]', yearFraction),
} satisfies FunctionTable
