// The dialog for a new pivot table: its fields, what is computed, and where it goes.
import { addr, colName, sheetPrefix } from '../../formula/addresses'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { dropDown, field } from '../../shell/ui/fields'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { areaText } from '../../workbook/areas/areas'
import { cellAt, replaceCell } from '../../workbook/cells'
import { chartAreas, storedPlaces } from '../../workbook/charts/chart-places'
import { currentRegion } from '../../workbook/order/region'
import { buildPivot } from '../../workbook/pivots/build'
import type { PivotFunction } from '../../workbook/pivots/formulas'
import { pivotFunctions } from '../../workbook/pivots/layout'
import { changeOrder, uniqueName } from '../../workbook/references/sheets'
import { columnNamer } from '../../workbook/tables/column-names'
import { comparedTable } from '../../workbook/tables/compared-table'
import { columnsOf } from '../../workbook/tables/contents'
import type { PivotDefinition } from '../../workbook/tool-records'
import { isDateKind } from '../../workbook/values/display'
import { shownText } from '../../workbook/values/shown-text'
import { type CellArea, newSheet } from '../../workbook/workbook'
import { makeRoom } from '../grid/painting/texts/number-room'
import { changeWorkbook } from '../screen/change'
import type { SheetScreen } from '../screen/screen'
import { withRowsAsked } from '../structure/unsure-rows'

/**
 * Asks for the fields of a new pivot table and puts the table into the workbook. pivotDialog finds
 * the records around the selection, guesses sensible fields and hands a definition to insertPivot.
 * That one tries its places in turn, inside a single changeWorkbook, until buildPivot gives a
 * table. Fields travel as offsets from the first column of the source, so range.c1 has to be added
 * before a cell is read.
 */
const JUDGED = 50
const NO_COLUMNS = '-'

export async function pivotDialog(screen: SheetScreen): Promise<void> {
  const { sheet, evaluation, current, selection } = screen
  const valueAt = (r: number, c: number) => evaluation.value(current, r, c)
  const found = comparedTable(sheet, selection, evaluation.extent(current), valueAt)
  const compared = await withRowsAsked(_t('Yigʻma jadval'), found)
  if (!compared) {
    screen.focus()
    return
  }
  const { heading } = compared.table
  // Without names the first record would be taken for them, and its amount be missing.
  if (!heading || compared.area.r2 <= heading.last) {
    toast(_t('Avval sarlavhali maʼlumotlar jadvalini belgilang (yoki uning ichidagi katakni)'))
    return
  }
  // Only the last heading row stays in the range: r1 holds the names and the records begin at r1 +
  // 1. A heading in rows 0 and 1 gives r1 = 1.
  const range = { ...compared.area, r1: heading.last }
  const nameOf = columnNamer(compared.table, sheet.merges, (r, c) => shownText(sheet, valueAt, r, c))
  // For a source that begins at column 2, columns 2, 3 and 4 become 0, 1 and 2.
  const columns = columnsOf(range).map(c => c - range.c1)
  const fields = columns.map((at): [string, string] => {
    const c = range.c1 + at
    return [String(at), nameOf(c) || colName(c)]
  })
  /** Nobody adds up days. */
  const holdsAmounts = (at: number): boolean => {
    const c = range.c1 + at
    // At most 50 records are looked at: with r1 = 4 these are rows 5 to 54. One number without a
    // date format is enough.
    for (let r = range.r1 + 1; r <= Math.min(range.r2, range.r1 + JUDGED); r++)
      if (typeof valueAt(r, c) === 'number' && !isDateKind(cellAt(sheet, r, c)?.s)) return true
    return false
  }
  // Judged by the first record alone. Where it holds no text, the first column groups the rows.
  const text = columns.find(at => typeof valueAt(range.r1 + 1, range.c1 + at) === 'string') ?? 0
  // A number in front of the texts counts the rows.
  const number = columns.find(at => at > text && holdsAmounts(at)) ?? columns.find(holdsAmounts)

  const row = dropDown(fields, String(text))
  const column = dropDown([[NO_COLUMNS, '—'], ...fields], NO_COLUMNS)
  // When no column holds amounts, the last one is offered, and the function below starts as COUNT
  // instead of SUM.
  const value = dropDown(fields, String(number ?? columns.length - 1))
  const fn = dropDown<PivotFunction>(pivotFunctions(), number === undefined ? 'COUNT' : 'SUM')
  const place = dropDown([
    ['new', _t('Yangi varaqqa')],
    ['here', _t('Shu varaqqa, jadvaldan oʻngga')],
  ])
  const src = sheetPrefix(sheet.name) + areaText(range)
  const ok = await modal(
    _t('Yigʻma jadval'),
    h(
      'div',
      { class: 'tool-dialog' },
      h('div', { class: 'muted' }, _t('Manba: {r}', { r: src })),
      field(_t('Qatorlar##pivot'), row),
      field(_t('Ustunlar (ixtiyoriy)'), column),
      field(_t('Qiymat'), value),
      field(_t('Hisoblash##pivot'), fn),
      field(_t('Joylashtirish##pivot'), place),
      h(
        'p',
        { class: 'hint' },
        _t(
          'Natija formulalar bilan quriladi: manba qiymatlari oʻzgarsa, jadval oʻzi yangilanadi. Yangi toifalar qoʻshilsa — «Yangilash».',
        ),
      ),
    ),
    [
      { label: _t('Bekor qilish'), value: false },
      { label: 'OK', value: true, primary: true },
    ],
  )
  screen.focus()
  if (!ok) return
  // Choosing the same field for rows and columns counts as choosing no columns.
  const hasColumns = column.value !== NO_COLUMNS && column.value !== row.value
  // col and grows are left out of the record, not set to undefined or false, when they don't
  // apply.
  insertPivot(screen, range, place.value === 'new', {
    src,
    row: Number(row.value),
    val: Number(value.value),
    fn: fn.value as PivotFunction,
    ...(hasColumns && { col: Number(column.value) }),
    ...(compared.isWhole && { grows: true as const }),
  })
}

function insertPivot(
  screen: SheetScreen,
  range: CellArea,
  onNewSheet: boolean,
  pivot: PivotDefinition,
): void {
  const { workbook, evaluation, current, sheet } = screen
  // A new sheet goes right behind the current one; this index is also the one shown after the
  // change.
  const index = onNewSheet ? current + 1 : current
  const target = onNewSheet ? newSheet(uniqueName(workbook, _t('Yigʻma jadval'))) : sheet
  let table: CellArea | undefined
  const changed = changeWorkbook(
    screen,
    () => {
      if (onNewSheet) {
        // The sheet has to be in the workbook before the pivot is built on it. The insertion
        // shifts the indexes of the sheets behind it, and evaluation is asked by index, so it is
        // invalidated next.
        changeOrder(workbook, () => workbook.sheets.splice(index, 0, target))
        evaluation.invalidate()
        const title = _t('Yigʻma jadval: {r}', { r: pivot.src })
        replaceCell(target, 0, 0, { v: `'${title}`, s: { b: true, fs: 12 } })
      }
      // A place where no table comes back is skipped, and the first that works ends the loop. The
      // definition is stored only then, with the place it really got.
      for (const at of placesFor()) {
        const built = buildPivot(workbook, evaluation, { ...pivot, at }, target)
        if (!built || !('table' in built)) continue
        table = built.table
        // Both ends belong to the area, hence the + 1: rows 2 to 6 are 5 high.
        const size = { h: table.r2 - table.r1 + 1, w: table.c2 - table.c1 + 1 }
        target.pivots = [...(target.pivots ?? []), { ...pivot, at, size }]
        break
      }
    },
    { layout: true, ...(onNewSheet && { names: true, show: index }) },
  )
  // table is set inside the change, so it stays undefined when no place worked; then there is
  // nothing to go to.
  if (!changed || !table) return
  screen.goTo(onNewSheet ? { r: 0, c: 0 } : { r: table.r1, c: table.c1 })
  makeRoom(screen, table)
  makeRoom(screen, table, 'string')
  if (sheet.merges.some(reachesOverRecords))
    toast(
      _t(
        'Birlashtirilgan katak faqat birinchi qatori uchun sanaldi: uni ajratib, har bir qatorni toʻldiring',
      ),
      6000,
    )
  else toast(_t('Yigʻma jadval tayyor'))

  /** The rows below the first one of such a cell are empty to every formula. */
  function reachesOverRecords({ r1, c1, r2, c2 }: CellArea): boolean {
    // Without a column field the row field stands in twice, which keeps undefined out of the sum.
    const fields = [pivot.row, pivot.val, pivot.col ?? pivot.row].map(at => range.c1 + at)
    // Counts a merged cell that is more than one row high, starts among the records and covers a
    // chosen field. One that starts in the heading row doesn't count.
    return r1 < r2 && r1 > range.r1 && r1 <= range.r2 && fields.some(c => c >= c1 && c <= c2)
  }

  /** Right of the source; where something stands there, right of everything. A filter would hide rows of it there. */
  function placesFor(): string[] {
    // The title is in the first row, so the table starts after one empty row.
    if (onNewSheet) return ['A3']
    const charts = chartAreas(sheet, storedPlaces(sheet))
    if (sheet.filter) {
      // With a filter the table goes below: first under the region and the charts, then under the
      // last used row. r + 2 leaves a row free, so an end at 20 starts the table at 22.
      const end = Math.max(currentRegion(sheet, range.r1, range.c1).r2, ...charts.map(({ r2 }) => r2))
      return [end, evaluation.extent(current).rows - 1].map(r => addr(r + 2, range.c1 + pivot.row))
    }
    // A chart that reaches the last column of the source or goes beyond it rules out the place
    // right beside the source.
    const isFree = charts.every(({ c2 }) => c2 < range.c2)
    const last = Math.max(evaluation.extent(current).cols - 1, ...charts.map(({ c2 }) => c2))
    // The nearer place comes first, since the caller takes the first that works. c + 2 leaves one
    // column empty: a source that ends at column 5 gives column 7.
    return [...(isFree ? [range.c2] : []), last].map(c => addr(range.r1, c + 2))
  }
}
