// Cells on their way to a workbook in another window: a small workbook of their own, so that numbers keep all their digits
// and their looks. Formulas go along when they need nothing beyond the copied cells; of the others the value does, and how
// many there are is told.
import { addr } from '../../formula/addresses'
import { refsIn } from '../../formula/rewriting/names'
import { shift, tokensOf } from '../../formula/rewriting/rewrite'
import { encloses } from '../areas/areas'
import { isFormula } from '../cells'
import { createEvaluation } from '../evaluation/evaluation'
import { rawText } from '../values/literal'
import { wholeWorkbook } from '../whole-workbook'
import type { CellArea, CellRecord, CellStyle } from '../workbook'
import { type Clip, copyArea } from './clip'

/** The type of this form on the clipboard, beside text and HTML. */
export const CELLS_TYPE = 'application/x-kelvara-cells'

/** More cells take too long while somebody copies. */
const MOST_CELLS = 300_000

/** By rows; an empty text for none. A look is its place in the list of styles, counted from 1. */
interface Packed {
  texts: string[][]
  looks: number[][]
  styles: CellStyle[]
  merges: readonly CellArea[]
  /** Where the cells stood, and the formulas that mean the same only there, as "=B5*$I$2". */
  from?: Place
  pinned?: [i: number, j: number, formula: string][]
  /** So many formulas are there as values. */
  asValues?: number
}

interface Place {
  r: number
  c: number
}

/** Whether a formula means the same wherever the area stands, or only where it stood. */
function reachOf(formula: string, area: CellArea): 'anywhere' | 'in its place' | 'elsewhere' {
  const text = formula.slice(1)
  const tokens = tokensOf(text)
  const isBound = tokens.some(({ t }) => t === 'name' || t === 'colrange' || t === 'rowrange')
  if (isBound || !refsIn(text).every(ref => ref.sheet === undefined && encloses(area, ref)))
    return 'elsewhere'
  return tokens.some(token => token.t === 'ref' && (token.ar || token.ac)) ? 'in its place' : 'anywhere'
}

/** The text for the clipboard; null for what is too large. */
export function packCells({ area, rows, cells, values, merges }: Clip): string | null {
  if (cells.length * (cells[0]?.length ?? 0) > MOST_CELLS) return null
  // Rows that a filter leaves out close up: references over them would miss their cells.
  const isWhole = rows.length === area.r2 - area.r1 + 1
  const pinned: Packed['pinned'] = []
  let asValues = 0
  const textOf = (text: string | undefined, i: number, j: number): string => {
    if (!isFormula(text)) return text ?? ''
    const reach = isWhole ? reachOf(text, area) : 'elsewhere'
    const formula = `=${shift(text.slice(1), -area.r1, -area.c1)}`
    if (reach === 'anywhere') return formula
    if (reach === 'in its place') pinned.push([i, j, formula])
    asValues++
    return rawText(values[i]?.[j]) ?? ''
  }
  const styles = new Map<CellStyle, number>()
  const lookOf = (style: CellStyle | undefined): number => {
    if (!style) return 0
    const known = styles.get(style) ?? styles.size + 1
    styles.set(style, known)
    return known
  }
  const packed: Packed = {
    texts: cells.map((row, i) => row.map((cell, j) => textOf(cell?.v, i, j))),
    looks: cells.map(row => row.map(cell => lookOf(cell?.s))),
    styles: [...styles.keys()],
    merges: merges.map(({ r1, c1, r2, c2 }) => ({
      r1: r1 - area.r1,
      r2: r2 - area.r1,
      c1: c1 - area.c1,
      c2: c2 - area.c1,
    })),
    from: { r: area.r1, c: area.c1 },
    pinned,
    asValues,
  }
  return JSON.stringify(packed)
}

/** The cells as a clip of this window, for a place; null for anything else, as any page may have written it. */
export function unpackCells(text: string, to: Place): (Clip & { asValues: number }) | null {
  try {
    const { texts, looks, styles, merges, from, pinned = [], asValues = 0 } = JSON.parse(text) as Packed
    const width = texts[0]?.length ?? 0
    if (width === 0 || texts.length * width > MOST_CELLS) return null
    const isSamePlace = from?.r === to.r && from.c === to.c
    for (const [i, j, formula] of isSamePlace ? pinned : []) {
      const row = texts[i]
      if (row) row[j] = formula
    }
    const cells: Record<string, CellRecord> = {}
    for (const [i, row] of texts.entries())
      for (const [j, v] of row.entries()) {
        const s = styles[(looks[i]?.[j] ?? 0) - 1]
        if (v || s) cells[addr(i, j)] = { ...(v && { v }), ...(s && { s }) }
      }
    const workbook = wholeWorkbook({ active: 0, sheets: [{ name: 'Varaq', cells, merges }] })
    const evaluation = createEvaluation({ workbook: () => workbook })
    const area = { r1: 0, c1: 0, r2: texts.length - 1, c2: width - 1 }
    const { clip } = copyArea(workbook, evaluation, 0, area)
    return { ...clip, asValues: asValues - (isSamePlace ? pinned.length : 0) }
  } catch (problem) {
    console.warn('Cells of another window could not be read', problem)
    return null
  }
}
