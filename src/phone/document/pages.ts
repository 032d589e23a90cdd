// The pages of the document as a thumb turns them.
import { haptic } from '../../shell/input/haptics'
import type { DocumentHooks } from './hooks'

/** The page that is read stands on this line of the area. */
const READING_LINE = 0.35
/** Quick swipes follow each other without waiting for the scrolling to end, in ms. */
const SCROLLING = 900

export interface Pages {
  readonly count: number
  /** From 1. */
  readonly current: number
  goTo(page: number): void
}

export function createPages(hooks: DocumentHooks): Pages {
  const { docArea, editor } = hooks
  let jump = { page: 0, time: Number.NEGATIVE_INFINITY }
  const pages: Pages = {
    get count() {
      return Math.max(1, hooks.pageStarts().length)
    },
    get current() {
      if (performance.now() - jump.time < SCROLLING) return jump.page
      const line = docArea.getBoundingClientRect().top + READING_LINE * docArea.clientHeight
      const y = (line - editor.getBoundingClientRect().top) / hooks.zoom
      return Math.max(1, hooks.pageStarts().findLastIndex(start => start <= y) + 1)
    },
    goTo(page) {
      const wanted = Math.min(pages.count, Math.max(1, page))
      jump = { page: wanted, time: performance.now() }
      const start = editor.getBoundingClientRect().top + (hooks.pageStarts()[wanted - 1] ?? 0) * hooks.zoom
      const above = wanted === 1 ? 40 : 8
      docArea.scrollBy({ top: start - docArea.getBoundingClientRect().top - above, behavior: 'smooth' })
      haptic('tick')
    },
  }
  return pages
}
