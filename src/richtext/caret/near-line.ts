// A caret stands in a line of text. The browser also puts it between blocks: after a press beside or below a line, and
// before a table. There it is moved into the line that is meant.
import { caretInside, lineOf } from '../input/lines'
import { select } from '../input/remove-range'
import { BLOCK_SEL, CELLS, isBlock, LISTS } from '../model/pieces'
import type { TextSurface } from '../surface/text-surface'

export function startCaretPlaces(surface: TextSurface): void {
  const { root, signal } = surface
  let before: Range | null = null
  let waiting = 0

  root.addEventListener(
    'mousedown',
    ({ button, detail, target, clientX: x, clientY: y, shiftKey }) => {
      if (
        button !== 0 ||
        detail > 1 ||
        !(target instanceof HTMLElement) ||
        holdsLine(target) ||
        !target.isContentEditable
      )
        return
      const place = nearestPlace(root, target, x, y)
      if (!place) return
      // The browser sets its caret first; a selection that is dragged from here then begins at this one. Whoever types
      // sooner has his caret already.
      waiting = window.setTimeout(() => {
        const selection = getSelection()
        if (!selection || !root.contains(selection.anchorNode)) return
        if (shiftKey) selection.extend(place.startContainer, place.startOffset)
        else selection.collapse(place.startContainer, place.startOffset)
      })
    },
    { signal },
  )
  root.addEventListener('beforeinput', () => clearTimeout(waiting), { signal })
  document.addEventListener(
    'selectionchange',
    () => {
      const selection = getSelection()
      if (!selection?.isCollapsed || !selection.anchorNode || !root.contains(selection.anchorNode)) return
      const caret = selection.getRangeAt(0)
      const line = lineBeside(caret, before)
      if (line) select(surface, line)
      before = (line ?? caret).cloneRange()
    },
    { signal },
  )
}

/** Text is written directly in it. */
const holdsLine = (element: Element): boolean =>
  !element.matches(`${LISTS},table,tbody,thead,tr`) &&
  (lineOf(element).length > 0 || ![...element.childNodes].some(isBlock)) &&
  (element.matches(`${BLOCK_SEL},${CELLS}`) || !element.matches('.page,[contenteditable]'))

/** The line for a caret between blocks: the next one, unless the caret has just come from there. */
function lineBeside({ startContainer: home, startOffset: at }: Range, from: Range | null): Range | null {
  if (home instanceof Text) return null
  const [last, next] = [home.childNodes[at - 1], home.childNodes[at]]
  if (!isBlock(next) && !isBlock(last)) return null
  const camefrom = from !== null && isBlock(next) && next.contains(from.startContainer)
  const [first, second] = camefrom ? [last, next] : [next, last]
  if (isBlock(first)) return edgeOf(first, first === last)
  return isBlock(second) && !second.matches('table') ? edgeOf(second, second === last) : null
}

/** The first or last line of a block, in a table that of its first or last cell. */
function edgeOf(block: Element, atEnd: boolean): Range | null {
  if (block instanceof HTMLElement && !block.isContentEditable) return null
  const cells = block.matches('table') ? [...block.querySelectorAll(CELLS)] : []
  return caretInside((atEnd ? cells.at(-1) : cells[0]) ?? block, atEnd)
}

/** The place in the text nearest to a point of the window that hits no line. */
function nearestPlace(root: HTMLElement, target: Element, x: number, y: number): Range | null {
  let home = target
  for (let next = nearestChild(home, x, y); next; next = nearestChild(home, x, y)) home = next
  if (home === target || !root.contains(home)) return null
  return placeIn(home, x, y)
}

/** The place in a cell or a block that is nearest to a point of the window. */
export function placeIn(home: Element, x: number, y: number): Range {
  const box = home.getBoundingClientRect()
  const content = document.createRange()
  content.selectNodeContents(home)
  const lines = [...content.getClientRects()]
  const inside = (value: number, from = value, to = value) => Math.max(from + 1, Math.min(value, to - 1))
  const place = document.caretRangeFromPoint?.(
    inside(x, box.left, box.right),
    inside(y, lines[0]?.top, lines.at(-1)?.bottom),
  )
  return place && home.contains(place.startContainer) ? place : caretInside(home, y > box.top)
}

function nearestChild(home: Element, x: number, y: number): Element | null {
  let [nearest, distance]: [Element | null, number] = [null, Number.POSITIVE_INFINITY]
  for (const child of home.children) {
    const { left, right, top, bottom, height } = child.getBoundingClientRect()
    if (!height || !isPlace(child)) continue
    const aside = child.matches(CELLS) ? Math.max(left - x, 0, x - right) : 0
    const far = Math.max(top - y, 0, y - bottom) + aside
    if (far < distance) [nearest, distance] = [child, far]
  }
  return nearest
}

const isPlace = (element: Element): boolean =>
  element.matches(`${BLOCK_SEL},${LISTS},table,tbody,thead,tfoot,tr,${CELLS}`) &&
  element instanceof HTMLElement &&
  element.isContentEditable
