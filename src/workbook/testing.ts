// A small workbook for tests, told by its texts.
import { parseAddr } from '../formula/addresses'
import { replaceCell, setText } from './cells'
import { createEvaluation } from './evaluation/evaluation'
import { type CellRecord, newSheet, type SheetModel, type Workbook } from './workbook'

export type Texts = Record<string, string>

/** Sheets named Varaq1, Varaq2 …, with the raw texts of their cells by address. */
export function bookOf(...sheets: Texts[]) {
  const workbook: Workbook = { active: 0, sheets: sheets.map((_, i) => newSheet(`Varaq${i + 1}`)) }
  const sheetAt = (si = 0): SheetModel => {
    const sheet = workbook.sheets[si]
    if (!sheet) throw new RangeError(`There is no sheet ${si}`)
    return sheet
  }
  const write = (texts: Texts, si = 0): void => {
    for (const [address, text] of Object.entries(texts)) {
      const { r, c } = at(address)
      setText(sheetAt(si), r, c, text)
    }
  }
  for (const [si, texts] of sheets.entries()) write(texts, si)
  const evaluation = createEvaluation({ workbook: () => workbook })
  return { workbook, evaluation, sheetAt, write, sheet: sheetAt() }
}

export function at(address: string): { r: number; c: number } {
  const place = parseAddr(address)
  if (!place) throw new SyntaxError(`${address} is no address`)
  return place
}

/** Puts whole records into a sheet. */
export function put(sheet: SheetModel, records: Record<string, CellRecord>): void {
  for (const [address, record] of Object.entries(records)) {
    const { r, c } = at(address)
    replaceCell(sheet, r, c, record)
  }
}

export function area(text: string) {
  const [first = '', last = first] = text.split(':')
  const [a, b] = [at(first), at(last)]
  return { r1: a.r, c1: a.c, r2: b.r, c2: b.c }
}

/** The raw texts of a sheet, for comparing. */
export const textsOf = (sheet: SheetModel): Texts =>
  Object.fromEntries(Object.entries(sheet.cells).map(([address, cell]) => [address, cell.v ?? '']))
