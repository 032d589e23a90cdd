// Rows and columns: inserted, deleted, hidden, shown and sized.
import { MAXC, MAXR } from '../../formula/addresses'
import { $ } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { prompt } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { columnWidth, rowHeight } from '../../workbook/cells'
import { withCharts } from '../../workbook/charts/chart-places'
import { closeGaps, joinInserted } from '../../workbook/joining/inserted-lines'
import { joinNamedTables, nameNewColumns } from '../../workbook/joining/named-tables'
import type { GrownTotal } from '../../workbook/joining/totals'
import { hideAxis } from '../../workbook/references/hiding'
import { type Axis, canInsert, deleteLines, shiftAxis } from '../../workbook/references/lines'
import type { CellArea, SheetModel } from '../../workbook/workbook'
import { tellGrown } from '../editing/into-table'
import { fitColumns } from '../input/resize'
import { changeWorkbook, shownParts } from '../screen/change'
import { type CommandTable, type Run, run } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'

/** One press doesn't move a sheet out of sight. */
const MOST_INSERTED = { row: 1000, col: 100 }

/** The first selected row or column, and the last one. */
const linesOf = ({ selection: { r1, c1, r2, c2 } }: SheetScreen, axis: Axis): [number, number] =>
  axis === 'row' ? [r1, r2] : [c1, c2]

/**
 * The lines from first to last over their full length: rows 2 to 4 give r1 2, c1 0, r2 4, c2 MAXC.
 * Used to ask whether everything in those lines may be edited.
 */
const linesArea = (axis: Axis, first: number, last: number): CellArea =>
  axis === 'row' ? { r1: first, c1: 0, r2: last, c2: MAXC } : { r1: 0, c1: first, r2: MAXR, c2: last }

/** The rows and columns of a protected sheet stay; tells the user so. */
function isFixed({ protect }: SheetModel): boolean {
  // True means the caller has to stop. It also shows the message, so it is asked only when
  // something is about to be done.
  if (!protect?.on) return false
  toast(_t('Varaq himoyalangan — qator va ustunlarni qoʻshib/oʻchirib boʻlmaydi'), 3500)
  return true
}

/**
 * The common path of the four insert commands: n new lines at index `at`. All reasons to refuse
 * are looked at before the change begins, so a refusal leaves the sheet as it was.
 */
function shift(screen: SheetScreen, axis: Axis, at: number, n: number): void {
  const { workbook, sheet } = screen
  if (isFixed(sheet)) return
  // Inserting pushes the later lines towards the end of the sheet, so it is refused where they
  // would not fit.
  if (!canInsert(sheet, axis, at, n)) {
    toast(_t('Varaq oxiridagi maʼlumotlar sigʻmay qoladi — avval ularni koʻchiring'), 3500)
    return
  }
  // What lies before the new lines must not be torn from what lies behind them.
  if (at > 0 && !screen.canEdit(linesArea(axis, 0, at - 1))) return
  // Filled while the change runs and read after it, to tell the user which totals have grown.
  let grown: GrownTotal[] = []
  const insert = () => {
    // joinInserted is called while the rows still have their old numbers, and the function it
    // returns runs after the shift. Swapping these steps would make it look at rows that have
    // already moved. Columns have no such step and get a function that returns an empty list.
    const join = axis === 'row' ? joinInserted(sheet, at, n) : () => []
    shiftAxis(workbook, sheet, axis, at, n)
    grown = join()
    // Both calls need the new lines in place, so they follow the shift. New rows are joined to
    // named tables, new columns get headings numbered by the given text.
    if (axis === 'row') joinNamedTables(workbook, sheet, at, n)
    else nameNewColumns(sheet, at, n, number => _t('Ustun {n}', { n: number }))
  }
  if (changeWorkbook(screen, insert, { names: true, layout: true })) tellGrown(screen, grown, true)
}

/** As many as are selected, before the first of them or after the last. */
const insert =
  (axis: Axis, before: boolean): Run =>
  screen => {
    const [first, last] = linesOf(screen, axis)
    // With rows 4 to 6 selected, three rows are inserted at 4 when before, at 7 when after. A
    // selection of 5000 rows inserts 1000.
    shift(screen, axis, before ? first : last + 1, Math.min(last - first + 1, MOST_INSERTED[axis]))
  }

/** The selected ones as far as the sheet is used, and always the first. */
const remove =
  (axis: Axis): Run =>
  screen => {
    const [first, last] = linesOf(screen, axis)
    const { workbook, sheet, selection, evaluation, current } = screen
    const { rows, cols } = evaluation.extent(current)
    // Keeps a selection of whole columns from running over every row of the sheet. With 10 used
    // rows, a selection from row 3 to the end stops at 9; one that starts at row 20, behind the
    // used part, gives max(10, 21) - 1 = 20, the first row alone.
    const end = Math.min(last, Math.max(axis === 'row' ? rows : cols, first + 1) - 1)
    // Rows go in the parts that shownParts returns, so there may be several runs with gaps between
    // them, or none. Columns are one run.
    const runs =
      axis === 'row'
        ? shownParts(screen, { ...selection, r2: end }).map(({ r1, r2 }) => [r1, r2] as const)
        : [[first, end] as const]
    if (isFixed(sheet) || runs.length === 0) return
    // Every run must be editable, or nothing is deleted; a part of the selection is not deleted by
    // itself.
    if (!runs.every(run => screen.canEdit(linesArea(axis, run[0], run[1])))) return
    const erase = () => {
      // The same order as with inserting: closeGaps sees the sheet before the lines go, and its
      // returned function finishes the work once they are gone.
      const close = closeGaps(sheet, axis, runs)
      deleteLines(workbook, sheet, axis, runs)
      close()
    }
    changeWorkbook(screen, erase, { names: true, layout: true })
  }

const hide =
  (axis: Axis, on: boolean): Run =>
  screen => {
    const { sheet, selection, evaluation, current } = screen
    // The selection and extent are handed over as they are; which lines are hidden or shown is
    // settled in hideAxis. Like sizing, it runs inside withCharts, because lines that vanish or
    // change size move what lies behind them.
    const work = () => hideAxis(sheet, axis, selection, evaluation.extent(current), on)
    changeWorkbook(screen, withCharts(sheet, work), { layout: true })
  }

/** Asking for a height fills no more rows than these. */
const MOST_SIZED = 5001

const size =
  (axis: Axis): Run =>
  async screen => {
    const [first, last] = linesOf(screen, axis)
    const { sheet } = screen
    // Picks, by axis, the title, the sheet's own table of sizes, the present size of the first
    // line and the last line to fill. For rows the end is capped: from row 20 it is at most 20 +
    // 5001 - 1 = 5020. `sizes` is the sheet's object itself, so writing to it changes the sheet.
    const [title, sizes, before, end] =
      axis === 'row'
        ? [
            _t('Qator balandligi (piksel)'),
            sheet.rowH,
            rowHeight(sheet, first),
            Math.min(last, first + MOST_SIZED - 1),
          ]
        : [_t('Ustun kengligi (piksel)'), sheet.colW, columnWidth(sheet, first), last]
    // A decimal comma is accepted: "12,5" becomes 12.5. A dismissed prompt gives undefined, which
    // Number turns into NaN.
    const answer = Number((await prompt(title, '', String(before)))?.replace(',', '.'))
    const resize = () => {
      for (let line = first; line <= end; line++) sizes[line] = answer
    }
    // NaN fails this test as well, so dismissed, unreadable, zero and negative answers change
    // nothing.
    if (answer > 0) changeWorkbook(screen, withCharts(sheet, resize), { layout: true })
    screen.focus()
  }

/** For whole rows or columns at once, for other cells the menu that asks. */
const wholeLines =
  (rows: string, columns: string, menuName: string): Run =>
  screen => {
    const { r1, c1, r2, c2 } = screen.selection
    // Rows are tested first, so when the whole sheet is selected the command for rows runs.
    if (c1 === 0 && c2 === MAXC) run(screen, rows)
    else if (r1 === 0 && r2 === MAXR) run(screen, columns)
    else run(screen, menuName, { anchor: $('#actBox') })
  }

/**
 * The factories above are called once each time with a fixed axis and side, and the screen comes
 * in at the press. The names handed to wholeLines and listed in the menus are keys of command
 * tables: whoever renames a command must change them too.
 */
export const lineCommands: CommandTable = {
  insertRowsAbove: { label: 'Yuqoriga qator qoʻshish', icon: 'rowAbove', run: insert('row', true) },
  insertRowsBelow: { label: 'Pastga qator qoʻshish', icon: 'rowBelow', run: insert('row', false) },
  insertColumnsLeft: { label: 'Chapga ustun qoʻshish', icon: 'colLeft', run: insert('col', true) },
  insertColumnsRight: { label: 'Oʻngga ustun qoʻshish', icon: 'colRight', run: insert('col', false) },
  deleteRows: { label: 'Qatorlarni oʻchirish', icon: 'rowDel', run: remove('row') },
  deleteColumns: { label: 'Ustunlarni oʻchirish', icon: 'colDel', run: remove('col') },
  hideRows: { label: 'Qatorlarni yashirish', keys: 'Ctrl+9', run: hide('row', true) },
  showRows: { label: 'Yashirin qatorlarni koʻrsatish', keys: 'Ctrl+Shift+9', run: hide('row', false) },
  hideCols: { label: 'Ustunlarni yashirish', keys: 'Ctrl+0', run: hide('col', true) },
  showCols: { label: 'Yashirin ustunlarni koʻrsatish', keys: 'Ctrl+Shift+0', run: hide('col', false) },
  rowHeight: { label: 'Qator balandligi...', run: size('row') },
  columnWidth: { label: 'Ustun kengligi...', run: size('col') },
  fitColumn: {
    label: 'Kenglikni moslash',
    // Fits all selected columns, not just that of the active cell.
    run: screen => fitColumns(screen, screen.selection.c1, screen.selection.c2),
  },
  insertCells: {
    label: 'Qator yoki ustun qoʻshish',
    keys: 'Ctrl++',
    alsoKeys: ['Ctrl+=', 'Ctrl+Shift+='],
    run: wholeLines('insertRowsAbove', 'insertColumnsLeft', 'insertMenu'),
  },
  deleteCells: {
    label: 'Qator yoki ustunni oʻchirish',
    keys: 'Ctrl+-',
    run: wholeLines('deleteRows', 'deleteColumns', 'deleteMenu'),
  },
  insertMenu: {
    label: 'Qoʻshish',
    icon: 'rowIns',
    // '-' draws a dividing line. addSheet is not in this table but in the one of the sheet
    // commands.
    menu: () => [
      'insertRowsAbove',
      'insertRowsBelow',
      'insertColumnsLeft',
      'insertColumnsRight',
      '-',
      'addSheet',
    ],
  },
  deleteMenu: {
    label: 'Oʻchirish',
    icon: 'rowDel',
    menu: () => ['deleteRows', 'deleteColumns', '-', 'deleteSheet'],
  },
}
