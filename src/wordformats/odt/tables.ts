// Tables: columns have widths, cells their own lines, ground and room.

import type { Properties } from '../../office/open-document/styles'
import { attr, count, kids, points } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'
import { revisionTag } from './inline'
import { lineXml, SIDES, type Side } from './looks/borders'
import { groundOf } from './looks/letters'
import { element as said, twips } from './looks/rules'
import type { Odt, Spot } from './odt'
import { beginPage, breakBeforeTable } from './pages'

/** Counts of damaged files are any number. */
const MOST_COLUMNS = 512
/**
 * Limits how often one cell element repeats; the row as a whole still stops at MOST_COLUMNS.
 */
const MOST_CELLS = 256

interface Column {
  /** In twips. */
  readonly width: number
  /** What it has of the table, in parts of any size, where the file gives no width. */
  readonly share: number
  /**
   * The last resort for a cell's style, after the cell's own and the default of its row.
   */
  readonly cellStyle?: string | undefined
}

/** A cell that reaches down into further rows. */
interface Merge {
  readonly span: number
  readonly properties: string
  /**
   * Rows still to be filled below the first. A cell over 3 rows starts with 2, and at 0 the merge
   * is over even if its entry stays in the map.
   */
  left: number
}

/**
 * One grid serves all rows of a table. Its merges change as rows are written, so rows must be
 * written once and from top to bottom.
 */
interface Grid {
  readonly columns: readonly Column[]
  /** In twips; empty where the file says nothing. */
  readonly widths: readonly number[]
  /**
   * The key is the index of the leftmost column of the merged cell.
   */
  readonly merges: Map<number, Merge>
  /** What most cells have: the table says it, and only the others say their own. */
  readonly usual: CellLook
}

/**
 * Pieces of finished XML that are compared as whole strings. Lines and room name every side, even
 * those with nothing, so that a cell can override what the table says.
 */
interface CellLook {
  readonly lines: string
  readonly room: string
  readonly ground: string
  readonly others: string
}

/**
 * The order of SIDES is the order in the XML. Inner lines are made from the first element, which
 * therefore has to be the top one.
 */
const sides = (say: (side: Side) => string): string => SIDES.map(say).join('')
const NO_LINES = sides(side => `<w:${side} w:val="nil"/>`)
const NO_ROOM = sides(side => `<w:${side} w:w="0" w:type="dxa"/>`)
/**
 * Stands for a covered place that no merge explains, and for the usual look of a table without
 * cells.
 */
const BARE: CellLook = { lines: NO_LINES, room: NO_ROOM, ground: '', others: '' }

/**
 * A missing or unreadable length becomes 0, which callers take as not given.
 */
const lengthOf = (length: string | undefined): number => twips(points(length) ?? 0)

/**
 * Settles the columns, widths and usual look before any row, since cells write their widths from
 * the first two and only their differences in lines and room from the last. Rows then follow in
 * order, because merges pass from one to the next.
 */
export function tableXml(odt: Odt, spot: Spot, table: XmlElement): string {
  const { styles } = odt
  const name = attr(table, 'style-name')
  const own = styles.resolve('table', 'table', name)
  const columns = columnsOf(odt, table)
  const widths = widthsOf(odt, columns, own)
  const rows = rowsOf(table)
  const ground = own['background-color']
  const usual = usualLook(odt, rows, ground)
  const grid: Grid = { columns, widths, merges: new Map(), usual }
  const heads = countHeadRows(rows)
  const place: Spot = { ...spot, place: spot.place === 'body' ? 'table' : spot.place }
  const xml = rows.map(({ row }, index) => {
    // Only a table of the body marks its head rows as such; in other places the spot stays what it
    // was.
    const within =
      index < heads && place.place === 'table' ? ({ ...place, place: 'table-header' } as const) : place
    return rowXml(odt, within, row, grid, index < heads, ground)
  })
  const isInBody = spot.place === 'body'
  const begins = isInBody ? beginPage(odt, name, own, 'table') : ''
  // A break of its own is needed only where no new page style begins, or the page would break
  // twice.
  const breaks = isInBody && !begins && own['break-before'] === 'page' ? breakBeforeTable() : ''
  const cells = columns.map((_, index) => `<w:gridCol${widths[index] ? ` w:w="${widths[index]}"` : ''}/>`)
  return (
    `${begins}${breaks}<w:tbl><w:tblPr>${widthXml(own, widths)}${placeXml(own)}` +
    `${usual.lines === NO_LINES ? '' : `<w:tblBorders>${usual.lines}${innerLines(usual.lines)}</w:tblBorders>`}` +
    `${widths.length > 0 ? '<w:tblLayout w:type="fixed"/>' : ''}` +
    `<w:tblCellMar>${usual.room}</w:tblCellMar></w:tblPr>` +
    `<w:tblGrid>${cells.join('')}</w:tblGrid>${xml.join('')}</w:tbl>`
  )
}

/**
 * A percentage wins and is written in fiftieths of a percent, so 80% becomes 4000. Otherwise the
 * table's own width counts, then the sum of its columns, and with neither the width is automatic.
 */
function widthXml({ 'rel-width': share, width }: Properties, widths: readonly number[]): string {
  if (share?.endsWith('%')) return `<w:tblW w:w="${Math.round(Number.parseFloat(share) * 50)}" w:type="pct"/>`
  const whole = lengthOf(width) || widths.reduce((sum, one) => sum + one, 0)
  return whole > 0 ? `<w:tblW w:w="${whole}" w:type="dxa"/>` : '<w:tblW w:w="0" w:type="auto"/>'
}

function placeXml({ align, 'margin-left': left, margin }: Properties): string {
  // The margin is left out for a table that is centred or set to the right, where alignment
  // decides the place.
  if (align === 'center' || align === 'right') return said('jc', align)
  const indent = lengthOf(left ?? margin)
  return indent === 0 ? '' : `<w:tblInd w:w="${indent}" w:type="dxa"/>`
}

/**
 * Either all columns get a width or none does. Absolute widths count if every column has one;
 * otherwise shares divide the table's width, or that of the text column. Shares 1 and 3 of 8000
 * twips give 2000 and 6000. An empty result also leaves out the fixed layout.
 */
function widthsOf({ column }: Odt, columns: readonly Column[], own: Properties): readonly number[] {
  if (columns.length > 0 && columns.every(({ width }) => width > 0)) return columns.map(({ width }) => width)
  const shares = columns.reduce((sum, { share }) => sum + share, 0)
  if (columns.length === 0 || !columns.every(({ share }) => share > 0)) return []
  const whole = lengthOf(own['width']) || column
  return columns.map(({ share }) => Math.round((whole * share) / shares))
}

/** Columns also stand in groups and under headers. */
const columnsIn = (parent: XmlElement): XmlElement[] =>
  kids(parent).flatMap(child => {
    if (child.localName === 'table-column') return [child]
    return /^table-(columns|header-columns|column-group)$/.test(child.localName) ? columnsIn(child) : []
  })

function columnsOf({ styles }: Odt, table: XmlElement): Column[] {
  const columns: Column[] = []
  for (const column of columnsIn(table)) {
    const { 'column-width': width, 'rel-column-width': share = '' } = styles.resolve(
      'table-column',
      'table-column',
      attr(column, 'style-name'),
    )
    // Parsing stops at the first character that isn't part of a number, so a share of "3*" gives
    // 3, and a missing one gives 0. Repeated columns share this one entry.
    const entry = {
      width: lengthOf(width),
      share: Number.parseFloat(share) || 0,
      cellStyle: attr(column, 'default-cell-style-name'),
    }
    for (let repeat = count(column, 'number-columns-repeated', MOST_COLUMNS); repeat > 0; repeat--)
      if (columns.length < MOST_COLUMNS) columns.push(entry)
  }
  return columns
}

interface Row {
  readonly row: XmlElement
  readonly isHeader: boolean
}

/**
 * Flattens groups into one list in document order. Rows within a header group keep the mark
 * however deep they stand.
 */
function rowsOf(parent: XmlElement, isHeader = false): Row[] {
  return kids(parent).flatMap(child => {
    if (child.localName === 'table-row') return [{ row: child, isHeader }]
    if (child.localName === 'table-header-rows') return rowsOf(child, true)
    return /^table-(rows|row-group)$/.test(child.localName) ? rowsOf(child, isHeader) : []
  })
}

/** The rows of a table's head: those that say so, and those into which their merged cells reach. */
function countHeadRows(rows: readonly Row[]): number {
  // Only header rows at the very top count. The search gives -1 when all rows are headers, which
  // becomes 0, so such a table has no head.
  let end = Math.max(
    0,
    rows.findIndex(({ isHeader }) => !isHeader),
  )
  // The end can grow during the loop, so rows drawn in by a merged cell are searched too. One
  // header row with a cell over 3 rows makes a head of 3, and the cells of the second and third
  // row may extend it further.
  for (let index = 0; index < end; index++)
    for (const cell of kids(rows[index]?.row, 'table-cell'))
      end = Math.max(end, index + count(cell, 'number-rows-spanned', MOST_COLUMNS))
  // A cell beside the whole table leaves no head.
  return end < rows.length ? end : 0
}

/**
 * Walks the row with two positions: the grid column of the current cell, and the first column that
 * no written cell covers yet. Between them lie places that need no XML, as a cell to the left
 * spans them.
 */
function rowXml(
  odt: Odt,
  spot: Spot,
  row: XmlElement,
  grid: Grid,
  isHead: boolean,
  ground: string | undefined,
): string {
  const { styles } = odt
  const own = styles.resolve('table-row', 'table-row', attr(row, 'style-name'))
  const usual = attr(row, 'default-cell-style-name')
  // A row without a colour lets that of the table through, and cells without one take the result.
  const behind = groundOf(own['background-color'] ?? '') === 'auto' ? ground : own['background-color']
  let xml = ''
  let column = 0
  let covered = 0
  // Writes the continuation of a merge that is due at this column and tells whether it did. It
  // moves the covered end past the whole width of the merge but leaves the column to the caller.
  const goOn = (): boolean => {
    const merge = grid.merges.get(column)
    if (!merge || merge.left === 0) return false
    merge.left--
    xml += `<w:tc><w:tcPr>${cellWidth(grid, column, merge.span)}<w:vMerge/>${merge.properties}</w:tcPr><w:p/></w:tc>`
    covered = column + merge.span
    return true
  }
  for (const cell of kids(row)) {
    const repeat = count(cell, 'number-columns-repeated', MOST_CELLS)
    for (let copy = 0; copy < repeat && column < MOST_COLUMNS; copy++) {
      if (cell.localName === 'covered-table-cell') {
        // After a cell over 2 columns at column 0, the covered end is 2, so the covered cell at
        // column 1 writes nothing. At or past that end, either a merge from above goes on or a
        // bare cell fills the place, which keeps later cells in their columns.
        if (column >= covered && !goOn()) {
          xml += `<w:tc><w:tcPr>${cellWidth(grid, column, 1)}${beside(grid.usual, BARE)}</w:tcPr><w:p/></w:tc>`
          covered = column + 1
        }
      } else if (cell.localName === 'table-cell') {
        // Some programs leave out the cells that others cover.
        while (goOn()) column = covered
        const span = count(cell, 'number-columns-spanned', MOST_COLUMNS)
        const down = count(cell, 'number-rows-spanned', MOST_COLUMNS)
        // The cell's own style comes first, then the default of the row, then that of the column.
        const style = attr(cell, 'style-name') ?? usual ?? grid.columns[column]?.cellStyle
        const look = beside(grid.usual, cellLook(odt, style, behind))
        // A cell over 3 rows leaves 2 to continue. A cell of one row removes the finished merge
        // that started in the same column.
        if (down > 1) grid.merges.set(column, { span, properties: look, left: down - 1 })
        else grid.merges.delete(column)
        const text = odt.write(odt, spot, kids(cell))
        const merge = down > 1 ? said('vMerge', 'restart') : ''
        // A cell ends with a paragraph.
        xml += `<w:tc><w:tcPr>${cellWidth(grid, column, span)}${merge}${look}</w:tcPr>${text}${text.endsWith('</w:p>') ? '' : '<w:p/>'}</w:tc>`
        covered = column + span
      } else continue
      // One step per element, even after a wide cell: the covered cells that follow it take the
      // remaining steps.
      column++
    }
  }
  // A row without cells isn't allowed in a Word table, so it is dropped.
  if (!xml) return ''
  // A fixed height wins over a least height, and 0 counts as not given.
  const height = lengthOf(own['row-height'])
  const least = lengthOf(own['min-row-height'])
  // The mark of a change has to be the last of these, as the schema puts insertions and deletions
  // after the other row properties.
  const properties =
    (own['keep-together'] === 'always' ? '<w:cantSplit/>' : '') +
    (height || least
      ? `<w:trHeight w:val="${height || least}" w:hRule="${height ? 'exact' : 'atLeast'}"/>`
      : '') +
    (isHead ? '<w:tblHeader/>' : '') +
    changeOfRow(odt, own, xml)
  return `<w:tr>${properties && `<w:trPr>${properties}</w:trPr>`}${xml}</w:tr>`
}

/**
 * Adds up the columns that the cell spans; without known widths the sum is 0 and no width is
 * written. The order in a cell's properties is fixed by the schema: width, span, vertical merge,
 * then borders, shading, margins, text direction and alignment.
 */
function cellWidth({ widths }: Grid, column: number, span: number): string {
  const width = widths.slice(column, column + span).reduce((sum, one) => sum + one, 0)
  return `${width ? `<w:tcW w:w="${width}" w:type="dxa"/>` : ''}${span > 1 ? said('gridSpan', span) : ''}`
}

/**
 * Keyed by the resolved properties object and then by the ground behind the cell. Cells with the
 * same properties object and ground thus get the very same look, which the count of usual looks
 * relies on, as it compares objects and not their contents.
 */
const looks = new WeakMap<Properties, Map<string | undefined, CellLook>>()

/** Long tables have thousands of cells and a few styles. */
function cellLook({ styles }: Odt, style: string | undefined, ground: string | undefined): CellLook {
  const properties = styles.resolve('table-cell', 'table-cell', style)
  const known = looks.get(properties) ?? new Map<string | undefined, CellLook>()
  looks.set(properties, known)
  const look = known.get(ground) ?? readLook(properties, ground)
  known.set(ground, look)
  return look
}

function readLook(properties: Properties, tableGround: string | undefined): CellLook {
  // The first real colour wins, so a transparent cell shows the ground of its row or table.
  const ground = [properties['background-color'], tableGround].find(
    colour => colour !== undefined && groundOf(colour) !== 'auto',
  )
  // Other values, such as top, give nothing, and Word then aligns to the top by itself.
  const align = new Map([
    ['middle', 'center'],
    ['bottom', 'bottom'],
  ]).get(properties['vertical-align'] ?? '')
  return {
    lines: sides(side => lineXml(properties, side, false) || `<w:${side} w:val="nil"/>`),
    room: sides(side => {
      // Padding for one side goes before the general one. Without either, 0 is written out.
      const width = lengthOf(properties[`padding-${side}`] ?? properties['padding'])
      return `<w:${side} w:w="${width}" w:type="dxa"/>`
    }),
    ground: ground ? `<w:shd w:val="clear" w:color="auto" w:fill="${groundOf(ground)}"/>` : '',
    others:
      (/^tb/.test(properties['writing-mode'] ?? '') ? said('textDirection', 'tbRl') : '') +
      (align ? said('vAlign', align) : ''),
  }
}

/** The look of most cells. Lines that aren't the same on all sides depend on the place of the cell. */
function usualLook(odt: Odt, rows: readonly Row[], ground: string | undefined): CellLook {
  // Counts cell elements by their own style alone, without row or column defaults or repeats. An
  // imprecise choice does no harm to the lines and room of cells, since they write whatever
  // differs from it.
  const counts = new Map<CellLook, number>()
  for (const { row } of rows)
    for (let cell = row.firstElementChild; cell; cell = cell.nextElementSibling) {
      const look = cellLook(odt, attr(cell, 'style-name'), ground)
      counts.set(look, (counts.get(look) ?? 0) + 1)
    }
  // On a tie the look met first stays, and a table without cells keeps the bare one.
  const [usual = BARE] = [...counts].reduce((most, one) => (one[1] > most[1] ? one : most), [BARE, 0])
  // Splitting at the tag names leaves an empty start and the attributes of each side. Four equal
  // sides make a set of 2; a top line over three empty sides makes 3, and then the table states no
  // lines and the cells write theirs.
  return new Set(usual.lines.split(/<w:\w+/)).size > 2 ? { ...usual, lines: NO_LINES } : usual
}

/** Lines between cells look like those around the table. */
const innerLines = (lines: string): string =>
  ['insideH', 'insideV']
    .map(name => lines.slice(0, lines.indexOf('/>') + 2).replace('w:top', `w:${name}`))
    .join('')

/** What a cell has other than most. */
const beside = (usual: CellLook, { lines, room, ground, others }: CellLook): string =>
  (lines === usual.lines ? '' : `<w:tcBorders>${lines}</w:tcBorders>`) +
  ground +
  (room === usual.room ? '' : `<w:tcMar>${room}</w:tcMar>`) +
  others

/** A row that came or went as a whole, and not its texts alone. */
function changeOfRow(odt: Odt, { 'text-changes-only': isOfTexts }: Properties, cells: string): string {
  // The row's mark is taken from its finished cells, so they have to be written first. The first
  // insertion or deletion with an author gives the kind and the name, and without one the row
  // stays unmarked.
  if (isOfTexts !== 'false') return ''
  const kind = /<w:(ins|del) [^>]*w:author="([^"]*)"/.exec(cells)
  return kind ? revisionTag(odt, { kind: kind[1] as 'ins' | 'del', author: kind[2] }, '/') : ''
}
