// A selection may begin or end in the middle of a table. The browser copies the cells that it touches, and the rest of
// their row would move aside: so such a row says how many are missing, and gets them back as empty ones.
import { areaOf } from '../../richtext/model/cell-areas'
import { tableGrid } from '../../richtext/model/table-grid'
import { $$, h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import { type Cell, tableOf } from './cells'

const SIDES = { before: 'prepend', behind: 'append' } as const
type Side = keyof typeof SIDES

/** The answer completes the rows of a text that is about to come in. */
export function startCopiedRows({ root, signal }: Editor): (source: Document) => void {
  const mark = () => {
    const selection = getSelection()
    if (!selection?.rangeCount || !root.contains(selection.anchorNode)) return
    const { startContainer, endContainer } = selection.getRangeAt(0)
    const rows = [
      markRow(startContainer, endContainer, 'before'),
      markRow(endContainer, startContainer, 'behind'),
    ]
    // The browser writes the clipboard when those who hear of it are done.
    setTimeout(() => {
      for (const row of rows) for (const side of Object.keys(SIDES)) delete row?.dataset[side]
    })
  }
  for (const event of ['copy', 'cut']) root.addEventListener(event, mark, { signal, capture: true })
  return ({ body }) => {
    for (const [side, put] of Object.entries(SIDES))
      for (const row of $$(`tr[data-${side}]`, body)) {
        const missing = Math.min(MOST, Number(row.dataset[side]) || 0)
        row[put](...Array.from({ length: missing }, () => h('td')))
      }
  }
}

/** No table is wider. */
const MOST = 100

/** Marks the row of the outermost table that has one end of the selection and not the other. */
function markRow(end: Node, other: Node, side: Side): HTMLElement | undefined {
  let cut: Cell | undefined
  for (
    let cell = (end instanceof Element ? end : end.parentElement)?.closest<Cell>('td,th');
    cell;
    cell = cell.parentElement?.closest<Cell>('td,th')
  )
    if (!tableOf(cell)?.contains(other)) cut = cell
  const table = cut && tableOf(cut)
  if (!cut || !table) return undefined
  const grid = tableGrid(table)
  const { left, right } = areaOf(grid, cut)
  const missing = side === 'before' ? left : grid.columns - right
  const row = cut.parentElement
  if (missing === 0 || !row) return undefined
  row.dataset[side] = String(missing)
  return row
}
