// Today's date and the time as text, in the forms that are usual in the language of the interface.

import { currentLanguage, type Language } from '../../shell/texts/translate'
import { insertTyped } from '../input/put-text'
import type { TextCommands } from '../surface/text-surface'

/** Browsers don't write Uzbek dates the way people do. */
const MONTHS = 'yanvar fevral mart aprel may iyun iyul avgust sentabr oktabr noyabr dekabr'.split(' ')

export const dateCommands: TextCommands = {
  date: {
    label: 'Sana',
    icon: 'calendar',
    menu: surface =>
      dateForms(new Date(), currentLanguage()).map(label => ({
        label,
        action: () => insertTyped(surface, label),
      })),
  },
}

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
