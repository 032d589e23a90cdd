// What a search looks for. Plain searches treat all apostrophes alike, and all spaces; patterns mean exactly what
// they say.
import { fold } from '../../language/apostrophes/rules'

export interface SearchWish {
  text: string
  matchCase: boolean
  wholeWord: boolean
  /** The text is a regular expression. */
  isPattern: boolean
}

/** Whatever continues a word, with the signs of oʻ and the tutuq. */
const IN_WORD = "[\\p{L}\\p{N}_ʻʼ'’]"

/** Some spaces and hyphens are written as ones that don't break. */
const plain = (text: string) => fold(text).replaceAll('\u00a0', ' ').replaceAll('\u2011', '-')

/** Returns a function that finds the matches in a text, or throws where the pattern has a mistake. */
export function searchFor({ text, matchCase, wholeWord, isPattern }: SearchWish) {
  const wanted = isPattern ? text : plain(text).replace(/[\\^$.*+?()[\]{}|/]/g, '\\$&')
  const whole = wholeWord ? `(?<!${IN_WORD})(?:${wanted})(?!${IN_WORD})` : wanted
  const pattern = new RegExp(whole, matchCase ? 'gu' : 'giu')
  return (where: string): RegExpExecArray[] => {
    const searched = isPattern ? where : plain(where)
    // Most texts hold nothing of it, and to be told so is quicker than to gather no matches.
    pattern.lastIndex = 0
    if (!pattern.test(searched)) return []
    pattern.lastIndex = 0
    return [...searched.matchAll(pattern)].filter(([found]) => found !== '')
  }
}

/** The text that replaces a match. In a pattern's replacement `$1` is its first group, `$&` all that was found. */
export function replacementFor(match: readonly string[], replacement: string, isPattern: boolean): string {
  if (!isPattern) return replacement
  return replacement.replace(/\$(?:([$&])|(\d\d?))/g, (written, sign: string, group: string) => {
    if (sign) return sign === '$' ? '$' : (match[0] ?? '')
    return match.length > 1 ? (match[Number(group)] ?? '') : written
  })
}
