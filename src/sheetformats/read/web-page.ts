// How the tables of a saved web page look. Banks and accounting programs give such pages the name of a workbook. The values
// are read elsewhere; here is a parser, which also knows the page's style sheet.
import { spellOutLooks } from '../../richtext/foreign/cell-looks'
import type { CellMap } from '../../workbook/cells'
import { cellsOf, styleOf } from '../../workbook/clipboard/html-table'
import type { CellStyle, SheetModel } from '../../workbook/workbook'

/** Reading more would hold up the page: the values come without their looks then. */
const LONGEST = 8_000_000

/** The tables of the page are the sheets, in their order. */
export function dressFromPage(sheets: readonly SheetModel[], cells: readonly CellMap[], page: string): void {
  if (page.length > LONGEST) return
  const source = new DOMParser().parseFromString(page, 'text/html')
  spellOutLooks(source)
  const tables = [...source.querySelectorAll('table')]
  if (tables.length !== sheets.length) return
  for (const [i, table] of tables.entries()) {
    const [sheet, map] = [sheets[i], cells[i]]
    if (!sheet || !map) continue
    const isLined = Number(table.getAttribute('border')) > 0
    const { rows, merges } = cellsOf(table, cell => {
      const style = { ...styleOf(cell), ...fontOf(cell), ...linesOf(cell, isLined) }
      return Object.keys(style).length > 0 ? style : undefined
    })
    for (const [r, row] of rows.entries())
      for (const [c, { style }] of row.entries()) {
        const cell = map.get(r, c)
        if (style) map.put(r, c, { ...cell, s: { ...style, ...cell?.s } })
      }
    if (sheet.merges.length === 0) sheet.merges = [...merges]
    for (const [c, width] of widthsOf(table).entries()) if (width > 0) sheet.colW[c] ??= width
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
