// Words as people type them ↔ the one spelling in which the dictionary and the analyser work.
//
// Internal spelling: small letters a to z, ŏ for oʻ, ğ for gʻ and a plain apostrophe for the tutuq.
// So every Uzbek letter but sh, ch and ng is one character, whatever script or apostrophe was typed.

import { irregularLatin } from './loan-words'

/** The sign of oʻ and gʻ in official spelling. */
export const OKINA = '\u02BB'
/** The glottal stop of maʼno in official spelling. */
export const TUTUQ = '\u02BC'
/** oʻ in internal spelling. */
export const IO = '\u014F'
/** gʻ in internal spelling. */
export const IG = '\u011F'

/** Everything that keyboards offer for the two signs, as the inside of a character class. */
export const APOSTROPHES = "'`\u2018\u2019\u02BB\u02BC\u00B4\u02B9\u2032\u02BD"

const anyApostrophe = new RegExp(`[${APOSTROPHES}]`)
const everyApostrophe = new RegExp(anyApostrophe, 'g')
const isApostrophe = (sign: string | undefined) => sign !== undefined && anyApostrophe.test(sign)
const isLatin = (sign: string | undefined) => sign !== undefined && /[A-Za-z]/.test(sign)
const cyrillic = /[\u0400-\u04FF]/

/** Vowels of the internal spelling; y, h and the apostrophe are none. */
export function isV(letter: string): boolean {
  return (
    letter === 'a' || letter === 'i' || letter === 'o' || letter === 'u' || letter === 'e' || letter === IO
  )
}

// ---- Cyrillic

const table =
  'а a,б b,в v,г g,д d,е e,ё yo,ж j,з z,и i,й y,к k,л l,м m,н n,о o,п p,р r,с s,т t,у u,ф f,х x,ц s,' +
  `ч ch,ш sh,щ sh,ъ ${TUTUQ},ь ,ы i,э e,ю yu,я ya,ў o${OKINA},қ q,ғ g${OKINA},ҳ h`

/** Small Cyrillic letters in official Latin, before the rules that look at neighbours. */
export const latinLetters: ReadonlyMap<string, string> = new Map(
  table.split(',').map(pair => [pair.charAt(0), pair.slice(2)]),
)
export const cyrillicVowels = 'аеёиоуўэюя'

/** Мальцев is Maltsev, though a ц behind a consonant is an s in other words. */
const tseInNames = /^[ое]в(?:$|а|ич|н[аио]|г|д|л)/

function latinLetter(letter: string, before: string, rest: string): string {
  const after = rest.charAt(0)
  const afterVowel = before !== '' && cyrillicVowels.includes(before)
  if (letter === 'ъ' && after === 'е') return ''
  if (letter === 'е') return before === '' || afterVowel || before === 'ъ' || before === 'ь' ? 'ye' : 'e'
  if (letter === 'ц') return afterVowel || tseInNames.test(rest) ? 'ts' : 's'
  if (letter === 'о' && before === 'ь') return 'yo'
  return latinLetters.get(letter) ?? letter
}

/** A Cyrillic word in Latin letters: the Latin text of each letter takes over its capital. */
function latinWord(word: string): string {
  const small = word.toLowerCase()
  const isCapital = (at: number) => word.charAt(at) !== small.charAt(at)
  const cased = (latin: string, at: number) => {
    if (!isCapital(at)) return latin
    // Also in short forms with an ending: МЧЖда.
    return isCapital(at - 1) || isCapital(at + 1)
      ? latin.toUpperCase()
      : latin.charAt(0).toUpperCase() + latin.slice(1)
  }
  const loan = irregularLatin(small)
  let latin = loan ? cased(loan.latin, 0) : ''
  for (let at = loan?.length ?? 0; at < word.length; at++)
    latin += cased(latinLetter(small.charAt(at), small.charAt(at - 1), small.slice(at + 1)), at)
  return latin
}

/**
 * Cyrillic words as the dictionary spells them (объект → obyekt); the rest of the text is kept. Исҳоқ is Isʼhoq: without
 * the sign s and h would be one letter.
 */
export const cyrToLat = (text: string): string =>
  text.replace(/(?<=[сС])(?=[ҳҲ])/g, 'ъ').replace(/[\u0400-\u04FF]+/g, latinWord)

// ---- Internal spelling

// Working marks for the time in which apostrophes are told apart.
const okinaMark = '\u0000'
const tutuqMark = '\u0001'

/** Reads every apostrophe after o and g as their sign, one between letters as the tutuq, and drops the rest. */
function markApostrophes(text: string): string {
  const carriesOkina = (whole: string, at: number) => at > 0 && 'oOgG'.includes(whole.charAt(at - 1))
  return text
    .replace(everyApostrophe, (sign, at: number, whole: string) => {
      const before = whole[at - 2]
      return carriesOkina(whole, at) && (isLatin(before) || isApostrophe(before)) ? okinaMark : sign
    })
    .replace(everyApostrophe, (sign, at: number, whole: string) => {
      const after = whole[at + 1]
      const starts = carriesOkina(whole, at) && !isLatin(whole[at - 2])
      return starts && (isLatin(after) || isApostrophe(after)) ? okinaMark : sign
    })
    .replace(everyApostrophe, (sign, at: number, whole: string) => {
      const before = whole[at - 1]
      return (isLatin(before) || before === okinaMark) && isLatin(whole[at + 1]) ? tutuqMark : sign
    })
    .replace(everyApostrophe, '')
}

/** Small Latin letters with single apostrophes between them: nearly every word of a text. */
const simpleWord = new RegExp(`^[a-z]+(?:[${APOSTROPHES}][a-z]+)*$`)
const signedO = new RegExp(`o[${APOSTROPHES}]`, 'g')
const signedG = new RegExp(`g[${APOSTROPHES}]`, 'g')

/** The internal spelling of a word in any script, letter case and apostrophe. */
export function toInternal(word: unknown): string {
  let text = String(word)
  if (/^[a-z]*$/.test(text)) return text
  if (simpleWord.test(text))
    return text.replace(signedO, IO).replace(signedG, IG).replace(everyApostrophe, "'")
  text = text.normalize('NFC')
  if (cyrillic.test(text)) text = cyrToLat(text)
  text = text
    .replace(/[Öö]/g, IO)
    .replace(/Ş/g, 'Sh')
    .replace(/ş/g, 'sh')
    .replace(/Ç/g, 'Ch')
    .replace(/ç/g, 'ch')
    .replace(/[\u0000\u0001]/g, '')
  if (anyApostrophe.test(text)) text = markApostrophes(text)
  return text
    .toLowerCase()
    .replace(/o\u0000/g, IO)
    .replace(/g\u0000/g, IG)
    .replace(/\u0001/g, "'")
    .replace(/\u0000/g, '')
}

// ---- Letter case

/** 0 small letters, 1 capitalised, 2 all capitals, 3 mixed. */
export type CasePattern = 0 | 1 | 2 | 3

export function casePattern(word: string): CasePattern {
  if (word === word.toLowerCase()) return 0
  const letters = word.replace(/[^A-Za-z\u00C0-\u024F\u0400-\u04FF]/g, '')
  const small = letters.toLowerCase()
  if (letters === small) return 0
  if (letters === letters.toUpperCase()) return letters.length > 1 ? 2 : 1
  return letters[0] !== small[0] && letters.slice(1) === small.slice(1) ? 1 : 3
}

/** The official written form of an internal spelling; mixed case is written small. */
export function fromInternal(internal: string, pattern: CasePattern): string {
  const word = internal
    .replace(/\u014F/g, `o${OKINA}`)
    .replace(/\u011F/g, `g${OKINA}`)
    .replace(/'/g, TUTUQ)
  if (pattern === 2) return word.toUpperCase()
  return pattern === 1 ? word.charAt(0).toUpperCase() + word.slice(1) : word
}

/** The word in official spelling and its own letter case. */
export function normalizeWord(word: string): string {
  return word ? fromInternal(toInternal(word), casePattern(word)) : word
}
