// Lookups that count columns or rows: the 11 of VLOOKUP(3, A3:K7, 11, 0) means a column of the table. When others come between
// or go, it is counted anew, so that the formula goes on to give what it gave.
import type { FormulaToken } from '../syntax/tokens'
import type { Axis, LineMove } from './lines'
import { type Change, isReference, LOST } from './rewrite'

interface Call {
  name: string
  /** The tokens of each argument: the first and the one behind the last. */
  args: [number, number][]
  start: number
}

export const COUNTING = /\b(?:[VH]LOOKUP|INDEX)\s*\(/i

/** `isMoved` says whether a reference of the sheet is concerned that covers these lines of the other axis. */
export function recounted(
  text: string,
  tokens: readonly FormulaToken[],
  axis: Axis,
  move: LineMove,
  isMoved: (sheet: string | undefined, first: number, last: number) => boolean,
): Change[] {
  if (!COUNTING.test(text)) return []
  const changes: Change[] = []
  const open: Call[] = []
  const count = ({ name, args }: Call): void => {
    const written = args[name === 'INDEX' ? 0 : 1]
    const table = spanOf(tokens, written, axis)
    const across = spanOf(tokens, written, axis === 'row' ? 'col' : 'row')
    const number = tokens[positionOf(name, args, axis, table?.isRow ?? false)?.[0] ?? -1]
    if (!table || !across || !isMoved(table.sheet, across.first, across.last)) return
    if (number?.t !== 'num' || !Number.isInteger(number.v)) return
    const line = table.first + number.v - 1
    if (number.v < 1 || line > table.last) return
    const [first, now] = [move(table.first, 'first'), move(line)]
    const position = now < 0 ? LOST : String(now - (first < 0 ? ~first : first) + 1)
    if (position !== String(number.v)) changes.push({ p: number.p, len: number.len, text: position })
  }
  for (const [i, token] of tokens.entries()) {
    const call = open.at(-1)
    if (token.t === 'fn') open.push({ name: token.v, args: [], start: i + 1 })
    else if (token.t !== 'op') continue
    else if (token.v === '(' || token.v === '{') open.push({ name: '', args: [], start: i + 1 })
    else if (call && ',;)}'.includes(token.v)) {
      call.args.push([call.start, i])
      call.start = i + 1
      if (token.v !== ')' && token.v !== '}') continue
      open.pop()
      count(call)
    }
  }
  return changes.sort((a, b) => a.p - b.p)
}

/** The argument, of one token, that counts lines of the axis. */
function positionOf(
  name: string,
  args: readonly [number, number][],
  axis: Axis,
  isRow: boolean,
): [number, number] | undefined {
  let argument: [number, number] | undefined
  if (name === 'VLOOKUP') argument = axis === 'col' ? args[2] : undefined
  else if (name === 'HLOOKUP') argument = axis === 'row' ? args[2] : undefined
  // With one number it counts along a single row, and down anything else.
  else if (name === 'INDEX')
    argument =
      args.length > 2 ? args[axis === 'row' ? 1 : 2] : (axis === 'col') === isRow ? args[1] : undefined
  return argument && argument[1] - argument[0] === 1 ? argument : undefined
}

/** The lines of a written range. `isRow`: it is a single row. */
function spanOf(tokens: readonly FormulaToken[], [from, to]: [number, number] = [0, 0], axis: Axis) {
  const [token, , end] = tokens.slice(from, to)
  if (!isReference(token)) return undefined
  const span = (a: number, b: number, isRow: boolean) => ({
    sheet: token.sheet,
    first: Math.min(a, b),
    last: Math.max(a, b),
    isRow,
  })
  if (token.t === 'ref') {
    if (to - from !== 3 || end?.t !== 'ref') return undefined
    const isRow = token.r === end.r
    return axis === 'row' ? span(token.r, end.r, isRow) : span(token.c, end.c, isRow)
  }
  if (to - from !== 1) return undefined
  const isRow = token.t === 'rowrange' && token.r1 === token.r2
  if (token.t === 'colrange' && axis === 'col') return span(token.c1, token.c2, isRow)
  if (token.t === 'rowrange' && axis === 'row') return span(token.r1, token.r2, isRow)
  return span(0, Number.POSITIVE_INFINITY, isRow)
}
