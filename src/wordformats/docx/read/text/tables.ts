// Tables. The cells carry their own borders, padding and shading, gathered from the table, its style with
// the conditional formats, and the cell itself.
import { attr, deep, kid, kids, num } from '../../../../office/xml'
import { nameOfWords, signOfWords } from '../../own-words'
import { pt, px } from '../css'
import { SIDES, shownCell, type TableWords, tableWords, wordsInRow } from '../parts/cell-looks'
import { isOn, value } from '../parts/properties'
import { type CellPlace, lengthInPx } from '../parts/table-styles'
import { apart, make, type Story } from '../story'
import { readRowChange } from './changes'
import { enterControls } from './marks'
import { markComment } from './run-place'
import { dropEndBehindTable, passBelow } from './unseen'
import { needsRoomForWords } from './word-room'

interface TableContext {
  readonly story: Story
  readonly words: TableWords
  readonly rowCount: number
  readonly columnCount: number
  /** The columns have widths, so the cells need none. */
  readonly fixed: boolean
  /** Cells that reach down into the next row, by the column where they begin. */
  readonly merges: Map<number, HTMLTableCellElement>
  /** Finished cells, whose borders are written once it is known that the table has any. */
  readonly cells: { cell: HTMLTableCellElement; borders: readonly string[]; css: readonly string[] }[]
}

/** Columns that are less wide together say nothing, in px. */
export const LEAST_WIDTH = 20

/** Columns of whole px whose edges are as near to their places as they can be, however many there are. */
export function inWholePx(columns: readonly number[]): number[] {
  let edge = 0
  return columns.map(width => {
    const from = Math.round(edge)
    edge += width
    return Math.round(edge) - from
  })
}

/** A row is a step. */
export function* addTable(story: Story, target: Element, source: Element): Generator<void> {
  const { docx } = story
  story.previous = undefined
  const tblPr = kid(source, 'w:tblPr')
  const words = tableWords(docx.styles, docx.tableStyles, tblPr)

  const columns = kids(kid(source, 'w:tblGrid'), 'w:gridCol').map(column => lengthInPx(column) ?? 0)
  const total = columns.reduce((sum, width) => sum + width, 0)
  const fixed = total > LEAST_WIDTH
  const parts = within(source, 'w:tr')
  const rows = parts.filter(isRow)
  const outdent = docx.alignsTableText ? (words.margins.left ?? 0) / 0.75 : 0
  const table = make(docx, 'table', {
    class: 'dx',
    style: tableCss(tblPr, fixed ? total : undefined, outdent),
    data: { own: signOfWords(source) },
  })
  if (fixed) {
    const group = make(docx, 'colgroup')
    group.append(...inWholePx(columns).map(width => make(docx, 'col', { style: [`width:${px(width)}`] })))
    table.append(group)
  }

  const context: TableContext = {
    story,
    words,
    rowCount: rows.length,
    columnCount: columns.length || Math.max(1, ...rows.map(spanOfRow)),
    fixed,
    merges: new Map(),
    cells: [],
  }
  const body = make(docx, 'tbody')
  let head: HTMLTableSectionElement | undefined
  const headRows = countHeadRows(rows)
  let index = 0
  for (const row of parts) {
    if (!isRow(row)) {
      markComment(story, row)
      continue
    }
    const isHead = index < headRows
    if (isHead) head ??= table.appendChild(make(docx, 'thead'))
    const section = isHead && head ? head : body
    const leave = enterControls(story, row)
    const element = buildRow(context, row, index++)
    if (isHead !== saysHead(row)) element.dataset['head'] = isHead ? '0' : '1'
    leave([element])
    section.append(element)
    yield
  }
  table.append(body)

  const bordered = context.cells.some(({ borders }) => borders.some(border => !border.endsWith(':none')))
  if (!bordered) table.classList.add('nb')
  for (const { cell, borders, css } of context.cells)
    cell.setAttribute('style', [...(bordered ? borders : []), ...css].join(';'))
  const fitsContent = attr(kid(tblPr, 'w:tblLayout'), 'w:type') !== 'fixed'
  if (fixed && fitsContent && needsRoomForWords(table, columns, docx.resolver.base.R.sz ?? 12))
    table.style.removeProperty('table-layout')
  target.append(table)
}

const saysHead = (row: Element): boolean => isOn(kid(kid(row, 'w:trPr'), 'w:tblHeader'))

/** The rows of a table's head: those that say so, and those into which their merged cells reach. */
function countHeadRows(rows: readonly Element[]): number {
  const after = rows.findIndex(row => !saysHead(row))
  if (after <= 0) return after < 0 ? rows.length : 0
  const goesOn = (cell: Element) => mergeOf(cell, 'w:vMerge') === 'continue'
  const end = rows.findIndex((row, index) => index >= after && !within(row, 'w:tc').some(goesOn))
  // A cell beside the whole table leaves no head.
  return Math.max(0, end)
}

const isRow = ({ nodeName }: Element): boolean => nodeName === 'w:tr'

/** Rows or cells of an element with the marks of comments between them, also those inside content controls and other wrappers. */
function within(parent: Element | undefined, name: string): Element[] {
  return kids(parent).flatMap(child => {
    switch (child.nodeName) {
      case name:
      case 'w:commentRangeStart':
      case 'w:commentRangeEnd':
        return [child]
      case 'w:sdt':
        return within(kid(child, 'w:sdtContent'), name)
      case 'w:customXml':
      case 'w:ins':
      case 'w:moveTo':
        return within(child, name)
      default:
        return []
    }
  })
}

/** Whether a cell begins a merged one or goes on with it: "restart", "continue" or nothing. */
function mergeOf(cell: Element, direction: 'w:vMerge' | 'w:hMerge'): string | undefined {
  const merge = kid(kid(cell, 'w:tcPr'), direction)
  return merge && (attr(merge, 'w:val') ?? 'continue')
}

const spanOf = (cell: Element): number =>
  Math.min(1000, Math.max(1, num(kid(kid(cell, 'w:tcPr'), 'w:gridSpan'), 'w:val') ?? 1))

const isCell = ({ nodeName }: Element): boolean => nodeName === 'w:tc'

const spanOfRow = (row: Element): number =>
  within(row, 'w:tc')
    .filter(isCell)
    .reduce((sum, cell) => sum + spanOf(cell), 0)

/** `total` is the width of the columns, `outdent` how far the table stands out to the left, both in px. */
export function tableCss(tblPr: Element | undefined, total: number | undefined, outdent: number): string[] {
  const width = kid(tblPr, 'w:tblW')
  const type = attr(width, 'w:type')
  const css: string[] = []
  if (type === 'pct') css.push(`width:${percentage(width)}%`)
  else css.push(`width:${(total && px(total)) ?? ((type === 'dxa' && lengthOf(width)) || 'auto')}`)
  if (total !== undefined) css.push('table-layout:fixed')

  const align = value(tblPr, 'w:jc')
  const indent = kid(tblPr, 'w:tblInd')
  if (align === 'center') css.push('margin-left:auto', 'margin-right:auto')
  else if (align === 'right' || align === 'end') css.push('margin-left:auto', 'margin-right:0')
  else {
    const left = (attr(indent, 'w:type') === 'pct' ? 0 : (lengthInPx(indent) ?? 0)) - outdent
    if (Math.round(left) !== 0) css.push(`margin-left:${px(left)}`)
  }
  return css
}

/** Undefined for a missing length and for 0. */
function lengthOf(element: Element | undefined): string | undefined {
  const length = lengthInPx(element)
  return length ? px(length) : undefined
}

/** Fiftieths of a percent, or a number that says "%" itself. */
function percentage(width: Element | undefined): number {
  const size = num(width, 'w:w') ?? 0
  return Math.round(attr(width, 'w:w')?.includes('%') ? size : size / 50)
}

function buildRow(table: TableContext, source: Element, row: number): HTMLTableRowElement {
  const context = { ...table, words: wordsInRow(table.words, kid(source, 'w:tblPrEx')) }
  const { docx } = context.story
  const trPr = kid(source, 'w:trPr')
  const height = lengthInPx(kid(trPr, 'w:trHeight'), 'w:val')
  const element = make(docx, 'tr', {
    style: height ? [`height:${px(height)}`] : [],
    data: { own: signOfWords(source) },
  })
  let column = num(kid(trPr, 'w:gridBefore'), 'w:val') ?? 0
  if (column > 0) {
    const borders = ['top', 'right', 'bottom', 'left'].map(side => `border-${side}:none`)
    const before = make(docx, 'td', { style: [...borders, 'padding:0'] })
    if (column > 1) before.colSpan = column
    before.append(make(docx, 'br'))
    element.append(before)
  }
  /** Cells merged across in the old way belong to it. */
  let left: HTMLTableCellElement | undefined
  for (const tc of within(source, 'w:tc')) {
    if (!isCell(tc)) {
      markComment(context.story, tc)
      continue
    }
    const span = spanOf(tc)
    const merge = mergeOf(tc, 'w:vMerge')
    const above = merge === 'continue' ? context.merges.get(column) : undefined
    if (left && mergeOf(tc, 'w:hMerge') === 'continue' && !hasText(tc)) {
      if (left.parentNode === element) left.colSpan += span
    } else if (above) {
      left = above
      above.rowSpan++
      passBelow(above, tc)
    } else {
      const place: CellPlace = {
        row,
        column,
        lastRow: row === context.rowCount - 1,
        lastColumn: column + span >= context.columnCount,
      }
      const leave = enterControls(context.story, tc)
      const cell = buildCell(context, tc, place)
      leave([cell])
      if (span > 1) cell.colSpan = span
      element.append(cell)
      left = cell
      if (merge === 'restart') context.merges.set(column, cell)
      else context.merges.delete(column)
    }
    column += span
  }
  readRowChange(context.story, element, trPr)
  return element
}

const hasText = (cell: Element): boolean => deep(cell, 'w:t').some(({ textContent }) => textContent)

function buildCell(context: TableContext, source: Element, place: CellPlace): HTMLTableCellElement {
  const { story, words, fixed } = context
  const tcPr = kid(source, 'w:tcPr')
  const { format, borders, padding, ground, align } = shownCell(words, tcPr, place)
  // The rows into which it reaches are compared with all that is said here.
  const isMerged = tcPr && mergeOf(source, 'w:vMerge')
  const cell = make(story.docx, 'td', { data: { own: isMerged ? nameOfWords(tcPr) : signOfWords(tcPr) } })

  const css = [`padding:${SIDES.map(side => pt(padding[side])).join(' ')}`]
  if (ground) css.push(`background-color:${ground}`)
  css.push(`vertical-align:${align}`)
  const width = kid(tcPr, 'w:tcW')
  if (!fixed && attr(width, 'w:type') === 'dxa' && lengthOf(width)) css.push(`width:${lengthOf(width)}`)
  context.cells.push({ cell, borders: SIDES.map(side => `border-${side}:${borders[side]}`), css })

  apart(story, () => story.docx.walk(story, cell, source, format))
  dropEndBehindTable(cell, source)
  if (!cell.hasChildNodes()) cell.append(make(story.docx, 'br'))
  return cell
}
