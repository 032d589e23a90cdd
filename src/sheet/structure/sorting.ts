// Sorting by one column with one press. The filter's menu sorts by its own column.
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { isOneCell } from '../../workbook/areas/areas'
import { mayHaveHeader } from '../../workbook/order/region'
import { dataRows, type SortKey, sortRows } from '../../workbook/order/sorting'
import { tearsMerges } from '../../workbook/order/torn-merges'
import { filterRange } from '../../workbook/order/totals'
import type { CellArea, SheetModel } from '../../workbook/workbook'
import { changeCells } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { type ChosenTable, chooseTable } from './chosen-table'
import { askSortOrder } from './sort-dialog'

/** True when rows were sorted. */
function sortArea(screen: SheetScreen, range: CellArea, header: boolean, keys: readonly SortKey[]): boolean {
  const { sheet, evaluation, current } = screen
  const rows = dataRows(range, header)
  const valueAt = (r: number, c: number) => evaluation.value(current, r, c)
  if (rows && mergesStay(sheet, rows)) return false
  return rows !== null && changeCells(screen, rows, () => sortRows(sheet, rows, keys, valueAt))
}

/** Rows with merged cells keep their order; tells the user so. */
export function mergesStay(sheet: SheetModel, rows: CellArea): boolean {
  if (!tearsMerges(sheet, rows)) return false
  toast(
    _t('Jadvalda birlashtirilgan kataklar bor: avval ularni ajrating, aks holda qatorlar aralashib ketadi'),
    5000,
  )
  return true
}

/** Whether the first row names the columns. Where all are texts nothing tells, so the user is asked; null when he gives up. */
async function isHeader(screen: SheetScreen, { range, header }: ChosenTable): Promise<boolean | null> {
  const { sheet, evaluation, current } = screen
  if (header || !mayHaveHeader(sheet, range, (r, c) => evaluation.value(current, r, c))) return header
  const names = Array.from({ length: range.c2 - range.c1 + 1 }, (_, i) =>
    evaluation.value(current, range.r1, range.c1 + i),
  ).join(', ')
  return modal<boolean | null>(
    _t('Saralash'),
    h('p', null, _t('Birinchi qator ustunlarning nomlarimi: «{names}»?', { names })),
    [
      { label: _t('Bekor qilish'), value: null },
      { label: _t('Yoʻq, u ham saralansin'), value: false },
      { label: _t('Ha, joyida qolsin'), value: true, primary: true },
    ],
  )
}

/** A filter says which table is meant; otherwise the user is asked where it isn't clear. */
const tableToSort = (screen: SheetScreen, filtered: CellArea | null): Promise<ChosenTable | null> =>
  filtered
    ? Promise.resolve({ range: filtered, header: true })
    : chooseTable(
        screen,
        _t('Saralash'),
        _t('Belgilangan kataklar jadvalning bir qismi. Faqat ular saralansa, qatorlar aralashib ketadi.'),
      )

export async function sortBy(screen: SheetScreen, desc: boolean, column?: number): Promise<void> {
  const { sheet, active } = screen
  const table = await tableToSort(screen, column === undefined ? null : filterRange(sheet))
  if (!table) return screen.focus()
  const { range } = table
  const header = await isHeader(screen, table)
  if (header === null) return screen.focus()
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
    label: 'Saralash: A → Z',
    short: 'A → Z',
    icon: 'sortAZ',
    run: screen => sortBy(screen, false),
  },
  sortDesc: {
    label: 'Saralash: Z → A',
    short: 'Z → A',
    icon: 'sortZA',
    run: screen => sortBy(screen, true),
  },
  sortDialog: {
    label: 'Saralash...',
    icon: 'settings',
    async run(screen) {
      const table = await tableToSort(screen, filterRange(screen.sheet))
      if (!table) return screen.focus()
      const { range, header } = table
      if (isOneCell(range)) return toast(_t('Avval saralanadigan maʼlumotlarni belgilang'))
      const order = await askSortOrder(screen, range, header)
      if (order) sortArea(screen, range, order.header, order.keys)
      screen.focus()
    },
  },
  sortMenu: {
    label: 'Saralash va filtr',
    short: 'Saralash\nva filtr',
    icon: 'sortAZ',
    menu: ({ sheet }) => [
      { cmd: 'sortAsc', label: _t('A → Z (oʻsish)') },
      { cmd: 'sortDesc', label: _t('Z → A (kamayish)') },
      'sortDialog',
      '-',
      ...(sheet.filter
        ? [{ cmd: 'filter', label: _t('Filtrni olib tashlash') }, 'clearFilters']
        : ['filter']),
    ],
  },
}
