// Font sizes in points. The browser's own command knows only seven sizes, so it marks the text with the
// largest of them and the marks become spans of the wanted size.
import { $$, h } from '../../shell/ui/dom'
import { SIZES } from '../../wordproc/editing/choices'
import type { Editor } from '../../wordproc/editing/editor'
import { anchorEl, inEditor } from '../surface/primitives'
import { format } from '../selection/selected-cells'

const MARKS = 'font[size="7"],span[style*="xxx-large"]'

/** The last size chosen: it also holds for text typed at a bare caret after the choice. */
const chosen = new WeakMap<Editor, number>()

export function setFontSize(editor: Editor, points: number): void {
  editor.restoreSel()
  editor.checkpoint()
  sizeSelection(editor, points)
  editor.changed()
}

/** The same in the middle of a change. */
export function sizeSelection(editor: Editor, points: number): void {
  chosen.set(editor, points)
  format(editor, 'fontSize', '7')
  normalizeFonts(editor)
}

/** Size of the text at the caret, to the half point. */
export function currentSizePt(editor: Editor): number {
  const element = anchorEl(editor)
  if (!element) return editor.settings.fontSize
  return Math.round(Number.parseFloat(getComputedStyle(element).fontSize) * 0.75 * 2) / 2
}

/** The next larger (1) or smaller (-1) size of the list; past its ends in steps of 10 and 1. */
export function nextSize(size: number, direction: 1 | -1): number {
  if (direction > 0) return SIZES.find(next => next > size) ?? size + 10
  return SIZES.findLast(next => next < size) ?? Math.max(1, size - 1)
}

export function stepFont(editor: Editor, direction: 1 | -1): void {
  setFontSize(editor, nextSize(currentSizePt(editor), direction))
}

/**
 * Turns the browser's size marks into spans of the chosen size. Runs at each key press for the paragraph that is
 * typed in.
 */
export function normalizeFonts(editor: Editor, within: Element = editor.root): void {
  const points = chosen.get(editor)
  if (points === undefined) return
  const marks = $$(MARKS, within)
  const selection = getSelection()
  if (!marks.length || !selection || !inEditor(editor, selection.anchorNode)) return
  const { isCollapsed, focusNode, focusOffset } = selection
  const spans = marks.map(mark => sizedSpan(mark, points))
  if (isCollapsed) selection.collapse(focusNode, focusOffset)
  else if (spans.some(span => span.textContent)) selectAll(selection, spans)
  editor.lastRange = selection.getRangeAt(0).cloneRange()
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
