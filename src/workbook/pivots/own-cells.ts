// Which cells are a pivot table's, and which ones others have written among them.
import { refsIn } from '../../formula/rewriting/names'
import { cellAt } from '../cells'
import type { PivotDefinition } from '../tool-records'
import { literal } from '../values/literal'
import type { SheetModel } from '../workbook'
import { kindOfLabel, type PivotSource, pivotFormula, type TablePlace } from './formulas'

/**
 * The cells of the last output that are still the table's: formulas as it writes them, and the labels beside them. What
 * people have put among them since isn't.
 */
export function ownCells(
  pivot: PivotDefinition,
  source: PivotSource,
  sheet: SheetModel,
  table: TablePlace,
): Map<string, readonly [r: number, c: number]> {
  const own = new Map<string, readonly [number, number]>()
  const add = (i: number, j: number) => own.set(`${i}:${j}`, [table.r + i, table.c + j])
  const textAt = (r: number, c: number) => cellAt(sheet, r, c)?.v ?? ''
  const kindAt = (r: number, c: number) => kindOfLabel(literal(textAt(r, c)))
  /** Labels of empty keys are called so in the language in which they were written. */
  const isWritten = (i: number, j: number, text: string, from: PivotSource): boolean =>
    [false, true].some(emptyRow =>
      [false, true].some(emptyColumn => {
        const kind = (r: number, c: number) =>
          (c === table.c ? emptyRow : emptyColumn) ? 'empty' : kindAt(r, c)
        return sameFormula(text, pivotFormula(pivot, from, table, i, j, kind))
      }),
    )
  /** A row that was inserted right below the heading belongs to the source, and no formula reads it yet. */
  const isOwn = (i: number, j: number, text: string): boolean => {
    if (isWritten(i, j, text, source)) return true
    const [read] = refsIn(text)
    const area = read && { ...source.area, r1: read.r1 - 1, r2: read.r2 }
    return area !== undefined && isWritten(i, j, text, { ...source, area })
  }
  for (let i = 1; i < table.h; i++)
    for (let j = 1; j < table.w; j++) {
      const text = textAt(table.r + i, table.c + j)
      if (!text || !isOwn(i, j, text)) continue
      add(i, j)
      add(0, j)
      add(i, 0)
      add(0, 0)
    }
  return new Map([...own].map(([, [r, c]]) => [`${r}:${c}`, [r, c]]))
}

/** Arguments are parted by semicolons in OpenDocument files. */
export const withCommas = (formula: string): string => formula.replaceAll(';', ',')

/** Old files put names of sheets in quotes that need none. */
const withoutQuotes = (formula: string): string => withCommas(formula).replace(/'([^']+)'!/g, '$1!')

/** Whether two formulas say the same, whatever program has written them. */
export const sameFormula = (a: string, b: string): boolean => withoutQuotes(a) === withoutQuotes(b)
