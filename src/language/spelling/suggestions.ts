// Corrections for a wrong word, the likeliest first. Every change of one letter is tried and priced by the
// mistake it repairs; when few good ones come out, the word's possible stems are searched in the word lists
// and get their endings back. Price and frequency together make the order.
import { analyze } from '../morphology/analyse'
import { casePattern, fromInternal, IG, IO, isV, toInternal } from '../morphology/letters'
import { F } from './dictionary-format'
import { type DistanceTable, fuzzy } from './fuzzy-search'
import { type Hit, type Lexicon, listedFrequency, lookup, readForms, wordFrequency } from './lexicon'
import { ALPHA, checkWord, isMisspeltLoan, LONGEST_WORD } from './word-check'

/** What each kind of repair costs, fitted on typical misspellings of running text. */
export const W = {
  del: 0.85,
  /** A doubled letter made single. */
  delDup: 0.12,
  delApos: 0.3,
  /** Two neighbours swapped. */
  trans: 0.33,
  sub: 1.5,
  /** A right stem and ending, wrongly joined: qishloqga → qishloqqa, yuraki → yuragi, ogʻizi → ogʻzi. */
  joint: 0.2,
  /** A neighbour on the keyboard. */
  kb: 0.79,
  ins: 0.54,
  /** The first letter, which is hardly ever forgotten. */
  insFirst: 1,
  insDup: 0.27,
  insApos: 0.33,
  /** The y of a word that was begun with e. */
  insY0: 0.4,
  /** o or g with an apostrophe read as one letter. */
  og: 0.2,
  /** Two missing signs of oʻ and gʻ at once. */
  apos2: 0.5,
  /** The same where one of them was typed as u. */
  apos2u: 0.85,
  /** kelyabdi, kelvotti → kelyapti. */
  present: 0,
  /** Each change of a word that was found by searching, and once more for all of them. */
  fz: 1.3,
  fzAdd: 0.05,
  /** The word needs a capital that was not typed. */
  capNeed: 0.4,
  mult: 3.2,
  freq: 0.26,
  /** Frequency classes that a form loses which is not among the common ones. */
  unlisted: 2,
} as const
const nameInSmallLetters = 0.1

/** Letters that are taken for one another, with the price of the repair. */
const confusions = new Map(
  (
    `o${IO}0.25 g${IG}0.25 ${IO}o0.4 ${IG}g0.4 xh0.3 hx0.2 pb0.4 td0.5 u${IO}0.6 ${IO}u0.6 iy0.7 yi0.7 ` +
    `iu0.6 ui0.6 qk0.6 kq0.6 kg0.4 ei0.7 ie0.6 ao0.6 oa0.6 jy0.8 ${IG}q0.7 q${IG}0.7`
  )
    .split(' ')
    .map(entry => [entry.slice(0, 2), Number(entry.slice(2))]),
)

function keyboardNeighbours(): ReadonlyMap<string, string> {
  const rows = ['qwertyuiop', 'asdfghjkl', 'zxcvbnm']
  const neighbours = new Map<string, string>()
  rows.forEach((row, r) => {
    ;[...row].forEach((letter, i) => {
      const beside = [row[i - 1], row[i + 1]]
      for (const other of [rows[r - 1], rows[r + 1]])
        if (other) beside.push(r > 0 ? other[i - 1] : undefined, other[i], other[i + 1])
      neighbours.set(letter, beside.join(''))
    })
  })
  return neighbours
}

/** For each letter the ones that a finger may hit in its place. */
export const KB = keyboardNeighbours()

interface Candidate {
  cost: number
  needsCapital: boolean
  hit: Hit
}

const goodCost = 1
const enoughGood = 3
const stemsSearched = 4
const shortestStem = 3
/** How long the whole call may take, in ms. */
const budget = 45

/** Up to `max` corrections in official spelling and the word's own letter case, best first. */
export function suggest(lexicon: Lexicon, table: DistanceTable, word: string, max = 5): string[] {
  if (word.length > LONGEST_WORD) return []
  const deadline = performance.now() + budget
  const parts = word.split('-')
  if (parts.length === 1) return suggestOne(lexicon, table, word, max, deadline)
  const wholes = parts.flatMap((part, at) => {
    if (checkWord(lexicon, part) !== false) return []
    const withOffer = (offer: string) => parts.map((other, index) => (index === at ? offer : other)).join('-')
    return suggestOne(lexicon, table, part, max, deadline).map(withOffer)
  })
  return wholes.filter(whole => checkWord(lexicon, whole) !== false).slice(0, max)
}

function suggestOne(
  lexicon: Lexicon,
  table: DistanceTable,
  word: string,
  max: number,
  deadline: number,
): string[] {
  const typed = toInternal(word)
  if (lexicon.stemCount === 0 || typed === '') return []
  readForms(lexicon)
  const pattern = casePattern(word)
  const capital = pattern === 1 || pattern === 2
  const candidates = new Map<string, Candidate>()

  const add = (text: string, cost: number) => {
    if (text === '' || text === typed) return
    const before = candidates.get(text)
    if (before && before.cost <= cost) return
    let hit = before?.hit ?? lookup(lexicon, text, true)
    let needsCapital = before?.needsCapital ?? false
    if (hit && !before && !capital && hit.v & F.P) {
      // The name may hide a word that needs no capital.
      const small = lookup(lexicon, text, false)
      needsCapital = small === null
      hit = small ?? hit
    }
    if (!hit) return
    const joint = typed.startsWith(hit.stem) && !text.startsWith(hit.stem)
    const price = (joint ? W.joint : cost) + (needsCapital ? W.capNeed : 0)
    candidates.set(text, { cost: price, needsCapital, hit })
  }

  // Only its Cyrillic letters are wrong.
  const itself = isMisspeltLoan(lexicon, word) ? lookup(lexicon, typed, true) : null
  if (itself) candidates.set(typed, { cost: 0, needsCapital: false, hit: itself })
  const asName = capital || itself ? null : lookup(lexicon, typed, true)
  if (asName) candidates.set(typed, { cost: nameInSmallLetters, needsCapital: true, hit: asName })
  changeOneLetter(typed, add)
  addTwoSigns(typed, add)
  add(
    typed.replace(/yab(?=[dt]i)|v[o\u014F]t(?=[dt]i|[ms]an|[ms]iz)/, 'yap').replace(/yapdi/, 'yapti'),
    W.present,
  )
  const good = [...candidates.values()].filter(({ cost }) => cost <= goodCost)
  if (good.length < enoughGood) searchStems(lexicon, table, typed, add, deadline)

  const frequency = (text: string, hit: Hit) =>
    listedFrequency(lexicon, text) ?? Math.max(0, wordFrequency(lexicon, text, hit) - W.unlisted)
  const ranked = [...candidates]
    .map(([text, { cost, needsCapital, hit }]) => ({
      text,
      needsCapital,
      score: cost * W.mult - frequency(text, hit) * W.freq,
    }))
    .sort((a, b) => a.score - b.score)
  const written = ranked.map(({ text, needsCapital }) =>
    fromInternal(text, needsCapital && pattern === 0 ? 1 : pattern === 3 ? 0 : pattern),
  )
  return [...new Set(written)].slice(0, max)
}

type Add = (text: string, cost: number) => void

/** Every word that one letter more, less or other makes, or two swapped. */
function changeOneLetter(typed: string, add: Add): void {
  for (let at = 0; at <= typed.length; at++) {
    const before = typed.slice(0, at)
    const last = typed.charAt(at - 1)
    const letter = typed.charAt(at)
    const after = typed.slice(at + 1)
    const next = after.charAt(0)
    if (letter) {
      add(before + after, letter === "'" ? W.delApos : letter === last || letter === next ? W.delDup : W.del)
      if (next && next !== letter) add(before + next + letter + after.slice(1), W.trans)
      for (const other of ALPHA)
        if (other !== letter) add(before + other + after, replacing(letter, other, last))
      if (next === "'" && letter === 'o') add(before + IO + after.slice(1), W.og)
      if (next === "'" && letter === 'g') add(before + IG + after.slice(1), W.og)
    }
    for (const other of ALPHA) {
      let cost: number = W.ins
      if (other === "'") cost = W.insApos
      else if (other === last || other === letter) cost = W.insDup
      else if (at === 0) cost = other === 'y' && letter === 'e' ? W.insY0 : W.insFirst
      add(before + other + letter + after, cost)
    }
  }
}

function replacing(letter: string, other: string, last: string): number {
  if (letter === 'g' && other === last && (other === 'k' || other === 'q')) return W.joint
  return confusions.get(letter + other) ?? (KB.get(letter)?.includes(other) ? W.kb : W.sub)
}

const signed: Readonly<Record<string, string>> = { o: IO, g: IG, u: IO, x: 'h', h: 'x', k: 'q' }

/** togri, tugri → toʻgʻri, ruyhat → roʻyxat, bulip → boʻlib: two letters at once that are often taken for others. */
function addTwoSigns(typed: string, add: Add): void {
  const places = [...typed].flatMap((letter, at) =>
    signed[letter] || (letter === 'p' && at === typed.length - 1) ? [{ letter, at }] : [],
  )
  for (const [index, first] of places.entries())
    for (const second of places.slice(index + 1)) {
      const letters = [...typed]
      for (const { letter, at } of [first, second]) letters[at] = signed[letter] ?? 'b'
      add(letters.join(''), first.letter === 'u' || second.letter === 'u' ? W.apos2u : W.apos2)
    }
}

/** Searches the word's longest possible stems and puts the endings back. */
function searchStems(
  lexicon: Lexicon,
  table: DistanceTable,
  typed: string,
  add: Add,
  deadline: number,
): void {
  const tails = new Map<string, string>()
  analyze(typed, (stem, _cls, _alternation, _inner, tail) => {
    if (stem.length >= shortestStem && !tails.has(stem)) tails.set(stem, tail)
    return false
  })
  if (!tails.has(typed)) tails.set(typed, '')
  const splits = [...tails].sort(([a], [b]) => b.length - a.length).slice(0, stemsSearched)
  for (const [stem, tail] of splits) {
    const reach = stem.length <= 6 ? 1 : 2
    for (const { words, isForms } of lexicon.lists) {
      if (isForms && tail) continue
      fuzzy(
        table,
        words,
        stem,
        isForms ? 1 : reach,
        (found, distance) => {
          const cost = distance * W.fz + W.fzAdd
          add(found + tail, cost)
          if (!isForms && tail && isV(tail.charAt(0)) && /[kq]$/.test(found))
            add(found.slice(0, -1) + (found.endsWith('k') ? 'g' : IG) + tail, cost + W.fzAdd)
        },
        deadline,
      )
    }
    if (performance.now() > deadline) return
  }
}
