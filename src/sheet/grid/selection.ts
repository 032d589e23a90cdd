// The selection: one rectangle that cuts no merge, the active cell in it, and the anchor from which it is
// extended. This room draws it too: frames, marked headers, name box, formula bar and the fill handle.
import { addr, MAXC, MAXR } from '../../formula/addresses'
import { $, h } from '../../shell/base/dom'
import { areaText } from '../../workbook/areas/areas'
import type { CellArea } from '../../workbook/workbook'
import type { Place, SheetScreen } from '../screen/screen'
import { createFrame } from './frames'
import type { GridView } from './grid-view'
import { PANES } from './panes'
import { anchorOf, contains, isSingle, oneCell, selectedBetween, wholeMerges } from './places/merges'

export interface Selection extends Pick<SheetScreen, 'select' | 'goTo'> {
  readonly area: CellArea
  readonly active: Place
  anchor: Place
  /** Moves the active cell inside the selection. */
  activate(place: Place): void
  draw(): void
}

const inSheet = ({ r, c }: Place): Place => ({
  r: Math.min(Math.max(0, r), MAXR),
  c: Math.min(Math.max(0, c), MAXC),
})

/** "A1" for one cell or merge, else "A1:B5". */
export const areaName = (merges: readonly CellArea[], area: CellArea): string =>
  isSingle(merges, area) ? addr(area.r1, area.c1) : areaText(area)

export function createSelection(screen: SheetScreen, grid: GridView): Selection {
  const selected = createFrame(grid, 'sel-box', 'selBox')
  const activeBox = createFrame(grid, 'act-box', 'actBox')
  const handle = h('div', { id: 'fillHandle', class: 'fill-handle' })
  let area: CellArea = { r1: 0, c1: 0, r2: 0, c2: 0 }
  let active: Place = { r: 0, c: 0 }

  const moved = () => {
    draw()
    screen.emit('selection')
    screen.emit('states')
  }

  function draw(): void {
    const { merges } = screen.sheet
    const { geometry } = grid
    const single = isSingle(merges, area)
    selected.show(geometry.rect(area))
    activeBox.show(geometry.rect(wholeMerges(merges, oneCell(active))))
    for (const pane of PANES) selected.parts[pane].classList.toggle('single', single)
    // The handle stands in the pane that holds the last cell.
    const { frozen } = geometry
    const [stays, fixed] = [area.r2 < frozen.rows, area.c2 < frozen.cols]
    const pane = stays ? (fixed ? 'corner' : 'top') : fixed ? 'left' : 'main'
    if (handle.parentElement !== selected.parts[pane]) selected.parts[pane].append(handle)
    handle.hidden = screen.edit.open !== null || area.r2 === MAXR || area.c2 === MAXC
    grid.table.markHeaders(
      r => r >= area.r1 && r <= area.r2,
      c => c >= area.c1 && c <= area.c2,
    )
    const name = $<HTMLInputElement>('#nameBox')
    if (name && document.activeElement !== name) name.value = areaName(merges, area)
  }

  /** The cell that stands for a place; in whole rows and columns the first one that is seen and belongs to them alone. */
  function ownCell(from: Place): Place {
    const { merges } = screen.sheet
    const [down, right] = area.r2 === MAXR ? [1, 0] : area.c2 === MAXC ? [0, 1] : [0, 0]
    const { rows, cols } = grid.extent
    for (let { r, c } = from; (down || right) && r < rows && c < cols; r += down, c += right) {
      const place = anchorOf(merges, { r, c })
      if (contains(area, place) && grid.isShown(place)) return place
    }
    return anchorOf(merges, from)
  }

  return {
    get area() {
      return area
    },
    get active() {
      return active
    },
    anchor: { r: 0, c: 0 },
    select(from, to = from, { keepActive = false } = {}) {
      const { merges } = screen.sheet
      const [first, second] = [inSheet(from), inSheet(to)]
      area = selectedBetween(merges, first, second)
      if (!keepActive) active = ownCell(first)
      // Whole rows and columns don't make the grid longer.
      const { rows, cols } = grid.extent
      grid.reach({ r: area.r2 === MAXR ? rows - 2 : area.r2, c: area.c2 === MAXC ? cols - 2 : area.c2 })
      moved()
    },
    goTo(place) {
      const cell = inSheet(place)
      this.anchor = cell
      this.select(cell)
      grid.reveal(active)
    },
    activate(place) {
      active = anchorOf(screen.sheet.merges, place)
      moved()
      grid.reveal(active)
    },
    draw,
  }
}
