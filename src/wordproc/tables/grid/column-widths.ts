// Widths of columns. A new table shares its width evenly, in percent of each cell; once a border was dragged,
// each column has its own width in px and the cells say nothing.

import { columnWidths, tableGrid } from '../../../richtext/model/table-grid'
import { $$, h } from '../../../shell/base/dom'
import type { Table } from '../cells'

export const percent = (share: number): string => `${(100 * share).toFixed(2)}%`

/** Gives every column its width in px. */
export function applyColWidths(table: Table, widths: readonly number[]): void {
  const group = $$('colgroup', table).find(one => one.parentElement === table) ?? h('colgroup')
  if (!group.isConnected) table.insertBefore(group, table.caption?.nextSibling ?? table.firstChild)
  while (group.childElementCount > widths.length) group.lastElementChild?.remove()
  while (group.childElementCount < widths.length) group.append(h('col'))
  widths.forEach((width, column) => {
    const col = group.children[column]
    if (col instanceof HTMLElement) col.style.width = `${Math.round(width)}px`
  })
  table.style.tableLayout = 'fixed'
  table.style.width = `${Math.round(sum(widths))}px`
  for (const cell of $$(':is(td,th)[style*="width"]', table)) {
    if (cell.closest('table') !== table) continue
    cell.style.width = ''
    if (!cell.getAttribute('style')) cell.removeAttribute('style')
  }
}

/** Every column as wide as the others, over the whole width of the text. */
export function equalizeCols(table: Table): void {
  const columns = shareEvenly(table)
  for (const col of ownCols(table)) col.style.width = percent(1 / columns)
  table.style.width = '100%'
}

const ownCols = (table: Table) => $$('col', table).filter(col => col.closest('table') === table)

function shareEvenly(table: Table): number {
  const { pos, columns } = tableGrid(table)
  for (const cell of pos.keys()) cell.style.width = percent(Math.max(1, cell.colSpan) / columns)
  return columns
}

/** What part of the table's width each column has now, as cells say it; nothing where the columns say it. */
export function columnShares(table: Table): (column: number) => string {
  if (ownCols(table).length) return () => ''
  const widths = columnWidths(table, 1)
  const all = sum(widths)
  return column => percent((widths[column] ?? 0) / all)
}

/**
 * Call it before a column comes or goes, and what it returns afterwards. The columns then share the width
 * evenly; where they have widths of their own these stay in proportion, and the table as wide as it was.
 */
export function keepWidths(table: Table): (at: number, change: 'added' | 'removed') => void {
  if (!ownCols(table).length) return () => void (table.isConnected && shareEvenly(table))
  const widths = columnWidths(table, table.getBoundingClientRect().width / table.offsetWidth)
  const before = sum(widths)
  return (at, change) => {
    if (!table.isConnected) return
    if (change === 'removed') widths.splice(at, 1)
    else widths.splice(at, 0, widths[Math.max(0, at - 1)] ?? 0)
    const scale = before / sum(widths)
    applyColWidths(
      table,
      widths.map(width => width * scale),
    )
  }
}

const sum = (widths: readonly number[]) => widths.reduce((total, width) => total + width, 0)
