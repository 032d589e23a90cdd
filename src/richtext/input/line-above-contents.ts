// Contents are built anew from the headings and keep nothing that was put into them. What is to come where they are chosen
// gets a line above them.
import { childHolding, h } from '../../shell/base/dom'
import { caretAt, select } from '../selection/select'
import type { TextSurface } from '../surface/text-surface'
import { tellNewLine } from './new-line'

/** The contents that hold the caret, or stand right behind it. */
function contentsAt({ root }: TextSurface, { anchorNode, anchorOffset }: Selection): Element | undefined {
  const block = anchorNode === root ? root.childNodes[anchorOffset] : childHolding(root, anchorNode)
  return block instanceof Element && block.matches('.toc') ? block : undefined
}

/** Puts the caret into a new line above the contents, in the middle of a change. False when it stands elsewhere. */
export function lineAboveContents(surface: TextSurface): boolean {
  const selection = getSelection()
  const contents = selection?.isCollapsed ? contentsAt(surface, selection) : undefined
  if (!contents) return false
  const line = h('p', null, h('br'))
  contents.before(line)
  tellNewLine(surface, line)
  select(surface, caretAt(line, 0))
  return true
}

export function startLineAboveContents(surface: TextSurface): void {
  surface.onKey('Enter', () => {
    const selection = getSelection()
    if (!selection?.isCollapsed || !surface.root.isContentEditable || !contentsAt(surface, selection))
      return false
    surface.checkpoint()
    lineAboveContents(surface)
    surface.changed()
    return true
  })
}
