// Rows and columns that come or go. Everything that counts them by number moves along here; formulas and ranges
// follow through the walk over all references.
import { MAXC, MAXR } from '../../formula/addresses'
import { adjustTo } from '../../formula/rewriting/adjust'
import { adjustPlain } from '../../formula/rewriting/adjust-plain'
import { type Axis, type LineMove, linesDeleted, linesShifted } from '../../formula/rewriting/lines'
import { refsIn } from '../../formula/rewriting/names'
import { shift } from '../../formula/rewriting/rewrite'
import { isOneCell } from '../areas/areas'
import { cellAt, everyCell, forCells, isFormula, replaceCell, usedExtent } from '../cells'
import { holdCharts } from '../charts/chart-places'
import { moveObject } from '../luggage/move-luggage'
import { moveRecords } from '../moving-cells'
import type { CellArea, CellRecord, LineLook, SheetModel, Workbook } from '../workbook'
import { changeReferences, followCells, movedLink } from './references'

export type { Axis }

/** Where a line stands afterwards; null when it is gone. */
type Move = (line: number) => number | null

/** Inserted lines belong to the frozen ones above them, unless nothing would be left to scroll. */
const MOST_FROZEN = 50

const moveOf =
  (axis: Axis, lines: LineMove): Move =>
  line => {
    const place = lines(line)
    return place < 0 || place > (axis === 'row' ? MAXR : MAXC) ? null : place
  }

/** False when values or notes would be pushed off the sheet. */
export function canInsert(sheet: SheetModel, axis: Axis, at: number, n: number): boolean {
  const move = moveOf(axis, linesShifted(at, n))
  const used = usedExtent(sheet)
  if (move((axis === 'row' ? used.rows : used.cols) - 1) !== null) return true
  let fits = true
  everyCell(sheet, ({ v, n }, r, c) => {
    if ((v || n) && move(axis === 'row' ? r : c) === null) fits = false
  })
  return fits
}

/** Inserts n rows or columns before the index `at` of a sheet, or deletes -n from there on. */
export const shiftAxis = (workbook: Workbook, sheet: SheetModel, axis: Axis, at: number, n: number): void =>
  changeLines(workbook, sheet, axis, linesShifted(at, n), n > 0 ? { at, n } : undefined)

/** Deletes several runs of rows or columns, given in order. */
export const deleteLines = (
  workbook: Workbook,
  sheet: SheetModel,
  axis: Axis,
  runs: readonly (readonly [first: number, last: number])[],
): void => changeLines(workbook, sheet, axis, linesDeleted(runs))

interface Inserted {
  at: number
  n: number
}

function changeLines(
  workbook: Workbook,
  sheet: SheetModel,
  axis: Axis,
  lines: LineMove,
  inserted?: Inserted,
): void {
  const move = moveOf(axis, lines)
  const placeCharts = holdCharts(sheet)
  movePivotFields(workbook, sheet, axis, move)
  if (!inserted) moveRuleAnchors(sheet, axis, move)
  const looks = inserted ? looksBefore(sheet, axis, inserted.at) : []
  // Formulas may be changed later, when the sheet has another name.
  const { name } = sheet
  const change = (formula: string, home: string): string =>
    // Most formulas stand on other sheets and name none.
    home !== name && !formula.includes('!') ? formula : adjustTo(formula, home, name, axis, lines)
  if (!inserted) keepMergedTexts(workbook, sheet, axis, move)
  changeReferences(workbook, change, { cellsOf: sheet })
  moveRecords(sheet, axis, move, cell => {
    const text = cell.v
    const v = isFormula(text) ? (adjustPlain(text, axis, lines) ?? `=${change(text.slice(1), name)}`) : text
    const r = cell.r && movedLink(cell, text => change(text, name))
    if (v === text && r === cell.r) return cell
    const moved = { ...cell, v }
    if (r) moved.r = r
    return moved
  })
  const [sizes, frozen, styles] =
    axis === 'row' ? (['rowH', 'freezeR', 'rowS'] as const) : (['colW', 'freezeC', 'colS'] as const)
  sheet[sizes] = movedKeys(sheet[sizes], move)
  const own = axis === 'row' ? 'fittedH' : 'grownW'
  if (sheet[own]) sheet[own] = movedKeys(sheet[own], move)
  const dressed = sheet[styles]?.flatMap(look => movedLook(look, axis, move, inserted))
  if (dressed?.length) sheet[styles] = dressed
  else delete sheet[styles]
  if (inserted) for (let i = 0; i < inserted.n; i++) dressLine(sheet, axis, inserted.at + i, looks)
  for (const marks of axis === 'row'
    ? (['hidR', 'groupR', 'breakR', 'freshR'] as const)
    : (['hidC', 'groupC', 'breakC'] as const)) {
    const left = movedKeys<number | true>(sheet[marks] ?? {}, move)
    if (Object.keys(left).length > 0) Object.assign(sheet, { [marks]: left })
    else delete sheet[marks]
  }
  if (inserted) joinGroup(sheet, axis, inserted)
  for (const object of sheet.luggage?.objects ?? []) moveObject(object, axis === 'row' ? 'r' : 'c', lines)
  sheet.merges = sheet.merges.flatMap(merge => movedArea(merge, axis, move) ?? [])
  moveFilter(sheet, axis, move)
  placeCharts(point => {
    const key = axis === 'row' ? 'r' : 'c'
    const line = lines(point[key])
    return { ...point, [key]: line < 0 ? ~line : line }
  })
  const before = sheet[frozen]
  const place = lines(before)
  if (!inserted) sheet[frozen] = place < 0 ? ~place : place
  else if (inserted.at < before && before + inserted.n <= MOST_FROZEN) sheet[frozen] += inserted.n
}

/** The looks of the cells in the line before a place, each with its place in that line. */
function looksBefore(sheet: SheetModel, axis: Axis, at: number): [number, CellRecord][] {
  const looks: [number, CellRecord][] = []
  const area =
    axis === 'row' ? { r1: at - 1, c1: 0, r2: at - 1, c2: MAXC } : { r1: 0, c1: at - 1, r2: MAXR, c2: at - 1 }
  if (at > 0) forCells(sheet, area, ({ s }, r, c) => looks.push([axis === 'row' ? c : r, s ? { s } : {}]))
  return looks
}

/** A new line looks like the one before it. */
function dressLine(
  sheet: SheetModel,
  axis: Axis,
  line: number,
  looks: readonly (readonly [number, CellRecord])[],
): void {
  for (const [place, look] of looks)
    if (axis === 'row') replaceCell(sheet, line, place, look)
    else replaceCell(sheet, place, line, look)
  for (const sizes of axis === 'row' ? [sheet.rowH, sheet.fittedH] : [sheet.colW, sheet.grownW]) {
    const size = sizes?.[line - 1]
    if (sizes && size) sizes[line] = size
  }
}

/** New lines inside of a group belong to it. */
function joinGroup(sheet: SheetModel, axis: Axis, { at, n }: Inserted): void {
  const groups = axis === 'row' ? sheet.groupR : sheet.groupC
  const level = Math.min(...[at - 1, at + n].map(line => groups?.[line] ?? 0))
  if (groups && level > 0) for (let i = 0; i < n; i++) groups[at + i] = level
}

function movedLook(look: LineLook, axis: Axis, move: Move, inserted?: Inserted): LineLook[] {
  const end = axis === 'row' ? MAXR : MAXC
  if (look.first === 0 && look.last === end) return [look]
  const span = movedSpan(look.first, look.last, move)
  if (!span) return []
  const [first, last] = span
  const grows = look.last + 1 === inserted?.at
  return [{ ...look, first, last: grows ? Math.min(last + inserted.n, end) : last }]
}

function movedKeys<T>(map: Record<string, T>, move: Move): Record<string, T> {
  const moved: Record<string, T> = {}
  for (const [key, value] of Object.entries(map)) {
    const line = move(Number(key))
    if (line !== null && value !== false) moved[line] = value
  }
  return moved
}

/** A span whose end is gone ends beside the gap; null when nothing is left of it. */
function movedSpan(first: number, last: number, move: Move): [number, number] | null {
  const start = firstLeft(first, last, move)
  if (start === null) return null
  let end = last
  while (move(end) === null) end--
  return [move(start) ?? 0, move(end) ?? 0]
}

function firstLeft(first: number, last: number, move: Move): number | null {
  let line = first
  while (line <= last && move(line) === null) line++
  return line > last ? null : line
}

function movedArea(area: CellArea, axis: Axis, move: Move): CellArea | null {
  const rows = axis === 'row' ? movedSpan(area.r1, area.r2, move) : [area.r1, area.r2]
  const cols = axis === 'col' ? movedSpan(area.c1, area.c2, move) : [area.c1, area.c2]
  if (!rows || !cols) return null
  const moved = { r1: rows[0] ?? 0, c1: cols[0] ?? 0, r2: rows[1] ?? 0, c2: cols[1] ?? 0 }
  return isOneCell(moved) ? null : moved
}

/** Each merged cell that formulas follow costs a look through all of them. */
const MOST_FOLLOWED = 50

/**
 * What a merged cell holds stands in its first one: when that goes, the first one that stays takes it over, and formulas
 * that name it go on to do so.
 */
function keepMergedTexts(workbook: Workbook, sheet: SheetModel, axis: Axis, move: Move): void {
  let followed = 0
  for (const { r1, c1, r2, c2 } of sheet.merges) {
    const [first, last] = axis === 'row' ? [r1, r2] : [c1, c2]
    const line = firstLeft(first, last, move)
    const cell = cellAt(sheet, r1, c1)
    if (line === null || line === first || !cell?.v) continue
    const to = axis === 'row' ? { r: line, c: c1 } : { r: r1, c: line }
    replaceCell(sheet, to.r, to.c, cell)
    if (followed++ >= MOST_FOLLOWED) continue
    const block = {
      from: { sheet: sheet.name, r1, c1, r2: r1, c2: c1 },
      to: { sheet: sheet.name, ...to },
    }
    followCells(workbook, block)
  }
}

function moveFilter(sheet: SheetModel, axis: Axis, move: Move): void {
  const { filter } = sheet
  if (!filter) return
  if (axis === 'row') {
    const before = filter.r
    const header = move(before)
    if (header === null) sheet.filter = null
    else filter.r = header
    if (filter.judged) filter.judged = { ...filter.judged, rows: movedKeys(filter.judged.rows, move) }
    if (filter.left) filter.left = movedKeys(filter.left, move)
    if (filter.last !== undefined) filter.last = movedSpan(before, filter.last, move)?.[1] ?? filter.r
    return
  }
  const span = movedSpan(filter.c1, filter.c2, move)
  if (!span) {
    sheet.filter = null
    return
  }
  const before = filter.c1
  ;[filter.c1, filter.c2] = span
  filter.ex = movedKeys(filter.ex, move)
  if (filter.cond) filter.cond = movedKeys(filter.cond, move)
  if (filter.noButton) filter.noButton = movedKeys(filter.noButton, move)
  if (filter.judged) filter.judged = { ...filter.judged, columns: movedKeys(filter.judged.columns, move) }
  filter._x = filter._x?.flatMap(column => {
    const moved = move(before + column.id)
    return moved === null ? [] : { ...column, id: moved - filter.c1 }
  })
}

/** Writes the formulas of a rule whose first cell goes for the first one that stays. */
function moveRuleAnchors(sheet: SheetModel, axis: Axis, move: Move): void {
  for (const rule of [...(sheet.cf ?? []), ...(sheet.dv ?? [])]) {
    const ranges = rule.sqref.split(/[\s,]+/).flatMap(refsIn)
    const anchor = ranges[0]
    const left = ranges.flatMap(({ r1, c1, r2, c2 }) => {
      const line = firstLeft(axis === 'row' ? r1 : c1, axis === 'row' ? r2 : c2, move)
      return line === null ? [] : axis === 'row' ? { r: line, c: c1 } : { r: r1, c: line }
    })[0]
    if (!anchor || !left || (left.r === anchor.r1 && left.c === anchor.c1)) continue
    const moved = (text: string): string => shift(text, left.r - anchor.r1, left.c - anchor.c1)
    if ('f' in rule && rule.f) rule.f = rule.f.map(moved)
    if ('f1' in rule && rule.f1) rule.f1 = moved(rule.f1)
    if ('f2' in rule && rule.f2) rule.f2 = moved(rule.f2)
  }
}

/** A pivot table counts its fields from the first column of its source. Without a field it has no source. */
function movePivotFields({ sheets }: Workbook, { name }: SheetModel, axis: Axis, move: Move): void {
  if (axis === 'row') return
  for (const pivot of sheets.flatMap(sheet => sheet.pivots ?? [])) {
    const source = refsIn(pivot.src)[0]
    const span = source && movedSpan(source.c1, source.c2, move)
    if (!span || source.sheet?.toLowerCase() !== name.toLowerCase()) continue
    for (const field of ['row', 'col', 'val'] as const) {
      const offset = pivot[field]
      if (typeof offset !== 'number') continue
      const column = move(source.c1 + offset)
      if (column === null) pivot.src = '#REF!'
      else pivot[field] = column - span[0]
    }
    pivot.only = pivot.only?.flatMap(([offset, condition]) => {
      const column = move(source.c1 + offset)
      return column === null ? [] : [[column - span[0], condition] as const]
    })
  }
}
