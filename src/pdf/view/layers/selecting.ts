// While text is being selected, an invisible end follows the moving side of the selection. Without it the selection would
// jump over the whole page as soon as the pointer leaves the letters.
import { $$ } from '../../../shell/base/dom'

export function startSelecting(area: HTMLElement): void {
  let isDown = false
  let before: Range | undefined

  area.addEventListener('pointerdown', ({ target }) => {
    isDown = target instanceof Element && target.closest('.textLayer') !== null
  })
  const release = () => {
    isDown = false
    before = undefined
    for (const layer of $$('.textLayer.selecting', area)) {
      layer.classList.remove('selecting')
      const end = layer.querySelector('.endOfContent')
      if (end) layer.append(end)
    }
  }
  addEventListener('pointerup', release)
  addEventListener('pointercancel', release)

  document.addEventListener('selectionchange', () => {
    const selection = getSelection()
    if (!isDown || !selection?.rangeCount) return
    const range = selection.getRangeAt(0)
    for (const layer of $$('.textLayer', area))
      layer.classList.toggle('selecting', !selection.isCollapsed && range.intersectsNode(layer))
    const movesStart =
      before !== undefined &&
      (range.compareBoundaryPoints(Range.END_TO_END, before) === 0 ||
        range.compareBoundaryPoints(Range.START_TO_END, before) === 0)
    before = range.cloneRange()
    const node = movesStart ? range.startContainer : range.endContainer
    const piece = node instanceof Element ? node : node.parentElement
    const layer = piece?.closest('.textLayer')
    const end = layer?.querySelector('.endOfContent')
    if (piece && end && piece !== layer && piece !== end)
      piece.parentElement?.insertBefore(end, movesStart ? piece : piece.nextSibling)
  })
}
