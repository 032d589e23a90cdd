// The labels, formulas and looks of a pivot table, row by row.
import { comparable } from '../../formula/compare'
import { parseValue, round15 } from '../../formula/numbers'
import type { Scalar } from '../../formula/values'
import { _t } from '../../shell/texts/translate'
import { cellAt } from '../cells'
import type { Evaluation } from '../evaluation/evaluation'
import { inOrder } from '../order/sorting'
import { rowsIn } from '../tables/contents'
import type { PivotDefinition } from '../tool-records'
import { display, fmtKind } from '../values/display'
import { differ, HOURS, showsDuration, unitOf } from '../values/units'
import type { CellRecord, CellStyle, Workbook } from '../workbook'
import { kindOfLabel, type LabelKind, type PivotFunction, pivotFormula, type TablePlace } from './formulas'
import type { Records } from './records'

/** What the functions are called, in the order of menus. */
export const pivotFunctions = (): readonly (readonly [PivotFunction, string])[] => [
  ['SUM', _t('Yigʻindi')],
  ['COUNT', _t('Soni##pivot')],
  ['AVERAGE', _t('Oʻrtacha##pivot')],
  ['MAX', _t('Eng katta##pivot')],
  ['MIN', _t('Eng kichik##pivot')],
]

const LINES: CellStyle = { bd: { t: 1, r: 1, b: 1, l: 1 } }
const HEADER: CellStyle = { b: true, bg: '#dde8f2', ...LINES }
const TOTAL: CellStyle = { b: true, bg: '#eef3f8', ...LINES }
const LABEL: CellStyle = { b: true, ...LINES }

export interface Key {
  value: Scalar
  /** The raw text of its label. */
  v: string
  kind: LabelKind
}

export interface Layout {
  /**
   * Row by row from the table's first cell: the header, one row for each key, then the totals.
   * `buildPivot` takes the table's size from this array.
   */
  cells: CellRecord[][]
  /** Without header and totals. */
  rows: readonly Key[]
  /**
   * Empty when the pivot has no column field; the table is then two columns wide.
   */
  columns: readonly Key[]
}

/**
 * Collects the distinct labels of the row and column fields first, because they fix the table's
 * size, and every formula depends on that size to know whether it stands in a totals row or
 * column. Nothing is written to the sheet, so `isOutdated` can call this just to compare.
 */
export function layout(
  { sheets }: Workbook,
  evaluation: Evaluation,
  definition: PivotDefinition,
  { source, rows: records, nameOf, only }: Records,
  at: { r: number; c: number },
): Layout {
  const { si, area } = source
  // The conditions come from the records, not from the definition, which `buildPivot` updates only
  // after the layout is made.
  const pivot = { ...definition, only }
  const from = sheets[si]
  const valueAt = (r: number, c: number) => evaluation.value(si, r, c)
  /** The look of a field's first cell that holds anything. */
  const lookOf = (offset: number): CellStyle => {
    for (const r of from ? rowsIn(records) : []) {
      const cell = from && cellAt(from, r, area.c1 + offset)
      if (cell?.v) return cell.s ?? {}
    }
    return {}
  }
  /** Whether a field holds amounts of more than one kind. */
  const hasUnits = (offset: number): boolean => {
    // Stays empty until a filled cell has a unit; that first unit is what the later cells are
    // compared with.
    let unit = ''
    for (const r of from ? rowsIn(records) : []) {
      const cell = from && cellAt(from, r, area.c1 + offset)
      const own = cell?.v ? unitOf(cell.s) : ''
      if (differ(unit, own)) return true
      unit ||= own
    }
    return false
  }
  const keysOf = (offset: number): Key[] => {
    const keys = new Map<unknown, Key>()
    let hasEmpty = false
    for (const r of rowsIn(records)) {
      const value = valueAt(r, area.c1 + offset)
      // The null test matters because `typeof null` is 'object' too, and null has to reach the
      // branch for empty values.
      if (typeof value === 'object' && value !== null) continue
      if (value === null || value === undefined || value === '') {
        hasEmpty = true
        continue
      }
      const same = conditionOf(value)
      // The first spelling met gives the label; later values with the same condition add nothing.
      if (!keys.has(same)) keys.set(same, { value, v: rawOf(value), kind: kindOfLabel(value) })
    }
    const found = inOrder(keys.values(), ({ value }) => value)
    // The empty key comes after all sorted ones. Its kind, not its visible text, makes the formula
    // look for `""`.
    return hasEmpty ? [...found, { value: null, v: `'${_t('(boʻsh)')}`, kind: 'empty' }] : found
  }

  const hasColumns = typeof pivot.col === 'number'
  const rows = keysOf(pivot.row)
  const columns = hasColumns ? keysOf(pivot.col ?? 0) : []
  // Two more than the keys, for the header and the totals: three row keys give a height of 5.
  const table: TablePlace = { ...at, h: rows.length + 2, w: hasColumns ? columns.length + 2 : 2 }
  // Takes places on the sheet, not in the table. With the table at row 4, row 5 of its first
  // column is `rows[0]`.
  const kindAt = (r: number, c: number): LabelKind =>
    (c === at.c ? rows[r - at.r - 1] : columns[c - at.c - 1])?.kind ?? 'plain'
  const formula = (i: number, j: number): string => pivotFormula(pivot, source, table, i, j, kindAt)

  // Bold type and background of the source cell are left out, so a highlighted amount doesn't
  // colour all results.
  const { b: _b, bg: _bg, ...plain } = lookOf(pivot.val)
  const value: CellStyle = { ...resultLook(plain), ...LINES }
  /** Sums of hours go on past midnight, and amounts of different money have no name in common. */
  function resultLook(look: CellStyle): CellStyle {
    const fn = pivot.fn ?? 'SUM'
    // A count is a plain number whatever it counts, so it doesn't take the format of the field.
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
  // Column 0 holds the labels, so formulas start at 1. Without a column field this is just `[1]`.
  const across = Array.from({ length: table.w - 1 }, (_, j) => j + 1)
  const last = table.h - 1
  const cells = [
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
  return { cells, rows, columns }
}

/**
 * What the formulas of the table can't tell apart is one key: a code is the same as a text and as a number, and a computed
 * 0.3 the same as a typed one.
 */
function conditionOf(value: Scalar): Scalar {
  if (typeof value === 'number') return round15(value)
  if (typeof value !== 'string') return value
  // Text with 16 or more digits stays text, because as numbers two different long codes could
  // round to the same value and share a row.
  const number = value.replace(/\D/g, '').length > EXACT_DIGITS ? null : parseValue(value)
  return number ?? comparable(value)
}

const EXACT_DIGITS = 15

/**
 * The apostrophe keeps a text label a text: the text 12 becomes `'12`, the number 12 stays `12`.
 */
const rawOf = (value: Scalar): string =>
  typeof value === 'string' ? `'${value}` : typeof value === 'boolean' ? display(value).text : String(value)

/**
 * Drops the same five fields that `formatOf` picks; a new format field has to be added to both.
 */
const withoutFormat = ({
  nf: _nf,
  fmt: _fmt,
  cur: _cur,
  dec: _dec,
  th: _th,
  ...style
}: CellStyle): CellStyle => style

/**
 * `dec` is tested against undefined because 0 decimals is a real setting that a truth test would
 * lose.
 */
const formatOf = ({ nf, fmt, cur, dec, th }: CellStyle): CellStyle => ({
  ...(nf && { nf }),
  ...(fmt && { fmt }),
  ...(cur && { cur }),
  ...(dec !== undefined && { dec }),
  ...(th && { th }),
})
