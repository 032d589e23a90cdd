// Which words of a covered text would give it away where they still stand: names, numbers, and the words of a place that
// covers only a few. The other words of long texts stand everywhere.
import { searchableQuery, searchableSigns } from '../../find/page-text'

export interface CoveredWord {
  /** As it was written. */
  written: string
  isTelling: boolean
}

const FEW = 4
const SHORTEST = 4

/** `texts` are the covered words of each place. */
export function wordsOf(texts: readonly string[]): CoveredWord[] {
  const found = new Map<string, CoveredWord>()
  for (const text of texts) {
    const words = text
      // Phones, cards and sums are written in groups.
      .replace(/(?<=\p{N}\)?)\s+(?=\(?\p{N})/gu, '\u00A0')
      .split(/[^\S\u00A0]+/)
      .map(word => word.replace(/^[^\p{L}\p{N}]+|[^\p{L}\p{N}]+$/gu, ''))
      .filter(Boolean)
    const isTelling = (word: string, at: number) => isNumber(word) || isName(word, at, words.length)
    const areAll = words.length <= FEW && !words.some(isTelling)
    for (const [at, word] of words.entries()) {
      const written = word.replaceAll('\u00A0', ' ')
      const one = { written, isTelling: areAll || isTelling(word, at) }
      const key = searchableQuery(written)
      if (isTelling(word, at) || (written.length >= SHORTEST && !found.get(key)?.isTelling))
        found.set(key, one)
    }
  }
  return [...found.values()]
}

/** The first word of a long text is written like a name, too. */
const isName = (word: string, at: number, count: number): boolean =>
  /^\p{Lu}\S{2}/u.test(word) && (at > 0 || count <= FEW)

/** Not a year, which stands in every paper. */
const isNumber = (word: string): boolean =>
  word.includes('@') ||
  ((word.match(/\p{N}/gu)?.length ?? 0) >= SHORTEST && !/\p{Ll}/u.test(word) && !/^(?:19|20)\d\d$/.test(word))

export type Find = (text: string) => readonly (readonly [from: number, to: number])[]

/** Finds a word with its endings, however its apostrophes and the groups of its digits are written. */
export function finder(word: string): Find {
  const signs = searchableQuery(word).replace(/(?<=\p{N})[^\p{L}\p{N}]+(?=\p{N})/gu, '')
  const body = signs
    .replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
    .replace(/(?<=\p{N})(?=\p{N})/gu, '[\\s().,/-]{0,2}')
    .replace(/(?<=\p{L})(?=\p{N})/gu, '\\s?')
  const before = /^\p{N}/u.test(signs) ? '(?<!\\p{N})' : "(?<![\\p{L}\\p{N}'])"
  const after = /\p{N}$/u.test(signs) ? '(?!\\p{N})' : signs.length < SHORTEST ? "(?![\\p{L}\\p{N}'])" : ''
  const pattern = new RegExp(before + body + after, 'gu')
  return text =>
    [...searchableSigns(text).matchAll(pattern)].map(({ index, 0: { length } }) => [index, index + length])
}
