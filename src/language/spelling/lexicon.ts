// The lexicon: all loaded dictionaries merged into one map from stem to flags and frequency, and the rules
// by which a split of a word is right. The merge always equals the dictionaries in their order, so adding
// or removing one builds it anew.
import { type Alternation, analyze, type Judge, type StemClass } from '../morphology/analyse'
import { IG, isV } from '../morphology/letters'
import type { Suffix } from '../morphology/suffixes'
import {
  F,
  FREQUENCY_UNIT,
  type ParsedDictionary,
  parseForms,
  parseFormsAsync,
  pause,
} from './dictionary-format'

export interface LoadedDictionary {
  readonly id: string
  readonly ver: string
  readonly stems: number
  readonly parsed: ParsedDictionary
}

/** Why a word is right: its stem, the stem's value, and what was taken off. */
export interface Hit {
  readonly stem: string
  readonly v: number
  readonly tail: string
  readonly cls: StemClass
}

export interface SortedList {
  readonly words: readonly string[]
  readonly isForms: boolean
}

export interface Lexicon {
  readonly dictionaries: LoadedDictionary[]
  readonly stems: Map<string, number>
  /** How stems look before some endings: yurag(i), ogʻz(i), saylo(v). */
  readonly changedStems: Set<string>
  /** Stems that had the flag B in some dictionary: a handful, and every split is held against them. */
  readonly slips: string[]
  /** Word lists for the fuzzy search: stems at once, forms when they have been read. */
  readonly lists: SortedList[]
  formsReady: boolean
  /** Stems after the last merge; 0 while nothing is loaded. */
  stemCount: number
}

export const newLexicon = (): Lexicon => ({
  dictionaries: [],
  stems: new Map(),
  changedStems: new Set(),
  slips: [],
  lists: [],
  formsReady: false,
  stemCount: 0,
})

// ---- Merging

const flagBits = FREQUENCY_UNIT - 1
const stemsPerTurn = 4000

/** Puts a dictionary in the place of the one with its id, or at the end. */
export function putDictionary(
  lexicon: Lexicon,
  id: string,
  parsed: ParsedDictionary,
  version?: string,
): LoadedDictionary {
  const loaded = { id, ver: version ?? parsed.header['ver'] ?? '', stems: parsed.stems.length, parsed }
  const at = lexicon.dictionaries.findIndex(dictionary => dictionary.id === id)
  if (at < 0) lexicon.dictionaries.push(loaded)
  else lexicon.dictionaries[at] = loaded
  return loaded
}

/** The base dictionary sets its stems; a pack adds to them, or takes them out with the flag D. */
function mergeStems(
  { stems, changedStems, slips }: Lexicon,
  parsed: ParsedDictionary,
  isPack: boolean,
  from: number,
  to: number,
) {
  for (let at = from; at < to; at++) {
    const stem = parsed.stems[at] ?? ''
    const value = parsed.vals[at] ?? 0
    addChangedStem(changedStems, stem, value)
    if (value & F.B) slips.push(stem)
    const before = isPack ? stems.get(stem) : undefined
    if (isPack && value & F.D) stems.delete(stem)
    else if (before === undefined) stems.set(stem, value)
    else {
      const frequency = Math.max(frequencyClass(before), frequencyClass(value))
      stems.set(stem, ((before | value) & flagBits) + frequency * FREQUENCY_UNIT)
    }
  }
}

function addChangedStem(changed: Set<string>, stem: string, value: number): void {
  const start = stem.slice(0, -1)
  const last = stem.slice(-1)
  if (value & (F.K | F.k)) changed.add(start + (last === 'k' ? 'g' : IG))
  if (value & (F.E | F.e)) changed.add(stem.slice(0, -2) + last)
  if (value & F.V && (last === 'a' || last === 'i')) changed.add(start + (last === 'a' ? 'o' : 'u'))
}

function* mergeTurns(lexicon: Lexicon): Generator<void> {
  lexicon.stems.clear()
  lexicon.changedStems.clear()
  lexicon.slips.length = 0
  lexicon.lists.length = 0
  for (const [index, { parsed }] of lexicon.dictionaries.entries()) {
    for (let from = 0; from < parsed.stems.length; from += stemsPerTurn) {
      mergeStems(lexicon, parsed, index > 0, from, Math.min(parsed.stems.length, from + stemsPerTurn))
      yield
    }
    lexicon.lists.push({ words: parsed.stems, isForms: false })
  }
  lexicon.formsReady = false
  lexicon.stemCount = lexicon.stems.size
}

/** Merges all dictionaries anew, at once. */
export function rebuild(lexicon: Lexicon): void {
  for (const _ of mergeTurns(lexicon));
}

/** The same with turns for the page. */
export async function rebuildInTurns(lexicon: Lexicon): Promise<void> {
  for (const _ of mergeTurns(lexicon)) await pause()
}

/** Reads the form sections that were put off; they are needed for frequencies and suggestions only. */
export function readForms(lexicon: Lexicon): void {
  if (lexicon.formsReady) return
  for (const { parsed } of lexicon.dictionaries) {
    const { forms } = parseForms(parsed)
    if (forms.length > 0) lexicon.lists.push({ words: forms, isForms: true })
  }
  lexicon.formsReady = true
}

/** Readies the form sections ahead of their first use, with turns for the page. */
export async function prepareForms(lexicon: Lexicon): Promise<void> {
  for (const { parsed } of [...lexicon.dictionaries]) await parseFormsAsync(parsed)
}

// ---- Looking up

/** Whether a split agrees with what the stem may do. */
function accepts(
  value: number,
  stem: string,
  cls: StemClass,
  alternation: Alternation,
  inner: Suffix | null,
  tail: string,
): boolean {
  if (cls === 'W') return tail === '' || takesParticle(value, stem, tail)
  if (!(value & (cls === 'N' ? F.N : F.V))) return false
  if (alternation === 1 && value & F.K) return false
  if (alternation === 2 && !(value & (F.K | F.k))) return false
  if (alternation === 3 && !(value & (F.E | F.e))) return false
  if (alternation !== 3 && inner?.el && value & F.E && endsInDroppable(stem)) return false
  if (inner?.num && !(value & F.S)) return false
  // Nouns like sevgi stand in the dictionary; any verb has only forms like borgim.
  if (inner?.t === 'gi' && tail.length === 2) return false
  if (tail === 'oq') return false
  return !(inner?.s === 'la' && cls === 'N' && stem.length < 3)
}

/** A bare verb is a command and has only -chi (kelchi); bare nouns with -oq stand in the dictionary (hoziroq). */
function takesParticle(value: number, stem: string, particle: string): boolean {
  if (stem.length < 3 && particle === 'ki') return false
  if (value & F.W) return true
  return value & F.N ? particle !== 'oq' : (value & F.V) !== 0 && particle === 'chi'
}

/** Consonant, vowel, consonant: the vowel of ogʻiz that has to go in ogʻzi. */
function endsInDroppable(stem: string): boolean {
  const { length } = stem
  return (
    length >= 3 &&
    !isV(stem.charAt(length - 3)) &&
    isV(stem.charAt(length - 2)) &&
    !isV(stem.charAt(length - 1))
  )
}

/** The length of the shortest stem that the word can begin with; more than the word has when there is none. */
function shortestStem({ stems, changedStems }: Lexicon, word: string): number {
  let length = 2
  while (length <= word.length) {
    const start = word.slice(0, length)
    if (stems.has(start) || changedStems.has(start)) return length
    length++
  }
  return length
}

export function beginsWithSlip({ stems, slips }: Lexicon, word: string, stemLength: number): boolean {
  for (const slip of slips)
    if (slip.length > stemLength && word.startsWith(slip) && (stems.get(slip) ?? 0) & F.B) return true
  return false
}

/** Finds out why a word in internal spelling is right; null when it isn't. */
export function lookup(lexicon: Lexicon, word: string, capital: boolean): Hit | null {
  const whole = lexicon.stems.get(word)
  if (whole !== undefined) {
    if (whole & (F.D | F.B)) return null
    if (capital || !(whole & F.P)) return { stem: word, v: whole, tail: '', cls: 'W' }
  }
  let hit: Hit | null = null
  const judge: Judge = (stem, cls, alternation, inner, tail) => {
    // The whole word was looked up above.
    if (!tail) return false
    const value = lexicon.stems.get(stem)
    if (value === undefined || (value & F.P && !capital)) return false
    if (!accepts(value, stem, cls, alternation, inner, tail)) return false
    if (beginsWithSlip(lexicon, word, stem.length)) return false
    hit = { stem, v: value, tail, cls }
    return true
  }
  analyze(word, judge, shortestStem(lexicon, word))
  return hit
}

// ---- Frequencies

export const frequencyClass = (value: number): number => Math.floor(value / FREQUENCY_UNIT)

/** The place of a word in a sorted list, or -1. */
function findSorted(words: readonly string[], word: string): number {
  let low = 0
  let high = words.length - 1
  while (low <= high) {
    const middle = (low + high) >> 1
    const found = words[middle] ?? ''
    if (found === word) return middle
    if (found < word) low = middle + 1
    else high = middle - 1
  }
  return -1
}

/** The frequency class under which the form sections list a word. */
export function listedFrequency(lexicon: Lexicon, word: string): number | undefined {
  readForms(lexicon)
  let best: number | undefined
  for (const { parsed } of lexicon.dictionaries) {
    const at = findSorted(parsed.forms, word)
    if (at >= 0) best = Math.max(best ?? 0, parsed.fvals[at] ?? 0)
  }
  return best
}

/** How frequent a word is, from 0 to 15: as listed, else guessed from its stem and the length of its endings. */
export function wordFrequency(lexicon: Lexicon, word: string, known?: Hit | null): number {
  const listed = listedFrequency(lexicon, word)
  if (listed !== undefined) return listed
  const hit = known ?? lookup(lexicon, word, true)
  if (!hit) return 0
  return Math.max(0, frequencyClass(hit.v) - 2 - Math.min(3, hit.tail.length / 4))
}
