// Which parts of a text are in another language: these keep their letters when everything around them changes its script,
// and have no mistakes for the spell check. Sentences are judged by their words. What is too short to tell goes with what
// stands around it, and is Uzbek where that doesn't agree.
import { atOnce } from '../../shell/base/breath'
import type { Stretch } from '../scripts/addresses'
import { keptIn } from '../scripts/kept-text'
import { type Evidence, evidenceOf, isSlip } from './evidence'

export interface PlacedText {
  readonly text: string
  /** The rows of texts in which it stands, by names of the caller's, the closest first: a column, a line. */
  readonly near?: readonly string[]
}

/** A sentence that was judged; of its insides only those are left that are clearly in another language. */
interface Piece extends Sentence {
  readonly isForeign: boolean | undefined
}

/** From these sums of evidence on a text is clearly foreign or Uzbek. */
const FOREIGN = 1.3
const FOREIGN_EACH = 0.35
const UZBEK = -0.7
/** So many words that nobody knows are no slips. */
const MANY = 3
const MORE_FOR_UZBEK = 1.5

/** Behind these the language may change: the end of a sentence or line, a colon, a stroke between two names of a thing. */
const borders =
  /(?<!(?:^|[^\p{L}])(?:\p{L}|[Уу]л|[Оо]бл|[Тт]ел|[Рр]уб|коп|[Сс]тр|им|др|пр|гр|Mrs?|Dr|[Nn]o|[Tt]el))[.!?…]+["»”’)]*\s+(?=[^\p{Ll}\s])|[\n\t\v]+|[:;]\s+|\s[/|•]\s+|(?<=\p{L}{3})\/(?=\p{L}{3})/gu
/** Words of any language: the spell check knows only letters of Uzbek ones. */
const anyWord = /\p{L}[\p{L}\p{M}'`\u2018\u2019\u02BB\u02BC]*/gu
const closingQuote = /(?<![og])['`\u2018\u2019\u02BB\u02BC]+$/i
const inside = /«[^«»]+»|“[^“”]+”|"[^"]+"|\([^()]+\)/g

/** A single letter is mostly an initial or a sign: A. Karimov, а) …, 5-В. */
const isWord = (word: string, text: string, at: number): boolean =>
  word.length > 1 ||
  /[ўқғҳ]/i.test(word) ||
  (/^(?:|\s)$/.test(text.charAt(at - 1)) && /^\p{Ll}\s/u.test(text.slice(at, at + 2)))

const wordsOf = (text: string): string[] =>
  [...text.matchAll(anyWord)].flatMap(({ 0: word, index }) =>
    isWord(word, text, index) ? word.replace(closingQuote, '') : [],
  )

/** Whether these words of one sentence are in another language; undefined where they don't tell. */
export function isForeignSentence(sentence: readonly string[]): boolean | undefined {
  // Among Cyrillic words Latin ones are names.
  const cyrillic = sentence.filter(word => /[\u0400-\u04FF]/.test(word))
  const telling = 4 * cyrillic.length >= sentence.length ? cyrillic : sentence
  const words = telling.map(word => ({ word, ...evidenceOf(word) }))
  const isForeign = verdict(words)
  if (!isForeign || verdict(words.filter(({ isStrange }) => !isStrange))) return isForeign
  // Only words that nobody knows speak for another language: they may as well be misspelt.
  const rest = words.filter(({ word, isStrange }) => !isStrange || !isSlip(word))
  return rest.filter(({ isStrange }) => isStrange).length < MANY ? undefined : verdict(rest)
}

/** Whether words are those of another language; undefined where they don't tell. */
export function verdict(words: readonly Evidence[]): boolean | undefined {
  // A sentence may be full of foreign words and still be Uzbek by its endings.
  const sum = (some: readonly Evidence[]) => some.reduce((total, { weight }) => total + weight, 0)
  const uzbek = MORE_FOR_UZBEK * sum(words.filter(({ weight }) => weight < 0))
  const all = uzbek + sum(words.filter(({ weight }) => weight > 0))
  if (all >= Math.max(FOREIGN, FOREIGN_EACH * words.length)) return true
  return uzbek <= UZBEK ? false : undefined
}

function pieceOf(text: string, { start, end, insides }: Sentence): Piece {
  const around = wordsOf(withoutInsides(text, { start, end, insides }))
  const foreign = insides.filter(([from, to]) => {
    const words = wordsOf(text.slice(from, to))
    // The name of a firm or a book turns with its sentence.
    const isName = text.charAt(from - 1) !== '(' && words.length < 3 && around.length > 0
    return !isName && isForeignSentence(words)
  })
  return { start, end, isForeign: isForeignSentence(around), insides: foreign }
}

const withoutInsides = (text: string, { start, end, insides }: Sentence): string =>
  [...insides, [end, end] as const].map(([to], at) => text.slice(insides[at - 1]?.[1] ?? start, to)).join(' ')

/** A stretch of text in one language, with what is quoted or put in brackets in it. */
export interface Sentence {
  readonly start: number
  readonly end: number
  readonly insides: readonly Stretch[]
}

/** Cuts a part of a text behind each border. */
function cut(text: string, [from, to]: Stretch, borders: RegExp): Sentence[] {
  const borderEnds = [...text.slice(from, to).matchAll(borders)].map(
    ({ 0: border, index }) => from + index + border.length,
  )
  const ends = [...borderEnds.filter(end => end < to), to]
  return ends.map((end, at) => {
    const start = ends[at - 1] ?? from
    const insides = [...text.slice(start, end).matchAll(inside)].map(
      ({ 0: part, index }): Stretch => [start + index + 1, start + index + part.length - 1],
    )
    return { start, end, insides }
  })
}

/** A dash between a word and its meaning, and the comma before the next pair: mother — ona, father — ota. */
const dash = /\s[-–—]\s+$/
const pairBorders = /\s[-–—]\s+|[,;]\s+(?=[^,;–—]{1,40}\s[-–—]\s)/g

export function sentencesIn(text: string): Sentence[] {
  if (!/\p{L}/u.test(text)) return []
  return cut(text, [0, text.length], borders).flatMap(sentence => {
    const pairs = cut(text, [sentence.start, sentence.end], pairBorders)
    if (pairs.length < 2) return [sentence]
    const languages = pairs.map(({ start, end }) => isForeignSentence(wordsOf(text.slice(start, end))))
    return languages.includes(true) && languages.includes(false) ? pairs : [sentence]
  })
}

/** Addresses and codes are no words of any language. */
function piecesOf(text: string): Piece[] {
  const plain = keptIn(text).reduce(
    (rest, [start, end]) => rest.slice(0, start) + ' '.repeat(end - start) + rest.slice(end),
    text,
  )
  const pieces = sentencesIn(text).map(sentence => pieceOf(plain, sentence))
  const endsWith = (piece: Piece | undefined, end: RegExp) =>
    piece !== undefined && end.test(text.slice(piece.start, piece.end))
  return pieces.map((piece, at) => {
    if (piece.isForeign !== undefined) return piece
    const [before, after] = [pieces[at - 1], pieces[at + 1]]
    // A label goes with what it announces.
    if (endsWith(piece, /:\s*$/)) return { ...piece, isForeign: after?.isForeign }
    // A word and its meaning are in two languages.
    const other = endsWith(piece, dash) ? after : endsWith(before, dash) ? before : undefined
    return { ...piece, isForeign: other?.isForeign === undefined ? undefined : !other.isForeign }
  })
}

const stretchesOf = ({ start, end, insides }: Piece, isForeign: boolean): readonly Stretch[] =>
  isForeign ? [[start, end]] : insides

/** Where texts that stand together are in another language. */
export const foreignParts = (texts: readonly PlacedText[]): Stretch[][] => atOnce(findForeignParts(texts))

/** The same in steps: a long text has many words to look up. */
export function* findForeignParts(texts: readonly PlacedText[]): Generator<void, Stretch[][]> {
  const pieces: Piece[][] = []
  for (const { text } of texts) {
    pieces.push(piecesOf(text))
    yield
  }
  const rowsOf = ({ near = [] }: PlacedText) => [...near, '']
  const rows = new Map<string, Piece[]>()
  for (const [at, text] of texts.entries())
    for (const name of rowsOf(text)) {
      const row = rows.get(name) ?? []
      rows.set(name, row)
      row.push(...(pieces[at] ?? []))
    }
  const neighbours = new Map([...rows].map(([name, row]) => [name, byNeighbours(row)]))
  return texts.map((text, at) => {
    const own = pieces[at] ?? []
    const rows = [byNeighbours(own), ...rowsOf(text).map(name => neighbours.get(name))]
    return own.flatMap(piece => {
      const answers = rows.map(row => row?.get(piece))
      return stretchesOf(piece, piece.isForeign ?? answers.find(answer => answer !== undefined) ?? false)
    })
  })
}

/** What the nearest clear pieces of a row before and behind say of those that don't tell by themselves. */
function byNeighbours(row: readonly Piece[]): Map<Piece, boolean> {
  const answers = new Map<Piece, boolean>()
  const pass = (pieces: readonly Piece[]) => {
    let last: boolean | undefined
    for (const piece of pieces)
      if (piece.isForeign !== undefined) last = piece.isForeign
      else if (last !== undefined) answers.set(piece, last && (answers.get(piece) ?? true))
  }
  pass(row)
  pass(row.toReversed())
  return answers
}
