// Tab in what is edited: another level of the list, or the next cell of the table. Behind the last cell a row begins.
import type { TableElement } from '../model/deck/elements'
import { run } from '../stage/commands'
import type { Stage } from '../stage/stage'

export function startTabKey(stage: Stage): void {
  stage.onKey('Tab', event => {
    const el = stage.slide.els.find(({ id }) => id === stage.hooks.editing())
    if (!el) return false
    const step = event.shiftKey ? -1 : 1
    if (el.type === 'table') goToCell(stage, el, step)
    else run(stage, step > 0 ? 'levelUp' : 'levelDown')
    return true
  })
}

const cellsOf = (stage: Stage, { id }: TableElement): HTMLElement[] => [
  ...(stage.view.nodeOf(id)?.querySelectorAll('td') ?? []),
]

function goToCell(stage: Stage, table: TableElement, step: 1 | -1): void {
  const cells = cellsOf(stage, table)
  const at = cells.findIndex(cell => cell.contains(getSelection()?.anchorNode ?? null))
  const next = cells[at + step]
  if (next) choose(next)
  else if (step > 0) {
    stage.hooks.endText()
    run(stage, 'rowAdd')
    stage.hooks.editText(table)
    const [first] = cellsOf(stage, table).slice(cells.length)
    if (first) choose(first)
  }
}

function choose(cell: HTMLElement): void {
  cell.focus({ preventScroll: true })
  getSelection()?.selectAllChildren(cell)
}
