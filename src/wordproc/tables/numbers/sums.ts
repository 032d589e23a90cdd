// Sum fields: the sum of the numbers above a cell or to its left, kept up to date while the table changes.

import { areaOf } from '../../../richtext/model/cell-areas'
import { type TableGrid, tableGrid } from '../../../richtext/model/table-grid'
import { currentLanguage } from '../../../shell/texts/translate'
import { $$, h } from '../../../shell/ui/dom'
import type { Editor } from '../../editing/editor'
import { type Cell, type Table, tableOf } from '../cells'
import { cellNumber, decimalsOf } from './cell-number'

const FIELDS = 'span.fld[data-f^="=SUM"]'
const MOST_DECIMALS = 2

export function startSums({ root, refresh }: Editor): void {
  refresh({
    delay: 250,
    while: FIELDS,
    run() {
      const grids = new Map<Table, TableGrid>()
      const gridOf = (table: Table) => {
        const grid = grids.get(table) ?? tableGrid(table)
        grids.set(table, grid)
        return grid
      }
      for (const field of $$(FIELDS, root)) {
        const sum = sumFor(field, gridOf)
        if (sum !== undefined && sum !== field.textContent) field.textContent = sum
      }
    },
  })
}

/** Puts a sum field at the caret, or at the end of the cell when the caret isn't in it. */
export function insertSum(cell: Cell, of: 'ABOVE' | 'LEFT'): void {
  const field = h('span', { class: 'fld', 'data-f': `=SUM(${of})`, contenteditable: 'false' }, '0')
  const range = getSelection()?.getRangeAt(0)
  if (range && cell.contains(range.startContainer) && cell.contains(range.endContainer)) {
    range.deleteContents()
    range.insertNode(field)
  } else cell.append(field)
  field.textContent = sumFor(field) ?? '0'
  getSelection()?.collapse(field.parentNode, [...(field.parentNode?.childNodes ?? [])].indexOf(field) + 1)
}

/** The text that a sum field shows; undefined outside a table. */
export function sumFor(field: HTMLElement, gridOf = tableGrid): string | undefined {
  const cell = field.closest<Cell>('td,th')
  const table = cell && tableOf(cell)
  if (!table) return undefined
  const grid = gridOf(table)
  const { top, left } = areaOf(grid, cell)
  const walk =
    field.dataset.f === '=SUM(LEFT)'
      ? (grid.grid[top]?.slice(0, left) ?? [])
      : grid.grid.slice(0, top).map(line => line[left])
  const texts: string[] = []
  // Outward from the field; a merged cell counts once.
  for (const other of new Set(walk.reverse())) {
    if (!other || other === cell) continue
    const text = other.textContent?.trim() ?? ''
    if (cellNumber(text) !== undefined) texts.push(text)
    else if (texts.length) break
  }
  const sum = texts.reduce((total, text) => total + (cellNumber(text) ?? 0), 0)
  const decimals = Math.min(MOST_DECIMALS, Math.max(0, ...texts.map(decimalsOf)))
  return new Intl.NumberFormat(currentLanguage() === 'en' ? 'en-US' : 'ru-RU', {
    minimumFractionDigits: decimals,
    maximumFractionDigits: decimals,
  })
    .format(sum)
    .replace(/\s/g, ' ')
}
