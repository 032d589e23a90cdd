// The content of a line: text, breaks, tabs, fields, notes, comments and pictures become pieces of runs.
import { languageOf } from '../../../../language/text-language'
import { lineSpaces } from '../../../written-spaces'
import { textOnPage } from '../../unseen'
import type { Control, KeptMark } from '../parts/kept-marks'
import { type Draft, MAIN_PART, type NoteKind, type Story } from '../story'
import { fieldCode } from './fields'
import { placeIn, runProperties, type TextLook } from './looks'
import { drawing } from './pictures'
import { fieldXml, joinPieces, type Piece, run, textXml } from './runs'

export interface Line {
  readonly xml: string
  /** The largest text in it, in half-points. */
  readonly largest: number
  /** What its last text looks like. */
  readonly last?: TextLook
  readonly hasPicture: boolean
}

/** The runs of some nodes of a paragraph; `style` is that of the paragraph. */
export function writeLine(
  story: Story,
  block: HTMLElement,
  nodes: readonly Node[],
  style: string | undefined,
): Line {
  const { draft } = story
  const pieces: Piece[] = []
  /** What the page doesn't show of the paragraph, and how far its text is written. */
  const kept = keptMarks(story, block, nodes)
  let place = 0
  let control: Control | undefined
  let largest = 0
  let last: TextLook | undefined
  const spaces = lineSpaces()
  const isVerbatim = keepsSpace(block)
  /** By the letters; numbers and signs belong to the text before them. */
  let language = draft.plain.lang

  function add(
    parent: HTMLElement,
    kind: Piece['kind'],
    content: string | ((properties: string) => string),
    own: Partial<TextLook> = {},
  ): void {
    if (!content) return
    const { look, link, change } = placeIn(draft, parent, block)
    // Links without a line look like text.
    const character = link && look.underline ? draft.sheet.id('Hyperlink') : undefined
    const properties = runProperties(draft.sheet.textParts({ ...look, ...own }, style, character), character)
    pieces.push(
      typeof content === 'string'
        ? { content, properties, link, change, control, kind }
        : { content: content(properties), link, change, control, kind },
    )
    if (kind === 'text') {
      largest = Math.max(largest, look.size)
      last = look
    }
  }

  function addText(parent: HTMLElement, text: string): void {
    if (!text) return
    if (/\p{L}/u.test(text)) language = languageOf(text, /[\u0400-\u04ff]/.test(text) && draft.isRussian)
    const { lang = language } = placeIn(draft, parent, block).look
    add(parent, 'text', textXml(text, isDeleted(parent)), { lang })
  }

  /** Puts what the page doesn't show where it belongs, up to a place in the text. */
  function keepUpTo(last: number, parent: HTMLElement): void {
    for (let next = kept[0]; next && next.at <= last; next = kept[0]) {
      kept.shift()
      if ('xml' in next) mark(parent, next.xml)
      else control = next.control
    }
  }

  function walkText(node: Text, parent: HTMLElement): void {
    if (isVerbatim) {
      for (const [index, line] of textOnPage(node)
        .split(/\r\n|\r|\n/)
        .entries()) {
        if (index > 0) add(parent, 'break', '<w:br/>')
        addText(parent, line)
      }
      place += textOnPage(node).length
      return
    }
    let source = textOnPage(node)
    let text = spaces.textOf(node)
    for (let next = kept[0]; next && next.at < place + source.length; next = kept[0]) {
      const length = next.at - place
      const written = sameText(source.slice(0, length), text)
      addText(parent, written)
      keepUpTo((place = next.at), parent)
      source = source.slice(length)
      text = text.slice(written.length)
    }
    addText(parent, text)
    place += source.length
  }

  function walk(node: Node, parent: HTMLElement): void {
    keepUpTo(place, parent)
    if (node instanceof Text) walkText(node, parent)
    if (!(node instanceof HTMLElement)) return
    if (addPiece(node, parent)) {
      place += textOnPage(node).length
      return
    }
    const { starts = [], ends = [] } = draft.comments.marks.get(node) ?? {}
    for (const id of starts) mark(node, `<w:commentRangeStart w:id="${id}"/>`)
    for (const child of node.childNodes) walk(child, node)
    for (const id of ends) mark(node, `<w:commentRangeEnd w:id="${id}"/>${commentReference(draft, id)}`)
  }

  /** Adds what stands in the line as one piece; false for an element that only holds others. */
  function addPiece(element: HTMLElement, parent: HTMLElement): boolean {
    const { classList } = element
    const field = fieldCode(draft, element)
    const equation = classList.contains('eq') && draft.equations.get(element.textContent)
    if (field)
      add(parent, 'text', properties => fieldXml(properties, field.code, field.shown, isDeleted(parent)))
    else if (equation) {
      const isAlone = block.textContent.trim() === element.textContent
      add(parent, 'text', () => (isAlone && equation.alone) || equation.inline)
    } else if (element instanceof HTMLBRElement) add(parent, 'break', '<w:br/>')
    else if (element instanceof HTMLImageElement) add(parent, 'picture', drawing(story, element))
    else if (classList.contains('tab'))
      add(parent, 'text', '<w:tab/>', classList.contains('ul') ? { underline: true } : {})
    else if (classList.contains('page-break')) add(parent, 'text', '<w:br w:type="page"/>')
    else if (classList.contains('fn-ref')) referToNote(element, parent, 'fn')
    else if (classList.contains('en-ref')) referToNote(element, parent, 'en')
    else return false
    spaces.pass(element instanceof HTMLBRElement)
    return true
  }

  function mark(parent: HTMLElement, xml: string): void {
    pieces.push({ content: xml, link: placeIn(draft, parent, block).link, control, kind: 'mark' })
  }

  function referToNote(reference: HTMLElement, parent: HTMLElement, kind: NoteKind): void {
    // Only the text of the document itself may have notes.
    if (story.part !== MAIN_PART) return
    const id = draft.notes[kind].push(reference.dataset['fn'] ?? '')
    const name = kind === 'fn' ? 'footnote' : 'endnote'
    const style = draft.sheet.id(kind === 'fn' ? 'FootnoteReference' : 'EndnoteReference')
    add(parent, 'text', () => run(runProperties({}, style), `<w:${name}Reference w:id="${id}"/>`))
  }

  for (const node of nodes) walk(node, node.parentElement ?? block)
  keepUpTo(Number.POSITIVE_INFINITY, block)
  // The last break of a block only ends its last line.
  const end = pieces.findLastIndex(({ kind }) => kind !== 'mark')
  if (pieces[end]?.kind === 'break') pieces.splice(end, 1)
  return {
    xml: joinPieces(story, pieces),
    largest,
    last,
    hasPicture: pieces.some(({ kind }) => kind === 'picture'),
  }
}

function keptMarks({ draft, part }: Story, block: HTMLElement, nodes: readonly Node[]): KeptMark[] {
  const [name] = (part === MAIN_PART && block.dataset['marks']?.split(' ')) || []
  return name ? [...draft.unseen.take(name, nodes.map(textOnPage).join(''))] : []
}

/** The beginning of a written text that stands for this much of the page's, which may have more spaces. */
function sameText(source: string, written: string): string {
  const [shown, own] = [source, written].map(text => text.replace(/\s/g, ' '))
  if (own?.startsWith(shown ?? '')) return written.slice(0, source.length)
  let end = 0
  for (let letters = source.replace(/\s/g, '').length; letters > 0 && end < written.length; end++)
    if (/\S/.test(written.charAt(end))) letters--
  // Spaces belong to the text before them.
  while (/\s$/.test(source) && /\s/.test(written.charAt(end))) end++
  return written.slice(0, end)
}

const keepsSpace = (block: HTMLElement): boolean => getComputedStyle(block).whiteSpace.startsWith('pre')

const isDeleted = (element: HTMLElement): boolean => element.closest('del') !== null

const commentReference = ({ sheet }: Draft, id: number): string =>
  run(runProperties({}, sheet.id('CommentReference')), `<w:commentReference w:id="${id}"/>`)
