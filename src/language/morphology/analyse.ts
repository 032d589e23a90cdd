// The analyser: a word is split from its end into a stem and a chain of endings. It knows no stems; each
// possible split is offered to a judge, and the first one the judge accepts ends the search.
//
// A nominal word is a stem with up to two derivations, then plural, possessive, case, predicate ending and
// particle. A verb is a stem with up to three voices and a negation, then a finite ending, or an ending
// that makes a noun of it, which takes all nominal endings again.
import { IG, isV } from './letters'
import { condOk, FIN, groupByLastLetter, LAYERS, NOMZ, negation, PART, type Suffix, VOICE } from './suffixes'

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
const stemLayer = 9
const dagiLayer = 5
const maxVoices = 3

const none: readonly Suffix[] = []
const particles = groupByLastLetter(PART)
const verbalNouns = groupByLastLetter(NOMZ)
const finiteEndings = groupByLastLetter(FIN)
const voices = groupByLastLetter(VOICE)

const lastLetter = (text: string) => text.charAt(text.length - 1)
/** The text without the ending, which must leave something; else nothing. */
const without = (text: string, ending: Suffix) =>
  text.length > ending.s.length && text.endsWith(ending.s) ? text.slice(0, -ending.s.length) : ''

/** Offers every possible split of a word in internal spelling until the judge accepts one. */
export function analyze(word: string, judge: Judge): boolean {
  if (judge(word, 'W', 0, null, '') || nominal(word, 0, null, '', judge) || finite(word, '', judge))
    return true
  for (const particle of particles.get(lastLetter(word)) ?? none) {
    const rest = without(word, particle)
    if (!rest || !condOk(rest, particle.c)) continue
    if (judge(rest, 'W', 0, particle, particle.s) || finite(rest, particle.s, judge)) return true
  }
  return false
}

function nominal(
  text: string,
  layer: number,
  inner: Suffix | null,
  tail: string,
  judge: Judge,
  derivations = 0,
): boolean {
  if (layer === stemLayer) return nominalStem(text, inner, tail, judge) || verbalNoun(text, tail, judge)
  // Possessive and plural may stand once more, but only under -dagi or -niki.
  const below = layer === dagiLayer ? derivationLayer : layer + 1
  if (nominal(text, below, inner, tail, judge)) return true
  for (const ending of LAYERS[layer]?.get(lastLetter(text)) ?? none) {
    const rest = without(text, ending)
    if (!rest || !condOk(rest, ending.c)) continue
    if (ending.needV && !inner?.v) continue
    if (ending.noV && inner?.v) continue
    const again = layer === derivationLayer && derivations === 0
    if (nominal(rest, again ? layer : layer + 1, ending, ending.s + tail, judge, again ? 1 : 0)) return true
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

function verbalNoun(text: string, tail: string, judge: Judge): boolean {
  for (const ending of verbalNouns.get(lastLetter(text)) ?? none) {
    let rest = without(text, ending)
    if (!rest) continue
    if (ending.sp) {
      const last = lastLetter(rest)
      if (last !== 'o' && last !== 'u') continue
      rest = rest.slice(0, -1) + (last === 'o' ? 'a' : 'i')
    } else if (!condOk(rest, ending.c)) continue
    if (verb(rest, ending, !ending.noNeg, 0, ending.s + tail, judge)) return true
  }
  return false
}

function finite(text: string, outerTail: string, judge: Judge): boolean {
  for (const ending of finiteEndings.get(lastLetter(text)) ?? none) {
    const rest = without(text, ending)
    if (!rest || !condOk(rest, ending.c)) continue
    if (verb(rest, ending, !ending.noNeg, 0, ending.s + outerTail, judge)) return true
  }
  return false
}

function verb(
  text: string,
  inner: Suffix,
  mayNegate: boolean,
  depth: number,
  tail: string,
  judge: Judge,
): boolean {
  if (text.length < 2) return false
  if (judge(text, 'V', 0, inner, tail)) return true
  if (mayNegate) {
    const rest = without(text, negation)
    if (rest && verb(rest, negation, false, depth, negation.s + tail, judge)) return true
  }
  if (depth >= maxVoices) return false
  for (const voice of voices.get(lastLetter(text)) ?? none) {
    const rest = without(text, voice)
    if (rest.length < 2 || !condOk(rest, voice.c)) continue
    if (rest.length < 3 && (voice.s === 'l' || voice.s === 'n')) continue
    if (voice.s === 'la') {
      if (inner.t !== 'ar' && judge(rest, 'N', 0, voice, voice.s + tail)) return true
    } else if (verb(rest, voice, false, depth + 1, voice.s + tail, judge)) return true
  }
  return false
}
