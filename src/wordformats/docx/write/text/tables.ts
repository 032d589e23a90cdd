// Tables: the columns as wide as the page draws them, merged cells as Word counts them, and each cell with the
// lines, the ground and the padding that it shows.
import { TWIPS_PER_PX } from '../../../../office/units'
import { kid, kids, num } from '../../../../office/xml'
import { CHANGE_KINDS, rowChange } from '../../../../richtext/model/changed-ends'
import { type TableGrid, tableGrid } from '../../../../richtext/model/table-grid'
import { v, xmlOf } from '../../markup'
import { type TableWords, wordsInRow } from '../../read/parts/cell-looks'
import { type CellPlace, conditionsAt, lengthInPx } from '../../read/parts/table-styles'
import { inWholePx, LEAST_WIDTH, tableCss } from '../../read/text/tables'
import type { Control } from '../source/marks'
import type { OwnWords } from '../source/own-words'
import { type Draft, distance, px, type Story, twips } from '../story'
import { cellLook, isGrid, paddingOf } from './cells'
import { roomFor, sum, widthsOf } from './column-widths'
import { EMPTY, inControls, writeStory } from './flow'
import { hex } from './looks'
import { paragraph } from './paragraphs'
import { changeTag } from './runs'
import { type CellBelow, cellBelow } from './unseen'

interface TableContext {
  readonly story: Story
  readonly table: HTMLTableElement
  readonly grid: TableGrid
  /** In twips. */
  readonly widths: readonly number[]
  /** What the table says of the padding of its cells. */
  readonly padding: string
  /** What the table of the source says of its cells. */
  readonly words: TableWords | undefined
  /** What cells of a kind say of their look. */
  readonly looks: Map<string, string>
}

export function writeTable(story: Story, table: HTMLTableElement): string {
  const { draft } = story
  const grid = tableGrid(table)
  const own = draft.words.of('w:tbl', table.dataset['own'])
  const words = own && draft.sheet.table(kid(own.element, 'w:tblPr'))
  const stays = words && whatStays(story, table, own, words)
  const given = stays?.columns ?? []
  const drawn = given.length === grid.columns ? given : widthsOf(story, table, grid)
  // Some rows have more cells than their table has columns: those behind the last one have no width.
  const isWhole = given.length > 0 && drawn.slice(given.length).every(width => width < TWIPS_PER_PX)
  const widths = isWhole ? drawn.map((_, column) => given[column] ?? 0) : drawn
  const [first] = grid.pos.keys()
  const padding = first ? paddingOf(getComputedStyle(first)) : ''
  const place = placeOf(story, table, first)
  const measures = `<w:tblW w:w="${sum(widths)}" w:type="dxa"/>`
  const layout = '<w:tblLayout w:type="fixed"/>'
  const properties = stays
    ? own
        ?.part('w:tblPr')
        ?.with(
          (stays.columns ? '' : measures + layout) + (stays.isPlaced ? '' : place),
          stays.isPlaced ? [] : PLACES,
        )
    : (isGrid(table) ? v('tblStyle', draft.sheet.id('TableGrid')) : '') +
      `${measures}${place}${linesOf(table)}${layout}` +
      (padding && `<w:tblCellMar>${padding}</w:tblCellMar>`) +
      '<w:tblLook w:val="04A0" w:firstRow="1" w:lastRow="0" w:firstColumn="1" w:lastColumn="0" w:noHBand="0" w:noVBand="1"/>'
  const formerGrid = stays?.columns && kid(kid(own?.element, 'w:tblGrid'), 'w:tblGridChange')
  const columns =
    (isWhole ? given : widths).map(width => `<w:gridCol w:w="${width}"/>`).join('') +
    (formerGrid ? xmlOf(formerGrid) : '')
  const context: TableContext = { story, table, grid, widths, padding, words, looks: new Map() }
  const rows = inControls(
    grid.rows.map((row, index) => rowXml(context, row, index)),
    grid.rows.map(draft.marks.controlsOf),
  )
  return `<w:tbl><w:tblPr>${properties ?? ''}</w:tblPr><w:tblGrid>${columns}</w:tblGrid>${rows.join('')}</w:tbl>`
}

/** How a file says where a table stands; one that floats has its place on the page. */
const PLACES = ['w:jc', 'w:tblInd', 'w:tblpPr', 'w:tblOverlap']

interface Staying {
  /** The widths of its columns in twips; none where the source left them to the text. */
  readonly columns: readonly number[] | undefined
  readonly isPlaced: boolean
}

/** What a table still has as it got it from the source. */
function whatStays(
  { draft }: Story,
  table: HTMLTableElement,
  { element }: OwnWords,
  { margins }: TableWords,
): Staying {
  const { style, children } = table
  const columns = kids(kid(element, 'w:tblGrid'), 'w:gridCol')
  const widths = columns.map(column => lengthInPx(column) ?? 0)
  const inPx = inWholePx(widths)
  const total = sum(widths)
  const shown = total > LEAST_WIDTH ? columns : []
  const outdent = draft.alignsTableText ? (margins.left ?? 0) / 0.75 : 0
  const { style: given } = document.createElement('table')
  given.cssText = tableCss(kid(element, 'w:tblPr'), shown.length > 0 ? total : undefined, outdent).join(';')
  const cols = [...children]
    .filter(({ tagName }) => tagName === 'COLGROUP')
    .flatMap(group => [...group.children])
  const isSame =
    // One that runs off the paper only since the paper is another one gets narrower.
    (total <= roomFor(draft, table) + 1 || total > roomFor(draft, table, true) + 1) &&
    style.width === given.width &&
    cols.length === shown.length &&
    cols.every((col, index) => {
      const width = px((col as HTMLElement).style.width)
      // Documents that were opened long ago have each column rounded by itself.
      return width === inPx[index] || width === Math.round(widths[index] ?? 0)
    })
  return {
    columns: isSame ? shown.map(column => Math.max(0, Math.round(num(column, 'w:w') ?? 0))) : undefined,
    isPlaced: style.marginLeft === given.marginLeft && style.marginRight === given.marginRight,
  }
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
  const { draft } = story
  const own = draft.words.of('w:tr', row.dataset['own'])
  const exceptions = own?.part('w:tblPrEx')
  const words = wordsOfRow(context, row)
  const ground = hex(getComputedStyle(row).backgroundColor)
  const line = grid[index] ?? []
  const gap = gapBefore(line)
  const cells: string[] = []
  const controls: (readonly Control[])[] = []
  let column = gap
  /** Rows of files may end before others do. */
  const isOfFile = words || context.table.classList.contains('dx')
  const goesOn = () => !isOfFile || cells.length === 0 || line.slice(column).some(Boolean)
  while (column < columns && goesOn()) {
    const cell = line[column]
    let end = column + 1
    while (cell && line[end] === cell) end++
    const width = `<w:tcW w:w="${sum(widths.slice(column, end))}" w:type="dxa"/>`
    const span = end > column + 1 ? v('gridSpan', end - column) : ''
    const first = (cell && pos.get(cell)?.row) ?? index
    const begins = cell && first === index
    const below = cell && words && !begins ? cellBelow(cell, index - first, draft.words) : undefined
    const reachesDown = cell && grid[index + 1]?.[column] === cell
    const merge = cell && !begins ? '<w:vMerge/>' : reachesDown ? v('vMerge', 'restart') : ''
    const placeIn = (row: number): CellPlace => ({
      row,
      column,
      lastRow: row === grid.length - 1,
      lastColumn: end >= columns,
    })
    const place = placeIn(index)
    const inCell = {
      ...story,
      cell: words?.lookOf(conditionsAt(words.look, place)),
      isInGrid: !words && isGrid(context.table),
    }
    // What the page shows of a merged cell is compared with what is said where it begins.
    const shown = (below && context.grid.rows[first]) || row
    const around = {
      ground,
      place: placeIn(below ? first : index),
      row: shown.dataset['own'],
      words: shown === row ? words : wordsOfRow(context, shown),
      below,
    }
    const look = cell ? lookOf(context, cell, around) : ''
    const content = begins
      ? writeStory({ ...inCell, root: cell }).join('')
      : (below?.content ?? emptyCell(inCell, cell))
    controls.push(begins ? draft.marks.controlsOf(cell) : [])
    cells.push(`<w:tc><w:tcPr>${width}${span}${merge}${look}</w:tcPr>${content}</w:tc>`)
    column = end
  }
  const said = rowProperties(draft, row, own, [
    gapXml('Before', gap, widths.slice(0, gap)),
    gapXml('After', columns - column, widths.slice(column)),
  ])
  return (
    `<w:tr>${exceptions ? `<w:tblPrEx>${exceptions.with('')}</w:tblPrEx>` : ''}` +
    `${said && `<w:trPr>${said}</w:trPr>`}${inControls(cells, controls).join('')}</w:tr>`
  )
}

const wordsOfRow = (
  { words, story }: TableContext,
  { dataset }: HTMLTableRowElement,
): TableWords | undefined =>
  words && wordsInRow(words, story.draft.words.of('w:tr', dataset['own'])?.part('w:tblPrEx')?.element)

/** How many columns at the beginning of a row have no cell: the page has an empty one there, without lines. */
function gapBefore(line: readonly (HTMLTableCellElement | undefined)[]): number {
  const [first] = line
  const isGap =
    first?.rowSpan === 1 &&
    first.style.padding === '0px' &&
    first.style.borderStyle === 'none' &&
    !first.textContent &&
    // Looks of a whole text are said there too.
    !first.querySelector(':not(br, p, div, ins, del, span:not([class]))')
  const next = line.findIndex(cell => cell !== first)
  return isGap && next > 0 ? next : 0
}

const gapXml = (side: 'Before' | 'After', columns: number, widths: readonly number[]): string =>
  columns > 0 ? `${v(`grid${side}`, columns)}<w:w${side} w:w="${sum(widths)}" w:type="dxa"/>` : ''

/** A file may count other rows to the head of a table than the page does. */
function isHeader({ dataset, parentElement, rowIndex }: HTMLTableRowElement): boolean {
  const isShown = parentElement?.tagName === 'THEAD'
  return dataset['head'] === '1' || (isShown && (dataset['head'] !== '0' || rowIndex === 0))
}

/** What a row says of itself: its height, whether it is part of the table's head, and whether it came or goes. */
function rowProperties(
  draft: Draft,
  row: HTMLTableRowElement,
  own: OwnWords | undefined,
  [before = '', after = '']: readonly string[],
): string {
  const words = own?.part('w:trPr')
  const height = distance(px(row.style.height))
  const given = lengthInPx(kid(words?.element, 'w:trHeight'), 'w:val')
  const isGiven = given !== undefined && Math.round(given) === px(row.style.height)
  const kinds = row.querySelector('[data-end]') ? CHANGE_KINDS : []
  const changes = kinds.map(kind => {
    const change = rowChange(row, kind)
    return change ? `<${changeTag(draft, change, kind)}/>` : ''
  })
  const said =
    before +
    after +
    (height && !isGiven ? v('trHeight', height) : '') +
    (isHeader(row) ? '<w:tblHeader/>' : '')
  const all = said + changes.join('')
  return words ? words.with(all, isGiven ? [] : ['w:trHeight']) : all
}

/** Where a merged cell goes on there is a line of its text, which counts for the height of the row. */
const emptyCell = (story: Story, cell: HTMLElement | undefined): string =>
  cell ? paragraph(story, cell.querySelector('p') ?? cell, []) : EMPTY

interface CellAround {
  readonly ground: string | undefined
  readonly place: CellPlace
  readonly row: string | undefined
  readonly words: TableWords | undefined
  readonly below: CellBelow | undefined
}

/** Cells of one kind are asked once. */
function lookOf(
  context: TableContext,
  cell: HTMLElement,
  { ground, place, row, words, below }: CellAround,
): string {
  const { story, looks } = context
  const { own } = cell.dataset
  const edges = [place.row === 0, place.lastRow, place.column === 0, place.lastColumn]
  const conditions = words ? [...edges, ...conditionsAt(words.look, place), row, own, below?.name] : []
  const kind = [story.draft.places.kindOf(cell), ground, ...conditions].join(' ')
  const known = looks.get(kind)
  if (known !== undefined) return known
  const look = cellLook(cell, {
    ...context,
    words,
    ground,
    place,
    own: story.draft.words.of('w:tcPr', own),
    below: below?.own,
  })
  looks.set(kind, look)
  return look
}
