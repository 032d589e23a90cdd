// The first pages of a long file lie over the page while the rest is still being read. They are a picture of it: the
// document knows nothing of them, so nothing can be done to half a text; but one can scroll through them.
import { h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import { drawClauseNumbers } from '../layout/clause-numbers'
import { layoutTabs } from '../layout/tab-stops'

let remove: (() => void) | undefined

/** Shows sanitised markup on the paper that the editor has. False where it can't be seen. */
export function showFirstPages({ root, wrap, desk, settings }: Editor, html: string): boolean {
  removeFirstPages()
  const page = h('div', { class: 'page first-pages no-print', html })
  page.style.cssText = root.style.cssText
  // Notes stand behind the last page.
  for (const notes of page.querySelectorAll('.notes')) notes.remove()
  root.after(page)
  drawClauseNumbers(page, settings.tabStop)
  layoutTabs({ root: page, settings, zoom: 1 })
  // Nothing scrolls in an inert desk.
  const holdPage = (isHeld: boolean) => {
    wrap.inert = isHeld
    desk.inert = !isHeld
  }
  holdPage(true)
  remove = () => {
    page.remove()
    holdPage(false)
  }
  return page.offsetHeight > 0
}

/** The document stands, or there is none. */
export function removeFirstPages(): void {
  remove?.()
  remove = undefined
}
