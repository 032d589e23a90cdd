// Functions that build new arrays from whole ones: filtering, sorting, stacking, cutting.
import { dims, flat, full, mk } from '../../arrays'
import { toBool, toNum } from '../../coercion'
import { comparable } from '../../compare'
import { needRoom } from '../../limits'
import { type SortKey, sortedPositions } from '../../sorting'
import { type ArrayValue, E, FErr, isArr, type Scalar, type Value } from '../../values'
import { isGiven, num, optBool, optInt, optN } from '../arguments'
import { type FunctionTable, newer, newest } from '../entry'

/**
 * The first row decides the width, so the rows should be equally long; a missing element turns
 * into null and no rows at all give no rows. [[1, 2], [3, 4]] becomes [[1, 3], [2, 4]].
 */
const transpose = (rows: readonly Scalar[][]): Scalar[][] =>
  (rows[0] ?? []).map((_, j) => rows.map(row => row[j] ?? null))

/** Blanks in a result show as 0. Rows without any stay the ones they were. */
const withoutBlanks = (rows: Scalar[][]): Scalar[][] =>
  rows.some(row => row.includes(null))
    ? rows.map(row => (row.includes(null) ? row.map(value => value ?? 0) : row))
    : rows

/** What an argument stores. People select down to the last row of the sheet: the rest is blank and never built. */
const storedRows = (value: Value): Scalar[][] => (isArr(value) ? value.rows : [[value]])
/**
 * `h` and `w` are the size that the array stands for, and `rows` may hold fewer rows than `h`.
 * Whoever takes the height from `rows.length` loses the blank end.
 */
const sized = (rows: Scalar[][], h: number, w: number): ArrayValue => ({ range: true, rows, h, w })

/**
 * Turns the conditions into a list of kept positions, then takes these rows or columns from what
 * is stored. An error in place of either array is the result, the first argument's before the
 * second's.
 */
function filter([array = null, include = null, ifEmpty]: readonly Value[]): Value {
  if (array instanceof FErr) return array
  if (include instanceof FErr) return include
  const [height, width] = dims(array)
  const [rows, columns] = dims(include)
  // A column of conditions as tall as the array chooses rows, a row as wide as the array chooses
  // columns; any other shape is #VALUE!. For three rows of two columns, {TRUE,FALSE} keeps the
  // first column and {TRUE,FALSE,TRUE} fits neither way.
  const down = rows === height && columns === 1
  if (!down && !(rows === 1 && columns === width)) return E.VALUE
  const kept: number[] = []
  flat(include).forEach((value, i) => {
    const truth = toBool(value)
    // Thrown, because a return would only leave the callback and the loop would go on with the
    // next condition.
    if (truth instanceof FErr) throw truth
    if (truth) kept.push(i)
  })
  if (kept.length === 0) return isGiven(ifEmpty) ? ifEmpty : E.CALC
  const stored = storedRows(array)
  // A kept position may lie below the stored rows, which gives an empty row here.
  // {TRUE;FALSE;TRUE} keeps the positions 0 and 2, so the first and third rows remain.
  const part = down ? kept.map(i => stored[i] ?? []) : stored.map(row => kept.map(j => row[j] ?? null))
  // The size comes from the conditions and the array, not from the stored rows, so columns that
  // hold no data still appear as 0.
  return mk(withoutBlanks(full(sized(part, down ? kept.length : height, down ? width : kept.length))))
}

/** Whole numbers from every element of an argument, [1] when it isn't given. */
function wholeNumbers(value: Value | undefined): number[] {
  if (!isGiven(value)) return [1]
  return flat(value).map(element => {
    const number = toNum(element)
    // Whatever error the conversion gives, the caller sees #VALUE!.
    if (number instanceof FErr) throw E.VALUE
    return Math.trunc(number)
  })
}

/** The elements in the order that the keys give. */
function arranged<T>(list: readonly T[], keys: readonly SortKey[]): T[] {
  // `positions[i]` names the element that belongs at place i, not the place where element i goes.
  // The keys {3;1;2} give the positions 1, 2, 0, which turns a, b, c into b, c, a.
  const positions = sortedPositions(list.length, keys)
  const result = new Array<T>(list.length)
  for (let i = 0; i < result.length; i++) result[i] = list[positions[i] as number] as T
  return result
}

/**
 * Sorts rows only: to sort columns, the array is transposed first and transposed back at the end.
 * Blanks are already 0 before the keys read them, so they sort as numbers.
 */
function sort(args: readonly Value[]): Value {
  const across = optBool(args, 3, false)
  const given = withoutBlanks(full(args[0] ?? null))
  const rows = across ? transpose(given) : given
  const orders = wholeNumbers(args[2])
  const keys = wholeNumbers(args[1]).map((index, i): SortKey => {
    // A key without an order of its own takes the first one, so a single order serves several
    // keys. With {2,1} and {1,-1}, the second column ascends, and rows equal there are put by the
    // first column descending.
    const direction = orders[i] ?? orders[0] ?? 1
    // After transposing, the index counts the rows of the original array, and the bound follows
    // it.
    if (index < 1 || index > (rows[0]?.length ?? 0) || Math.abs(direction) !== 1) throw E.VALUE
    return { at: position => rows[position]?.[index - 1] ?? null, direction }
  })
  // The loop above sees just as many orders as there are keys; this also refuses a wrong one among
  // the surplus.
  if (orders.some(order => Math.abs(order) !== 1)) return E.VALUE
  const sorted = arranged(rows, keys)
  return mk(across ? transpose(sorted) : sorted)
}

function sortBy([array = null, ...by]: Value[]): Value {
  const rows = withoutBlanks(full(array))
  const keys: SortKey[] = []
  // The arguments after the array come in pairs, a key and its direction, hence the step of two. A
  // direction left out is 1.
  for (let i = 0; i < by.length; i += 2) {
    const column = by[i] ?? null
    if (column instanceof FErr) return column
    const [height, width] = dims(column)
    const values = flat(column)
    const direction = optInt(by, i + 1, 1)
    // A key in one column needs a value for each row: {3;1} for three rows is #VALUE!.
    if (width === 1 && height !== rows.length) return E.VALUE
    // Blanks in a key stay null, unlike those in the sorted array, so the comparison can tell them
    // from 0.
    keys.push({ at: position => values[position] ?? null, direction })
  }
  const [height, width] = dims(by[0] ?? null)
  // A single row sorted by a single row has its elements rearranged instead of its rows:
  // {"a","b","c"} by {3,1,2} gives b, c, a. The first key alone decides this.
  if (rows.length === 1 && height === 1 && width > 1) {
    const [row = []] = rows
    return mk([arranged(row, keys)])
  }
  return mk(arranged(rows, keys))
}

/** Texts are the same in either case; a number is never the same as its text. */
const identity = (row: readonly Scalar[]): string =>
  row.map(value => (typeof value === 'string' ? `"${comparable(value)}` : `${value}`)).join('\x01')

/**
 * Counts equal rows in a map and keeps the first of each group. Columns are compared by
 * transposing before and after.
 */
function unique(args: readonly Value[]): Value {
  const across = optBool(args, 1, false)
  const once = optBool(args, 2, false)
  const array = args[0] ?? null
  const stored = storedRows(array)
  const [height, width] = dims(array)
  // Of the blank rows below what is stored, two tell as much as a million.
  const needed = across ? height : Math.min(height, stored.length + 2)
  // One blank row would not do: when only rows that occur once are wanted, it would look unique.
  // With two it is counted twice and dropped, as the million would be.
  const given = withoutBlanks(full(sized(stored, needed, width)))
  const rows = across ? transpose(given) : given
  const found = new Map<string, { row: Scalar[]; count: number }>()
  for (const row of rows) {
    // A text's key starts with a quote mark, so 1 and "1" stay apart while "a" and "A" meet.
    const key = identity(row)
    const known = found.get(key)
    if (known) known.count++
    else found.set(key, { row, count: 1 })
  }
  // A map lists its entries in the order they were added, so results keep the order of first
  // appearance.
  const kept = [...found.values()].filter(({ count }) => !once || count === 1).map(({ row }) => row)
  if (kept.length === 0) return E.CALC
  return mk(across ? transpose(kept) : kept)
}

function sequence(args: readonly Value[]): Value {
  const rows = optInt(args, 0, 1)
  const columns = optInt(args, 1, 1)
  const start = optN(args, 2, 1)
  const step = optN(args, 3, 1)
  if (rows < 1 || columns < 1) return E.CALC
  // The size is checked before anything is built; 1001 by 1000 is already too much.
  needRoom(rows * columns)
  return mk(
    Array.from({ length: rows }, (_, i) =>
      Array.from({ length: columns }, (_, j) => {
        // Counted from the start rather than added up step by step, so rounding errors don't pile
        // up. In a sequence of 2 by 3, the first number of the second row is 1 + (1 * 3 + 0) * 1 =
        // 4. An overflow spoils its own element, not the whole result.
        const value = start + (i * columns + j) * step
        return Number.isFinite(value) ? value : E.NUM
      }),
    ),
  )
}

/** Cuts rows and columns; a part that leaves nothing has no result. */
function cut(
  array: Value,
  rows: (all: number) => [number, number],
  columns: (all: number) => [number, number],
): Value {
  // The real size goes to the two functions, blank end included, and each answers with a start and
  // an end that is itself left out. Taking the last rows of a whole column therefore means the
  // last rows of the sheet, not of the data.
  const [height, width] = dims(array)
  const [top, bottom] = rows(height)
  const [left, right] = columns(width)
  if (bottom <= top || right <= left) return E.CALC
  const kept = storedRows(array).slice(top, bottom)
  const part = kept.map(row => row.slice(left, right))
  // The slice may hold fewer rows than were asked for when the cut reaches below the data; the
  // stated size makes up for it.
  return sized(part, bottom - top, right - left)
}

/**
 * Negative counts take from the end: -2 of 3 is [1, 3]. More than there is means all, so 5 of 2 is
 * [0, 2], and 0 gives the empty [0, 0] that `cut` turns into #CALC!.
 */
const taken =
  (count: number | null) =>
  (all: number): [number, number] =>
    count === null ? [0, all] : count < 0 ? [Math.max(0, all + count), all] : [0, Math.min(count, all)]

/**
 * 1 of 3 leaves [1, 3] and -1 of 3 leaves [0, 2]. A count beyond the end isn't limited here,
 * because `cut` treats a start at or past the end as nothing left.
 */
const dropped =
  (count: number) =>
  (all: number): [number, number] =>
    count < 0 ? [0, Math.max(0, all + count)] : [count, all]

/**
 * null for an argument that isn't given must stay distinct from 0: TAKE keeps everything for the
 * one and nothing for the other.
 */
const count = (value: Value | undefined): number | null => (isGiven(value) ? Math.trunc(num(value)) : null)

function stackDown(args: readonly Value[]): Value {
  const sizes = args.map(dims)
  const width = Math.max(0, ...sizes.map(([, w]) => w))
  // Asked before `full` builds any rows: two ranges of 700000 cells are refused by their sizes
  // alone.
  needRoom(width * sizes.reduce((height, [h]) => height + h, 0))
  // One row of #N/A serves all the short rows, each taking the end it lacks. Under {1,2}, the row
  // [3] becomes [3, #N/A].
  const padding = new Array<Scalar>(width).fill(E.NA)
  return mk(args.flatMap(full).map(row => (row.length < width ? row.concat(padding.slice(row.length)) : row)))
}

function stackAcross(args: readonly Value[]): Value {
  const sizes = args.map(dims)
  const height = Math.max(0, ...sizes.map(([h]) => h))
  needRoom(height * sizes.reduce((width, [, w]) => width + w, 0))
  // A part that has run out of rows puts in #N/A across its whole width, which keeps the parts
  // after it in their own columns.
  const parts = args.map((arg, k) => ({
    rows: full(arg),
    missing: new Array<Scalar>(sizes[k]?.[1] ?? 0).fill(E.NA),
  }))
  return mk(
    Array.from({ length: height }, (_, i) => parts.flatMap(({ rows, missing }) => rows[i] ?? missing)),
  )
}

export const dynamicArrayFunctions = {
  FILTER: newest({ array: 'new', args: 'massiv,shart_m,[agar_bosh]', fn: filter }),
  SORT: newest({ array: 'new', args: 'massiv,[indeks],[tartib],[ustunlar]', fn: sort }),
  SORTBY: newer({ array: 'new', args: 'massiv,massiv,[tartib],massiv...', fn: sortBy }),
  UNIQUE: newer({ array: 'new', args: 'massiv,[ustunlar],[ustunlar]', fn: unique }),
  SEQUENCE: newer({ array: 'new', args: 'qatorlar,[ustunlar],[boshi],[qadam]', fn: sequence }),
  TAKE: newer({
    array: 'new',
    args: 'massiv,qatorlar,[ustunlar]',
    // A count left out stays null here, and that side is kept whole.
    fn: ([array = null, rows, columns]) => cut(array, taken(count(rows)), taken(count(columns))),
  }),
  DROP: newer({
    array: 'new',
    args: 'massiv,qatorlar,[ustunlar]',
    // Dropping 0 leaves everything, so a count left out can simply become 0.
    fn: ([array = null, rows, columns]) =>
      cut(array, dropped(count(rows) ?? 0), dropped(count(columns) ?? 0)),
  }),
  VSTACK: newer({ array: 'new', args: 'massiv,massiv...', fn: stackDown }),
  HSTACK: newer({ array: 'new', args: 'massiv,massiv...', fn: stackAcross }),
} satisfies FunctionTable
