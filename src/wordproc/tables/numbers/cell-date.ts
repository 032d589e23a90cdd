// Dates as people write them in cells: "05.01.2024", "2024-yil 5-yanvar", "5 января 2024 г.", "2024-01-05".
import { currentLanguage } from '../../../shell/texts/translate'

/** The months by their first letters, in the languages and alphabets that documents have. */
const MONTHS: readonly RegExp[] = [
  /^(yan|jan|янв)/,
  /^(fev|feb|фев)/,
  /^(mar|мар)/,
  /^(apr|апр)/,
  /^(may|ма[йя])/,
  /^(iyun|jun|июн)/,
  /^(iyul|jul|июл)/,
  /^(avg|aug|авг)/,
  /^(sen|sep|сен)/,
  /^(okt|oct|окт)/,
  /^(noy|nov|ноя)/,
  /^(dek|dec|дек)/,
]

/** A number that grows with the date; undefined for what is none. */
export function cellDate(text: string): number | undefined {
  // The split needs a time at the very end, so "09.01.2024, 10:15" parts in two while "5 января
  // 2024 г." keeps its spaces.
  const [day, time = ''] = text
    .trim()
    .toLowerCase()
    .split(/[,\s]+(?=\d{1,2}:\d{2}$)/)
  const date = day && (inNumbers(day) ?? inWords(day))
  if (!date) return undefined
  const [year, month, number] = date
  if (month < 1 || month > 12 || number < 1 || number > 31) return undefined
  // Year, month, day and time take fixed places: "09.01.2024 09:30" gives 202401090930. Without a
  // time the last four digits are zero, so the bare date comes first of its day.
  return (year * 10_000 + month * 100 + number) * 10_000 + Number(time.replace(':', ''))
}

type Parts = [year: number, month: number, day: number]

function inNumbers(text: string): Parts | undefined {
  const [, a = '', sign, b = '', c = ''] =
    /^(\d{1,4})([./-])(\d{1,2})\2(\d{1,4})(?:[\s-]*(?:yil|y|г|йил)\.?)?$/.exec(text) ?? []
  // A text that doesn't match, such as one with two different signs, leaves the sign undefined.
  if (!sign) return undefined
  if (a.length === 4) return [Number(a), Number(b), Number(c)]
  // "3/4/2024" is 4 March in English and 3 April in other languages.
  const monthFirst = sign === '/' && currentLanguage() === 'en'
  return [fullYear(c), Number(monthFirst ? a : b), Number(monthFirst ? b : a)]
}

function inWords(text: string): Parts | undefined {
  // A lone "г" is too short to count; "2024-yil 5-yanvar" gives exactly the four words allowed
  // below.
  const words = text.match(/\d+|\p{L}{3,}/gu) ?? []
  // When no month is named, findIndex gives -1 and the month becomes 0.
  const month = 1 + MONTHS.findIndex(name => words.some(word => name.test(word)))
  const [one, other, ...more] = words.filter(word => /^\d/.test(word))
  if (month === 0 || !one || !other || more.length > 0 || words.length > 4) return undefined
  return one.length === 4 ? [Number(one), month, Number(other)] : [fullYear(other), month, Number(one)]
}

/**
 * "24" becomes 2024 and "99" 1999; three digits or more stay as written.
 */
const fullYear = (written: string): number =>
  Number(written) + (written.length > 2 ? 0 : Number(written) < 50 ? 2000 : 1900)
