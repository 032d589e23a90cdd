// The heads of a table without lines. A head may be wider than what stands under it, and amounts stand at the right of their
// column while its head begins at the left, so that one can't go by what lies over what. A line is taken for the heads when
// there is only one way to read it so; any other stays a line above the table.
import type { AlignedTable } from './aligned'
import type { Segment, TextLine } from './lines'
import { cutAt, textsOf } from './starts'

type Column = readonly [from: number, to: number]

/** Further up it says something about the table. */
const FARTHEST = 3.2
/** So many rows in which a text is set at the same place make a column. */
const FEWEST = 3
const SAME = 0.7

/** The table with the line above as its first row, if that one holds its heads. */
export function withHeads(
  table: AlignedTable,
  above: TextLine | undefined,
  known: readonly number[] = [],
): AlignedTable {
  const [first] = table.lines
  const head = above && first && first.y - above.y < FARTHEST * first.maxSize ? above : undefined
  const begun = [...known, ...(head?.segments.flatMap(textsOf).map(({ x }) => x) ?? [])]
  const own = columnsApart(table, begun)
  const cells = head && headsOver(head, own.columns)
  return cells ? { ...own, lines: [head, ...own.lines], rows: [cells, ...own.rows] } : own
}

export function headsOver({ segments }: TextLine, columns: readonly Column[]): Segment[][] | undefined {
  const readings = [segments, segments.flatMap(textsOf)]
  const isOneEach = (heads: readonly Segment[]) =>
    heads.length === columns.length &&
    heads.every(
      ({ x, right }, at) =>
        x > (columns[at - 1]?.[1] ?? Number.NEGATIVE_INFINITY) - 1 &&
        right < (columns[at + 1]?.[0] ?? Number.POSITIVE_INFINITY) + 1,
    )
  const whole = readings.find(isOneEach)
  if (whole) return whole.map(head => [head])
  // Some columns have none: then each has to lie over its own.
  const under = ({ x, right }: Segment) => columns.filter(([from, to]) => x < to && right > from)
  const some = readings.find(heads => {
    const places = heads.map(under)
    return (
      heads.length > 1 &&
      places.every(one => one.length === 1) &&
      new Set(places.flat()).size === heads.length
    )
  })
  return some && columns.map(column => some.filter(head => under(head)[0] === column))
}

/** Columns whose texts stand so close that they were read as one. `begun` are places where one is sure to begin. */
function columnsApart(table: AlignedTable, begun: readonly number[]): AlignedTable {
  for (const [column] of table.columns.entries()) {
    const texts = table.rows.flatMap(row => row[column] ?? [])
    const places = texts.map(text => textsOf(text).slice(1)).find(parts => parts.length > 0) ?? []
    const place = places.find(({ x }) => isColumn(texts, x, begun))?.x
    if (place !== undefined) return columnsApart(cutColumn(table, column, place), begun)
  }
  return table
}

/**
 * In every row a text is set there. Digits in groups are, too; but what stands before the edge of a column isn't equally wide
 * everywhere, or a head or the same column of the page before begins there.
 */
function isColumn(texts: readonly Segment[], place: number, begun: readonly number[]): boolean {
  const across = texts.filter(({ x, right }) => x < place - SAME && right > place + SAME)
  const cuts = across.flatMap(text => cutAt(text, place)?.slice(0, 1) ?? [])
  if (cuts.length < Math.max(FEWEST, across.length)) return false
  const differ = (sides: readonly number[]) => Math.max(...sides) - Math.min(...sides) > SAME
  const isKnown = begun.some(x => Math.abs(x - place) < SAME)
  return isKnown || differ(cuts.map(({ x }) => x)) || differ(cuts.map(({ right }) => right))
}

function cutColumn(table: AlignedTable, column: number, place: number): AlignedTable {
  const rows = table.rows.map(row =>
    row.flatMap((cell, at): Segment[][] => {
      if (at !== column) return [cell]
      const parts = cell.map(
        text => cutAt(text, place) ?? (text.x < place - SAME ? [text, undefined] : [undefined, text]),
      )
      return [0, 1].map(side => parts.flatMap(part => part[side] ?? []))
    }),
  )
  const edges = [column, column + 1].map((at): Column => {
    const texts = rows.flatMap(row => row[at] ?? [])
    return [Math.min(...texts.map(({ x }) => x)), Math.max(...texts.map(({ right }) => right))]
  })
  return { ...table, rows, columns: table.columns.flatMap((one, at) => (at === column ? edges : [one])) }
}
