// The headings of a document, and the bookmarks by which its contents find them.
import { levelOf } from '../../richtext/model/heading-numbers'
import { $$ } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'

const APART = '.toc, .notes, td, th'

const isHeading = (element: Element): boolean =>
  !element.closest(APART) && (element.textContent ?? '').trim() !== ''

export const textOfHeading = (heading: Element): string =>
  (heading.textContent ?? '').replace(/\s+/g, ' ').trim()

/** The title and all headings, in the order of the text. */
export const allHeadings = ({ root }: Editor): HTMLElement[] =>
  $$('h1,h2,h3,h4,h5,h6', root).filter(isHeading)

export const docHeadings = (editor: Editor, deepest = 6): HTMLElement[] =>
  allHeadings(editor).filter(heading => {
    const level = levelOf(heading)
    return level > 0 && level <= deepest
  })

export function bookmarkOf({ root }: Editor, heading: HTMLElement): string {
  const known = heading.dataset.bm
  if (known) return known
  let bookmark: string
  do bookmark = `_Toc${100_000_000 + Math.floor(Math.random() * 899_999_999)}`
  while (root.querySelector(`[data-bm="${bookmark}"]`))
  heading.dataset.bm = bookmark
  return bookmark
}

/** Puts the caret at the beginning of a heading, at the top of the window. */
export function goToHeading(editor: Editor, heading: HTMLElement): void {
  editor.root.focus({ preventScroll: true })
  const range = document.createRange()
  range.selectNodeContents(heading)
  range.collapse(true)
  const selection = getSelection()
  selection?.removeAllRanges()
  selection?.addRange(range)
  editor.lastRange = range.cloneRange()
  heading.scrollIntoView({ block: 'start' })
}
