// Font sizes in points.
import { $$, h } from '../../shell/ui/dom'
import { anchorEl } from '../surface/primitives'
import type { TextSurface } from '../surface/text-surface'
import { dressSelected, format } from './letters'

/** Font sizes in points; growing and shrinking step through them. */
export const SIZES = [8, 9, 10, 10.5, 11, 12, 14, 16, 18, 20, 22, 24, 26, 28, 36, 48, 72] as const

export function setFontSize(surface: TextSurface, points: number): void {
  change(surface, () => points)
}

/** Makes each size one step larger or smaller. */
export function stepFont(surface: TextSurface, direction: 1 | -1): void {
  change(surface, size => nextSize(size, direction))
}

/** Size of the text at the caret, to the half point. */
export const currentSizePt = (surface: TextSurface): number => sizeOf(anchorEl(surface) ?? surface.root)

/** The next larger (1) or smaller (-1) size of the list; past its ends in steps of 10 and 1. */
export function nextSize(size: number, direction: 1 | -1): number {
  if (direction > 0) return SIZES.find(next => next > size) ?? size + 10
  return SIZES.findLast(next => next < size) ?? Math.max(1, size - 1)
}

function change(surface: TextSurface, sizeFor: (size: number) => number): void {
  surface.restoreSel()
  surface.checkpoint()
  if (getSelection()?.isCollapsed) chooseNext(surface, sizeFor(currentSizePt(surface)))
  else dressSelected(surface, element => ({ fontSize: `${sizeFor(sizeOf(element))}pt` }))
  surface.changed()
}

/** Raised and lowered letters are smaller by themselves: what counts is the text beside them. */
function sizeOf(element: Element): number {
  const beside = element.closest('sub,sup:not([class])')?.parentElement ?? element
  return Math.round(Number.parseFloat(getComputedStyle(beside).fontSize) * 0.75 * 2) / 2
}

/** The size for text that is typed next. */
const chosen = new WeakMap<TextSurface, number>()

/**
 * The browser knows only seven sizes for what is typed next. So the largest of them is chosen, and what is typed with it
 * gets the wanted one.
 */
function chooseNext(surface: TextSurface, points: number): void {
  const { root, signal } = surface
  if (!chosen.has(surface))
    root.addEventListener('input', () => sizeTyped(surface), { capture: true, signal })
  chosen.set(surface, points)
  format(surface, 'fontSize', '7')
}

function sizeTyped(surface: TextSurface): void {
  const selection = getSelection()
  const place = selection?.anchorNode
  const typed =
    (place instanceof Element ? place : place?.parentElement)?.closest<HTMLElement>('p,li,td,div') ??
    surface.root
  const marks = $$('font[size="7"],span[style*="xxx-large"]', typed)
  if (!selection || marks.length === 0) return
  const { focusNode, focusOffset } = selection
  for (const mark of marks) {
    const span = h('span', { style: mark.getAttribute('style') }, [...mark.childNodes])
    span.style.fontSize = `${chosen.get(surface)}pt`
    span.style.fontFamily ||= mark.getAttribute('face') ?? ''
    span.style.color ||= mark.getAttribute('color') ?? ''
    mark.replaceWith(span)
  }
  selection.collapse(focusNode, focusOffset)
}
