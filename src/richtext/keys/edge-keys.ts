// Where a browser alone would delete nothing, it may not announce the key, and some empty a text without a letter and
// tell of it only afterwards. So Backspace and Delete at the edge of a line, and these and Enter beside a tab, are
// announced here.
import { isBesidePiece, pieceBeside } from '../caret/pieces'
import { blockIn, isAtEdge, roomOf } from '../model/lines'
import type { TextSurface } from '../surface/text-surface'

export function startEdgeKeys(surface: TextSurface): void {
  const { root } = surface
  const announce = (back: boolean) => (event: KeyboardEvent) => {
    const selection = getSelection()
    const caret = selection?.isCollapsed && root.contains(selection.anchorNode) && selection.getRangeAt(0)
    if (!caret || event.isComposing || !root.isContentEditable) return false
    const room = roomOf(root, caret.startContainer)
    const isWord = event.ctrlKey || event.altKey || event.metaKey
    const hasPiece = !isWord && pieceBeside([caret.startContainer, caret.startOffset], back) !== null
    if (!hasPiece && !isAtEdge(caret, blockIn(room, caret.startContainer) ?? room, back)) return false
    const inputType = back ? 'deleteContentBackward' : 'deleteContentForward'
    return !root.dispatchEvent(new InputEvent('beforeinput', { inputType, bubbles: true, cancelable: true }))
  }
  for (const held of ['', 'Ctrl+', 'Alt+']) {
    surface.onKey(`${held}Backspace`, announce(true))
    surface.onKey(`${held}Delete`, announce(false))
  }
}

/** Beside a piece, and with no letter around, the browser announces a line break for the key of a new paragraph. */
export function startParting({ root, onKey }: TextSurface): void {
  onKey('Enter', ({ shiftKey, isComposing }) => {
    const selection = getSelection()
    if (shiftKey || isComposing || !selection?.isCollapsed || !root.isContentEditable) return false
    if (!isBesidePiece(selection.getRangeAt(0))) return false
    const init = { inputType: 'insertParagraph', bubbles: true, cancelable: true }
    return !root.dispatchEvent(new InputEvent('beforeinput', init))
  })
}
