// The content of a line: text, breaks, tabs, fields, notes, comments and pictures become pieces of runs.
import { languageOf } from '../../../../language/text-language'
import { kid, num } from '../../../../office/xml'
import { clauseOf } from '../../../../richtext/model/clauses'
import { isMark, writtenText } from '../../../../richtext/model/file-marks'
import { lineSpaces } from '../../../written-spaces'
import type { Control } from '../source/marks'
import { type Draft, MAIN_PART, type NoteKind, type Story } from '../story'
import { fieldCode } from './fields'
import { placeIn, runProperties, type TextLook } from './looks'
import { drawing } from './pictures'
import { fieldXml, joinPieces, type Piece, run, textXml } from './runs'
import { hiddenRunXml } from './unseen'

export interface Line {
  readonly xml: string
  /** The largest text in it, in half-points. */
  readonly largest: number
  /** What its last text looks like. */
  readonly last?: TextLook
  readonly hasPicture: boolean
}

/** The runs of some nodes of a paragraph, but for what stands `apart`; `style` is that of the paragraph. */
export function writeLine(
  story: Story,
  block: HTMLElement,
  nodes: readonly Node[],
  style: string | undefined,
  apart?: HTMLElement,
): Line {
  const { draft } = story
  const pieces: Piece[] = []
  /** Those around the text that comes now. */
  let controls: readonly Control[] = []
  let largest = 0
  let last: TextLook | undefined
  const spaces = lineSpaces()
  // Behind the number of a clause a space is seen.
  if (clauseOf(block)?.sign) spaces.pass(false)
  const isVerbatim = keepsSpace(block)
  /** By the letters; numbers and signs belong to the text before them. */
  let language = draft.plain.lang
  const [letter, ...others] = nodes
  const isLargeLetter =
    letter instanceof HTMLElement && letter.dataset['drop'] !== undefined && others.length === 0

  function add(
    parent: HTMLElement,
    kind: Piece['kind'],
    content: string | ((properties: string) => string),
    own: Partial<TextLook> = {},
    ofNote?: string,
  ): void {
    if (!content) return
    const { look, link, change, words } = placeIn(draft, parent, block)
    // Links without a line look like text.
    const character = ofNote ?? (link && look.underline ? draft.sheet.id('Hyperlink') : undefined)
    const said = ofNote ? undefined : draft.words.of('w:rPr', words)
    // The page shows it no larger than its word.
    const size = (isLargeLetter && num(kid(said?.element, 'w:sz'), 'w:val')) || look.size
    const properties = draft.sheet.letters({ ...look, size, ...own }, style, {
      character,
      own: said,
      cell: story.cell,
    })
    pieces.push(
      typeof content === 'string'
        ? { content, properties, link, change, controls, kind }
        : { content: content(properties), link, change, controls, kind },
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
    add(parent, 'text', textXml(text, isDeleted(draft, parent)), { lang })
  }

  /** What the file has for a part of the text that comes now. */
  let part: { readonly shown: string | Element; readonly put: (parent: HTMLElement) => void } | undefined

  function putPart(parent: HTMLElement): void {
    const { put } = part ?? {}
    part = undefined
    put?.(parent)
  }

  function addWords(parent: HTMLElement, text: string): void {
    const shown = typeof part?.shown === 'string' ? part.shown : ''
    const at = shown ? text.indexOf(shown) : -1
    addText(parent, at < 0 ? text : text.slice(0, at))
    if (at < 0) return
    putPart(parent)
    addText(parent, text.slice(at + shown.length))
  }

  function walkText(node: Text, parent: HTMLElement): void {
    if (!isVerbatim) addWords(parent, spaces.textOf(node))
    else
      for (const [index, line] of writtenText(node)
        .split(/\r\n|\r|\n/)
        .entries()) {
        if (index > 0) add(parent, 'break', '<w:br/>')
        addWords(parent, line)
      }
  }

  function walk(node: Node, parent: HTMLElement): void {
    if (node === apart) return
    if (node === part?.shown) {
      putPart(parent)
      spaces.pass(node instanceof HTMLBRElement)
      return
    }
    if (node instanceof Text) walkText(node, parent)
    else if (isMark(node)) walkMark(node)
    else if (node instanceof HTMLElement && !addPiece(node, parent)) {
      beginComments(node)
      for (const child of node.childNodes) walk(child, node)
      endComments(node)
    }
  }

  function beginComments(text: HTMLElement): void {
    for (const id of draft.comments.marks.get(text)?.starts ?? [])
      mark(text, `<w:commentRangeStart w:id="${id}"/>`)
  }

  function endComments(text: HTMLElement): void {
    for (const id of draft.comments.marks.get(text)?.ends ?? [])
      mark(text, `<w:commentRangeEnd w:id="${id}"/>${commentReference(draft, id)}`)
  }

  /** What a file marks in its text, with all that the file says of it. */
  function walkMark(element: HTMLDataElement): void {
    const role = draft.marks.roleOf(element) ?? {}
    const { before, behind, control, hidden, shown, sign = '' } = role
    const change = changeOf(element)
    const within = (build: () => void) => {
      const around = controls
      if (control) controls = [...around, control]
      // One without any text stays as well.
      if (control) mark(element, '')
      if (before) mark(element, before, change)
      build()
      if (behind) mark(element, behind, change)
      controls = around
    }
    const { runs } = role
    const addSign = (parent: HTMLElement) =>
      add(parent, 'text', typeof runs === 'string' ? () => runs : (runs ?? sign))
    if (shown) {
      const outer = part
      const put = (parent: HTMLElement) =>
        within(() => {
          if (runs || sign) addSign(parent)
          else if (typeof shown === 'string') addText(parent, shown)
        })
      part = { shown, put }
      for (const child of element.childNodes) walk(child, element)
      part = outer
      return
    }
    within(() => {
      if (hidden)
        mark(
          element,
          hiddenRunXml(story, hidden, isDeleted(draft, element)),
          placeIn(draft, element, block).change,
        )
      if (!runs && !sign) {
        for (const child of element.childNodes) walk(child, element)
        return
      }
      const commented = element.querySelectorAll<HTMLElement>('.cmt')
      commented.forEach(beginComments)
      addSign(firstText(element)?.parentElement ?? element)
      commented.forEach(endComments)
      spaces.pass(false)
    })
  }

  /** Adds what stands in the line as one piece; false for an element that only holds others. */
  function addPiece(element: HTMLElement, parent: HTMLElement): boolean {
    const { classList } = element
    const field = fieldCode(draft, element)
    const equation = classList.contains('eq') && draft.equations.get(element.textContent)
    if (field)
      add(parent, 'text', properties =>
        fieldXml(properties, field.code, field.shown, isDeleted(draft, parent)),
      )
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

  function mark(parent: HTMLElement, xml: string, change?: HTMLElement): void {
    const content = change && isDeleted(draft, change) ? xml.replace(/w:instrText\b/g, 'w:delInstrText') : xml
    pieces.push({ content, link: placeIn(draft, parent, block).link, change, controls, kind: 'mark' })
  }

  function referToNote(reference: HTMLElement, parent: HTMLElement, kind: NoteKind): void {
    // Only the text of the document itself may have notes.
    if (story.part !== MAIN_PART) return
    const id = draft.notes[kind].push(reference.dataset['fn'] ?? '')
    const name = kind === 'fn' ? 'footnote' : 'endnote'
    const style = draft.sheet.id(kind === 'fn' ? 'FootnoteReference' : 'EndnoteReference')
    const { mark } = reference.dataset
    const said = mark ? ' w:customMarkFollows="1"' : ''
    const content = `<w:${name}Reference${said} w:id="${id}"/>${mark ? textXml(mark) : ''}`
    // It looks like the text around it, only raised.
    add(parent, 'text', properties => run(properties, content), { lang: undefined }, style)
  }

  for (const node of nodes) walk(node, node.parentElement ?? block)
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

/** The change with which a mark came or goes: one that stands around it, or a deletion of all its text. */
function changeOf(mark: HTMLDataElement): HTMLElement | undefined {
  const gone = firstText(mark)?.parentElement?.closest('del')
  if (gone?.textContent === mark.textContent || gone?.contains(mark)) return gone
  return mark.closest('ins') ?? undefined
}

const firstText = (element: Element): Node | null =>
  document.createTreeWalker(element, NodeFilter.SHOW_TEXT).nextNode()

const keepsSpace = (block: HTMLElement): boolean => getComputedStyle(block).whiteSpace.startsWith('pre')

/** Text that was moved away isn't called deleted. */
function isDeleted({ marks }: Draft, element: HTMLElement): boolean {
  const change = element.closest('del')
  return change !== null && !marks.isMove(change)
}

const commentReference = ({ sheet }: Draft, id: number): string =>
  run(runProperties({}, sheet.id('CommentReference')), `<w:commentReference w:id="${id}"/>`)
