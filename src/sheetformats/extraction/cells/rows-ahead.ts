// Rows go by one after the other, so that never all of a sheet is in memory. A formula that fills several rows looks ahead.
import type { RawCell } from '../raw-book'

export interface SheetRow {
  r: number
  row: RawCell[]
  /** The last row that has to be known before this one can be read. */
  until?: number
}

export interface RowsAhead {
  rows: Iterable<SheetRow>
  /** A cell of the row that is being read, or of a later one. */
  cellAt(r: number, c: number): RawCell | undefined
}

export function rowsAhead(source: () => Iterable<SheetRow>): RowsAhead {
  let coming: Iterator<SheetRow> | undefined
  const read: SheetRow[] = []
  const readsOn = (): boolean => {
    coming ??= source()[Symbol.iterator]()
    const { done, value } = coming.next()
    if (!done) read.push(value)
    return !done
  }
  return {
    rows: {
      *[Symbol.iterator]() {
        for (; read[0] || readsOn(); read.shift()) if (read[0]) yield read[0]
      },
    },
    cellAt(r, c) {
      while ((read.at(-1)?.r ?? -1) < r && readsOn());
      return read.find(one => one.r === r)?.row[c]
    },
  }
}

export interface WaitingRows {
  add(rows: readonly SheetRow[]): void
  /** The rows that can be read now. */
  take(isLast: boolean): Iterable<SheetRow>
  /** A cell of the row that is being read, or of a later one. */
  cellAt(r: number, c: number): RawCell | undefined
}

/** The same for rows that come when the file gives them. */
export function waitingRows(): WaitingRows {
  let rows: SheetRow[] = []
  let next = 0
  return {
    add(more) {
      rows = next < rows.length ? [...rows.slice(next), ...more] : [...more]
      next = 0
    },
    *take(isLast) {
      const last = rows.at(-1)?.r ?? -1
      for (let row = rows[next]; row && (isLast || (row.until ?? 0) <= last); row = rows[++next]) yield row
    },
    cellAt(r, c) {
      for (let i = next; i < rows.length; i++) if (rows[i]?.r === r) return rows[i]?.row[c]
      return undefined
    },
  }
}
