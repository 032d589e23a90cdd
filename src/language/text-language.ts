// The language of a text, as files name it and as the status bar does, told by its letters.
import { isCyrillic } from './scripts/latin-cyrillic'

export type LanguageTag = 'uz-Latn-UZ' | 'uz-Cyrl-UZ' | 'ru-RU'

/** `amongRussian` says that the text around is Russian, which decides where the letters are those of both languages. */
export function languageOf(text: string, amongRussian = false): LanguageTag {
  if (!isCyrillic(text)) return 'uz-Latn-UZ'
  if (/[ўқғҳ]/i.test(text)) return 'uz-Cyrl-UZ'
  return amongRussian || /[ыщ]/i.test(text) ? 'ru-RU' : 'uz-Cyrl-UZ'
}

const latinWords = /[A-Za-z\u00C0-\u024F][A-Za-z\u00C0-\u024F'`\u2018\u2019\u02BB\u02BC]*/g
/** No Uzbek word has these letters in either Latin alphabet. */
const foreign = /w|c(?!h)|[^\w\u00D6\u00F6\u011E\u011F\u015E\u015F\u00C7\u00E7'`\u2018\u2019\u02BB\u02BC]/i
/** In every text, and hardly in one of another language. */
const own =
  /^(?:bilan|uchun|ham|emas|edi|yoki|kerak|b\u00F6yi\u00E7a|\p{L}{2,}(?:ning|lari|gan))$|[og]['`\u2018\u2019\u02BB]\p{L}/iu

/** Which Latin alphabet an Uzbek text is written in; undefined for texts that are in another language. */
export function latinAlphabetOf(text: string): 'lat' | 'new' | undefined {
  const words = text.match(latinWords) ?? []
  const others = words.filter(word => foreign.test(word)).length
  if (others > 2 && 6 * others > words.length && others > 2 * words.filter(word => own.test(word)).length)
    return undefined
  // Ö and Ç are letters of many languages.
  return /[\u015E\u015F\u011E\u011F]/.test(text) ? 'new' : 'lat'
}
