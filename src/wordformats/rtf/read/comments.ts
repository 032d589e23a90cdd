// Comments. Marks in the text say where each begins and ends. Behind its end stand who wrote it and its words, and with these
// when they were written and which marks are theirs.
import { esc } from '../../../shell/base/dom'
import { wordDate } from '../../word-date'

export interface Comments {
  /** The finished ones as markup. */
  readonly list: string[]
  /** What the document calls them, by the names of their marks. */
  readonly ids: Map<string, string>
  /** Those that the text stands in; never changed, for pieces of text share the list. */
  open: readonly string[]
  /** What is known of the one whose words come next. */
  next: { author?: string; date?: string | undefined; mark?: string }
}

export const noComments = (): Comments => ({ list: [], ids: new Map(), open: [], next: {} })

export function idOf({ ids }: Comments, mark: string): string {
  const id = ids.get(mark) ?? `c${ids.size + 1}`
  ids.set(mark, id)
  return id
}

/** What a short text says of a comment, by the word in front of it. */
export const COMMENT_FACTS: readonly (readonly [string, (comments: Comments, text: string) => void])[] = [
  ['atrfstart', (comments, mark) => void (comments.open = [...comments.open, idOf(comments, mark)])],
  [
    'atrfend',
    (comments, mark) => {
      const id = idOf(comments, mark)
      comments.open = comments.open.filter(one => one !== id)
    },
  ],
  ['atnauthor', ({ next }, author) => void (next.author = author)],
  ['atndate', ({ next }, date) => void (next.date = wordDate(Number(date)))],
  ['atnref', ({ next }, mark) => void (next.mark = mark)],
]

/** The words of the comment that the facts before are about. One without marks belongs to the text before it. */
export function endComment(comments: Comments, text: string, markLast: (id: string) => boolean): boolean {
  const { author = '', date, mark = `${comments.ids.size + 1} alone` } = comments.next
  const isMarked = comments.ids.has(mark)
  const id = idOf(comments, mark)
  comments.next = {}
  if (!isMarked && !markLast(id)) return false
  const time = date ? ` data-d="${esc(date)}"` : ''
  comments.list.push(
    `<div class="cmt-data" data-cid="${id}" data-a="${esc(author)}"${time}>${esc(text.trim())}</div>`,
  )
  return true
}

export const commentStore = ({ list }: Comments): string =>
  list.length > 0 ? `<div class="cmt-store">${list.join('')}</div>` : ''
