// Ctrl+A means the text of the file, not the names of tabs and buttons around it. Only some pages are drawn at a time, so a copy
// of everything is read from the file.
import { $$ } from '../../shell/base/dom'
import { letter, mod } from '../../shell/input/keys'
import { copyAllText } from '../file/copy-text'
import { isTyping } from '../screen/commands'
import type { PdfScreen } from '../screen/screen'

export function startSelectAll(screen: PdfScreen): void {
  let all: Range | undefined
  document.addEventListener('keydown', event => {
    if (!mod(event) || event.shiftKey || event.altKey || letter(event) !== 'a' || isTyping(event)) return
    const layers = $$('.textLayer', screen.area)
    const [first, last] = [layers[0], layers.at(-1)]
    event.preventDefault()
    if (!first || !last || document.querySelector('.modal-back')) return
    all = document.createRange()
    all.setStartBefore(first)
    all.setEndAfter(last)
    getSelection()?.removeAllRanges()
    getSelection()?.addRange(all)
  })
  document.addEventListener('copy', event => {
    const selection = getSelection()
    const now = selection?.rangeCount ? selection.getRangeAt(0) : undefined
    const isAll =
      all !== undefined &&
      now?.compareBoundaryPoints(Range.START_TO_START, all) === 0 &&
      now.compareBoundaryPoints(Range.END_TO_END, all) === 0
    if (!isAll || isTyping(event)) return
    event.preventDefault()
    void copyAllText(screen)
  })
}
