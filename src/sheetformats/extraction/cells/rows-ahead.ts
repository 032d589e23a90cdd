// Rows go by one after the other, so that never all of a sheet is in memory. A formula that fills several rows looks ahead.
import type { LibraryCell } from '../library'

export interface SheetRow {
  r: number
  row: LibraryCell[]
}

export interface RowsAhead {
  rows: Iterable<SheetRow>
  /** A cell of the row that is being read, or of a later one. */
  cellAt(r: number, c: number): LibraryCell | undefined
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
