// The Table menu of the ribbon, and the operations on the table at the caret, which the context menu offers too.

import { cellIn, rectangle } from '../../richtext/model/cell-areas'
import { keepSelection } from '../../richtext/selection/keep-selection'
import { selectedCells } from '../../richtext/selection/selected-cells'
import { curCell } from '../../richtext/surface/primitives'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { colorMenu } from '../../shell/ui/color-menu'
import { type MenuCommand, type MenuItem, menu } from '../../shell/ui/menu'
import { toast } from '../../shell/ui/toast'
import type { MenuPart } from '../context-menu'
import { type CommandTable, menuItems } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { type Cell, focusCell, type Table, tableOf } from './cells'
import { equalizeCols } from './grid/column-widths'
import { inHeader, toggleHeaderRows } from './grid/header-rows'
import { merge, split } from './grid/merge'
import { insertColumn } from './grid/rows-columns'
import { addRow, removeColumn, removeRow, removeTable } from './kept-lines'
import { tableDialog, tablePicker } from './new-table'
import { canSort, sortRows } from './numbers/sort-rows'
import { insertSum } from './numbers/sums'

const BORDERS = ['border-top', 'border-right', 'border-bottom', 'border-left'] as const

export const tableCommands: CommandTable = {
  tableMenu: {
    label: 'Jadval##table',
    icon: 'table',
    opensMenu: true,
    run: (editor, { anchor = null }) =>
      menu(anchor, [
        ...(curCell(editor)
          ? [...merging(editor), ...frequent(editor), '-' as const, ...others(editor, anchor), '-' as const]
          : [{ el: tablePicker(editor) }, '-' as const]),
        { label: _t('Jadval qoʻshish...'), icon: 'table', action: () => tableDialog(editor) },
      ]),
  },
}

/** Whoever has picked several cells mostly wants to merge them. */
export const mergeItems: MenuPart = (editor, { target }) => (target.closest('td,th') ? merging(editor) : [])

/** What is needed often; the rest stands in the menu that the last row opens. */
export const tableItems: MenuPart = (editor, { target, spot }) =>
  target.closest('td,th') && curCell(editor)
    ? [...frequent(editor), ...menuItems(editor, ['tableMenu'], spot)]
    : []

const merging = (editor: Editor): MenuItem[] =>
  (selectedCells(editor)?.cells.length ?? 0) > 1
    ? [{ label: _t('Kataklarni birlashtirish'), icon: 'merge', action: () => mergeCells(editor) }]
    : []

type Change = (cell: Cell, table: Table) => unknown

/** Whoever tracks changes would take a table for unchanged whose rows or cells stand otherwise. */
function rebuildTable(editor: Editor, change: Change): void {
  changeTable(editor, change)
  if (editor.edits.keeps) toast(_t('Jadvaldagi bu oʻzgarish tuzatish sifatida belgilanmaydi'), 4000)
}

/** Changes the table at the caret as one undoable change. A cell that `change` returns takes the caret. */
export function changeTable(editor: Editor, change: Change): void {
  const cell = curCell(editor)
  const table = cell && tableOf(cell)
  if (!table || !editor.root.isContentEditable) return
  editor.restoreSel()
  editor.checkpoint()
  const behind = table.nextElementSibling ?? table.parentElement?.appendChild(h('p', null, h('br')))
  let next: unknown
  keepSelection(editor, () => {
    next = change(cell, table)
  })
  if (next instanceof HTMLTableCellElement && next.isConnected) focusCell(editor, next)
  else if (!table.isConnected && behind) getSelection()?.collapse(behind, 0)
  editor.changed()
}

const entryOf =
  (editor: Editor) =>
  (label: string, icon: string, change: Change): MenuCommand => ({
    label,
    icon,
    action: () => changeTable(editor, change),
  })

/** Rows and columns of the table at the caret. */
function frequent(editor: Editor): MenuItem[] {
  const entry = entryOf(editor)
  const column = (label: string, side: 'left' | 'right'): MenuItem => ({
    label,
    icon: 'colIns',
    action: () => rebuildTable(editor, one => insertColumn(one, side)),
  })
  return [
    entry(_t('Yuqoriga qator qoʻshish'), 'rowIns', one => addRow(editor, one, 'above')),
    entry(_t('Pastga qator qoʻshish'), 'rowIns', one => addRow(editor, one, 'below')),
    column(_t('Chapga ustun qoʻshish'), 'left'),
    column(_t('Oʻngga ustun qoʻshish'), 'right'),
    '-',
    entry(_t('Qatorni oʻchirish'), 'rowDel', allSelected(editor, 'rows', removeRow)),
    entry(_t('Ustunni oʻchirish'), 'colDel', allSelected(editor, 'columns', removeColumn)),
    entry(_t('Jadvalni oʻchirish'), 'trash', (_, table) => removeTable(editor, table)),
  ]
}

/** What else changes the table at the caret; menus that this opens hang from the anchor. */
function others(editor: Editor, anchor: Element | null): MenuItem[] {
  const cell = curCell(editor)
  const entry = entryOf(editor)
  const isSeveral = merging(editor).length > 0
  return [
    { label: _t('Katak foni...'), icon: 'fill', action: () => shadeMenu(editor, anchor) },
    entry(_t('Chegaralarni yoqish/oʻchirish'), 'border', (_, table) => toggleBorders(table)),
    {
      ...entry(_t('Sarlavha qatori har sahifada takrorlansin'), 'rowIns', toggleHeaderRows),
      on: cell ? inHeader(cell) : false,
    },
    '-',
    ...(isSeveral
      ? []
      : [{ label: _t('Kataklarni birlashtirish'), icon: 'merge', action: () => mergeCells(editor) }]),
    { label: _t('Katakni ajratish'), icon: 'splitP', action: () => splitCell(editor) },
    entry(_t('Ustunlarni tenglashtirish'), 'colIns', (_, table) => equalizeCols(table)),
    { label: _t('Saralash: A → Z (shu ustun boʻyicha)'), icon: 'sortAZ', action: () => sortBy(editor, 1) },
    { label: _t('Saralash: Z → A'), icon: 'sortZA', action: () => sortBy(editor, -1) },
    { label: _t('Yigʻindi: yuqoridagi sonlar'), icon: 'sum', action: () => insertSum(editor, 'ABOVE') },
    { label: _t('Yigʻindi: chapdagi sonlar'), icon: 'sum', action: () => insertSum(editor, 'LEFT') },
  ]
}

/** Removes as many rows or columns as are selected: each removal gives the cell that moved up. */
const allSelected =
  (
    editor: Editor,
    lines: 'rows' | 'columns',
    remove: (editor: Editor, cell: Cell) => Cell | undefined,
  ): Change =>
  caret => {
    const area = selectedCells(editor)
    let cell = area?.cells[0] ?? caret
    for (let left = area?.[lines] ?? 1; left > 0; left--) {
      const next = remove(editor, cell)
      if (!next) return undefined
      cell = next
    }
    return cell
  }

function shadeMenu(editor: Editor, anchor: Element | null): void {
  const shade = (colour: string | null) =>
    changeTable(editor, caret => {
      for (const cell of selectedCells(editor)?.cells ?? [caret]) cell.style.backgroundColor = colour ?? ''
    })
  colorMenu(anchor, shade, _t('Rangsiz'))
}

/** Tables from files have their lines at each cell; these go with the others. */
function toggleBorders(table: Table): void {
  table.classList.toggle('nb')
  if (!table.classList.contains('dx')) return
  table.classList.remove('dx')
  for (const row of table.rows)
    for (const { style } of row.cells) for (const side of BORDERS) style.removeProperty(side)
}

/** Merges the cells between the ends of the selection. */
export function mergeCells(editor: Editor): void {
  const cell = curCell(editor)
  const table = cell && tableOf(cell)
  if (!table) return
  const first = cellIn(table, editor.lastRange?.startContainer ?? null)
  const last = cellIn(table, editor.lastRange?.endContainer ?? null)
  const area = first && last && first !== last ? rectangle(table, first, last) : undefined
  if (area) rebuildTable(editor, () => merge(area.cells, area.rows, area.columns))
  else if (area === null) toast(_t('Bu kataklarni birlashtirib boʻlmaydi'))
  else toast(_t('Birlashtirish uchun bir nechta katakni belgilang (sichqoncha bilan sudrab)'))
}

function sortBy(editor: Editor, direction: 1 | -1): void {
  const cell = curCell(editor)
  if (!cell) return
  if (canSort(cell)) rebuildTable(editor, () => sortRows(cell, direction))
  else toast(_t('Vertikal birlashgan kataklari bor jadvalni saralab boʻlmaydi'))
}

export function splitCell(editor: Editor): void {
  const cell = curCell(editor)
  if (!cell) return
  if (cell.colSpan > 1 || cell.rowSpan > 1) rebuildTable(editor, split)
  else toast(_t('Bu katak birlashtirilmagan'))
}
