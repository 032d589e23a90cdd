// Tables of old files have no columns: each row says where its cells end. The columns are what lies between all
// those edges together; a cell spans the ones between its own.

/** Edges nearer to each other than this, in twips, are one. */
const SAME_EDGE = 15

export interface ColumnGrid {
  /** Widths in twips. */
  readonly widths: readonly number[]
  /** The number of the column that begins at an edge. */
  at(edge: number): number
}

export function columnGrid(edges: Iterable<number>): ColumnGrid {
  const places = new Map<number, number>()
  const starts: number[] = []
  for (const edge of [...new Set(edges)].sort((a, b) => a - b)) {
    const last = starts.at(-1)
    if (last === undefined || edge - last >= SAME_EDGE) starts.push(edge)
    places.set(edge, starts.length - 1)
  }
  return {
    widths: starts.slice(1).map((edge, index) => edge - (starts[index] ?? 0)),
    at: edge => places.get(edge) ?? 0,
  }
}
