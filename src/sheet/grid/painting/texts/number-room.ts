// Room for numbers. A number that is cut reads as another one: without room, plain numbers lose decimals, and signs
// stand for the others. Columns that nobody has sized grow with the numbers that come into them.

import { forCells, usualWidth } from '../../../../workbook/cells'
import { withCharts } from '../../../../workbook/charts/chart-places'
import { DEC, display, fixed } from '../../../../workbook/values/display'
import type { CellArea, CellStyle } from '../../../../workbook/workbook'
import type { SheetScreen } from '../../../screen/screen'
import { mergeAt } from '../../places/merges'
import { type Measure, PADDING } from './text-size'

/** Rows of a long area that are looked at. */
const MOST_ROWS = 1000

/** A text may be longer, and is read in its cell. */
const WIDEST_TEXT = 320

/** Decimals that people type; longer ones come from divisions and may be cut. */
const MOST_DECIMALS = 4

/** Where the decimals of a number without a format begin; -1 for others. */
function decimalsOf(text: string, style: CellStyle | undefined): number {
  const plain = !style?.nf && (!style?.fmt || style.fmt === 'general') && !text.includes('e')
  return plain ? text.indexOf(DEC) : -1
}

/**
 * What stands for a number that is too long for its cell: the number with fewer decimals, or null for signs. Without any
 * decimals it may reach from edge to edge, as whole numbers do.
 */
export function shortened(text: string, style: CellStyle | undefined, width: number, measure: Measure) {
  const comma = decimalsOf(text, style)
  if (comma < 0) return null
  const widthTo = (end: number) => measure(text.slice(0, end), style)
  let end = text.length - 1
  while (end > comma + 1 && widthTo(end) > width - PADDING) end--
  // A comma needs a decimal behind it.
  if (end === comma + 1) end = comma
  const fits = end > comma ? widthTo(end) <= width - PADDING : widthTo(end) < width
  return fits ? fixed(Number(text.replace(DEC, '.')), Math.max(0, end - comma - 1)) : null
}

function wantedWidth(text: string, style: CellStyle | undefined, measure: Measure): number {
  const comma = decimalsOf(text, style)
  const endless = comma > 0 && text.length - comma - 1 > MOST_DECIMALS
  return Math.ceil(measure(endless ? text.slice(0, comma + 3) : text, style) + PADDING)
}

/** To be called after an area changed; it belongs to the same step for undo. `kind` is what has to fit. */
export function makeRoom(screen: SheetScreen, area: CellArea, kind: 'number' | 'string' = 'number'): void {
  const { sheet, current, evaluation, grid } = screen
  const wider = new Map<number, number>()
  const sized = (c: number) => sheet.colW[c] !== undefined && sheet.colW[c] !== sheet.grownW?.[c]
  forCells(sheet, { ...area, r2: Math.min(area.r2, area.r1 + MOST_ROWS) }, ({ v, s }, r, c) => {
    if (!v || sized(c) || mergeAt(sheet.merges, { r, c })) return
    const value = evaluation.value(current, r, c)
    if (typeof value !== kind) return
    const wanted = wantedWidth(display(value, s).text, s, grid.measure)
    const width = kind === 'string' ? Math.min(wanted, WIDEST_TEXT) : wanted
    if (width > (wider.get(c) ?? sheet.colW[c] ?? usualWidth(sheet))) wider.set(c, width)
  })
  if (!wider.size) return
  const widths = Object.fromEntries(wider)
  withCharts(sheet, () => {
    sheet.colW = { ...sheet.colW, ...widths }
    sheet.grownW = { ...sheet.grownW, ...widths }
  })()
  screen.changed({ layout: true })
}
