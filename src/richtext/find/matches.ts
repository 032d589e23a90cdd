// The matches of a search in the document, and their replacement. A match lies in one text node.

import { isCommentStore, textRuns } from '../selection/text-runs'
import type { TextSurface } from '../surface/text-surface'

export interface Match {
  node: Text
  /** All of the node's text when it was searched. */
  text: string
  start: number
  end: number
  /** What was found and its groups, as the pattern gave them. */
  found: readonly string[]
}

/** In reading order; hidden comments aren't searched. */
export function findMatches({ root }: TextSurface, search: (text: string) => RegExpExecArray[]): Match[] {
  // Editing leaves texts in pieces that nobody sees.
  root.normalize()
  return [...root.childNodes]
    .filter(block => !isCommentStore(block))
    .flatMap(block => textRuns(block).flat())
    .map(({ node }) => ({ node, text: node.data }))
    .flatMap(({ node, text }) =>
      search(text).map(found => ({
        node,
        text,
        start: found.index,
        end: found.index + found[0].length,
        found,
      })),
    )
}

/** How many matches begin before the place; by halves, because places are slow to compare. */
export function countBefore(matches: readonly Match[], place: Range): number {
  let [low, high] = [0, matches.length]
  while (low < high) {
    const middle = (low + high) >> 1
    const match = matches[middle]
    if (match && place.comparePoint(match.node, match.start) < 0) low = middle + 1
    else high = middle
  }
  return low
}

export function rangeOf({ node, start, end }: Match): Range {
  const range = document.createRange()
  range.setStart(node, start)
  range.setEnd(node, end)
  return range
}

/** Replaces matches, each text node in one go. */
export function replaceMatches(matches: readonly Match[], textFor: (match: Match) => string): void {
  const texts = new Map<Text, { done: number; text: string }>()
  for (const match of matches) {
    const { done, text } = texts.get(match.node) ?? { done: 0, text: '' }
    const between = match.node.data.slice(done, match.start)
    texts.set(match.node, { done: match.end, text: text + between + textFor(match) })
  }
  for (const [node, { done, text }] of texts) {
    const whole = text + node.data.slice(done)
    if (whole !== node.data) node.data = whole
  }
}
