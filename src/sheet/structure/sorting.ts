// Sorting by one column with one press. The filter's menu sorts by its own column.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { isOneCell } from '../model/areas'
import { filterRange, hasHeader, workRange } from '../model/region'
import { dataRows, type SortKey, sortRows } from '../model/sorting'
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

const startsWithHeader = ({ sheet, evaluation, current }: SheetScreen, range: CellArea): boolean =>
  hasHeader(sheet, range, (r, c) => evaluation.value(current, r, c))

export function sortBy(screen: SheetScreen, desc: boolean, column?: number): void {
  const { sheet, selection, active, evaluation, current } = screen
  const filtered = column === undefined ? null : filterRange(sheet)
  const range = filtered ?? workRange(sheet, selection, evaluation.extent(current))
  const header = filtered !== null || startsWithHeader(screen, range)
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
  sortAsc: screen => sortBy(screen, false),
  sortDesc: screen => sortBy(screen, true),
  async sortDialog(screen) {
    const { sheet, selection, evaluation, current } = screen
    const filtered = filterRange(sheet)
    const range = filtered ?? workRange(sheet, selection, evaluation.extent(current))
    if (isOneCell(range)) return toast(_t('Avval saralanadigan maʼlumotlarni belgilang'))
    const order = await askSortOrder(screen, range, filtered !== null || startsWithHeader(screen, range))
    if (order) sortArea(screen, range, order.header, order.keys)
    screen.focus()
  },
}
