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
const OPERATORS = '-+*/^&=<>%(),;:{}@'
const NAME = new RegExp(`[${LETTER}\\\\][\\w.\\\\${WIDE}]*`, 'y')
const CALL = /\s*\(/y
const BOOLEAN = new RegExp(`(?:(TRUE|ROST)|FALSE|YOLG['ʻʼ‘’]ON)(?!\\.)${END}`, 'iy')
const QUOTED_SHEET = /'(?!'!)([^']*(?:''[^']*)*)'!/y
const COLUMNS = new RegExp(`(\\$?)([A-Za-z]{1,3}):(\\$?)([A-Za-z]{1,3})${END}`, 'y')
const ROWS = new RegExp(`(\\$?)(\\d+):(\\$?)(\\d+)${END}`, 'y')
const BEYOND_ASCII = new RegExp(`[${WIDE}]`)
/** What files put in front of newer functions and of the names that LET binds. */
const FILE_PREFIX = /^(?:_xl(?:fn|ws|pm)\.)+/i

function match(pattern: RegExp, text: string, p: number): RegExpExecArray | null {
  pattern.lastIndex = p
  return pattern.exec(text)
}

const isDigit = (code: number): boolean => code >= 48 && code <= 57
const isLetter = (code: number): boolean => (code >= 97 && code <= 122) || (code >= 65 && code <= 90)
const DOLLAR = 36
const POINT = 46
const COLON = 58
const BACKSLASH = 92
const UNDERSCORE = 95
const QUOTE = 34
const EXPONENT = 101

/** Whether the sign at a place makes what stands before it part of something longer than a cell's address. */
function goesOn(text: string, at: number): boolean {
  const code = text.charCodeAt(at)
  if (code >= 128) return BEYOND_ASCII.test(text.charAt(at))
  return isLetter(code) || isDigit(code) || '_(!.'.includes(text.charAt(at) || ' ')
}

/**
 * A cell. `p` is where the token begins, `start` where its sheet prefix ends. Read sign by sign, since nothing
 * in formulas is as frequent.
 */
function cell(text: string, p: number, start: number, sheet?: string): FormulaToken | null {
  let at = start
  const ac = text.charCodeAt(at) === DOLLAR
  if (ac) at++
  const letters = at
  while (at < letters + 4 && isLetter(text.charCodeAt(at))) at++
  if (at === letters || at === letters + 4) return null
  const c = colIndex(text.slice(letters, at))
  const ar = text.charCodeAt(at) === DOLLAR
  if (ar) at++
  const digits = at
  let row = 0
  for (; isDigit(text.charCodeAt(at)); at++) row = row * 10 + text.charCodeAt(at) - 48
  if (at === digits || row < 1 || row > MAXR + 1 || c > MAXC || goesOn(text, at)) return null
  const spill = text[at] === '#'
  return { t: 'ref', sheet, r: row - 1, c, ar, ac, spill, p, len: at - p + (spill ? 1 : 0) }
}

/** Whole columns or rows. */
function lines(text: string, p: number, start: number, sheet?: string): FormulaToken | null {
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

/** What a sheet prefix qualifies: a cell, columns, rows or a name. */
function qualified(text: string, p: number, start: number, sheet: string): FormulaToken | null {
  const found = cell(text, p, start, sheet) ?? lines(text, p, start, sheet)
  if (found) return found
  const name = match(NAME, text, start)?.[0]
  return name ? { t: 'name', v: withoutPrefix(name), sheet, p, len: start - p + name.length } : null
}

const withoutPrefix = (name: string): string => (name[0] === '_' ? name.replace(FILE_PREFIX, '') : name)

/** The name that begins at a place. Most are plain letters and digits and need no pattern. */
function nameAt(text: string, p: number): string | undefined {
  let at = p
  let code = text.charCodeAt(at)
  while (isLetter(code) || (at > p && (isDigit(code) || code === POINT))) code = text.charCodeAt(++at)
  const whole = at > p && code !== UNDERSCORE && code !== BACKSLASH && !(code >= 128)
  return whole ? text.slice(p, at) : match(NAME, text, p)?.[0]
}

/** Whatever begins like a word: a reference, a function, a boolean or a name. */
function word(text: string, p: number): FormulaToken | null {
  const plain = cell(text, p, p)
  if (plain) return plain
  const name = nameAt(text, p)
  if (!name) {
    const quoted = match(QUOTED_SHEET, text, p)
    if (!quoted) return lines(text, p, p)
    return qualified(text, p, p + quoted[0].length, (quoted[1] ?? '').replaceAll("''", "'"))
  }
  const len = name.length
  const next = text[p + len]
  if (next === ':') {
    const columns = lines(text, p, p)
    if (columns) return columns
  }
  if (next === '!') {
    const found = qualified(text, p, p + len + 1, name)
    if (found) return found
  }
  if ((next === '(' || match(CALL, text, p + len)) && !name.includes('\\'))
    return { t: 'fn', v: withoutPrefix(name).toUpperCase(), p, len }
  const boolean = match(BOOLEAN, text, p)
  if (boolean) return { t: 'bool', v: boolean[1] !== undefined, p, len: boolean[0].length }
  return { t: 'name', v: withoutPrefix(name), sheet: undefined, p, len }
}

function number(text: string, p: number): FormulaToken | null {
  let at = p
  let whole = 0
  let code = text.charCodeAt(at)
  for (; isDigit(code); code = text.charCodeAt(++at)) whole = whole * 10 + code - 48
  const plain = at > p && at - p <= 15 && code !== POINT && code !== COLON && (code | 32) !== EXPONENT
  if (plain) return { t: 'num', v: whole, p, len: at - p }
  const digits = match(NUMBER, text, p)?.[0]
  if (!digits) return null
  // Digits may also begin a range of rows.
  const rows = text[p + digits.length] === ':' ? lines(text, p, p) : null
  return rows ?? { t: 'num', v: Number(digits), p, len: digits.length }
}

/** Operators, texts and errors. */
function symbol(text: string, p: number): FormulaToken | null {
  const sign = text.charAt(p)
  if (OPERATORS.includes(sign)) {
    const next = sign === '<' || sign === '>' ? text[p + 1] : ''
    const v = next === '=' || (next === '>' && sign === '<') ? sign + next : sign
    return { t: 'op', v, p, len: v.length }
  }
  if (sign === '"') {
    const end = text.indexOf('"', p + 1)
    if (end > 0 && text.charCodeAt(end + 1) !== QUOTE)
      return { t: 'str', v: text.slice(p + 1, end), p, len: end + 1 - p }
  }
  const quoted = match(TEXT, text, p)
  if (quoted) return { t: 'str', v: (quoted[1] ?? '').replaceAll('""', '"'), p, len: quoted[0].length }
  const error = match(ERROR, text, p)?.[0]
  return error ? { t: 'err', v: error.toUpperCase(), p, len: error.length } : null
}

/**
 * Reads the tokens of a formula text without its "=", one with each call and undefined at the end. Throws when
 * a text isn't closed or a sign means nothing.
 */
export function tokenReader(text: string): () => FormulaToken | undefined {
  let p = 0
  return () => {
    let code = text.charCodeAt(p)
    while (code <= 32 || code >= 128) {
      const space = match(SPACE, text, p)
      if (!space) break
      p += space[0].length
      code = text.charCodeAt(p)
    }
    if (p >= text.length) return undefined
    const token =
      isLetter(code) || code >= 128
        ? word(text, p)
        : isDigit(code) || code === POINT
          ? number(text, p)
          : (symbol(text, p) ?? word(text, p))
    if (!token) {
      if (text[p] === '"') throw new Error(_t('Qoʻshtirnoq yopilmagan'))
      throw new Error(_t('Nomaʼlum belgi: {ch}', { ch: String.fromCodePoint(text.codePointAt(p) ?? 0) }))
    }
    // The bracket after a function's name belongs to its token.
    p = token.t === 'fn' ? text.indexOf('(', p + token.len) + 1 : p + token.len
    return token
  }
}

/** All tokens of a formula text. Throws as `tokenReader` does. */
export function tokenize(text: string): FormulaToken[] {
  const tokens: FormulaToken[] = []
  const read = tokenReader(text)
  for (let token = read(); token; token = read()) tokens.push(token)
  return tokens
}
