// Keeping the keyboard inside what lies above the page: menus, dialogs, the File menu.
import { $$ } from '../base/dom'

const CONTROLS = 'button, a[href], input, select, textarea, summary, [tabindex="0"], [contenteditable="true"]'

/** What can take the focus under the element, in document order. */
export const controlsIn = (root: Element): HTMLElement[] =>
  $$(CONTROLS, root).filter(
    control => control.tabIndex >= 0 && !control.matches(':disabled') && control.getClientRects().length > 0,
  )

/**
 * For a press of Tab: past the last control comes the first one again. False while the browser itself finds
 * the next one.
 */
export function tabStaysInside(root: HTMLElement, backwards: boolean): boolean {
  const controls = controlsIn(root)
  const now = document.activeElement
  const edge = controls.at(backwards ? 0 : -1)
  if (root.contains(now) && now !== edge && !(backwards && now === root)) return false
  const next = controls.at(backwards ? -1 : 0) ?? root
  next.focus()
  return true
}

/** Where the focus is on a button, the browser takes Ctrl+Z for the text behind, and goes back there. */
function keepBehind(event: InputEvent): void {
  const isHere = event.target instanceof Node && event.target.contains(document.activeElement)
  if (isHere || !event.inputType.startsWith('history')) return
  event.preventDefault()
  event.stopImmediatePropagation()
}

/** Where the focus is on no text, Ctrl+A would mark all words of the page. */
function markNoPage(event: Event): void {
  if (event.target === document.body) event.preventDefault()
}

/**
 * Notes who has the focus; the answer gives it back. A text that is edited gets its selection back as well: the last one
 * that it had, for a dialog may have written something there.
 */
export function holdFocus(): () => void {
  const before = document.activeElement
  const selection = getSelection()
  const isText = before instanceof HTMLElement && before.isContentEditable
  let range: Range | undefined
  const follow = () => {
    if (isText && selection?.rangeCount && before.contains(selection.anchorNode))
      range = selection.getRangeAt(0).cloneRange()
  }
  follow()
  document.addEventListener('selectionchange', follow)
  const keep = (event: InputEvent) => keepBehind(event)
  document.addEventListener('beforeinput', keep, true)
  document.addEventListener('selectstart', markNoPage)
  return () => {
    document.removeEventListener('selectionchange', follow)
    document.removeEventListener('beforeinput', keep, true)
    document.removeEventListener('selectstart', markNoPage)
    follow()
    if (!(before instanceof HTMLElement && before.isConnected)) return
    before.focus({ preventScroll: true })
    if (!range || !before.contains(range.commonAncestorContainer)) return
    selection?.removeAllRanges()
    selection?.addRange(range)
  }
}
