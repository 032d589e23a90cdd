// The same sheet in two engines: the spreadsheet's own, and HyperFormula, which is the measure for speed.
import { HyperFormula } from 'hyperformula'
import { parseAddr } from '../../src/formula/addresses'
import { createCellMap, setText } from '../../src/workbook/cells'
import { createEvaluation } from '../../src/workbook/evaluation/evaluation'
import { type CellArea, newSheet, type Workbook } from '../../src/workbook/workbook'

/** The texts of the cells, row by row. Numbers have a point, arguments are separated by commas. */
export type Rows = readonly (readonly string[])[]

export interface Engine {
  /** Types into a cell. */
  enter(address: string, text: string): void
  /** Reads the cells of an area and adds up their numbers. */
  sum(area: CellArea): number
  close(): void
}

function sumOf({ r1, c1, r2, c2 }: CellArea, value: (row: number, column: number) => unknown): number {
  let total = 0
  for (let c = c1; c <= c2; c++)
    for (let r = r1; r <= r2; r++) {
      const found = value(r, c)
      if (typeof found === 'number') total += found
    }
  return total
}

function placeOf(address: string): { r: number; c: number } {
  const place = parseAddr(address)
  if (!place) throw new SyntaxError(`${address} is no address`)
  return place
}

export function own(rows: Rows): Engine {
  const { cells, put } = createCellMap()
  rows.forEach((row, r) => {
    row.forEach((v, c) => {
      if (v) put(r, c, { v })
    })
  })
  const sheet = { ...newSheet('Varaq1'), cells }
  const workbook: Workbook = { active: 0, sheets: [sheet] }
  const evaluation = createEvaluation({ workbook: () => workbook })
  evaluation.invalidate()
  return {
    enter(address, text) {
      const { r, c } = placeOf(address)
      setText(sheet, r, c, text)
      evaluation.cellsChanged()
    },
    sum: area => sumOf(area, (r, c) => evaluation.value(0, r, c)),
    close: () => {},
  }
}

/** It computes at once what is entered, and takes numbers as such. */
export function hyperFormula(rows: Rows): Engine {
  const typed = (text: string) => (/^\d+(\.\d+)?$/.test(text) ? Number(text) : text || null)
  const engine = HyperFormula.buildFromArray(
    rows.map(row => row.map(typed)),
    { licenseKey: 'gpl-v3', maxRows: rows.length + 10 },
  )
  return {
    enter(address, text) {
      const { r: row, c: col } = placeOf(address)
      engine.setCellContents({ sheet: 0, row, col }, typed(text))
    },
    sum: area => sumOf(area, (row, col) => engine.getCellValue({ sheet: 0, row, col })),
    close: () => engine.destroy(),
  }
}
