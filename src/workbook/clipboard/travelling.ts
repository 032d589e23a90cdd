// Cells on their way to a workbook in another window: a small workbook of their own, so that numbers keep all their digits
// and their looks. Formulas go along when they need nothing beyond the copied cells; of the others the value does.
import { addr } from '../../formula/addresses'
import { refsIn } from '../../formula/rewriting/names'
import { shift, tokensOf } from '../../formula/rewriting/rewrite'
import { encloses } from '../areas/areas'
import { isFormula } from '../cells'
import { createEvaluation } from '../evaluation/evaluation'
import { rawText } from '../values/literal'
import { wholeWorkbook } from '../whole-workbook'
import type { CellArea, CellRecord } from '../workbook'
import { type Clip, copyArea } from './clip'

/** The type of this form on the clipboard, beside text and HTML. */
export const CELLS_TYPE = 'application/x-kelvara-cells'

/** More cells take too long while somebody copies. */
const MOST_CELLS = 500_000

interface Packed {
  cells: Record<string, CellRecord>
  merges: readonly CellArea[]
  height: number
  width: number
}

/** Whether a formula means the same wherever the area stands. */
function isSelfContained(formula: string, area: CellArea): boolean {
  const text = formula.slice(1)
  const isBound = tokensOf(text).some(
    token =>
      token.t === 'name' ||
      (token.t === 'ref' && (token.ar || token.ac)) ||
      token.t === 'colrange' ||
      token.t === 'rowrange',
  )
  return !isBound && refsIn(text).every(ref => ref.sheet === undefined && encloses(area, ref))
}

/** The text for the clipboard; null for what is too large. */
export function packCells({ area, rows, cells, values, merges }: Clip): string | null {
  const width = cells[0]?.length ?? 0
  if (cells.length * width > MOST_CELLS) return null
  // Rows that a filter leaves out close up: references over them would miss their cells.
  const isWhole = rows.length === area.r2 - area.r1 + 1
  const packed: Packed['cells'] = {}
  for (const [i, row] of cells.entries())
    for (const [j, cell] of row.entries()) {
      if (!cell) continue
      const { v, s } = cell
      const goes = isFormula(v) && isWhole && isSelfContained(v, area)
      const text = goes
        ? `=${shift(v.slice(1), -area.r1, -area.c1)}`
        : isFormula(v)
          ? rawText(values[i]?.[j])
          : v
      packed[addr(i, j)] = { ...(text && { v: text }), ...(s && { s }) }
    }
  const moved = merges.map(({ r1, c1, r2, c2 }) => ({
    ...{ r1: r1 - area.r1, r2: r2 - area.r1 },
    ...{ c1: c1 - area.c1, c2: c2 - area.c1 },
  }))
  return JSON.stringify({ cells: packed, merges: moved, height: cells.length, width } satisfies Packed)
}

/** The cells as a clip of this window; null for anything else, as any page may have written it. */
export function unpackCells(text: string): Clip | null {
  try {
    const { cells, merges, height, width } = JSON.parse(text) as Packed
    if (!(height > 0 && width > 0 && height * width <= MOST_CELLS)) return null
    const workbook = wholeWorkbook({ active: 0, sheets: [{ name: 'Varaq', cells, merges }] })
    const evaluation = createEvaluation({ workbook: () => workbook })
    const { clip } = copyArea(workbook, evaluation, 0, { r1: 0, c1: 0, r2: height - 1, c2: width - 1 })
    return clip
  } catch (problem) {
    console.warn('Cells of another window could not be read', problem)
    return null
  }
}
