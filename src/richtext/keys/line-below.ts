// What is typed below a table that ends the text begins a line there.
import { h } from '../../shell/base/dom'
import { belowLastTable } from '../caret/below-table'
import { tellNewLine } from '../input/new-line'
import { typeText } from '../input/put-text'
import { caretInside } from '../model/lines'
import { select } from '../selection/select'
import type { TextSurface } from '../surface/text-surface'

/**
 * Takes input only while the caret stands in the root itself, directly below the last table.
 * Without such a place the offset is undefined, equals no caret, and the input goes on to the
 * other tools, as deletions do.
 */
export function startLineBelow(surface: TextSurface): void {
  const { root } = surface
  surface.onInput('pieces', ({ inputType, data }, { collapsed, startContainer, startOffset }) => {
    if (!collapsed || startContainer !== root || startOffset !== belowLastTable(root)?.startOffset)
      return false
    const isBreak = inputType === 'insertParagraph' || inputType === 'insertLineBreak'
    if (!isBreak && !(inputType === 'insertText' && data)) return false
    surface.checkpoint()
    const line = h('p', null, h('br'))
    // Null appends the line when nothing follows the table.
    root.insertBefore(line, root.childNodes[startOffset] ?? null)
    tellNewLine(surface, line)
    // typeText writes at the selection, so the caret has to be in the new line first.
    select(surface, caretInside(line, false))
    if (!isBreak && data) typeText(surface, data)
    surface.changed()
    return true
  })
}
