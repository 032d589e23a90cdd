// Turns a formula text into its tree. What is still open (brackets, calls, operators waiting for their right
// side) stands on a list of our own, not on the call stack: any depth of nesting parses.
import { _t } from '../../shell/texts/translate'
import type { Operator } from '../compare'
import { E, ERRS, FErr, type Scalar } from '../values'
import { type FormulaToken, type RefToken, tokenReader } from './tokens'
import { type FormulaAst, MEET, UNION } from './tree'

/** How tightly an infix operator binds. All of them work from left to right. */
const BINDING: Readonly<Record<string, number>> = {
  '=': 1,
  '<>': 1,
  '<': 1,
  '>': 1,
  '<=': 1,
  '>=': 1,
  '&': 2,
  '+': 3,
  '-': 3,
  '*': 4,
  '/': 4,
  '^': 5,
}
const PREFIX = 6
const COMMON = 7
const RANGE = 8

type Open =
  | { kind: 'infix'; binding: number; op: Operator; a: FormulaAst }
  | { kind: 'range'; binding: typeof RANGE; a: FormulaAst }
  | { kind: 'prefix'; binding: typeof PREFIX; op: string }
  | { kind: 'common'; binding: typeof COMMON; a: FormulaAst }
  /** With the areas so far that it unites. */
  | { kind: 'bracket'; binding: 0; areas?: FormulaAst[] }
  | { kind: 'call'; binding: 0; name: string; args: FormulaAst[] }

/** The sign of an operator, the empty text for any other token. */
const signOf = (token: FormulaToken | undefined): string => (token?.t === 'op' ? token.v : '')

function close(open: Open, b: FormulaAst): FormulaAst {
  if (open.kind === 'infix') return { t: 'bin', op: open.op, a: open.a, b }
  if (open.kind === 'range') return { t: 'rng', a: open.a, b }
  if (open.kind === 'common') return { t: 'fn', name: MEET, args: [open.a, b] }
  if (open.kind === 'prefix' && open.op === '-') return { t: 'un', op: '-', a: b }
  if (open.kind === 'prefix' && open.op === '@') return { t: 'at', a: b }
  return b
}

/** Whether cells may be meant, and not only their values. */
const namesCells = ({ t }: FormulaAst): boolean => ['ref', 'range', 'rng', 'name', 'fn'].includes(t)

const mayBeginArea = (token: FormulaToken): boolean =>
  ['ref', 'colrange', 'rowrange', 'name', 'fn'].includes(token.t) || signOf(token) === '('

/** Two plain references joined by ":" are one rectangle. */
function rectangle(a: RefToken, b: RefToken): FormulaAst {
  return {
    t: 'range',
    sheet: a.sheet,
    r1: Math.min(a.r, b.r),
    c1: Math.min(a.c, b.c),
    r2: Math.max(a.r, b.r),
    c2: Math.max(a.c, b.c),
  }
}

const END = Number.POSITIVE_INFINITY

/**
 * The tree of a formula text without its "=". Throws an Error that says to the user what is wrong. In one that is being
 * typed, a blank between two cells or names is a forgotten sign; files mean what both have in common.
 */
export function parse(text: string, isTyped = false): FormulaAst {
  const shown = (token: FormulaToken): string =>
    String(('v' in token && token.v) || text.slice(token.p, token.p + token.len))
  const read = tokenReader(text)
  const fail = (key: string, params?: Record<string, string>): never => {
    // A text that isn't closed or an unknown sign further on explains more: reading on throws that first.
    while (read());
    throw new Error(_t(key, params))
  }
  const open: Open[] = []
  // Tokens are read as they are needed, at most two ahead, so that they needn't be kept.
  let next = read()
  let second: FormulaToken | undefined
  /** Where the last token ends. */
  let end = 0
  const take = (): FormulaToken | undefined => {
    const taken = next
    if (taken) end = taken.p + taken.len
    next = second ?? read()
    second = undefined
    return taken
  }

  /** Ends every operator that binds at least as tightly as what follows. */
  const settle = (node: FormulaAst, binding: number): FormulaAst => {
    let result = node
    for (let top = open.at(-1); top && top.binding >= binding; top = open.at(-1)) {
      result = close(top, result)
      open.pop()
    }
    return result
  }

  const constants = (): FormulaAst => {
    const rows: Scalar[][] = [[]]
    if (signOf(next) === '}') {
      take()
      return { t: 'arr', rows }
    }
    for (;;) {
      let sign = 1
      for (let op = signOf(next); op === '+' || op === '-'; op = signOf(next)) {
        if (op === '-') sign = -sign
        take()
      }
      const token = take()
      let value: Scalar = null
      if (!token) return fail('Formula toʻliq emas')
      if (token.t === 'num') value = Number.isFinite(token.v) ? sign * token.v : E.NUM
      else if (token.t === 'str' || token.t === 'bool') value = token.v
      else if (token.t === 'err') value = ERRS.get(token.v) ?? new FErr(token.v)
      else fail('Massivda faqat oʻzgarmas qiymatlar boʻladi')
      rows.at(-1)?.push(value)
      const after = signOf(take())
      if (after === ';') rows.push([])
      else if (after === '}') break
      else if (after !== ',') fail('«{v}» kutilgan edi', { v: '}' })
    }
    if (rows.some(row => row.length !== rows[0]?.length)) fail('Massiv qatorlari uzunligi bir xil emas')
    return { t: 'arr', rows }
  }

  /** Reads up to the end of an operand's first part; brackets, calls and signs before it stay open. */
  const operand = (): FormulaAst => {
    for (;;) {
      const token = take()
      if (!token) return fail('Formula toʻliq emas')
      switch (token.t) {
        case 'num':
          // "1E400" is beyond all numbers.
          return Number.isFinite(token.v) ? { t: 'num', v: token.v } : { t: 'err', v: E.NUM.err }
        case 'str':
          return { t: 'str', v: token.v }
        case 'bool':
          return { t: 'bool', v: token.v }
        case 'err':
          return { t: 'err', v: token.v }
        case 'name':
          return { t: 'name', v: token.v, sheet: token.sheet }
        case 'colrange': {
          const [c1, c2] = [Math.min(token.c1, token.c2), Math.max(token.c1, token.c2)]
          return { t: 'range', sheet: token.sheet, r1: 0, c1, r2: END, c2 }
        }
        case 'rowrange': {
          const [r1, r2] = [Math.min(token.r1, token.r2), Math.max(token.r1, token.r2)]
          return { t: 'range', sheet: token.sheet, r1, c1: 0, r2, c2: END }
        }
        case 'ref': {
          const { sheet, r, c } = token
          if (token.spill) return { t: 'spill', sheet, r, c }
          if (signOf(next) !== ':') return { t: 'ref', sheet, r, c }
          second = read()
          const other = second
          if (other?.t === 'ref' && !other.spill && (other.sheet === undefined || other.sheet === sheet)) {
            take()
            take()
            return rectangle(token, other)
          }
          return { t: 'ref', sheet, r, c }
        }
        case 'fn': {
          if (signOf(next) === ')') {
            take()
            return { t: 'fn', name: token.v, args: [] }
          }
          const call: Open = { kind: 'call', binding: 0, name: token.v, args: [] }
          const whole = blanks(call)
          if (whole) return whole
          open.push(call)
          continue
        }
        case 'op':
          if (token.v === '(') open.push({ kind: 'bracket', binding: 0 })
          else if (token.v === '{') return constants()
          else if ('-+@'.includes(token.v) && open.at(-1)?.kind !== 'range')
            open.push({ kind: 'prefix', binding: PREFIX, op: token.v })
          else fail('Kutilmagan belgi: {ch}', { ch: token.v })
      }
    }
  }

  /** Takes the empty arguments that come next; gives the whole call when the last argument is empty. */
  const blanks = (call: Open & { kind: 'call' }): FormulaAst | null => {
    for (let op = signOf(next); op === ',' || op === ';' || op === ')'; op = signOf(next)) {
      call.args.push({ t: 'blank' })
      take()
      if (op === ')') return { t: 'fn', name: call.name, args: call.args }
    }
    return null
  }

  for (;;) {
    let node = operand()
    // "%" ends the part that ":" may still join.
    let joinable = true
    for (;;) {
      const token = next
      const op = signOf(token)
      const binding = BINDING[op]
      if (op === ':' && joinable) {
        open.push({ kind: 'range', binding: RANGE, a: settle(node, RANGE) })
        take()
        break
      }
      if (op === '%') {
        node = { t: 'pct', a: settle(node, RANGE) }
        joinable = false
        take()
        continue
      }
      if (binding) {
        open.push({ kind: 'infix', binding, op: op as Operator, a: settle(node, binding) })
        take()
        break
      }
      if (token && joinable && namesCells(node) && mayBeginArea(token)) {
        const isMeant = !isTyped || node.t === 'range' || token.t === 'colrange' || token.t === 'rowrange'
        if (token.p > end && isMeant) {
          open.push({ kind: 'common', binding: COMMON, a: settle(node, COMMON) })
          break
        }
        // LAMBDA(x,x+1)(5), or a function of another file: nothing that could be called here.
        if (op === '(' && (node.t === 'fn' || (node.t === 'name' && node.sheet !== undefined))) {
          take()
          open.push({ kind: 'call', binding: 0, name: '', args: [node] })
          break
        }
      }
      node = settle(node, 1)
      const top = open.at(-1)
      if (!top) {
        if (token) fail('Ortiqcha belgi: {ch}', { ch: shown(token) })
        return node
      }
      if (top.kind === 'call' && (op === ',' || op === ';')) {
        top.args.push(node)
        take()
        const whole = blanks(top)
        if (!whole) break
        node = whole
      } else if (top.kind === 'bracket' && (op === ',' || op === ';') && (namesCells(node) || !isTyped)) {
        top.areas ??= []
        top.areas.push(node)
        take()
        break
      } else if (op === ')') {
        take()
        if (top.kind === 'bracket' && top.areas) {
          // Several areas are no value: only a function can make something of them.
          const isArgument = open.at(-2)?.kind === 'call' && [',', ';', ')'].includes(signOf(next))
          const areAreas = isArgument && namesCells(node) && top.areas.every(namesCells)
          if (isTyped && !areAreas) fail('«{v}» kutilgan edi', { v: ')' })
          // Files may hold such lists all the same: nothing that could be computed here.
          node = { t: 'fn', name: areAreas ? UNION : '', args: [...top.areas, node] }
        } else if (top.kind === 'call') {
          top.args.push(node)
          // A list that grew holds room for more; a sheet holds a hundred thousand of them.
          node = { t: 'fn', name: top.name, args: top.args.slice() }
        }
      } else fail('«{v}» kutilgan edi', { v: ')' })
      open.pop()
      joinable = true
    }
  }
}
