// Dates as numbers: days since 1899-12-30, the time of day as the fraction. Everything is reckoned in UTC
// fields, so no time zone can move a day.

const EPOCH = Date.UTC(1899, 11, 30)
const DAY = 86_400_000

/** Months and days outside their range carry over; a year from 0 to 99 means 1900 + year. */
export const dateToSerial = (year: number, month: number, day: number): number =>
  (Date.UTC(year, month - 1, day) - EPOCH) / DAY

/** The instant of a serial, to be read in UTC fields. */
export const serialToDate = (serial: number): Date => new Date(Math.round(EPOCH + serial * DAY))

/** The wall clock in front of the user. */
export function nowSerial(now = new Date()): number {
  const days = (Date.UTC(now.getFullYear(), now.getMonth(), now.getDate()) - EPOCH) / DAY
  return days + (now.getHours() * 3600 + now.getMinutes() * 60 + now.getSeconds()) / 86_400
}
