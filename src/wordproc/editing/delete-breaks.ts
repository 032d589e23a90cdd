// Deleting over the edge of a paragraph where a page break or a line stands. The browser would take the
// paragraph apart instead, because the break can't be edited.
import type { Editor } from './editor'
import { blockOf } from './primitives'

const BREAKS = '.page-break,hr'

export function startBreakDeletion(editor: Editor): void {
  editor.root.addEventListener('beforeinput', event => {
    const back = event.inputType === 'deleteContentBackward'
    if (!back && event.inputType !== 'deleteContentForward') return
    const neighbour = neighbourOfCaret(editor, back ? 'previousElementSibling' : 'nextElementSibling')
    const isBreak = neighbour?.matches(BREAKS)
    if (!neighbour || (neighbour.isContentEditable && !isBreak)) return
    event.preventDefault()
    if (!isBreak) return
    editor.checkpoint()
    neighbour.remove()
    editor.changed()
  })
}

/** The element beyond the edge of the caret's block, if nothing stands between the caret and the edge. */
function neighbourOfCaret(
  editor: Editor,
  side: 'previousElementSibling' | 'nextElementSibling',
): HTMLElement | null {
  const selection = getSelection()
  const block = blockOf(editor, selection?.anchorNode ?? null)
  if (!selection?.isCollapsed || !selection.anchorNode || !block) return null
  const between = document.createRange()
  between.selectNodeContents(block)
  if (side === 'previousElementSibling') between.setEnd(selection.anchorNode, selection.anchorOffset)
  else between.setStart(selection.anchorNode, selection.anchorOffset)
  if (between.toString() || between.cloneContents().querySelector('img,span.tab')) return null
  const neighbour = block[side]
  return neighbour instanceof HTMLElement ? neighbour : null
}
