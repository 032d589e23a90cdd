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
 * Remembers what is selected, by its lines, paragraphs or cells, and the letters before its ends. The answer selects it in
 * another drawing of the text, or puts the caret at the nearest end when the text became shorter.
 */
export function rememberCaret(lines: readonly Element[]): (lines: readonly Element[]) => void {
  const { anchorNode = null, anchorOffset = 0, focusNode = null, focusOffset = 0 } = getSelection() ?? {}
  const focus = letterAt(lines, focusNode, focusOffset)
  const anchor = letterAt(lines, anchorNode, anchorOffset)
  if (!focus || !anchor) return () => {}
  return drawn => {
    const [from, to] = [anchor, focus].map(({ line, letters }) => {
      const home = drawn[line] ?? drawn.at(-1)
      return home && behindLetters(home, drawn[line] ? letters : Number.POSITIVE_INFINITY)
    })
    if (!from || !to) return
    // Each cell is a text of its own.
    const [node] = to
    const element = node instanceof Element ? node : node.parentElement
    element?.closest<HTMLElement>('[contenteditable="true"]')?.focus({ preventScroll: true })
    getSelection()?.setBaseAndExtent(...from, ...to)
  }
}

function letterAt(lines: readonly Element[], node: Node | null, offset: number) {
  const line = lines.findIndex(each => each.contains(node))
  const home = lines[line]
  if (!home || !node) return undefined
  const before = document.createRange()
  before.setStart(home, 0)
  before.setEnd(node, offset)
  return { line, letters: before.toString().length }
}

function behindLetters(line: Element, letters: number): [Node, number] {
  const texts = document.createTreeWalker(line, NodeFilter.SHOW_TEXT)
  let left = letters
  let last: Text | undefined
  for (let text = texts.nextNode() as Text | null; text; text = texts.nextNode() as Text | null) {
    if (left <= text.length) return [text, left]
    left -= text.length
    last = text
  }
  return last ? [last, last.length] : [line, 0]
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
