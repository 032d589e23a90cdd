// Tables without lines: rows whose pieces stand under one another, with free stripes between them.
import { headsOver, withHeads } from './heads'
import type { Segment, TextLine } from './lines'

export interface AlignedTable {
  lines: TextLine[]
  /** Where the columns begin and end. */
  columns: (readonly [from: number, to: number])[]
  /** The pieces of each row, column by column. */
  rows: Segment[][][]
}

const GAP = 6
const MARKER = /^(?:[•●▪◦‣–—-]|\d{1,3}[.)]|\p{L}[.)])$/u

/** The lines in their order, with tables in place of those that make one. `known` are columns that may go on here. */
export function withAlignedTables(
  lines: readonly TextLine[],
  known: readonly number[] = [],
): (TextLine | AlignedTable)[] {
  const found: (TextLine | AlignedTable)[] = []
  for (let at = 0; at < lines.length; ) {
    const line = lines[at]
    // Heads beside what stands under them would make columns of their own.
    const [all, body] = [tableFrom(lines, at), tableFrom(lines, at + 1)]
    const isHead =
      all && body && line && body.columns.length < all.columns.length && headsOver(line, body.columns)
    const table = isHead ? undefined : all
    if (table) {
      const above = found.at(-1)
      const whole = withHeads(table, above && 'rows' in above ? undefined : above, known)
      if (whole.lines.length > table.lines.length) found.pop()
      found.push(whole)
    } else if (line) found.push(line)
    at += table?.lines.length ?? 1
  }
  return found
}

function tableFrom(lines: readonly TextLine[], start: number): AlignedTable | undefined {
  let columns: [number, number][] = []
  let end = start
  let best: { end: number; columns: [number, number][] } | undefined
  for (let at = start; at < lines.length; at++) {
    const line = lines[at]
    const before = lines[at - 1]
    if (!line || (at === start && line.segments.length < 2)) break
    if (before && at > start && line.y - before.y > 3.2 * line.maxSize) break
    const next = merged([...columns, ...line.segments.map(({ x, right }): [number, number] => [x, right])])
    // A line of text across the stripes ends the table; so does one that leaves a single column.
    if (next.length < 2 || (at > start && next.length < columns.length)) break
    // A lone piece is the next line of a cell, or no longer part of the table.
    if (line.segments.length < 2 && next.length > columns.length) break
    columns = next
    end = at + 1
    if (line.segments.length > 1) best = { end, columns: columns.map(([from, to]) => [from, to]) }
  }
  if (!best) return undefined
  // The last row goes on in the lines close under it, as those above do.
  while (best.end < end && isNear(lines[best.end], lines[best.end - 1])) best.end++
  const own = lines.slice(start, best.end)
  const cells = own.map(({ segments }) =>
    best.columns.map(([from, to]) => segments.filter(({ x, right }) => x < to + 1 && right > from - 1)),
  )
  // Numbers or signs before texts are a list.
  if (best.columns.length === 2 && cells.every(([first]) => first?.every(({ text }) => MARKER.test(text))))
    return undefined
  const rows = joinedRows(cells, own)
  const full = rows.filter(row => row.filter(cell => cell.length > 0).length > 1).length
  if (full < (best.columns.length > 2 ? 2 : 3) || full < rows.length / 2) return undefined
  return { lines: own, columns: best.columns, rows }
}

/** Ranges that touch become one. */
function merged(ranges: readonly [number, number][]): [number, number][] {
  const result: [number, number][] = []
  for (const [from, to] of [...ranges].sort((a, b) => a[0] - b[0])) {
    const last = result.at(-1)
    if (last && from <= last[1] + GAP) last[1] = Math.max(last[1], to)
    else result.push([from, to])
  }
  return result
}

const isNear = (line?: TextLine, before?: TextLine): boolean =>
  line !== undefined && before !== undefined && line.y - before.y < 1.35 * line.maxSize

/** Lines close under one another whose first cell is empty go on with the row above. */
function joinedRows(cells: readonly Segment[][][], lines: readonly TextLine[]): Segment[][][] {
  const rows: Segment[][][] = []
  for (const [index, row] of cells.entries()) {
    const above = rows.at(-1)
    if (
      above &&
      isNear(lines[index], lines[index - 1]) &&
      row[0]?.length === 0 &&
      row.filter(cell => cell.length > 0).length === 1
    )
      for (const [column, cell] of row.entries()) above[column]?.push(...cell)
    else rows.push(row.map(cell => [...cell]))
  }
  return rows
}
