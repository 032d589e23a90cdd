// A caret stands in a line of text. The browser also puts it between blocks: after a press beside or below a line, and
// before a table. There it is moved into the line that is meant. Out of a tab or the mark of a note, into which some
// browsers put it, it goes beside them.
import { blockIn, caretInside, isInNotes, isLine, lineOf, nextInLine, roomOf } from '../model/lines'
import { BLOCK_SEL, CELLS, isBlock, LISTS, TABLE_PARTS } from '../model/pieces'
import { caretAt, select } from '../selection/select'
import { isFollowed, selectLine } from '../selection/whole-line'
import type { TextSurface } from '../surface/text-surface'
import { pressedBelow } from './below-table'
import { behindPressed, beyond, pieceAround } from './pieces'

export function startCaretPlaces(surface: TextSurface): void {
  const { root, signal } = surface
  let before: Range | null = null
  let timer = 0
  let put: (() => void) | undefined
  const forget = () => {
    clearTimeout(timer)
    put = undefined
  }
  const putNow = () => {
    put?.()
    forget()
  }

  root.addEventListener(
    'mousedown',
    ({ button, detail, target, clientX: x, clientY: y, shiftKey }) => {
      const whole = button === 0 && detail === 3 && target instanceof Element && wholeLine(surface, target)
      if (whole) {
        put = () => selectLine(surface, whole)
        timer = window.setTimeout(putNow)
        return
      }
      if (button === 0 && detail === 2) {
        put = () => leaveLineEnd(root)
        timer = window.setTimeout(putNow)
        return
      }
      const place =
        button === 0 && detail < 2 && target instanceof HTMLElement ? pressedPlace(root, target, x, y) : null
      if (!place) return
      // The browser sets its caret first; a selection that is dragged from here then begins at this one.
      put = () => {
        const selection = getSelection()
        if (!selection || !root.contains(selection.anchorNode)) return
        if (shiftKey) selection.extend(place.startContainer, place.startOffset)
        else selection.collapse(place.startContainer, place.startOffset)
      }
      timer = window.setTimeout(putNow)
    },
    { signal },
  )
  // A quick key comes before the timer. Who types without keys has his caret already.
  root.addEventListener('keydown', putNow, { signal, capture: true })
  root.addEventListener('beforeinput', forget, { signal })
  document.addEventListener(
    'selectionchange',
    () => {
      const selection = getSelection()
      if (!selection?.rangeCount || !root.contains(selection.anchorNode)) return
      settleCaret(surface, before)
      before = selection.getRangeAt(0).cloneRange()
    },
    { signal },
  )
}

/**
 * Three clicks select a paragraph with its end. Some browsers stop at its line breaks and at what they can't edit, such as
 * the mark of a note, and at the end of the last one; null leaves all others to them.
 */
function wholeLine(surface: TextSurface, target: Element): Element | null {
  const block = blockIn(roomOf(surface.root, target), target)
  const stops = block?.querySelector('br,span[contenteditable],sup[contenteditable]')
  return block && isLine(block) && (stops || !isFollowed(surface, block)) ? block : null
}

/**
 * Two clicks beside a line select what ends it in some browsers. Nobody sees that, and the next letter would join the line
 * with the one below.
 */
function leaveLineEnd(root: HTMLElement): void {
  const selection = getSelection()
  if (!selection || !root.contains(selection.anchorNode) || !/^[\n\t]+$/.test(`${selection}`)) return
  selection.collapseToStart()
}

/** Where a press puts the caret; null leaves it to the browser. */
function pressedPlace(root: HTMLElement, target: HTMLElement, x: number, y: number): Range | null {
  const line = target.closest<HTMLElement>(`${BLOCK_SEL},${CELLS}`)
  if (line?.isContentEditable && root.contains(line) && holdsLine(line)) return behindPressed(line, x, y)
  if (holdsLine(target) || !target.isContentEditable) return null
  return (target === root && pressedBelow(root, y)) || nearestPlace(root, target, x, y)
}

/** Text is written directly in it. */
const holdsLine = (element: Element): boolean =>
  !element.matches(`${LISTS},table,tbody,thead,tr`) &&
  (lineOf(element).length > 0 || ![...element.childNodes].some(isBlock)) &&
  (element.matches(`${BLOCK_SEL},${CELLS}`) || !element.matches('.page,[contenteditable]'))

/** Moves a caret that stands between blocks. `from` is where it was before. */
export function settleCaret(surface: TextSurface, from: Range | null = null): void {
  const selection = getSelection()
  if (!selection?.isCollapsed || !surface.root.contains(selection.anchorNode)) return
  const caret = selection.getRangeAt(0)
  const piece = pieceAround(caret.startContainer)
  const line = piece ? besidePiece(piece) : lineBeside(caret, from)
  if (line) select(surface, line)
}

/** Behind a piece that ends its line, before any other. */
function besidePiece(piece: HTMLElement): Range {
  const next = nextInLine(piece)
  return caretAt(...beyond(piece, next !== null && !(next instanceof HTMLBRElement)))
}

/** The line for a caret between blocks: the next one in the direction in which the caret goes. */
function lineBeside(caret: Range, from: Range | null): Range | null {
  const { startContainer: home, startOffset: at } = caret
  if (home instanceof Text) return null
  const inTable =
    home instanceof Element && home.matches(`table,${TABLE_PARTS}`) && !home.matches(`${CELLS},caption`)
  if (inTable) return edgeOf(home.closest('table') ?? home, at > 0)
  const last = home.childNodes[at - 1]
  if (!isBlock(home.childNodes[at]) && !isBlock(last)) return null
  const back =
    from !== null &&
    !isInNotes(from.startContainer) &&
    from.compareBoundaryPoints(Range.START_TO_START, caret) > 0
  const before = firstLine([...home.childNodes].slice(0, at).reverse(), true)
  const behind = firstLine([...home.childNodes].slice(at), false)
  if (back && before) return before
  // Behind a table that ends the text a new line may begin.
  return behind ?? (last instanceof HTMLTableElement ? null : before)
}

function firstLine(nodes: readonly Node[], atEnd: boolean): Range | null {
  for (const node of nodes) {
    const line = isBlock(node) && edgeOf(node, atEnd)
    if (line) return line
  }
  return null
}

/** The first or last line of a block, in a table that of its first or last cell. */
function edgeOf(block: Element, atEnd: boolean): Range | null {
  if (block.matches('hr') || (block instanceof HTMLElement && !block.isContentEditable)) return null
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
