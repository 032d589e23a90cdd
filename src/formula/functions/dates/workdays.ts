// Working days between and after dates. Whole weeks are reckoned at once, so no span is too long.
import { first } from '../../arrays'
import { E, type Value } from '../../values'
import { isGiven, num, nums } from '../arguments'
import type { FunctionTable } from '../entry'
import { weekdayOf, floor as wholeDay, int as wholeNumber } from './dates'

/** Which days of the week are free, from Sunday on. */
type Weekend = readonly boolean[]

const week = (...free: number[]): Weekend => Array.from({ length: 7 }, (_, day) => free.includes(day))
const SATURDAY_SUNDAY = week(6, 0)

/** A code (1 is Saturday and Sunday, 11 Sunday alone) or seven signs from Monday on, "1" for a free day. */
function weekendOf(value: Value | undefined): Weekend {
  if (!isGiven(value)) return SATURDAY_SUNDAY
  const given = first(value)
  if (typeof given === 'string') {
    if (!/^[01]{7}$/.test(given)) throw E.VALUE
    return Array.from({ length: 7 }, (_, day) => given[(day + 6) % 7] === '1')
  }
  const code = Math.trunc(num(given))
  if (code >= 1 && code <= 7) return week((code + 5) % 7, (code + 6) % 7)
  if (code >= 11 && code <= 17) return week(code - 11)
  throw E.NUM
}

/** The holidays that take a working day, each once, in order. */
function holidaysOf(value: Value | undefined, weekend: Weekend): number[] {
  const days = new Set(isGiven(value) ? nums([value]).map(Math.floor) : [])
  return [...days].filter(day => !weekend[weekdayOf(day)]).sort((a, b) => a - b)
}

function countBetween(from: number, to: number, weekend: Weekend, holidays: readonly number[]): number {
  const [start, end] = from <= to ? [from, to] : [to, from]
  const weeks = Math.floor((end - start + 1) / 7)
  let count = weeks * weekend.filter(free => !free).length
  for (let day = start + weeks * 7; day <= end; day++) if (!weekend[weekdayOf(day)]) count++
  count -= holidays.filter(day => day >= start && day <= end).length
  return from <= to ? count : -count
}

/** The day so many working days away, holidays aside. */
function step(start: number, days: number, weekend: Weekend): number {
  if (days === 0) return start
  const direction = Math.sign(days)
  const perWeek = weekend.filter(free => !free).length
  const weeks = Math.floor((Math.abs(days) - 1) / perWeek)
  let left = Math.abs(days) - weeks * perWeek
  let day = start + direction * weeks * 7
  while (left > 0) {
    day += direction
    if (!weekend[weekdayOf(day)]) left--
  }
  return day
}

function workday(start: number, days: number, weekend: Weekend, holidays: readonly number[]): number {
  if (weekend.every(Boolean)) throw E.VALUE
  const direction = Math.sign(days)
  const ahead = (direction < 0 ? [...holidays].reverse() : holidays).filter(
    day => (day - start) * direction > 0,
  )
  let needed = days
  let day = step(start, needed, weekend)
  // Each holiday on the way costs one more day, which may bring the next one into the way.
  for (const holiday of ahead) {
    if ((day - holiday) * direction < 0) break
    needed += direction
    day = step(start, needed, weekend)
  }
  return day
}

/** Numbers past this no longer tell one day from the next. */
const LAST = 1e15

function counted(days: number): number {
  if (Math.abs(days) > LAST) throw E.NUM
  return days
}

const floor = (value: Value | undefined): number => counted(wholeDay(value))
const int = (value: Value | undefined): number => counted(wholeNumber(value))

export const workdayFunctions = {
  NETWORKDAYS: {
    args: 'bosh_sana,oxir_sana,[bayram]',
    lift: [0, 1],
    fn: ([start, end, holidays]) =>
      countBetween(floor(start), floor(end), SATURDAY_SUNDAY, holidaysOf(holidays, SATURDAY_SUNDAY)),
  },
  'NETWORKDAYS.INTL': {
    args: 'bosh_sana,oxir_sana,[dam_olish],[bayram]',
    lift: [0, 1],
    fn: ([start, end, free, holidays]) => {
      const weekend = weekendOf(free)
      return countBetween(floor(start), floor(end), weekend, holidaysOf(holidays, weekend))
    },
  },
  WORKDAY: {
    args: 'bosh_sana,kunlar,[bayram]',
    lift: [0, 1],
    fn: ([start, days, holidays]) =>
      workday(floor(start), int(days), SATURDAY_SUNDAY, holidaysOf(holidays, SATURDAY_SUNDAY)),
  },
  'WORKDAY.INTL': {
    args: 'bosh_sana,kunlar,[dam_olish],[bayram]',
    lift: [0, 1],
    fn: ([start, days, free, holidays]) => {
      const weekend = weekendOf(free)
      return workday(floor(start), int(days), weekend, holidaysOf(holidays, weekend))
    },
  },
} satisfies FunctionTable
