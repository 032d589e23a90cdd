// Tables that are drawn with lines: lines that meet make a grid, and a side that is missing between two places of it joins
// them to one cell.
import type { Box, Rule } from './drawings'

export interface GridCell extends Box {
  row: number
  column: number
  rows: number
  columns: number
}

export interface Grid extends Box {
  /** The lines between which the rows and columns lie. */
  ys: number[]
  xs: number[]
  cells: GridCell[]
}

/** Lines this near to each other are one. */
const NEAR = 3

export function gridsOf(rules: readonly Rule[]): Grid[] {
  return clustersOf(rules)
    .map(gridOf)
    .filter(grid => grid !== undefined)
}

const reaches = ({ from, to }: Rule, at: number) => from - NEAR <= at && at <= to + NEAR

const meet = (a: Rule, b: Rule): boolean =>
  a.level === b.level
    ? Math.abs(a.at - b.at) <= NEAR && a.from <= b.to + NEAR && b.from <= a.to + NEAR
    : reaches(a, b.at) && reaches(b, a.at)

/** Lines that hang together. */
function clustersOf(rules: readonly Rule[]): Rule[][] {
  let clusters: Rule[][] = []
  for (const rule of rules) {
    const met = clusters.filter(cluster => cluster.some(other => meet(rule, other)))
    const joined = [rule, ...met.flat()]
    clusters = [...clusters.filter(cluster => !met.includes(cluster)), joined]
  }
  return clusters
}

function gridOf(rules: readonly Rule[]): Grid | undefined {
  const [level, upright] = [rules.filter(rule => rule.level), rules.filter(rule => !rule.level)]
  const [ys, xs] = [places(level), places(upright)]
  // A frame around a text is no table.
  if (ys.length < 2 || xs.length < 2 || ys.length + xs.length < 5) return undefined
  const [rows, columns] = [ys.length - 1, xs.length - 1]
  const taken = new Set<number>()
  const isOpen = (lines: readonly Rule[], at = 0, from = 0, to = 0) =>
    !lines.some(line => Math.abs(line.at - at) <= NEAR && reaches(line, (from + to) / 2))
  const cells: GridCell[] = []
  for (let row = 0; row < rows; row++)
    for (let column = 0; column < columns; column++) {
      if (taken.has(row * columns + column)) continue
      let [wide, high] = [1, 1]
      while (
        column + wide < columns &&
        !taken.has(row * columns + column + wide) &&
        isOpen(upright, xs[column + wide], ys[row], ys[row + 1])
      )
        wide++
      const isFree = (below: number) =>
        Array.from({ length: wide }, (_, i) => column + i).every(
          at => !taken.has(below * columns + at) && isOpen(level, ys[below], xs[at], xs[at + 1]),
        )
      while (row + high < rows && isFree(row + high)) high++
      for (let r = 0; r < high; r++)
        for (let c = 0; c < wide; c++) taken.add((row + r) * columns + column + c)
      const [x = 0, right = 0] = [xs[column], xs[column + wide]]
      const [y = 0, bottom = 0] = [ys[row], ys[row + high]]
      cells.push({ row, column, rows: high, columns: wide, x, y, right, bottom })
    }
  if (cells.length < 2) return undefined
  const [x = 0, right = 0, y = 0, bottom = 0] = [xs[0], xs.at(-1), ys[0], ys.at(-1)]
  return { x, y, right, bottom, xs, ys, cells }
}

/** Where lines lie, each place once. */
function places(rules: readonly Rule[]): number[] {
  const found: number[] = []
  for (const at of rules.map(rule => rule.at).sort((a, b) => a - b))
    if (found.length === 0 || at - (found.at(-1) ?? 0) > NEAR) found.push(at)
  return found
}

/** Whether the middle of a text lies inside. */
export const holds = ({ x, y, right, bottom }: Box, atX: number, atY: number): boolean =>
  atX > x - 1 && atX < right + 1 && atY > y - 1 && atY < bottom + 1
