// The text of a document: paragraphs, lists and sections, and what stands in a line.

import { attr, count, kid, kids } from '../../office/open-document/xml'
import { esc } from '../../shell/base/dom'
import type { RunProps } from '../docx/read/parts/properties'
import { addNote, type Note } from '../note-areas'
import { addPiece, headingName, type Piece, paragraphHtml } from '../paragraph-html'
import { passMark } from './changes'
import { endComment, readComment } from './comments'
import { frameHtml, textBox } from './frames'
import { clauseData, type ListPlace, listIndents, numberLook, writeList } from './lists'
import { paragraphLook, textLook } from './looks'
import type { Odt, Spot } from './odt'
import { pageBreak } from './pages'
import { tableHtml } from './tables'

const words = (text: string): ReadonlySet<string> => new Set(text.split(' '))

/** Elements beside the text: what they hold isn't shown. */
const UNSEEN = words(
  'sequence-decls tracked-changes variable-decls user-field-decls forms index-title-template ' +
    'table-of-content-source alphabetical-index-source illustration-index-source bibliography-source ' +
    'table-index-source object-index-source user-index-source soft-page-break annotation annotation-end ' +
    'bookmark bookmark-start bookmark-end reference-mark reference-mark-start reference-mark-end ' +
    'event-listeners dde-connection-decls desc title glue-point',
)

/** Blocks as markup. */
export function writeBlocks(odt: Odt, spot: Spot, elements: readonly Element[]): string {
  let html = ''
  for (const child of elements) {
    const { localName } = child
    if (localName === 'change-start' || localName === 'change-end') passMark(odt.changes, child)
    else if (localName === 'p' || localName === 'h') html += paragraph(odt, spot, child)
    else if (localName === 'list') html += writeList(odt, spot, child)
    else if (localName === 'table') html += tableHtml(odt, spot, child)
    else if (localName === 'frame') {
      const { inline, boxes } = frameHtml(odt, spot, child)
      html += (inline && `<p>${inline}</p>`) + boxes
    } else if (!UNSEEN.has(localName) && attr(child, 'display') !== 'none')
      html += writeBlocks(odt, spot, kids(child))
  }
  return html
}

export function paragraph(odt: Odt, spot: Spot, element: Element, inList?: ListPlace): string {
  const { styles, page } = odt
  const name = attr(element, 'style-name')
  const look = textLook(styles.resolve('text', 'paragraph', name, spot.place), page)
  const properties = styles.resolve('paragraph', 'paragraph', name, spot.place)
  const para = paragraphLook(properties, styles.tabStops(name))
  if (properties['contextual-spacing'] === 'true') {
    if (isOfOneStyle(odt, element, 'previous')) para.before = 0
    if (isOfOneStyle(odt, element, 'next')) para.after = 0
  }
  const isHeading = element.localName === 'h'
  const level = Number(attr(element, 'outline-level') ?? 0) || styles.level(name) || (isHeading ? 1 : 0)
  const pieces: Piece[] = []
  const boxes: string[] = []
  addInline({ odt, spot, pieces, boxes }, element, look, undefined)
  const { now: end } = odt.changes
  const tag = headingName(Math.min(6, level))
  const place =
    inList ?? (isHeading && attr(element, 'is-list-header') !== 'true' ? headingPlace(odt, level) : undefined)
  const nextPage = styles.pageOf('paragraph', name)
  const breaks = (para.pbb || nextPage) && spot.place === 'body' ? pageBreak(odt.pages, nextPage) : ''
  const indents = place && listIndents(odt, name, place)
  const { left = 0 } = { ...para, ...indents }
  if (odt.tabsFromIndent) para.tabs = para.tabs?.map(stop => ({ ...stop, pos: stop.pos + left }))
  if (!place) return breaks + paragraphHtml(tag, { pieces, para, page, look, end }) + boxes.join('')
  const tabs = [...(para.tabs ?? []), ...(indents?.tabs ?? [])]
  const source = { pieces, para: { ...para, ...indents, tabs }, page, look, data: place.data, end }
  return breaks + paragraphHtml(tag, { ...source, number: numberLook(odt, place, look) }) + boxes.join('')
}

const LIST_PARTS = /^(list|list-item|list-header)$/

/** Whether the paragraph before or behind this one, be it in a list, has the same style. */
function isOfOneStyle({ styles }: Odt, element: Element, side: 'previous' | 'next'): boolean {
  const beside = ({ previousElementSibling, nextElementSibling }: Element) =>
    side === 'next' ? nextElementSibling : previousElementSibling
  let at: Element | null = element
  while (at && !beside(at) && LIST_PARTS.test(at.parentElement?.localName ?? '')) at = at.parentElement
  at = at && beside(at)
  while (at && LIST_PARTS.test(at.localName))
    at = side === 'next' ? at.firstElementChild : at.lastElementChild
  const styleOf = (paragraph: Element) => styles.commonStyle('paragraph', attr(paragraph, 'style-name'))
  return at !== null && /^[ph]$/.test(at.localName) && styleOf(at) === styleOf(element)
}

const OUTLINE = 'outline'

/** Headings are numbered by their level in the outline, where that has numbers. */
function headingPlace(odt: Odt, outlineLevel: number): ListPlace | undefined {
  const { outline } = odt.styles
  const level = outline[outlineLevel - 1]
  if (!level || !outline.some(({ format }) => format)) return undefined
  return { level, data: clauseData(odt, outline, OUTLINE, outlineLevel - 1) }
}

interface Line {
  readonly odt: Odt
  readonly spot: Spot
  readonly pieces: Piece[]
  /** Text boxes, which stand below the paragraph that holds them. */
  readonly boxes: string[]
  /** The look of the link around the text, where the file tells it. */
  readonly linkLook?: RunProps
}

/** More can't be seen in a line, and counts of damaged files are any number. */
const MOST_SPACES = 256

function addInline(line: Line, parent: Element, look: RunProps, link: string | undefined): void {
  const { odt, spot, pieces, boxes, linkLook } = line
  const add = (text: string) => {
    const comments = odt.open.map(({ id }) => id)
    if (!look.vanish) addPiece(pieces, { text, look, link, linkLook, revision: odt.changes.now, comments })
  }
  const addHtml = (html: string) => {
    if (html) pieces.push({ html, look, link, linkLook, revision: odt.changes.now })
  }
  for (const node of parent.childNodes) {
    if (node.nodeType === Node.TEXT_NODE || node.nodeType === Node.CDATA_SECTION_NODE) {
      add((node.nodeValue ?? '').replace(/[ \t\r\n]+/g, ' '))
    }
    if (node instanceof Element && node.localName === 'annotation') addHtml(readComment(odt, node))
    if (node instanceof Element && node.localName === 'annotation-end') endComment(odt, node)
    if (!(node instanceof Element) || UNSEEN.has(node.localName)) continue
    switch (node.localName) {
      case 'span':
        addInline(
          line,
          node,
          textLook(odt.styles.resolve('text', 'text', attr(node, 'style-name')), look),
          link,
        )
        break
      case 'a': {
        const style = attr(node, 'style-name')
        const own = style && textLook(odt.styles.resolve('text', 'text', style), look)
        const inside = own ? { ...line, linkLook: own } : line
        addInline(inside, node, own || look, attr(node, 'href') || link)
        break
      }
      case 's': {
        const spaces = count(node, 'c', MOST_SPACES)
        // Some programs write every space so, also one between two words.
        const isUsual = spaces === 1 && /\S$/.test(pieces.at(-1)?.text ?? '')
        add(isUsual ? ' ' : '\u00a0'.repeat(spaces))
        break
      }
      case 'tab':
        add('\t')
        break
      case 'line-break':
        addHtml('<br>')
        break
      case 'frame': {
        const frame = frameHtml(odt, spot, node)
        addHtml(frame.inline)
        if (frame.boxes) boxes.push(frame.boxes)
        break
      }
      case 'note':
        addHtml(note(odt, node))
        break
      case 'fieldmark':
        if (attr(node, 'type')?.endsWith('FORMCHECKBOX'))
          add(kids(node).some(setting => attr(setting, 'value') === 'true') ? '☒' : '☐')
        break
      case 'change-start':
      case 'change-end':
        passMark(odt.changes, node)
        break
      case 'ruby-text':
        break
      case 'page-number':
      case 'page-count': {
        const kind = node.localName === 'page-number' ? 'PAGE' : 'NUMPAGES'
        addHtml(`<span class="fld" data-f="${kind}">${esc(node.textContent || '1')}</span>`)
        break
      }
      default:
        // Text in drawn shapes stands in paragraphs of its own.
        if (kid(node, 'p')) {
          const box = textBox(odt, spot, node)
          if (box) boxes.push(box)
        } else addInline(line, node, look, link)
    }
  }
}

function note(odt: Odt, element: Element): string {
  const text: Note = { kind: attr(element, 'note-class') === 'endnote' ? 'en' : 'fn', html: '' }
  const mark = addNote(odt.notes, text)
  text.html = writeBlocks(odt, { place: 'footnote' }, kids(kid(element, 'note-body')))
  return mark
}
