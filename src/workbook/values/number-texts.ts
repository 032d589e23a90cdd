// Texts that read as numbers. They come from other programs' files; no sum counts them, and nothing in their looks tells.
import { serialToDate } from '../../formula/serial-dates'
import { cellAt, editCell, forCells, isFormula } from '../cells'
import type { CellArea, SheetModel } from '../workbook'
import { fmtKind } from './display'
import { literal } from './literal'
import { normalizeInput } from './typed-input'
import { takeTyped } from './typed-value'

/** "10.09" and "10.2026". */
const DAY = /^(?:0[1-9]|[12]\d|3[01])\.(?:0[1-9]|1[0-2])$/
const MONTH = /^(?:0[1-9]|1[0-2])\.(?:19|20)\d\d$/

/**
 * "10.09" is a number, but not in a row of days that goes "03.09", "05.09": the zero in front of one of them tells that they
 * are no prices.
 */
export function isDayBesideDays(sheet: SheetModel, r: number, c: number, text: string): boolean {
  const kind = [DAY, MONTH].find(one => one.test(text))
  if (!kind) return false
  return [
    [0, 1],
    [1, 0],
  ].some(([up = 0, left = 0]) => {
    for (let i = 1; ; i++) {
      const other = literal(cellAt(sheet, r - up * i, c - left * i)?.v)
      if (typeof other !== 'string' || !kind.test(other)) return false
      if (other.startsWith('0')) return true
    }
  })
}

/** "05.03" in a cell for dates is a day of its year: gives it whole, else the text as it is. Everywhere else it is a number. */
export function wholeDate(sheet: SheetModel, r: number, c: number, text: string): string {
  const [, day, month] = /^(\d{1,2})\.(\d{1,2})\.?$/.exec(text) ?? []
  if (!day || !month) return text
  const own = cellAt(sheet, r, c)
  if (!fmtKind(own?.s).startsWith('date')) return text
  const serial = literal(own?.v)
  const date = typeof serial === 'number' ? serialToDate(serial) : new Date()
  const whole = `${day}.${month}.${date.getUTCFullYear()}`
  return normalizeInput(whole).fmt === 'date' ? whole : text
}

/** Whether a cell holds a text that would be a number, an amount or a date if it were typed. */
export function isNumberText(sheet: SheetModel, r: number, c: number): boolean {
  const raw = cellAt(sheet, r, c)?.v
  // Most texts begin with a letter and are told apart at once.
  if (!raw || raw.length > 40 || !/^'?[\s+\-−$€(]*\d/.test(raw)) return false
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
