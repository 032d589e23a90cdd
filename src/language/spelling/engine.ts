// The spelling engine: one lexicon and the questions asked of it. A page has exactly one; it touches neither
// the page nor the network nor storage.
import { parseDict, parseDictAsync } from './dictionary-format'
import { newDistanceTable } from './fuzzy-search'
import {
  type Hit,
  type LoadedDictionary,
  listedFrequency,
  lookup,
  newLexicon,
  prepareForms,
  putDictionary,
  rebuild,
  rebuildInTurns,
} from './lexicon'
import { suggest } from './suggestions'
import {
  checkInContext,
  checkWord,
  isMisspeltLoan,
  nearKnown,
  nearName,
  nearWord,
  type Verdict,
} from './word-check'

export interface DictionaryText {
  readonly id: string
  readonly text: string
  readonly ver?: string | undefined
}

export interface Engine {
  /** Reads a dictionary and merges it at once, in place of one with the same id. */
  addDict(id: string, text: string, version?: string): LoadedDictionary
  /** The first load of all dictionaries, in slices that leave the page responsive. */
  addDictsAsync(list: readonly DictionaryText[]): Promise<void>
  removeDict(id: string): void
  checkWord(word: string): Verdict
  checkInContext(word: string, before?: string, occurrences?: number, russian?: boolean): Verdict
  nearKnown(word: string): boolean
  nearName(word: string): boolean
  nearWord(word: string): boolean
  isMisspeltLoan(word: string): boolean
  /** Looks up a word in internal spelling. */
  lookup(word: string, capital: boolean): Hit | null
  acceptsInternal(word: string, capital: boolean): boolean
  suggest(word: string, max?: number): string[]
  /** Reads in slices what only suggestions need, so that the first ones come as quickly as the others. */
  prepareSuggestions(): Promise<void>
  readonly stemCount: number
  dicts(): { id: string; ver: string; stems: number }[]
  /** The frequency class under which a form section lists a word, 0 when none does. */
  freqOf(word: string): number
}

export function createEngine(): Engine {
  const lexicon = newLexicon()
  const table = newDistanceTable()
  return {
    addDict(id, text, version) {
      const loaded = putDictionary(lexicon, id, parseDict(text, true), version)
      rebuild(lexicon)
      return loaded
    },
    async addDictsAsync(list) {
      for (const { id, text, ver } of list) putDictionary(lexicon, id, await parseDictAsync(text, true), ver)
      await rebuildInTurns(lexicon)
    },
    removeDict(id) {
      const at = lexicon.dictionaries.findIndex(dictionary => dictionary.id === id)
      if (at < 0) return
      lexicon.dictionaries.splice(at, 1)
      rebuild(lexicon)
    },
    checkWord: word => checkWord(lexicon, word),
    checkInContext: (word, before, occurrences, russian) =>
      checkInContext(lexicon, word, { before, occurrences, russian }),
    nearKnown: word => nearKnown(lexicon, word),
    nearName: word => nearName(lexicon, word),
    nearWord: word => nearWord(lexicon, word),
    isMisspeltLoan: word => isMisspeltLoan(lexicon, word),
    lookup: (word, capital) => lookup(lexicon, word, capital),
    acceptsInternal: (word, capital) => lookup(lexicon, word, capital) !== null,
    suggest: (word, max) => suggest(lexicon, table, word, max),
    prepareSuggestions: () => prepareForms(lexicon),
    get stemCount() {
      return lexicon.stemCount
    },
    dicts: () => lexicon.dictionaries.map(({ id, ver, stems }) => ({ id, ver, stems })),
    freqOf: word => listedFrequency(lexicon, word) ?? 0,
  }
}
