// Times of changes and comments in old Word files: a number whose bits hold minute, hour, day, month and year.

/** As ISO text without a zone, which the file doesn't know; undefined for none. */
export function wordDate(packed: number): string | undefined {
  const bits = (from: number, count: number) => (packed >>> from) & (2 ** count - 1)
  const [minute, hour, day, month, year] = [
    bits(0, 6),
    bits(6, 5),
    bits(11, 5),
    bits(16, 4),
    1900 + bits(20, 9),
  ]
  if (day === 0 || month === 0 || month > 12 || hour > 23 || minute > 59) return undefined
  const two = (value: number) => String(value).padStart(2, '0')
  return `${year}-${two(month)}-${two(day)}T${two(hour)}:${two(minute)}:00`
}

/** The number of an ISO time; undefined for a text that is none. */
export function packWordDate(time: string | undefined): number | undefined {
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0] =
    time
      ?.match(/^(\d{4})-(\d\d)-(\d\d)T(\d\d):(\d\d)/)
      ?.slice(1)
      .map(Number) ?? []
  if (year < 1900 || year > 2411 || day === 0) return undefined
  return minute | (hour << 6) | (day << 11) | (month << 16) | ((year - 1900) << 20)
}
