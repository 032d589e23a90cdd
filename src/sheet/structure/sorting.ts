// Sorting by one column with one press. The filter's menu sorts by its own column.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { isOneCell } from '../model/areas/areas'
import { belowTitles, filterRange, hasHeader, workRange } from '../model/order/region'
import { dataRows, type SortKey, sortRows } from '../model/order/sorting'
import type { CellArea } from '../model/workbook'
import { changeCells } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { askSortOrder } from './sort-dialog'

/** True when rows were sorted. */
function sortArea(screen: SheetScreen, range: CellArea, header: boolean, keys: readonly SortKey[]): boolean {
  const { sheet, evaluation, current } = screen
  const rows = dataRows(range, header)
  const valueAt = (r: number, c: number) => evaluation.value(current, r, c)
  return rows !== null && changeCells(screen, rows, () => sortRows(sheet, rows, keys, valueAt))
}

/** What is sorted when the user says nothing more, and whether its first row is a header. */
function tableToSort(screen: SheetScreen, filtered: CellArea | null): { range: CellArea; header: boolean } {
  if (filtered) return { range: filtered, header: true }
  const { sheet, selection, evaluation, current } = screen
  const valueAt = (r: number, c: number) => evaluation.value(current, r, c)
  const chosen = workRange(sheet, selection, evaluation.extent(current))
  const range = isOneCell(selection) ? belowTitles(sheet, chosen, valueAt) : chosen
  return { range, header: hasHeader(sheet, range, valueAt) }
}

export function sortBy(screen: SheetScreen, desc: boolean, column?: number): void {
  const { sheet, active } = screen
  const { range, header } = tableToSort(screen, column === undefined ? null : filterRange(sheet))
  const c = Math.min(Math.max(column ?? active.c, range.c1), range.c2)
  if (!sortArea(screen, range, header, [{ c, desc }])) return
  if (desc)
    toast(
      header
        ? _t('Kamayish tartibida saralandi (sarlavha qatori saqlandi)')
        : _t('Kamayish tartibida saralandi'),
    )
  else
    toast(
      header ? _t('Oʻsish tartibida saralandi (sarlavha qatori saqlandi)') : _t('Oʻsish tartibida saralandi'),
    )
}

export const sortCommands: CommandTable = {
  sortAsc: {
    label: 'Saralash: A → Ya',
    short: 'A → Ya',
    icon: 'sortAZ',
    run: screen => sortBy(screen, false),
  },
  sortDesc: {
    label: 'Saralash: Ya → A',
    short: 'Ya → A',
    icon: 'sortZA',
    run: screen => sortBy(screen, true),
  },
  sortDialog: {
    label: 'Saralash...',
    icon: 'settings',
    async run(screen) {
      const { range, header } = tableToSort(screen, filterRange(screen.sheet))
      if (isOneCell(range)) return toast(_t('Avval saralanadigan maʼlumotlarni belgilang'))
      const order = await askSortOrder(screen, range, header)
      if (order) sortArea(screen, range, order.header, order.keys)
      screen.focus()
    },
  },
  sortMenu: { label: 'Saralash', icon: 'sortAZ', menu: () => ['sortAsc', 'sortDesc', 'sortDialog'] },
}
