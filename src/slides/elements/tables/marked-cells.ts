// The cells of an edited table that a command means: a rectangle marked by dragging, else the one with the caret.
import type { CellLook, TableElement } from '../../../deck/elements'
import { type CellRect, cellsIn, changeLooks } from '../../../deck/tables/cells'
import type { Stage } from '../../stage/stage'

/**
 * The rectangle marked by dragging is the one thing kept between calls; the edited table, its
 * cells and the caret are looked up anew each time.
 */
export interface MarkedCells {
  /** None while no table is being edited. */
  rect(): CellRect | undefined
  /** Edits the table on, with the caret in a cell or with several marked. */
  resume(table: TableElement, rect: CellRect): void
  /** Changes the looks of the meant cells; false when no table is being edited. */
  change(change: (look: CellLook) => void): boolean
  /** The look of the first of them. */
  look(): CellLook | undefined
}

const MARK = 'cell-sel'
interface Place {
  r: number
  c: number
}

export function startMarkedCells(stage: Stage): MarkedCells {
  let marked: CellRect | undefined

  const edited = (): TableElement | undefined => {
    const el = stage.slide.els.find(({ id }) => id === stage.hooks.editing())
    return el?.type === 'table' ? el : undefined
  }
  const cells = (): HTMLElement[] => {
    const table = edited()
    return [...((table && stage.view.nodeOf(table.id)?.querySelectorAll('td')) ?? [])]
  }
  const placeOf = ({ dataset }: HTMLElement): Place => ({ r: Number(dataset.r), c: Number(dataset.c) })

  // Goes over all cells of the table, so those of the former rectangle lose the class in the same
  // pass. Both ends count: rows 0 to 1 and columns 0 to 1 are four cells.
  function mark(rect: CellRect | undefined): void {
    marked = rect
    for (const cell of cells()) {
      const { r, c } = placeOf(cell)
      const inside = rect && r >= rect.r0 && r <= rect.r1 && c >= rect.c0 && c <= rect.c1
      cell.classList.toggle(MARK, Boolean(inside))
    }
    stage.showStates()
  }

  stage.view.area.addEventListener(
    'pointerdown',
    press => {
      const own = cells()
      const cellOf = (target: EventTarget | null) =>
        own.find(cell => target instanceof Node && cell.contains(target))
      const first = cellOf(press.target)
      // Stands before the return, so a press of any button, or beside the cells, also takes the
      // old marking away.
      if (marked) mark(undefined)
      if (!first || press.button !== 0 || press.pointerType === 'touch') return
      // One signal for all listeners of this drag: letting go or cancelling removes them together.
      const end = new AbortController()
      const options = { signal: end.signal, capture: true }
      document.addEventListener(
        'pointermove',
        event => {
          // The point is asked because the event's target may be an element that has captured the
          // pointer.
          const cell = cellOf(document.elementFromPoint(event.clientX, event.clientY))
          // Within the first cell text is selected as usual. Once something is marked, coming back
          // marks the first cell alone.
          if (!cell || (!marked && cell === first)) return
          mark(between(placeOf(first), placeOf(cell)))
          getSelection()?.collapse(first, 0)
        },
        options,
      )
      // While cells are marked, the browser would select the text between them.
      document.addEventListener('selectstart', event => marked && event.preventDefault(), options)
      for (const name of ['pointerup', 'pointercancel'])
        document.addEventListener(name, () => end.abort(), options)
    },
    { capture: true },
  )

  const caretCell = (): CellRect | undefined => {
    const caret = getSelection()?.anchorNode ?? null
    const cell = cells().find(each => each.contains(caret))
    return cell && between(placeOf(cell), placeOf(cell))
  }
  const rect = () => {
    // No event here tells that editing has ended, so a leftover rectangle is dropped on asking.
    if (!edited()) marked = undefined
    return marked ?? caretCell()
  }

  function resume(table: TableElement, wanted: CellRect): void {
    stage.hooks.editText(table)
    const { r0, c0, r1, c1 } = wanted
    // The wanted corner may have no cell of its own. For (1, 1) with cells at (0, 0), (0, 2) and
    // (1, 2), only (0, 0) lies neither below nor right of it.
    const found = cells().findLast(cell => {
      const { r, c } = placeOf(cell)
      return r <= r0 && c <= c0
    })
    if (!found) return
    found.focus({ preventScroll: true })
    getSelection()?.selectAllChildren(found)
    getSelection()?.collapseToEnd()
    mark(r0 === r1 && c0 === c1 ? undefined : wanted)
  }

  return {
    rect,
    resume,
    change(change) {
      // Table and rectangle are taken before endText, as both are found through the running edit.
      const table = edited()
      const area = rect()
      if (!table || !area) return false
      const putCaretBack = stage.hooks.keepCaret()
      stage.hooks.endText()
      changeLooks(table, area, change)
      stage.changed([table])
      resume(table, area)
      // Comes last, because resume has just put the caret at the end of the text.
      putCaretBack()
      return true
    },
    look() {
      const table = edited()
      const area = table && rect()
      const [first] = area ? cellsIn(area) : []
      // Looks are kept under "row,column", so [1, 2] is read as "1,2". A cell without one gives an
      // empty object, unlike no cell at all.
      return first && (table?.cs?.[first.join()] ?? {})
    },
  }
}

const between = (from: Place, to: Place): CellRect => ({
  r0: Math.min(from.r, to.r),
  c0: Math.min(from.c, to.c),
  r1: Math.max(from.r, to.r),
  c1: Math.max(from.c, to.c),
})
