// The matches of a search in a text. Formatting may cut a match into several text nodes.
import type { TextPiece } from '../../language/scripts/text-nodes'
import { replaceText } from '../input/put-text'
import { isCommentStore, piecesBetween, textOf, textRuns, withoutDeleted } from '../selection/text-runs'
import type { TextSurface } from '../surface/text-surface'

export interface Match {
  pieces: readonly TextPiece[]
  text: string
  /** What was found and its groups, as the pattern gave them. */
  found: readonly string[]
}

/** In reading order; hidden comments aren't searched, nor is text that is marked as deleted. */
export function findMatches({ root }: TextSurface, search: (text: string) => RegExpExecArray[]): Match[] {
  return [...root.childNodes]
    .filter(block => !isCommentStore(block))
    .flatMap(block => textRuns(block))
    .map(withoutDeleted)
    .flatMap(run =>
      search(run.map(textOf).join('')).map(found => {
        const pieces = piecesBetween(run, found.index, found.index + found[0].length)
        return { pieces, text: pieces.map(textOf).join(''), found }
      }),
    )
}

/** The text was changed since it was searched. */
export const isOutdated = ({ pieces, text }: Match): boolean =>
  pieces.some(({ node }) => !node.isConnected) || pieces.map(textOf).join('') !== text

/** How many matches begin before the place; by halves, because places are slow to compare. */
export function countBefore(matches: readonly Match[], place: Range): number {
  let [low, high] = [0, matches.length]
  while (low < high) {
    const middle = (low + high) >> 1
    const first = matches[middle]?.pieces[0]
    if (first && place.comparePoint(first.node, first.start) < 0) low = middle + 1
    else high = middle
  }
  return low
}

/** Replaces matches, from the last to the first: so the places of earlier ones in the same text still hold. */
export function replaceMatches(
  surface: TextSurface,
  matches: readonly Match[],
  textFor: (match: Match) => string,
): void {
  for (const match of [...matches].reverse()) {
    const text = textFor(match)
    if (text !== match.text) replaceText(surface, match.pieces, text)
  }
}
