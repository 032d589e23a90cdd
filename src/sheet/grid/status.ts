// Average, count and sum of the selected cells in the status bar.
import { fmtGeneral } from '../../formula/numbers'
import { createBreath } from '../../shell/base/breath'
import { $ } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { isOneCell } from '../../workbook/areas/areas'
import { cellAt } from '../../workbook/cells'
import { display, fmtKind, groupInt } from '../../workbook/values/display'
import { HOURS } from '../../workbook/values/units'
import type { SheetScreen } from '../screen/screen'

const MOST_CELLS = 200_000
const ROWS_AT_ONCE = 64

export interface Totals {
  /** Cells that hold anything, and numbers among them. */
  filled: number
  numbers: number
  sum: number
  /** All numbers are hours. */
  hours: boolean
}

export function startStatus(screen: SheetScreen): void {
  const place = $('#stAgg')
  if (!place) return
  let counting = new AbortController()
  screen.on('states', () => {
    counting.abort()
    counting = new AbortController()
    void showTotals(screen, place, counting.signal)
  })
}

/** A hundred thousand formulas take their time: nobody has to wait for their sum. */
async function showTotals(screen: SheetScreen, place: HTMLElement, signal: AbortSignal): Promise<void> {
  const steps = counted(screen)
  const breath = createBreath()
  for (let step = steps.next(); ; step = steps.next()) {
    if (step.done) {
      place.textContent = totalsText(step.value)
      return
    }
    const wait = breath()
    if (!wait) continue
    // What stood there is the sum of something else.
    place.textContent = ''
    await wait
    if (signal.aborted) return
  }
}

/** Rows that a filter hides don't count. A selection with too much in it to walk through has no totals. */
function* counted({
  selection,
  evaluation,
  current,
  sheet,
}: SheetScreen): Generator<undefined, Totals | null> {
  const { r1, c1 } = selection
  const used = evaluation.extent(current)
  const [r2, c2] = [Math.min(selection.r2, used.rows - 1), Math.min(selection.c2, used.cols - 1)]
  if (isOneCell(selection) || (r2 - r1 + 1) * (c2 - c1 + 1) > MOST_CELLS) return null
  const hidden = evaluation.filteredRows(current)
  const result = { filled: 0, numbers: 0, sum: 0, hours: true }
  for (let r = r1; r <= r2; r++) {
    if (r % ROWS_AT_ONCE === 0) yield
    if (hidden.has(r)) continue
    for (let c = c1; c <= c2; c++) {
      const value = evaluation.value(current, r, c)
      if (value === null || value === undefined || value === '') continue
      result.filled++
      if (typeof value !== 'number') continue
      result.numbers++
      result.sum += value
      result.hours &&= fmtKind(cellAt(sheet, r, c)?.s) === 'time'
    }
  }
  return result
}

function totalsText(found: Totals | null): string {
  if (!found?.filled) return ''
  const { filled, numbers, sum, hours } = found
  const shown = hours ? (value: number) => display(value, { nf: HOURS }).text : shownNumber
  if (!numbers) return _t('Soni: {n}', { n: filled })
  return _t('Oʻrtacha: {avg}    Soni: {n}    Yigʻindi: {sum}', {
    avg: shown(sum / numbers),
    n: filled,
    sum: shown(sum),
  })
}

/** Rounded to ten decimals, with a decimal comma and grouped thousands. */
function shownNumber(value: number): string {
  const rounded = Math.round(value * 1e10) / 1e10
  const text = fmtGeneral(Number.isFinite(rounded) ? rounded : value).replace('.', ',')
  return text.replace(/\d+/, groupInt)
}
