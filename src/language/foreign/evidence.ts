// What a single word says about the language of its text. Uzbek words are known from the dictionary, whatever their endings;
// those of Russian and of other Latin-written languages by short lists, by letters and by endings.
import { casePattern, fromInternal, toInternal } from '../morphology/letters'
import { toCyrillic } from '../scripts/latin-cyrillic'
import { F } from '../spelling/dictionary-format'
import type { Hit } from '../spelling/lexicon'
import { engine, isReady } from '../spelling/speller'
import { foreignWord, russianWord } from './known-words'

/** Above 0 the word speaks for another language, below 0 for Uzbek. */
export interface Evidence {
  readonly weight: number
  /** Nothing is known of the word: it may also be a misspelt one. */
  readonly isStrange?: boolean
}

const STRANGE: Evidence = { weight: 0.7, isStrange: true }
const NOTHING: Evidence = { weight: 0 }
const certain = (weight: number): Evidence => ({ weight })

/** Russian endings; those of the second kind no name has. */
const endings = /(?:[оеё]го|[ое]му|[еёиыу]шь|ый|ая|ое|ую|ов|ах|ях|[аеяую]ют|[аеиу]ет)$/
const wordEndings = /(?:[еи]ни[еяюий]|ост[ьи]|[аеиоуы]ть|ться|[ыи]х|[ыи]ми|[ая]ми|ые|ци[июй]|ци[ея]й)$/

/** Letters of neighbours' languages that Uzbek Cyrillic doesn't have: Kazakh, Tajik, Ukrainian and others. */
const otherCyrillic = /[әңөүұһіїєґҷӣӯ]/
/** No word in either Latin alphabet has them. */
const otherLatin = /w|c(?!h)|[^a-zöğşç'`\u2018\u2019\u02BB\u02BC-]/

const known = new Map<string, Evidence>()
const mostKept = 50_000

export function evidenceOf(word: string): Evidence {
  if (!isReady()) return weigh(word, null)
  const before = known.get(word)
  if (before) return before
  const internal = toInternal(word)
  const hit = internal.length > 1 && !isOnlyAlike(word, internal) ? engine.lookup(internal, true) : null
  const evidence = weigh(word, hit)
  if (known.size > mostKept) known.clear()
  known.set(word, evidence)
  return evidence
}

/** Latin hides some letters: цена isn't the сена of the dictionary, though both are sena. */
const isOnlyAlike = (word: string, internal: string): boolean =>
  /[цыщь]/i.test(word) && toCyrillic(fromInternal(internal, 0)) !== word.toLowerCase()

const slips = new Map<string, boolean>()

/** Whether one change of a letter makes a known word of it, so that it may be misspelt. */
export function isSlip(word: string): boolean {
  const known = slips.get(word) ?? engine.nearKnown(word)
  if (slips.size > mostKept) slips.clear()
  slips.set(word, known)
  return known
}

/** Forgets what was found out, for another dictionary. */
export function forgetEvidence(): void {
  known.clear()
  slips.clear()
}

function weigh(word: string, hit: Hit | null): Evidence {
  const small = word.normalize('NFC').toLowerCase()
  const isRussianScript = /[\u0400-\u04FF]/.test(small)
  if (isRussianScript && otherCyrillic.test(small)) return certain(3)
  if (/[ўқғҳ]/.test(small) || (hit && /[og]['`\u2018\u2019\u02BB]/.test(small))) return certain(-3)
  const listed = isRussianScript ? russianWord(small) : foreignWord(small)
  // A form of some Uzbek word may look like a small word of another language, but occurs far less often.
  if (hit) return certain(listed === 'small' ? 0.8 : listed ? 0 : ofUzbek(hit))
  if (listed) return certain(isReady() || listed === 'small' ? 2 : 0)
  const pattern = casePattern(word)
  const isName = pattern === 1 || (pattern > 1 && word.length < 6)
  if (isRussianScript) {
    if (wordEndings.test(small)) return certain(isName ? 0.8 : 1.3)
    if (!isName && /[ыщ]/.test(small)) return certain(1.5)
    if (!isName && endings.test(small)) return certain(1.3)
  } else if (!isName && otherLatin.test(small)) return certain(1.3)
  return isName || !isReady() ? NOTHING : STRANGE
}

/** Names and words that Russian writes alike say nothing, unless they have Uzbek endings. */
function ofUzbek({ v, tail }: Hit): number {
  if (v & F.P) return 0
  if (v & F.R) return tail.length < 2 ? 0 : -1.2
  return tail.length > 1 ? -1.5 : -1
}
