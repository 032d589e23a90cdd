// Where a program keeps its spaces and line breaks as they are typed, they are written out: a document keeps
// them only as signs of their own.
import type { TextPiece } from '../../language/scripts/text-nodes'
import { BLOCKS, CELLS } from '../model/pieces'
import { textRuns } from '../selection/text-runs'

/** A tab is four spaces; of a row of spaces only the last may be where a line breaks. */
export const spelledSpaces = (text: string): string =>
  text.replaceAll('\t', ' '.repeat(4)).replace(/ (?= )/g, '\u00a0')

export function spellOutSpaces(root: HTMLElement): void {
  for (const element of root.querySelectorAll<HTMLElement>('[style*="white-space"]')) {
    if (!element.style.whiteSpace.startsWith('pre')) continue
    for (const text of textsIn(element)) {
      const lines = spelledSpaces(text.data).split(/\r?\n/)
      text.replaceWith(...lines.flatMap((line, index) => (index ? [brIn(element), line] : [line])))
    }
  }
}

const brIn = ({ ownerDocument }: Element) => ownerDocument.createElement('br')

function textsIn(element: HTMLElement): Text[] {
  const walker = element.ownerDocument.createTreeWalker(element, NodeFilter.SHOW_TEXT)
  const texts: Text[] = []
  for (let text = walker.nextNode(); text; text = walker.nextNode()) texts.push(text as Text)
  return texts
}

/**
 * Sees to the spaces on both sides of a place from which text was taken: at the end of a line, at its beginning and beside
 * another space one is seen only when it doesn't break.
 */
export function mendSpaces(place: Range): void {
  const { startContainer: home } = place
  // The spaces before and behind a picture are seen.
  if (home.childNodes[place.startOffset - 1] instanceof HTMLImageElement) return
  const line = (home instanceof Element ? home : home.parentElement)?.closest(`${BLOCKS},${CELLS}`)
  const pieces = textRuns(line ?? home).flat()
  const isBefore = ({ node, start }: TextPiece) => place.comparePoint(node, start) < 0
  const before = pieces.findLast(isBefore)
  const isCut = before?.node === place.startContainer && place.startOffset < before.node.length
  const behind = isCut ? before : pieces.find(piece => !isBefore(piece))
  const left = before && ([before.node, (isCut ? place.startOffset : before.node.length) - 1] as const)
  const right = behind && ([behind.node, isCut ? place.startOffset : 0] as const)
  const signAt = (at: typeof left) => at?.[0].data[at[1]] ?? ' '
  const fix = ([text, at]: readonly [Text, number]) => {
    // In this order a caret behind the space stays there.
    text.insertData(at, '\u00a0')
    text.deleteData(at + 1, 1)
  }
  if (left && signAt(left) === ' ' && signAt(right) === ' ') fix(left)
  else if (right && !left && signAt(right) === ' ') fix(right)
}
