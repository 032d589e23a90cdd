// Tables of contents: paragraphs of the contents styles are gathered into one block of entries.
import { attr, deep, find, kid } from '../../../../office/xml'
import { isDocumentClass } from '../../../../richtext/model/vocabulary'
import { nameOfWords } from '../../own-words'
import { value } from '../parts/properties'
import type { BlockKind } from '../parts/styles'
import { breakPage, make, type Story } from '../story'
import { finishFields } from './fields'
import { buildInline } from './inline'

/**
 * Adds a title or an entry. Only its text is kept: the editor builds the entries anew from the headings. The page may end behind
 * the last one.
 */
export function addContentsParagraph(
  story: Story,
  target: Element,
  paragraph: Element,
  kind: BlockKind,
): void {
  story.previous = undefined
  const scratch = make(story.docx, 'p')
  const line = { ...story, marks: [], isBare: true }
  const { pageBreaks } = buildInline(line, scratch, paragraph, story.docx.resolver.base.R)
  finishFields(story)
  addLine(story, target, paragraph, kind, scratch)
  const { styles } = story.docx
  const next = value(kid(paragraph.nextElementSibling ?? undefined, 'w:pPr'), 'w:pStyle')
  if (!/^toc\d/.test(styles.kind(next) ?? ''))
    for (let count = 0; count < pageBreaks; count++) breakPage(story, target)
}

function addLine(
  story: Story,
  target: Element,
  paragraph: Element,
  kind: BlockKind,
  scratch: HTMLElement,
): void {
  const { docx } = story
  for (const tab of scratch.querySelectorAll('.tab')) tab.textContent = '\t'
  const text = scratch.textContent ?? ''
  if (!text.trim()) return

  if (kind === 'tocTitle') {
    const title = make(docx, 'p', { class: 'toc-title', data: wordsOf(paragraph) })
    title.textContent = plain(text)
    target.append(make(docx, 'div', { class: 'toc' }))
    target.lastElementChild?.append(title)
    return
  }
  // The page number stands behind the last tab; those before it belong to the heading's own number.
  const lastTab = text.lastIndexOf('\t')
  const title = (lastTab < 0 ? text : text.slice(0, lastTab)).replace(/[ \r\n]+/g, ' ').trim()
  if (!title) return
  const levels = levelsOfContents(paragraph)
  if (lastTab < 0 && saysNothingIsThere(paragraph)) {
    const hint = make(docx, 'p', { class: 'toc-empty' })
    hint.textContent = title
    const box = contentsBlock(story, target)
    box.append(hint)
    if (levels) box.setAttribute('data-levels', levels)
    return
  }
  const levelClass = `toc-${kind.slice('toc'.length)}`
  const entry = make(docx, 'p', {
    class: isDocumentClass(levelClass) ? levelClass : [],
    data: { bm: targetBookmark(paragraph), ...wordsOf(paragraph) },
  })
  const name = make(docx, 'span', { class: 'toc-t' })
  name.textContent = title
  const page = make(docx, 'span', { class: 'toc-n' })
  page.textContent = lastTab < 0 ? '' : plain(text.slice(lastTab))
  entry.append(name, page)
  const block = contentsBlock(story, target)
  block.append(entry)
  if (levels) block.setAttribute('data-levels', levels)
}

/**
 * Headings of the text may have a contents style, too: an entry stands in the field of the contents, leads somewhere or
 * ends with its page.
 */
export function isEntry({ fields }: Story, paragraph: Element): boolean {
  const codes = fields.map(({ instruction }) => instruction).join(' ') + fieldCodes(paragraph)
  if (/\bTOC\b/.test(codes) || targetBookmark(paragraph) !== undefined) return true
  const said = [...deep(paragraph, 'w:r')].flatMap(run => [...run.children])
  const text = said.map(one => (one.nodeName === 'w:tab' ? '\t' : one.textContent)).join('')
  return /[\t.…]\s*[\divxlc]+\s*$/i.test(text)
}

/** The whole field of the contents stands in one paragraph, and leads nowhere. */
const saysNothingIsThere = (paragraph: Element): boolean =>
  /\bTOC\b/.test(fieldCodes(paragraph)) &&
  deep(paragraph, 'w:fldChar').some(mark => attr(mark, 'w:fldCharType') === 'end') &&
  targetBookmark(paragraph) === undefined

/** The look that the file gives to a line of the contents: the page has one of its own. */
function wordsOf(paragraph: Element): Record<'own' | 'letters', string | undefined> {
  const name = (set: Element | undefined) => set && nameOfWords(set)
  const first = deep(paragraph, 'w:t')[0]?.parentElement
  return { own: name(kid(paragraph, 'w:pPr')), letters: name(kid(first, 'w:rPr')) }
}

/** How deep the contents go whose field begins in a paragraph. */
export const levelsOfContents = (paragraph: Element): string | undefined =>
  fieldCodes(paragraph).match(/\bTOC\b.*?\\o\s+"?1-([1-6])/)?.[1]

const plain = (text: string): string => text.replace(/[ \t\r\n]+/g, ' ').trim()

function contentsBlock({ docx }: Story, target: Element): Element {
  const last = target.lastElementChild
  return last?.classList.contains('toc') ? last : target.appendChild(make(docx, 'div', { class: 'toc' }))
}

function targetBookmark(paragraph: Element): string | undefined {
  const anchor = attr(find(paragraph, 'w:hyperlink'), 'w:anchor')
  if (anchor) return anchor
  return fieldCodes(paragraph).match(/PAGEREF\s+(\w+)/)?.[1]
}

const fieldCodes = (paragraph: Element): string =>
  deep(paragraph, 'w:instrText')
    .map(({ textContent }) => textContent)
    .join(' ')
