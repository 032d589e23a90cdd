// Tables. Rows stand in the text as paragraphs; the mark at the end of a row says where its cells end and how they
// look. The columns of the table are what lies between all those edges.

import type { Bytes } from '../../office/binary/bytes'
import { columnGrid } from '../column-grid'
import { v } from '../docx/markup'
import { anchorsOf, placeAcross, placeAlong } from './looks/places'
import {
  colourAt,
  longBorder,
  longShading,
  propertiesOf,
  shortBorder,
  shortShading,
} from './stored/property-lists'
import { isUnread } from './stored/unread'

interface CellLook {
  /** Merged with the cell at its left; with the one above: continues or begins. */
  fromLeft: boolean
  down?: 'continue' | 'restart'
  align?: string
  ground?: string
  /**
   * By side, the finished attributes of the line, which `linesXml` writes as they are.
   */
  readonly borders: Map<string, string>
  /** Between its lines and its text, in twips. */
  readonly room: Map<string, number>
}

export interface Row {
  /**
   * Where the cells begin and end, in twips. `define` reads one more edge than there are cells and
   * takes them as signed, so a row may begin left of zero.
   */
  readonly edges: readonly number[]
  readonly cells: readonly CellLook[]
  readonly borders: ReadonlyMap<string, string>
  /** For cells that say nothing themselves. */
  readonly room: ReadonlyMap<string, number>
  readonly place?: string
  readonly height: number
  readonly gap: number
  readonly isHeader: boolean
  /** It isn't torn in two at the end of a page. */
  readonly isWhole: boolean
  /** The first cell stands at the right. */
  readonly isFromRight: boolean
  /** The file says more of it. */
  readonly isPartial: boolean
  /** Where a table stands apart from the text, as attributes. */
  readonly apart: ReadonlyMap<string, string | number>
}

const SIDES = ['top', 'left', 'bottom', 'right'] as const
const TABLE_SIDES = [...SIDES, 'insideH', 'insideV']
const CELL = 20
const MOST_CELLS = 63

/**
 * The row while the rules still write to it; `readRow` hands it out as a read-only `Row`.
 */
type Draft = { -readonly [Name in keyof Row]: Row[Name] } & {
  apart: Map<string, string | number>
  edges: number[]
  cells: CellLook[]
  borders: Map<string, string>
  room: Map<string, number>
}
/**
 * `at` is where the value begins, behind any length of its own, and `size` is its length, both as
 * `propertiesOf` found them.
 */
type Rule = (row: Draft, bytes: Bytes, at: number, size: number) => void

/** Calls with the looks of the cells from `first` up to `end`, as long as the row has so many. */
function forCells(row: Draft, first: number, end: number, change: (cell: CellLook) => void): void {
  for (const cell of row.cells.slice(first, end)) change(cell)
}

const shadings =
  (first: number, size: number, read: (bytes: Bytes, at: number) => string | undefined): Rule =>
  (row, bytes, at, length) => {
    // Only records that fit into the value as a whole count: 25 bytes with records of 10 colour
    // two cells. `first` is the cell of the first record, so the third record of a list from 22 on
    // belongs to cell 24.
    for (let index = 0; (index + 1) * size <= length; index++)
      forCells(row, first + index, first + index + 1, cell => {
        // A shading that reads as undefined also takes away a ground that an earlier property
        // gave.
        cell.ground = read(bytes, at + index * size)
      })
  }

const tableBorders =
  (size: number, read: (bytes: Bytes, at: number) => string): Rule =>
  (row, bytes, at) => {
    for (const [index, side] of TABLE_SIDES.entries()) row.borders.set(side, read(bytes, at + index * size))
  }

const cellBorders =
  (read: (bytes: Bytes, at: number) => string): Rule =>
  (row, bytes, at) => {
    // The value begins with the first cell, the cell behind the last, and a bit for each side; one
    // border for all of them follows. Sides of 5, bits 0 and 2, mean top and bottom.
    const sides = bytes.u8(at + 2)
    forCells(row, bytes.u8(at), bytes.u8(at + 1), cell => {
      for (const [index, side] of [...SIDES, 'tl2br', 'tr2bl'].entries())
        if (sides & (1 << index)) cell.borders.set(side, read(bytes, at + 3))
    })
  }

/** New colours for the lines that the cells have already. */
const borderColours =
  (side: string): Rule =>
  (row, bytes, at, size) => {
    for (const [index, cell] of row.cells.entries()) {
      // Works on the text of lines already set, so a colour that comes before its border changes
      // nothing. A line that is nil has no colour in its text and stays as it is.
      const line = cell.borders.get(side)
      if (line && index * 4 < size)
        cell.borders.set(side, line.replace(/w:color="\w+"/, `w:color="${colourAt(bytes, at + index * 4)}"`))
    }
  }

/** The unit of lengths that count. */
const TWIPS = 3

/** The room at some sides, of some cells or of all. */
const room =
  (ofCells: boolean): Rule =>
  (row, bytes, at) => {
    const [sides, unit, size] = [bytes.u8(at + 2), bytes.u8(at + 3), bytes.u16(at + 4)]
    if (unit !== TWIPS) return
    const set = (target: Map<string, number>) => {
      for (const [index, side] of SIDES.entries()) if (sides & (1 << index)) target.set(side, size)
    }
    if (ofCells) forCells(row, bytes.u8(at), bytes.u8(at + 1), cell => set(cell.room))
    else set(row.room)
  }

const place: Rule = (row, bytes, at) => {
  // 0 leaves the place undefined, and so does a number above 2; `tableXml` then writes no jc.
  row.place = [undefined, 'center', 'right'][bytes.u16(at)]
}
const DOWN = [undefined, 'continue', undefined, 'restart'] as const

const isWhole: Rule = (row, bytes, at) => void (row.isWhole = bytes.u8(at) !== 0)

const distance =
  (name: string): Rule =>
  (row, bytes, at) =>
    void row.apart.set(name, bytes.u16(at))

/**
 * Rules run in the order of the properties in the list, and a later one overwrites what an earlier
 * one set. `define` makes all cells anew, so whatever was set on cells before it is gone, while
 * the row's own borders and room stay.
 */
const RULES = new Map<number, Rule>([
  [0xd608, define],
  [0x5400, place],
  [0x548a, place],
  [0x9602, (row, bytes, at) => void (row.gap = bytes.i16(at))],
  [0x9407, (row, bytes, at) => void (row.height = bytes.i16(at))],
  [0x3403, isWhole],
  [0x3466, isWhole],
  [
    0x360d,
    (row, bytes, at) => {
      const [vertical, horizontal] = anchorsOf(bytes.u8(at))
      row.apart.set('vertAnchor', vertical)
      row.apart.set('horzAnchor', horizontal)
    },
  ],
  [0x940e, (row, bytes, at) => void row.apart.set(...placeAcross('tblpX', 'tblpXSpec', bytes.i16(at)))],
  [0x940f, (row, bytes, at) => void row.apart.set(...placeAlong('tblpY', 'tblpYSpec', bytes.i16(at)))],
  [0x560b, (row, bytes, at) => void (row.isFromRight = bytes.u16(at) !== 0)],
  [0x9410, distance('leftFromText')],
  [0x941e, distance('rightFromText')],
  [0x9411, distance('topFromText')],
  [0x941f, distance('bottomFromText')],
  [0x3404, (row, bytes, at) => void (row.isHeader = bytes.u8(at) !== 0)],
  [0xd605, tableBorders(4, shortBorder)],
  [0xd613, tableBorders(8, longBorder)],
  [0xd620, cellBorders(shortBorder)],
  [0xd62f, cellBorders(longBorder)],
  ...SIDES.map((side, index): [number, Rule] => [0xd61a + index, borderColours(side)]),
  [0xd634, room(false)],
  [0xd632, room(true)],
  [0xd609, shadings(0, 2, (bytes, at) => shortShading(bytes.u16(at)))],
  [0xd612, shadings(0, 10, longShading)],
  [0xd616, shadings(22, 10, longShading)],
  [0xd60c, shadings(44, 10, longShading)],
  [
    0xd62b,
    (row, bytes, at) => {
      const [index, merge] = [bytes.u8(at), bytes.u8(at + 1)]
      forCells(row, index, index + 1, cell => {
        // Only the two lowest bits count: 1 continues the cell above, 3 begins a merged one, and 0
        // or 2 clears what was set before.
        cell.down = DOWN[merge & 3]
      })
    },
  ],
  [
    0xd62c,
    (row, bytes, at) =>
      forCells(row, bytes.u8(at), bytes.u8(at + 1), cell => {
        cell.align = ALIGNMENTS[bytes.u8(at + 2)]
      }),
  ],
])
/**
 * Stands below the rules that use it, which works because they read it only when a row is read.
 * The number 3 finds nothing here, so the cell gets no alignment.
 */
const ALIGNMENTS = ['top', 'center', 'bottom']

function define(row: Draft, bytes: Bytes, at: number, size: number): void {
  const count = Math.min(bytes.u8(at), MOST_CELLS)
  row.edges = Array.from({ length: count + 1 }, (_, index) => bytes.i16(at + 1 + index * 2))
  // Behind the count and the edges: with 3 cells there are 4 edges of two bytes, so the records
  // begin at byte 9 of the value.
  const records = at + 1 + (count + 1) * 2
  row.cells = Array.from({ length: count }, (_, index) => {
    const record = records + index * CELL
    const borders = new Map<string, string>()
    // The value may end before all cells have a record. Those without one still get a plain look,
    // so that the numbers of cells and edges keep matching.
    if (record + CELL > at + size) return { fromLeft: false, borders, room: new Map() }
    const flags = bytes.u16(record)
    // Four borders of 4 bytes follow the first 4 bytes of a record, which makes up the 20 of
    // `CELL`. A border of all zeros isn't set, so that it differs from one of all ones, which is
    // set as nil.
    for (const [side, name] of SIDES.entries())
      if (bytes.u32(record + 4 + side * 4) !== 0) borders.set(name, shortBorder(bytes, record + 4 + side * 4))
    // Flags of 0xa0 give (0xa0 >> 5) & 3 = 1, continued from above, and (0xa0 >> 7) & 3 = 1,
    // centred. The lowest two bits are 0, so the cell isn't merged with the one at its left.
    return {
      fromLeft: (flags & 3) === 1,
      down: DOWN[(flags >> 5) & 3],
      align: ALIGNMENTS[(flags >> 7) & 3],
      borders,
      room: new Map(),
    }
  })
}

/**
 * Lists must come in the order in which they apply, since all of them change the same draft. A
 * property without a rule changes nothing but may mark the row as partial.
 */
export function readRow(lists: readonly Uint8Array[]): Row {
  const row: Draft = {
    edges: [],
    cells: [],
    borders: new Map(),
    room: new Map(),
    height: 0,
    gap: 0,
    isHeader: false,
    isWhole: false,
    isFromRight: false,
    isPartial: false,
    apart: new Map(),
  }
  for (const list of lists) {
    const { bytes, properties } = propertiesOf(list)
    for (const property of properties) {
      const rule = RULES.get(property.name)
      if (rule) rule(row, bytes, property.at, property.size)
      else row.isPartial ||= isUnread('table', bytes, property)
    }
  }
  return row
}

export interface TableRow {
  readonly row: Row
  /** What stands in its cells. */
  readonly cells: readonly string[]
  /** With which the row came or went. */
  readonly changes: string
}

const WIDTH = 1500

/**
 * Place, direction, indent, lines and margins of the whole table come from the first row alone;
 * later rows give only their edges, cells and marks. Without rows the fallbacks keep the
 * properties from failing.
 */
export function tableXml(rows: readonly TableRow[]): string {
  const shapes = rows.map(({ row, cells }) => edgesOf(row, cells.length))
  const grid = columnGrid(shapes.flat())
  const first = rows[0]?.row
  const total = grid.widths.reduce((sum, width) => sum + width, 0)
  const place = [...(first?.apart ?? [])].map(([name, value]) => ` w:${name}="${value}"`).join('')
  // The schema of WordprocessingML fixes the order of these elements, so a new one has to go in at
  // its own place.
  const properties =
    `${place && `<w:tblpPr${place}/>`}${first?.isFromRight ? '<w:bidiVisual/>' : ''}<w:tblW w:w="${total}" w:type="dxa"/>${first?.place ? v('jc', first.place) : ''}` +
    // The first cell's text stands at the edge of the page's text.
    `<w:tblInd w:w="${(shapes[0]?.[0] ?? 0) + (first?.gap ?? 0)}" w:type="dxa"/>` +
    `<w:tblBorders>${linesXml(first?.borders)}</w:tblBorders>` +
    `<w:tblCellMar><w:left w:w="${first?.gap ?? 0}" w:type="dxa"/><w:right w:w="${first?.gap ?? 0}" w:type="dxa"/></w:tblCellMar>`
  const lines = rows.map(({ row, cells, changes }, index) => {
    const edges = shapes[index] ?? []
    // Where the row begins in the grid shared by all rows; above zero, that many columns are left
    // free before its first cell.
    const skipped = grid.at(edges[0] ?? 0)
    // A height below zero is exact.
    const rule = row.height < 0 ? ' w:hRule="exact"' : ''
    // A height of 0 writes nothing, -400 writes 400 with the exact rule, and 400 writes it without
    // a rule.
    const height = row.height ? `<w:trHeight w:val="${Math.abs(row.height)}"${rule}/>` : ''
    const marks = `${skipped ? v('gridBefore', skipped) : ''}${row.isWhole ? '<w:cantSplit/>' : ''}${height}${row.isHeader ? '<w:tblHeader/>' : ''}`
    return `<w:tr><w:trPr>${marks}${changes}</w:trPr>${cellsXml(row, cells, edges, grid.at)}</w:tr>`
  })
  const columns = grid.widths.map(width => `<w:gridCol w:w="${width}"/>`).join('')
  return `<w:tbl><w:tblPr>${properties}</w:tblPr><w:tblGrid>${columns}</w:tblGrid>${lines.join('')}</w:tbl>`
}

/** Rows may hold more cells than they describe. */
function edgesOf({ edges }: Row, count: number): number[] {
  // Copied because the loop below adds to it, and the row's own edges must stay as they were read.
  // Edges 0 and 2000 with three cells of text become 0, 2000, 3500, 5000.
  const all = edges.length > 0 ? [...edges] : [0]
  while (all.length <= count) all.push((all.at(-1) ?? 0) + WIDTH)
  return all
}

function cellsXml(
  row: Row,
  cells: readonly string[],
  edges: readonly number[],
  at: (edge: number) => number,
): string {
  let xml = ''
  // Goes by the edges, not by the texts, so a cell that the row describes is written even when no
  // text was found for it.
  for (let index = 0; index < edges.length - 1; index++) {
    const look = row.cells[index]
    let end = index + 1
    // Cells merged to the left go into the one that begins the group: if cells 1 and 2 are, cell 0
    // ends at edge 3 and takes the texts of all three.
    while (row.cells[end]?.fromLeft) end++
    const from = at(edges[index] ?? 0)
    // Two edges may fall on the same place of the grid; the cell still has to span one column.
    const span = Math.max(1, at(edges[end] ?? 0) - from)
    const properties =
      `${v('gridSpan', span)}${look?.down ? v('vMerge', look.down) : ''}` +
      `<w:tcBorders>${linesXml(look?.borders)}</w:tcBorders>` +
      `${look?.ground ? `<w:shd w:val="clear" w:fill="${look.ground}"/>` : ''}${marginsXml(row, look)}${look?.align ? v('vAlign', look.align) : ''}`
    // A cell must hold at least one paragraph, so an empty one gets a bare one.
    xml += `<w:tc><w:tcPr>${properties}</w:tcPr>${cells.slice(index, end).join('') || '<w:p/>'}</w:tc>`
    // The loop adds one itself, so the next turn begins at `end`, behind the merged cells.
    index = end - 1
  }
  return xml
}

const linesXml = (borders: ReadonlyMap<string, string> = new Map()): string =>
  [...borders].map(([side, line]) => `<w:${side} ${line}/>`).join('')

function marginsXml({ room }: Row, look: CellLook | undefined): string {
  // A side that the cell names replaces the row's, even with 0; the other sides keep the row's
  // room.
  const sides = [...new Map([...room, ...(look?.room ?? [])])]
  return `<w:tcMar>${sides.map(([side, size]) => `<w:${side} w:w="${size}" w:type="dxa"/>`).join('')}</w:tcMar>`
}
