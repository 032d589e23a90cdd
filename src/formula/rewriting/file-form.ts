// Formulas as workbook files keep them: commas between arguments, English booleans, and prefixes before
// functions and names that older programs don't know.
import { sheetPrefix } from '../addresses'
import { functions } from '../functions/registry'
import type { FormulaToken } from '../syntax/tokens'
import { applied, type Change, tokensOf } from './rewrite'

/** What files may hold and the suite doesn't compute: it goes back as it came. Still newer names keep their prefix. */
const UNKNOWN_HERE: ReadonlySet<string> = new Set(
  `BINOM.DIST.RANGE BYCOL BYROW ENCODEURL FILTERXML GROUPBY IMAGE IMCOSH IMCOT IMCSC IMCSCH IMSEC IMSECH IMSINH IMTAN
  LAMBDA MAKEARRAY MAP PERCENTOF PIVOTBY REDUCE SCAN STOCKHISTORY TRIMRANGE WEBSERVICE`.split(/\s+/),
)
/** Signs that files write as functions. */
const SIGNS: ReadonlySet<string> = new Set(['ANCHORARRAY', 'SINGLE'])

const prefixOf = (name: string): string | undefined =>
  functions.get(name)?.prefix ?? (UNKNOWN_HERE.has(name) ? '_xlfn.' : undefined)

const PARAMETER = '_xlpm.'

/** A call or bracket that is still open while the tokens go by. */
interface Open {
  /** How many arguments go with each name that it binds: two in LET, one in LAMBDA, 0 where none is bound. */
  step: number
  /** Which argument it is at. */
  argument: number
  /** The names bound so far, and the one whose value is just being written: it isn't known there yet. */
  bound: Set<string>
  next: string
}

const STEPS: Readonly<Record<string, number>> = { LET: 2, LAMBDA: 1 }

/** The tokens that are names bound by a LET or LAMBDA around them. */
function boundNames(tokens: readonly FormulaToken[]): ReadonlySet<FormulaToken> {
  const found = new Set<FormulaToken>()
  if (!tokens.some(token => token.t === 'fn' && STEPS[token.v])) return found
  const open: Open[] = []
  const begin = (step = 0): unknown => open.push({ step, argument: 0, bound: new Set(), next: '' })
  for (const [i, token] of tokens.entries()) {
    const call = open.at(-1)
    if (token.t === 'fn') {
      if (open.some(({ bound }) => bound.has(token.v))) found.add(token)
      begin(STEPS[token.v])
    } else if (token.t === 'op') {
      if (token.v === '(' || token.v === '{') begin()
      else if (token.v === ')' || token.v === '}') open.pop()
      else if (call && isSeparator(token) && ++call.argument % call.step === 0) call.bound.add(call.next)
    } else if (token.t === 'name' && token.sheet === undefined) {
      const name = token.v.toUpperCase()
      // The last argument names nothing.
      const names = call && call.argument % call.step === 0 && isSeparator(tokens[i + 1])
      if (names) call.next = name
      if (names || open.some(({ bound }) => bound.has(name))) found.add(token)
    }
  }
  return found
}

const isSeparator = (token: FormulaToken | undefined): boolean =>
  token?.t === 'op' && (token.v === ',' || token.v === ';')

/** White space that other programs take for a part of a name. Web pages are full of it. */
const ODD_SPACE = /[^\S \n]/g

/** The text with plain blanks between its tokens; each stays in its place. */
function withPlainSpaces(text: string, tokens: readonly FormulaToken[]): string {
  if (tokens.length === 0 || text.search(ODD_SPACE) < 0) return text
  let result = ''
  let end = 0
  for (const { p, len } of tokens) {
    result += text.slice(end, p).replace(ODD_SPACE, ' ') + text.slice(p, p + len)
    end = p + len
  }
  return result + text.slice(end).replace(ODD_SPACE, ' ')
}

/** The form stored in workbook files. */
export function toExcel(text: string): string {
  const tokens = tokensOf(text)
  const bound = boundNames(tokens)
  const changes: Change[] = []
  let inArray = false
  for (const token of tokens) {
    const { p, len } = token
    if ('sheet' in token && token.sheet !== undefined && text[p] !== "'")
      changes.push({ p, len: token.sheet.length + 1, text: sheetPrefix(token.sheet) })
    if (token.t === 'fn') {
      const prefix = bound.has(token) ? PARAMETER : prefixOf(token.v)
      if (prefix) changes.push({ p, len, text: prefix + token.v })
    } else if (token.t === 'name' && bound.has(token)) changes.push({ p, len, text: PARAMETER + token.v })
    else if (token.t === 'bool') {
      if (/^[ry]/i.test(text.charAt(p))) changes.push({ p, len, text: token.v ? 'TRUE' : 'FALSE' })
    } else if (token.t === 'op') {
      if (token.v === '{' || token.v === '}') inArray = token.v === '{'
      else if (token.v === ';' && !inArray) changes.push({ p, len, text: ',' })
    }
  }
  return applied(withPlainSpaces(text, tokens), changes)
}

/**
 * A formula from a workbook file as people write it: without the prefixes. It may still be half typed. Functions that nobody
 * here has heard of keep theirs: they couldn't be written back without it.
 */
export const fromExcel = (text: string): string =>
  text.replace(
    /("[^"]*"?|'[^']*'(?=['!]))|_xlfn\.([A-Z][\w.]*)(?=\()|_xlfn\._xlws\.|_xlfn\.|_xlws\.|_xlpm\./gi,
    (whole, quoted = '', name?: string) => {
      if (!name) return quoted
      const upper = name.toUpperCase()
      return functions.has(upper) || UNKNOWN_HERE.has(upper) || SIGNS.has(upper) ? name : whole
    },
  )
