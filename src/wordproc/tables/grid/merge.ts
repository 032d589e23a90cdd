// Merging a rectangle of cells into one, and splitting it again.

import { areaOf } from '../../../richtext/model/cell-areas'
import { BLOCKS } from '../../../richtext/model/pieces'
import { tableGrid } from '../../../richtext/model/table-grid'
import { h } from '../../../shell/base/dom'
import { type Cell, emptyLike, putCell, setSpan, type Table } from '../cells'
import { columnShares } from './column-widths'

/** Makes the cells one, the first of them, with the contents of all under each other. */
export function merge([first, ...others]: readonly Cell[], rows: number, columns: number): Cell | undefined {
  if (!first) return undefined
  for (const cell of others) {
    if (hasContent(cell)) {
      const before = hasContent(first) ? paragraphs(first) : []
      first.replaceChildren(...before, ...paragraphs(cell))
    }
    cell.remove()
  }
  setSpan(first, 'rowSpan', rows)
  setSpan(first, 'colSpan', columns)
  for (const paragraph of first.querySelectorAll(':scope > p'))
    if (first.childElementCount > 1 && !hasContent(paragraph)) paragraph.remove()
  return first
}

const hasContent = (element: Element) => Boolean(element.textContent?.trim() || element.querySelector('img'))

/** Text that stands in the cell itself gets a paragraph. */
function paragraphs(cell: Cell): Node[] {
  const blocks = cell.querySelector(`:scope > :is(${BLOCKS})`)
  return blocks ? [...cell.childNodes] : [h('p', null, [...cell.childNodes])]
}

/** Parts a merged cell into single ones; the first keeps the content. */
export function split(cell: Cell, table: Table): void {
  const grid = tableGrid(table)
  const { top, bottom, left, right } = areaOf(grid, cell)
  const widthOf = columnShares(table)
  for (let row = top; row < bottom; row++)
    for (let column = row === top ? left + 1 : left; column < right; column++) {
      const part = emptyLike(cell)
      part.style.width = widthOf(column)
      putCell(grid, row, right, part)
    }
  cell.style.width = widthOf(left)
  setSpan(cell, 'rowSpan', 1)
  setSpan(cell, 'colSpan', 1)
}
