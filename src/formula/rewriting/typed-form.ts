// Formulas as people type them and as sheets keep them. Decimals are typed with a comma and kept with a point;
// arguments are parted by ";" in both. Formulas copied from the web part them by commas: they are read that way where
// they make no sense otherwise.
import { _t } from '../../shell/texts/translate'
import { takes } from '../help/signatures'
import { parse } from '../syntax/parse'
import { type FormulaToken, tokenize } from '../syntax/tokens'
import type { FormulaAst } from '../syntax/tree'
import { applied, type Change, tokensOf } from './rewrite'
import { writtenFormula } from './stored-form'
import { fromTypedCode, toTypedCode } from './typed-codes'

/** Phones and word processors write “ha” where a formula needs "ha". Texts and names of sheets stay as they are. */
const withStraightQuotes = (formula: string): string =>
  formula.replace(/"[^"]*"|'[^']*'|[“”„]/g, part => (part.length === 1 ? '"' : part))

/** A typed formula, without "=", as the sheet keeps it. Throws an Error that says to the user what is wrong. */
export function fromTyped(typed: string): string {
  const text = withStraightQuotes(typed)
  const tokens = tokenize(text)
  const { decimals, separators, semicolons } = commasOf(text, tokens)
  const codes = codesIn(tokens, fromTypedCode)
  const own = kept(text, [...decimals, ...codes])
  if (separators.length === 0 && !('fault' in own) && !own.odd) return own.text
  // Nobody parts arguments with both signs.
  const parted = semicolons ? own : kept(text, [...separators, ...decimals.map(asSeparator), ...codes])
  if (semicolons && separators.length > 0) throw new Error(_t('Kutilmagan belgi: {ch}', { ch: ',' }))
  if (!('fault' in parted) && !parted.odd) return parted.text
  const last = separators.length > 0 ? parted : own
  if ('fault' in last) throw last.fault
  if (last.odd?.tooMany)
    throw new Error(_t('{fn} funksiyasiga ortiqcha argument berilgan', { fn: last.odd.name }))
  return last.text
}

/** Whether each comma of a typed formula was taken for a decimal one where it could have parted arguments as well. */
export function hadTwoReadings(typed: string): boolean {
  const { decimals, separators, semicolons } = commasOf(typed, tokensOf(typed))
  if (semicolons || separators.length > 0 || decimals.length === 0) return false
  const parted = kept(typed, decimals.map(asSeparator))
  return !('fault' in parted) && !parted.odd
}

/** A formula that was copied as text. Without any ";" it comes from the web, where commas part arguments. */
export function fromPasted(text: string): string {
  const written = withStraightQuotes(text)
  const { decimals, separators, semicolons } = commasOf(written, tokensOf(written))
  const parted = kept(written, [...separators, ...decimals.map(asSeparator)])
  return semicolons || 'fault' in parted || parted.odd ? fromTyped(text) : fromTyped(parted.text)
}

/** The same for a text that may also be no formula: then it stays as it is, for whoever reads it to complain. */
export function fromTypedText(typed: string): string {
  try {
    return fromTyped(typed)
  } catch {
    return typed
  }
}

/** A formula of the sheet, without "=", as one types it. */
export function toTyped(kept: string): string {
  const text = writtenFormula(kept)
  const tokens = tokensOf(text)
  const changes = codesIn(tokens, toTypedCode)
  let inArray = false
  for (const token of tokens) {
    const { p, len } = token
    if (isOp(token, '{', '}')) inArray = isOp(token, '{')
    else if (inArray) continue
    if (isOp(token, ',')) changes.push({ p, len, text: ';' })
    if (token.t === 'num') changes.push({ p, len, text: text.slice(p, p + len).replace('.', ',') })
  }
  return applied(text, inOrder(changes))
}

const inOrder = (changes: Change[]): Change[] => changes.sort((a, b) => a.p - b.p)

const isOp = (token: FormulaToken | undefined, ...signs: string[]): boolean =>
  token?.t === 'op' && signs.includes(token.v)

const asSeparator = (decimal: Change): Change => ({ ...decimal, text: ';' })

interface Commas {
  decimals: Change[]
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
    const joined = before && before.p + before.len === p && after?.p === p + 1 && before.p !== decimalEnd
    if (joined && digits(before, /^\d+$/) && digits(after, /^\d+(?:e[+-]?\d+)?$/i)) {
      found.decimals.push({ p, len, text: '.' })
      decimalEnd = after.p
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
function oddCall(tree: FormulaAst): OddCall | undefined {
  const open = [tree]
  for (let node = open.pop(); node; node = open.pop()) {
    if (node.t === 'fn') {
      const fits = takes(node.name, node.args.length)
      if (fits !== 0) return { name: node.name, tooMany: fits > 0 }
      open.push(...node.args)
    } else if ('a' in node) {
      open.push(node.a)
      if ('b' in node) open.push(node.b)
    }
  }
  return undefined
}
