// The three languages of the interface and which of them a page speaks.
import { WEB_BUILD } from '../base/channel'
import { readSetting } from '../base/settings-store'
import type { Language } from './translate'

export interface LanguageRow {
  readonly code: Language
  readonly name: string
  /** Says in the language itself what it is. */
  readonly line: string
}

export const LANGUAGES: readonly LanguageRow[] = [
  { code: 'uz', name: 'Oʻzbekcha', line: 'Oʻzbek tili · lotin yozuvi' },
  { code: 'ru', name: 'Русский', line: 'Русский язык' },
  { code: 'en', name: 'English', line: 'English language' },
]

export const LANGUAGE_KEY = 'kelvara.lang'

export const isLanguage = (code: unknown): code is Language => LANGUAGES.some(row => row.code === code)

/** What the user chose, if anything. */
export function storedLanguage(): Language | undefined {
  const code = readSetting(LANGUAGE_KEY)
  return isLanguage(code) ? code : undefined
}

/** Without a choice a web site speaks the visitor's language; an installed suite asks, in Uzbek. */
export function pageLanguage(web = WEB_BUILD): Language {
  return storedLanguage() ?? (web ? browserLanguage() : 'uz')
}

function browserLanguage(): Language {
  const wanted = navigator.languages?.length ? navigator.languages : [navigator.language ?? '']
  return wanted.map(tag => tag.slice(0, 2).toLowerCase()).find(isLanguage) ?? 'en'
}
