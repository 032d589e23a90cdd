// Tables as a workbook: numbers and dates count, merged cells, colours and widths stay.
import { editCell } from '../../workbook/cells'
import { belowZero } from '../../workbook/values/below-zero'
import { plainText, takeTyped, typedValue } from '../../workbook/values/typed-value'
import { type CellStyle, newSheet, type SheetModel, type Workbook } from '../../workbook/workbook'
import { isSeen } from './markup'
import type { Table, TableCell } from './page-parts'
import { cellText } from './tables'

/** `names` are those of the sheets: one for each table, or one for all of them. */
export function workbookOf(tables: readonly Table[], names: readonly string[]): Workbook {
  const sheets = names.map(newSheet)
  let row = 0
  for (const [index, table] of tables.entries()) {
    const sheet = sheets[index] ?? sheets[0]
    if (!sheet) break
    if (names.length > 1) row = 0
    fill(sheet, table, row)
    row += table.rows.length + 1
  }
  // The editor's own form of the cells can't be stored.
  return { sheets: sheets.map(sheet => ({ ...sheet, cells: { ...sheet.cells } })), active: 0 }
}

function fill(sheet: SheetModel, { rows, widths, isDrawn }: Table, top: number): void {
  for (const [column, width] of widths.entries())
    sheet.colW[column] = Math.max(sheet.colW[column] ?? 0, Math.min(Math.round((width * 96) / 72) + 8, 480))
  const plain = withoutGroups(rows.flat().map(cellText))
  for (const [index, row] of rows.entries()) {
    const amounts = row.filter(({ lines }) => lines.length > 1 && lines.some(line => isAmount(line.text)))
    for (const cell of row) {
      const [r, c] = [top + index, cell.column]
      editCell(sheet, r, c, record => {
        record.s = styleOf(cell, isDrawn)
        const isBeside = amounts.some(({ lines }) => lines.length === cell.lines.length)
        takeText(record, cell, { isFirst: c === 0, isBeside, plain })
      })
      if (cell.rows < 2 && cell.columns < 2) continue
      // No cell reaches over the end of its table.
      const r2 = Math.min(r + cell.rows, top + rows.length) - 1
      sheet.merges.push({ r1: r, c1: c, r2, c2: c + cell.columns - 1 })
    }
  }
}

const GROUPED = /^[+-]?\d{1,3}(?:[\s\u00a0\u202f]\d{3})+(?:[.,](\d+))?$/
const isAmount = (text: string): boolean => /\d/.test(text) && !/\p{L}{2}/u.test(text)
const DECIMALS = /^[+-]?\d+[.,](\d+)$/

/**
 * Whether 804,006 has three decimals or is a large number, its table tells: where another one is written 2,236,457, signs
 * between thousands are spaces from here on.
 */
function withoutGroups(texts: readonly string[]): (text: string) => string {
  const [, sign] = texts.map(text => /^[+-]?\d{1,3}([.,])\d{3}\1\d{3}/.exec(text)).find(Boolean) ?? []
  if (!sign) return text => text
  const grouped = sign === ',' ? /^[+-]?\d{1,3}(?:,\d{3})+(?:\.\d+)?$/ : /^[+-]?\d{1,3}(?:\.\d{3})+(?:,\d+)?$/
  return text => (grouped.test(text) ? text.replaceAll(sign, ' ') : text)
}

interface Place {
  isFirst: boolean
  /** Amounts stand beside it, one for each of its lines. */
  isBeside: boolean
  plain: (text: string) => string
}

/**
 * Numbers and dates count, as if they had been typed. Nothing that comes from a file is a formula, and several lines are
 * never one number: amounts under one another stay so, and so do the names beside them.
 */
function takeText(
  record: { v?: string; s?: CellStyle },
  cell: TableCell,
  { isFirst, isBeside, plain }: Place,
): void {
  const written = cellText(cell)
  const text = plain(belowZero(written) ?? written)
  if (cell.lines.length > 1) {
    const own = cell.lines.map(line => line.text.replaceAll('\t', ' ').trim())
    takeTyped(record, { v: plainText(isBeside || own.some(isAmount) ? own.join('\n') : text) })
    return
  }
  const isName = text.startsWith('=') || (isFirst && /^\d{1,2}(?:\.\d{1,3})+\.?$/.test(text))
  takeTyped(record, isName ? { v: plainText(text) } : typedValue(text))
  const grouped = GROUPED.exec(text)
  const places = (grouped ?? DECIMALS.exec(text))?.[1]?.length ?? 0
  if ((grouped || places > 0) && !record.s?.fmt && !isName)
    record.s = { ...record.s, fmt: 'number', dec: places, ...(grouped && { th: true }) }
}

function styleOf({ lines, color, x, right, columns }: TableCell, isDrawn: boolean): CellStyle {
  const items = lines.flatMap(line => line.items)
  const isCentred = lines.every(line => Math.abs(line.x - x - (right - line.right)) < 5 && line.x - x > 8)
  const ink = items[0]?.color
  return {
    ...(isSeen(ink, { isOnColor: Boolean(color) }) && items.every(one => one.color === ink) && { fc: ink }),
    ...(items.length > 0 && items.every(({ b }) => b) && { b: true }),
    ...(color && { bg: color }),
    ...(lines.length > 0 && isCentred && (columns > 1 || items.every(({ b }) => b)) && { al: 'center' }),
    ...(lines.length > 1 && { wrap: true }),
    ...(isDrawn && { bd: { t: 1, r: 1, b: 1, l: 1 } }),
  }
}
