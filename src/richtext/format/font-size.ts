// Font sizes in points.
import { anchorEl } from '../surface/primitives'
import type { TextSurface } from '../surface/text-surface'
import { dressSelected, format } from './letters'
import { chosenAtCaret, spellTyped } from './typed-looks'

/** Font sizes in points; growing and shrinking step through them. */
export const SIZES = [8, 9, 10, 10.5, 11, 12, 14, 16, 18, 20, 22, 24, 26, 28, 36, 48, 72] as const

export function setFontSize(surface: TextSurface, points: number): void {
  change(surface, () => points)
}

/** Makes each size one step larger or smaller; an editor may have steps of its own. */
export function stepFont(surface: TextSurface, direction: 1 | -1, next = nextSize): void {
  change(surface, size => next(size, direction))
}

/** Size of the text at the caret, or of what is typed there next, to the half point. */
export const currentSizePt = (surface: TextSurface): number =>
  chosenAtCaret(surface).points ?? sizeOf(anchorEl(surface) ?? surface.root)

/** The next larger (1) or smaller (-1) size of the list; past its ends in steps of 10 and 1. */
export function nextSize(size: number, direction: 1 | -1): number {
  if (direction > 0) return SIZES.find(next => next > size) ?? size + 10
  return SIZES.findLast(next => next < size) ?? Math.max(1, size - 1)
}

function change(surface: TextSurface, sizeFor: (size: number) => number): void {
  surface.restoreSel()
  surface.checkpoint()
  if (getSelection()?.isCollapsed) {
    spellTyped(surface, sizeFor(currentSizePt(surface)))
    format(surface, 'fontSize', '7')
  } else dressSelected(surface, element => ({ fontSize: `${sizeFor(sizeOf(element))}pt` }))
  surface.changed()
}

/** Raised and lowered letters are smaller by themselves: what counts is the text beside them. */
function sizeOf(element: Element): number {
  const beside = element.closest('sub,sup:not([class])')?.parentElement ?? element
  return Math.round(Number.parseFloat(getComputedStyle(beside).fontSize) * 0.75 * 2) / 2
}
