// Looking things up, and references made by functions: INDEX, OFFSET and INDIRECT give back ranges that know
// their place, so A1:INDEX(…) is a range like any other.

import { colName, MAXC, MAXR, sheetPrefix } from '../../addresses'
import { at, dims, first, mk } from '../../arrays'
import { findAmongFew } from '../../evaluation/few-rows'
import { readRange } from '../../evaluation/ranges'
import { fits } from '../../limits'
import { parse } from '../../syntax/parse'
import type { FormulaAst } from '../../syntax/tree'
import { type ArrayValue, E, FErr, isArr, type RangeRef, type Scalar, type Value } from '../../values'
import { bool, isGiven, num, optBool, optInt, orZero, str } from '../arguments'
import { type EagerFunction, type Engine, type EvalContext, type FunctionTable, newer } from '../entry'
import {
  column,
  findAscending,
  findByModes,
  findDescending,
  findEqual,
  type List,
  list,
  row,
  whole,
} from './search'

/**
 * An error as the key is thrown, so it ends the function and becomes its result instead of
 * counting as not found.
 */
const keyOf = (value: Value | undefined): Scalar => {
  const key = first(value ?? null)
  if (key instanceof FErr) throw key
  return key
}

/** An empty key finds nothing: the gaps of a list aren't what somebody looks for who hasn't written anything yet. */
const findWritten = (keys: List, key: Scalar): number => (key === null ? -1 : findEqual(keys, key, true))

/** Shorter lines are read on the way through them. */
const WORTH_READING = 32

/** A column of a table, or a row. */
function lineOf(table: ArrayValue, at: number, down: boolean, context: EvalContext): List {
  // Gives the searches one line of a table without touching its other columns or rows. An array
  // without a place on a sheet is read from its own rows.
  const { ref } = table
  if (!ref) return down ? column(table, at) : row(table, at)
  const { sheet, r1, c1 } = ref
  const [r, c] = down ? [r1, c1 + at] : [r1 + at, c1]
  const length = dims(table)[down ? 0 : 1]
  // A long line is read as a range of its own, bounded by the table's end on one side and a single
  // column or row on the other.
  if (length >= WORTH_READING)
    return list(readRange(context, { sheet, r1: r, c1: c, r2: down ? ref.r2 : r, c2: down ? c : ref.c2 }))
  const read = (i: number): Scalar =>
    (down ? context.cell(sheet, r + i, c) : context.cell(sheet, r, c + i)) ?? null
  // The cells are read one by one as the search asks for them, so those it never reaches aren't
  // read. With `source` null, no table of values is kept for such a line.
  return { length, stored: length, at: read, source: null, part: 0 }
}

/** A cell of a table; 0 where it is empty, or beyond it. */
function cellOf(table: ArrayValue, i: number, j: number, context: EvalContext): Scalar {
  const { ref, h, w } = table
  // Without the check of the bounds, a place beyond the table would read a neighbouring cell of
  // the sheet that doesn't belong to it.
  if (!ref || i >= h || j >= w) return at(table, i, j) ?? 0
  return context.cell(ref.sheet, ref.r1 + i, ref.c1 + j) ?? 0
}

/**
 * Serves both directions: `down` searches the first column and answers from column `line`,
 * otherwise the first row and row `line`.
 */
function lookUp(args: readonly Value[], down: boolean, context: EvalContext): Value {
  const key = keyOf(args[0])
  const table = whole(args[1])
  const line = Math.trunc(num(args[2]))
  // Left out and left empty differ here: undefined means approximate, while an empty argument goes
  // through `bool` and counts as FALSE.
  const approximate = args[3] === undefined || bool(args[3])
  const [height, width] = dims(table)
  if (line < 1) return E.VALUE
  // Checked before the search, so a column beyond the table is #REF! even when the key isn't in
  // it.
  if (height > 0 && line > (down ? width : height)) return E.REF
  const keys = lineOf(table, 0, down, context)
  // The approximate search passes over other kinds of values. For 2.5 in 1, "x", 2, 3, it starts
  // at the middle "x", moves on to 2, then finds 3 too large: place 2, the third row.
  const place = approximate ? findAscending(keys, key) : findWritten(keys, key)
  if (place < 0) return E.NA
  return down ? cellOf(table, place, line - 1, context) : cellOf(table, line - 1, place, context)
}

function lookUpSorted([wanted, where, from]: readonly Value[], context: EvalContext): Value {
  const key = keyOf(wanted)
  const table = whole(where)
  const [height, width] = dims(table)
  // With a range of results, only the position counts, not the shape: a match in a row can be
  // answered from a column. An empty third argument is treated as left out.
  if (from !== undefined && from !== null) {
    const results = whole(from)
    const place = findAscending(list(table.ref ? readRange(context, table.ref) : table), key)
    const across = dims(results)[1]
    // The position runs through the results row by row. Place 1 in {"a","b"}, two across, is row 0
    // and column 1, so "b".
    return place < 0 ? E.NA : cellOf(results, Math.floor(place / across), place % across, context)
  }
  // Without results, a tall or square table is searched in its first column and answers from its
  // last; a wider one does the same with rows.
  const down = height >= width
  const place = findAscending(lineOf(table, 0, down, context), key)
  if (place < 0) return E.NA
  return down ? cellOf(table, place, width - 1, context) : cellOf(table, height - 1, place, context)
}

const isLine = (value: ArrayValue): boolean => dims(value).some(size => size <= 1)

function match(args: readonly Value[]): Value {
  const key = keyOf(args[0])
  const where = whole(args[1])
  // Only the sign matters: any positive type searches ascending values and any negative one
  // descending values.
  const type = Math.sign(orZero(args, 2, 1))
  if (!isLine(where)) return E.NA
  const place =
    type === 0
      ? (findAmongFew(where, key) ?? findWritten(list(where), key))
      : type > 0
        ? findAscending(list(where), key)
        : findDescending(list(where), key)
  return place < 0 ? E.NA : place + 1
}

function xlookup(args: readonly Value[], context: EvalContext): Value {
  const key = keyOf(args[0])
  const where = whole(args[1])
  const from = whole(args[2])
  if (!isLine(where)) return E.VALUE
  const [mode, direction] = [optInt(args, 4, 0), optInt(args, 5, 1)]
  // The shortcut stands in just for an exact search from the start; any other mode needs
  // `findByModes`.
  const few = mode === 0 && direction === 1 ? findAmongFew(where, key) : undefined
  const place = few ?? findByModes(list(where), key, mode, direction)
  // Not found is settled before the shapes are compared, so a result range of the wrong size
  // matters only once there is a match.
  if (place < 0) return isGiven(args[3]) ? args[3] : E.NA

  const [height, width] = dims(where)
  const [rows, columns] = dims(from)
  const down = width === 1 && (height > 1 || rows > 1)
  // The results must be as long as the searched line in the direction of the search; the other
  // side is free and gives the extent of the answer.
  if (down ? rows !== height : columns !== width) return E.VALUE
  if (down && columns === 1) return cellOf(from, place, 0, context)
  if (!down && rows === 1) return cellOf(from, 0, place, context)
  // The answer lies at right angles to the search, hence `!down`: a key found in a column gives a
  // row of results. For 2 in A1:A5 with B1:C5, that is the third row, B3:C3.
  const line = lineOf(from, place, !down, context)
  const found = Array.from({ length: line.length }, (_, i) => line.at(i) ?? 0)
  return mk(down ? [found] : found.map(value => [value]))
}

function xmatch(args: readonly Value[]): Value {
  // The list is prepared before the key, so an error in its place wins over an error as the key.
  const place = findByModes(list(args[1]), keyOf(args[0]), optInt(args, 2, 0), optInt(args, 3, 1))
  return place < 0 ? E.NA : place + 1
}

/**
 * Positions count from 1, and 0 stands for the whole row or column. A range gives back a range
 * with its place, while an array written in the formula gives plain values.
 */
function index(args: readonly Value[], context: EvalContext): Value {
  const source = whole(args[0])
  const [height, width] = dims(source)
  let i = optInt(args, 1, 0)
  let j = optInt(args, 2, 0)
  // A single number counts along a single row or column.
  if (!isGiven(args[2]) && isGiven(args[1])) {
    // In a single row the one number is the column: `INDEX(A1:C1,3)` goes on as row 1, column 3.
    if (height === 1) [i, j] = [1, i]
    else if (width === 1) j = 1
  }
  if (i < 0 || j < 0 || i > height || j > width) return E.REF
  const { ref } = source
  // From here on the bounds count from 0 and include their ends, so choosing one row gives the
  // same number twice.
  const [r1, r2] = i === 0 ? [0, height - 1] : [i - 1, i - 1]
  const [c1, c2] = j === 0 ? [0, width - 1] : [j - 1, j - 1]
  if (ref) {
    // Only the chosen cells are read: the others may need this very formula. Whole columns and rows end with the data.
    if (r1 === r2 && c1 === c2) {
      const [r, c] = [ref.r1 + r1, ref.c1 + c1]
      const place = { sheet: ref.sheet, r1: r, c1: c, r2: r, c2: c }
      // The place goes along with the value, which lets `A3:INDEX(A1:A10,5)` become A3:A5 with its
      // 3 rows. A blank stays null here, whereas a chosen element of a written array becomes 0.
      return { range: true, rows: [[context.cell(ref.sheet, r, c) ?? null]], h: 1, w: 1, ref: place }
    }
    // A side that reaches the sheet's last row or column is passed on without an end.
    const end = (last: number, limit: number): number => (last === limit ? Number.POSITIVE_INFINITY : last)
    return readRange(context, {
      sheet: ref.sheet,
      r1: ref.r1 + r1,
      c1: ref.c1 + c1,
      r2: i === 0 ? end(ref.r2, MAXR) : ref.r1 + r2,
      c2: j === 0 ? end(ref.c2, MAXC) : ref.c1 + c2,
    })
  }
  if (r1 === r2 && c1 === c2) return at(source, r1, c1) ?? 0
  const chosen = source.rows.slice(r1, r2 + 1)
  // Rows chosen at full width are the source's own, not copies, so the result must not be changed
  // in place.
  const rows = c1 === 0 && c2 === width - 1 ? chosen : chosen.map(cells => cells.slice(c1, c2 + 1))
  // The size comes from the bounds, because fewer rows may be stored than were chosen.
  return { range: true, rows, h: r2 - r1 + 1, w: c2 - c1 + 1 }
}

/**
 * Moves and resizes a reference without reading the original range. A value with no place on a
 * sheet, such as 5, is #VALUE!.
 */
function offset(args: readonly Value[], context: EvalContext): Value {
  const ref = refOf(args[0])
  if (!ref) return E.VALUE
  const r1 = ref.r1 + optInt(args, 1, 0)
  const c1 = ref.c1 + optInt(args, 2, 0)
  // Without sizes, the range keeps those it had: `OFFSET(A1:B2,2,1,,2)` is still two rows high.
  const height = optInt(args, 3, ref.r2 - ref.r1 + 1)
  const width = optInt(args, 4, ref.c2 - ref.c1 + 1)
  // Rows and columns count from 0 and `MAXR` and `MAXC` are the last ones, so a range may end
  // exactly at the limit plus one. One step right of XFD1 is outside.
  const isInside = r1 >= 0 && c1 >= 0 && r1 + height <= MAXR + 1 && c1 + width <= MAXC + 1
  if (!isInside || height < 1 || width < 1) return E.REF
  return readRange(context, { sheet: ref.sheet, r1, c1, r2: r1 + height - 1, c2: c1 + width - 1 })
}

/** An error as the argument is the result, whatever else it lacks. */
const refOf = (value: Value | undefined): RangeRef | undefined => {
  if (value instanceof FErr) throw value
  return value !== undefined && isArr(value) ? value.ref : undefined
}

function indirect([text, a1]: readonly Value[], context: EvalContext, engine: Engine): Value {
  const written = str(text).trim()
  // Only the A1 style is read; asking for the other gives #REF! whatever the text says.
  if (isGiven(a1) && !bool(a1)) return E.REF
  let tree: ReturnType<typeof parse>
  try {
    tree = parse(written)
  } catch {
    // Whatever isn't a formula isn't a reference either.
    return E.REF
  }
  // Text that parses may still be a calculation. "1+1" is turned away here, before anything is
  // evaluated.
  if (!['ref', 'range', 'rng', 'name'].includes(tree.t)) return E.REF
  const found = engine.reference(tree, context)
  const place = isArr(found) ? found.ref : undefined
  // Any error on the way, such as an unknown sheet, is reported as #REF!, as is a place past the
  // sheet's edge.
  return found instanceof FErr || (place && (place.r1 > MAXR || place.c1 > MAXC)) ? E.REF : found
}

function address(args: readonly Value[]): Value {
  const r = Math.trunc(num(args[0]))
  const c = Math.trunc(num(args[1]))
  const type = optInt(args, 2, 1)
  const a1 = optBool(args, 3, true)
  if (r < 1 || c < 1) return E.VALUE
  // Type 1 fixes both parts, 2 the row, 3 the column, and other numbers neither. Row 3 and column
  // 28 give $AB$3 for type 1 and AB3 for type 4.
  const fixedRow = type === 1 || type === 2
  const fixedColumn = type === 1 || type === 3
  const text = a1
    ? `${fixedColumn ? '$' : ''}${colName(c - 1)}${fixedRow ? '$' : ''}${r}`
    : `R${fixedRow ? r : `[${r}]`}C${fixedColumn ? c : `[${c}]`}`
  return (isGiven(args[4]) ? sheetPrefix(str(args[4])) : '') + text
}

/** The numbers of the rows or columns a reference covers; without one, that of the formula's own cell. */
function numbers(value: Value | undefined, own: number | undefined, down: boolean): Value {
  // The own place counts from 0: in row 7 it is 6, and the result 7.
  if (value === undefined || value === null) return (own ?? 0) + 1
  const ref = refOf(value)
  if (!ref) return E.VALUE
  const start = (down ? ref.r1 : ref.c1) + 1
  // `start` already counts from 1, hence the 2. For B2:B4 the last row is 3 counted from 0 and the
  // start is 2, so 3 + 2 - 2 = 3 rows.
  const count = (down ? ref.r2 : ref.c2) + 2 - start
  if (count <= 1) return start
  // The count is checked before the list is built, as a reference can cover a whole sheet's
  // length.
  if (!fits(count)) return E.NUM
  const all = Array.from({ length: count }, (_, i) => start + i)
  return mk(down ? all.map(one => [one]) : [all])
}

/**
 * Looks at the formula as written, before any value is known: a 0 that is typed counts, a 0 that
 * is calculated doesn't.
 */
const isNothing = (tree: FormulaAst): boolean => tree.t === 'blank' || (tree.t === 'num' && tree.v === 0)

const ofArea: EagerFunction['area'] = ([of], isArea) => of !== undefined && isArea(of)

/** Whether a text put together from others says "A1:A9" and not only "A1". */
const namesRange = (text: FormulaAst): boolean =>
  text.t === 'str' ? text.v.includes(':') : text.t === 'bin' && (namesRange(text.a) || namesRange(text.b))

export const lookupFunctions = {
  VLOOKUP: {
    args: 'izlanadi,jadval,ustun_n,[taxminiy]',
    lift: [0],
    lists: [2, 3],
    picks: [1],
    // VLOOKUP and HLOOKUP differ in this flag alone, so a change in `lookUp` reaches both.
    fn: (args, context) => lookUp(args, true, context),
  },
  HLOOKUP: {
    args: 'izlanadi,jadval,qator_n,[taxminiy]',
    lift: [0],
    lists: [2, 3],
    picks: [1],
    fn: (args, context) => lookUp(args, false, context),
  },
  LOOKUP: {
    whole: 'all',
    args: 'izlanadi,izl_diap,[nat_diap]',
    lift: [0],
    picks: [1, 2],
    fn: lookUpSorted,
  },
  MATCH: { args: 'izlanadi,izl_diap,[moslik]', lift: [0], lists: [2], fn: match },
  XLOOKUP: newer({
    array: 'maybe',
    args: 'izlanadi,izl_diap,nat_diap,[topilmasa],[moslik],[qidiruv]',
    lift: [0],
    picks: [2],
    fn: xlookup,
  }),
  XMATCH: newer({ args: 'izlanadi,izl_diap,[moslik],[qidiruv]', lift: [0], fn: xmatch }),
  INDEX: {
    array: 'maybe',
    // Without a number a whole row or column is meant.
    area: ([, ...lines], isArea) => lines.some(line => isNothing(line) || isArea(line)),
    whole: [0],
    unread: true,
    sized: [0],
    args: 'massiv,qator_n,[ustun_n]',
    most: 4,
    lift: [1, 2],
    fn: index,
  },
  ROW: {
    array: 'maybe',
    area: ofArea,
    args: '[havola]',
    unread: true,
    ref: [0],
    fn: ([value], context) => numbers(value, context.row, true),
  },
  COLUMN: {
    array: 'maybe',
    area: ofArea,
    args: '[havola]',
    unread: true,
    ref: [0],
    fn: ([value], context) => numbers(value, context.col, false),
  },
  ROWS: { args: 'massiv', unread: true, sized: [0], fn: ([value]) => dims(whole(value))[0] },
  COLUMNS: { args: 'massiv', unread: true, sized: [0], fn: ([value]) => dims(whole(value))[1] },
  AREAS: { args: 'havola', unread: true, fn: () => 1 },
  OFFSET: {
    array: 'maybe',
    // Judged from the syntax alone: a size other than blank or a written 1 may make an area, even
    // if it turns out to be 1. Without sizes, the first argument decides, since its own size is
    // kept.
    area: ([from, , , ...sizes], isArea) =>
      sizes.some(size => size.t !== 'blank' && !(size.t === 'num' && size.v === 1)) ||
      (sizes.length === 0 && from !== undefined && isArea(from)),
    args: 'havola,qatorlar,ustunlar,[qatorlar],[ustunlar]',
    lists: [1, 2, 3, 4],
    refers: true,
    unread: true,
    ref: [0],
    fn: offset,
  },
  INDIRECT: {
    array: 'maybe',
    // Sees only text written in the formula: "A1:"&"C2" is recognised by its colon, but a text
    // that comes from a cell isn't looked into.
    area: ([text]) => text !== undefined && namesRange(text),
    args: 'matn',
    most: 2,
    lift: [0],
    refers: true,
    fn: indirect,
  },
  ADDRESS: { args: 'qator_n,ustun_n,[turi],[a1_uslub],[varaq_nomi]', lift: 'all', fn: address },
} satisfies FunctionTable
