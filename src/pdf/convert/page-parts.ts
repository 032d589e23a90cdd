// A page taken apart: its tables, its pictures and the lines of text between them, in the order of reading.
import type { Box, Fill, PlacedPicture } from './drawn/drawings'
import { type Grid, type GridCell, holds } from './drawn/grids'
import type { PageContent } from './page-content'
import { type AlignedTable, withAlignedTables } from './text/aligned'
import { goingOn, inColumns } from './text/columns'
import { groupLines, type TextItem, type TextLine } from './text/lines'
import type { Edges } from './text/paragraphs'

/**
 * `rows` and `columns` count what the cell covers. A row of a drawn table holds just the cells
 * that begin in it, so find a cell by `column` and not by its index in the row.
 */
export interface TableCell extends Box {
  column: number
  rows: number
  columns: number
  lines: TextLine[]
  color?: string | undefined
}

export interface Table extends Box {
  kind: 'table'
  /** Its cells have lines around them. */
  isDrawn: boolean
  /** Two texts beside one another, with the space between their lines. */
  isSides?: boolean
  /**
   * One entry for each column. `heights` holds 0 for each row where no drawn lines give a height.
   */
  widths: number[]
  heights: number[]
  rows: TableCell[][]
}

export type Block = { kind: 'text'; lines: TextLine[] } | Table | { kind: 'picture'; picture: PlacedPicture }

export interface PagePart {
  blocks: Block[]
  /** Undefined where the text runs between the margins of the page. */
  edges: Edges | undefined
}

/**
 * Text pieces carry `items`, one piece for each segment of a line; tables and pictures carry
 * `block`. Sorting into columns needs just the box.
 */
interface Piece extends Box {
  items?: TextItem[]
  block?: Block
}

/** `before` are those of the page before: text and tables may go on in the same columns. */
export function partsOf(page: PageContent, before: readonly PagePart[] = []): PagePart[] {
  // On a page of 595 by 842 a picture over about 400,800 square points is left out of the blocks.
  const isLarge = ({ x, y, right, bottom }: Box) =>
    (right - x) * (bottom - y) > 0.8 * page.width * page.height
  const { grids } = page
  // The first grid that holds the start of a text takes it, so a text goes to one table at most,
  // even where grids overlap.
  const inside = (item: TextItem) => grids.find(grid => beginsIn(grid, item))
  const tables = grids.map(grid =>
    drawnTable(
      grid,
      page.items.filter(item => inside(item) === grid),
      page.fills,
    ),
  )
  const free = page.items.filter(item => !inside(item))
  // Lines are split into their segments here, since one line may reach over several columns. They
  // are grouped again in blocksOf, once each column has its own pieces.
  const pieces: Piece[] = [
    ...tables.filter(hasText).map(table => ({ ...place(table), block: table })),
    ...page.pictures
      .filter(picture => !isLarge(picture))
      .map(picture => ({ ...place(picture), block: { kind: 'picture' as const, picture } })),
    ...groupLines(free).flatMap(({ segments, top, y, maxSize }) =>
      segments.map(({ items, x, right }) => ({ items, x, right, y: top, bottom: y + 0.2 * maxSize })),
    ),
  ]
  // Columns carried over from the page before are taken first, and inColumns sorts what remains.
  // The pieces are compared by identity, so goingOn must hand back the same objects.
  const continued = goingOn(pieces, textColumns(before))
  const rest = pieces.filter(piece => !continued.some(({ pieces: own }) => own.includes(piece)))
  const known = tableColumns(before)
  // Continued parts keep the edges of the earlier page rather than measuring their own, so a short
  // last line can't narrow the column for the page after.
  return [
    ...continued.map(({ column, pieces: own }) => ({ blocks: blocksOf(own, known), edges: column })),
    ...inColumns(rest).map(({ pieces: own, isColumn, sides }) => ({
      blocks: sides ? [sidesTable(sides)] : blocksOf(own, known),
      edges: isColumn
        ? { left: Math.min(...own.map(({ x }) => x)), right: Math.max(...own.map(({ right }) => right)) }
        : undefined,
    })),
  ]
}

/** A text may run out of its cell. One that runs into a table from the side belongs to none of its cells. */
const beginsIn = (box: Box, { x, y, w, size }: TextItem): boolean =>
  holds(box, x + Math.min(w / 2, 8), y - 0.3 * size)

/** The columns of text at the end of a page. */
function textColumns(parts: readonly PagePart[]): Edges[] {
  const columns: Edges[] = []
  // Walks back from the last part while each column ends left of the one already taken. With
  // 50–280 and 310–540 both stay; an earlier column ending at 540 stops the walk, as it belongs to
  // a band higher up.
  for (const { edges } of [...parts].reverse()) {
    if (!edges || edges.right > (columns[0]?.left ?? Number.POSITIVE_INFINITY)) break
    columns.unshift(edges)
  }
  return columns
}

/** Where the columns of a table without lines begin with which a page ends. */
function tableColumns(parts: readonly PagePart[]): number[] {
  const last = parts.at(-1)?.blocks.at(-1)
  if (last?.kind !== 'table' || last.isDrawn) return []
  // The leftmost line in each column counts, not the cell's edge, which lies between two columns.
  // A column without lines gives Infinity.
  return last.widths.map((_, column) =>
    Math.min(...last.rows.flatMap(row => row[column]?.lines.map(({ x }) => x) ?? [])),
  )
}

const place = ({ x, y, right, bottom }: Box): Box => ({ x, y, right, bottom })
const hasText = ({ rows }: Table): boolean => rows.some(row => row.some(({ lines }) => lines.length > 0))

/**
 * Lines and blocks are merged by their upper edge. The sort is stable, so at equal height a table
 * or picture comes before the text. Lines that follow one another share one text block until a
 * table or picture parts them.
 */
function blocksOf(pieces: readonly Piece[], known: readonly number[]): Block[] {
  const lines = groupLines(pieces.flatMap(({ items = [] }) => items))
  const placed: { y: number; block?: Block; line?: TextLine | AlignedTable }[] = [
    ...pieces.flatMap(({ y, block }) => (block ? [{ y, block }] : [])),
    ...withAlignedTables(lines, known).map(line => ({
      y: 'top' in line ? line.top : (line.lines[0]?.top ?? 0),
      line,
    })),
  ]
  const blocks: Block[] = []
  for (const { block, line } of placed.sort((a, b) => a.y - b.y)) {
    const last = blocks.at(-1)
    if (block) blocks.push(block)
    else if (!line) continue
    else if ('rows' in line) blocks.push(alignedTable(line))
    else if (last?.kind === 'text') last.lines.push(line)
    else blocks.push({ kind: 'text', lines: [line] })
  }
  return blocks
}

/** Each side is one cell. */
function sidesTable(sides: readonly [Piece[], Piece[]]): Table {
  const [first, second] = sides.map(side => groupLines(side.flatMap(({ items = [] }) => items)))
  const [x, right] = [Math.min, Math.max].map((pick, at) =>
    pick(...sides.flat().map(piece => (at === 0 ? piece.x : piece.right))),
  ) as [number, number]
  const y = Math.min(...sides.flat().map(piece => piece.y))
  const bottom = Math.max(...sides.flat().map(piece => piece.bottom))
  // The cells meet where the right text begins, so the gap counts to the left one: sides at 50–250
  // and 300–500 give widths of 250 and 200.
  const middle = Math.min(...sides[1].map(piece => piece.x))
  const cell = (lines: TextLine[], column: number, from: number, to: number): TableCell => ({
    ...{ lines, column, y, bottom, x: from, right: to, rows: 1, columns: 1 },
  })
  return {
    ...{ kind: 'table', isDrawn: false, isSides: true, x, y, right, bottom },
    widths: [middle - x, right - middle],
    heights: [0],
    rows: [[cell(first ?? [], 0, x, middle), cell(second ?? [], 1, middle, right)]],
  }
}

function drawnTable(grid: Grid, items: readonly TextItem[], fills: readonly Fill[]): Table {
  const { x, y, right, bottom, xs, ys, cells } = grid
  // Each cell object is its own key, so the lookup below must use the same objects from `cells`.
  const texts = new Map<GridCell, TextItem[]>(cells.map(cell => [cell, []]))
  for (const item of items) {
    const cell = cells.find(one => beginsIn(one, item))
    if (cell) texts.get(cell)?.push(item)
  }
  // One row for each space between two horizontal lines, even when no cell begins there, which
  // keeps `rows` in step with `heights`.
  const rows = ys.slice(1).map((_, row) =>
    cells
      .filter(cell => cell.row === row)
      .map(cell => ({
        ...place(cell),
        column: cell.column,
        rows: cell.rows,
        columns: cell.columns,
        lines: groupLines(texts.get(cell) ?? []),
        color: colorOf(cell, fills),
      })),
  )
  return { kind: 'table', isDrawn: true, x, y, right, bottom, rows, widths: steps(xs), heights: steps(ys) }
}

/**
 * Places 200, 300, 400 give 100, 100: one step fewer than places.
 */
const steps = (places: readonly number[]): number[] => places.slice(1).map((at, i) => at - (places[i] ?? 0))

/** The area behind the middle of a cell that was drawn last. */
function colorOf({ x, y, right, bottom }: Box, fills: readonly Fill[]): string | undefined {
  // A fill must be wider than 70 of a cell's 100 points, so a small mark behind the middle doesn't
  // color it.
  const color = fills.findLast(
    fill => holds(fill, (x + right) / 2, (y + bottom) / 2) && fill.right - fill.x > 0.7 * (right - x),
  )?.color
  // Nearly white counts as no color: all three channels from fc to ff.
  return color && !/^#f[c-f]f[c-f]f[c-f]$/i.test(color) ? color : undefined
}

function alignedTable({ lines, columns, rows }: AlignedTable): Table {
  const [first, last] = [lines[0], lines.at(-1)]
  // Inner borders lie halfway between the texts: columns 50–120 and 160–200 meet at 140, which
  // gives widths of 90 and 60. Cells take their height from the whole table, not from their row.
  const starts = columns.map(([from], i) => (i > 0 ? (from + (columns[i - 1]?.[1] ?? from)) / 2 : from))
  const ends = columns.map(([, to], i) => starts[i + 1] ?? to)
  const [y = 0, bottom = 0] = [first?.top, last?.y]
  return {
    kind: 'table',
    isDrawn: false,
    y,
    bottom,
    x: starts[0] ?? 0,
    right: ends.at(-1) ?? 0,
    widths: starts.map((from, i) => (ends[i] ?? from) - from),
    heights: rows.map(() => 0),
    rows: rows.map(row =>
      row.map((segments, column) => ({
        column,
        rows: 1,
        columns: 1,
        y,
        bottom,
        x: starts[column] ?? 0,
        right: ends[column] ?? 0,
        lines: groupLines(segments.flatMap(({ items }) => items)),
      })),
    ),
  }
}
