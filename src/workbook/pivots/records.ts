// The records that a pivot table counts: all rows of its source but the totals between them.
import { colName } from '../../formula/addresses'
import type { Evaluation } from '../evaluation/evaluation'
import { columnNamer } from '../tables/column-names'
import { columnsOf, type Rows, rowsIn, type ValueAt } from '../tables/contents'
import { tableAt } from '../tables/table-at'
import type { PivotDefinition } from '../tool-records'
import { shownText } from '../values/shown-text'
import type { CellArea, Workbook } from '../workbook'
import type { PivotSource } from './formulas'

export interface Records {
  /** Reaches to the rows that were added under it since. */
  source: PivotSource
  rows: readonly Rows[]
  nameOf(offset: number): string
  only: NonNullable<PivotDefinition['only']>
}

/**
 * Cuts the table found around the source's first row down to the source's own rows, and gives null
 * when its sheet doesn't exist.
 */
export function recordsOf(
  { sheets }: Workbook,
  evaluation: Evaluation,
  source: PivotSource,
  grows = false,
): Records | null {
  const { si, area } = source
  const sheet = sheets[si]
  if (!sheet) return null
  const valueAt = (r: number, c: number) => evaluation.value(si, r, c)
  const textAt = (r: number, c: number) => shownText(sheet, valueAt, r, c)
  const whole = tableAt(sheet, area.r1, area.c1, valueAt)
  // A growing source ends with the last record of the table as it is now, but never before the row
  // below its heading.
  const r2 = grows ? Math.max(area.r1 + 1, whole.records.at(-1)?.last ?? 0) : area.r2
  const within = whole.records.flatMap(({ first, last }) => {
    const part = { first: Math.max(first, area.r1 + 1), last: Math.min(last, r2) }
    return part.first <= part.last ? part : []
  })
  // Without a record in reach, all rows below the heading count as records, so `rows` is never an
  // empty list.
  const rows = within.length > 0 ? within : [{ first: area.r1 + 1, last: r2 }]
  const name = columnNamer(whole, sheet.merges, textAt)
  // Names from the table's heading hold only if the source's first row is part of that heading;
  // otherwise the text in that row is the name, and the column's letter where it is empty.
  const isNamed = whole.heading !== null && whole.heading.last >= area.r1 && whole.heading.first <= area.r1
  return {
    source: { ...source, area: { ...area, r2 } },
    rows,
    nameOf: offset =>
      (isNamed && name(area.c1 + offset)) || textAt(area.r1, area.c1 + offset) || colName(area.c1 + offset),
    only: onlyRecords({ ...area, r1: area.r1 + 1, r2 }, rows, valueAt),
  }
}

/** Conditions that leave out the rows between the records: a field that only records fill, else the names of these rows. */
function onlyRecords(area: CellArea, records: readonly Rows[], valueAt: ValueAt): Records['only'] {
  const isRecord = new Set(rowsIn(records))
  const others = [...rowsIn([{ first: area.r1, last: area.r2 }])].filter(r => !isRecord.has(r))
  if (others.length === 0) return []
  const isEmpty = (r: number, c: number) => (valueAt(r, c) ?? '') === ''
  const columns = columnsOf(area)
  // Such a field must be filled in every record and empty in every row between them; then the
  // single condition '<>' is enough.
  const filled = columns.find(
    c => others.every(r => isEmpty(r, c)) && ![...isRecord].some(r => isEmpty(r, c)),
  )
  if (filled !== undefined) return [[filled - area.c1, '<>']]
  // Otherwise the first column that has a text in all of these rows names them, and each different
  // name gives one condition.
  const named = columns.find(c => others.every(r => !isEmpty(r, c)))
  const names = new Set(others.map(r => String(valueAt(r, named ?? area.c1))))
  // A tilde makes wildcards literal: 'Jami*' becomes '<>Jami~*', which doesn't leave out every
  // record that begins with Jami.
  return [...names].map(name => [(named ?? area.c1) - area.c1, `<>${name.replace(/[~*?]/g, '~$&')}`] as const)
}
