// A pivot table as cells: labels, and formulas that go on following the source. Only the labels are fixed when it is
// built.
import { colName, MAXR, parseAddr, sheetPrefix } from '../../formula/addresses'
import { comparable } from '../../formula/compare'
import { parseValue, round15 } from '../../formula/numbers'
import type { Scalar } from '../../formula/values'
import { _t } from '../../shell/texts/translate'
import { areaText, overlap } from '../areas/areas'
import { cellAt, replaceCell } from '../cells'
import { withCharts } from '../charts/chart-places'
import type { Evaluation } from '../evaluation/evaluation'
import { inOrder } from '../order/sorting'
import { isTotalRow } from '../order/totals'
import type { PivotDefinition } from '../tool-records'
import { display, fmtKind } from '../values/display'
import { literal } from '../values/literal'
import { shownText } from '../values/shown-text'
import { differ, HOURS, showsDuration, unitOf } from '../values/units'
import type { CellArea, CellRecord, CellStyle, SheetModel, Workbook } from '../workbook'
import {
  type PivotFunction,
  type PivotSource,
  pivotFormula,
  readsAsCondition,
  sourceOf,
  type TablePlace,
} from './formulas'

/** What the functions are called, in the order of menus. */
export const pivotFunctions = (): readonly (readonly [PivotFunction, string])[] => [
  ['SUM', _t('Yigʻindi')],
  ['COUNT', _t('Soni##pivot')],
  ['AVERAGE', _t('Oʻrtacha##pivot')],
  ['MAX', _t('Eng katta##pivot')],
  ['MIN', _t('Eng kichik##pivot')],
]

export type Built =
  | { table: CellArea }
  /** Others have something there: nothing was changed. */
  | { taken: CellArea }

const LINES: CellStyle = { bd: { t: 1, r: 1, b: 1, l: 1 } }
const HEADER: CellStyle = { b: true, bg: '#dde8f2', ...LINES }
const TOTAL: CellStyle = { b: true, bg: '#eef3f8', ...LINES }
const LABEL: CellStyle = { b: true, ...LINES }

const NARROW = 120
const WIDE = 140

/** Null when the source isn't there any more. The output of the last time is replaced, and nothing else. */
export function buildPivot(
  workbook: Workbook,
  evaluation: Evaluation,
  pivot: PivotDefinition,
  sheet: SheetModel,
): Built | null {
  const before = sourceOf(workbook, evaluation, pivot)
  const at = parseAddr(pivot.at ?? 'A1')
  if (!before || !at) return null
  const source = pivot.grows ? withNewRows(before, pivot.row, evaluation) : before
  const cells = layout(workbook, evaluation, pivot, source, at)
  const size = { h: cells.length, w: cells[0]?.length ?? 0 }
  const own = ownCells(pivot, before, sheet, { ...at, ...(pivot.size ?? { h: 0, w: 0 }) })
  const taken = firstForeign(sheet, { ...at, ...size }, own)
  if (taken) return { taken }

  for (const [r, c] of own.values()) replaceCell(sheet, r, c, noteOf(sheet, r, c))
  for (const [i, row] of cells.entries())
    for (const [j, cell] of row.entries())
      replaceCell(sheet, at.r + i, at.c + j, { ...cell, ...noteOf(sheet, at.r + i, at.c + j) })
  pivot.size = size
  pivot.src = sheetPrefix(source.name) + areaText(source.area)
  if ((sheet.colW[at.c] ?? 0) < NARROW)
    withCharts(sheet, () => {
      sheet.colW[at.c] = WIDE
    })()
  return { table: { r1: at.r, c1: at.c, r2: at.r + size.h - 1, c2: at.c + size.w - 1 } }
}

/** Whether building a table anew would give other labels or count other rows. */
export function isOutdated(
  workbook: Workbook,
  evaluation: Evaluation,
  pivot: PivotDefinition,
  sheet: SheetModel,
): boolean {
  const before = sourceOf(workbook, evaluation, pivot)
  const at = parseAddr(pivot.at ?? 'A1')
  if (!before || !at || !pivot.size) return false
  const source = pivot.grows ? withNewRows(before, pivot.row, evaluation) : before
  const cells = layout(workbook, evaluation, pivot, source, at)
  return (
    cells.length !== pivot.size.h ||
    cells.some((row, i) => row.some(({ v }, j) => v !== cellAt(sheet, at.r + i, at.c + j)?.v))
  )
}

/** The source with the rows that were added under it since; a total ends it. */
function withNewRows(source: PivotSource, field: number, evaluation: Evaluation): PivotSource {
  const { si, area } = source
  const valueAt = (r: number, c: number) => evaluation.value(si, r, c)
  let { r2 } = area
  const isData = (r: number) => (valueAt(r, area.c1 + field) ?? '') !== '' && !isTotalRow(area, r, valueAt)
  while (r2 < MAXR && isData(r2 + 1)) r2++
  return { ...source, area: { ...area, r2 } }
}

/** A note on a cell is the reader's. */
function noteOf(sheet: SheetModel, r: number, c: number): CellRecord | undefined {
  const note = cellAt(sheet, r, c)?.n
  return note && { n: note }
}

interface Key {
  value: Scalar
  /** The raw text of its label. */
  v: string
}

function layout(
  { sheets }: Workbook,
  evaluation: Evaluation,
  pivot: PivotDefinition,
  source: PivotSource,
  at: { r: number; c: number },
): CellRecord[][] {
  const { si, area } = source
  const from = sheets[si]
  const valueAt = (r: number, c: number) => evaluation.value(si, r, c)
  const nameOf = (offset: number): string =>
    (from && shownText(from, valueAt, area.r1, area.c1 + offset)) || colName(area.c1 + offset)
  /** The look of a field's first cell that holds anything. */
  const lookOf = (offset: number): CellStyle => {
    for (let r = area.r1 + 1; from && r <= area.r2; r++) {
      const cell = cellAt(from, r, area.c1 + offset)
      if (cell?.v) return cell.s ?? {}
    }
    return {}
  }
  /** Whether a field holds amounts of more than one kind. */
  const hasUnits = (offset: number): boolean => {
    let unit = ''
    for (let r = area.r1 + 1; from && r <= area.r2; r++) {
      const cell = cellAt(from, r, area.c1 + offset)
      const own = cell?.v ? unitOf(cell.s) : ''
      if (differ(unit, own)) return true
      unit ||= own
    }
    return false
  }
  const keysOf = (offset: number): Key[] => {
    const keys = new Map<unknown, Key>()
    for (let r = area.r1 + 1; r <= area.r2; r++) {
      const value = valueAt(r, area.c1 + offset)
      if (value === null || value === undefined || value === '' || typeof value === 'object') continue
      const same = conditionOf(value)
      if (!keys.has(same)) keys.set(same, { value, v: rawOf(value) })
    }
    return inOrder(keys.values(), ({ value }) => value)
  }

  const hasColumns = typeof pivot.col === 'number'
  const rows = keysOf(pivot.row)
  const columns = hasColumns ? keysOf(pivot.col ?? 0) : []
  const table: TablePlace = { ...at, h: rows.length + 2, w: hasColumns ? columns.length + 2 : 2 }
  const isLiteral = (r: number, c: number): boolean =>
    readsAsCondition((c === at.c ? rows[r - at.r - 1] : columns[c - at.c - 1])?.value)
  const formula = (i: number, j: number): string => pivotFormula(pivot, source, table, i, j, isLiteral)

  const { b: _b, bg: _bg, ...plain } = lookOf(pivot.val)
  const value: CellStyle = { ...resultLook(plain), ...LINES }
  /** Sums of hours go on past midnight, and amounts of different money have no name in common. */
  function resultLook(look: CellStyle): CellStyle {
    const fn = pivot.fn ?? 'SUM'
    if (fn === 'COUNT' || hasUnits(pivot.val)) return withoutFormat(look)
    const isHours = fn === 'SUM' && fmtKind(look) === 'time' && !showsDuration(look)
    return isHours ? { ...withoutFormat(look), nf: HOURS } : look
  }
  const number = (offset: number): CellStyle => formatOf(lookOf(offset))

  const fn = pivotFunctions().find(([name]) => name === (pivot.fn ?? 'SUM'))?.[1] ?? ''
  const total = _t('Jami')
  const head: CellRecord[] = [
    { v: `'${nameOf(pivot.row)}`, s: HEADER },
    ...(hasColumns
      ? [
          ...columns.map(({ v }) => ({ v, s: { ...number(pivot.col ?? 0), ...HEADER } })),
          { v: `'${total}`, s: HEADER },
        ]
      : [{ v: `'${fn}: ${nameOf(pivot.val)}`, s: HEADER }]),
  ]
  const across = Array.from({ length: table.w - 1 }, (_, j) => j + 1)
  const last = table.h - 1
  return [
    head,
    ...rows.map(({ v }, i) => [
      { v, s: { ...number(pivot.row), ...LABEL } },
      ...across.map(j => ({
        v: formula(i + 1, j),
        s: hasColumns && j === table.w - 1 ? { ...value, b: true as const } : value,
      })),
    ]),
    [{ v: `'${total}`, s: TOTAL }, ...across.map(j => ({ v: formula(last, j), s: { ...value, ...TOTAL } }))],
  ]
}

/**
 * What the formulas of the table can't tell apart is one key: a code is the same as a text and as a number, and a computed
 * 0.3 the same as a typed one.
 */
function conditionOf(value: Scalar): Scalar {
  if (typeof value === 'number') return round15(value)
  if (typeof value !== 'string') return value
  const number = value.replace(/\D/g, '').length > EXACT_DIGITS ? null : parseValue(value)
  return number ?? comparable(value)
}

const EXACT_DIGITS = 15

const rawOf = (value: Scalar): string =>
  typeof value === 'string' ? `'${value}` : typeof value === 'boolean' ? display(value).text : String(value)

const withoutFormat = ({
  nf: _nf,
  fmt: _fmt,
  cur: _cur,
  dec: _dec,
  th: _th,
  ...style
}: CellStyle): CellStyle => style

const formatOf = ({ nf, fmt, cur, dec, th }: CellStyle): CellStyle => ({
  ...(nf && { nf }),
  ...(fmt && { fmt }),
  ...(cur && { cur }),
  ...(dec !== undefined && { dec }),
  ...(th && { th }),
})

/**
 * The cells of the last output that are still the table's: formulas as it writes them, and the labels beside them. What
 * people have put among them since isn't.
 */
function ownCells(
  pivot: PivotDefinition,
  source: PivotSource,
  sheet: SheetModel,
  table: TablePlace,
): Map<string, readonly [r: number, c: number]> {
  const own = new Map<string, readonly [number, number]>()
  const add = (i: number, j: number) => own.set(`${i}:${j}`, [table.r + i, table.c + j])
  const textAt = (r: number, c: number) => cellAt(sheet, r, c)?.v ?? ''
  const isLiteral = (r: number, c: number) => readsAsCondition(literal(textAt(r, c)))
  for (let i = 1; i < table.h; i++)
    for (let j = 1; j < table.w; j++) {
      const text = textAt(table.r + i, table.c + j)
      if (!text || text !== pivotFormula(pivot, source, table, i, j, isLiteral)) continue
      add(i, j)
      add(0, j)
      add(i, 0)
      add(0, 0)
    }
  return new Map([...own].map(([, [r, c]]) => [`${r}:${c}`, [r, c]]))
}

function firstForeign(
  sheet: SheetModel,
  { r, c, h, w }: TablePlace,
  own: ReadonlyMap<string, unknown>,
): CellArea | null {
  const area = { r1: r, c1: c, r2: r + h - 1, c2: c + w - 1 }
  const merge = sheet.merges.find(one => overlap(one, area))
  if (merge) return merge
  for (let i = area.r1; i <= area.r2; i++)
    for (let j = area.c1; j <= area.c2; j++)
      if (cellAt(sheet, i, j)?.v && !own.has(`${i}:${j}`)) return { r1: i, c1: j, r2: i, c2: j }
  return null
}
