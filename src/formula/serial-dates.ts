// Dates as numbers: days since 1899-12-30, the time of day as the fraction. Everything is reckoned in UTC
// fields, so no time zone can move a day.

const EPOCH = Date.UTC(1899, 11, 30)
const DAY = 86_400_000

/** The serial of a day in any year. Months and days outside their range carry over. */
export function daySerial(year: number, month: number, day: number): number {
  if (year > 99) return (Date.UTC(year, month - 1, day) - EPOCH) / DAY
  return (new Date(0).setUTCFullYear(year, month - 1, day) - EPOCH) / DAY
}

/** As people write dates: a year from 0 to 99 means 1900 + year. */
export const dateToSerial = (year: number, month: number, day: number): number =>
  daySerial(year >= 0 && year <= 99 ? year + 1900 : year, month, day)

/** The serial of a day of exactly this year; null for one that no calendar has, such as 31.02.2026. */
export function existingDay(year: number, month: number, day: number): number | null {
  const last = new Date(Date.UTC(year, month, 0)).getUTCDate()
  return month >= 1 && month <= 12 && day >= 1 && day <= last ? daySerial(year, month, day) : null
}

/** The instant of a serial, to be read in UTC fields. */
export const serialToDate = (serial: number): Date => new Date(Math.round(EPOCH + serial * DAY))

/** The wall clock in front of the user. */
export function nowSerial(now = new Date()): number {
  const days = (Date.UTC(now.getFullYear(), now.getMonth(), now.getDate()) - EPOCH) / DAY
  return days + (now.getHours() * 3600 + now.getMinutes() * 60 + now.getSeconds()) / 86_400
}
