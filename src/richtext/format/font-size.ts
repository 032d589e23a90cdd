// Font sizes in points. The browser's own command knows only seven sizes, so it marks the text with the
// largest of them and the marks become spans of the wanted size.
import { $$, h } from '../../shell/ui/dom'
import { format } from '../selection/selected-cells'
import { anchorEl, inEditor } from '../surface/primitives'
import type { TextSurface } from '../surface/text-surface'

const MARKS = 'font[size="7"],span[style*="xxx-large"]'

/** Font sizes in points; growing and shrinking step through them. */
export const SIZES = [8, 9, 10, 10.5, 11, 12, 14, 16, 18, 20, 22, 24, 26, 28, 36, 48, 72] as const

/** The last size chosen: it also holds for text typed at a bare caret after the choice. */
const chosen = new WeakMap<TextSurface, number>()

export function setFontSize(surface: TextSurface, points: number): void {
  surface.restoreSel()
  surface.checkpoint()
  sizeSelection(surface, points)
  surface.changed()
}

/** The same in the middle of a change. */
export function sizeSelection(surface: TextSurface, points: number): void {
  chosen.set(surface, points)
  format(surface, 'fontSize', '7')
  normalizeFonts(surface)
}

/** Size of the text at the caret, to the half point. */
export function currentSizePt(surface: TextSurface): number {
  const { fontSize } = getComputedStyle(anchorEl(surface) ?? surface.root)
  return Math.round(Number.parseFloat(fontSize) * 0.75 * 2) / 2
}

/** The next larger (1) or smaller (-1) size of the list; past its ends in steps of 10 and 1. */
export function nextSize(size: number, direction: 1 | -1): number {
  if (direction > 0) return SIZES.find(next => next > size) ?? size + 10
  return SIZES.findLast(next => next < size) ?? Math.max(1, size - 1)
}

export function stepFont(surface: TextSurface, direction: 1 | -1): void {
  setFontSize(surface, nextSize(currentSizePt(surface), direction))
}

/**
 * Turns the browser's size marks into spans of the chosen size. Runs at each key press for the paragraph that is
 * typed in.
 */
export function normalizeFonts(surface: TextSurface, within: Element = surface.root): void {
  const points = chosen.get(surface)
  if (points === undefined) return
  const marks = $$(MARKS, within)
  const selection = getSelection()
  if (!marks.length || !selection || !inEditor(surface, selection.anchorNode)) return
  const { isCollapsed, focusNode, focusOffset } = selection
  const spans = marks.map(mark => sizedSpan(mark, points))
  if (isCollapsed) selection.collapse(focusNode, focusOffset)
  else if (spans.some(span => span.textContent)) selectAll(selection, spans)
  surface.lastRange = selection.getRangeAt(0).cloneRange()
}

function sizedSpan(mark: HTMLElement, points: number): HTMLElement {
  const span = h('span', { style: { fontSize: `${points}pt` } })
  span.style.fontFamily = mark.getAttribute('face') ?? mark.style.fontFamily
  span.style.color = mark.getAttribute('color') ?? mark.style.color
  span.append(...mark.childNodes)
  for (const inner of $$('[style*="font-size"]', span)) inner.style.fontSize = ''
  mark.replaceWith(span)
  return span
}

function selectAll(selection: Selection, spans: readonly HTMLElement[]): void {
  const [first, last] = [spans[0], spans.at(-1)]
  if (first && last) selection.setBaseAndExtent(first, 0, last, last.childNodes.length)
}
