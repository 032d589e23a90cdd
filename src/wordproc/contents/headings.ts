// The headings of a document, and the bookmarks by which its contents find them.
import { signWith } from '../../richtext/model/list-markers'
import { $$ } from '../../shell/ui/dom'
import type { Editor } from '../editing/editor'

const APART = '.toc, .notes, td, th'

const isHeading = (element: Element): boolean =>
  !element.closest(APART) && (element.textContent ?? '').trim() !== ''

export const textOfHeading = (heading: Element): string =>
  (heading.textContent ?? '').replace(/\s+/g, ' ').trim()

/** 1 to 6; the title of the document is 0. */
export const levelOf = (heading: Element): number =>
  heading.matches('h1.title') ? 0 : Number(heading.tagName.charAt(1))

/** The numbers that the page draws before headings, for whoever names them elsewhere. */
export function numbersOf(headings: readonly HTMLElement[]): (heading: HTMLElement) => string {
  const numbers = new Map<HTMLElement, string>()
  const path: number[] = []
  for (const heading of headings) {
    const sign = heading.dataset['num']
    const level = levelOf(heading)
    if (!sign || !level) continue
    path.length = level
    for (let at = 0; at < level; at++) path[at] ??= 0
    path[level - 1] = (path[level - 1] ?? 0) + 1
    numbers.set(heading, `${signWith(sign, path)} `)
  }
  return heading => numbers.get(heading) ?? ''
}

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
