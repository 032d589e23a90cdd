// Tables: the columns as wide as the page draws them, merged cells as Word counts them, and each cell with the
// lines, the ground and the padding that it shows.
import { CHANGE_KINDS, rowChange } from '../../../../richtext/model/changed-ends'
import { columnWidths, type TableGrid, tableGrid } from '../../../../richtext/model/table-grid'
import { v } from '../../markup'
import type { Control } from '../parts/marks'
import { type Draft, distance, px, type Story, twips } from '../story'
import { borderAt, type Side } from './borders'
import { EMPTY, inControls, writeStory } from './flow'
import { fillXml, hex } from './looks'
import { paragraph } from './paragraphs'
import { changeTag } from './runs'

interface TableContext {
  readonly story: Story
  readonly table: HTMLTableElement
  readonly grid: TableGrid
  /** In twips. */
  readonly widths: readonly number[]
  /** What the table says of the padding of its cells. */
  readonly padding: string
  /** What cells of a kind say of their look. */
  readonly looks: Map<string, string>
}

export function writeTable(story: Story, table: HTMLTableElement): string {
  const grid = tableGrid(table)
  const widths = widthsOf(story, table, grid)
  const [first] = grid.pos.keys()
  const padding = first ? paddingOf(getComputedStyle(first)) : ''
  const properties =
    (isGrid(table) ? v('tblStyle', story.draft.sheet.id('TableGrid')) : '') +
    `<w:tblW w:w="${sum(widths)}" w:type="dxa"/>${placeOf(story, table, first)}${linesOf(table)}` +
    '<w:tblLayout w:type="fixed"/>' +
    (padding && `<w:tblCellMar>${padding}</w:tblCellMar>`) +
    '<w:tblLook w:val="04A0" w:firstRow="1" w:lastRow="0" w:firstColumn="1" w:lastColumn="0" w:noHBand="0" w:noVBand="1"/>'
  const columns = widths.map(width => `<w:gridCol w:w="${width}"/>`).join('')
  const context: TableContext = { story, table, grid, widths, padding, looks: new Map() }
  const rows = inControls(
    grid.rows.map((row, index) => rowXml(context, row, index)),
    grid.rows.map(story.draft.marks.controlsOf),
  )
  return `<w:tbl><w:tblPr>${properties}</w:tblPr><w:tblGrid>${columns}</w:tblGrid>${rows.join('')}</w:tbl>`
}

const sum = (numbers: readonly number[]): number => numbers.reduce((total, number) => total + number, 0)

/** Tables of the page's own look; others have no lines, or lines of their own. */
const isGrid = ({ classList }: Element): boolean => !classList.contains('nb') && !classList.contains('dx')

/** Columns in twips, as drawn but never beyond the edge of the paper. */
function widthsOf({ draft }: Story, table: HTMLTableElement, grid: TableGrid): number[] {
  const drawn = withRoom(table, grid, columnWidths(table, draft.scale, grid), draft)
  const total = sum(drawn)
  const scale = total > 0 ? Math.min(1, draft.widestAt(table) / total) : 0
  return drawn.map(width => Math.max(1, twips(scale ? width * scale : draft.column / grid.columns)))
}

/** Other programs set text a little wider: so much more room it needs, as a part of its width and in px. */
const WIDER = 0.02
const LEAST_ROOM = 2
/** Measuring more cells would take too long; long tables have other cells that wrap. */
const MOST_CELLS = 400

/**
 * A table that fits its columns to their text leaves none to spare, and the text would wrap elsewhere. Such columns get a
 * little more, from the room beside the table or from columns that have enough.
 */
function withRoom(
  table: HTMLTableElement,
  { pos }: TableGrid,
  widths: readonly number[],
  { column, scale }: Pick<Draft, 'column' | 'scale'>,
): readonly number[] {
  if (pos.size > MOST_CELLS || getComputedStyle(table).tableLayout === 'fixed') return widths
  const spare = widths.map(() => Number.POSITIVE_INFINITY)
  for (const [cell, place] of pos) {
    if (cell.colSpan > 1) continue
    const css = getComputedStyle(cell)
    const text = textWidth(cell) / scale
    const room = (widths[place.column] ?? 0) - px(css.paddingLeft) - px(css.paddingRight) - text
    const left = text > 0 ? room - text * WIDER - LEAST_ROOM : Number.POSITIVE_INFINITY
    spare[place.column] = Math.min(spare[place.column] ?? 0, left)
  }
  const lacks = spare.map(room => Math.max(0, -room))
  const lack = sum(lacks)
  if (lack === 0) return widths
  const beside = Math.max(0, column - sum(widths))
  const rest = Math.max(0, lack - beside)
  const free = spare.map((room, index) => Math.max(0, Math.min(room, (widths[index] ?? 0) / 2)))
  const given = Math.min(1, rest / (sum(free) || 1))
  const got = (beside + Math.min(rest, sum(free))) / lack
  return widths.map(
    (width, index) => width + (lacks[index] ?? 0) * Math.min(1, got) - (free[index] ?? 0) * given,
  )
}

/** How wide the lines in an element are drawn. */
function textWidth(element: HTMLElement): number {
  const texts = document.createTreeWalker(element, NodeFilter.SHOW_TEXT)
  const range = document.createRange()
  let [left, right] = [Number.POSITIVE_INFINITY, Number.NEGATIVE_INFINITY]
  while (texts.nextNode()) {
    range.selectNodeContents(texts.currentNode)
    for (const box of range.getClientRects()) {
      if (!box.width) continue
      left = Math.min(left, box.left)
      right = Math.max(right, box.right)
    }
  }
  return Math.max(0, right - left)
}

function placeOf({ draft }: Story, table: HTMLTableElement, first: Element | undefined): string {
  const { marginLeft, marginRight } = table.style
  if (marginLeft === 'auto') return v('jc', marginRight === 'auto' ? 'center' : 'right')
  const outdent = draft.alignsTableText && first ? px(getComputedStyle(first).paddingLeft) : 0
  const indent = twips(px(getComputedStyle(table).marginLeft) + outdent)
  return indent ? `<w:tblInd w:w="${indent}" w:type="dxa"/>` : ''
}

function linesOf(table: HTMLTableElement): string {
  const line = isGrid(table) ? 'w:val="single" w:sz="4"' : 'w:val="none" w:sz="0"'
  const sides = ['top', 'left', 'bottom', 'right', 'insideH', 'insideV']
  return `<w:tblBorders>${sides.map(side => `<w:${side} ${line} w:space="0" w:color="auto"/>`).join('')}</w:tblBorders>`
}

function rowXml(context: TableContext, row: HTMLTableRowElement, index: number): string {
  const { story, widths } = context
  const { grid, pos, columns } = context.grid
  const height = distance(px(row.style.height))
  const kinds = row.querySelector('[data-end]') ? CHANGE_KINDS : []
  const changes = kinds.map(kind => {
    const change = rowChange(row, kind)
    return change ? `<${changeTag(story.draft, change)}/>` : ''
  })
  const properties =
    (height ? v('trHeight', height) : '') +
    (row.parentElement?.tagName === 'THEAD' ? '<w:tblHeader/>' : '') +
    changes.join('')
  const ground = hex(getComputedStyle(row).backgroundColor)
  const cells: string[] = []
  const around: (readonly Control[])[] = []
  for (let column = 0; column < columns; ) {
    const cell = grid[index]?.[column]
    let end = column + 1
    while (cell && grid[index]?.[end] === cell) end++
    const width = `<w:tcW w:w="${sum(widths.slice(column, end))}" w:type="dxa"/>`
    const span = end > column + 1 ? v('gridSpan', end - column) : ''
    const begins = cell && pos.get(cell)?.row === index
    const reachesDown = cell && grid[index + 1]?.[column] === cell
    const merge = cell && !begins ? '<w:vMerge/>' : reachesDown ? v('vMerge', 'restart') : ''
    const look = cell ? lookOf(context, cell, ground) : ''
    const content = begins ? writeStory({ ...story, root: cell }).join('') : emptyCell(story, cell)
    around.push(begins ? story.draft.marks.controlsOf(cell) : [])
    cells.push(`<w:tc><w:tcPr>${width}${span}${merge}${look}</w:tcPr>${content}</w:tc>`)
    column = end
  }
  return `<w:tr>${properties && `<w:trPr>${properties}</w:trPr>`}${inControls(cells, around).join('')}</w:tr>`
}

/** Where a merged cell goes on there is a line of its text, which counts for the height of the row. */
const emptyCell = (story: Story, cell: HTMLElement | undefined): string =>
  cell ? paragraph(story, cell.querySelector('p') ?? cell, []) : EMPTY

const SIDES: readonly Side[] = ['top', 'left', 'bottom', 'right']

const paddingOf = (css: CSSStyleDeclaration): string =>
  SIDES.map(
    side => `<w:${side} w:w="${distance(px(css.getPropertyValue(`padding-${side}`)))}" w:type="dxa"/>`,
  ).join('')

const VERTICAL = new Map([
  ['middle', 'center'],
  ['bottom', 'bottom'],
])

function lookOf(context: TableContext, cell: HTMLElement, ground: string | undefined): string {
  const kind = `${context.story.draft.places.kindOf(cell)} ${ground}`
  const look = context.looks.get(kind) ?? readLook(context, cell, ground)
  context.looks.set(kind, look)
  return look
}

function readLook({ table, padding }: TableContext, cell: HTMLElement, ground: string | undefined): string {
  const css = getComputedStyle(cell)
  const color = hex(css.backgroundColor) ?? ground
  const own = paddingOf(css)
  const align = VERTICAL.get(css.verticalAlign)
  return (
    (hasOwnLines(table, cell)
      ? `<w:tcBorders>${SIDES.map(side => lineAt(cell, css, side)).join('')}</w:tcBorders>`
      : '') +
    (color ? fillXml(color) : '') +
    (own === padding ? '' : `<w:tcMar>${own}</w:tcMar>`) +
    (align ? v('vAlign', align) : '')
  )
}

/** The dotted guides of a table without lines belong to the editor. */
const hasOwnLines = (table: HTMLElement, cell: HTMLElement): boolean =>
  !table.classList.contains('nb') && (!isGrid(table) || /border/.test(cell.getAttribute('style') ?? ''))

function lineAt(cell: HTMLElement, css: CSSStyleDeclaration, side: Side): string {
  const border = borderAt(cell, css, side)
  return border ? `<w:${side} ${border} w:space="0"/>` : `<w:${side} w:val="nil"/>`
}
