// Sorting by one column with one press. The filter's menu sorts by its own column.
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { areaText, isOneCell } from '../model/areas/areas'
import { belowTitles, filterRange, hasHeader, tableAround, workRange } from '../model/order/region'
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

interface TableToSort {
  range: CellArea
  header: boolean
}

/**
 * What is sorted when the user says nothing more, and whether its first row is a header. Of a part of a table the rows
 * would come apart, so the whole one is proposed; null when the user gives up.
 */
async function tableToSort(screen: SheetScreen, filtered: CellArea | null): Promise<TableToSort | null> {
  if (filtered) return { range: filtered, header: true }
  const { sheet, selection, evaluation, current } = screen
  const valueAt = (r: number, c: number) => evaluation.value(current, r, c)
  const chosen = workRange(sheet, selection, evaluation.extent(current))
  let range = isOneCell(selection) ? belowTitles(sheet, chosen, valueAt) : chosen
  const whole = isOneCell(selection) ? null : tableAround(sheet, chosen, valueAt)
  if (whole) {
    const answer = await askAboutPart(whole, chosen)
    if (answer === null) return null
    if (answer === 'whole') range = whole
  }
  return { range, header: hasHeader(sheet, range, valueAt) }
}

const askAboutPart = (whole: CellArea, part: CellArea): Promise<'whole' | 'part' | null> =>
  modal<'whole' | 'part' | null>(
    _t('Saralash'),
    h(
      'p',
      null,
      _t('Belgilangan kataklar jadvalning bir qismi. Faqat ular saralansa, qatorlar aralashib ketadi.'),
    ),
    [
      { label: _t('Bekor qilish'), value: null },
      { label: _t('Faqat {r}', { r: areaText(part) }), value: 'part' },
      { label: _t('Butun jadval: {r}', { r: areaText(whole) }), value: 'whole', primary: true },
    ],
  )

export async function sortBy(screen: SheetScreen, desc: boolean, column?: number): Promise<void> {
  const { sheet, active } = screen
  const table = await tableToSort(screen, column === undefined ? null : filterRange(sheet))
  if (!table) return screen.focus()
  const { range, header } = table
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
      { cmd: 'sortAsc', label: _t('A → Ya (oʻsish)') },
      { cmd: 'sortDesc', label: _t('Ya → A (kamayish)') },
      'sortDialog',
      '-',
      ...(sheet.filter
        ? [{ cmd: 'filter', label: _t('Filtrni olib tashlash') }, 'clearFilters']
        : ['filter']),
    ],
  },
}
