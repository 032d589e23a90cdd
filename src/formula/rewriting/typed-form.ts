// Formulas as people type them and as sheets keep them. Decimals are typed with a comma and kept with a point;
// arguments are parted by ";" in both. Formulas copied from the web part them by commas: they are read that way where
// they make no sense otherwise.
import { _t } from '../../shell/texts/translate'
import { lacks, takes } from '../help/signatures'
import { parse } from '../syntax/parse'
import { type FormulaToken, tokenize } from '../syntax/tokens'
import type { FormulaAst } from '../syntax/tree'
import { applied, type Change, tokensOf } from './rewrite'
import { writtenFormula } from './stored-form'
import { fromTypedCode, toTypedCode } from './typed-codes'

/** Phones and word processors write “ha” where a formula needs "ha". Texts and names of sheets stay as they are. */
const withStraightQuotes = (formula: string): string =>
  formula.replace(/"[^"]*"|'[^']*'|[“”„]/g, part => (part.length === 1 ? '"' : part))

/** "1 000 000" is one number, as the sheet shows it: between two numbers a blank means nothing else. */
function withWholeNumbers(formula: string): string {
  const tokens = tokensOf(formula)
  const isPart = (token: FormulaToken | undefined, digits: RegExp): boolean =>
    token?.t === 'num' && digits.test(formula.slice(token.p, token.p + token.len))
  const blanks: Change[] = []
  let isOpen = false
  for (const [i, token] of tokens.entries()) {
    const next = tokens[i + 1]
    const end = token.p + token.len
    isOpen =
      isPart(token, isOpen ? /^\d{3}$/ : /^\d{1,3}$/) &&
      next?.p === end + 1 &&
      isPart(next, /^\d{3}(?:\.\d*)?$/)
    if (isOpen) blanks.push({ p: end, len: 1, text: '' })
  }
  return applied(formula, blanks)
}

/** How a typed formula is read, and what else it could mean. */
export interface Reading {
  text: string
  /** With commas as decimal ones, where they part arguments in `text`. */
  other?: string
}

/** A typed formula, without "=", as the sheet keeps it. Throws an Error that says to the user what is wrong. */
export const fromTyped = (typed: string): string => readingOf(typed).text

/**
 * A comma parts arguments. It is a decimal one only where it can't do that: outside of functions, beside ";", and where its
 * function would get too many arguments.
 */
export function readingOf(typed: string): Reading {
  const text = withWholeNumbers(withStraightQuotes(typed))
  const tokens = tokenize(text)
  const { decimals, separators, semicolons } = commasOf(text, tokens)
  const codes = codesIn(tokens, fromTypedCode)
  const read = (own: readonly Change[]) =>
    kept(text, [
      ...separators,
      ...decimals.map(one => (own.includes(one) ? one : asSeparator(one))),
      ...codes,
    ])
  const all = decimals.filter(one => !one.isShared)
  const asDecimals = read(all)
  if (semicolons && separators.length > 0) throw new Error(_t('Kutilmagan belgi: {ch}', { ch: ',' }))
  if (semicolons || decimals.length === 0) return { text: textOf(asDecimals) }

  const parted = read([])
  if (isRight(parted)) {
    // Nobody parts arguments with the sign of decimals.
    const isPlain = separators.length === 0 && all.length === decimals.length
    const isDecimal = isPlain && isRight(asDecimals) && mayMean(text, tokens, all, asDecimals)
    return { text: parted.text, ...(isDecimal && { other: asDecimals.text }) }
  }
  for (const own of choicesOf(decimals)) {
    const found = read(own)
    if (isRight(found)) return { text: found.text }
  }
  return { text: textOf(separators.length > 0 ? parted : asDecimals) }
}

type Kept = ReturnType<typeof kept>

const isRight = (one: Kept): one is { text: string; odd?: undefined } => !('fault' in one) && !one.odd

function textOf(one: Kept): string {
  if ('fault' in one) throw one.fault
  if (one.odd?.tooMany)
    throw new Error(_t('{fn} funksiyasiga ortiqcha argument berilgan', { fn: one.odd.name }))
  return one.text
}

/** More commas between digits are taken for decimal ones all together. */
const MOST_TRIED = 8

/** Which commas could be decimal ones, fewer before more. Of two beside one number only one can be. */
function choicesOf(decimals: readonly Decimal[]): Decimal[][] {
  const all = decimals.filter(one => !one.isShared)
  if (decimals.length > MOST_TRIED) return [all]
  const choices: Decimal[][] = [[]]
  for (const one of decimals)
    for (const before of [...choices]) if (before.at(-1)?.next !== one.p) choices.push([...before, one])
  return choices.sort((a, b) => a.length - b.length)
}

/**
 * Whether somebody could have meant decimal commas: no function lacks an argument then, unless a part of the formula says so:
 * nobody multiplies by 0 or 1.
 */
function mayMean(
  text: string,
  tokens: readonly FormulaToken[],
  decimals: readonly Decimal[],
  { text: read }: { text: string },
): boolean {
  const isFactor = ({ p }: Decimal): boolean => {
    const at = tokens.findIndex(token => token.p === p)
    const number = tokens[at - 1]
    const digits = number && text.slice(number.p, number.p + number.len)
    return isOp(tokens[at - 2], '*') && (digits === '0' || digits === '1')
  }
  return decimals.some(isFactor) || !oddCall(parse(read, true), lacks)
}

/** The same for a text that may also be no formula: then it stays as it is, for whoever reads it to complain. */
export function fromTypedText(typed: string): string {
  try {
    return fromTyped(typed)
  } catch {
    return typed
  }
}

/** A formula of the sheet, without "=", as one types it. Where a comma would be read otherwise, decimals keep their point. */
export function toTyped(kept: string): string {
  const text = writtenFormula(kept)
  const shown = typedWith(text, ',')
  if (shown === text || shown.includes(';') || !shown.includes(',')) return shown
  const reading = readingOrNone(shown)
  return reading?.text === text && !reading.other ? shown : typedWith(text, '.')
}

function readingOrNone(typed: string): Reading | undefined {
  try {
    return readingOf(typed)
  } catch {
    return undefined
  }
}

function typedWith(text: string, decimal: string): string {
  const tokens = tokensOf(text)
  const changes = codesIn(tokens, toTypedCode)
  let inArray = false
  for (const token of tokens) {
    const { p, len } = token
    if (isOp(token, '{', '}')) inArray = isOp(token, '{')
    else if (inArray) continue
    if (isOp(token, ',')) changes.push({ p, len, text: ';' })
    if (token.t === 'num') changes.push({ p, len, text: text.slice(p, p + len).replace('.', decimal) })
  }
  return applied(text, inOrder(changes))
}

const inOrder = (changes: Change[]): Change[] => changes.sort((a, b) => a.p - b.p)

const isOp = (token: FormulaToken | undefined, ...signs: string[]): boolean =>
  token?.t === 'op' && signs.includes(token.v)

const asSeparator = (decimal: Change): Change => ({ ...decimal, text: ';' })

/** A comma between digits. */
interface Decimal extends Change {
  /** Where the next comma would stand that belongs to the same number. */
  next: number
  /** The digits before it follow such a comma themselves. */
  isShared: boolean
}

interface Commas {
  decimals: Decimal[]
  separators: Change[]
  semicolons: boolean
}

/** What each comma would be to somebody here. In arrays of constants they part columns. */
function commasOf(text: string, tokens: readonly FormulaToken[]): Commas {
  const found: Commas = { decimals: [], separators: [], semicolons: false }
  const digits = (token: FormulaToken | undefined, form: RegExp): boolean =>
    token?.t === 'num' && form.test(text.slice(token.p, token.p + token.len))
  let inArray = false
  let decimalEnd = -1
  for (const [i, token] of tokens.entries()) {
    if (isOp(token, '{', '}')) inArray = isOp(token, '{')
    if (inArray) continue
    if (isOp(token, ';')) found.semicolons = true
    if (!isOp(token, ',')) continue
    const { p, len } = token
    const [before, after] = [tokens[i - 1], tokens[i + 1]]
    const joined = before && before.p + before.len === p && after?.p === p + 1
    if (joined && digits(before, /^\d+$/) && digits(after, /^\d+(?:e[+-]?\d+)?$/i)) {
      const isShared = before.p === decimalEnd
      found.decimals.push({ p, len, text: '.', next: after.p + after.len, isShared })
      decimalEnd = isShared ? -1 : after.p
    } else found.separators.push({ p, len, text: ';' })
  }
  return found
}

/** The codes by which TEXT shows its value, changed. */
function codesIn(tokens: readonly FormulaToken[], change: (code: string) => string): Change[] {
  const changes: Change[] = []
  const open: string[] = []
  for (const [i, token] of tokens.entries()) {
    if (token.t === 'fn') open.push(token.v)
    else if (isOp(token, '(')) open.push('')
    else if (isOp(token, ')')) open.pop()
    if (token.t !== 'str' || open.at(-1) !== 'TEXT' || !isOp(tokens[i - 1], ',', ';')) continue
    if (tokens[i + 1] && !isOp(tokens[i + 1], ')')) continue
    changes.push({ p: token.p, len: token.len, text: `"${change(token.v).replaceAll('"', '""')}"` })
  }
  return changes
}

interface OddCall {
  name: string
  tooMany: boolean
}

/** The text with its changes and the brackets that were left open at its end, and whether it can be read then. */
function kept(text: string, changes: Change[]): { text: string; odd?: OddCall } | { fault: unknown } {
  const whole = applied(text, inOrder(changes))
  try {
    return { text: whole, odd: oddCall(parse(whole, true)) }
  } catch (fault) {
    const closed = closedText(whole)
    if (!closed) return { fault }
    try {
      const odd = oddCall(parse(closed, true))
      return odd ? { fault } : { text: closed, odd }
    } catch {
      // What was wrong with the text as it was typed says more.
      return { fault }
    }
  }
}

/** With the brackets closed that are still open; undefined when there are none, or more is missing than those. */
function closedText(text: string): string | undefined {
  const tokens = tokensOf(text)
  let open = 0
  for (const token of tokens)
    if (token.t === 'fn' || isOp(token, '(')) open++
    else if (isOp(token, ')')) open--
  return open > 0 && !isOp(tokens.at(-1), ';', ',') ? text.trimEnd() + ')'.repeat(open) : undefined
}

/** The first call with more or fewer arguments than its function takes. */
function oddCall(tree: FormulaAst, counts = takes): OddCall | undefined {
  const open = [tree]
  for (let node = open.pop(); node; node = open.pop()) {
    if (node.t === 'fn') {
      const fits = counts(node.name, node.args.length)
      if (fits !== 0) return { name: node.name, tooMany: fits > 0 }
      open.push(...node.args)
    } else if ('a' in node) {
      open.push(node.a)
      if ('b' in node) open.push(node.b)
    }
  }
  return undefined
}
