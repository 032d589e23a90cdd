// The language of a text as files name it, told by its letters.
import { isCyrillic } from './scripts/latin-cyrillic'

export type LanguageTag = 'uz-Latn-UZ' | 'uz-Cyrl-UZ' | 'ru-RU'

/** `amongRussian` says that the text around is Russian, which decides where the letters are those of both languages. */
export function languageOf(text: string, amongRussian = false): LanguageTag {
  if (!isCyrillic(text)) return 'uz-Latn-UZ'
  if (/[ўқғҳ]/i.test(text)) return 'uz-Cyrl-UZ'
  return amongRussian || /[ыщ]/i.test(text) ? 'ru-RU' : 'uz-Cyrl-UZ'
}
