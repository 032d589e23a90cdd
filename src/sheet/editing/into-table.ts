// Cells that are written into a table. A total that comes to count a new row is the one thing that changes elsewhere: a notice
// says so, once for the row, and takes it back when asked.
import { addr } from '../../formula/addresses'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { cellAt } from '../../workbook/cells'
import { type GrownTable, giveRowsBack, tablesAbove, takeRows } from '../../workbook/joining/named-tables'
import { intoTable } from '../../workbook/joining/new-records'
import { type GrownTotal, ungrow } from '../../workbook/joining/totals'
import type { CellArea } from '../../workbook/workbook'
import { changeCells, changeWorkbook } from '../screen/change'
import type { Change, SheetScreen } from '../screen/screen'

/** The row that the last notice was about, with all that came to count it. */
interface Told {
  sheet: string
  row: number
  totals: GrownTotal[]
  /** The user wants the totals to leave it out. */
  refused: boolean
}

const lastTold = new WeakMap<SheetScreen, Told>()

const NOTICE_MS = 8000

/** Writes into the cells of an area as `changeCells` does; `added` is the part of it that is new. */
export function changeTable(
  screen: SheetScreen,
  area: CellArea,
  work: () => void,
  { added = area, ...change }: Change & { added?: CellArea } = {},
): boolean {
  const { sheet, workbook } = screen
  const above = tablesAbove(sheet, added)
  let grown: GrownTotal[] = []
  let taken: GrownTable[] = []
  const write = () => {
    const told = lastTold.get(screen)
    // As long as the totals stand as the user has put them back.
    const leavesOut =
      told?.refused &&
      told.sheet === sheet.name &&
      told.row === added.r2 &&
      told.totals.some(({ r, c, before }) => cellAt(sheet, r, c)?.v === before)
    if (leavesOut) work()
    else grown = intoTable(sheet, added, work)
    taken = takeRows(workbook, sheet, added, above)
  }
  if (!changeCells(screen, area, write, above.length > 0 ? { ...change, names: true } : change)) return false
  tellGrown(screen, grown)
  for (const table of taken) tellTaken(screen, table)
  return true
}

/** A table that another program has named has taken in what was written below it. */
function tellTaken(screen: SheetScreen, table: GrownTable): void {
  const sheet = screen.sheet.name
  const giveBack = () => {
    const owner = screen.workbook.sheets.find(({ name }) => name === sheet)
    if (owner) changeWorkbook(screen, () => giveRowsBack(screen.workbook, owner, table), { names: true })
    screen.focus()
  }
  const row = table.area.r2 + 1
  toast(_t('«{table}» jadvali endi {row}-qatorni ham oladi', { table: table.name, row }), NOTICE_MS, {
    label: _t('Hisoblamasin'),
    run: giveBack,
  })
}

/** Says which totals have come to count a row, at once when the row itself is new. */
export function tellGrown(screen: SheetScreen, grown: GrownTotal[], isNew = false): void {
  const [first] = grown
  if (!first) return
  const sheet = screen.sheet.name
  const before = lastTold.get(screen)
  if (!isNew && before?.sheet === sheet && before.row === first.row) {
    before.totals.push(...grown)
    return
  }
  const told: Told = { sheet, row: first.row, totals: [...grown], refused: false }
  lastTold.set(screen, told)
  const leaveOut = () => {
    told.refused = true
    const owner = screen.workbook.sheets.find(({ name }) => name === sheet)
    if (owner) changeWorkbook(screen, () => ungrow(owner, told.totals))
    screen.focus()
  }
  const total = addr(first.r, first.c)
  toast(_t('{total} endi {row}-qatorni ham hisoblaydi', { total, row: first.row + 1 }), NOTICE_MS, {
    label: _t('Hisoblamasin'),
    run: leaveOut,
  })
}
