// Which commands of tables the menus offer: what is needed often stands in the context menu too.

import { selectedCells } from '../../richtext/selection/selected-cells'
import { curCell } from '../../richtext/surface/primitives'
import type { MenuPart } from '../context-menu'
import { type MenuEntry, menuItems } from '../editing/commands'
import type { Editor } from '../editing/editor'

/** Rows and columns. */
export const LINE_ENTRIES: readonly MenuEntry[] = [
  'rowAbove',
  'rowBelow',
  'colLeft',
  'colRight',
  '-',
  'rowDel',
  'colDel',
  'tableDel',
]

/** Whoever has picked several cells mostly wants to merge them. */
export const mergeEntries = (editor: Editor): MenuEntry[] =>
  (selectedCells(editor)?.cells.length ?? 0) > 1 ? ['mergeCells'] : []

/** What else can be done with cells and with the whole table. */
export const cellEntries = (editor: Editor): MenuEntry[] => [
  'cellFillMenu',
  'tableBorders',
  'headerRow',
  '-',
  ...(mergeEntries(editor).length > 0 ? [] : ['mergeCells']),
  'splitCells',
  'evenColumns',
  'sortUp',
  'sortDown',
  'sumAbove',
  'sumLeft',
]

export const mergeItems: MenuPart = (editor, { target, spot }) =>
  target.closest('td,th') ? menuItems(editor, mergeEntries(editor), spot) : []

export const tableItems: MenuPart = (editor, { target, spot }) =>
  target.closest('td,th') && curCell(editor) ? menuItems(editor, [...LINE_ENTRIES, 'tableMenu'], spot) : []
