// Interface texts are written in Uzbek and translated at the moment they are shown. The Uzbek text is the
// key. A key may end in "##word", which separates homonyms and is never shown.

export type Params = Readonly<Record<string, string | number>>
/** Uzbek key → Russian and English form. */
export type Dictionary = Readonly<Record<string, readonly [russian: string, english: string]>>
export type Language = 'uz' | 'ru' | 'en'

/** All rows of the page. A plain table, so that a data script can bring rows of its own. */
export const dictionaryRows: Record<string, readonly [string, string]> = Object.create(null)

let language: Language = 'uz'
let mac = false
let touch = false
/** What was shown → its Uzbek source. Emptied when full: old texts are gone from the screen by then. */
const sources = new Map<string, string>()
const SOURCES_LIMIT = 2000
const missing = new Set<string>()

/** Each page adds the rows of its own screens before anything is shown. */
export function addRows(...dictionaries: readonly Dictionary[]): void {
  Object.assign(dictionaryRows, ...dictionaries)
}

/**
 * Fixes the language for the life of the page or worker. `onMac` shows shortcuts with the keys of a Mac; `onTouch`
 * leaves out those that a text names in brackets.
 */
export function settleLanguage(code: Language, onMac = false, onTouch = false): void {
  language = code
  mac = onMac
  touch = onTouch
  sources.clear()
}

export const currentLanguage = (): Language => language
export const isMac = (): boolean => mac

/** The text of the key in the interface language, with its placeholders filled. */
export function _t(key: string, params?: Params): string {
  const uzbek = ownKeys(fmt(withoutSuffix(String(key)), params))
  if (language === 'uz') return uzbek
  const translation = translated(key)
  if (translation === undefined) {
    if (!missing.has(key)) {
      missing.add(key)
      console.warn(`No ${language} text for "${key}"`)
    }
    return uzbek
  }
  const text = ownKeys(fmt(translation, params))
  if (sources.size > SOURCES_LIMIT) sources.clear()
  sources.set(text, uzbek)
  return text
}

/** The translation of a data value such as a template's title; nothing where the dictionary has none. */
export const tryT = (text: string): string | undefined => translated(text) || undefined

/** The Uzbek source of a text that `_t` gave, for code that tells states by their wording. */
export const source = (text: string): string => sources.get(text) ?? text

/** A default name in the language of today, whichever it was stored in; a name that the user gave stays. */
export function localName(name: string | null | undefined, key: string): string {
  const isDefault = !name || name === withoutSuffix(key) || dictionaryRows[key]?.includes(name)
  return isDefault ? _t(key) : name
}

/**
 * Fills the placeholders of a text without any lookup: "{n}" with the value, "{n|слово|слова|слов}" with
 * the form that the number asks for. Names that are not given stay as written.
 */
export function fmt(text: string, params?: Params): string {
  if (!params) return text
  return text.replace(/\{(\w+)((?:\|[^{}|]*)*)\}/g, (whole, name: string, forms: string) => {
    if (!Object.hasOwn(params, name)) return whole
    return forms ? pluralForm(forms.slice(1).split('|'), Number(params[name])) : String(params[name])
  })
}

/** Shortcut labels as the keyboard in front of the user has them. */
export function macKeys(text: string): string {
  if (!mac || typeof text !== 'string' || !text.includes('+')) return text
  return text.replaceAll('Ctrl+', '⌘').replaceAll('Alt+', '⌥').replaceAll('Shift+', '⇧')
}

const ownKeys = (text: string): string =>
  touch ? text.replace(/ \((?:Ctrl|Alt|Shift)\+[^()]+\)/, '') : macKeys(text)

function translated(key: string): string | undefined {
  if (language === 'uz') return undefined
  const form: unknown = dictionaryRows[key]?.[language === 'ru' ? 0 : 1]
  return typeof form === 'string' ? form : undefined
}

const withoutSuffix = (key: string): string => key.replace(/##[\w-]+$/, '')

function pluralForm(forms: readonly string[], value: number): string {
  return forms[Math.min(pluralPosition(Math.abs(value)), forms.length - 1)] ?? ''
}

function pluralPosition(count: number): number {
  if (language === 'uz') return 0
  if (language === 'en') return count === 1 ? 0 : 1
  const tens = count % 100
  const ones = tens % 10
  if (tens > 10 && tens < 20) return 2
  if (ones === 1) return 0
  return ones === 2 || ones === 3 || ones === 4 ? 1 : 2
}
