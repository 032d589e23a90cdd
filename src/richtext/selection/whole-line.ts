// A paragraph is selected with its end up to the beginning of the next one. Where no other follows, in the last paragraph
// of a text or before a table, no selection can say so: it is known here that the end is meant, too.
import { h } from '../../shell/base/dom'
import { blockIn, isAtEdge, isLine, lineOf, neighbourOf, roomOf } from '../model/lines'
import type { TextSurface } from '../surface/text-surface'
import { select } from './select'

const meant = new WeakMap<TextSurface, { line: Element; selected: Range }>()

/** The block into which a selection of this one goes on. */
function nextLine({ root }: TextSurface, block: Element): Element | null {
  const next = neighbourOf(root, block, false)
  return next?.isContentEditable && isLine(next) ? next : null
}

export const isFollowed = (surface: TextSurface, block: Element): boolean => nextLine(surface, block) !== null

/** Selects a line with its end. */
export function selectLine(surface: TextSurface, block: Element): void {
  const next = nextLine(surface, block)
  const line = document.createRange()
  line.setStart(block, 0)
  if (next) line.setEnd(next, 0)
  else line.setEnd(block, lineOf(block).length)
  select(surface, line)
  if (!next) meant.set(surface, { line: block, selected: line })
}

/** The selection went down over its line: where no other follows, it ends there and means the end as well. */
export function selectedDown(surface: TextSurface): void {
  const selection = getSelection()
  if (!selection?.rangeCount) return
  const selected = selection.getRangeAt(0).cloneRange()
  const line = blockIn(roomOf(surface.root, selected.startContainer), selected.startContainer)
  const end = selected.cloneRange()
  end.collapse(false)
  if (!line?.contains(selected.endContainer) || isFollowed(surface, line)) return
  if (isAtEdge(selected, line, true) && isAtEdge(end, line, false)) meant.set(surface, { line, selected })
}

/** The last line, if it is selected with its end, and what has to go for it to go whole: it begins behind the line before. */
export function lastLine(surface: TextSurface): { line: Element; whole: Range } | undefined {
  const { root, lastRange } = surface
  const { line, selected } = meant.get(surface) ?? {}
  if (!line || !selected || !lastRange || !isSame(selected, lastRange)) return undefined
  const before = neighbourOf(root, line, true)
  if (!before?.isContentEditable || !isLine(before)) return undefined
  const whole = selected.cloneRange()
  whole.setStart(before, lineOf(before).length)
  return { line, whole }
}

const LETTER = '\u200b'

/**
 * Puts a line behind the last one while the browser copies it, so that the clipboard has its end as well. The answer takes
 * it away, and selects what is to go where the line was cut.
 */
export function copyLastLine(surface: TextSurface): ((isCut: boolean) => void) | undefined {
  const { line, whole } = lastLine(surface) ?? {}
  const selected = surface.lastRange
  if (!line || !whole || !selected) return undefined
  const lent = h(line.localName === 'li' ? 'li' : 'p', null, LETTER)
  line.after(lent)
  const longer = selected.cloneRange()
  longer.setEnd(lent, 0)
  select(surface, longer)
  return isCut => {
    if (!lent.isConnected) return
    lent.remove()
    select(surface, isCut ? whole : selected)
  }
}

const isSame = (one: Range, other: Range): boolean =>
  one.startContainer === other.startContainer &&
  one.startOffset === other.startOffset &&
  one.endContainer === other.endContainer &&
  one.endOffset === other.endOffset
