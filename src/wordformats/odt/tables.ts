// Tables: columns have widths, cells their own lines, ground and room.

import type { Properties } from '../../office/open-document/styles'
import { attr, count, deep, kids, points } from '../../office/open-document/xml'
import { lastLines } from '../../richtext/model/changed-ends'
import { $$, h } from '../../shell/base/dom'
import { safeColor } from '../../shell/safe/colours'
import { pt } from '../docx/read/text/css'
import { bordersOf } from './looks'
import type { Odt, Spot } from './odt'
import { pageBreak } from './pages'

/** Counts of damaged files are any number. */
const MOST_COLUMNS = 512
const MOST_CELLS = 256

interface Column {
  /** In px. */
  readonly width: number
  /** What it has of the table, in parts of any size, where the file gives no width. */
  readonly share: number
  readonly cellStyle?: string
}

interface Cell {
  readonly element: Element
  readonly properties: Properties
  readonly place: Spot
}

const px = (length: string | undefined): number => Math.round((points(length) ?? 0) / 0.75)

export function tableHtml(odt: Odt, spot: Spot, table: Element): string {
  const { styles } = odt
  const name = attr(table, 'style-name')
  const own = styles.resolve('table', 'table', name)
  const columns = columnsOf(odt, table)
  const rows = rowsOf(table).map(({ row, isHeader }) => ({
    row,
    isHeader,
    cells: cellsOf(odt, row, columns, { place: isHeader ? 'table-header' : 'table' }),
  }))
  const bordered = rows.some(({ cells }) =>
    cells.some(({ properties }) => Object.values(bordersOf(properties)).some(border => border !== 'none')),
  )
  const write = ({ row, cells }: (typeof rows)[number]) => {
    const look = styles.resolve('table-row', 'table-row', attr(row, 'style-name'))
    const height = px(look['row-height'] ?? look['min-row-height'])
    const ground = look['background-color'] ?? own['background-color']
    const content = cells.map(cell => cellHtml(odt, cell, bordered, ground)).join('')
    const html = `<tr${height ? ` style="height:${height}px"` : ''}>${content}</tr>`
    return look['text-changes-only'] === 'false' ? wholeRow(html) : html
  }
  const heads = countHeadRows(rows)
  const head = rows.slice(0, heads).map(write).join('')
  const body = rows.slice(heads).map(write).join('')
  const total = columns.reduce((sum, { width }) => sum + width, 0)
  const isSized = columns.length > 0 && columns.every(({ width }) => width > 0)
  const shares = columns.reduce((sum, { share }) => sum + share, 0)
  const isShared = !isSized && columns.length > 0 && columns.every(({ share }) => share > 0)
  const widthOf = ({ width, share }: Column) =>
    isSized ? `${width}px` : `${Math.round((share / shares) * 1e4) / 100}%`
  const group =
    isSized || isShared ? columns.map(column => `<col style="width:${widthOf(column)}">`).join('') : ''
  const nextPage = styles.pageOf('table', name)
  const beginsPage = own['break-before'] === 'page' || nextPage
  const breaks = beginsPage && spot.place === 'body' ? pageBreak(odt.pages, nextPage) : ''
  return (
    `${breaks}<table class="${bordered ? 'dx' : 'dx nb'}" style="${tableCss(own, isSized ? `${total}px` : isShared ? '100%' : undefined)}">` +
    `${group && `<colgroup>${group}</colgroup>`}${head && `<thead>${head}</thead>`}<tbody>${body}</tbody></table>`
  )
}

/** A row that came or went as a whole, and not its texts alone: the change reaches over the ends of its cells. */
function wholeRow(html: string): string {
  const row = h('template', { html }).content.querySelector('tr')
  const change = row?.querySelector<HTMLElement>(isDeleted(row) ? 'del' : 'ins')
  if (!row || !change) return html
  for (const line of lastLines(row)) {
    const own = $$(change.localName, line).at(-1) ?? (change.cloneNode() as HTMLElement)
    own.dataset['end'] = '1'
    if (!line.contains(own)) line.prepend(own)
  }
  return row.outerHTML
}

function isDeleted(row: Element): boolean {
  const left = row.cloneNode(true) as Element
  const deleted = $$('del', left)
  for (const one of deleted) one.remove()
  return deleted.length > 0 && !left.textContent?.trim()
}

/** The rows of a table's head: those that say so, and those into which their merged cells reach. */
function countHeadRows(rows: readonly { isHeader: boolean; cells: readonly Cell[] }[]): number {
  let end = Math.max(
    0,
    rows.findIndex(({ isHeader }) => !isHeader),
  )
  for (let index = 0; index < end; index++)
    for (const { element } of rows[index]?.cells ?? [])
      end = Math.max(end, index + count(element, 'number-rows-spanned', MOST_COLUMNS))
  // A cell beside the whole table leaves no head.
  return end < rows.length ? end : 0
}

function tableCss(properties: Properties, width: string | undefined): string {
  const css = width ? [`width:${width}`, 'table-layout:fixed'] : []
  const align = properties['align']
  if (align === 'center') css.push('margin-left:auto', 'margin-right:auto')
  else if (align === 'right') css.push('margin-left:auto', 'margin-right:0')
  else if (px(properties['margin-left'])) css.push(`margin-left:${px(properties['margin-left'])}px`)
  return css.join(';')
}

/** Columns also stand in groups and under headers. */
function columnsOf({ styles }: Odt, table: Element): Column[] {
  const columns: Column[] = []
  for (const column of deep(table, 'table-column')) {
    if (column.closest('table') !== table) continue
    const { 'column-width': width, 'rel-column-width': share = '' } = styles.resolve(
      'table-column',
      'table-column',
      attr(column, 'style-name'),
    )
    const entry = {
      width: px(width),
      share: Number.parseFloat(share) || 0,
      cellStyle: attr(column, 'default-cell-style-name'),
    }
    for (let repeat = count(column, 'number-columns-repeated', MOST_COLUMNS); repeat > 0; repeat--)
      if (columns.length < MOST_COLUMNS) columns.push(entry)
  }
  return columns
}

function rowsOf(parent: Element, isHeader = false): { row: Element; isHeader: boolean }[] {
  return kids(parent).flatMap(child => {
    if (child.localName === 'table-row') return [{ row: child, isHeader }]
    if (child.localName === 'table-header-rows') return rowsOf(child, true)
    return /^table-(rows|row-group)$/.test(child.localName) ? rowsOf(child, isHeader) : []
  })
}

function cellsOf({ styles }: Odt, row: Element, columns: readonly Column[], place: Spot): Cell[] {
  const cells: Cell[] = []
  let column = 0
  for (const element of kids(row)) {
    const repeat = count(element, 'number-columns-repeated', MOST_CELLS)
    if (element.localName === 'table-cell') {
      const span = count(element, 'number-columns-spanned', MOST_COLUMNS)
      for (let copy = 0; copy < repeat && cells.length < MOST_COLUMNS; copy++) {
        const style =
          attr(element, 'style-name') ??
          attr(row, 'default-cell-style-name') ??
          columns[column + copy]?.cellStyle
        cells.push({ element, properties: styles.resolve('table-cell', 'table-cell', style), place })
      }
      // The places that a merged cell covers are named by elements of their own.
      column += span > 1 ? 1 : repeat
    } else if (element.localName === 'covered-table-cell') column += repeat
  }
  return cells
}

const SIDES = ['top', 'right', 'bottom', 'left'] as const

function cellHtml(
  odt: Odt,
  { element, properties, place }: Cell,
  bordered: boolean,
  ground?: string,
): string {
  const borders = bordersOf(properties)
  const css = bordered ? SIDES.map(side => `border-${side}:${borders[side] ?? 'none'}`) : []
  const room = SIDES.map(side => pt(points(properties[`padding-${side}`] ?? properties['padding']) ?? 0))
  css.push(`padding:${room.join(' ')}`)
  const colour = safeColor(properties['background-color']) ?? safeColor(ground)
  if (colour) css.push(`background-color:${colour}`)
  if (/^(middle|bottom)$/.test(properties['vertical-align'] ?? ''))
    css.push(`vertical-align:${properties['vertical-align']}`)
  const spans = (['column', 'row'] as const)
    .map(kind => [kind, count(element, `number-${kind}s-spanned`, MOST_COLUMNS)] as const)
    .map(([kind, span]) => (span > 1 ? ` ${kind === 'column' ? 'col' : 'row'}span="${span}"` : ''))
  return `<td${spans.join('')} style="${css.join(';')}">${odt.write(odt, place, kids(element)) || '<p><br></p>'}</td>`
}
