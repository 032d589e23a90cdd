// The filter of a sheet: switched on over the table around the active cell, and what it answers the grid.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { cellAt } from '../../workbook/cells'
import { filterTable } from '../../workbook/filters/filter-rows'
import { filterAnew, hiddenRows, isAnyFiltering, isFiltering } from '../../workbook/filters/hidden-rows'
import { tableAt } from '../../workbook/tables/table-at'
import { changeWorkbook } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { openFilterMenu } from './filter-menu'

export function startFilters(screen: SheetScreen): CommandTable {
  screen.join({
    // Works with the values it is given, not with screen.evaluation, so that whichever evaluation
    // asks is answered from its own values.
    filterRows(si, value) {
      const sheet = screen.workbook.sheets[si]
      return sheet?.filter ? hiddenRows(sheet, (r, c) => value(si, r, c)) : new Set()
    },
    filterButton(si, r, c) {
      const filter = screen.workbook.sheets[si]?.filter
      // Buttons stand only in the heading row, from c1 to c2 inclusive, except where noButton
      // names the column. Without a filter the first comparison fails, so the later ones never
      // read from undefined.
      const hasButton = filter?.r === r && c >= filter.c1 && c <= filter.c2 && !filter.noButton?.[c]
      return hasButton ? { on: isFiltering(filter, c) } : null
    },
    openFilter: (column, button) => openFilterMenu(screen, column, button),
  })
  return filterCommands
}

function toggle(screen: SheetScreen): void {
  const { sheet, active, evaluation, current } = screen
  const { area, heading } = tableAt(sheet, active.r, active.c, (r, c) => evaluation.value(current, r, c))
  const { r1, c1, c2 } = area
  // A single column whose top cell is empty is no table to filter. The check counts only for
  // switching on: an existing filter can be removed from any cell.
  if (!sheet.filter && !cellAt(sheet, r1, c1)?.v && c1 === c2) {
    toast(_t('Avval jadval ichidagi katakni tanlang'))
    return
  }
  changeWorkbook(
    screen,
    () => {
      // With a heading of several rows the filter goes on the last of them, directly above the
      // data; without one it takes the first row of the area.
      if (sheet.filter) sheet.filter = null
      else filterTable(sheet, { r1: heading?.last ?? r1, c1, c2 })
    },
    { layout: true },
  )
}

const filterCommands: CommandTable = {
  filter: {
    label: 'Filtr',
    icon: 'filter',
    keys: 'Ctrl+Shift+L',
    on: ({ sheet }) => sheet.filter !== null,
    run: toggle,
  },
  clearFilters: {
    label: 'Barcha filtrlarni tozalash',
    icon: 'filterOff',
    run(screen) {
      const { filter } = screen.sheet
      // Nothing to clear means no change, and so no empty step for undo.
      if (!filter || !isAnyFiltering(filter)) return
      changeWorkbook(screen, () => {
        // Texts, conditions and what was judged go together, while the filter and its buttons
        // stay.
        filter.ex = {}
        delete filter.cond
        delete filter.judged
        filterAnew(filter)
      })
    },
  },
}
