// Tables. A file has rows, each with edges of its own; cells that go on from a neighbour belong to it.
import { columnGrid } from '../../column-grid'
import { borderCss, isDrawn, SIDES } from './borders'
import type { CellShape, Room, Row, RowShape } from './reading'

interface Cell {
  /**
   * Comes from the cell where a merge begins. The span grows with cells that go on from the left,
   * and rows with those that go on from above.
   */
  readonly shape: CellShape
  readonly html: string
  readonly row: number
  span: number
  rows: number
}

const px = (twips: number): number => Math.round(twips / 15)
/** Narrower columns can't be seen or used. */
const NARROWEST = 8

/**
 * Puts all edges of all rows on one grid of columns, joins merged cells into spans, and only then
 * writes HTML, because borders anywhere in the table decide how every cell is written.
 */
export function tableHtml(rows: readonly Row[]): string {
  const shapes = withWholeHead(rows.map(({ shape, cells }) => completed(shape, cells.length)))
  const { widths, at } = columnGrid(
    shapes.flatMap(({ left, cells }) => [left, ...cells.map(({ edge }) => edge)]),
  )
  /** The cells that rows below may go on from, by their columns. */
  const above = new Map<number, Cell>()
  const lines = rows.map(({ cells }, index) => {
    const shape = shapes[index] as RowShape
    const line: Cell[] = []
    let column = at(shape.left)
    let last: Cell | undefined
    // No cell reaches from the head of a table into its body.
    if (shapes[index - 1]?.isHeader && !shape.isHeader) above.clear()
    for (const [place, cell] of shape.cells.entries()) {
      // Every cell takes at least one column, even if its edge isn't right of the one before: at
      // column 2 with an edge at column 2, the next cell starts at 3.
      const next = Math.max(column + 1, at(cell.edge))
      const upper = cell.fromAbove ? above.get(column) : undefined
      if (cell.fromLeft && place > 0) {
        // After a cell that joined one above, last is empty: the upper cell has its width already
        // and only the column moves on.
        if (last) last.span += next - column
      } else if (upper && upper.row + upper.rows === index) {
        upper.rows++
        last = undefined
      } else {
        last = { shape: cell, html: cells[place] ?? '', row: index, span: next - column, rows: 1 }
        line.push(last)
        above.set(column, last)
      }
      column = next
    }
    return { shape, line, start: at(shape.left) }
  })
  // One drawn border is enough: then each cell states all four sides, otherwise none states any.
  const bordered = lines.some(({ line }) =>
    line.some(({ shape }) => SIDES.some(side => isDrawn(shape.borders[side]))),
  )
  const drawn = lines.map(({ shape, line, start }) => {
    // The sign of a height is dropped, so -600 gives 40 pixels; 0 leaves the height to the
    // content.
    const height = shape.height ? ` style="height:${px(Math.abs(shape.height))}px"` : ''
    // A row that begins further right than the grid gets an empty cell over the columns before it,
    // or its cells would slide left.
    const before = start > 0 ? emptyStart(start) : ''
    return `<tr${height}>${before}${line.map(cell => cellHtml(cell, shape, bordered)).join('')}</tr>`
  })
  // -1 if every row is a header. The head then stays empty and all rows go into the body.
  const heads = shapes.findIndex(({ isHeader }) => !isHeader)
  const head = drawn.slice(0, Math.max(0, heads)).join('')
  const columns = widths.map(width => `<col style="width:${Math.max(NARROWEST, px(width))}px">`).join('')
  return (
    `<table class="${bordered ? 'dx' : 'dx nb'}" style="${tableCss(shapes[0], widths)}"><colgroup>${columns}</colgroup>` +
    `${head && `<thead>${head}</thead>`}<tbody>${drawn.slice(head ? heads : 0).join('')}</tbody></table>`
  )
}

/** Rows into which merged cells of the head reach belong to it; a cell beside the whole table leaves none. */
function withWholeHead(shapes: readonly RowShape[]): RowShape[] {
  const marked = shapes.findIndex(({ isHeader }) => !isHeader)
  if (marked <= 0) return [...shapes]
  // With row 0 marked and a cell in row 1 going on from above, marked is 1 and end is 2, so both
  // rows form the head. If every later row has such a cell, end is -1 and no row is a header.
  const end = shapes.findIndex(({ cells }, row) => row >= marked && !cells.some(({ fromAbove }) => fromAbove))
  return shapes.map((shape, row) => ({ ...shape, isHeader: row < end }))
}

/** Rows may hold more cells than they describe. */
function completed(shape: RowShape, count: number): RowShape {
  if (shape.cells.length >= count) return shape
  const last = shape.cells.at(-1)
  // Added cells are as wide as the described ones on average, but at least 300 twips. Two cells
  // from 0 to 3000 and a count of 3 give a third with its edge at 4500.
  const width = last ? Math.max(300, (last.edge - shape.left) / shape.cells.length) : 1500
  const from = last?.edge ?? shape.left
  const more = Array.from({ length: count - shape.cells.length }, (_, index) => ({
    borders: last?.borders ?? {},
    fromLeft: false,
    fromAbove: false,
    room: {},
    edge: Math.round(from + width * (index + 1)),
  }))
  return { ...shape, cells: [...shape.cells, ...more] }
}

function tableCss(shape: RowShape | undefined, widths: readonly number[]): string {
  // Uses the same least width as the columns in tableHtml, so that the total stays their sum.
  const total = widths.reduce((sum, width) => sum + Math.max(NARROWEST, px(width)), 0)
  const css = [`width:${total}px`, 'table-layout:fixed']
  // A row placed in the centre or at the right ignores its left edge.
  if (shape?.place) css.push('margin-left:auto', `margin-right:${shape.place === 'center' ? 'auto' : '0'}`)
  else if (shape && px(shape.left) !== 0) css.push(`margin-left:${px(shape.left)}px`)
  return css.join(';')
}

const emptyStart = (columns: number): string =>
  `<td${columns > 1 ? ` colspan="${columns}"` : ''} style="${SIDES.map(side => `border-${side}:none`).join(';')};padding:0"><br></td>`

function cellHtml({ shape, html, span, rows }: Cell, { gap, room }: RowShape, bordered: boolean): string {
  const { borders, ground, align } = shape
  const css = bordered ? SIDES.map(side => `border-${side}:${borderCss(borders[side])}`) : []
  // Later entries win: the gap of the row, then the room of the row, then that of the cell.
  const own: Room = { left: gap, right: gap, ...room, ...shape.room }
  // CSS reads four paddings as top, right, bottom, left, so SIDES has to keep that order.
  css.push(`padding:${SIDES.map(side => `${px(own[side] ?? 0)}px`).join(' ')}`)
  if (ground) css.push(`background-color:${ground}`)
  if (align) css.push(`vertical-align:${align}`)
  const spans = `${span > 1 ? ` colspan="${span}"` : ''}${rows > 1 ? ` rowspan="${rows}"` : ''}`
  return `<td${spans} style="${css.join(';')}">${html || '<p><br></p>'}</td>`
}
