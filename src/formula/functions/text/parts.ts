// Cutting texts at delimiters.
import { first, flat, mk } from '../../arrays'
import { needRoom } from '../../limits'
import { E, type Scalar, type Value } from '../../values'
import { bool, isGiven, optInt, str } from '../arguments'
import { type FunctionEntry, type FunctionTable, newer } from '../entry'
import { folded } from '../wildcards'

/** Where the delimiter stands for the n-th time, counted from the end when n is negative, or -1. */
function nthPlace(text: string, delimiter: string, n: number): number {
  if (n > 0) {
    let at = text.indexOf(delimiter)
    for (let i = 1; i < n && at >= 0; i++) {
      // An empty delimiter still moves on by one, or the same place would be counted again and
      // again.
      const from = at + Math.max(delimiter.length, 1)
      // Past the end, indexOf would find an empty delimiter at the end once more, so the search
      // stops itself.
      at = from > text.length ? -1 : text.indexOf(delimiter, from)
    }
    return at
  }
  let at = text.lastIndexOf(delimiter)
  // A negative start is read as 0 by lastIndexOf, which would find a delimiter at 0 a second time.
  for (let i = -1; i > n && at >= 0; i--) at = at === 0 ? -1 : text.lastIndexOf(delimiter, at - 1)
  return at
}

const side = (cut: (text: string, at: number, delimiter: string) => string): FunctionEntry => ({
  args: 'matn,ajratgich,[nechanchi]',
  most: 6,
  lift: [0, 2],
  fn: args => {
    const text = str(args[0])
    const delimiter = str(args[1])
    const instance = optInt(args, 2, 1)
    if (instance === 0) return E.VALUE
    const anyCase = optInt(args, 3, 0) === 1
    const fold = (one: string): string => (anyCase ? folded(one) : one)
    // Places are found in the folded text but cut the original, so folding has to keep every
    // character at its place.
    const placeOf = (n: number): number => nthPlace(fold(text), fold(delimiter), n)
    const at = placeOf(instance)
    if (at >= 0) return cut(text, at, delimiter)
    // The end of the text, or its start when counted from the end, may stand for one more delimiter.
    const step = Math.sign(instance)
    // The end counts only as the very next delimiter. In "a-b" it can be the second "-", because
    // the first exists, but not the third.
    const isNext = instance === step || placeOf(instance - step) >= 0
    // The delimiter passed on is empty here, since nothing stands at the end to be skipped.
    if (isNext && optInt(args, 4, 0) === 1) return cut(text, step > 0 ? text.length : 0, '')
    return isGiven(args[5]) ? args[5] : E.NA
  },
})

/** A cutter at any of the delimiters; at each place the first in the list that stands there counts. */
function cutter(delimiters: Value | undefined, anyCase: boolean): (text: string) => string[] {
  if (!isGiven(delimiters)) return text => [text]
  // Empty delimiters are dropped, as an empty alternative would match everywhere; when nothing
  // else is given, the text falls into single code units.
  const list = flat(delimiters).map(str).filter(Boolean)
  if (list.length === 0) return text => text.split('')
  const pattern = list.map(one => one.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')).join('|')
  return text => text.split(new RegExp(pattern, anyCase ? 'i' : ''))
}

function split(args: Value[]): Value {
  const skipEmpty = isGiven(args[3]) && bool(args[3])
  const anyCase = optInt(args, 4, 0) === 1
  const byRow = cutter(args[2], anyCase)
  const byColumn = cutter(args[1], anyCase)
  const padding: Scalar = isGiven(args[5]) ? first(args[5]) : E.NA
  const rows = byRow(str(args[0])).map(byColumn)
  // Empty pieces go first, so a row made only of them disappears as well.
  const kept = skipEmpty ? rows.map(row => row.filter(Boolean)).filter(row => row.length > 0) : rows
  const width = kept.reduce((widest, row) => Math.max(widest, row.length), 1)
  // The room is checked before the padded rows are built; short rows are then filled on the right
  // up to the widest one.
  needRoom(width * kept.length)
  return mk(kept.map(row => Array.from({ length: width }, (_, j) => row[j] ?? padding)))
}

/**
 * TEXTAFTER has to step over the delimiter: in "a-b-c" the second "-" stands at 3, so the rest
 * starts at 4 and is "c".
 */
export const textPartFunctions = {
  TEXTBEFORE: newer(side((text, at) => text.slice(0, at))),
  TEXTAFTER: newer(side((text, at, delimiter) => text.slice(at + delimiter.length))),
  TEXTSPLIT: newer({ array: 'new', args: 'matn,ajratgich,[ajratgich]', most: 6, fn: split }),
} satisfies FunctionTable
