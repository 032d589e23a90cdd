// Dates and times as texts, in the forms that are usual in a language.
import type { Language } from './translate'

/** Browsers don't write Uzbek dates the way people do. */
const MONTHS = 'yanvar fevral mart aprel may iyun iyul avgust sentabr oktabr noyabr dekabr'.split(' ')

/** In numbers, in words, with more words, and the time of day. */
export function dateForms(date: Date, language: Language): string[] {
  const two = (number: number) => String(number).padStart(2, '0')
  const [day, month, year] = [date.getDate(), date.getMonth(), date.getFullYear()]
  const time = `${two(date.getHours())}:${two(date.getMinutes())}`
  const numbers = `${two(day)}.${two(month + 1)}.${year}`
  if (language === 'uz')
    return [numbers, `${year}-yil ${day}-${MONTHS[month]}`, `${day} ${MONTHS[month]} ${year} y.`, time]
  const long = { day: 'numeric', month: 'long', year: 'numeric' } as const
  const locale = language === 'ru' ? 'ru-RU' : 'en-US'
  return [
    language === 'ru' ? numbers : `${two(month + 1)}/${two(day)}/${year}`,
    date.toLocaleDateString(locale, long),
    date.toLocaleDateString(locale, { ...long, weekday: 'long' }),
    time,
  ]
}
