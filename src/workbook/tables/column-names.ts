// What the columns of a table are called, however many lines its heading has.
import type { CellArea } from '../workbook'
import type { Table } from './table'

type TextAt = (r: number, c: number) => string

interface Name {
  r: number
  c: number
  text: string
}

/** The names over a column, from above; a merged one stands in its first cell. */
function namesOver({ heading }: Table, merges: readonly CellArea[], textAt: TextAt, c: number): Name[] {
  const names: Name[] = []
  for (let r = heading?.first ?? 0; heading && r <= heading.names; r++) {
    const merge = merges.find(one => one.r1 <= r && one.r2 >= r && one.c1 <= c && one.c2 >= c)
    const place = merge ? { r: merge.r1, c: merge.c1 } : { r, c }
    const text = textAt(place.r, place.c).trim()
    const last = names.at(-1)
    if (text && (last?.r !== place.r || last.c !== place.c)) names.push({ ...place, text })
  }
  return names
}

/** Where the name of a column stands. */
export const nameCell = (
  table: Table,
  merges: readonly CellArea[],
  textAt: TextAt,
  c: number,
): Name | undefined => namesOver(table, merges, textAt, c).at(-1)

/**
 * The name of a column as its heading shows it; empty where there is none. Where several have the same one, the names above
 * tell them apart: "Kirim: Soni", "Chiqim: Soni".
 */
export function columnNamer(
  table: Table,
  merges: readonly CellArea[],
  textAt: TextAt,
): (c: number) => string {
  const counts = new Map<string, number>()
  for (let c = table.area.c1; c <= table.area.c2; c++) {
    const name = nameCell(table, merges, textAt, c)?.text ?? ''
    counts.set(name, (counts.get(name) ?? 0) + 1)
  }
  return c => {
    const names = namesOver(table, merges, textAt, c).map(({ text }) => text)
    const name = names.at(-1) ?? ''
    return (counts.get(name) ?? 0) > 1 ? names.join(': ') : name
  }
}
