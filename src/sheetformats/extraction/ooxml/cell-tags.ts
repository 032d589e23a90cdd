// What the tags of a sheet's cells say besides their values: the number of each cell's format, and which
// formulas are copies of another one. The texts between the tags are passed over.
import { colIndex } from '../../../formula/addresses'

/** Rows, cells, and the formula that may open a cell. */
const TAGS = /<(?:\w+:)?(?:row(?=[\s/>])([^>]*)|c(?=[\s/>])([^>]*)>(?:\s*<(?:\w+:)?f(?=[\s/>])([^>]*))?)/g
const PLACE = /(?:^|\s)r\s*=\s*["']([A-Z]*)(\d+)["']/
const FORMAT = /(?:^|\s)s\s*=\s*["'](\d+)["']/
const CUSTOM = /(?:^|\s)customFormat\s*=\s*["'](?:1|true)["']/
const SHARED = /(?:^|\s)t\s*=\s*["']shared["']/
const GROUP = /(?:^|\s)si\s*=\s*["'](\d+)["']/

export interface CellTag {
  r: number
  c: number
  format: number
  /** The group of a shared formula; the first cell of a group holds its text. */
  group?: string
}

/**
 * Visits every cell of a sheet's data in order, and the rows that have a format of their own. Places that aren't
 * written follow from those before.
 */
export function eachCellTag(
  sheetData: string,
  visit: (cell: CellTag) => void,
  visitRow: (r: number, format: number) => void,
): void {
  let r = -1
  let c = -1
  TAGS.lastIndex = 0
  for (let tag = TAGS.exec(sheetData); tag; tag = TAGS.exec(sheetData)) {
    const [, row, cell, formula] = tag
    if (cell === undefined) {
      const place = PLACE.exec(row ?? '')
      r = place ? Number(place[2]) - 1 : r + 1
      c = -1
      if (row && CUSTOM.test(row)) visitRow(r, Number(FORMAT.exec(row)?.[1] ?? 0))
      continue
    }
    const place = PLACE.exec(cell)
    if (place) {
      c = colIndex(place[1] ?? '')
      r = Number(place[2]) - 1
    } else c++
    const group = formula && SHARED.test(formula) ? GROUP.exec(formula)?.[1] : undefined
    visit({ r, c, format: Number(FORMAT.exec(cell)?.[1] ?? 0), group })
  }
}
