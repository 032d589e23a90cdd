// Gathers what a window of the current sheet is painted from.

import { overlap } from '../../../workbook/areas/areas'
import type { Geometry } from '../../../workbook/places/geometry'
import { display } from '../../../workbook/values/display'
import { rawForEdit } from '../../../workbook/values/typed-input'
import type { CellArea } from '../../../workbook/workbook'
import type { SheetScreen } from '../../screen/screen'
import type { TableWindow } from './table'
import { tableLooks } from './table-looks'
import type { Measure } from './texts/text-size'
import type { CellText, Painting } from './types'

/**
 * One number for each cell, as long as columns stay from 0 to 16383: row 0, column 16383 gives
 * 16383, and row 1, column 0 gives 16384.
 */
const key = (r: number, c: number) => r * 16384 + c
/** Texts run on over so many columns beside the window. */
const BESIDE = 16

/**
 * Sheet and evaluation are taken from the screen once, so a painting belongs to that moment; the
 * grid makes a new one for each drawing and repaint.
 */
export function createPainting(
  screen: Pick<SheetScreen, 'sheet' | 'workbook' | 'current' | 'evaluation' | 'hooks' | 'showFormulas'>,
  geometry: Geometry,
  window: TableWindow,
  measure: Measure,
): Painting {
  const { sheet, workbook, current, evaluation, hooks, showFormulas } = screen
  const { mergeOf, mergesWith } = mergesIn(sheet.merges, window)
  return {
    sheet,
    geometry,
    measure,
    mergeOf,
    mergesWith,
    rule: sheet.cf?.length ? (r, c) => hooks.ruleLook(current, r, c) : null,
    under: tableLooks(sheet, workbook),
    marked: (r, c) => hooks.isMarked(current, r, c),
    button: (r, c) => (sheet.filter ? hooks.filterButton(current, r, c) : null),
    text(r, c, cell, rule): CellText {
      // Comes before the value is looked at, so a formula shows its own text whatever it results
      // in.
      if (showFormulas && cell?.v?.startsWith('=')) return { text: rawForEdit(cell), cls: '' }
      const value = evaluation.value(current, r, c)
      if (value === null || value === undefined || rule?.bare) return { text: '', cls: '' }
      // The rule's format goes into a copy, so it doesn't get into the style that the sheet keeps.
      const style = rule?.nf && !showFormulas ? { ...cell?.s, nf: rule.nf } : cell?.s
      const shown = display(value, style)
      return { ...shown, negative: typeof value === 'number' && value < 0 }
    },
  }
}

/** The merges that a window touches, found by cell and by the row that draws them. */
function mergesIn(
  merges: readonly CellArea[],
  window: TableWindow,
): Pick<Painting, 'mergeOf' | 'mergesWith'> {
  const cells = new Map<number, CellArea>()
  const rows = new Map<number, CellArea[]>()
  const rowParts = [window.frozenRows, window.rows].filter(part => part.length > 0)
  const colParts = [window.frozenCols, window.cols].filter(part => part.length > 0)
  for (const part of rowParts) {
    // One row more on both sides, so that cells at the rim also find a merge that lies just
    // outside.
    const [r1, r2] = [(part[0] ?? 0) - 1, (part.at(-1) ?? 0) + 1]
    for (const merge of merges) {
      if (merge.r2 < r1 || merge.r1 > r2) continue
      // A merge over rows 3 to 6 in a part that starts at row 5 is drawn by row 5. One that spans
      // frozen and scrolling rows is entered once for each part.
      const first = part.find(r => r >= merge.r1)
      if (first !== undefined && first <= merge.r2) rows.set(first, [...(rows.get(first) ?? []), merge])
      for (const columns of colParts) {
        const [c1, c2] = [(columns[0] ?? 0) - BESIDE, (columns.at(-1) ?? 0) + BESIDE]
        if (!overlap(merge, { r1, c1, r2, c2 })) continue
        // Limited to the surroundings of the window, so a merge over whole columns doesn't enter
        // all its rows.
        for (let r = Math.max(r1, merge.r1); r <= Math.min(r2, merge.r2); r++)
          for (let c = Math.max(c1, merge.c1); c <= Math.min(c2, merge.c2); c++) cells.set(key(r, c), merge)
      }
    }
  }
  // One shared empty list, so that rows without merges don't make a new one at each call.
  const none: readonly CellArea[] = []
  return {
    mergeOf: (r, c) => (cells.size ? cells.get(key(r, c)) : undefined),
    mergesWith: r => rows.get(r) ?? none,
  }
}
