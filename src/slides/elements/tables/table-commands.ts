// Tables: new ones, and what is done to the rows, columns and cells of the selected one.

import type { TableElement } from '../../../deck/elements'
import { syncConn } from '../../../deck/elements/connectors'
import { newTable } from '../../../deck/elements/new-elements'
import {
  type CellRect,
  changeLooks,
  columnCount,
  mergeCells,
  splitCell,
  wholeTable,
} from '../../../deck/tables/cells'
import { deleteColumn, deleteRow, insertColumn, insertRow } from '../../../deck/tables/lines'
import { sizeFields, sizePicker, type TableSize } from '../../../editor/table-size'
import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { colorMenu } from '../../../shell/ui/color-menu'
import { modal } from '../../../shell/ui/modal'
import { toast } from '../../../shell/ui/toast'
import type { CommandTable } from '../../stage/commands'
import type { Stage } from '../../stage/stage'
import { growBoxes } from '../../text/grow-box'
import { addEls } from '../add-elements'
import type { MarkedCells } from './marked-cells'

const isTable = ({ selection }: Stage) => selection.primary?.type === 'table'

/**
 * Goes to the fields of the dialog; the picker in the menu isn't given it.
 */
const MOST: TableSize = { rows: 30, columns: 15 }

export function tableCommands(cells: MarkedCells): CommandTable {
  /** Changes the selected table. Whoever types in it goes on at the answer, or where the caret was. */
  const change = (
    stage: Stage,
    work: (table: TableElement, area: CellRect | undefined) => CellRect | boolean | undefined,
  ) => {
    const table = stage.selection.primary
    if (table?.type !== 'table') {
      toast(_t('Avval jadvalni tanlang'))
      return
    }
    // Asked before endText, since the answer depends on the running edit. It stays undefined when
    // the table is selected but nobody types in it.
    const area = cells.rect()
    stage.hooks.endText()
    const next = work(table, area)
    // Only false itself means that nothing was done. An undefined answer still counts as a change,
    // so work that has no new cell to name may return nothing.
    if (next !== false) {
      growBoxes(stage, [table])
      stage.changed([table, ...syncConn(stage.slide, new Set([table.id]))])
    }
    // Typing was ended above even if the work refused, so it is taken up again in either case.
    // Without an area nobody was typing, and no edit is begun.
    if (area) cells.resume(table, typeof next === 'object' ? next : area)
  }
  /** A row or column at the first of the cells, else at the end. */
  const line = (axis: 'r0' | 'c0', shift: 0 | 1, work: (table: TableElement, at: number) => unknown) => ({
    duringEdit: true as const,
    ready: isTable,
    run: (stage: Stage) =>
      change(stage, (table, area) => {
        const last = axis === 'r0' ? table.rows.length - 1 : columnCount(table) - 1
        // With three rows and no caret, last is 2: adding inserts at 3, behind the end, and
        // deleting takes row 2.
        if (work(table, (area?.[axis] ?? last) + shift) === false) return false
        if (!area) return undefined
        // Counted again, because the work has changed the table. After deleting row 2 of three,
        // end is 1 and the caret goes to row 1; after adding behind row 0 it goes to the new row
        // 1.
        const end = axis === 'r0' ? table.rows.length - 1 : columnCount(table) - 1
        const at = Math.min(end, area[axis] + shift)
        const [r0, c0] = axis === 'r0' ? [at, area.c0] : [area.r0, at]
        return { r0, c0, r1: r0, c1: c0 }
      }),
  })

  return {
    tableMenu: {
      label: 'Jadval##table',
      icon: 'table',
      menu: stage => [
        { el: sizePicker(size => insertTable(stage, size)) },
        '-',
        { label: _t('Jadval qoʻshish...'), icon: 'table', action: () => void askSize(stage) },
      ],
    },
    rowAdd: { label: 'Qator qoʻshish', icon: 'rowIns', ...line('r0', 1, insertRow) },
    rowDel: { label: 'Qatorni oʻchirish', icon: 'rowDel', ...line('r0', 0, deleteRow) },
    colAdd: { label: 'Ustun qoʻshish', icon: 'colIns', ...line('c0', 1, insertColumn) },
    colDel: { label: 'Ustunni oʻchirish', icon: 'colDel', ...line('c0', 0, deleteColumn) },
    mergeCells: {
      label: 'Birlashtirish',
      tip: 'Belgilangan kataklarni birlashtirish',
      icon: 'merge',
      ready: isTable,
      duringEdit: true,
      run: stage =>
        change(stage, (table, area = wholeTable(table)) => {
          const merged = mergeCells(table, area)
          if (!merged) toast(_t('Birlashtirish uchun kataklarni sichqoncha bilan surib belgilang'))
          // Merged cells are left as one, so the caret goes to the first and no marking remains. A
          // refusal passes on as false and keeps the marking.
          return merged && { ...area, r1: area.r0, c1: area.c0 }
        }),
    },
    splitCells: {
      label: 'Ajratish',
      tip: 'Birlashtirilgan katakni ajratish',
      icon: 'split',
      ready: isTable,
      duringEdit: true,
      run: stage =>
        change(stage, (table, area = wholeTable(table)) => {
          // Only the first cell of the area is tried, so a merged cell further inside a marked
          // rectangle isn't split.
          const parted = splitCell(table, area.r0, area.c0)
          if (!parted) toast(_t('Bu katak birlashtirilmagan'))
          return parted
        }),
    },
    cellFillMenu: {
      label: 'Katak rangi',
      short: 'Katak\nrangi',
      icon: 'fill',
      opensMenu: true,
      ready: isTable,
      duringEdit: true,
      run: (stage, { anchor = null }) =>
        colorMenu(
          anchor,
          color =>
            change(stage, (table, area = wholeTable(table)) => {
              changeLooks(table, area, look => {
                // No colour removes the field instead of storing an empty one.
                if (color) look.f = color
                else delete look.f
              })
              return area
            }),
          _t('Mavzu rangi'),
        ),
    },
  }
}

function insertTable(stage: Stage, size: TableSize): void {
  const table = newTable(stage.deck, stage.slide, size)
  // The table has to stand on the slide first, as the edited one is looked up among the slide's
  // elements.
  addEls(stage, [table])
  // The first cell waits for its text.
  stage.hooks.editText(table)
}

async function askSize(stage: Stage): Promise<void> {
  const { fields, read } = sizeFields(MOST)
  const ok = await modal(_t('Jadval qoʻshish'), h('div', null, fields), [
    { label: _t('Bekor qilish'), value: false },
    { label: 'OK', value: true, primary: true },
  ])
  // The fields are read after the answer, so what counts is what they hold when OK is pressed.
  if (ok) insertTable(stage, read())
}
