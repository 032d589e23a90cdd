// The keyboard on the screen, and the zoom, leave little of the page: where one types stays in it.
import { isPhone, isReading } from '../../shell/input/phone-layout'
import type { DocumentView } from './view'

/** The keyboard slides in: the place is checked when the size has changed, and when it rests, in ms. */
const MOVING = 80
const RESTING = 320
const MARGIN = 28
const SIDE = 12
/** What comes into view sideways shows a little more of the line. */
const AHEAD = 40

export function startCaretInView(view: DocumentView): void {
  const { docArea: area, editor } = view.hooks

  function show(): void {
    const selection = getSelection()
    const { activeElement } = document
    if (!isPhone() || isReading() || !selection?.focusNode || !editor.contains(selection.focusNode)) return
    if (!activeElement || !editor.contains(activeElement)) return
    const range = document.createRange()
    range.setStart(selection.focusNode, selection.focusOffset)
    const element =
      selection.focusNode instanceof Element ? selection.focusNode : selection.focusNode.parentElement
    const [line] = range.getClientRects()
    const caret = line?.height ? line : element?.getBoundingClientRect()
    if (!caret?.height) return
    const room = area.getBoundingClientRect()
    const down = caret.bottom - (room.bottom - MARGIN)
    const up = caret.top - (room.top + MARGIN)
    if (down > 0) area.scrollTop += down
    else if (up < 0) area.scrollTop += up
    if (caret.right > room.right - SIDE) area.scrollLeft += caret.right - room.right + AHEAD
    else if (caret.left < room.left + SIDE) area.scrollLeft -= room.left + AHEAD - caret.left
  }

  let timer = 0
  const resized = () => {
    clearTimeout(timer)
    timer = window.setTimeout(show, MOVING)
    setTimeout(show, RESTING)
  }
  window.visualViewport?.addEventListener('resize', resized)
  addEventListener('resize', resized)
  editor.addEventListener('input', () => {
    if (isPhone() && !view.flows && view.hooks.zoom > view.fittingZoom + 0.01) requestAnimationFrame(show)
  })
}
