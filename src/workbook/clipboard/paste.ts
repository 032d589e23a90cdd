// Pasting: cells of this workbook with their formulas and looks, or texts from elsewhere as if they were typed.
// First ask where the paste goes (`pasteTarget`, `typedTarget`, `specialTarget`), test protection for that
// area, then paste; of a cut whose `cutSource` is there, move the cells.
import { MAXC, MAXR } from '../../formula/addresses'
import { follow } from '../../formula/rewriting/moved-cells'
import { shift, transpose } from '../../formula/rewriting/rewrite'
import { fromTyped } from '../../formula/rewriting/typed-form'
import { encloses, isOneCell, overlap, sameArea, wholeLinesUsed } from '../areas/areas'
import { addMerge } from '../areas/merges'
import { cellAt, type Extent, editCell, forCells, isFormula, replaceCell, shareCell } from '../cells'
import { hasLockedCells } from '../protection/protection'
import { followCells } from '../references/references'
import { createDotGuess, groupedNumber, isCode } from '../values/fields'
import { literal, rawText } from '../values/literal'
import { normalizeInput } from '../values/typed-input'
import { type TypedInput, takeTyped } from '../values/typed-value'
import type { CellArea, CellRecord, SheetModel, Workbook } from '../workbook'
import type { Clip } from './clip'
import type { ForeignCells } from './html-table'
import { copyRules, liftRules } from './rules-along'

/** An area of a size, cut at the edges of the sheet. */
const sized = (r1: number, c1: number, height: number, width: number): CellArea => ({
  r1,
  c1,
  r2: Math.min(r1 + height - 1, MAXR),
  c2: Math.min(c1 + width - 1, MAXC),
})

const heightOf = ({ cells }: Clip): number => cells.length
const widthOf = ({ cells }: Clip): number => cells[0]?.length ?? 0

/**
 * Where a clip goes: over the whole selection when it fits in several times, else once from its first cell.
 * Whole rows and columns are filled as far as the sheet is used.
 */
export function pasteTarget(
  clip: Clip,
  selection: CellArea,
  used: Extent,
  merges: readonly CellArea[] = [],
): CellArea {
  const [height, width] = [heightOf(clip), widthOf(clip)]
  // A merge is one cell to whoever looks at it.
  if (merges.some(merge => sameArea(merge, selection)))
    return sized(selection.r1, selection.c1, height, width)
  const [rows, columns] = [selection.r2 - selection.r1 + 1, selection.c2 - selection.c1 + 1]
  const once = sized(selection.r1, selection.c1, height, width)
  if (rows % height !== 0 || columns % width !== 0) return once
  const part = wholeLinesUsed(selection, used)
  return { ...part, r2: Math.max(part.r2, once.r2), c2: Math.max(part.c2, once.c2) }
}

/** An area that reaches on over rows that a filter hides: nothing is pasted into what one doesn't see. */
export function overHidden(target: CellArea, rows: number, hidden: ReadonlySet<number>): CellArea {
  if (hidden.size === 0 || target.r2 - target.r1 + 1 !== rows) return target
  let r2 = target.r1 - 1
  for (let left = rows; left > 0 && r2 < MAXR; ) if (!hidden.has(++r2)) left--
  return { ...target, r2 }
}

const NONE: ReadonlySet<number> = new Set()

/** Whether the whole clip has room in the target: at the edge of the sheet a part would be lost. */
export function fits(clip: Clip, { r1, c1, r2, c2 }: CellArea, mode?: PasteMode): boolean {
  const size = [heightOf(clip), widthOf(clip)]
  const [height = 0, width = 0] = mode === 'transpose' ? size.reverse() : size
  return r2 - r1 + 1 >= height && c2 - c1 + 1 >= width
}

/** The sheet that a clip comes from, if it is still there. Undo may have put another object in its place. */
export const sheetOf = ({ sheets }: Workbook, { sheet }: Clip): SheetModel | undefined =>
  sheets.find(one => one === sheet) ?? sheets.find(({ name }) => name === sheet.name)

/**
 * The sheet that the cells of a cut stand on, if they can still be moved: it exists, and they are neither changed nor
 * locked. Otherwise the cut is pasted like a copy.
 */
export function cutSource(workbook: Workbook, clip: Clip): SheetModel | null {
  if (!clip.cut) return null
  const sheet = sheetOf(workbook, clip)
  const { c1 } = clip.area
  if (!sheet || hasLockedCells(sheet, clip.area)) return null
  const same = (cell: CellRecord | undefined, r: number, c: number): boolean => {
    const now = cellAt(sheet, r, c)
    return cell === now || JSON.stringify(cell) === JSON.stringify(now)
  }
  return clip.cells.every((row, i) => row.every((cell, j) => same(cell, clip.rows[i] ?? 0, c1 + j)))
    ? sheet
    : null
}

/** Pastes a clip as a copy: the relative references of its formulas move along. */
export function pasteClip(sheet: SheetModel, target: CellArea, clip: Clip, hidden = NONE): void {
  openMerges(sheet, target, clipText(clip))
  const paste = (r: number, c: number, i: number, j: number) => {
    const cell = clip.cells[i]?.[j]
    if (cell && !isFormula(cell.v)) shareCell(sheet, r, c, cell)
    else {
      const v = moved(cell?.v, r - (clip.rows[i] ?? r), c - clip.area.c1 - j)
      replaceCell(sheet, r, c, { ...cell, v })
    }
  }
  eachTarget(target, clip, paste, hidden)
  if (hidden.size === 0) pasteMerges(sheet, target, clip)
}

/** The clip in pieces that move as blocks, each with its first row in the target: hidden rows lie between them. */
function blocksOf(clip: Clip, { r1 }: CellArea, hidden: ReadonlySet<number>): { block: Clip; r: number }[] {
  const starts: { i: number; r: number }[] = []
  let r = r1 - 1
  for (const [i, row] of clip.rows.entries()) {
    const before = r
    while (hidden.has(++r));
    if (i === 0 || r !== before + 1 || row !== (clip.rows[i - 1] ?? 0) + 1) starts.push({ i, r })
  }
  if (starts.length === 1) return [{ block: clip, r: starts[0]?.r ?? r1 }]
  return starts.map(({ i, r }, n) => {
    const rows = clip.rows.slice(i, starts[n + 1]?.i)
    const area = { ...clip.area, r1: rows[0] ?? 0, r2: rows.at(-1) ?? 0 }
    const cells = clip.cells.slice(i, i + rows.length)
    const merges = clip.sheet.merges.filter(merge => encloses(area, merge))
    return { block: { ...clip, area, selected: area, rows, cells, merges }, r }
  })
}

/** Whether moving a cut would write over cells that are still to be moved. */
export const meetsItself = (clip: Clip, target: CellArea): boolean =>
  clip.rows.length <= clip.area.r2 - clip.area.r1 && overlap(clip.area, target)

/**
 * Moves the cells of a cut from their `source` to the target. No value changes by it: whatever refers to the cells
 * follows them, and their own formulas go on to mean what they meant. Hidden rows are left out on both sides.
 */
export function moveClip(
  workbook: Workbook,
  source: SheetModel,
  sheet: SheetModel,
  target: CellArea,
  clip: Clip,
  hidden = NONE,
): void {
  for (const { block, r } of blocksOf(clip, target, hidden)) {
    const r2 = r + block.rows.length - 1
    moveBlock(workbook, source, sheet, { ...target, r1: r, r2 }, block)
  }
}

function moveBlock(
  workbook: Workbook,
  source: SheetModel,
  sheet: SheetModel,
  target: CellArea,
  clip: Clip,
): void {
  const { area, cells, selected } = clip
  const { r1, c1 } = target
  const block = { from: { ...selected, sheet: source.name }, to: { sheet: sheet.name, r: r1, c: c1 } }
  const putRules = liftRules(source, sheet, block)
  forCells(source, area, (_, r, c) => replaceCell(source, r, c, undefined))
  source.merges = source.merges.filter(merge => !encloses(area, merge))
  followCells(workbook, block)
  openMerges(sheet, target, clipText(clip))
  eachTarget(target, clip, (r, c, i, j) => {
    const cell = cells[i]?.[j]
    const v = isFormula(cell?.v) ? `=${follow(cell.v.slice(1), block, source.name, sheet.name)}` : cell?.v
    replaceCell(sheet, r, c, { ...cell, v })
  })
  pasteMerges(sheet, target, clip)
  putRules()
}

/** Gives pasted cells the colours and choices of those that were copied, as far as their sheet is still there. */
export function pasteRules(
  workbook: Workbook,
  sheet: SheetModel,
  target: CellArea,
  clip: Clip,
  hidden = NONE,
): void {
  const source = sheetOf(workbook, clip)
  if (!source?.cf && !source?.dv) return
  if (hidden.size === 0 && clip.rows.length === clip.area.r2 - clip.area.r1 + 1)
    copyRules(source, clip.area, sheet, target)
  else
    for (const { block, r } of blocksOf(clip, target, hidden))
      copyRules(source, block.area, sheet, { ...target, r1: r, r2: r + block.rows.length - 1 })
}

/**
 * Several cells need the places that a merge covers: nothing may be written where nobody sees it. A merge that reaches
 * beyond the target stays when nothing comes there, as over a column that is pasted under a title.
 */
function openMerges(
  sheet: SheetModel,
  target: CellArea,
  textAt: (down: number, right: number) => string | undefined,
): void {
  if (isOneCell(target)) return
  const { r1, c1, r2, c2 } = target
  sheet.merges = sheet.merges.filter(merge => {
    if (!overlap(merge, target)) return true
    if (encloses(target, merge)) return false
    for (let r = Math.max(r1, merge.r1); r <= Math.min(r2, merge.r2); r++)
      for (let c = Math.max(c1, merge.c1); c <= Math.min(c2, merge.c2); c++)
        if ((r !== merge.r1 || c !== merge.c1) && textAt(r - r1, c - c1)) return false
    return true
  })
}

const clipText = (clip: Clip) => (down: number, right: number) =>
  clip.cells[down % heightOf(clip)]?.[right % widthOf(clip)]?.v

const pasteMerges = (sheet: SheetModel, target: CellArea, { area, merges }: Clip): void =>
  addMerges(sheet, merges, target.r1 - area.r1, target.c1 - area.c1)

function addMerges(sheet: SheetModel, merges: readonly CellArea[], down: number, right: number): void {
  for (const { r1, c1, r2, c2 } of merges) {
    const merge = { r1: r1 + down, c1: c1 + right, r2: r2 + down, c2: c2 + right }
    if (merge.r2 <= MAXR && merge.c2 <= MAXC) addMerge(sheet, merge)
  }
}

/** Visits the target's cells with the place in the clip that each takes. */
function eachTarget(
  { r1, c1, r2, c2 }: CellArea,
  clip: Clip,
  visit: (r: number, c: number, i: number, j: number) => void,
  hidden = NONE,
): void {
  const [height, width] = [heightOf(clip), widthOf(clip)]
  let i = 0
  for (let r = r1; r <= r2; r++) {
    if (hidden.has(r)) continue
    for (let c = c1; c <= c2; c++) visit(r, c, i % height, (c - c1) % width)
    i++
  }
}

const moved = (text: string | undefined, down: number, right: number): string | undefined =>
  isFormula(text) ? `=${shift(text.slice(1), down, right)}` : text

export type PasteMode = 'values' | 'formats' | 'formulas' | 'transpose'

export const specialTarget = (clip: Clip, { r1, c1 }: CellArea, mode: PasteMode): CellArea =>
  mode === 'transpose'
    ? sized(r1, c1, widthOf(clip), heightOf(clip))
    : sized(r1, c1, heightOf(clip), widthOf(clip))

/** Pastes only one side of the cells, or rows as columns. */
export function pasteSpecial(
  sheet: SheetModel,
  target: CellArea,
  clip: Clip,
  mode: PasteMode,
  hidden = NONE,
): void {
  const turned = (down: number, right: number) => clipText(clip)(right, down)
  if (mode !== 'formats') openMerges(sheet, target, mode === 'transpose' ? turned : clipText(clip))
  let down = -1
  for (let r = target.r1; r <= target.r2; r++) {
    if (hidden.has(r)) continue
    down++
    for (let c = target.c1; c <= target.c2; c++) {
      const right = c - target.c1
      const [i, j] = mode === 'transpose' ? [right, down] : [down, right]
      const source = clip.cells[i]?.[j]
      const [fromR, fromC] = [clip.rows[i] ?? r, clip.area.c1 + j]
      editCell(sheet, r, c, cell => {
        if (mode === 'values') {
          const value = clip.values[i]?.[j]
          cell.v = rawText(value)
          if (typeof value === 'number') takeNumberFormat(cell, source)
        } else if (mode === 'formats') cell.s = source?.s
        else if (mode === 'formulas') cell.v = moved(source?.v, r - fromR, c - fromC)
        else {
          const text = source?.v
          cell.v = isFormula(text) ? `=${transpose(text.slice(1), fromR, fromC, r, c)}` : text
          cell.s = source?.s
          delete cell.n
        }
      })
    }
  }
}

/** A number keeps how it reads: as a date, a percentage, an amount. */
function takeNumberFormat(cell: CellRecord, source: CellRecord | undefined): void {
  if (!source?.s?.nf && !source?.s?.fmt) return
  const { nf: _nf, fmt: _fmt, dec: _dec, th: _th, cur: _cur, ...look } = cell.s ?? {}
  const { nf, fmt, dec, th, cur } = source.s
  cell.s = {
    ...look,
    ...(nf && { nf }),
    ...(fmt && { fmt }),
    ...(dec !== undefined && { dec }),
    ...(th && { th }),
    ...(cur && { cur }),
  }
}

/** Where cells from elsewhere go. */
export const typedTarget = ({ rows }: ForeignCells, r: number, c: number): CellArea =>
  sized(
    r,
    c,
    rows.length,
    rows.reduce((widest, row) => Math.max(widest, row.length), 1),
  )

/** Texts without any look, as cells from elsewhere. */
export const plainCells = (rows: readonly (readonly string[])[]): ForeignCells => ({
  rows: rows.map(row => row.map(text => ({ text }))),
  merges: [],
})

/** Writes texts as if each were typed into its cell. A formula that can't be read is kept as it came. */
export function pasteTyped(
  sheet: SheetModel,
  target: CellArea,
  { rows, merges }: ForeignCells,
  hidden = NONE,
): void {
  const { r1, c1, r2, c2 } = target
  openMerges(sheet, target, (down, right) => rows[down]?.[right]?.text)
  // The numbers that come together tell how their thousands are grouped, as those of a file do.
  const guess = createDotGuess()
  for (const row of rows) for (const { text } of row) guess.see(text)
  const dot = guess.dot()
  let r = r1 - 1
  for (const row of rows) {
    r++
    while (hidden.has(r)) r++
    if (r > r2) break
    for (const [j, { text, style }] of row.slice(0, c2 - c1 + 1).entries())
      editCell(sheet, r, c1 + j, cell => {
        if (style) cell.s = { ...cell.s, ...style }
        takeTyped(cell, groupedNumber(text, dot) ?? readField(text, cell))
        // Numbers stand at the right anyway; what is typed there later needn't.
        if (style?.al === 'right' && typeof literal(cell.v) === 'number') {
          const { al: _, ...look } = cell.s ?? {}
          cell.s = look
        }
      })
  }
  if (hidden.size === 0) addMerges(sheet, merges, r1, c1)
}

function readField(text: string, cell: CellRecord): TypedInput {
  if (isCode(text)) return { v: `'${text}` }
  try {
    return isFormula(text) ? { v: `=${fromTyped(text.slice(1))}` } : normalizeInput(text, cell.s)
  } catch {
    // The parser's reason has nobody to tell: the cell itself shows that the formula is wrong.
    return { v: text }
  }
}
