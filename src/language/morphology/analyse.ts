// The analyser: a word is split from its end into a stem and a chain of endings. It knows no stems; each
// possible split is offered to a judge, and the first one the judge accepts ends the search.
//
// A nominal word is a stem with up to two derivations, then plural, possessive, case, predicate ending and
// particle. A verb is a stem with up to three voices and a negation, then a finite ending, or an ending
// that makes a noun of it, which takes all nominal endings again.
import { IG, isV } from './letters'
import { condOk, type Endings, endingsOf, negation, type Suffix } from './suffixes'

/** W a whole word, N a nominal stem, V a verb stem. */
export type StemClass = 'W' | 'N' | 'V'

/** 0 none, 1 k or q kept before a vowel, 2 softened to g or gʻ and undone, 3 a dropped vowel put back. */
export type Alternation = 0 | 1 | 2 | 3

/** Accepts a split with true. `inner` is the ending next to the stem, `tail` all that was taken off. */
export type Judge = (
  stem: string,
  cls: StemClass,
  alternation: Alternation,
  inner: Suffix | null,
  tail: string,
) => boolean

const derivationLayer = 8
const dagiLayer = 5
const maxVoices = 3

/** What is the same for all splits of a word. */
interface Search {
  readonly judge: Judge
  /** No stem is shorter: splits that leave less aren't looked at. */
  readonly shortest: number
}

const lastLetter = (text: string) => text.charAt(text.length - 1)

/** The text before an ending that may stand there, or nothing. */
function before(text: string, ending: Suffix, shortest: number): string {
  const length = text.length - ending.s.length
  if (length < shortest || !text.endsWith(ending.s)) return ''
  const rest = text.slice(0, length)
  if (ending.after && !ending.after.test(rest)) return ''
  return ending.sp || condOk(rest, ending.c) ? rest : ''
}

/**
 * Offers every possible split of a word in internal spelling until the judge accepts one. Whoever knows how
 * long the stem must be at least tells it: that spares most of the work for words that have none.
 */
export function analyze(word: string, judge: Judge, shortest = 1): boolean {
  const search: Search = { judge, shortest }
  if (judge(word, 'W', 0, null, '')) return true
  const endings = endingsOf(word)
  if (shortest < word.length && (nominal(word, endings, 0, null, '', search) || finite(word, '', search)))
    return true
  for (const particle of endings.particles) {
    const rest = before(word, particle, 1)
    if (!rest) continue
    if (judge(rest, 'W', 0, particle, particle.s)) return true
    if (!particle.apart && finite(rest, particle.s, search)) return true
  }
  return false
}

function nominal(
  text: string,
  endings: Endings,
  outermost: number,
  inner: Suffix | null,
  tail: string,
  search: Search,
  derivations = 0,
): boolean {
  if (nominalStem(text, inner, tail, search.judge) || verbalNoun(text, endings, inner, tail, search))
    return true
  // What follows a number stands right after it: no "qilmoqta", no "kitoblikta".
  if (inner?.num) return false
  for (let layer = derivationLayer; layer >= outermost; layer--) {
    // Possessive and plural may stand once more, but only under -dagi or -niki.
    if (layer > dagiLayer && layer < derivationLayer && outermost <= dagiLayer) continue
    for (const ending of endings.layers[layer] ?? []) {
      if ((ending.needV && !inner?.v) || (ending.noV && inner?.v)) continue
      const rest = before(text, ending, search.shortest)
      if (!rest) continue
      const again = layer === derivationLayer && derivations === 0
      const next = again ? layer : layer + 1
      if (nominal(rest, endingsOf(rest), next, ending, ending.s + tail, search, again ? 1 : 0)) return true
    }
  }
  return false
}

function nominalStem(text: string, inner: Suffix | null, tail: string, judge: Judge): boolean {
  if (!inner || text.length < 2) return false
  const last = lastLetter(text)
  const kept = inner.v && (last === 'k' || last === 'q')
  if (judge(text, 'N', kept ? 1 : 0, inner, tail)) return true
  if (!inner.v) return false
  const start = text.slice(0, -1)
  if (last === 'g' && judge(`${start}k`, 'N', 2, inner, tail)) return true
  if (last === IG && judge(`${start}q`, 'N', 2, inner, tail)) return true
  if (!inner.el || text.length < 3 || last === "'" || last === 'h' || isV(last) || isV(lastLetter(start)))
    return false
  return (
    judge(`${start}i${last}`, 'N', 3, inner, tail) ||
    judge(`${start}u${last}`, 'N', 3, inner, tail) ||
    judge(`${start}a${last}`, 'N', 3, inner, tail)
  )
}

/** Before -v and -vchi the last vowel of the verb shows as o or u: sayla, saylov. */
function undoStemChange(text: string): string {
  const last = lastLetter(text)
  if (last !== 'o' && last !== 'u') return ''
  return text.slice(0, -1) + (last === 'o' ? 'a' : 'i')
}

function verbalNoun(
  text: string,
  endings: Endings,
  inner: Suffix | null,
  tail: string,
  search: Search,
): boolean {
  if (inner?.num) return false
  for (const ending of endings.verbalNouns) {
    if ((ending.needV && !inner?.v) || (ending.only && !ending.only.test(ending.s + tail))) continue
    const rest = before(text, ending, search.shortest)
    const stem = ending.sp ? undoStemChange(rest) : rest
    if (stem && verb(stem, ending, !ending.noNeg, 0, ending.s + tail, search)) return true
  }
  return false
}

function finite(text: string, outerTail: string, search: Search): boolean {
  for (const ending of endingsOf(text).finite) {
    const rest = before(text, ending, search.shortest)
    if (ending.only && !ending.only.test(ending.s + outerTail)) continue
    if (rest && verb(rest, ending, !ending.noNeg, 0, ending.s + outerTail, search)) return true
  }
  return false
}

function verb(
  text: string,
  inner: Suffix,
  mayNegate: boolean,
  depth: number,
  tail: string,
  search: Search,
): boolean {
  if (text.length < 2) return false
  if (search.judge(text, 'V', 0, inner, tail)) return true
  if (mayNegate) {
    const rest = before(text, negation, search.shortest)
    if (rest && verb(rest, negation, false, depth, negation.s + tail, search)) return true
  }
  for (const voice of endingsOf(text).voices) {
    // Under three voices there may still be a noun: sahna+la+sh+tir+il.
    if (depth >= maxVoices && !voice.fromNoun) continue
    const found = before(text, voice, search.shortest)
    if (voice.only && !voice.only.test(voice.s + tail)) continue
    const rest = voice.sp ? undoStemChange(found) : found
    if (rest.length < 2 || (rest.length < 3 && (voice.s === 'l' || voice.s === 'n'))) continue
    if (voice.fromNoun) {
      if (inner.t !== 'ar' && search.judge(rest, 'N', 0, voice, voice.s + tail)) return true
    } else if (verb(rest, voice, false, depth + 1, voice.s + tail, search)) return true
  }
  return false
}
