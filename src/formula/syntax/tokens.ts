// Cuts a formula into tokens. Each keeps its place in the text, so that rewriting a formula touches nothing
// but the tokens it means.
import { _t } from '../../shell/texts/translate'
import { colIndex, MAXC, MAXR, WIDE } from '../addresses'

interface Place {
  /** Where the token begins in the text, and how much of the text it is. */
  p: number
  len: number
}

export type RefToken = Place & {
  t: 'ref'
  sheet?: string
  r: number
  c: number
  /** "$" holds the row or the column. */
  ar: boolean
  ac: boolean
  spill: boolean
}
export type ColumnsToken = Place & {
  t: 'colrange'
  sheet?: string
  c1: number
  c2: number
  a1: boolean
  a2: boolean
}
export type RowsToken = Place & {
  t: 'rowrange'
  sheet?: string
  r1: number
  r2: number
  a1: boolean
  a2: boolean
}
export type FormulaToken =
  | RefToken
  | ColumnsToken
  | RowsToken
  | (Place & { t: 'num'; v: number })
  | (Place & { t: 'str'; v: string })
  | (Place & { t: 'bool'; v: boolean })
  | (Place & { t: 'err'; v: string })
  | (Place & { t: 'fn'; v: string })
  | (Place & { t: 'name'; v: string; sheet?: string })
  | (Place & { t: 'op'; v: string })

const LETTER = `A-Za-z_${WIDE}`
/** What may not follow a reference: it would be part of a longer word, a function's name or a sheet's. */
const END = `(?![\\w(!${WIDE}])`

const SPACE = /\s+/y
const TEXT = /"([^"]*(?:""[^"]*)*)"/y
const ERROR = /#(?:DIV\/0!|NAME\?|REF!|VALUE!|N\/A|NUM!|NULL!|CIRC!|SPILL!|CALC!)/iy
const NUMBER = /(?:\d+\.?\d*|\.\d+)(?:[eE][+-]?\d+)?/y
const OPERATOR = /<>|<=|>=|[-+*/^&=<>%(),;:{}@]/y
const WORD = /[A-Za-z$'\\_\u00c0-\uffff]/y
const SHEET = new RegExp(`(?:'(?!'!)([^']*(?:''[^']*)*)'|([${LETTER}\\\\][\\w.\\\\${WIDE}]*))!`, 'y')
const CELL = new RegExp(`(\\$?)([A-Za-z]{1,3})(\\$?)(\\d+)(?!\\.)${END}`, 'y')
const COLUMNS = new RegExp(`(\\$?)([A-Za-z]{1,3}):(\\$?)([A-Za-z]{1,3})${END}`, 'y')
const ROWS = new RegExp(`(\\$?)(\\d+):(\\$?)(\\d+)${END}`, 'y')
const FUNCTION = new RegExp(`([${LETTER}][\\w.${WIDE}]*)\\s*\\(`, 'y')
const BOOLEAN = new RegExp(`(?:(TRUE|ROST)|FALSE|YOLG'ON)(?!\\.)${END}`, 'iy')
const NAME = new RegExp(`[${LETTER}\\\\][\\w.\\\\${WIDE}]*`, 'y')
/** What files put in front of newer functions and of the names that LET binds. */
const FILE_PREFIX = /^(?:_xl(?:fn|ws|pm)\.)+/i

function match(pattern: RegExp, text: string, p: number): RegExpExecArray | null {
  pattern.lastIndex = p
  return pattern.exec(text)
}

/** A cell or a whole range of columns or rows. `p` is where the token begins, `start` where its sheet prefix ends. */
function reference(text: string, p: number, start: number, sheet?: string): FormulaToken | null {
  const cell = match(CELL, text, start)
  if (cell) {
    const [whole, ac, letters = '', ar, number] = cell
    const r = Number(number) - 1
    const c = colIndex(letters)
    if (r < 0 || r > MAXR || c > MAXC) return null
    const end = start + whole.length
    const spill = text[end] === '#'
    return { t: 'ref', sheet, r, c, ar: ar !== '', ac: ac !== '', spill, p, len: end - p + Number(spill) }
  }
  const columns = match(COLUMNS, text, start)
  if (columns) {
    const [whole, a1, c1 = '', a2, c2 = ''] = columns
    const ends = { c1: colIndex(c1), c2: colIndex(c2), a1: a1 !== '', a2: a2 !== '' }
    return { t: 'colrange', sheet, ...ends, p, len: start - p + whole.length }
  }
  const rows = match(ROWS, text, start)
  if (rows) {
    const [whole, a1, r1, a2, r2] = rows
    const ends = { r1: Number(r1) - 1, r2: Number(r2) - 1, a1: a1 !== '', a2: a2 !== '' }
    return { t: 'rowrange', sheet, ...ends, p, len: start - p + whole.length }
  }
  return null
}

/** Whatever begins like a word: a reference, a function, a boolean or a name. */
function word(text: string, p: number): FormulaToken | null {
  const plain = reference(text, p, p)
  if (plain) return plain
  const prefix = match(SHEET, text, p)
  if (prefix) {
    const [whole, quoted, bare] = prefix
    const sheet = bare ?? quoted?.replaceAll("''", "'")
    const start = p + whole.length
    const name = match(NAME, text, start)
    const named = name && bareName(name[0], p, start - p + name[0].length, sheet)
    return reference(text, p, start, sheet) ?? named
  }
  const call = match(FUNCTION, text, p)?.[1]
  if (call) return { t: 'fn', v: call.replace(FILE_PREFIX, '').toUpperCase(), p, len: call.length }
  const boolean = match(BOOLEAN, text, p)
  if (boolean) return { t: 'bool', v: boolean[1] !== undefined, p, len: boolean[0].length }
  const name = match(NAME, text, p)?.[0]
  return name ? bareName(name, p, name.length) : null
}

const bareName = (name: string, p: number, len: number, sheet?: string): FormulaToken => ({
  t: 'name',
  v: name.replace(FILE_PREFIX, ''),
  sheet,
  p,
  len,
})

/** Numbers, texts, errors and operators. */
function symbol(text: string, p: number): FormulaToken | null {
  const number = match(NUMBER, text, p)?.[0]
  if (number) return { t: 'num', v: Number(number), p, len: number.length }
  const operator = match(OPERATOR, text, p)?.[0]
  if (operator) return { t: 'op', v: operator, p, len: operator.length }
  const quoted = match(TEXT, text, p)
  if (quoted) return { t: 'str', v: (quoted[1] ?? '').replaceAll('""', '"'), p, len: quoted[0].length }
  const error = match(ERROR, text, p)?.[0]
  return error ? { t: 'err', v: error.toUpperCase(), p, len: error.length } : null
}

/** The tokens of a formula text without its "=". Throws when a text isn't closed or a sign means nothing. */
export function tokenize(text: string): FormulaToken[] {
  const tokens: FormulaToken[] = []
  let p = 0
  while (p < text.length) {
    const space = match(SPACE, text, p)
    if (space) {
      p += space[0].length
      continue
    }
    const token = match(WORD, text, p)
      ? word(text, p)
      : // Digits may begin a range of rows.
        ((match(ROWS, text, p) && reference(text, p, p)) ?? symbol(text, p))
    if (!token) {
      if (text[p] === '"') throw new Error(_t('Qoʻshtirnoq yopilmagan'))
      throw new Error(_t('Nomaʼlum belgi: {ch}', { ch: String.fromCodePoint(text.codePointAt(p) ?? 0) }))
    }
    tokens.push(token)
    // The bracket after a function's name belongs to its token.
    p = token.t === 'fn' ? text.indexOf('(', p + token.len) + 1 : p + token.len
  }
  return tokens
}
