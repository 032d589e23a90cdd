// Pivot tables: a new one from the table around the cell, and all of them built anew.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { areaText } from '../../workbook/areas/areas'
import { buildPivot, isOutdated } from '../../workbook/pivots/build'
import type { CellArea, SheetModel } from '../../workbook/workbook'
import { makeRoom } from '../grid/painting/texts/number-room'
import { changeWorkbook } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'

function refresh(screen: SheetScreen): void {
  const { workbook, evaluation } = screen
  const all = workbook.sheets.flatMap((sheet, si) =>
    (sheet.pivots ?? []).map(pivot => ({ sheet, si, pivot })),
  )
  if (all.length === 0) {
    if (workbook.sheets.some(holdsForeign)) tellForeign()
    else toast(_t('Kitobda yigʻma jadval yoʻq'))
    return
  }
  let n = 0
  let taken: string | undefined
  const tables: CellArea[] = []
  const changed = changeWorkbook(
    screen,
    () => {
      for (const { sheet, si, pivot } of all) {
        // One table may be the source of the next.
        evaluation.invalidate()
        const built = buildPivot(workbook, evaluation, pivot, sheet)
        if (built && 'taken' in built) taken ??= `${sheet.name}!${areaText(built.taken)}`
        else if (built) {
          n++
          if (si === screen.current) tables.push(built.table)
        }
      }
    },
    { layout: true },
  )
  if (!changed) return
  for (const table of tables) {
    makeRoom(screen, table)
    makeRoom(screen, table, 'string')
  }
  if (taken) toast(_t('Yigʻma jadval uchun joy yoʻq: {r} band', { r: taken }), 5000)
  else toast(_t('Yangilandi: {n} ta yigʻma jadval', { n }))
}

/** Formulas follow the values of the source, but not its new rows. Whoever comes to look at them is told. */
function tellOutdated({ sheet, workbook, evaluation }: SheetScreen): void {
  if (sheet.pivots?.some(pivot => isOutdated(workbook, evaluation, pivot, sheet)))
    toast(_t('Manbaga yangi qatorlar qoʻshilgan: yigʻma jadval uchun «Yangilash»ni bosing'), 6000)
}

/** Pivot tables of other programs go back whole, but nobody computes them here. */
const holdsForeign = ({ luggage }: SheetModel): boolean =>
  luggage?.parts?.some(({ relation }) => relation.endsWith('/pivotTable')) === true

const tellForeign = (): void =>
  toast(
    _t('Bu yigʻma jadval boshqa dasturda tuzilgan: yangi sonlar unga faqat oʻsha dasturda keladi'),
    NOTICE_MS,
  )

const NOTICE_MS = 8000

export function startPivots(screen: SheetScreen): CommandTable {
  let shown = screen.sheet
  const told = new Set<string>()
  screen.on('sheets', () => {
    if (screen.sheet === shown) return
    shown = screen.sheet
    tellOutdated(screen)
    if (!holdsForeign(shown) || told.has(shown.name)) return
    told.add(shown.name)
    tellForeign()
  })
  return pivotCommands
}

const pivotCommands: CommandTable = {
  pivot: {
    label: 'Yigʻma jadval',
    short: 'Yigʻma\njadval',
    icon: 'pivot',
    run: async screen => (await import('./pivot-dialog')).pivotDialog(screen),
  },
  pivotRefresh: { label: 'Yangilash', icon: 'refresh', run: refresh },
}
