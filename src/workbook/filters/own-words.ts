// What a file asks of a column, in its own words: "this month" is more than the days that it means today. It goes back as long
// as nobody has changed the criteria that were made of it.
import { crc32 } from '../../shell/zip/crc32'
import type { FileWords, FilterState } from '../tool-records'
import type { SheetModel } from '../workbook'

/** Texts that are left out may be many. */
const markOf = ({ ex, cond }: FilterState, c: number): number =>
  crc32(new TextEncoder().encode(JSON.stringify([ex[c] ?? [], cond?.[c]])))

export function keepWords(sheet: SheetModel, filter: FilterState, c: number, words: FileWords): void {
  if (!filter.ex[c]?.length && !filter.cond?.[c]) return
  sheet.luggage ??= {}
  sheet.luggage.criteria = [...(sheet.luggage.criteria ?? []), { ...words, of: markOf(filter, c) }]
}

export function keptWords({ filter, luggage }: SheetModel, c: number): FileWords | undefined {
  if (!filter || !luggage?.criteria) return undefined
  const mark = markOf(filter, c)
  return luggage.criteria.find(({ of }) => of === mark)
}
