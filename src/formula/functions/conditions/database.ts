// A range as a table of records under a header row. A second range says which records count: its rows are
// alternatives, the cells of a row are conditions that hold together.
import { dims } from '../../arrays'
import { toStr } from '../../coercion'
import { type ArrayValue, E, type Scalar, type Value } from '../../values'
import { mean, str, sum, vari } from '../arguments'
import type { EagerFunction, FunctionTable } from '../entry'
import { largest, smallest } from '../math/sums'
import { type Criterion, criterion } from './criterion'
import { rangeOf } from './matches'

type Test = (record: readonly Scalar[]) => boolean

/**
 * Both sides are put in lower case, so case doesn't matter when titles are compared. Spaces do.
 */
const headerOf = (value: Scalar | undefined): string => toStr(value ?? null).toLowerCase()
const isEmpty = (value: Scalar | undefined): boolean => value === null || value === undefined || value === ''

/**
 * Of equal headers the first one is taken.
 */
function columnNamed(headers: readonly string[], name: string): number {
  const column = headers.indexOf(name)
  if (column < 0) throw E.VALUE
  return column
}

/** Which column is meant: a number counts from 1, a text names the header. Null when none is given. */
function fieldColumn(field: Value | undefined, headers: readonly string[]): number | null {
  const [value] = rangeOf(field).rows[0] ?? []
  if (value === null || value === undefined) return null
  if (typeof value !== 'number') return columnNamed(headers, str(value).toLowerCase())
  // 2.9 is cut to 2 and means index 1; 0 becomes -1 and is refused below.
  const column = Math.trunc(value) - 1
  if (!(column >= 0 && column < headers.length)) throw E.VALUE
  return column
}

/**
 * Reads the criteria once, before any record is tested. For E1:F3 of the tests, the second row
 * gives two conditions (olma, >15) and the third gives one (nok). A title is looked up only when a
 * condition stands under it, so an unknown title alone does no harm.
 */
function selector(criteria: ArrayValue, headers: readonly string[]): Test {
  const [titles = [], ...rows] = criteria.rows
  const alternatives = rows.map(row =>
    row.flatMap((wanted, i): [number, Criterion][] =>
      isEmpty(wanted) ? [] : [[columnNamed(headers, headerOf(titles[i])), criterion(wanted)]],
    ),
  )
  // This comes after the conditions are read, so that an unknown title above a condition still
  // gives #VALUE!, even where blank rows follow.
  const [height] = dims(criteria)
  // Rows of the range that aren't stored are blank, and a blank row lets every record through.
  if (height === 1 || height > criteria.rows.length) return () => true
  // A row without conditions passes every record, as `every` holds for an empty list. A record may
  // be shorter than the headers; what it lacks is tested as null.
  return record =>
    alternatives.some(conditions => conditions.every(([column, { test }]) => test(record[column] ?? null)))
}

interface Selection {
  records: readonly (readonly Scalar[])[]
  /** Selected records that are blank without being stored. */
  blank: number
  /**
   * Null when no field is given: counts then take whole records, `single` throws, and the other
   * functions get no values.
   */
  column: number | null
}

function select([first, field, criteria]: readonly Value[]): Selection {
  const database = rangeOf(first)
  const [height, width] = dims(database)
  if (height === 0) throw E.VALUE
  const [titles = [], ...stored] = database.rows
  const headers = Array.from({ length: width }, (_, i) => headerOf(titles[i]))
  const column = fieldColumn(field, headers)
  const passes = selector(rangeOf(criteria), headers)
  // The header is taken off even when no row is stored. With 5 rows stored of 1048576, 1048571 are
  // missing, and the 4 stored records make 1048575 in all.
  const missing = height - Math.max(1, database.rows.length)
  // Missing records are all alike, so a single test of an empty one decides for all of them
  // without building any.
  return { records: stored.filter(passes), blank: passes([]) ? missing : 0, column }
}

const valuesOf = ({ records, column }: Selection): Scalar[] =>
  column === null ? [] : records.map(record => record[column] ?? null)

/**
 * Errors are dropped here along with texts, unlike in SUMIF, where an error among the added cells
 * becomes the result.
 */
const numbersOf = (selection: Selection): number[] =>
  valuesOf(selection).filter(value => typeof value === 'number')

const entry = (fn: (selection: Selection) => Value): EagerFunction => ({
  args: 'bazasi,maydon,mezon',
  fn: args => fn(select(args)),
})

const ofNumbers = (combine: (numbers: number[]) => number): EagerFunction =>
  entry(selection => combine(numbersOf(selection)))

/**
 * Needs exactly one record: none gives #VALUE!, several give #NUM!. Blank records count too, so a
 * lone blank one gives 0, as does an empty cell in the chosen record.
 */
function single(selection: Selection): Value {
  const { records, blank, column } = selection
  const count = records.length + blank
  if (count === 0 || column === null) throw E.VALUE
  if (count > 1) throw E.NUM
  return valuesOf(selection)[0] ?? 0
}

const countAll = ({ records, blank }: Selection): number => records.length + blank

export const databaseFunctions = {
  DSUM: ofNumbers(sum),
  DAVERAGE: ofNumbers(numbers => {
    // `mean` would divide 0 by 0. The variances need no such test, as `vari` throws this error by
    // itself.
    if (numbers.length === 0) throw E.DIV0
    return mean(numbers)
  }),
  DCOUNT: entry(selection => (selection.column === null ? countAll(selection) : numbersOf(selection).length)),
  DCOUNTA: entry(selection =>
    selection.column === null
      ? countAll(selection)
      : valuesOf(selection).filter(value => !isEmpty(value)).length,
  ),
  DMAX: ofNumbers(largest),
  DMIN: ofNumbers(smallest),
  DPRODUCT: ofNumbers(numbers => (numbers.length === 0 ? 0 : numbers.reduce((product, x) => product * x, 1))),
  DSTDEV: ofNumbers(numbers => Math.sqrt(vari(numbers))),
  DSTDEVP: ofNumbers(numbers => Math.sqrt(vari(numbers, true))),
  DVAR: ofNumbers(numbers => vari(numbers)),
  DVARP: ofNumbers(numbers => vari(numbers, true)),
  DGET: entry(single),
} satisfies FunctionTable
