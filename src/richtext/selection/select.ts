// Puts the caret or the selection somewhere. A browser tells of it only later, so the surface is told at once.
import type { TextSurface } from '../surface/text-surface'

export function select(surface: TextSurface, range: Range): void {
  const selection = getSelection()
  selection?.removeAllRanges()
  selection?.addRange(range)
  surface.lastRange = range.cloneRange()
}

export function caretAt(node: Node, offset: number): Range {
  const caret = document.createRange()
  caret.setStart(node, offset)
  return caret
}
