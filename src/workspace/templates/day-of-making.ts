// A workbook made from a template keeps the day on which it was made: an invoice that is opened a week later was still
// issued a week ago.
import { nowSerial } from '../../formula/serial-dates'
import type { Workbook } from '../../workbook/workbook'

/** Cells that hold nothing but today's date get that date. */
export function withDayOfMaking({ sheets, ...rest }: Workbook, now = new Date()): Workbook {
  const today = String(Math.floor(nowSerial(now)))
  return {
    ...rest,
    sheets: sheets.map(sheet => ({
      ...sheet,
      cells: Object.fromEntries(
        Object.entries(sheet.cells).map(([address, cell]) => [
          address,
          cell.v === '=TODAY()' ? { ...cell, v: today } : cell,
        ]),
      ),
    })),
  }
}
