// The texts of a long column as one: whoever looks for those that contain something reads it in one go.
import { toStr } from '../../coercion'
import type { ArrayValue, Scalar } from '../../values'
import { folded } from '../wildcards'
import type { Pattern } from './criterion'

interface Joined {
  text: string
  /** Where the text of each row begins. */
  starts: Int32Array
}

/** No cell holds it. */
const BETWEEN = '\0'

const joined = new WeakMap<ArrayValue, Joined>()

const textOf = (value: Scalar | undefined): string =>
  value === null || value === undefined || typeof value === 'boolean' ? '' : folded(toStr(value))

function join(column: ArrayValue): Joined {
  const { rows } = column
  const starts = new Int32Array(rows.length + 1)
  const texts = rows.map(row => textOf(row[0]))
  for (const [i, text] of texts.entries()) starts[i + 1] = (starts[i] ?? 0) + text.length + BETWEEN.length
  return { text: texts.join(BETWEEN), starts }
}

/** The rows of a column whose texts match a pattern. */
export function rowsMatching(column: ArrayValue, { part, matches }: Pattern): number[] {
  const { text, starts } = joined.get(column) ?? join(column)
  if (!joined.has(column)) joined.set(column, { text, starts })
  const rows: number[] = []
  let row = 0
  for (let at = text.indexOf(part); at >= 0; ) {
    let high = starts.length - 2
    while (row < high) {
      const middle = (row + high + 1) >> 1
      if ((starts[middle] ?? 0) <= at) row = middle
      else high = middle - 1
    }
    const next = starts[row + 1] ?? text.length
    if (matches(text.slice(starts[row], next - BETWEEN.length))) rows.push(row)
    at = text.indexOf(part, next)
  }
  return rows
}
