// From word lists to the text of the shipped dictionary: each stem gets its flags, and the common forms of
// frequent stems are written out with their frequency. Forms serve the suggestions only; whether a word is
// right is always found out by the analyser.
import { IG, isV, toInternal } from '../morphology/letters'
import { bitsToFlags, F, type FormEntry, type StemEntry, serializeDict } from '../spelling/dictionary-format'
import type { Kind, ListedWord, WordList } from './word-lists'

const kindFlags: Readonly<Record<Kind, number>> = {
  noun: F.N,
  adjective: F.N,
  adverb: F.N,
  pronoun: F.N,
  numeral: F.N | F.S,
  name: F.N | F.P,
  abbreviation: F.N | F.P,
  verb: F.V,
  word: F.W,
  slip: F.D,
  'also-russian': F.R,
}

const syllables = (stem: string) => [...stem].filter(isV).length

/** Long words soften their k or q, short ones keep it, names may do either; marks say otherwise. */
function softening(stem: string, kind: Kind, marks: ListedWord['marks']): number {
  if (!/[kq]$/.test(stem) || marks.includes('hard')) return 0
  if (marks.includes('soft')) return F.K
  if (marks.includes('either') || kind === 'name' || kind === 'abbreviation') return F.k
  return syllables(stem) > 1 ? F.K : 0
}

export function stemFlags(stem: string, kind: Kind, marks: ListedWord['marks']): number {
  let flags = kindFlags[kind]
  if (flags & F.N) flags |= softening(stem, kind, marks)
  if (marks.includes('begins')) flags = F.B
  if (marks.includes('drops')) flags |= F.E
  if (marks.includes('may-drop')) flags |= F.e
  return flags
}

interface Entry extends ListedWord {
  readonly kind: Kind
}

/** What a list holds, with the words that its names bring along. */
const entriesOf = ({ kind, families, places, words }: WordList): Entry[] =>
  words.flatMap(word => [
    { ...word, kind },
    ...(families ? familyNames(word).map(name => ({ ...name, kind })) : []),
    ...(places ? fromPlace(word) : []),
  ])

/** Toshkent: toshkentlik, toshkentcha, which are written small. */
const fromPlace = (place: ListedWord): Entry[] =>
  ['lik', 'cha'].map(ending => ({
    kind: 'noun',
    word: place.word.toLowerCase() + ending,
    frequency: Math.max(1, place.frequency - 4),
    marks: [],
    line: place.line,
  }))

/** Karim: Karimov, Karimova, Karimovich, Karimovna; Ali: Aliyev ..., Ergash: Ergashev ...; Azizov: Azizova. */
function familyNames({ word, frequency, line }: ListedWord): ListedWord[] {
  const named = (name: string): ListedWord => ({ word: name, frequency: frequency - 1, marks: [], line })
  if (/[oe]v$/.test(word)) return ['a', 'ich', 'na'].map(gender => named(word + gender))
  const ending = /[aeiou\u02BB]$/.test(word) ? 'yev' : /(?:sh|ch|[jy])$/.test(word) ? 'ev' : 'ov'
  return ['', 'a', 'ich', 'na'].map(gender => named(word + ending + gender))
}

interface Stem {
  flags: number
  frequency: number
}

function collectStems(lists: readonly WordList[]): Map<string, Stem> {
  const stems = new Map<string, Stem>()
  const alsoRussian = lists.filter(({ kind }) => kind === 'also-russian')
  for (const list of lists.filter(each => !alsoRussian.includes(each)))
    for (const { kind, word, frequency, marks } of entriesOf(list)) {
      const internal = toInternal(word)
      // Single letters are always right, and would make too many words right as their stem.
      if (internal.length < 2) continue
      const flags = stemFlags(internal, kind, marks)
      const before = stems.get(internal)
      // A word that is also written small needs no capital.
      const capital = flags & (before?.flags ?? flags) & F.P
      stems.set(internal, {
        flags: ((flags | (before?.flags ?? 0)) & ~F.P) | capital,
        frequency: Math.max(frequency, before?.frequency ?? 0),
      })
    }
  // They only say more of what the other lists hold.
  for (const { word } of alsoRussian.flatMap(({ words }) => words)) {
    const stem = stems.get(toInternal(word))
    if (stem) stem.flags |= F.R
  }
  return stems
}

// ---- Common forms

/**
 * Endings with the classes by which their forms are rarer than the stem. Two variants stand for the sound
 * before them, consonant|vowel; a capital G is written g, k or q.
 */
const nounEndings = readEndings(
  'lar1 i|si1 ni2 ning2 Ga2 da2 dan2 lari2 ini|sini2 ining|sining2 iga|siga2 ida|sida2 idan|sidan3 larni3 ' +
    'larning2 larga3 larda4 lardan4 larini3 larining3 lariga3 larida3 laridan4 im|m3 imni|mni4 imga|mga4 ' +
    'imiz|miz3 imizni|mizni4 imizning|mizning3 imizga|mizga4 imizda|mizda4 ing|ng4 ingiz|ngiz4 larimiz4 ' +
    'larimizni5 larimizning5 dagi3 idagi|sidagi3 lardagi5 li4 siz5 lik4 chi5 Gacha4 dek5 day5 dir5',
)
const verbEndings = readEndings(
  'di1 Gan1 ib|b1 a|y2 adi|ydi1 adilar|ydilar4 dim2 dilar3 dik3 ding4 dingiz4 aman|yman3 amiz|ymiz3 asiz|ysiz4 ' +
    'asan|ysan4 moqda3 yapti2 yapman3 yaptilar4 yapmiz4 yapsiz5 sa2 sam4 sang4 sak4 sangiz4 sin3 ing|ng4 ' +
    'ish|sh2 ishi|shi3 ishni|shni3 ishga|shga3 ishda|shda4 ishdan|shdan4 ishlari|shlari4 moq3 moqchi4 Ganda3 ' +
    'Gani3 Ganini4 Ganlar4 Ganman4 Ganmiz4 Gandan4 adigan|ydigan3 ayotgan|yotgan3 ar|r3 mas3 maydi2 madi2 ' +
    'magan3 may3 masdan4 masa4 masin5 ma4 maydigan5 mayman4 Gach4 Guncha4 ay|y4 aylik|ylik5',
)

interface Ending {
  readonly afterConsonant: string
  readonly afterVowel: string
  readonly rarer: number
}

function readEndings(text: string): Ending[] {
  return text.split(' ').map(entry => {
    const [afterConsonant = '', afterVowel = afterConsonant] = entry.slice(0, -1).split('|')
    return { afterConsonant, afterVowel, rarer: Number(entry.slice(-1)) }
  })
}

/** A stem with an ending, spelled as the analyser will take it apart. */
function attach(stem: string, flags: number, ending: Ending): string {
  const last = stem.slice(-1)
  const added = isV(last) ? ending.afterVowel : ending.afterConsonant
  if (added.startsWith('G')) return stem + (last === 'k' || last === 'q' ? last : 'g') + added.slice(1)
  if (!isV(added.charAt(0))) return stem + added
  if (flags & F.E) return stem.slice(0, -2) + last + added
  if (flags & F.K) return stem.slice(0, -1) + (last === 'k' ? 'g' : IG) + added
  return stem + added
}

/** The most frequent forms, the stems themselves among them. */
function commonForms(stems: ReadonlyMap<string, Stem>, count: number): FormEntry[] {
  const forms = new Map<string, number>()
  const isSlip = (form: string) => ((stems.get(form)?.flags ?? 0) & (F.D | F.B)) !== 0
  const add = (form: string, frequency: number) => {
    if (frequency > 0 && !isSlip(form)) forms.set(form, Math.max(frequency, forms.get(form) ?? 0))
  }
  for (const [stem, { flags, frequency }] of stems) {
    add(stem, frequency)
    if (flags & F.N)
      for (const ending of nounEndings) add(attach(stem, flags, ending), frequency - ending.rarer)
    if (flags & F.V) for (const ending of verbEndings) add(attach(stem, 0, ending), frequency - ending.rarer)
  }
  return [...forms].sort(([, a], [, b]) => b - a).slice(0, count)
}

const byCodeUnits = ([a]: readonly [string, ...unknown[]], [b]: readonly [string, ...unknown[]]) =>
  a < b ? -1 : a > b ? 1 : 0

export interface BuiltDictionary {
  readonly text: string
  readonly stems: number
  readonly forms: number
}

export function buildDictionary(
  lists: readonly WordList[],
  version: string,
  knownWords: number,
): BuiltDictionary {
  const stems = collectStems(lists)
  const entries = [...stems].map(
    ([stem, { flags, frequency }]): StemEntry => [stem, bitsToFlags(flags), frequency],
  )
  const forms = commonForms(stems, knownWords - stems.size)
  const text = serializeDict({ ver: version }, entries.sort(byCodeUnits), forms.sort(byCodeUnits))
  return { text, stems: stems.size, forms: forms.length }
}
