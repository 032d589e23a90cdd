// Tables of Word 6 and 95. There are only paragraphs: their properties say which stand in a table, and the last one of a row
// tells its cells.
import type { Bytes } from '../../office/binary/bytes'
import { textToHtml } from '../../richtext/foreign/plain-text'
import { type CellShape, newCell, newRow, type Row, type RowShape } from '../rtf/read/reading'
import { tableHtml } from '../rtf/read/tables'

/** Signs that take the place of the marks at the ends of paragraphs in a table, and of rows. */
export const [LINE_END, ROW_END] = ['\x05', '\x06']
const CELL_END = '\x07'

/** Properties have one byte as their name; all others have values of one byte. */
const SIZES = new Map<number, number>([
  ...[2, 16, 17, 18, 19, 21, 22, 26, 27, 28, 45, 46, 47, 48, 49, 182, 183, 184, 189].map(
    name => [name, 2] as const,
  ),
  ...Array.from({ length: 6 }, (_, side) => [30 + side, 2] as const),
  ...Array.from({ length: 6 }, (_, side) => [38 + side, 2] as const),
  [36, 2],
  [20, 4],
])
/** Their values say how long they are. */
const LONG = new Set([3, 12, 15, 23])
const [IN_TABLE, ENDS_ROW, GAP, HEIGHT, CELLS] = [24, 25, 184, 189, 190]
const [FIRST_OF_MERGED, MERGED] = [1, 2]

/** What the list of properties at a place says of its paragraph: the row that it ends, or that it stands in a table. */
export function tablePart(main: Bytes, from: number, to: number): RowShape | 'line' | undefined {
  const row = newRow()
  let [isInTable, endsRow] = [false, false]
  for (let at = from; at < to; ) {
    const name = main.u8(at++)
    if (name === CELLS) {
      readCells(main, at + 2, row)
      at += 1 + main.u16(at)
      continue
    }
    if (name === IN_TABLE) isInTable = main.u8(at) !== 0
    if (name === ENDS_ROW) endsRow = main.u8(at) !== 0
    if (name === GAP) row.gap = main.u16(at)
    if (name === HEIGHT) row.height = main.i16(at)
    at += LONG.has(name) ? 1 + main.u8(at) : (SIZES.get(name) ?? 1)
  }
  return isInTable ? (endsRow ? row : 'line') : undefined
}

const CELL = 10
const KIND_OF_LINE = 0x18
const SIDES = ['top', 'left', 'bottom', 'right'] as const

/** The edges of all cells, then what each is. */
function readCells(main: Bytes, at: number, row: RowShape): void {
  const count = main.u8(at)
  row.left = main.i16(at + 1)
  for (let index = 0; index < count; index++) {
    const cell = at + 1 + (count + 1) * 2 + index * CELL
    const flags = main.u16(cell)
    const borders: CellShape['borders'] = {}
    for (const [place, side] of SIDES.entries())
      if (main.u16(cell + 2 + place * 2) & KIND_OF_LINE) borders[side] = { kind: 's', width: 10 }
    row.cells.push({
      ...newCell(),
      borders,
      edge: main.i16(at + 3 + index * 2),
      fromLeft: (flags & MERGED) !== 0 && (flags & FIRST_OF_MERGED) === 0,
    })
  }
}

const PARAGRAPH = /([^\x05-\x07\r\x0c\x0e]*)([\x05-\x07\r\x0c\x0e]|$)/g

/** The text with its tables; `rows` are those that end in it. `read` makes plain text of a paragraph. */
export function htmlWithTables(
  text: string,
  rows: readonly RowShape[],
  read: (line: string) => string,
): string {
  let html = ''
  let lines: string[] = []
  let [cells, table]: [string[], Row[]] = [[], []]
  let ended = 0
  const take = () => {
    const all = lines.length > 0 ? textToHtml(lines.join('\n')) : ''
    lines = []
    return all
  }
  const endTable = () => {
    if (table.length > 0) html += tableHtml(table)
    // A row that never ended still holds its text.
    html += cells.join('')
    ;[cells, table] = [[], []]
  }
  let isInTable = false
  for (const [, line = '', sign = ''] of text.matchAll(PARAGRAPH)) {
    const stands = sign === LINE_END || sign === CELL_END || sign === ROW_END
    if (stands && !isInTable) html += take()
    if (!stands && isInTable) endTable()
    isInTable = stands
    if (sign === ROW_END) {
      table.push({ shape: rows[ended++] ?? newRow(), cells })
      cells = []
    } else if (sign || line) lines.push(read(line))
    if (sign === CELL_END) cells.push(take())
  }
  endTable()
  while (lines.at(-1) === '') lines.pop()
  return html + take()
}
