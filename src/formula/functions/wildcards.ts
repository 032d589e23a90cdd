// Patterns with "*" (any run of characters), "?" (one character) and "~" (the next character as it is).
// Letters match in either case. The pattern is cut at its stars and each piece searched once from left to
// right, so no pattern can make a search run long.
import { comparable } from '../compare'

/** What stands between two stars; `gaps` are the places of "?". */
interface Piece {
  text: string
  gaps: ReadonlySet<number>
}

export const hasWildcards = (text: string): boolean => /[*?~]/.test(text)

/** The text as comparisons see it, with every character in its place. */
export function folded(text: string): string {
  const same = comparable(text)
  if (same.length === text.length) return same
  return Array.from({ length: text.length }, (_, i) => {
    const unit = text.charAt(i).toLowerCase()
    return unit.length === 1 ? unit : text.charAt(i)
  }).join('')
}

function pieces(pattern: string): Piece[] {
  const found: Piece[] = []
  let text = ''
  let gaps = new Set<number>()
  for (let i = 0; i < pattern.length; i++) {
    const sign = pattern.charAt(i)
    if (sign === '*') {
      found.push({ text, gaps })
      text = ''
      gaps = new Set()
      continue
    }
    if (sign === '?') gaps.add(text.length)
    text += sign === '~' && i + 1 < pattern.length ? pattern.charAt(++i) : sign
  }
  found.push({ text, gaps })
  return found.map(piece => ({ text: folded(piece.text), gaps: piece.gaps }))
}

function standsAt(piece: Piece, text: string, at: number): boolean {
  if (at < 0 || at + piece.text.length > text.length) return false
  if (piece.gaps.size === 0) return text.startsWith(piece.text, at)
  for (let i = 0; i < piece.text.length; i++)
    if (!piece.gaps.has(i) && text[at + i] !== piece.text[i]) return false
  return true
}

function find(piece: Piece, text: string, from: number): number {
  if (piece.gaps.size === 0) return text.indexOf(piece.text, from)
  for (let at = from; at + piece.text.length <= text.length; at++) if (standsAt(piece, text, at)) return at
  return -1
}

/** Where the pieces stand one after another from `from` on: the place of the first and the end of the last. */
function findAll(list: readonly Piece[], text: string, from: number): [start: number, end: number] | null {
  let start = -1
  let end = from
  for (const piece of list) {
    const at = find(piece, text, end)
    if (at < 0) return null
    if (start < 0) start = at
    end = at + piece.text.length
  }
  return [start < 0 ? from : start, end]
}

/** A test whether the whole of a text matches the pattern. */
export function wildcardTest(pattern: string): (text: string) => boolean {
  const matches = foldedTest(pattern)
  return text => matches(folded(text))
}

/** The same for texts that are `folded` already. */
export function foldedTest(pattern: string): (text: string) => boolean {
  const [head, ...rest] = pieces(pattern)
  const tail = rest.pop()
  return subject => {
    if (!head || !standsAt(head, subject, 0)) return false
    if (!tail) return head.text.length === subject.length
    const middle = findAll(rest, subject, head.text.length)
    const last = subject.length - tail.text.length
    return middle !== null && middle[1] <= last && standsAt(tail, subject, last)
  }
}

/** The longest text that everything contains which matches the pattern; empty when it has no letters. */
export function certainPart(pattern: string): string {
  let longest = ''
  for (const { text, gaps } of pieces(pattern)) {
    let start = 0
    for (const end of [...gaps, text.length]) {
      if (end - start > longest.length) longest = text.slice(start, end)
      start = end + 1
    }
  }
  return longest
}

/** Where the first match begins at or after `from`, or -1. */
export const wildcardSearch = (pattern: string, text: string, from = 0): number =>
  findAll(pieces(pattern), folded(text), from)?.[0] ?? -1
