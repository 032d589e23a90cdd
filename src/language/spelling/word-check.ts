// Is this word right? True, false, or null for words that are not to be judged: numbers, foreign and
// Russian words, abbreviations, likely names. Whoever marks mistakes marks only what is false.
import { analyze } from '../morphology/analyse'
import { APOSTROPHES, type CasePattern, casePattern, toInternal } from '../morphology/letters'
import { rightCyrillic } from './cyrillic-loans'
import { F } from './dictionary-format'
import { beginsWithSlip, type Lexicon, lookup, wordFrequency } from './lexicon'

export type Verdict = boolean | null

/** The characters tried in one-letter changes, in this order. */
export const ALPHA = "abdefghijklmnopqrstuvxyz\u014F\u011F'c"

const cyrillic = /[\u0400-\u04FF]/
const uzbekCyrillic = /[ўқғҳ]/i
const russianLetter = /[ыщь]/i
const onlyLatin = new RegExp(`^[A-Za-z${APOSTROPHES}ŏğŎĞÖöŞşÇç]*$`)
const foreignLetter = /w|c(?!h)/
/** Nothing to clean and no case to weigh: nearly every word of a text. */
const smallWord = new RegExp(`^[a-z][a-z${APOSTROPHES}]*[a-z]$`)

/**
 * Longer words are no words, but codes, addresses or a key that got stuck. They aren't judged: each letter more
 * multiplies the work.
 */
export const LONGEST_WORD = 60

/** Parts after a hyphen that are particles: kitoblar-u, keldi-da. */
const hyphenParticles = new Set('da u yu a ya ku chi mi ey e o oh ha yo'.split(' '))

export function checkWord(lexicon: Lexicon, word: string): Verdict {
  if (lexicon.stemCount === 0 || word.length > LONGEST_WORD) return null
  if (smallWord.test(word)) return checkLetters(lexicon, word, 0)
  const bare = word.replace(/^[-'`\u2018\u2019\u02BB\u02BC]+/, '').replace(/-+$/, '')
  if (bare === '' || /[0-9]/.test(bare)) return null
  return bare.includes('-') ? checkParts(lexicon, bare) : checkBareWord(lexicon, bare.normalize('NFC'))
}

/** The first half of a word with itself: birma-bir, yuzma-yuz, qadamba-qadam, kun-bakun. */
const repeatedHalf = /^(.{2,})(?:[mbмб][aа]-|-[bб][aа])(?=\1)/i

/** Sounds are written twice, the second time often with other vowels: dagʻ-dagʻ, taraq-turuq. */
const isSound = (parts: readonly string[]): boolean => {
  const [first = '', second = '', ...more] = parts.map(part =>
    toInternal(part).replace(/[aeiou\u014F]/g, '*'),
  )
  return more.length === 0 && first === second && /^(?=.{3,7}$)[^*]*\*[^*]+(?:\*[^*]+)?$/.test(first)
}

/** Arabic names and titles join their parts: Lison ut-tayr, al-Xorazmiy. */
const article = /^[au](?:[dlnrstz]|sh)$/

function checkParts(lexicon: Lexicon, word: string): Verdict {
  let verdict: Verdict = null
  const parts = word.replace(repeatedHalf, '').split('-').filter(Boolean)
  if (isSound(parts)) return true
  // Tea and the like: choy-poy.
  const [first = '', second = ''] = parts
  if (parts.length === 2 && article.test(toInternal(first))) return null
  if (parts.length === 2 && second.length > 2 && second === first.replace(/^(?:sh|ch|[^aeiou])/, 'p'))
    return checkWord(lexicon, first)
  for (const [index, part] of parts.entries()) {
    if (index > 0 && hyphenParticles.has(toInternal(part))) continue
    const judged = checkWord(lexicon, part)
    if (judged === false) return false
    verdict = judged ?? verdict
  }
  return verdict
}

function checkBareWord(lexicon: Lexicon, word: string): Verdict {
  if (/^[IVXLCDM]+$/.test(word)) return true
  const pattern = casePattern(word)
  if (cyrillic.test(word)) {
    if (/[A-Za-z]/.test(word)) return null
    if (isMisspeltLoan(lexicon, word)) return false
    if (russianLetter.test(word)) return null
  } else if (!onlyLatin.test(word)) return null
  return checkLetters(lexicon, word, pattern)
}

const firstPart =
  /^(?:be(?!r)|ser|kiber|eko|agro|kripto|elektro|bio|video|foto|audio|radio|tele|avto|moto|mikro|makro|mini|mega|super|ultra|neyro|nano|aero|gidro|geo|termo|psixo|texno|multi|anti|umum|\u011Fayri|fito|zoo|etno|sotsio|poli|mono|sub|psevdo|kvazi|infra|yevro|gipo|giper|kardio|nevro|immuno|gastro|no(?=.*viy|.*miy))(?=.{4})/

/** Some first parts stand before any noun: bemajol, sermazmun, kibermuhofaza, umumxalq. */
function isCompound(lexicon: Lexicon, internal: string): boolean {
  const rest = internal.replace(firstPart, '')
  // A listed word that got here is a slip.
  if (rest === internal || lexicon.stems.has(internal)) return false
  const { stem = '', v = 0 } = lookup(lexicon, rest, false) ?? {}
  // Before short nouns be- hides slips: benosi for binosi.
  return (v & F.N) !== 0 && (stem.length > 3 || !internal.startsWith('be'))
}

/** Sounds make verbs in -illa, more than any list holds: chiyilladi, gumbullab. They have the endings of taqilla. */
function isSoundVerb(lexicon: Lexicon, internal: string): boolean {
  const alike = internal.replace(
    /^[^aeiou\u014F]{1,2}[aeiou\u014F][^aeiou\u014F]{1,3}[iu]ll(?=[ao])/,
    'taqill',
  )
  return alike !== internal && ((lookup(lexicon, alike, false)?.v ?? 0) & F.V) !== 0
}

/**
 * What whole kinds of words are made with: the ending, what their stem is without it, and a known word with the same ending,
 * which shows what may follow. Kardiologik of kardiologiya, ekstremistik of ekstremist, sarmoyaviy of sarmoya; jinnivoy of
 * jinni; of everyday speech qilvoring, which is said for qilib yuboring.
 */
const KINDS: readonly (readonly [ending: RegExp, stems: readonly string[], alike: string])[] = [
  [/^(.{3,}?)logik/, ['logiya', 'log'], 'texnologik'],
  [/^(.{3,}?)istik/, ['ist', 'izm'], 'realistik'],
  [/^(.{2,}?ul)yar/, ['', 'a'], 'molekulyar'],
  [/^(.{3,}?[aou\u014F])viy/, [''], 'oilaviy'],
  [/^(.{3,}?[aiou\u014F])voy/, [''], 'boy'],
]
const spoken = /^(.{2,}?[^aiou\u014Fe])vor(?=ing|di|sa|gin|may|ma|$)/

function isOfKnownKind(lexicon: Lexicon, internal: string): boolean {
  if (beginsWithSlip(lexicon, internal, 2)) return false
  const verb = internal.replace(spoken, '$1')
  if (verb !== internal && ((lookup(lexicon, verb, false)?.v ?? 0) & F.V) !== 0) return true
  return KINDS.some(([ending, stems, alike]) => {
    const [whole = '', base = ''] = ending.exec(internal) ?? []
    const isNoun = (stem: string) => ((lexicon.stems.get(stem) ?? 0) & F.N) !== 0
    return (
      whole !== '' &&
      stems.some(stem => isNoun(base + stem)) &&
      lookup(lexicon, alike + internal.slice(whole.length), false) !== null
    )
  })
}

/** Ways of looking, writing, measuring and healing are named by what they are for: angiografiya, bronxoskopiya, gipertrofiya. */
function isLearnedName(lexicon: Lexicon, internal: string): boolean {
  const alike = internal.replace(
    /^.{2,}(?:o(?:grafiya|skopiya|metriya|terapiya|patiya|tomiya|fobiya)|[eo]miya(?=$|si|ga|da)|trofiya)/,
    'biografiya',
  )
  return (
    alike !== internal &&
    lookup(lexicon, alike, false) !== null &&
    !isNear(internal, text => lexicon.stems.has(text))
  )
}

/** маьлумот for маълумот. */
const hasSoftForHard = (lexicon: Lexicon, word: string): boolean =>
  /ь/i.test(word) && lookup(lexicon, toInternal(word.replace(/ь/gi, 'ъ')), true)?.stem.includes("'") === true

/** A known word in letters that only its Cyrillic form has wrong. */
export const isMisspeltLoan = (lexicon: Lexicon, word: string): boolean =>
  cyrillic.test(word) &&
  ((rightCyrillic(word) !== undefined && lookup(lexicon, toInternal(word), true) !== null) ||
    hasSoftForHard(lexicon, word))

function checkLetters(lexicon: Lexicon, word: string, pattern: CasePattern): Verdict {
  const internal = toInternal(word)
  if (internal.length < 2) return true
  if (!/^[a-z\u014F\u011F']+$/.test(internal)) return null
  if (foreignLetter.test(internal)) return pattern === 0 && nearKnown(lexicon, word) ? false : null
  const capital = pattern === 1 || pattern === 2
  if (
    lookup(lexicon, internal, capital) ||
    isCompound(lexicon, internal) ||
    isSoundVerb(lexicon, internal) ||
    isOfKnownKind(lexicon, internal) ||
    isLearnedName(lexicon, internal)
  )
    return true
  if (pattern === 2 && internal.length <= 5) return null
  return pattern === 3 ? null : false
}

/** What stands behind a title in quotation marks is its ending: «Vaqoye»sida, «Bunyodkor»ning. */
const isEndingOfTitle = (word: string, before: string): boolean =>
  /[^\s«“"][»”"]$/.test(before) &&
  ['kitob', 'xona'].some(noun => analyze(noun + toInternal(word), stem => stem === noun, noun.length))

/** In these words yoq is no slip for yoʻq: hamma yoq, har yoqdan. */
const sides =
  /(?:^|[^\p{L}])(?:hamma|har|ikkala|qay|narigi|berigi|oʻng|chap|ҳамма|ҳар|иккала|қай|нариги|бериги|ўнг|чап) $/iu

/** Whether what stands before makes a word right that alone is none. */
export const isRightAfter = (word: string, before = ''): boolean =>
  (/^(?:yoq|ёқ)$/i.test(word) && sides.test(before)) || isEndingOfTitle(word, before)

export interface Context {
  /** The text before the word. */
  readonly before?: string | undefined
  /** How often the same spelling occurs in the document. */
  readonly occurrences?: number | undefined
  readonly russian?: boolean | undefined
}

/** The same with what stands around the word: a capitalised stranger inside a sentence is a name. */
export function checkInContext(lexicon: Lexicon, word: string, context: Context): Verdict {
  if (context.russian && isRussianWord(word)) return null
  if (isRightAfter(word, context.before)) return true
  const verdict = checkWord(lexicon, word)
  if (verdict !== false) return verdict
  const pattern = casePattern(word)
  if ((pattern !== 1 && pattern !== 2) || isMisspeltLoan(lexicon, word)) return false
  if ((context.occurrences ?? 0) >= 2) return null
  const maybeName = pattern === 2 || isMidSentence(context.before)
  return maybeName && !nearKnown(lexicon, word) ? null : false
}

/** In a Russian document: a Cyrillic word without a letter that only Uzbek has. */
export const isRussianWord = (word: string): boolean => cyrillic.test(word) && !uzbekCyrillic.test(word)

/** Whether the word after this text goes on with a sentence, so that its capital means something. */
export function isMidSentence(before: string | undefined): boolean {
  const last = (before ?? '').trimEnd().at(-1)
  return last !== undefined && !'.!?…:;"\'«»“”„‘’([-—–•·*'.includes(last)
}

const wellKnown = 5

/** Whether one change of a letter makes the word a name or a frequent word: it is then a slip, not a stranger. */
export const nearKnown = (lexicon: Lexicon, word: string): boolean =>
  isNear(word, text => {
    const hit = lookup(lexicon, text, true)
    return hit !== null && ((hit.v & F.P) !== 0 || wordFrequency(lexicon, text, hit) >= wellKnown)
  })

/** The same for words that need no capital. */
export const nearWord = (lexicon: Lexicon, word: string): boolean =>
  isNear(word, text => {
    const hit = lookup(lexicon, text, false)
    return hit !== null && wordFrequency(lexicon, text, hit) >= wellKnown
  })

/** Whether the word may be another spelling of a listed name: Aripov beside Oripov. */
export const nearName = (lexicon: Lexicon, word: string): boolean =>
  isNear(word, text => ((lookup(lexicon, text, true)?.v ?? 0) & F.P) !== 0)

function isNear(word: string, known: (text: string) => boolean): boolean {
  if (word.length > LONGEST_WORD) return false
  const typed = toInternal(word)
  for (let at = 0; at <= typed.length; at++) {
    const before = typed.slice(0, at)
    const letter = typed.charAt(at)
    const after = typed.slice(at + 1)
    if (letter && known(before + after)) return true
    if (after && known(before + after.charAt(0) + letter + after.slice(1))) return true
    for (const other of ALPHA) {
      if (letter && other !== letter && known(before + other + after)) return true
      if (known(before + other + letter + after)) return true
    }
  }
  return false
}

const russianEnding = /(ого|его|ому|ый|ий|ая|ое|ые|ть|ться|ция|ции)$/i

/** Whether a list of words is a Russian text rather than an Uzbek one in Cyrillic. */
export const isRussianText = (words: readonly string[]): boolean => isMostlyRussian(countEach(words))

/** The same for words with the number of times that each occurs. */
export function isMostlyRussian(counts: ReadonlyMap<string, number>): boolean {
  let uzbek = 0
  let russian = 0
  for (const [word, count] of counts) {
    if (!cyrillic.test(word)) continue
    if (uzbekCyrillic.test(word)) uzbek += count
    else if (russianLetter.test(word) || russianEnding.test(word)) russian += count
  }
  return russian > 0 && russian >= uzbek
}

/** Long documents repeat themselves: what is asked of a word is asked once for all its places. */
export function countEach(words: readonly string[]): Map<string, number> {
  const counts = new Map<string, number>()
  for (const word of words) counts.set(word, (counts.get(word) ?? 0) + 1)
  return counts
}
