// The text of a page in the form in which it is searched: small letters, one apostrophe for all that Uzbek writes, one
// space for any gap. Each sign knows where it stands in the file's own pieces of text.
import type { TextContent, TextItem } from '../lib/engine'

export interface PageText {
  /** What is searched. */
  text: string
  /** The same signs as they are written. */
  written: string
  /** For each sign the piece it belongs to × 65536 + its place there; -1 for a space that no piece has. */
  places: Int32Array
}

const PIECE = 65_536

/** Both the page and the wanted text go through this, sign by sign. */
function searchable(sign: string): string {
  if (/[ʻʼ‘’`´'ʹ]/.test(sign)) return "'"
  if (/\s/.test(sign)) return ' '
  const small = sign.toLocaleLowerCase()
  return small.length === 1 ? small : (small[0] ?? sign)
}

/** The same sign by sign: what is found keeps its place. */
export const searchableSigns = (text: string): string =>
  Array.from({ length: text.length }, (_, i) => searchable(text.charAt(i))).join('')

export const searchableQuery = (query: string): string => searchableSigns(query).replace(/ +/g, ' ').trim()

export function pageTextOf({ items }: Pick<TextContent, 'items'>): PageText {
  const pieces = items.filter((item): item is TextItem => 'str' in item)
  const signs: string[] = []
  const written: string[] = []
  const places: number[] = []
  const add = (sign: string, original: string, place: number) => {
    if (sign === ' ' && (signs.at(-1) ?? ' ') === ' ') return
    signs.push(sign)
    written.push(sign === ' ' ? ' ' : original)
    places.push(place)
  }
  for (const [index, { str, hasEOL }] of pieces.entries()) {
    for (let i = 0; i < str.length && i < PIECE; i++)
      add(searchable(str.charAt(i)), str.charAt(i), index * PIECE + i)
    // Within a line the pieces follow one another as they are seen: a word may change its font for one sign.
    if (hasEOL) add(' ', ' ', -1)
  }
  return { text: signs.join(''), written: written.join(''), places: Int32Array.from(places) }
}

/** Every place where the query begins, also where finds overlap. */
export function findAll({ text }: PageText, query: string): number[] {
  const found: number[] = []
  for (let at = text.indexOf(query); at >= 0; at = text.indexOf(query, at + 1)) found.push(at)
  return found
}

export interface PieceRange {
  piece: number
  from: number
  /** Behind the last sign. */
  to: number
}

/** The parts of the file's pieces that a stretch of the text covers. */
export function piecesOf({ places }: PageText, from: number, to: number): PieceRange[] {
  const ranges: PieceRange[] = []
  for (const place of places.subarray(from, to)) {
    if (place < 0) continue
    const [piece, at] = [Math.floor(place / PIECE), place % PIECE]
    const last = ranges.at(-1)
    if (last?.piece === piece) last.to = at + 1
    else ranges.push({ piece, from: at, to: at + 1 })
  }
  return ranges
}
