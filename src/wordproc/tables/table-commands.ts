// What can be done with tables. Commands change the one at the caret.

import { allowsParts, asksHeading } from '../../editor/sort-questions'
import { cellIn, rectangle } from '../../richtext/model/cell-areas'
import { selectedCells } from '../../richtext/selection/selected-cells'
import { curCell } from '../../richtext/surface/primitives'
import { _t } from '../../shell/texts/translate'
import { colorMenu } from '../../shell/ui/color-menu'
import { toast } from '../../shell/ui/toast'
import type { Rows } from '../../workbook/tables/contents'
import type { CommandTable, Press } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { type Cell, type Table, tableOf } from './cells'
import { type Change, changeTable, rebuildTable } from './change-table'
import { equalizeCols } from './grid/column-widths'
import { inHeader, toggleHeaderRows } from './grid/header-rows'
import { merge, split } from './grid/merge'
import { insertColumn } from './grid/rows-columns'
import { addRow, removeColumn, removeRow, removeTable } from './kept-lines'
import { tableDialog, tablePicker } from './new-table'
import { canSort, sortableRows, sortRows, withFirstRow } from './numbers/sort-rows'
import { insertSum } from './numbers/sums'
import { cellEntries, LINE_ENTRIES, mergeEntries } from './table-menu'

/**
 * Sides are named one by one, so that removing them leaves the padding and fill of a cell's style
 * alone.
 */
const BORDERS = ['border-top', 'border-right', 'border-bottom', 'border-left'] as const

const isInTable = (editor: Editor): boolean => curCell(editor) !== null

/** The command of the table at the caret. */
const inTable = (run: (editor: Editor, anchor: Element | null) => unknown) => ({
  ready: isInTable,
  // A press may come without an element to hang a menu on; the command then gets null.
  run: (editor: Editor, { anchor = null }: Press) => run(editor, anchor),
})

/**
 * The table menu names its entries by the keys used here, so a key that is renamed has to change
 * in the lists of entries too. Commands wrapped in `inTable` share one condition: the caret stands
 * in a cell.
 */
export const tableCommands: CommandTable = {
  tableMenu: {
    label: 'Jadval##table',
    icon: 'table',
    // Inside a table the menu offers what can be done with it, with merging on top when several
    // cells are selected. Elsewhere the picker for a new table takes that place. The entry for a
    // new table closes both.
    menu: editor => [
      ...(isInTable(editor)
        ? [...mergeEntries(editor), ...LINE_ENTRIES, '-', ...cellEntries(editor), '-']
        : [{ el: tablePicker(editor) }, '-']),
      'newTable',
    ],
  },
  newTable: { label: 'Jadval qoʻshish...', icon: 'table', run: tableDialog },

  rowAbove: {
    label: 'Yuqoriga qator qoʻshish',
    icon: 'rowAbove',
    ...inTable(editor => changeTable(editor, cell => addRow(editor, cell, 'above'))),
  },
  rowBelow: {
    label: 'Pastga qator qoʻshish',
    icon: 'rowBelow',
    ...inTable(editor => changeTable(editor, cell => addRow(editor, cell, 'below'))),
  },
  colLeft: {
    label: 'Chapga ustun qoʻshish',
    icon: 'colLeft',
    ...inTable(editor => rebuildTable(editor, cell => insertColumn(cell, 'left'))),
  },
  colRight: {
    label: 'Oʻngga ustun qoʻshish',
    icon: 'colRight',
    ...inTable(editor => rebuildTable(editor, cell => insertColumn(cell, 'right'))),
  },
  rowDel: {
    label: 'Qatorni oʻchirish',
    icon: 'rowDel',
    ...inTable(editor => changeTable(editor, allSelected(editor, 'rows', removeRow))),
  },
  colDel: {
    label: 'Ustunni oʻchirish',
    icon: 'colDel',
    ...inTable(editor => changeTable(editor, allSelected(editor, 'columns', removeColumn))),
  },
  tableDel: {
    label: 'Jadvalni oʻchirish',
    icon: 'trash',
    ...inTable(editor => changeTable(editor, (_, table) => removeTable(editor, table))),
  },

  cellFillMenu: { label: 'Katak foni...', icon: 'fill', ...inTable(fillMenu), opensMenu: true },
  tableBorders: {
    label: 'Chegaralarni yoqish/oʻchirish',
    icon: 'border',
    ...inTable(editor => changeTable(editor, (_, table) => toggleBorders(table))),
  },
  headerRow: {
    label: 'Sarlavha qatori har sahifada takrorlansin',
    icon: 'headerRow',
    ...inTable(editor => changeTable(editor, toggleHeaderRows)),
    // Shown as switched on while the caret's cell belongs to a header row; outside tables it is
    // off.
    on(editor) {
      const cell = curCell(editor)
      return cell !== null && inHeader(cell)
    },
  },

  mergeCells: { label: 'Kataklarni birlashtirish', icon: 'merge', ...inTable(mergeCells) },
  splitCells: { label: 'Katakni ajratish', icon: 'splitP', ...inTable(splitCell) },
  evenColumns: {
    label: 'Ustunlarni tenglashtirish',
    icon: 'evenColumns',
    ...inTable(editor => changeTable(editor, (_, table) => equalizeCols(table))),
  },
  sortUp: {
    label: 'Saralash: A → Z (shu ustun boʻyicha)',
    icon: 'sortAZ',
    ...inTable(editor => sortBy(editor, 1)),
  },
  sortDown: { label: 'Saralash: Z → A', icon: 'sortZA', ...inTable(editor => sortBy(editor, -1)) },
  sumAbove: {
    label: 'Yigʻindi: yuqoridagi sonlar',
    icon: 'sumAbove',
    ...inTable(editor => insertSum(editor, 'ABOVE')),
  },
  sumLeft: {
    label: 'Yigʻindi: chapdagi sonlar',
    icon: 'sumLeft',
    ...inTable(editor => insertSum(editor, 'LEFT')),
  },
}

/** Removes as many rows or columns as are selected: each removal gives the cell that moved up. */
const allSelected =
  (
    editor: Editor,
    lines: 'rows' | 'columns',
    remove: (editor: Editor, cell: Cell) => Cell | undefined,
  ): Change =>
  caret => {
    // The area is read once, before anything is removed, because the count must be that of the
    // selection as it was. With two rows selected from the top of a table of three, the loop runs
    // twice and the third row is left.
    const area = selectedCells(editor)
    let cell = area?.cells[0] ?? caret
    // Without an area of cells, one row or column goes: the caret's own.
    for (let left = area?.[lines] ?? 1; left > 0; left--) {
      // No cell comes back when there is none to go on from. The loop ends there, even if the
      // count has not run out, and the caller gets no cell either.
      const next = remove(editor, cell)
      if (!next) return undefined
      cell = next
    }
    return cell
  }

function fillMenu(editor: Editor, anchor: Element | null): void {
  // The selection is looked up when a colour is chosen, not when the menu opens. Null stands for
  // no colour: an empty string takes the cell's own background off again.
  const shade = (colour: string | null) =>
    changeTable(editor, caret => {
      for (const cell of selectedCells(editor)?.cells ?? [caret]) cell.style.backgroundColor = colour ?? ''
    })
  colorMenu(anchor, shade, _t('Rangsiz'))
}

/** Tables from files have their lines at each cell; these go with the others. */
function toggleBorders(table: Table): void {
  // The switch itself is the class. What follows runs at most once for a table, since it takes
  // away the class it asks for; switching back later doesn't return the borders that were removed
  // from the cells.
  table.classList.toggle('nb')
  if (!table.classList.contains('dx')) return
  table.classList.remove('dx')
  // What stands behind it stays there.
  table.style.marginBottom ||= '0px'
  for (const row of table.rows)
    for (const { style } of row.cells) for (const side of BORDERS) style.removeProperty(side)
}

/** Merges the cells between the ends of the selection. */
function mergeCells(editor: Editor): void {
  // The caret's cell only tells which table is meant. The corners of the area come from both ends
  // of the last range, and an end outside this table gives no corner.
  const cell = curCell(editor)
  const table = cell && tableOf(cell)
  if (!table) return
  const first = cellIn(table, editor.lastRange?.startContainer ?? null)
  const last = cellIn(table, editor.lastRange?.endContainer ?? null)
  // Two kinds of refusal are kept apart. Undefined means that there are no two different cells to
  // merge, null that the rectangle would cut through a merged cell: in "aab/cde" from b to d it
  // would take only half of a. Each has its own message below, so the comparison with null must
  // stay strict.
  const area = first && last && first !== last ? rectangle(table, first, last) : undefined
  if (area) rebuildTable(editor, () => merge(area.cells, area.rows, area.columns))
  else if (area === null) toast(_t('Bu kataklarni birlashtirib boʻlmaydi'))
  else toast(_t('Birlashtirish uchun bir nechta katakni belgilang (sichqoncha bilan sudrab)'))
}

/**
 * Cell and rows are taken before the questions are asked, and the sorting at the end uses these
 * same ones. The table is touched only after the last answer.
 */
async function sortBy(editor: Editor, direction: 1 | -1): Promise<void> {
  const cell = curCell(editor)
  let rows = cell && sortableRows(cell)
  if (!cell || !rows) return
  // Asked only if the first row may or may not be a heading. Null ends the command without a
  // change; a plain no puts that row among those to be sorted.
  if (rows.unsure) {
    const isHeading = await asksHeading(rows.unsure)
    if (isHeading === null) return
    if (!isHeading) rows = withFirstRow(rows)
  }
  // Vertically merged cells tie rows together, so such a table gets a message and no question
  // about its parts.
  if (!canSort(rows)) toast(_t('Vertikal birlashgan kataklari bor jadvalni saralab boʻlmaydi'))
  else if (await allowsParts(rows.records.map(rowNumbers)))
    rebuildTable(editor, () => sortRows(rows, cell, direction))
}

/** "2–5", as people count rows. */
const rowNumbers = ({ first, last }: Rows): string =>
  first === last ? `${first + 1}` : `${first + 1}–${last + 1}`

/**
 * The check looks at the spans of the caret's cell: one that covers a single column and a single
 * row has nothing to split, and the table isn't rebuilt for it.
 */
function splitCell(editor: Editor): void {
  const cell = curCell(editor)
  if (!cell) return
  if (cell.colSpan > 1 || cell.rowSpan > 1) rebuildTable(editor, split)
  else toast(_t('Bu katak birlashtirilmagan'))
}
