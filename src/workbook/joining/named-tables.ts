// Tables that other programs have named: formulas there mean all their rows, "Savdo1[Summa]". Such a table takes in the row that
// is written directly below it, as where it was made, and whatever counts all of its rows counts the new one.
import { adjustTo } from '../../formula/rewriting/adjust'
import type { LineMove } from '../../formula/rewriting/lines'
import { refsIn } from '../../formula/rewriting/names'
import { cellText, rewrite } from '../../formula/rewriting/rewrite'
import { attributeOf } from '../../office/tags'
import { encloses } from '../areas/areas'
import { cellAt, setText } from '../cells'
import { changeReferences } from '../references/references'
import type { CellArea, SheetModel, Workbook } from '../workbook'

interface NamedTable {
  name: string
  /** With the names of its columns. */
  area: CellArea
  /** Whether its last row has its totals. */
  hasTotals: boolean
}

function namedTables({ luggage }: SheetModel): NamedTable[] {
  return (luggage?.parts ?? []).flatMap(({ relation, xml }) => {
    if (!relation.endsWith('/table')) return []
    const start = /<(?:\w+:)?table\s[^>]*>/.exec(xml)?.[0] ?? ''
    const [area] = refsIn(attributeOf(start, 'ref') ?? '')
    const name = attributeOf(start, 'displayName')
    const hasTotals = Number(attributeOf(start, 'totalsRowCount') ?? 0) > 0
    if (!area || !name || Number(attributeOf(start, 'headerRowCount') ?? 1) !== 1) return []
    const { r1, c1, r2, c2 } = area
    return { name, area: { r1, c1, r2, c2 }, hasTotals }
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

/** The tables that end directly above an area and have nothing below them yet. A row of totals stays the last. */
export const tablesAbove = (sheet: SheetModel, written: CellArea): NamedTable[] =>
  namedTables(sheet).filter(
    ({ area, hasTotals }) =>
      !hasTotals &&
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
  return tables.flatMap(table => {
    const { area } = table
    let last = area.r2
    while (last < written.r2 && !isEmpty(sheet, last + 1, area)) last++
    if (last === area.r2) return []
    endAt(workbook, sheet, area, last)
    return { ...table, area: { ...area, r2: last }, before: area.r2 }
  })
}

/** Lets a table end where it did before. */
export const giveRowsBack = (workbook: Workbook, sheet: SheetModel, { area, before }: GrownTable): void =>
  endAt(workbook, sheet, area, before)

/** Whatever covers all rows of a table, with the names of its columns or without, ends with it. */
function endAt(workbook: Workbook, sheet: SheetModel, area: CellArea, last: number): void {
  const { r1, r2 } = area
  changeRanges(workbook, sheet, area, (line, end, other = line) =>
    line === r2 && end === 'last' && (other === r1 || other === r1 + 1) ? last : line,
  )
}

/**
 * To be called after n rows were inserted. Those right below the names of a table and right above its totals are records like
 * the others, for whatever counts all of them.
 */
export function joinNamedTables(workbook: Workbook, sheet: SheetModel, at: number, n: number): void {
  for (const { area, hasTotals } of namedTables(sheet)) {
    const last = area.r2 - Number(hasTotals)
    if (area.r1 === at - 1 && last >= at + n)
      changeRanges(workbook, sheet, area, (line, end, other = line) =>
        line === at + n && end === 'first' && other >= last ? at : line,
      )
    else if (hasTotals && area.r1 < at - 1 && last === at + n - 1)
      endAt(workbook, sheet, { ...area, r2: at - 1 }, last)
  }
}

/**
 * What a formula says in a copy of a whole table, whose records read their own columns: the copy's records read the copy's.
 * Undefined where there is no table in the area.
 */
export function copiedTables(
  sheet: SheetModel,
  area: CellArea,
): ((formula: string, r: number, c: number) => string) | undefined {
  const tables = namedTables(sheet).filter(table => encloses(area, table.area))
  if (tables.length === 0) return undefined
  return (formula, r, c) => {
    const own = tables.find(table => encloses(table.area, { r1: r, c1: c, r2: r, c2: c }))?.area
    if (!own) return formula
    const text = rewrite(formula.slice(1), token =>
      token.t === 'ref' && token.ac && !token.ar && token.r === r && token.c >= own.c1 && token.c <= own.c2
        ? cellText({ ...token, ac: false }, token.r, token.c)
        : null,
    )
    return `=${text}`
  }
}

/** Changes the ends of whatever covers rows of a table. */
function changeRanges(workbook: Workbook, sheet: SheetModel, { c1, c2 }: CellArea, move: LineMove): void {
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
