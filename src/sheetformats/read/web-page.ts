// What the tables of a saved web page say and how they look. Banks and accounting programs give such pages the name of a
// workbook. Only the browser's own parser knows every reference, space and line as it is seen.

import { MAXC, MAXR } from '../../formula/addresses'
import { spellOutLooks } from '../../richtext/foreign/cell-looks'
import { createCellMap } from '../../workbook/cells'
import { cellsOf, styleOf } from '../../workbook/clipboard/html-table'
import { createDotGuess, readField } from '../../workbook/values/fields'
import { type CellStyle, newSheet, type SheetModel } from '../../workbook/workbook'

/** The looks of more would hold up the page: the values come without them then. */
const LONGEST = 8_000_000

/** The tables of the page become sheets, in their order. */
export function readPage(page: string): SheetModel[] {
  const withLooks = page.length <= LONGEST
  const source = new DOMParser().parseFromString(page, 'text/html')
  if (withLooks) spellOutLooks(source)
  const tables = [...source.querySelectorAll('table')].filter(table => !table.parentElement?.closest('table'))
  const sheets = tables.map((table, i) => sheetOf(table, `Sheet${i + 1}`, withLooks))
  return sheets.length > 0 ? sheets : [newSheet('Sheet1')]
}

function sheetOf(table: HTMLTableElement, name: string, withLooks: boolean): SheetModel {
  const sheet = newSheet(name)
  const lookOf = lookReader(Number(table.getAttribute('border')) > 0)
  // Tables in cells spread the columns, and have widths of their own.
  const widths = table.querySelector('table') ? [] : widthsOf(table)
  const { rows, merges } = cellsOf(table, cell => (withLooks ? lookOf(cell) : undefined))
  // Numbers and dates stand in a page as people write them. Those of a table tell how their thousands are grouped.
  const guess = createDotGuess()
  for (const row of rows) for (const { text } of row) guess.see(text)
  const dot = guess.dot()
  const cells = createCellMap()
  for (const [r, row] of rows.slice(0, MAXR + 1).entries())
    for (const [c, { text, style }] of row.slice(0, MAXC + 1).entries()) {
      const { v, s } = readField(text, { dot })
      if (v || style)
        cells.put(r, c, { ...(v && { v }), ...((style || s) && { s: s ? { ...style, ...s } : style }) })
    }
  sheet.cells = cells.cells
  sheet.merges = [...merges]
  for (const [c, width] of widths.entries()) if (width > 0) sheet.colW[c] = width
  return sheet
}

/** Cells with the same markup around their texts look the same: browsers take long to tell what one looks like. */
function lookReader(isLined: boolean): (cell: HTMLTableCellElement) => CellStyle | undefined {
  const known = new Map<string, CellStyle | undefined>()
  return cell => {
    const around = [cell, cell.parentElement, cell.parentElement?.parentElement]
    const outside = around.map(element => `${element?.tagName} ${element?.getAttribute('style')}`).join('>')
    const inside = cell.innerHTML.replace(/(^|>)([^<]+)/g, (_, end: string, text: string) =>
      text.replaceAll('&nbsp;', ' ').trim() ? `${end}x` : end,
    )
    const key = `${outside}>${inside}`
    if (!known.has(key)) {
      const style = { ...styleOf(cell), ...fontOf(cell), ...linesOf(cell, isLined) }
      known.set(key, Object.keys(style).length > 0 ? style : undefined)
    }
    return known.get(key)
  }
}

const POINTS: Readonly<Record<string, number>> = { pt: 1, px: 0.75 }

function fontOf({ style }: HTMLElement): CellStyle {
  const [, size = '', unit = ''] = /^([\d.]+)(pt|px)$/.exec(style.fontSize) ?? []
  const fs = Math.round(Number(size) * (POINTS[unit] ?? 0) * 2) / 2
  const ff = style.fontFamily.split(',')[0]?.replace(/["']/g, '').trim()
  return { ...(fs > 0 && fs !== 11 && { fs }), ...(ff && ff !== 'Calibri' && { ff }) }
}

const SIDES = [
  ['t', 'top'],
  ['r', 'right'],
  ['b', 'bottom'],
  ['l', 'left'],
] as const

/** `isLined`: the table draws all lines that a cell doesn't take away. */
function linesOf({ style }: HTMLElement, isLined: boolean): CellStyle {
  const bd: NonNullable<CellStyle['bd']> = {}
  for (const [key, side] of SIDES) {
    const kind = style.getPropertyValue(`border-${side}-style`)
    const width = Number.parseFloat(style.getPropertyValue(`border-${side}-width`))
    if (kind ? /none|hidden/.test(kind) || width === 0 : !isLined) continue
    bd[key] = kind === 'double' ? 3 : width > 1.4 ? 2 : 1
  }
  return Object.keys(bd).length > 0 ? { bd } : {}
}

function widthsOf(table: HTMLTableElement): number[] {
  const columns = [...table.querySelectorAll('col')].flatMap(column =>
    Array<HTMLElement>(Math.min(Math.max(column.span, 1), 100)).fill(column),
  )
  const first = [...table.rows].find(({ cells }) => [...cells].every(({ colSpan }) => colSpan === 1))
  return (columns.length > 0 ? columns : [...(first?.cells ?? [])]).map(({ style }) => {
    const [, size = '', unit = ''] = /^([\d.]+)(pt|px)$/.exec(style.width) ?? []
    return Math.round((Number(size) * (POINTS[unit] ?? 0)) / 0.75)
  })
}
