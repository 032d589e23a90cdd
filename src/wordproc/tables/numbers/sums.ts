// Sum fields: the sum of the numbers above a cell or to its left, kept up to date while the table changes.

import { insertContent } from '../../../richtext/input/insert-content'
import { areaOf } from '../../../richtext/model/cell-areas'
import { caretInside } from '../../../richtext/model/lines'
import { type TableGrid, tableGrid } from '../../../richtext/model/table-grid'
import { cellNow } from '../../../richtext/model/text-now'
import { curCell } from '../../../richtext/surface/primitives'
import { $$, h } from '../../../shell/base/dom'
import { currentLanguage } from '../../../shell/texts/translate'
import type { Editor } from '../../editing/editor'
import { type Cell, type Table, tableOf } from '../cells'
import { readNumber } from './cell-number'
import { rowsWithNames } from './table-rows'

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

type Addends = 'ABOVE' | 'LEFT'

/** Puts a sum field at the caret, or at the end of its cell when more than a place in it is selected. */
export function insertSum(editor: Editor, of: Addends): void {
  const cell = curCell(editor)
  if (!cell) return
  if (!cell.contains(editor.lastRange?.commonAncestorContainer ?? null))
    editor.lastRange = caretInside(cell, true)
  const look = { class: 'fld', 'data-f': `=SUM(${of})`, contenteditable: 'false' }
  insertContent(editor, h('span', look, sumAt(cell, of) ?? '0').outerHTML)
}

/** The text that a sum field shows; undefined outside a table. */
export function sumFor(field: HTMLElement, gridOf = tableGrid): string | undefined {
  const cell = field.closest<Cell>('td,th')
  return cell ? sumAt(cell, field.dataset.f === '=SUM(LEFT)' ? 'LEFT' : 'ABOVE', gridOf) : undefined
}

function sumAt(cell: Cell, of: Addends, gridOf = tableGrid): string | undefined {
  const table = tableOf(cell)
  if (!table) return undefined
  const grid = gridOf(table)
  const { top, left } = areaOf(grid, cell)
  const walk =
    of === 'LEFT'
      ? (grid.grid[top]?.slice(0, left) ?? [])
      : grid.grid.slice(Math.min(rowsWithNames(grid), top), top).map(line => line[left])
  const numbers: { value: number; decimals: number }[] = []
  // Outward from the field; a merged cell counts once.
  for (const other of new Set(walk.reverse())) {
    if (!other || other === cell) continue
    const text = cellNow(other)
    const number = readNumber(text)
    // Amounts begin below a text, or below the total of other amounts; an empty cell parts nothing.
    if (
      numbers.length &&
      ((!number && text) || other.querySelector(`span.fld[data-f="=SUM(${of})"]:not(del *)`))
    )
      break
    if (number) numbers.push(number)
  }
  const sum = numbers.reduce((total, { value }) => total + value, 0)
  const decimals = Math.min(MOST_DECIMALS, Math.max(0, ...numbers.map(number => number.decimals)))
  return new Intl.NumberFormat(currentLanguage() === 'en' ? 'en-US' : 'ru-RU', {
    minimumFractionDigits: decimals,
    maximumFractionDigits: decimals,
  })
    .format(sum)
    .replace(/\s/g, ' ')
}
