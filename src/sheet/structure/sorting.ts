// Sorting by one column with one press. The filter's menu sorts by its own column.
import { allowsParts, asksHeading } from '../../editor/sort-questions'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { areaText, isOneCell } from '../../workbook/areas/areas'
import { jointAreasIn } from '../../workbook/evaluation/joint-arrays'
import { filteredRecords } from '../../workbook/filters/filter-rows'
import { type SortKey, sortRows } from '../../workbook/order/sorting'
import { tearsMerges } from '../../workbook/order/torn-merges'
import { columnsOf } from '../../workbook/tables/contents'
import type { CellArea, SheetModel } from '../../workbook/workbook'
import { changeCells } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import { tellJoint } from '../screen/joint-arrays'
import type { SheetScreen } from '../screen/screen'
import { type ChosenTable, chooseTable, recordsArea, withFirstRow } from './chosen-table'

/** Each run of records is sorted by itself. True when rows were sorted. */
function sortRecords(screen: SheetScreen, table: ChosenTable, keys: readonly SortKey[]): boolean {
  const { sheet, evaluation, current } = screen
  const { records } = table
  const area = recordsArea(table)
  const valueAt = (r: number, c: number) => evaluation.value(current, r, c)
  // Every run is asked before the first is sorted, so one run that must stay leaves all of them as
  // they were.
  if (records.some(rows => rowsStay(sheet, rows))) return false
  return (
    area !== null &&
    changeCells(screen, area, () => {
      for (const rows of records) sortRows(sheet, rows, keys, valueAt)
    })
  )
}

/** Rows with cells that belong together keep their order; tells the user so. */
export function rowsStay(sheet: SheetModel, rows: CellArea): boolean {
  // An area within one row moves along with that row, so only one that spans several rows holds
  // them in place.
  if (tellJoint(jointAreasIn(sheet, rows).find(({ r1, r2 }) => r1 !== r2))) return true
  if (!tearsMerges(sheet, rows)) return false
  toast(
    _t('Jadvalda birlashtirilgan kataklar bor: avval ularni ajrating, aks holda qatorlar aralashib ketadi'),
    5000,
  )
  return true
}

/** Where nothing tells whether the first row names the columns the user is asked; null when he gives up. */
async function withHeadingAsked(
  { evaluation, current }: SheetScreen,
  table: ChosenTable,
): Promise<ChosenTable | null> {
  const { heading, records } = table
  const [top] = records
  // A sure heading, no heading and a table without records all pass unchanged: only a guess is
  // worth a question.
  if (!heading?.isGuess || !top) return table
  const names = columnsOf(top).map(c => String(evaluation.value(current, heading.first, c) ?? ''))
  const isHeading = await asksHeading(names)
  // Three answers: null gives up the sort, true keeps the row apart, false puts it among the
  // records through withFirstRow.
  return isHeading === null ? null : isHeading ? table : withFirstRow(table)
}

/** A filter says which table is meant; otherwise the user is asked where it isn't clear. */
async function tableToSort(screen: SheetScreen, byFilter: boolean): Promise<ChosenTable | null> {
  const { filter } = screen.sheet
  // A column given while the sheet has no filter falls through to chooseTable. With a filter, a
  // run of rows 4 to 9 under columns 1 to 3 becomes the area r1 4, c1 1, r2 9, c2 3.
  if (filter && byFilter) {
    const records = filteredRecords(screen.sheet).map(({ first, last }) => ({
      r1: first,
      c1: filter.c1,
      r2: last,
      c2: filter.c2,
    }))
    return { records, heading: null }
  }
  return chooseTable(
    screen,
    _t('Saralash'),
    _t('Belgilangan kataklar jadvalning bir qismi. Faqat ular saralansa, qatorlar aralashib ketadi.'),
  )
}

/**
 * Without a column, that of the active cell counts. The questions come in a fixed order: the
 * table, then its heading, then allowsParts. A null from one skips those after it and nothing is
 * sorted.
 */
export async function sortBy(screen: SheetScreen, desc: boolean, column?: number): Promise<void> {
  const { active } = screen
  const byFilter = column !== undefined
  const chosen = await tableToSort(screen, byFilter)
  const table = chosen && (await withHeadingAsked(screen, chosen))
  const area = table && recordsArea(table)
  if (!area || !(await allowsParts(table.records.map(areaText)))) return screen.focus()
  // The active cell may lie outside the chosen table, so the column is drawn to the nearest edge:
  // for columns 2 to 5, 0 becomes 2 and 9 becomes 5.
  const c = Math.min(Math.max(column ?? active.c, area.c1), area.c2)
  if (!sortRecords(screen, table, [{ c, desc }])) return
  // byFilter has to be looked at as well, because tableToSort gives heading null for the table of
  // a filter.
  const keepsHeading = byFilter || table.heading !== null
  if (desc)
    toast(
      keepsHeading
        ? _t('Kamayish tartibida saralandi (sarlavha qatori saqlandi)')
        : _t('Kamayish tartibida saralandi'),
    )
  else
    toast(
      keepsHeading
        ? _t('Oʻsish tartibida saralandi (sarlavha qatori saqlandi)')
        : _t('Oʻsish tartibida saralandi'),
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
      // A guessed heading isn't asked about here: the guess goes to the dialog with the table, and
      // the answer brings its own table back.
      const table = await tableToSort(screen, screen.sheet.filter !== null)
      const area = table && recordsArea(table)
      if (!area) return screen.focus()
      if (isOneCell(area)) return toast(_t('Avval saralanadigan maʼlumotlarni belgilang'))
      const { askSortOrder } = await import('./sort-dialog')
      const order = await askSortOrder(screen, table)
      if (order && (await allowsParts(order.table.records.map(areaText))))
        sortRecords(screen, order.table, order.keys)
      screen.focus()
    },
  },
  sortMenu: {
    label: 'Saralash va filtr',
    short: 'Saralash\nva filtr',
    icon: 'sortAZ',
    // Built from the sheet at hand: the command filter is labelled as removal while a filter
    // stands, and clearFilters is offered only then.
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
