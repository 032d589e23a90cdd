// What a value is, and what the workbook knows about a cell or a sheet.
import { colName } from '../../addresses'
import { first, lift } from '../../arrays'
import { E, FErr, isArr, isErr, type RangeRef, type Scalar, type Value } from '../../values'
import { num, str } from '../arguments'
import { type EvalContext, type FunctionEntry, type FunctionTable, newer } from '../entry'

const refOf = (value: Value | undefined): RangeRef | undefined =>
  value !== undefined && isArr(value) ? value.ref : undefined

const needRef = (value: Value | undefined): RangeRef => {
  const ref = refOf(value)
  if (!ref) throw E.VALUE
  return ref
}

/** A test of one value. */
const check = (holds: (value: Scalar) => boolean, args = 'qiymat'): FunctionEntry => ({
  args,
  lift: 'all',
  fn: ([value = null]) => holds(first(value)),
})

const isOdd = (value: Value): boolean => Math.trunc(Math.abs(num(value))) % 2 === 1

const ERROR_TYPES = new Map<FErr, number>([
  [E.NULL, 1],
  [E.DIV0, 2],
  [E.VALUE, 3],
  [E.REF, 4],
  [E.NAME, 5],
  [E.NUM, 6],
  [E.NA, 7],
  [E.SPILL, 9],
  [E.CALC, 14],
])

/** Of a range the first cell, of a list every element, of several ranges the first cell of each. */
const eachOf = (convert: (value: Scalar) => Scalar): FunctionEntry => ({
  args: 'qiymat',
  array: 'maybe',
  area: ([of]) => of !== undefined && !['ref', 'range', 'name'].includes(of.t),
  each: [0],
  fn: ([value = null]) => (refOf(value) ? convert(first(value)) : lift([value], convert)),
})

function typeOf(value: Value): number {
  if (isArr(value)) return 64
  if (isErr(value)) return 16
  return typeof value === 'boolean' ? 4 : typeof value === 'string' ? 2 : 1
}

function sheetNumber(value: Value | undefined, context: EvalContext): Value {
  if (value instanceof FErr) return value
  const name = refOf(value)?.sheet ?? value ?? context.sheet
  if (typeof name !== 'string') return E.NA
  if (!context.sheetIndex) return 1
  return context.sheetIndex(name) || E.NA
}

function cellInfo([kind, target]: Value[], context: EvalContext): Value {
  const ref = refOf(target)
  const row = ref?.r1 ?? context.row ?? 0
  const column = ref?.c1 ?? context.col ?? 0
  const value = () => (ref && context.cell(ref.sheet, row, column)) ?? null
  switch (str(kind).toLowerCase()) {
    case 'address':
      return `$${colName(column)}$${row + 1}`
    case 'row':
      return row + 1
    case 'col':
      return column + 1
    case 'contents':
      return value() ?? 0
    case 'type':
      return value() === null ? 'b' : typeof value() === 'string' ? 'l' : 'v'
    case 'sheetname':
    case 'filename':
      return ref?.sheet ?? context.sheet
    default:
      return E.VALUE
  }
}

export const informationFunctions = {
  ISBLANK: check(value => value === null),
  ISNUMBER: check(value => typeof value === 'number'),
  ISTEXT: check(value => typeof value === 'string'),
  ISNONTEXT: check(value => typeof value !== 'string'),
  ISLOGICAL: check(value => typeof value === 'boolean'),
  ISERROR: check(isErr),
  ISERR: check(value => isErr(value) && value !== E.NA),
  ISNA: check(value => value === E.NA),
  ISEVEN: check(value => !isOdd(value), 'son'),
  ISODD: check(isOdd, 'son'),
  ISREF: { args: 'qiymat', unread: true, ref: [0], fn: ([value]) => refOf(value) !== undefined },
  ISFORMULA: newer({
    args: 'havola',
    unread: true,
    ref: [0],
    fn: ([value], context) => {
      const { sheet, r1, c1 } = needRef(value)
      return context.isFormula?.(sheet, r1, c1) ?? false
    },
  }),
  FORMULATEXT: newer({
    args: 'havola',
    unread: true,
    ref: [0],
    fn: ([value], context) => {
      const { sheet, r1, c1 } = needRef(value)
      return context.formulaText?.(sheet, r1, c1) ?? E.NA
    },
  }),
  TYPE: { args: 'qiymat', fn: ([value = null]) => typeOf(value) },
  'ERROR.TYPE': {
    args: 'xato',
    lift: 'all',
    fn: ([value]) => (value instanceof FErr ? (ERROR_TYPES.get(value) ?? 8) : E.NA),
  },
  N: eachOf(value => (typeof value === 'number' || isErr(value) ? value : Number(value === true))),
  T: eachOf(value => (typeof value === 'string' || isErr(value) ? value : '')),
  SHEET: newer({
    args: '[qiymat]',
    unread: true,
    ref: [0],
    fn: ([value], context) => sheetNumber(value, context),
  }),
  SHEETS: newer({
    args: '[havola]',
    unread: true,
    ref: [0],
    fn: ([value], context) => (refOf(value) ? 1 : (context.sheetCount?.() ?? 1)),
  }),
  CELL: { args: 'turi,[havola]', ref: [1], picks: [1], fn: cellInfo },
} satisfies FunctionTable
