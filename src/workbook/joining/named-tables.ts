// Tables that other programs have named: formulas there mean all their rows, "Savdo1[Summa]". Such a table takes in the row that
// is written directly below it, as where it was made, and whatever counts all of its rows counts the new one.
import { adjustTo } from '../../formula/rewriting/adjust'
import type { LineMove } from '../../formula/rewriting/lines'
import { refsIn } from '../../formula/rewriting/names'
import { attributeOf } from '../../office/tags'
import { cellAt, setText } from '../cells'
import { changeReferences } from '../references/references'
import type { CellArea, SheetModel, Workbook } from '../workbook'

interface NamedTable {
  name: string
  /** With the names of its columns. */
  area: CellArea
}

/** Those without a row of totals at their end: that one stays the last. */
function namedTables({ luggage }: SheetModel): NamedTable[] {
  return (luggage?.parts ?? []).flatMap(({ relation, xml }) => {
    if (!relation.endsWith('/table')) return []
    const start = /<(?:\w+:)?table\s[^>]*>/.exec(xml)?.[0] ?? ''
    const [area] = refsIn(attributeOf(start, 'ref') ?? '')
    const name = attributeOf(start, 'displayName')
    const hasTotals = Number(attributeOf(start, 'totalsRowCount') ?? 0) > 0
    if (!area || !name || hasTotals || Number(attributeOf(start, 'headerRowCount') ?? 1) !== 1) return []
    const { r1, c1, r2, c2 } = area
    return { name, area: { r1, c1, r2, c2 } }
  })
}

const isEmpty = (sheet: SheetModel, r: number, { c1, c2 }: CellArea): boolean => {
  for (let c = c1; c <= c2; c++) if (cellAt(sheet, r, c)?.v) return false
  return true
}

/** A table that came to have more rows. */
export interface GrownTable extends NamedTable {
  /** Its last row before. */
  before: number
}

/** The tables that end directly above an area and have nothing below them yet. */
export const tablesAbove = (sheet: SheetModel, written: CellArea): NamedTable[] =>
  namedTables(sheet).filter(
    ({ area }) =>
      area.r2 + 1 >= written.r1 &&
      area.r2 + 1 <= written.r2 &&
      area.c1 <= written.c2 &&
      area.c2 >= written.c1 &&
      isEmpty(sheet, area.r2 + 1, area),
  )

/** To be called once something was written into the area: lets these tables take in the rows that came to them. */
export function takeRows(
  workbook: Workbook,
  sheet: SheetModel,
  written: CellArea,
  tables: readonly NamedTable[],
): GrownTable[] {
  return tables.flatMap(({ name, area }) => {
    let last = area.r2
    while (last < written.r2 && !isEmpty(sheet, last + 1, area)) last++
    if (last === area.r2) return []
    endAt(workbook, sheet, area, last)
    return { name, area: { ...area, r2: last }, before: area.r2 }
  })
}

/** Lets a table end where it did before. */
export const giveRowsBack = (workbook: Workbook, sheet: SheetModel, { area, before }: GrownTable): void =>
  endAt(workbook, sheet, area, before)

/** Whatever covers all rows of a table, with the names of its columns or without, ends with it. */
function endAt(workbook: Workbook, sheet: SheetModel, { r1, c1, r2, c2 }: CellArea, last: number): void {
  const move: LineMove = (line, end, other = line) =>
    line === r2 && end === 'last' && (other === r1 || other === r1 + 1) ? last : line
  changeReferences(workbook, (formula, home) =>
    home !== sheet.name && !formula.includes('!')
      ? formula
      : adjustTo(formula, home, sheet.name, 'row', move, (from, to) => from >= c1 && to <= c2),
  )
}

/**
 * Each column of such a table has a name, or the table would be lost in the file. To be called after n columns were inserted;
 * `nameOf` gives them names by numbers.
 */
export function nameNewColumns(
  sheet: SheetModel,
  at: number,
  n: number,
  nameOf: (number: number) => string,
): void {
  for (const { area } of namedTables(sheet)) {
    if (at <= area.c1 || at > area.c2) continue
    const taken = new Set<string>()
    for (let c = area.c1; c <= area.c2; c++) taken.add((cellAt(sheet, area.r1, c)?.v ?? '').toLowerCase())
    let number = 1
    for (let c = at; c < at + n; c++) {
      while (taken.has(nameOf(number).toLowerCase())) number++
      setText(sheet, area.r1, c, nameOf(number++))
    }
  }
}
