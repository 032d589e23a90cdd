// The menus that open under the ribbon's buttons.
import { addr } from '../../formula/addresses'
import { _t } from '../../shell/texts/translate'
import type { CommandTable } from '../screen/commands'
import { menuCommand } from './command-items'

/**
 * Maps each menu command to the groups of entries it shows; menuCommand opens them, and a chosen
 * entry runs its own cmd. The groups are functions, so labels are translated and the active cell
 * is read when the menu opens, not when this module loads. The values of freeze hold the number of
 * rows, a space and the number of columns: '1 0' is the top row, and an active cell with r 2 and c
 * 3 gives '2 3'. With the active cell at r 0 and c 0 the value is '0 0', the same as in the entry
 * that cancels freezing.
 */
export const menuCommands: CommandTable = {
  insertMenu: menuCommand(() => [
    [
      { cmd: 'insertRowsAbove', label: _t('Yuqoriga qator qoʻshish'), icon: 'rowIns' },
      { cmd: 'insertRowsBelow', label: _t('Pastga qator qoʻshish'), icon: 'rowIns' },
      { cmd: 'insertColumnsLeft', label: _t('Chapga ustun qoʻshish'), icon: 'colIns' },
      { cmd: 'insertColumnsRight', label: _t('Oʻngga ustun qoʻshish'), icon: 'colIns' },
    ],
    [{ cmd: 'addSheet', label: _t('Yangi varaq'), icon: 'plus', kbd: 'Shift+F11' }],
  ]),
  deleteMenu: menuCommand(() => [
    [
      { cmd: 'deleteRows', label: _t('Qatorlarni oʻchirish'), icon: 'rowDel' },
      { cmd: 'deleteColumns', label: _t('Ustunlarni oʻchirish'), icon: 'colDel' },
    ],
    [{ cmd: 'deleteSheet', label: _t('Varaqni oʻchirish'), icon: 'trash' }],
  ]),
  clearMenu: menuCommand(() => [
    [
      { cmd: 'clearAll', label: _t('Hammasini tozalash') },
      { cmd: 'clearFormats', label: _t('Formatlarni tozalash') },
      { cmd: 'clearContents', label: _t('Qiymatlarni tozalash'), kbd: 'Delete' },
    ],
  ]),
  sortMenu: menuCommand(() => [
    [
      { cmd: 'sortAsc', label: _t('A → Ya (oʻsish)'), icon: 'sortAZ' },
      { cmd: 'sortDesc', label: _t('Ya → A (kamayish)'), icon: 'sortZA' },
      { cmd: 'sortDialog', label: _t('Saralash...') },
    ],
  ]),
  freezeMenu: menuCommand(({ active: { r, c } }) => [
    [
      { cmd: 'freeze', value: '1 0', label: _t('Yuqori qatorni qotirish') },
      { cmd: 'freeze', value: '0 1', label: _t('Birinchi ustunni qotirish') },
      {
        cmd: 'freeze',
        value: `${r} ${c}`,
        label: _t('Joriy katakkacha qotirish ({cell})', { cell: addr(r, c) }),
      },
    ],
    [{ cmd: 'freeze', value: '0 0', label: _t('Qotirishni bekor qilish') }],
  ]),
}
