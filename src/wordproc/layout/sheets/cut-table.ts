// A table that runs over several sheets: each part keeps the columns of the whole, repeats its header rows, and
// goes on with the merged cells that the break ran through.

import type { TableGrid } from '../../../richtext/model/table-grid'
import { h } from '../../../shell/base/dom'
import { type Cut, copyBetween, type Finish } from './cut-copy'

/** Gives a part of a table the columns of the whole. */
export function fixColumns(part: HTMLTableElement, widths: readonly number[], width: number): void {
  for (const group of part.querySelectorAll(':scope > colgroup')) group.remove()
  part.prepend(
    h(
      'colgroup',
      null,
      widths.map(column => h('col', { style: { width: `${column}px` } })),
    ),
  )
  part.style.tableLayout = 'fixed'
  part.style.width = `${width}px`
  part.style.maxWidth = 'none'
  for (const cell of part.querySelectorAll<HTMLElement>('td,th'))
    if (cell.closest('table') === part) cell.style.width = ''
}

/** Puts the merged cells that reach down from earlier rows into the first row of a section's later part. */
export function addJoinedCells(
  copy: Element,
  section: Element,
  { grid, pos }: TableGrid,
  [from, to]: readonly [Cut, Cut | null],
  finish: Finish,
): void {
  const row = section.childNodes[from.get(section)?.begin ?? 0]
  const target = [...copy.children].find(child => child instanceof HTMLTableRowElement)
  if (!(row instanceof HTMLTableRowElement) || !target) return
  const own = [...row.cells]
  const copies = [...target.cells]
  const index = row.rowIndex
  for (const cell of new Set(grid[index])) {
    const place = cell && pos.get(cell)
    if (!place || place.row === index) continue
    const part = copyBetween(cell, from, to, finish) as HTMLTableCellElement
    part.rowSpan = Math.max(1, cell.rowSpan - (index - place.row))
    const next = own.findIndex(other => (pos.get(other)?.column ?? 0) > place.column)
    target.insertBefore(part, copies[next] ?? null)
  }
}
