// What-if tables: a formula computed again and again with other values in one or two of the cells it depends on. Files keep
// one record for the whole table; on the sheet each of its cells says by itself what it shows:
// MULTIPLE.OPERATIONS(formula, cell, value instead, second cell, value instead).
import { addr, parseAddr } from '../../formula/addresses'
import { tokensOf } from '../../formula/rewriting/rewrite'
import { writtenFormula } from '../../formula/rewriting/stored-form'
import { cellAt, everyFormula, placeKey } from '../../workbook/cells'
import type { CellArea, SheetModel } from '../../workbook/workbook'

export const WHAT_IF = 'MULTIPLE.OPERATIONS'

export interface WhatIfTable {
  /** The results. The values to try stand above and to the left, the formula in the corner or beside them. */
  area: CellArea
  /** The address of the cell that takes the values from above. */
  row?: string
  /** The address of the one that takes those from the left. */
  column?: string
}

const fixed = (address: string): string => address.replace(/^\$?([A-Z]+)\$?(\d+)$/, '$$$1$$$2')
const inLine = (r: number, c: number, fixes: 'row' | 'column'): string =>
  addr(r, c).replace(/^([A-Z]+)(\d+)$/, fixes === 'row' ? '$1$$$2' : '$$$1$2')

/** The formula of one of the table's cells. */
export function whatIfFormula({ area, row, column }: WhatIfTable, r: number, c: number): string {
  const [above, left] = [area.r1 - 1, area.c1 - 1]
  const fromLeft = column ? [fixed(column), inLine(r, left, 'column')] : []
  const fromAbove = row ? [fixed(row), inLine(above, c, 'row')] : []
  const formula =
    row && column ? fixed(addr(above, left)) : column ? inLine(above, c, 'row') : inLine(r, left, 'column')
  return `${WHAT_IF}(${[formula, ...fromLeft, ...fromAbove].join(',')})`
}

const ARGUMENTS = new RegExp(`^${WHAT_IF.replace('.', '\\.')}\\(([$A-Z\\d,; ]+)\\)$`)

interface Place {
  r: number
  c: number
}

interface Trial {
  /** The cell with the formula that is computed again. */
  result: Place
  /** The cells that take other values, and where these stand. */
  inputs: { cell: Place; value: Place }[]
}

/** What a cell of a table tries, if its formula does nothing else. */
export function triedValues(text: string): Trial | undefined {
  const places =
    ARGUMENTS.exec(text)?.[1]
      ?.split(/[,;]/)
      .map(part => parseAddr(part.trim())) ?? []
  const [result, first, firstValue, second, secondValue] = places
  if (!result || !first || !firstValue || places.includes(null)) return undefined
  const inputs = [{ cell: first, value: firstValue }]
  if (second && secondValue) inputs.push({ cell: second, value: secondValue })
  return { result, inputs }
}

/** The table that a cell's formula may belong to, as far as the cell can tell: its area has no end yet. */
function tableOf(text: string, r: number, c: number): WhatIfTable | undefined {
  const trial = triedValues(text)
  if (!trial) return undefined
  const { result: formula, inputs } = trial
  const column = inputs.find(({ value }) => value.r === r && value.c < c)
  const row = inputs.find(({ value }) => value.c === c && value.r < r)
  const above = row?.value.r ?? formula.r
  const left = column?.value.c ?? formula.c
  const table: WhatIfTable = {
    area: { r1: above + 1, c1: left + 1, r2: r, c2: c },
    ...(row && { row: addr(row.cell.r, row.cell.c) }),
    ...(column && { column: addr(column.cell.r, column.cell.c) }),
  }
  const own = plain(whatIfFormula(table, r, c))
  return plain(text) === own || plain(text) === swapped(own) ? table : undefined
}

const plain = (text: string): string => text.replace(/[$ ]/g, '').replaceAll(';', ',')

/** The two cells may be named in either order. */
function swapped(formula: string): string {
  const [name = '', result, a, b, x, y] = formula.split(/[(,)]/)
  return `${name}(${[result, x, y, a, b].join(',')})`
}

/** Whether a formula has a part that files know only as the record of a whole table. */
export const triesValues = (formula: string): boolean =>
  formula.includes(`${WHAT_IF}(`) && tokensOf(formula).some(token => token.t === 'fn' && token.v === WHAT_IF)

/**
 * The what-if tables of a sheet that are whole, by the places of their cells. Cells that an inserted line left empty don't
 * tear a table: whoever computes it fills them.
 */
export function whatIfTables(sheet: SheetModel): ReadonlyMap<number, WhatIfTable> {
  const tables = new Map<string, { table: WhatIfTable; cells: number[] }>()
  everyFormula(sheet, (v, r, c) => {
    if (!v.includes(WHAT_IF)) return
    const table = tableOf(writtenFormula(v.slice(1)), r, c)
    if (!table) return
    const { area, row, column } = table
    const key = `${area.r1},${area.c1},${row},${column}`
    const known = tables.get(key) ?? { table, cells: [] }
    tables.set(key, known)
    known.cells.push(placeKey(r, c))
    known.table.area.r2 = Math.max(known.table.area.r2, r)
    known.table.area.c2 = Math.max(known.table.area.c2, c)
  })
  const found = new Map<number, WhatIfTable>()
  for (const { table, cells } of tables.values()) {
    if (isWhole(sheet, table.area, new Set(cells))) for (const cell of cells) found.set(cell, table)
  }
  return found
}

function isWhole(sheet: SheetModel, { r1, c1, r2, c2 }: CellArea, cells: ReadonlySet<number>): boolean {
  if (!cells.has(placeKey(r1, c1))) return false // It speaks for all.
  for (let r = r1; r <= r2; r++)
    for (let c = c1; c <= c2; c++) if (!cells.has(placeKey(r, c)) && cellAt(sheet, r, c)?.v) return false
  return true
}
