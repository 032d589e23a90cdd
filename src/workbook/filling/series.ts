// How a few texts go on: lists of days and months, and texts that hold a number. Digits are counted exactly,
// however many there are.

import { daySerial, serialToDate } from '../../formula/serial-dates'

const lists = `
Yanvar Fevral Mart Aprel May Iyun Iyul Avgust Sentabr Oktabr Noyabr Dekabr
Yan Fev Mar Apr May Iyn Iyl Avg Sen Okt Noy Dek
Январь Февраль Март Апрель Май Июнь Июль Август Сентябрь Октябрь Ноябрь Декабрь
Янв Фев Мар Апр Май Июн Июл Авг Сен Окт Ноя Дек
January February March April May June July August September October November December
Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec
Dushanba Seshanba Chorshanba Payshanba Juma Shanba Yakshanba
Du Se Cho Pa Ju Sha Ya
Душанба Сешанба Чоршанба Пайшанба Жума Шанба Якшанба
Понедельник Вторник Среда Четверг Пятница Суббота Воскресенье
Пн Вт Ср Чт Пт Сб Вс
Monday Tuesday Wednesday Thursday Friday Saturday Sunday
Mon Tue Wed Thu Fri Sat Sun`
  .trim()
  .split('\n')
  .map(line => line.split(' '))

/** The value k places after the last one given (k > 0), or before the first one (k < 0). */
export type Continuation = (k: number) => string

export function fillSeries(values: readonly unknown[]): Continuation | null {
  const texts = values.filter((value): value is string => typeof value === 'string' && value !== '')
  if (texts.length === 0 || texts.length < values.length) return null
  return listSeries(texts) ?? calendarSeries(texts) ?? numberedSeries(texts)
}

/** The months "01.2026" and the days "03.09", as headings of time sheets are written; days are those of this year. */
const MONTH = /^(0[1-9]|1[0-2])\.((?:19|20)\d\d)$/
const DAY = /^(0[1-9]|[12]\d|3[01])\.(0[1-9]|1[0-2])$/

function calendarSeries(texts: readonly string[]): Continuation | null {
  const wide = (part: number): string => String(part).padStart(2, '0')
  const year = new Date().getFullYear()
  const kinds: readonly [RegExp, (found: string[]) => number, (place: number) => string][] = [
    [
      MONTH,
      ([, month, of]) => Number(of) * 12 + Number(month) - 1,
      place => `${wide((place % 12) + 1)}.${Math.floor(place / 12)}`,
    ],
    [
      DAY,
      ([, day, month]) => daySerial(year, Number(month), Number(day)),
      place => {
        const date = serialToDate(place)
        return `${wide(date.getUTCDate())}.${wide(date.getUTCMonth() + 1)}`
      },
    ],
  ]
  for (const [pattern, placeOf, write] of kinds) {
    const places = texts.flatMap(text => {
      const found = pattern.exec(text)
      return found ? placeOf(found) : []
    })
    const [first, last] = [places[0], places.at(-1)]
    if (places.length < texts.length || first === undefined || last === undefined) continue
    const step = places.length > 1 ? (last - first) / (places.length - 1) : 1
    if (places.some((place, i) => place !== first + step * i)) return null
    return k => write((k > 0 ? last : first) + step * k)
  }
  return null
}

function listSeries(texts: readonly string[]): Continuation | null {
  for (const list of lists) {
    const lower = list.map(item => item.toLowerCase())
    const places = texts.map(text => lower.indexOf(text.toLowerCase()))
    const [first = -1, last = -1] = [places[0], places.at(-1)]
    const step = places.length > 1 ? (last - first) / (places.length - 1) : 1
    if (places.includes(-1) || !Number.isInteger(step)) continue
    return k => {
      const place = (k > 0 ? last : first) + step * k
      return inCaseOf(texts[0] ?? '', list[((place % list.length) + list.length) % list.length] ?? '')
    }
  }
  return null
}

function inCaseOf(model: string, text: string): string {
  if (model === model.toLowerCase()) return text.toLowerCase()
  return model === model.toUpperCase() ? text.toUpperCase() : text
}

/** The last run of digits in a text, with what stands around it. */
function numbered(text: string): { before: string; digits: string; after: string } | null {
  const after = /\D*$/.exec(text)?.[0] ?? ''
  const head = text.slice(0, text.length - after.length)
  let start = head.length
  while (start > 0 && /\d/.test(head.charAt(start - 1))) start--
  return start === head.length ? null : { before: head.slice(0, start), digits: head.slice(start), after }
}

function numberedSeries(texts: readonly string[]): Continuation | null {
  const parts = texts.map(numbered)
  const [first, last] = [parts[0], parts.at(-1)]
  if (parts.length < 2 || !first || !last) return null
  if (parts.some(part => part?.before !== first.before || part.after !== first.after)) return null
  const [way, steps] = [BigInt(last.digits) - BigInt(first.digits), BigInt(parts.length - 1)]
  if (way === 0n || way % steps !== 0n) return null
  const [start = '', end = ''] = [texts[0], texts.at(-1)]
  return k => incText(k > 0 ? end : start, (way / steps) * BigInt(k))
}

/** A year has four of them. */
const QUARTER = /^[-\s]*(?:chorak|чорак|квартал|кв\.|quarter)/i

/** The one before a quarter: "2026-yil 4-chorak". */
const YEAR = /(?<!\d)(?:19|20)\d\d(?=\D*$)/

/** Adds to the last number in a text, which keeps its leading zeros and never falls below 0. */
export function incText(text: string, by: number | bigint): string {
  const parts = numbered(text)
  if (!parts) return text
  const sum = BigInt(parts.digits) + BigInt(by)
  if (/^[1-4]$/.test(parts.digits) && QUARTER.test(parts.after)) {
    const quarter = (((sum - 1n) % 4n) + 4n) % 4n
    const years = Number((sum - 1n - quarter) / 4n)
    const before = parts.before.replace(YEAR, year => String(Number(year) + years))
    return before + String(quarter + 1n) + parts.after
  }
  return parts.before + String(sum < 0n ? 0n : sum).padStart(parts.digits.length, '0') + parts.after
}
