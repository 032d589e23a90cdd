// Rows and columns come and go; merged blocks, looks and heights go along.
import type { TableElement } from '../elements'
import { columnCount, setLooks, setMerges } from './cells'

export function insertRow(table: TableElement, at: number): void {
  const { rows, h } = table
  const before = rows.length
  const columns = columnCount(table)
  rows.splice(
    at,
    0,
    Array.from({ length: columns }, () => ''),
  )
  insertAlong(table, 0, at)
  colourLikeOthers(table, 0, at)
  changeShares(table, 'rowH', before, heights => heights.splice(at, 0, 1 / rows.length))
  table.h = h + Math.round(h / before)
}

/**
 * Tables of other programs colour each of their cells: a line without colours would stand out. Rows mostly take turns, so a new
 * one looks like the one before the last, or like its neighbour; a column looks like its neighbour.
 */
function colourLikeOthers(table: TableElement, axis: Axis, at: number): void {
  const others = Array.from({ length: axis ? table.rows.length : columnCount(table) }, (_, place) => place)
  const keyAt = (line: number, place: number) => (axis ? `${place},${line}` : `${line},${place}`)
  const first = axis || table.header === false ? 0 : 1
  const like = [...(axis ? [] : [at - 2]), at - 1, at + 1].find(
    line => line >= first && others.every(place => table.cs?.[keyAt(line, place)]?.f),
  )
  if (like === undefined) return
  const own = others.map(place => [keyAt(at, place), { ...table.cs?.[keyAt(like, place)] }])
  setLooks(table, { ...table.cs, ...Object.fromEntries(own) })
}

/** The last one stays: false. */
export function deleteRow(table: TableElement, at: number): boolean {
  const { rows, h } = table
  const before = rows.length
  if (before < 2) return false
  deleteAlong(table, 0, at)
  rows.splice(at, 1)
  changeShares(table, 'rowH', before, heights => heights.splice(at, 1))
  table.h = h - Math.round(h / before)
  return true
}

export function insertColumn(table: TableElement, at: number): void {
  const columns = columnCount(table)
  for (const row of table.rows) {
    while (row.length < columns) row.push('')
    row.splice(at, 0, '')
  }
  insertAlong(table, 1, at)
  colourLikeOthers(table, 1, at)
  // The table keeps its width: the others make room for one of average width.
  changeShares(table, 'colW', columns, widths => widths.splice(at, 0, 1 / columns))
}

export function deleteColumn(table: TableElement, at: number): boolean {
  const columns = columnCount(table)
  if (columns < 2) return false
  deleteAlong(table, 1, at)
  for (const row of table.rows) row.splice(at, 1)
  changeShares(table, 'colW', columns, widths => widths.splice(at, 1))
  return true
}

/** Of tables that say how their height or width is shared out among so many lines. */
function changeShares(
  table: TableElement,
  field: 'rowH' | 'colW',
  lines: number,
  change: (shares: number[]) => void,
): void {
  const shares = [...(table[field] ?? [])]
  if (shares.length !== lines) return
  change(shares)
  const sum = shares.reduce((total, share) => total + share, 0)
  table[field] = shares.map(share => share / sum)
}

/** 0 is for rows, 1 for columns, as merges and keys of looks name them. */
type Axis = 0 | 1

function insertAlong(table: TableElement, axis: Axis, at: number): void {
  moveLooks(table, axis, place => (place >= at ? place + 1 : place))
  const merges = (table.merge ?? []).map(([...block]): typeof block => {
    if (block[axis] >= at) block[axis]++
    // A line inside a block belongs to it.
    else if (block[axis] + block[(axis + 2) as 2 | 3] > at) block[(axis + 2) as 2 | 3]++
    return block
  })
  setMerges(table, merges)
}

function deleteAlong(table: TableElement, axis: Axis, at: number): void {
  const span = (axis + 2) as 2 | 3
  for (const [row, column, ...spans] of table.merge ?? [])
    if ([row, column][axis] === at && (spans[axis] ?? 1) > 1) passOn(table, row, column, axis)
  moveLooks(table, axis, place => (place === at ? undefined : place > at ? place - 1 : place))
  const merges = (table.merge ?? []).map(([...block]): typeof block => {
    if (block[axis] > at) block[axis]--
    else if (block[axis] + block[span] > at) block[span]--
    return block
  })
  setMerges(
    table,
    merges.filter(([, , rows, columns]) => rows > 0 && columns > 0 && rows * columns > 1),
  )
}

/** A block whose first line goes keeps its text and its look. */
function passOn(table: TableElement, row: number, column: number, axis: Axis): void {
  const [r, c] = axis ? [row, column + 1] : [row + 1, column]
  const heir = table.rows[r]
  if (heir && !heir[c]) heir[c] = table.rows[row]?.[column] ?? ''
  const look = table.cs?.[`${row},${column}`]
  if (look && table.cs) table.cs[`${r},${c}`] = look
}

function moveLooks(table: TableElement, axis: Axis, move: (place: number) => number | undefined): void {
  const moved = Object.entries(table.cs ?? {}).flatMap(([key, look]) => {
    const place = key.split(',').map(Number)
    const to = move(place[axis] ?? 0)
    if (to === undefined) return []
    place[axis] = to
    return [[place.join(), look] as const]
  })
  setLooks(table, Object.fromEntries(moved))
}
