// Where the lines of a sheet stand after rows or columns came or went.

export type Axis = 'row' | 'col'

/**
 * Where a line stands after rows or columns came or went. Of a deleted line `~place` is given, which is negative: the
 * place of the next one that stayed. Of a range over several lines it is told which end the line is, and where the other
 * one stands.
 */
export type LineMove = (line: number, end?: 'first' | 'last', other?: number) => number

/** n lines came at an index, or -n went. */
export const linesShifted =
  (at: number, n: number): LineMove =>
  line => {
    if (line < at) return line
    return n >= 0 || line >= at - n ? line + n : ~at
  }

/** Several runs of lines went; they are given in order. */
export function linesDeleted(runs: readonly (readonly [first: number, last: number])[]): LineMove {
  /** How many lines went before each run. */
  const before: number[] = []
  let gone = 0
  for (const [first, last] of runs) {
    before.push(gone)
    gone += last - first + 1
  }
  return line => {
    let [low, high] = [0, runs.length]
    while (low < high) {
      const middle = (low + high) >> 1
      if ((runs[middle]?.[0] ?? 0) <= line) low = middle + 1
      else high = middle
    }
    const run = runs[low - 1]
    if (!run) return line
    const [first, last] = run
    const earlier = before[low - 1] ?? 0
    return line <= last ? ~(first - earlier) : line - earlier - (last - first + 1)
  }
}

/** Nothing moved: ranges over several lines that end at one of them reach on to another, outside of them. */
export const rangesReaching =
  (from: number, to: number): LineMove =>
  (line, end) =>
    line === from && end === (to > from ? 'last' : 'first') ? to : line
