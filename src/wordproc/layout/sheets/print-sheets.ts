// Paper sheets made from the page breaks of the screen: one box for each page, with its part of the document,
// its header and its footer. The browser prints them one to a page and breaks nothing by itself, so paper and
// screen agree line for line.

import { fitAround } from '../../../richtext/model/narrowed-tables'
import { columnWidths, type TableGrid, tableGrid } from '../../../richtext/model/table-grid'
import { END_SIZE } from '../../../richtext/model/vocabulary'
import { $$, h } from '../../../shell/base/dom'
import { countedPage, type PagePlace, pageCounts } from '../breaks/counted-pages'
import type { PageBreak } from '../breaks/paper'
import { createIndex, isBlockLike } from '../breaks/ruler'
import { continuePart } from './continue-part'
import { copyBetween, createCut, type Finish } from './cut-copy'
import { addJoinedCells, fixColumns } from './cut-table'
import { createFootNotes } from './foot-notes'

export interface PrintSheetOptions {
  /** Size of the paper as CSS lengths. */
  sheetW: string
  sheetH: string
  /** Margins and text width in px. */
  ml: number
  mr: number
  mt: number
  mb: number
  cw: number
  /** What stands in the upper and lower margin of a sheet. */
  margins?: MarginContent
  /** Footnotes stand at the foot of the sheet that has their mark. */
  hasFeet?: boolean
}

export type MarginContent = (place: PagePlace) => {
  top: Node | null
  bottom: Node | null
  /** Pictures that stand on the sheet behind its text. */
  ground?: readonly Element[]
}

export interface PrintSheets {
  root: HTMLElement
  /** The break with which each sheet begins; none for the first. */
  begins: readonly (PageBreak | null)[]
}

/** Builds the sheets of a document that has not changed since its breaks were found. */
export function build(
  page: HTMLElement,
  breaks: readonly PageBreak[],
  options: PrintSheetOptions,
): PrintSheets {
  const indexOf = createIndex()
  const cuts = breaks.map(one => createCut(page, one, indexOf))
  const cutBlocks = breaks.map(cutBlock)
  const gridOf = remembered(tableGrid)
  const fixTable = tableFixer(page, gridOf)
  const begins = [null, ...breaks]
  const counts = pageCounts(breaks)
  const footOf = options.hasFeet ? createFootNotes(page) : undefined
  const sheets = begins.map((begin, index) => {
    const [from, to] = [cuts[index - 1] ?? null, cuts[index] ?? null]
    const onPart: Finish = (copy, source) => {
      if (!(copy instanceof HTMLElement)) return
      if (from?.has(source)) {
        if (source !== page) continuePart(copy, source, from)
        const table = begin?.cells?.length && source.matches('tbody,tfoot') && source.closest('table')
        if (table) addJoinedCells(copy, source, gridOf(table), [from, to], onPart)
        if (source === begin?.pt.node && begin.kind !== 'line' && begin.kind !== 'forced')
          copy.firstElementChild?.classList.add('pr-first')
        if (source === cutBlocks[index - 1]) copy.style.setProperty('text-indent', '0', 'important')
      }
      if (source === cutBlocks[index]) copy.style.removeProperty(END_SIZE)
      // The last line of a paragraph that goes on is a line like the others.
      if (
        source === cutBlocks[index] &&
        getComputedStyle(source).textAlign === 'justify' &&
        !copy.querySelector('br')
      )
        copy.style.textAlignLast = 'justify'
      if (source instanceof HTMLTableElement) fixTable(copy, source, from ? begin : null)
      if (copy.matches('tr,td,th')) copy.style.height = ''
    }
    const body = copyBetween(page, from, to, onPart)
    const notes = footOf?.(body as HTMLElement)
    return sheet(body as HTMLElement, countedPage(counts, begins.length, index + 1), options, notes)
  })
  return { root: h('div', { id: 'docPrint' }, sheets), begins }
}

/** The paragraph that a break between lines runs through. */
function cutBlock({ pt: { node } }: PageBreak): Element | null {
  if (!(node instanceof Text)) return null
  let block = node.parentElement
  while (block && !isBlockLike(block)) block = block.parentElement
  return block
}

/** Parts of a table get its columns, and after a break its header rows. */
function tableFixer(page: HTMLElement, gridOf: (table: HTMLTableElement) => TableGrid) {
  const scale = page.getBoundingClientRect().width / page.offsetWidth || 1
  const widthsOf = remembered((table: HTMLTableElement) =>
    columnWidths(table, scale * fitAround(table), gridOf(table)),
  )
  return (part: HTMLElement, table: HTMLTableElement, begin: PageBreak | null) => {
    if (!(part instanceof HTMLTableElement)) return
    fixColumns(part, widthsOf(table), table.offsetWidth)
    if (begin?.head && table.tHead && !part.tHead && table.contains(begin.pt.node))
      part.tHead = table.tHead.cloneNode(true) as HTMLTableSectionElement
  }
}

/** The same function, asked only once for each table. */
function remembered<Value>(compute: (table: HTMLTableElement) => Value): (table: HTMLTableElement) => Value {
  const known = new Map<HTMLTableElement, Value>()
  return table => {
    const value = known.get(table) ?? compute(table)
    known.set(table, value)
    return value
  }
}

function sheet(body: HTMLElement, place: PagePlace, options: PrintSheetOptions, notes?: Node): HTMLElement {
  const { sheetW, sheetH, ml, mr, mt, mb, cw } = options
  body.removeAttribute('id')
  body.removeAttribute('contenteditable')
  body.classList.add('pr-body')
  Object.assign(body.style, { left: `${ml}px`, top: `${mt}px` })
  body.style.setProperty('--prw', `${cw}px`)
  const foot = notes && (body.cloneNode(false) as HTMLElement)
  if (foot) {
    Object.assign(foot.style, { top: 'auto', bottom: `${mb}px` })
    foot.append(notes)
  }
  const { top = null, bottom = null, ground = [] } = options.margins?.(place) ?? {}
  const edge = (side: string, content: Node | null) =>
    content &&
    h(
      'div',
      {
        class: `page hf pr-hf pr-${side}`,
        style: {
          left: `${ml}px`,
          right: `${mr}px`,
          maxHeight: edgeRoom(side === 'top' ? mt : mb),
          fontFamily: body.style.fontFamily,
        },
      },
      content,
    )
  return h(
    'div',
    { class: 'pr-sheet', style: { width: sheetW, height: `calc(${sheetH} - 1px)` } },
    body,
    foot,
    edge('top', top),
    edge('bottom', bottom),
    ground.length > 0 && h('div', { class: 'page-ground' }, ground),
  )
}

/** Distances of header and footer from the edge of the paper, in px; the second is the usual one. */
const NEAREST = 6
const FARTHEST = 47

/** The highest that a header or footer may be: it is cut where it would run into the text. */
export const edgeRoom = (margin: number): string => `${Math.max(64, margin - NEAREST - 4)}px`

/** What a margin must be for a header or footer of this height to stand free of the text. */
export function marginFor(height: number, margin: number, edge?: number): number {
  if (edge !== undefined) return height > 0 ? Math.max(margin, edge + Math.ceil(height)) : margin
  return height <= margin - NEAREST - 4 ? margin : Math.min(FARTHEST, margin) + Math.ceil(height) + 4
}

/** How far from the edge of the paper a header or footer stands in its margin. */
export const edgeDistance = (margin: number, box: HTMLElement, edge?: number): number =>
  edge ?? Math.min(FARTHEST, Math.max(NEAREST, margin - box.offsetHeight - 4))

/**
 * Moves each sheet's text so that its first line stands where the screen has it, and places headers and
 * footers. The sheets must be in the page. Everything is measured before anything moves.
 */
export function finish(
  { root, begins }: PrintSheets,
  { mt, mb, edges = [] }: { mt: number; mb: number; edges?: readonly number[] | undefined },
): void {
  const moves: (() => void)[] = []
  $$('.pr-sheet', root).forEach((element, index) => {
    const body = element.firstElementChild
    const begin = begins[index]
    if (!(body instanceof HTMLElement)) return
    const shift = begin ? shiftOf(body, begin) : 0
    if (Math.abs(shift) > 0.5) moves.push(() => (body.style.top = `${mt - shift}px`))
    for (const edge of $$('.pr-hf', element)) {
      const top = edge.classList.contains('pr-top')
      const distance = `${edgeDistance(top ? mt : mb, edge, edges[top ? 0 : 1])}px`
      moves.push(() => (edge.style[top ? 'top' : 'bottom'] = distance))
    }
  })
  for (const move of moves) move()
}

/** How much lower the sheet's first line, row or block stands than it should. */
function shiftOf(body: HTMLElement, begin: PageBreak): number {
  if (begin.kind === 'forced') return 0
  const { top } = body.getBoundingClientRect()
  if (begin.kind === 'line') return (firstTextTop(body) ?? top) - top - (begin.ref ?? 0)
  const first = begin.kind === 'row' ? body.querySelector('table') : body.querySelector('.pr-first')
  return (first ?? body.firstElementChild ?? body).getBoundingClientRect().top - top
}

function firstTextTop(body: HTMLElement): number | undefined {
  const texts = document.createTreeWalker(body, NodeFilter.SHOW_TEXT)
  const range = document.createRange()
  for (let text = texts.nextNode(); text; text = texts.nextNode()) {
    const first = text.nodeValue?.search(/\S/) ?? -1
    if (first < 0) continue
    range.selectNodeContents(text)
    range.setStart(text, first)
    const box = range.getClientRects()[0]
    if (box) return box.top
  }
  return undefined
}
