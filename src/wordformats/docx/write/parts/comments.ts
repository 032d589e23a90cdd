// Comments. Their texts stand in a part of their own; who answers whom and what is settled stands in a second
// one, which names a comment by the id of its last paragraph. An answer covers the same text as what it answers. Comments
// of the source that still say the same go back with their looks, links and pictures.
import { relatedPart } from '../../../../office/package/package'
import { attr, deep, kids } from '../../../../office/xml'
import { xmlText } from '../../../../office/xml-text'
import { part, TEXT_PREFIXES, v, xmlOf } from '../../markup'
import { textOfComment } from '../../read/parts/comments'
import type { Source } from '../source/source'
import { tidy } from '../source/tidy'
import { type Draft, MAIN_PART, timeXml } from '../story'
import { runProperties } from '../text/looks'
import { run, textXml } from '../text/runs'

interface Comment {
  readonly data: HTMLElement
  /** The place of the comment that it answers, in the list of all. */
  readonly parent?: number
}

export interface CommentDraft {
  /** In the order of their numbers. */
  readonly list: readonly Comment[]
  /** The comments that begin and end at a piece of commented text. */
  readonly marks: ReadonlyMap<Element, { starts?: readonly number[]; ends?: readonly number[] }>
}

/** Finds the comments whose text still stands in the document, each with its answers. */
export function gatherComments(page: HTMLElement): CommentDraft {
  const spans = new Map<string, HTMLElement[]>()
  for (const span of page.querySelectorAll<HTMLElement>('span.cmt'))
    if (!span.closest('.toc')) {
      const id = span.dataset['cid'] ?? ''
      spans.set(id, [...(spans.get(id) ?? []), span])
    }

  const list: Comment[] = []
  const numbers = new Map<string, number>()
  const threads = new Map<string, number[]>()
  const entries = [...page.querySelectorAll<HTMLElement>('.cmt-store .cmt-data')]
  // Comments come first, then the answers by their time: an answer may stand anywhere in the store.
  const rank = ({ dataset }: HTMLElement) => (dataset['p'] === undefined ? '' : `at ${dataset['d']}`)
  for (const data of entries.sort((a, b) => rank(a).localeCompare(rank(b)))) {
    const { cid = '', p: parent } = data.dataset
    const anchor = parent ?? cid
    if (!spans.has(anchor)) continue
    const number = list.push({ data, parent: parent === undefined ? undefined : numbers.get(parent) }) - 1
    numbers.set(cid, number)
    threads.set(anchor, [...(threads.get(anchor) ?? []), number])
  }

  const marks = new Map<Element, { starts?: number[]; ends?: number[] }>()
  for (const [anchor, thread] of threads) {
    const [first, last] = [spans.get(anchor)?.[0], spans.get(anchor)?.at(-1)]
    if (first) marks.set(first, { ...marks.get(first), starts: thread })
    if (last) marks.set(last, { ...marks.get(last), ends: thread })
  }
  return { list, marks }
}

/** The id of the last paragraph of a comment: eight hexadecimal digits, not 0. */
const paragraphId = (comment: number): string => (comment + 1).toString(16).toUpperCase().padStart(8, '0')

const COMMENTS = 'word/comments.xml'
const TYPE = 'application/vnd.openxmlformats-officedocument.wordprocessingml'

export function addComments(draft: Draft, source: Source | undefined): void {
  const { file, comments } = draft
  if (comments.list.length === 0) return
  const known = new Map(
    deep(source?.related('comments'), 'w:comment').map(comment => [`c${attr(comment, 'w:id')}`, comment]),
  )
  const from = (source && relatedPart(source.relationships, 'comments')) ?? COMMENTS
  const texts = comments.list.map((comment, number) => {
    const own = known.get(comment.data.dataset['cid'] ?? '')
    const isSame = own && textOfComment(own) === comment.data.textContent
    return commentXml(draft, comment, number, isSame ? keptLines(draft, own, from, number) : undefined)
  })
  const threads = comments.list.map(({ data, parent }, number) => {
    const answered = parent === undefined ? '' : ` w15:paraIdParent="${paragraphId(parent)}"`
    const done = data.dataset['done'] === '1' ? 1 : 0
    return `<w15:commentEx w15:paraId="${paragraphId(number)}"${answered} w15:done="${done}"/>`
  })
  file.add(COMMENTS, part('w:comments', texts.join(''), TEXT_PREFIXES), `${TYPE}.comments+xml`)
  file.relate(MAIN_PART, 'comments', COMMENTS)
  file.add(
    'word/commentsExtended.xml',
    part('w15:commentsEx', threads.join(''), ['mc', 'w15']),
    `${TYPE}.commentsExtended+xml`,
  )
  file.relate(
    MAIN_PART,
    'http://schemas.microsoft.com/office/2011/relationships/commentsExtended',
    'word/commentsExtended.xml',
  )
}

/** What stands in a comment of the source; nothing where its last line isn't a paragraph, which bears the id. */
function keptLines(draft: Draft, comment: Element, from: string, number: number): string | undefined {
  const blocks = kids(comment).map(block => {
    const copy = draft.moveDrawing(block, from, { draft, part: COMMENTS })
    tidy(copy)
    return xmlOf(copy)
  })
  const last = blocks.pop()
  const id = `<w:p w14:paraId="${paragraphId(number)}"`
  return last?.startsWith('<w:p') ? [...blocks, last.replace('<w:p', id)].join('') : undefined
}

function commentXml(draft: Draft, { data }: Comment, number: number, kept?: string): string {
  const { a: author = '', d: date } = data.dataset
  const lines = (data.textContent ?? '').split(/\r\n|\r|\n/)
  const paragraphs = lines.map((line, index) => {
    const mark =
      index === 0 ? run(runProperties({}, draft.sheet.id('CommentReference')), '<w:annotationRef/>') : ''
    const id = index === lines.length - 1 ? ` w14:paraId="${paragraphId(number)}"` : ''
    const text = run('', textXml(line))
    return `<w:p${id}><w:pPr>${v('pStyle', draft.sheet.id('CommentText'))}</w:pPr>${mark}${text}</w:p>`
  })
  return (
    `<w:comment w:id="${number}" w:author="${xmlText(author)}" w:date="${timeXml(draft, date)}" ` +
    `w:initials="${xmlText(initials(author))}">${kept ?? paragraphs.join('')}</w:comment>`
  )
}

const initials = (author: string): string =>
  author
    .split(/\s+/)
    .map(word => [...word][0] ?? '')
    .slice(0, 4)
    .join('')
    .toUpperCase()
