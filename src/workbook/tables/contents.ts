// The cells that a table is read from: values, and what their formulas and looks say of them.
import type { Scalar } from '../../formula/values'
import type { CellArea } from '../workbook'

export type ValueAt = (r: number, c: number) => Scalar | undefined

/** Rows from one to another; both belong to them. */
export interface Rows {
  first: number
  last: number
}

export function* rowsIn(runs: readonly Rows[]): Generator<number> {
  for (const { first, last } of runs) for (let r = first; r <= last; r++) yield r
}

/** What a formula reads of other rows while it reads nothing of its own. */
export interface Reach extends Rows {
  /** It looks over them, as a total does; else it takes over one cell. */
  isOver: boolean
}

/** The cells that a table is read from. */
export interface TableCells {
  /** The block in which it stands, with titles above it and signatures below. */
  area: CellArea
  valueAt: ValueAt
  merges?: readonly CellArea[]
  /** Bold, or on a ground of its own. */
  isStrong?(r: number, c: number): boolean
  isDate?(r: number, c: number): boolean
  reachOf?(r: number): readonly Reach[]
  /** The rows whose formulas or texts have to be looked at, from above; without it all are. */
  suspects?(): Iterable<number>
}

/** What stands in a cell, as far as tables are told by it. */
export type Content = 'nothing' | 'text' | 'number' | 'date'

export function contentAt({ valueAt, isDate }: TableCells, r: number, c: number): Content {
  const value = valueAt(r, c)
  if (value === null || value === undefined) return 'nothing'
  if (typeof value === 'string') return value.trim() ? 'text' : 'nothing'
  if (typeof value === 'number') return isDate?.(r, c) ? 'date' : 'number'
  return typeof value === 'boolean' ? 'text' : 'number'
}

export const columnsOf = ({ c1, c2 }: CellArea): number[] =>
  Array.from({ length: c2 - c1 + 1 }, (_, i) => c1 + i)

/** A sheet as texts, with what is known of its rows. */
export interface SheetRows {
  name: string
  /** It was open when the file was saved. */
  isOpen: boolean
  rows: string[][]
  /** Which rows are records, and which ones a filter or the user has hidden. */
  records: number[]
  hidden: number[]
  /** What the columns are called, where that is certain. */
  names?: string[]
}
