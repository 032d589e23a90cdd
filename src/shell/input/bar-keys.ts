// The bars around a document by keyboard, where Tab belongs to the document: F6 goes on to the next bar, with Shift
// to the one before, and at last back to the document; Escape goes there at once.
import { $, $$ } from '../base/dom'
import { controlsIn } from '../ui/focus'

const BARS =
  '.m-bar, .m-tools, .picture-tools, .tabs, .ribbon, .formula-bar, .nav-pane, .cmt-pane, .slide-panel, #notesPane, .sheet-bar, .statusbar'
/** These have the keyboard to themselves. */
const ABOVE = '.modal-back, .menu, .backstage'

export function startBarKeys(toDocument: () => void): void {
  document.addEventListener('keydown', event => {
    // Every letter passes here: what stands in the bars is asked only for these two keys.
    if (event.key !== 'F6' && event.key !== 'Escape') return
    if (event.defaultPrevented || event.isComposing || $(ABOVE)) return
    const bars = $$(BARS).filter(bar => controlsIn(bar).length > 0)
    const at = bars.findIndex(bar => bar.contains(document.activeElement))
    if (event.key === 'Escape' && at < 0) return
    event.preventDefault()
    const last = bars.length
    // The document stands before the first bar and after the last one.
    const next =
      event.key === 'Escape' ? last : at < 0 && event.shiftKey ? last - 1 : at + (event.shiftKey ? -1 : 1)
    const bar = bars[next]
    if (bar) (controlsIn(bar).find(control => control.matches('.active')) ?? controlsIn(bar)[0])?.focus()
    else toDocument()
  })
}
