// Spell checking for an editor: it hands over all words of the document, then asks word by word whether to
// mark one and what to offer for it. Each spelling is judged once; suggestions, the costly part, are found in
// the background or at the moment a menu asks for them.
import { readSetting, writeSetting } from '../../shell/base/settings-store'
import { type Evidence, evidenceOf, forgetEvidence, isSlip } from '../foreign/evidence'
import { isForeignSentence, verdict } from '../foreign/judge'
import { casePattern } from '../morphology/letters'
import { isCyrillic, toCyrillic } from '../scripts/latin-cyrillic'
import { toNewAlphabet } from '../scripts/new-alphabet'
import { hasNewLetters } from '../scripts/new-letters'
import { pause } from './dictionary-format'
import { caseKey, clean, norm } from './document-words'
import {
  extraSuggestions,
  fetchExtras,
  forgetAnswers,
  judgeByService,
  serviceVerdict,
  suggestionsKept,
} from './online-suggestions'
import { isPersonal, personalChanges } from './personal-words'
import { engine, isReady, ready } from './speller'
import { countEach, isMidSentence, isMostlyRussian, isRightAfter, isRussianWord } from './word-check'

interface WrongWord {
  /** As it was first seen. */
  readonly word: string
  /** Handed out as it is, and filled in place later. */
  readonly suggestions: string[]
  filled: boolean
}

const enabledSetting = 'mavren.spellOn'
const suggestionsWanted = 6
const checkSlice = 15
const fillDelay = 300
const fillSlice = 25
const fillPause = 30

/** What was found out about each spelling; null for words that are not marked. */
const results = new Map<string, WrongWord | null>()
/** How often each spelling occurs in the document that was checked last. */
let occurrences = new Map<string, number>()
let russian = false
let foreign = false
let stems = 0
let changes = 0
let filling = false

/** Whether the document that was checked last is Russian, whose words nobody here can judge. */
export const isRussian = (): boolean => russian

/** Whether it is in another language with Latin letters. What isn't clearly Uzbek in it is no mistake then. */
export const isForeign = (): boolean => foreign

/** Another number whenever words that were judged may be judged otherwise now, though their text is the same. */
export const judgedAnew = (): number => changes + personalChanges()

export const isEnabled = (): boolean => readSetting(enabledSetting) !== '0'
export const setEnabled = (on: boolean): void => void writeSetting(enabledSetting, on ? '1' : '0')

/** Forgets what was found out, so that the next check begins anew. */
export function clearCache(): void {
  changes++
  results.clear()
  forgetEvidence()
  forgetAnswers()
}

function resultFor(word: string): WrongWord | null {
  const key = caseKey(word)
  const known = results.get(key)
  if (known !== undefined) return known
  const result = engine.checkWord(word) === false ? { word, suggestions: [], filled: false } : null
  results.set(key, result)
  return result
}

// ---- Checking a document

/** Long work in slices, with a turn for the page behind each. */
interface Turns {
  isOver(): boolean
  next(): Promise<void>
}

function turnsOf(length: number): Turns {
  let start = performance.now()
  return {
    isOver: () => performance.now() - start > length,
    async next() {
      await pause()
      start = performance.now()
    },
  }
}

/**
 * Checks all words of a document. False when there was nothing to ask; without a dictionary it fails when the
 * text service can't be asked either.
 */
export const checkWords = (words: readonly string[]): Promise<boolean> => checkCounted(countEach(words))

/** The same for words with the number of times that each occurs. */
export async function checkCounted(written: ReadonlyMap<string, number>): Promise<boolean> {
  await ready()
  if (!isReady()) {
    changes++
    return judgeByService([...written.keys()])
  }
  const before = { occurrences, russian, foreign, stems }
  occurrences = new Map()
  for (const [raw, count] of written) {
    const word = clean(raw)
    if (word) occurrences.set(word, (occurrences.get(word) ?? 0) + count)
  }
  russian = isMostlyRussian(written)
  const turns = turnsOf(checkSlice)
  foreign = await isMostlyForeign([...occurrences.keys()], turns)
  stems = engine.stemCount
  const isAsBefore = before.russian === russian && before.foreign === foreign && before.stems === stems
  if (!isAsBefore || !hasSameNames(before.occurrences, occurrences)) changes++
  const wrong: string[] = []
  for (const word of occurrences.keys()) {
    if (isWrong(word)) wrong.push(word)
    if (turns.isOver()) await turns.next()
  }
  if (wrong.length > 0) fillSoon()
  void fetchExtras(wrong).then(refill)
  return true
}

/** How often a word with a capital occurs tells whether it is a name. */
function hasSameNames(before: ReadonlyMap<string, number>, now: ReadonlyMap<string, number>): boolean {
  const differs = (word: string) => before.get(word) !== now.get(word) && word !== word.toLowerCase()
  for (const words of [before, now]) for (const word of words.keys()) if (differs(word)) return false
  return true
}

async function isMostlyForeign(words: readonly string[], turns: Turns): Promise<boolean> {
  const evidence: Evidence[] = []
  for (const word of words) {
    if (!isCyrillic(word)) evidence.push(evidenceOf(word))
    if (turns.isOver()) await turns.next()
  }
  return verdict(evidence) === true
}

function isWrong(word: string): boolean {
  if (word.length < 2 || /\d/.test(word) || isPersonal(norm(word))) return false
  if (russian && isRussianWord(word)) return false
  if (!resultFor(word)) return false
  // Found out here, where the page gets its turns, and not while marks are painted.
  isStrange(word)
  return true
}

const hasCapital = (word: string) => {
  const pattern = casePattern(word)
  return pattern === 1 || pattern === 2
}

/** With a capital it may be a name. */
const isStrange = (word: string): boolean => !isSlip(caseKey(word))

const familyName =
  /..(?:[oe]v(?:a|ich|na)?|skiy|skaya|enko|чук|[ое]в(?:а|ич|на)?|ский|ская|енко)(?:ga|ni|ning|da|dan|lar|га|ни|нинг|да|дан|лар)?$/i

const caseEnding = /(?:lar)?(?:ning|ni|ga|dan|da|нинг|ни|га|дан|да)$/

/** How often a name occurs, also without the ending that it has here. */
function occurrencesOf(name: string): number {
  const bare = name.replace(caseEnding, '')
  return (occurrences.get(name) ?? 0) + (bare === name ? 0 : (occurrences.get(bare) ?? 0))
}

/** A capitalised stranger that occurs again, or stands inside a sentence and is no slip of a known word. */
function isName(word: string, before: string | undefined): boolean {
  if (!hasCapital(word) || engine.isMisspeltLoan(word)) return false
  if (occurrencesOf(word) >= 2) return true
  // In another spelling or of a name that isn't listed: Musayev beside Musoyev, Petrenko, Matyoqubov.
  if (familyName.test(word) && (engine.nearName(word) || !engine.nearWord(word))) return true
  if (casePattern(word) === 1 && before !== undefined && !isMidSentence(before)) return engine.nearName(word)
  return isStrange(word)
}

/** Whether a sentence is in another language; where its words don't tell, it goes with the text. Nothing in it is a mistake then. */
export function isOtherLanguage(words: readonly string[]): boolean {
  if (!isReady() || words.length === 0) return false
  return isForeignSentence(words) ?? (words.some(isCyrillic) ? russian : foreign)
}

/**
 * What to do with a word: null leaves it unmarked, a list marks it and fills with suggestions; undefined says
 * that the answer is still to come.
 */
export function status(word: string, before?: string): readonly string[] | null | undefined {
  const key = norm(word)
  if (isPersonal(key)) return null
  if (!isReady()) return serviceVerdict(key)
  const result = resultFor(word)
  if (!result || isName(word, before) || isRightAfter(word, before)) return null
  if (!result.filled) fillSoon()
  return result.suggestions
}

// ---- Suggestions

/** The suggestions for a marked word, found now if need be. */
export function suggestions(word: string, list?: readonly string[]): readonly string[] {
  if (!isReady()) return list ?? status(word) ?? []
  const result = results.get(caseKey(word)) ?? { word, suggestions: [...(list ?? [])], filled: false }
  fill(result)
  return result.suggestions
}

/** A correction is written in the alphabet of the word that it replaces. */
function inAlphabetOf(word: string): (suggestion: string) => string {
  if (isCyrillic(word)) return toCyrillic
  return hasNewLetters(word) ? toNewAlphabet : suggestion => suggestion
}

function fill(result: WrongWord): void {
  if (result.filled) return
  const { word } = result
  const own = engine.suggest(word, suggestionsWanted).map(inAlphabetOf(word))
  const all = [...own, ...extraSuggestions(norm(word))]
  const seen = new Set<string>()
  const different = all.filter(text => !seen.has(text.toLowerCase()) && seen.add(text.toLowerCase()))
  result.suggestions.splice(0, Infinity, ...different.slice(0, suggestionsKept))
  result.filled = true
}

/** The words for which the service had more get their lists made anew. */
function refill(keys: readonly string[]): void {
  if (keys.length === 0) return
  const news = new Set(keys)
  for (const [key, result] of results) if (result && news.has(norm(key))) result.filled = false
  fillSoon()
}

function fillSoon(): void {
  if (filling) return
  filling = true
  setTimeout(fillInBackground, fillDelay)
}

function fillInBackground(): void {
  const started = performance.now()
  for (const result of results.values()) {
    if (!result || result.filled) continue
    fill(result)
    if (performance.now() - started <= fillSlice) continue
    setTimeout(fillInBackground, fillPause)
    return
  }
  filling = false
}
