// The reader of the word lists: text of a list → its kind and words, with every line that is wrong named.
// The form is told in README.md beside this file. Used by the build, the tests and tools/tidy-words.js.

export const kinds = [
  'noun',
  'adjective',
  'adverb',
  'verb',
  'pronoun',
  'numeral',
  'name',
  'abbreviation',
  'word',
  'slip',
  'also-russian',
] as const
export type Kind = (typeof kinds)[number]

export const marks = ['drops', 'may-drop', 'hard', 'soft', 'either', 'begins'] as const
export type Mark = (typeof marks)[number]

export interface ListedWord {
  readonly word: string
  /** 0 (hardly ever) to 15 (in every sentence). */
  readonly frequency: number
  readonly marks: readonly Mark[]
  readonly line: number
}

export interface WordList {
  readonly kind: Kind
  /** The list brings along the family names made from its names. */
  readonly families: boolean
  /** The list brings along the words for people and things from its places. */
  readonly places: boolean
  readonly words: readonly ListedWord[]
  readonly problems: readonly string[]
}

const okina = '\u02BB'
const tutuq = '\u02BC'
const usualFrequency = 5

/** Typed apostrophes in their official form: oʻ, gʻ, and the tutuq anywhere else. */
export function officialApostrophes(word: string): string {
  return word
    .replace(/['`´‘’\u02BB\u02BC]/g, tutuq)
    .replace(/([og])\u02BC/gi, `$1${okina}`)
    .normalize('NFC')
}

const letters = /^(?:[abd-vx-z]|ch|\u02BC(?!$|\u02BC)|(?<=[og])\u02BB)+$/

/** What is wrong with the spelling of a listed word, or nothing. */
function spellingProblem(word: string, kind: Kind): string | undefined {
  if (word !== officialApostrophes(word)) return 'has other apostrophes than oʻ, gʻ and ʼ'
  if (!letters.test(word.toLowerCase())) return 'holds something that is no Uzbek letter'
  if (word.length < 2 && kind !== 'word') return 'is a single letter'
  const capital = /^[A-Z]/.test(word)
  if (kind === 'name' || kind === 'abbreviation') return capital ? undefined : 'needs its capital letter'
  return word === word.toLowerCase() ? undefined : 'has a capital letter'
}

/** A word with k or q at its end, and whether it has one syllable only. */
const endsInK = /[kq]$/i
const syllables = (word: string) => word.match(/o\u02BB|[aeiou]/gi)?.length ?? 0

function markProblem(word: string, kind: Kind, mark: Mark): string | undefined {
  if (mark === 'begins') return kind === 'slip' ? undefined : 'is no slip ("begins")'
  if (kind === 'verb' || kind === 'word' || kind === 'slip' || kind === 'also-russian')
    return 'is of a kind that has no marks'
  if (mark === 'drops' || mark === 'may-drop')
    return /[aiu][^aeiou\u02BB\u02BC]\u02BB?$/.test(word) ? undefined : `can't drop a vowel ("${mark}")`
  if (!endsInK.test(word)) return `doesn't end in k or q ("${mark}")`
  if (mark === 'hard' && syllables(word) < 2) return 'is short and needs no "hard"'
  if (mark === 'soft' && syllables(word) > 1) return 'is long and needs no "soft"'
}

const isKind = (text: string): text is Kind => (kinds as readonly string[]).includes(text)
const isMark = (text: string): text is Mark => (marks as readonly string[]).includes(text)

export function readWordList(text: string): WordList {
  const problems: string[] = []
  const words: ListedWord[] = []
  let kind: Kind | undefined
  let frequency = usualFrequency
  let families = false
  let places = false

  const frequencyOf = (field: string) => (/^(\d|1[0-5])$/.test(field) ? Number(field) : undefined)

  text.split('\n').forEach((whole, index) => {
    const line = index + 1
    const content = whole.replace(/#.*/, '').trim()
    if (!content) return
    const setting = /^(\w+):\s*(.*)$/.exec(content)
    if (setting) {
      const [, key, value = ''] = setting
      const given = frequencyOf(value)
      if (words.length > 0) problems.push(`line ${line}: settings stand before the first word`)
      else if (key === 'kind' && isKind(value)) kind = value
      else if (key === 'frequency' && given !== undefined) frequency = given
      else if (key === 'families' && value === 'yes') families = true
      else if (key === 'places' && value === 'yes') places = true
      else problems.push(`line ${line}: "${content}" is no known setting`)
      return
    }
    const [word = '', ...fields] = content.split(/\s+/)
    const wrong = kind ? spellingProblem(word, kind) : 'stands before the line that tells the kind'
    if (wrong) problems.push(`line ${line}: ${word} ${wrong}`)
    let own = frequency
    const ownMarks: Mark[] = []
    for (const field of fields) {
      const given = frequencyOf(field)
      if (given !== undefined) own = given
      else if (isMark(field)) {
        const problem = kind && markProblem(word, kind, field)
        if (problem) problems.push(`line ${line}: ${word} ${problem}`)
        ownMarks.push(field)
      } else problems.push(`line ${line}: ${word} has the unknown mark "${field}"`)
    }
    words.push({ word, frequency: own, marks: ownMarks, line })
  })
  if (!kind) problems.push('the line "kind:" is missing')
  return { kind: kind ?? 'noun', families, places, words, problems }
}

/** The order of a list: by code units, capitals as small letters. */
export function listOrder(a: string, b: string): number {
  const [x, y] = [a.toLowerCase(), b.toLowerCase()]
  return x < y ? -1 : x > y ? 1 : 0
}

/**
 * The text of a list with official apostrophes, sorted, each word once and without the words of `taken`.
 * Comments in the head stay where they are; one at the end of a line stays with its word.
 */
export function tidyWordList(text: string, taken: ReadonlySet<string>): string {
  const lines = text.split('\n').map(line => line.trim())
  const first = lines.findIndex(line => line !== '' && !/^(#|\w+:)/.test(line))
  if (first < 0) return text
  const byWord = new Map<string, string>()
  for (const line of lines.slice(first).filter(Boolean)) {
    const [typed = '', ...rest] = line.split(/\s+/)
    const word = officialApostrophes(typed)
    const before = byWord.get(word)
    // Of two lines for one word, the one that says more is kept.
    if (!taken.has(word) && (before === undefined || before === word))
      byWord.set(word, [word, ...rest].join(' '))
  }
  const head = lines.slice(0, first).join('\n').trimEnd()
  const sorted = [...byWord].sort(([a], [b]) => listOrder(a, b)).map(([, line]) => line)
  return `${head}\n\n${sorted.join('\n')}\n`
}
