// The filters of named tables that aren't the filter of their sheet: of several tables, or above a row of totals. Their rows
// stay hidden as the file has them, and count as filtered for functions that leave such rows out.
import { refsIn } from '../../formula/rewriting/names'
import { attributeOf } from '../../office/tags'
import type { SheetPart } from '../luggage/luggage'
import type { SheetModel } from '../workbook'

interface FilteredRows {
  xml: string
  r1: number
  r2: number
}

/** A column with criteria; others only say that they have no button. */
const ASKING = /<(?:\w+:)?filterColumn\s[^>]*[^/]>/

/** Asked for every hidden row. */
const known = new WeakMap<SheetPart, FilteredRows>()

function filteredIn(part: SheetPart, isOnly: boolean): FilteredRows {
  const { xml } = part
  const before = known.get(part)
  if (before?.xml === xml) return before
  const [start = ''] = /<(?:\w+:)?table\s[^>]*>/.exec(xml) ?? []
  const totals = Number(attributeOf(start, 'totalsRowCount') ?? 0)
  const isFiltered = !(isOnly && totals === 0) && ASKING.test(xml)
  const [area] = isFiltered ? refsIn(attributeOf(start, 'ref') ?? '') : []
  const found = { xml, r1: (area?.r1 ?? 0) + 1, r2: (area?.r2 ?? 0) - totals }
  known.set(part, found)
  return found
}

/** Whether a hidden row is one of such a table. */
export function isFilteredInTable({ luggage }: SheetModel, r: number): boolean {
  const tables = luggage?.parts?.filter(({ relation }) => relation.endsWith('/table')) ?? []
  return tables.some(table => {
    const { r1, r2 } = filteredIn(table, tables.length === 1)
    return r >= r1 && r <= r2
  })
}
