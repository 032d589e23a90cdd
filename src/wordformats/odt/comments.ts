// Comments stand in the text that they are about; a Word file keeps them in a part of their own.

import { attr, kid, kids } from '../../office/open-document/xml'
import type { PackageDraft } from '../../office/package/package-draft'
import type { XmlElement } from '../../office/plain-tree'
import { xmlText } from '../../office/xml-text'
import { part } from '../docx/markup'

/**
 * What is kept of a comment until `addComments` writes them all at the end.
 */
interface Comment {
  readonly author: string
  readonly date?: string | undefined
  /**
   * One entry for a paragraph or for a whole list, so the items of a list run together in a single
   * line.
   */
  readonly lines: readonly string[]
  readonly isDone: boolean
  /**
   * The number of the comment that this one answers, counted from 1 like the ids.
   */
  readonly parent?: number | undefined
}

/**
 * Filled while the text is read and written out afterwards; the marks in the text are already
 * given by then, so entries must not be moved or taken out.
 */
export interface Comments {
  readonly list: Comment[]
  /** Their numbers by the names that their ends give. */
  readonly open: Map<string, number>
}

/**
 * The run that ties the text to a comment. It stands behind the end of a range, or alone where
 * there is no range.
 */
const REFERENCE = (id: number): string => `<w:r><w:commentReference w:id="${id}"/></w:r>`

/** Keeps a comment. Answers what stands at its place, or at the beginning of the text that it is about. */
export function readComment({ list, open }: Comments, element: XmlElement, hasEnd: boolean): string {
  // The id is the place in the list plus one: the first comment gets 1. `addComments` works it out
  // again as `index + 1`.
  const id = list.length + 1
  const answered = attr(element, 'parent-name')
  // The parent is looked up before this comment's own name is stored, so an answer finds only
  // comments read earlier. One whose parent isn't known stands as a thread of its own.
  list.push({
    author: kid(element, 'creator')?.textContent ?? '',
    date: kid(element, 'date')?.textContent ?? undefined,
    lines: kids(element)
      .filter(({ localName }) => localName === 'p' || localName === 'list')
      .map(({ textContent }) => textContent ?? ''),
    isDone: attr(element, 'resolved') === 'true',
    parent: answered === undefined ? undefined : open.get(answered),
  })
  const name = attr(element, 'name')
  // Names stay in the map after their range has ended, because a later answer may still ask for
  // them.
  if (name !== undefined) open.set(name, id)
  return hasEnd ? `<w:commentRangeStart w:id="${id}"/>` : REFERENCE(id)
}

/**
 * An end whose name no comment gave leaves nothing, as a range end without its start would refer
 * to a missing comment.
 */
export function endComment({ open }: Comments, end: XmlElement): string {
  const id = open.get(attr(end, 'name') ?? '')
  return id === undefined ? '' : `<w:commentRangeEnd w:id="${id}"/>${REFERENCE(id)}`
}

/** By which the second part knows them. */
const paragraphId = (id: number): string => (0x10_00_00_00 + id).toString(16).toUpperCase()

const TYPE = 'application/vnd.openxmlformats-officedocument.wordprocessingml'
const EXTENDED = 'http://schemas.microsoft.com/office/2011/relationships/commentsExtended'

export function addComments(out: PackageDraft, main: string, { list }: Comments): void {
  if (list.length === 0) return
  const texts = list.map(({ author, date, lines }, index) => {
    // A comment without text still gets an empty paragraph, since `paraId` needs one to stand on.
    const paragraphs = (lines.length > 0 ? lines : ['']).map((line, at, all) => {
      // Threads know a comment by its last paragraph, so no other one carries an id. The second
      // comment has 10000002 there.
      const id = at === all.length - 1 ? ` w14:paraId="${paragraphId(index + 1)}"` : ''
      return `<w:p${id}><w:r><w:t xml:space="preserve">${xmlText(line)}</w:t></w:r></w:p>`
    })
    const time = date ? ` w:date="${xmlText(date)}"` : ''
    return `<w:comment w:id="${index + 1}" w:author="${xmlText(author)}"${time}>${paragraphs.join('')}</w:comment>`
  })
  // Goes over the same list in the same order as the texts, which keeps `paraId` equal in both
  // parts.
  const threads = list.map(({ isDone, parent }, index) => {
    const answered = parent === undefined ? '' : ` w15:paraIdParent="${paragraphId(parent)}"`
    return `<w15:commentEx w15:paraId="${paragraphId(index + 1)}"${answered} w15:done="${isDone ? 1 : 0}"/>`
  })
  out.add('word/comments.xml', part('w:comments', texts.join(''), ['w', 'mc', 'w14']), `${TYPE}.comments+xml`)
  out.relate(main, 'comments', 'word/comments.xml')
  const extended = part('w15:commentsEx', threads.join(''), ['mc', 'w15'])
  out.add('word/commentsExtended.xml', extended, `${TYPE}.commentsExtended+xml`)
  out.relate(main, EXTENDED, 'word/commentsExtended.xml')
}
