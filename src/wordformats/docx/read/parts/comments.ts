// Comments stand in a part of their own; the text only marks where they belong. Who answers whom, and what
// is settled, stands in a second part, which knows a comment by the id of its last paragraph.
import { type OfficePackage, type Relationships, relatedPart } from '../../../../office/package/package'
import { attr, deep } from '../../../../office/xml'
import { type Comment, type Docx, make } from '../story'

export function readComments(office: OfficePackage, relationships: Relationships): Map<string, Comment> {
  const root = office.xml(relatedPart(relationships, 'comments') ?? 'word/comments.xml')
  const elements = deep(root, 'w:comment')
  const byParagraph = new Map<string, string>()
  for (const element of elements)
    for (const paragraph of deep(element, 'w:p')) {
      const id = attr(paragraph, 'w14:paraId')
      if (id) byParagraph.set(id, attr(element, 'w:id') ?? '')
    }

  const threads = new Map<string, { parent?: string; done: boolean }>()
  const extended = relatedPart(relationships, 'commentsExtended')
  for (const entry of extended ? deep(office.xml(extended), 'w15:commentEx') : []) {
    const id = byParagraph.get(attr(entry, 'w15:paraId') ?? '')
    const parent = byParagraph.get(attr(entry, 'w15:paraIdParent') ?? '')
    if (id !== undefined)
      threads.set(id, { parent, done: /^(1|true|on)$/.test(attr(entry, 'w15:done') ?? '') })
  }

  const comments = new Map<string, Comment>()
  for (const element of elements) {
    const id = attr(element, 'w:id') ?? ''
    const { parent, done = false } = threads.get(id) ?? {}
    comments.set(id, {
      author: attr(element, 'w:author') ?? '',
      date: attr(element, 'w:date') ?? '',
      text: textOfComment(element),
      parent: parent === id ? undefined : parent,
      done,
      used: false,
    })
  }
  return comments
}

/** All lines of a comment, also those of its tables. */
export const textOfComment = (comment: Element): string => deep(comment, 'w:p').map(textOf).join('\n')

const SIGNS = new Map([
  ['w:tab', '\t'],
  ['w:br', '\n'],
  ['w:cr', '\n'],
])

const textOf = (paragraph: Element): string =>
  deep(paragraph, '*')
    .filter(({ parentElement }) => parentElement?.nodeName === 'w:r')
    .map(({ nodeName, textContent }) => (nodeName === 'w:t' ? textContent : (SIGNS.get(nodeName) ?? '')))
    .join('')

/** The hidden store of the comments whose place was met, each followed by its answers. */
export function addCommentStore(docx: Docx, target: Element): void {
  const entries = [...docx.comments].sort(([a], [b]) => order(a) - order(b))
  const store = make(docx, 'div', { class: 'cmt-store' })
  const add = (id: string, { author, date, text, done }: Comment, parent?: string) => {
    const entry = make(docx, 'div', {
      class: 'cmt-data',
      data: { cid: `c${id}`, a: author, d: date, p: parent && `c${parent}`, done: done ? '1' : undefined },
    })
    entry.textContent = text
    store.append(entry)
  }
  for (const [id, comment] of entries) {
    if (!comment.used) continue
    add(id, comment)
    for (const [answerId, answer] of entries) if (answer.parent === id) add(answerId, answer, id)
  }
  if (store.hasChildNodes()) target.append(store)
}

/** Numbers rise; other ids come after them as they stand. */
const order = (id: string): number => (/^\d+$/.test(id) ? Number(id) : Number.MAX_SAFE_INTEGER)
