// Putting the caret where the user wants it.
import type { Point } from '../stage/stage'

/** At a point of the window; false when no text of the element is there. */
export function caretAt({ x, y }: Point, within: Element): boolean {
  const place = placeAt(x, y)
  if (!place || !within.contains(place.node)) return false
  getSelection()?.collapse(place.node, place.offset)
  return true
}

/** Browsers have two names for the same question. */
function placeAt(x: number, y: number): { node: Node; offset: number } | undefined {
  if ('caretPositionFromPoint' in document) {
    const found = document.caretPositionFromPoint(x, y)
    return found ? { node: found.offsetNode, offset: found.offset } : undefined
  }
  const range = (document as Document).caretRangeFromPoint(x, y)
  return range ? { node: range.startContainer, offset: range.startOffset } : undefined
}

/**
 * Remembers the caret by its line, a paragraph or a cell, and the letters before it. The answer puts it there in another
 * drawing of the text, or at the nearest end when the text became shorter.
 */
export function rememberCaret(lines: readonly Element[]): (lines: readonly Element[]) => void {
  const { focusNode = null, focusOffset = 0 } = getSelection() ?? {}
  const at = lines.findIndex(line => line.contains(focusNode))
  const home = lines[at]
  if (!home || !focusNode) return () => {}
  const before = document.createRange()
  before.setStart(home, 0)
  before.setEnd(focusNode, focusOffset)
  const letters = before.toString().length
  return drawn => {
    const line = drawn[at] ?? drawn.at(-1)
    if (line) caretBehind(line, drawn[at] ? letters : Number.POSITIVE_INFINITY)
  }
}

function caretBehind(line: Element, letters: number): void {
  // Each cell is a text of its own.
  line.closest<HTMLElement>('[contenteditable="true"]')?.focus({ preventScroll: true })
  const texts = document.createTreeWalker(line, NodeFilter.SHOW_TEXT)
  let left = letters
  for (let text = texts.nextNode() as Text | null; text; text = texts.nextNode() as Text | null) {
    if (left <= text.length) {
      getSelection()?.collapse(text, left)
      return
    }
    left -= text.length
  }
  caretIn(line, 'end')
}

export function caretIn(element: Element, where: 'start' | 'end'): void {
  const selection = getSelection()
  selection?.selectAllChildren(element)
  if (where === 'start') selection?.collapseToStart()
  else selection?.collapseToEnd()
}

/** All the text, from within its first paragraph to within its last: around them would be no place for a caret. */
export function selectParagraphs(region: Element): void {
  const [first, last] = [region.firstElementChild ?? region, region.lastElementChild ?? region]
  getSelection()?.setBaseAndExtent(first, 0, last, last.childNodes.length)
}
