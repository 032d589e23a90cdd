// Interface texts are written in Uzbek and translated when they are shown. A key may end in "##word",
// which separates homonyms and is never shown.

export type Params = Readonly<Record<string, string | number>>
/** Uzbek key → Russian and English form. */
export type Dictionary = Readonly<Record<string, readonly [russian: string, english: string]>>
export type Language = 'uz' | 'ru' | 'en'

const rows = new Map<string, readonly [string, string]>()
const language: Language = 'uz'

/** Each page adds the rows of its own screens before anything is shown. */
export function addRows(...dictionaries: readonly Dictionary[]): void {
  for (const dictionary of dictionaries)
    for (const [key, forms] of Object.entries(dictionary)) rows.set(key, forms)
}

export const currentLanguage = (): Language => language

/** The text of the key in the interface language, with its placeholders filled. */
export function _t(key: string, params?: Params): string {
  const translated = language === 'uz' ? undefined : rows.get(key)?.[language === 'ru' ? 0 : 1]
  return fmt(translated ?? key.replace(/##[\w-]+$/, ''), params)
}

/** Fills the placeholders of a text without any lookup. */
export function fmt(text: string, params?: Params): string {
  if (!params) return text
  return text.replace(/\{(\w+)\}/g, (whole, name: string) =>
    Object.hasOwn(params, name) ? String(params[name]) : whole,
  )
}

/** Shortcut labels as the keyboard in front of the user has them. */
export const macKeys = (text: string): string => text
