// The menu of a right click on the grid. On a header it offers what goes for whole rows or columns.
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
import { type MenuItem, menu } from '../../shell/ui/menu'
import { contains } from '../grid/places/merges'
import { cellAt } from '../model/cells'
import type { SheetScreen } from '../screen/screen'
import { type CommandEntry, commandItems } from './command-items'

const clipboard = (): CommandEntry[] => [
  { cmd: 'cut', label: _t('Kesish'), icon: 'cut', kbd: 'Ctrl+X' },
  { cmd: 'copy', label: _t('Nusxa olish'), icon: 'copy', kbd: 'Ctrl+C' },
  { cmd: 'paste', label: _t('Qoʻyish'), icon: 'paste', kbd: 'Ctrl+V' },
  { cmd: 'pasteSpecial', label: _t('Maxsus qoʻyish...') },
]

const ofColumns = (): CommandEntry[][] => [
  [
    { cmd: 'hideCols', label: _t('Yashirish') },
    { cmd: 'showCols', label: _t('Koʻrsatish (yashirinlarni)') },
  ],
  [
    { cmd: 'insertColumnsLeft', label: _t('Chapga ustun qoʻshish'), icon: 'colIns' },
    { cmd: 'deleteColumns', label: _t('Ustunni oʻchirish'), icon: 'colDel' },
    { cmd: 'columnWidth', label: _t('Ustun kengligi...') },
    { cmd: 'fitColumn', label: _t('Kenglikni moslash') },
  ],
]

const ofRows = (): CommandEntry[][] => [
  [
    { cmd: 'hideRows', label: _t('Yashirish') },
    { cmd: 'showRows', label: _t('Koʻrsatish (yashirinlarni)') },
  ],
  [
    { cmd: 'insertRowsAbove', label: _t('Yuqoriga qator qoʻshish'), icon: 'rowIns' },
    { cmd: 'deleteRows', label: _t('Qatorni oʻchirish'), icon: 'rowDel' },
    { cmd: 'rowHeight', label: _t('Qator balandligi...') },
  ],
]

const ofCells = ({ sheet, active }: SheetScreen): CommandEntry[][] => {
  const noted = cellAt(sheet, active.r, active.c)?.n !== undefined
  return [
    [
      { cmd: 'insertMenu', label: _t('Qoʻshish...'), icon: 'rowIns' },
      { cmd: 'deleteMenu', label: _t('Oʻchirish...'), icon: 'rowDel' },
      { cmd: 'clearContents', label: _t('Qiymatlarni tozalash'), icon: 'clear' },
    ],
    [
      { cmd: 'sortAsc', label: _t('Saralash A → Ya'), icon: 'sortAZ' },
      { cmd: 'sortDesc', label: _t('Saralash Ya → A'), icon: 'sortZA' },
    ],
    [
      { cmd: 'merge', label: _t('Birlashtirish'), icon: 'merge' },
      { cmd: 'numFormat', label: _t('Son formati...'), icon: 'percent' },
    ],
    [
      {
        cmd: 'editNote',
        label: noted ? _t('Izohni tahrirlash...') : _t('Izoh qoʻshish...'),
        icon: 'comment',
        kbd: 'Shift+F2',
      },
      ...(noted ? [{ cmd: 'deleteNote', label: _t('Izohni oʻchirish'), icon: 'trash' }] : []),
    ],
  ]
}

export function startContextMenu(screen: SheetScreen): void {
  const spot = h('span', { class: 'no-print', style: { position: 'fixed' } })
  const { grid } = screen

  const itemsAt = (target: Element): MenuItem[] => {
    const parts = target.closest('[data-hc]')
      ? ofColumns()
      : target.closest('[data-hr]')
        ? ofRows()
        : ofCells(screen)
    return commandItems(screen, [clipboard(), ...parts], spot)
  }

  grid.box.addEventListener('contextmenu', event => {
    const { target, button } = event
    if (!(target instanceof Element) || (target === screen.edit.field && screen.edit.open)) return
    event.preventDefault()
    if (!screen.edit.commit()) return
    // By keyboard it stands at the active cell.
    const byKeyboard = button === 0 && !('ontouchstart' in window)
    const cell = byKeyboard ? null : grid.cellAt(event.clientX, event.clientY)
    if (cell && !contains(screen.selection, cell)) {
      screen.anchor = cell
      screen.select(cell)
    }
    let [x, y] = [event.clientX, event.clientY]
    if (byKeyboard) {
      const box = document.querySelector('#actBox')?.getBoundingClientRect()
      if (box) [x, y] = [box.left, box.bottom]
    }
    Object.assign(spot.style, { left: `${x}px`, top: `${y}px` })
    document.body.append(spot)
    const items = document.documentElement.classList.contains('m-view')
      ? commandItems(screen, [[{ cmd: 'copy', label: _t('Nusxa olish'), icon: 'copy' }]])
      : itemsAt(target)
    menu(null, items, { x, y, focus: byKeyboard })
  })
}
