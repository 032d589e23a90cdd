// The two fields that show the text of an edit: one over the cell, one in the formula bar. The first also rests
// unseen on the active cell while nothing is edited, so that whatever is typed lands in it.

import { $$, h, need } from '../../shell/base/dom'
import { safeColor } from '../../shell/safe/colours'
import { _t } from '../../shell/texts/translate'
import { fontStack } from '../../shell/ui/fonts'
import type { CellStyle } from '../../workbook/workbook'
import type { GridView } from '../grid/grid-view'
import { oneCell } from '../grid/places/merges'
import type { Place } from '../screen/screen'

export interface Fields {
  readonly cell: HTMLTextAreaElement
  readonly bar: HTMLTextAreaElement
  /** The cell's field lies over a cell. */
  readonly isOpen: boolean
  /** Lays the cell's field over a cell, in its look. */
  open(place: Place, style: CellStyle | undefined): void
  /** Moves the open field along with its cell and gives it the room that its text needs. */
  makeRoom(): void
  /** Hides the cell's field on a cell, empty and ready for keys. */
  rest(place: Place): void
}

const ALIGN = { left: 'left', center: 'center', right: 'right' } as const

export function createFields(grid: GridView): Fields {
  const cell = h('textarea', {
    id: 'cellEditor',
    class: 'cell-editor sink',
    rows: 1,
    spellcheck: 'false',
    autocomplete: 'off',
    autocapitalize: 'off',
    'aria-label': _t('Katak matni yoki formulasi'),
  })
  const bar = need<HTMLTextAreaElement>('#fxInput')
  let over: Place | null = null
  /** The cell breaks its text into lines. */
  let wraps = false
  /** The drawn cells under the open field: a long text would show beside it. */
  let covered: readonly Element[] = []
  grid.inner.append(cell)

  function cover(place: Place | null): void {
    for (const element of covered) element.classList.remove('edited')
    covered = place ? $$(`[data-r="${place.r}"] > [data-c="${place.c}"]`, grid.table.element) : []
    for (const element of covered) element.classList.add('edited')
  }

  function makeRoom(): void {
    if (!over) return
    cover(over)
    const rect = grid.rectOf(oneCell(over))
    const { frozen } = grid.geometry
    cell.classList.toggle('over-frozen', over.r < frozen.rows || over.c < frozen.cols)
    const { clientWidth, clientHeight, scrollLeft, scrollTop } = grid.box
    const { zoom, origin } = grid
    const left = rect.x - origin.x
    const top = rect.y - origin.y
    // It grows to the right edge of the grid, then over further lines; at once where the text will stand in lines.
    const inLines = wraps && !cell.value.startsWith('=')
    const across = inLines ? rect.w + 1 : Math.max(rect.w + 1, (scrollLeft + clientWidth) / zoom - left - 2)
    const down = Math.max(rect.h + 1, (scrollTop + clientHeight) / zoom - top - 2)
    const { style } = cell
    style.left = `${left - 1}px`
    style.top = `${top - 1}px`
    style.whiteSpace = 'pre'
    style.width = '0'
    style.height = '0'
    const needed = cell.scrollWidth + 8
    if (needed > across) style.whiteSpace = 'pre-wrap'
    style.width = `${Math.min(Math.max(rect.w + 1, needed), across)}px`
    style.height = `${Math.min(Math.max(rect.h + 1, cell.scrollHeight + 3), down)}px`
  }

  return {
    cell,
    bar,
    makeRoom,
    get isOpen() {
      return over !== null
    },
    open(place, look) {
      over = place
      wraps = look?.wrap === true
      cell.classList.remove('sink')
      Object.assign(cell.style, {
        fontWeight: look?.b ? '700' : '',
        fontStyle: look?.i ? 'italic' : '',
        fontSize: `${Number(look?.fs) || 11}pt`,
        fontFamily: fontStack(look?.ff || 'Calibri'),
        color: safeColor(look?.fc, ''),
        background: safeColor(look?.bg, ''),
        textAlign: (look?.al && ALIGN[look.al]) || '',
      })
      makeRoom()
    },
    rest(place) {
      over = null
      cover(null)
      cell.classList.add('sink')
      cell.removeAttribute('style')
      const { x, y } = grid.rectOf(oneCell(place))
      cell.style.left = `${x - grid.origin.x}px`
      cell.style.top = `${y - grid.origin.y}px`
    },
  }
}
