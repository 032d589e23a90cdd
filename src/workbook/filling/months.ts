// Dates that go on by months or years: the first of each month, every quarter, the last day of each month.
import { daySerial, serialToDate } from '../../formula/serial-dates'

/** The serial of a day; months are counted through all years, the first one of year 0 as 0. */
const serialOf = (month: number, day: number): number =>
  daySerial(Math.floor(month / 12), (month % 12) + 1, day)

const lengthOf = (month: number): number => serialOf(month + 1, 1) - serialOf(month, 1)

/**
 * The date k places after the last one given (k > 0), or before the first one (k < 0). Null when the dates don't lie
 * whole months apart on the same day; in a short month that day is its last one.
 */
export function monthSeries(serials: readonly number[]): ((k: number) => number) | null {
  const [first, last] = [serials[0], serials.at(-1)]
  if (serials.length < 2 || first === undefined || last === undefined) return null
  const dates = serials.map(serial => {
    const date = serialToDate(Math.floor(serial))
    return { month: date.getUTCFullYear() * 12 + date.getUTCMonth(), day: date.getUTCDate() }
  })
  const months = dates.map(({ month }) => month)
  const [from = 0, to = 0] = [months[0], months.at(-1)]
  const step = (to - from) / (serials.length - 1)
  const atEnds = dates.every(({ month, day }) => day === lengthOf(month))
  const day = atEnds ? 31 : Math.max(...dates.map(date => date.day))
  const fits = dates.every(
    (date, i) => date.month === from + step * i && date.day === Math.min(day, lengthOf(date.month)),
  )
  const time = first % 1
  if (step === 0 || !Number.isInteger(step) || !fits || serials.some(serial => serial % 1 !== time))
    return null
  return k => {
    const month = (k > 0 ? to : from) + step * k
    return serialOf(month, Math.min(day, lengthOf(month))) + time
  }
}
