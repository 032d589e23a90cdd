// The headings of a document, and the bookmarks by which its contents find them.
import { levelOf } from '../../richtext/model/heading-numbers'
import { textNow } from '../../richtext/model/text-now'
import { $$, h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'

const APART = '.toc, .notes, td, th'

const isHeading = (element: Element): boolean => !element.closest(APART) && textNow(element) !== ''

export const textOfHeading = (heading: Element): string => textNow(heading).replace(/\s+/g, ' ')

/** The title and all headings, in the order of the text. */
export const allHeadings = ({ root }: Editor): HTMLElement[] =>
  $$('h1,h2,h3,h4,h5,h6', root).filter(isHeading)

export const docHeadings = (editor: Editor, deepest = 6): HTMLElement[] =>
  allHeadings(editor).filter(heading => {
    const level = levelOf(heading)
    return level > 0 && level <= deepest
  })

export const bookmarkOf = (editor: Editor, heading: HTMLElement): string =>
  (heading.dataset.bm ??= newBookmark(editor))

function newBookmark({ root }: Editor): string {
  let bookmark: string
  do bookmark = `_Toc${100_000_000 + Math.floor(Math.random() * 899_999_999)}`
  while (root.querySelector(`[data-bm="${bookmark}"]`))
  return bookmark
}

/**
 * Readies markup that is about to come in: copied headings get marks of their own, and contents that come with them lead
 * to these. What was cut keeps its marks.
 */
export function withOwnBookmarks(editor: Editor, html: string): string {
  if (!html.includes('data-bm=')) return html
  const copy = h('template', { html })
  const names = new Map<string, string>()
  for (const one of $$('[data-bm]', copy.content)) {
    const known = one.dataset.bm ?? ''
    if (!editor.root.querySelector(`[data-bm="${known}"]`)) continue
    const own = names.get(known) ?? newBookmark(editor)
    names.set(known, own)
    one.dataset.bm = own
  }
  return copy.innerHTML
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
