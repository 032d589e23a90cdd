// Keeps the selection on its text while a change moves or rebuilds the elements around it.
import type { TextSurface } from '../surface/text-surface'
import { takePendingFormats } from './pending-formats'

type Place = [Node, number]

/** Runs the change and selects again what was selected, wherever it stands now. */
export function keepSelection(surface: TextSurface, change: () => void): void {
  const { lastRange, root } = surface
  const start = lastRange && follow(lastRange.startContainer, lastRange.startOffset)
  const end = lastRange && follow(lastRange.endContainer, lastRange.endOffset)
  const putPendingFormats = takePendingFormats()
  change()
  if (!start || !end) return
  const range = document.createRange()
  range.setStart(...start())
  range.setEnd(...end())
  surface.lastRange = range
  if (!root.contains(document.activeElement)) return
  surface.restoreSel()
  putPendingFormats()
}

/** A place in an element is known by the node beside it, because the element itself may go. */
function follow(container: Node, offset: number): () => Place {
  if (container instanceof Text) return () => [container, Math.min(offset, container.length)]
  const next = container.childNodes[offset]
  if (next) return () => beside(next, 0) ?? [container, offset]
  const last = container.lastChild
  return () => (last && beside(last, 1)) ?? [container, container.childNodes.length]
}

function beside(node: ChildNode, after: 0 | 1): Place | null {
  const { parentNode } = node
  return parentNode && [parentNode, [...parentNode.childNodes].indexOf(node) + after]
}
