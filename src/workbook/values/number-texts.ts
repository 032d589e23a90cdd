// Texts that read as numbers. They come from other programs' files; no sum counts them, and nothing in their looks tells.
import { serialToDate } from '../../formula/serial-dates'
import { cellAt, editCell, forCells, isFormula } from '../cells'
import type { CellArea, CellRecord, SheetModel } from '../workbook'
import { fmtKind } from './display'
import { literal } from './literal'
import { normalizeInput, takeTyped } from './typed-input'

const DAY_OR_MONTH = /^\d{1,2}\.(?:\d{2}|\d{4})$/

/** "10.09" is a number, but not in a row of days that goes "03.09", "05.09". */
export function isDayBesideDays(sheet: SheetModel, r: number, c: number, text: string): boolean {
  if (!DAY_OR_MONTH.test(text)) return false
  return [cellAt(sheet, r, c - 1), cellAt(sheet, r - 1, c)].some(beside => {
    const other = literal(beside?.v)
    return typeof other === 'string' && other.length === text.length && DAY_OR_MONTH.test(other)
  })
}

/**
 * "05.03" in a column of dates, or in a cell for them, is the day of that year: gives it whole, else the text as it is. Under a
 * date that names a column it is a number.
 */
export function wholeDate(sheet: SheetModel, r: number, c: number, text: string): string {
  const [, day, month] = /^(\d{1,2})\.(\d{1,2})\.?$/.exec(text) ?? []
  if (!day || !month) return text
  const isDate = (cell: Readonly<CellRecord> | undefined) => fmtKind(cell?.s).startsWith('date')
  const [own, above] = [cellAt(sheet, r, c), cellAt(sheet, r - 1, c)]
  const near = isDate(own) ? own : isDate(above) && cellAt(sheet, r - 2, c)?.v ? above : undefined
  if (!near) return text
  const serial = literal(near.v)
  const date = typeof serial === 'number' ? serialToDate(serial) : new Date()
  const whole = `${day}.${month}.${date.getUTCFullYear()}`
  return normalizeInput(whole).fmt === 'date' ? whole : text
}

/** Whether a cell holds a text that would be a number, an amount or a date if it were typed. */
export function isNumberText(sheet: SheetModel, r: number, c: number): boolean {
  const raw = cellAt(sheet, r, c)?.v
  // Most texts begin with a letter and are told apart at once.
  if (!raw || raw.length > 40 || !/^'?[\s+\-−$€]*\d/.test(raw)) return false
  const text = literal(raw)
  if (typeof text !== 'string' || typeof literal(normalizeInput(text).v) !== 'number') return false
  return !isDayBesideDays(sheet, r, c, text)
}

/** Makes numbers of all such texts in an area, and says how many there were. */
export function textsToNumbers(sheet: SheetModel, area: CellArea): number {
  const places: [number, number][] = []
  forCells(sheet, area, ({ v }, r, c) => {
    if (!isFormula(v) && isNumberText(sheet, r, c)) places.push([r, c])
  })
  for (const [r, c] of places)
    editCell(sheet, r, c, cell => {
      const text = String(literal(cell.v))
      if (fmtKind(cell.s) === 'text') {
        const { nf: _, fmt: __, ...look } = cell.s ?? {}
        cell.s = Object.keys(look).length > 0 ? look : undefined
      }
      takeTyped(cell, normalizeInput(text, cell.s))
    })
  return places.length
}
