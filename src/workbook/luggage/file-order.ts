// How a file says that rows are sorted, so that other programs can sort them again in the same way.
import { refsIn } from '../../formula/rewriting/names'
import { overlap } from '../areas/areas'
import type { CellArea, SheetModel } from '../workbook'

/** The order of a filtered table stands in its filter, among the elements of the luggage under this name. */
export const FILTER_ORDER = 'filterOrder'

const ORDER = /<((?:\w+:)?sortState)\s[^>]*?ref="([^"]*)"[^>]*?(?:\/>|>[\s\S]*?<\/\1>)/g

/** Rows that are sorted here no longer stand in the order that the file tells. */
export function forgetOrder({ luggage }: SheetModel, sorted: CellArea): void {
  const without = (xml: string): string =>
    xml.replace(ORDER, (whole, _, ref: string) =>
      refsIn(ref).some(area => overlap(area, sorted)) ? '' : whole,
    )
  const elements = luggage?.elements ?? {}
  for (const name of ['sortState', FILTER_ORDER]) {
    const left = without(elements[name] ?? '')
    if (left) elements[name] = left
    else delete elements[name]
  }
  for (const part of luggage?.parts ?? []) part.xml = without(part.xml)
}
