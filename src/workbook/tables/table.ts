// What a table is, for whoever sorts, filters, counts, draws or reads its rows: where its heading ends, which rows are
// records, and which are none, as totals, the tax on them and signatures. It works on values alone, so that a sheet, a
// document and a list for letters are read by the same rule.
import type { CellArea } from '../workbook'
import type { Rows, TableCells } from './contents'
import { findHeading, type Heading } from './heading'
import { otherRows } from './other-rows'

export interface Table {
  /** The whole block. */
  area: CellArea
  titles: Rows | null
  heading: Heading | null
  /** The records, from above: more than one run where totals stand between them. */
  records: readonly Rows[]
  /** Rows below the total that are taken for records, but could as well be reckoned from it: nothing tells. */
  unsure: Rows | null
}

export function readTable(cells: TableCells): Table {
  const { area } = cells
  const { titles, heading } = findHeading(cells)
  const first = heading ? heading.last + 1 : area.r1
  const { others, unsure } = otherRows(cells, first)
  const runs = runsBetween(others, first, area.r2)
  // Where nothing would be left, the rows only sound like totals.
  const records = runs.length > 0 || first > area.r2 ? runs : [{ first, last: area.r2 }]
  return { area, titles, heading, records, unsure }
}

function runsBetween(others: ReadonlySet<number>, first: number, last: number): Rows[] {
  const runs: Rows[] = []
  let begin = first
  for (const r of [...[...others].sort((a, b) => a - b), last + 1]) {
    if (r > begin) runs.push({ first: begin, last: r - 1 })
    begin = r + 1
  }
  return runs
}
