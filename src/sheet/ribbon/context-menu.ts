// The menu of a right click on the grid. On a header it offers what goes for whole rows or columns.

import { MAXC, MAXR } from '../../formula/addresses'
import { h } from '../../shell/base/dom'
import { isTouch } from '../../shell/base/pointer-kind'
import { isPhone, isReading } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import { menu } from '../../shell/ui/menu'
import { cellAt } from '../../workbook/cells'
import { contains } from '../grid/places/merges'
import { type MenuEntry, menuItems } from '../screen/commands'
import type { Place, SheetScreen } from '../screen/screen'

/**
 * Turns a right click, a long press or the menu key on the grid into a menu of commands. The
 * listener first commits an open edit, then lets selectUnder fit the selection to the pointer, and
 * only then picks the entries for a column header, a row header or cells. That order matters
 * because the commands work on the selection as it stands when they run.
 */
const clipboard: readonly MenuEntry[] = ['cut', 'copy', 'paste', 'pasteSpecial', '-']

const ofColumns: readonly MenuEntry[] = [
  'hideCols',
  'showCols',
  '-',
  'insertColumnsLeft',
  'deleteColumns',
  'columnWidth',
  'fitColumn',
]

const ofRows: readonly MenuEntry[] = [
  'hideRows',
  'showRows',
  '-',
  'insertRowsAbove',
  'deleteRows',
  'rowHeight',
]

/** Fingers have no fill handle and no keys. */
const fingers = () => isTouch() || isPhone()

const ofCells = ({ sheet, active }: SheetScreen): readonly MenuEntry[] => {
  // Compares with undefined, so a note with empty text still counts as a note and gets the entries
  // to edit and delete it.
  const noted = cellAt(sheet, active.r, active.c)?.n !== undefined
  return [
    { cmd: 'insertMenu', label: _t('Qoʻshish...') },
    { cmd: 'deleteMenu', label: _t('Oʻchirish...') },
    'clearContents',
    '-',
    'sortAsc',
    'sortDesc',
    'filter',
    '-',
    'merge',
    'numFormat',
    '-',
    { cmd: 'insertFn', label: _t('Funksiya qoʻshish...') },
    ...(fingers() ? ['-', 'editCell', 'fillDown', 'fillRight', 'dragFill', '-'] : []),
    { cmd: 'editNote', label: noted ? _t('Izohni tahrirlash...') : _t('Izoh qoʻshish...') },
    ...(noted ? ['deleteNote'] : []),
  ]
}

/** What is done by the menu is done to what lies under the pointer, or to all that is selected with it. */
function selectUnder(screen: SheetScreen, target: Element, cell: Place | null): void {
  const { r1, c1, r2, c2 } = screen.selection
  const { hc, hr } = target.closest<HTMLElement>('[data-hc], [data-hr]')?.dataset ?? {}
  const choose = (from: Place, to: Place = from) => {
    screen.anchor = from
    screen.select(from, to)
  }
  if (hc !== undefined) {
    const c = Number(hc)
    // A selection of whole columns that includes the clicked one is kept. With columns 2 to 4
    // selected, a click on header 3 leaves them all, while a click on header 6 selects column 6
    // alone.
    if (!(r1 === 0 && r2 === MAXR && c >= c1 && c <= c2)) choose({ r: 0, c }, { r: MAXR, c })
  } else if (hr !== undefined) {
    const r = Number(hr)
    if (!(c1 === 0 && c2 === MAXC && r >= r1 && r <= r2)) choose({ r, c: 0 }, { r, c: MAXC })
  } else if (cell && !contains(screen.selection, cell)) choose(cell)
}

export function startContextMenu(screen: SheetScreen): void {
  // One element serves each opening: it is moved to the menu's position and gives menus opened by
  // an entry something to hang from.
  const spot = h('span', { class: 'no-print', style: { position: 'fixed' } })
  const { grid } = screen

  const entriesAt = (target: Element): readonly MenuEntry[] => {
    if (isReading()) return ['copy']
    if (target.closest('[data-hc]')) return [...clipboard, ...ofColumns]
    return [...clipboard, ...(target.closest('[data-hr]') ? ofRows : ofCells(screen))]
  }

  grid.box.addEventListener('contextmenu', event => {
    const { target, button } = event
    // While the cell editor is open, its field keeps the browser's own menu.
    if (!(target instanceof Element) || (target === screen.edit.field && screen.edit.open)) return
    event.preventDefault()
    if (!screen.edit.commit()) return
    // By keyboard it stands at the active cell.
    const byKeyboard = button === 0 && !('ontouchstart' in window)
    if (!byKeyboard) selectUnder(screen, target, grid.cellAt(event.clientX, event.clientY))
    let [x, y] = [event.clientX, event.clientY]
    if (byKeyboard) {
      const box = document.querySelector('#actBox')?.getBoundingClientRect()
      if (box) [x, y] = [box.left, box.bottom]
    }
    Object.assign(spot.style, { left: `${x}px`, top: `${y}px` })
    document.body.append(spot)
    // The entries are worked out here, after selectUnder, so ofCells reads the active cell as the
    // click has left it.
    menu(null, menuItems(screen, entriesAt(target), spot), { x, y, focus: byKeyboard })
  })
}
