// Keys that lead from cell to cell in the table that is being edited: Tab, and arrows where the text of a cell ends.
import type { TableElement } from '../../deck/elements'
import { run } from '../stage/commands'
import type { Stage } from '../stage/stage'
import { caretAt, caretIn } from './caret'

const ARROWS = { ArrowLeft: [0, -1], ArrowRight: [0, 1], ArrowUp: [-1, 0], ArrowDown: [1, 0] } as const

export function startCellKeys(stage: Stage): void {
  const edited = (): TableElement | undefined => {
    const el = stage.slide.els.find(({ id }) => id === stage.hooks.editing())
    return el?.type === 'table' ? el : undefined
  }
  const cells = (): HTMLTableCellElement[] => {
    const table = edited()
    return [...((table && stage.view.nodeOf(table.id)?.querySelectorAll('td')) ?? [])]
  }

  stage.onKey('Tab', event => {
    const table = edited()
    if (!table) return false
    const own = cells()
    const next = own[own.findIndex(holdsCaret) + (event.shiftKey ? -1 : 1)]
    if (next) choose(next)
    else if (!event.shiftKey) {
      // Behind the last cell a row begins.
      stage.hooks.endText()
      run(stage, 'rowAdd')
      stage.hooks.editText(table)
      const first = cells()[own.length]
      if (first) choose(first)
    }
    return true
  })

  for (const [key, [down, across]] of Object.entries(ARROWS))
    stage.onKey(key, event => {
      const own = event.shiftKey ? [] : cells()
      const cell = own.find(holdsCaret)
      const caret = cell && caretBox(cell)
      if (!cell || !caret || !isAtEdge(cell, caret, down, across)) return false
      const next = across ? own[own.indexOf(cell) + across] : neighbour(own, cell, down)
      if (next) enter(next, caret, down, across)
      return next !== undefined
    })
}

const holdsCaret = (cell: Element): boolean => cell.contains(getSelection()?.anchorNode ?? null)

function choose(cell: HTMLElement): void {
  cell.focus({ preventScroll: true })
  getSelection()?.selectAllChildren(cell)
}

/** Where the caret stands; undefined while letters are selected. */
function caretBox(cell: Element): DOMRect | undefined {
  const selection = getSelection()
  if (!selection?.isCollapsed || !selection.rangeCount) return undefined
  const caret = selection.getRangeAt(0)
  if (!cell.textContent) return cell.getBoundingClientRect()
  const own = caret.getClientRects()[0]
  if (own) return own
  // Beside all letters, and on an empty line, a caret has no box of its own: it is where the text ends.
  const text = document.createRange()
  text.selectNodeContents(cell)
  const lines = [...text.getClientRects()]
  return caret.startOffset ? lines.at(-1) : lines[0]
}

const textBox = (cell: Element): DOMRect => {
  const text = document.createRange()
  text.selectNodeContents(cell)
  return cell.textContent ? text.getBoundingClientRect() : cell.getBoundingClientRect()
}

/** The arrow leads out of the text: there is no letter, or no line, on that side. */
function isAtEdge(cell: Element, caret: DOMRect, down: number, across: number): boolean {
  const { anchorNode, anchorOffset = 0 } = getSelection() ?? {}
  if (!cell.textContent || !anchorNode) return true
  const side = document.createRange()
  side.selectNodeContents(cell)
  if (down + across < 0) side.setEnd(anchorNode, anchorOffset)
  else side.setStart(anchorNode, anchorOffset)
  const letters = side.toString()
  if (across) return !letters
  if (letters.includes('\n') || side.cloneContents().querySelector('br, div')) return false
  // No line was begun there, but a long one may run on.
  const text = textBox(cell)
  return down < 0 ? caret.top < text.top + caret.height / 2 : caret.bottom > text.bottom - caret.height / 2
}

/** The cell above or below, whatever is merged there. */
function neighbour(
  cells: readonly HTMLTableCellElement[],
  { dataset, rowSpan }: HTMLTableCellElement,
  down: number,
): HTMLTableCellElement | undefined {
  const row = Number(dataset.r) + (down > 0 ? rowSpan : -1)
  const column = Number(dataset.c)
  return cells.find(({ dataset: { r, c }, rowSpan: rows, colSpan: columns }) => {
    const [top, left] = [Number(r), Number(c)]
    return row >= top && row < top + rows && column >= left && column < left + columns
  })
}

/** From the side that the arrow comes from; up and down the caret keeps its place in the line. */
function enter(cell: HTMLElement, { left }: DOMRect, down: number, across: number): void {
  cell.focus({ preventScroll: true })
  const text = textBox(cell)
  const line = { x: left, y: down > 0 ? text.top + 3 : text.bottom - 3 }
  if (across || !cell.textContent || !caretAt(line, cell)) caretIn(cell, across > 0 ? 'start' : 'end')
}
