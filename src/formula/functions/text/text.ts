// Texts: joining, measuring, cutting, replacing, changing case. Lengths and places count UTF-16 code units.
import { first, flat, full } from '../../arrays'
import { LIMIT } from '../../limits'
import { E, FErr, type Scalar, type Value } from '../../values'
import { bool, isGiven, iter, num, optInt, optN, orZero, str } from '../arguments'
import { type FunctionEntry, type FunctionTable, newer } from '../entry'
import { wildcardSearch } from '../wildcards'

/**
 * With everything lifted, the function sees single values and an array gives an array of results:
 * LEN over two cells gives two lengths.
 */
const lifted = (args: string, fn: (args: Value[]) => Value): FunctionEntry => ({ args, lift: 'all', fn })
const int = (value: Value | undefined): number => Math.trunc(num(value))

/** Every value of the arguments as text, cell by cell. */
function texts(args: readonly Value[]): string[] {
  const found: string[] = []
  iter(args, value => found.push(str(value)))
  return found
}

/**
 * The length is added up first, so a text beyond the limit is never built.
 */
const join = (parts: readonly string[]): Value =>
  parts.reduce((length, part) => length + part.length, 0) > LIMIT ? E.VALUE : parts.join('')

function textJoin([delimiters = null, ignoreEmpty, ...rest]: Value[]): Value {
  const between = flat(delimiters).map(str)
  const skip = bool(ignoreEmpty)
  const parts = texts(rest).filter(text => !skip || text !== '')
  // Delimiters are used in turn and start over when they run out. Empty parts were dropped before,
  // so only the kept ones count: "a", "b", "c" with "-" and "+" give "a-b+c".
  return join(parts.flatMap((part, i) => (i === 0 ? part : [between[(i - 1) % between.length] ?? '', part])))
}

/** An apostrophe is part of its word, whichever sign was typed: "Oʻzbek", "O‘zbek", "Ma'no". */
const WORD = /[\p{L}\p{M}ʻʼ'’]+(?:[‘`´][\p{L}\p{M}ʻʼ'’]+)*/gu
const proper = (text: string): string =>
  text.toLowerCase().replace(WORD, word => {
    // The first letter is taken as a whole code point, since one beyond the basic plane has two
    // units and half of it has no upper case.
    const letter = String.fromCodePoint(word.codePointAt(0) ?? 0)
    return letter.toUpperCase() + word.slice(letter.length)
  })

function count(args: readonly Value[], i: number, otherwise: number): number {
  const length = orZero(args, i, otherwise)
  // The sign is tested before the fraction is cut off: -0.5 is an error and doesn't become 0,
  // while 2.9 counts as 2.
  if (length < 0) throw E.VALUE
  return Math.trunc(length)
}

function right(args: Value[]): string {
  const text = str(args[0])
  // The start is worked out from the length because slice(-0) would give the whole text for a
  // count of 0. The lower bound keeps a count beyond the length from turning into a negative
  // start.
  return text.slice(Math.max(0, text.length - count(args, 1, 1)))
}

function middle(args: Value[]): string {
  const text = str(args[0])
  const start = int(args[1]) - 1
  const length = count(args, 2, 0)
  // A negative start would make slice count from the end, so place 0 is refused.
  if (start < 0) throw E.VALUE
  return text.slice(start, start + length)
}

/** The place of one text in another, by a search that begins at the third argument. */
const place = (search: (wanted: string, text: string, from: number) => number): FunctionEntry =>
  lifted('izlanadi,matn,[boshi]', args => {
    const wanted = str(args[0])
    const text = str(args[1])
    const from = optN(args, 2, 1) - 1
    // A start right after the last character is still allowed, where an empty text can be found.
    // In "abc" place 4 passes and place 5 doesn't.
    if (from < 0 || from > text.length) return E.VALUE
    const found = search(wanted, text, Math.trunc(from))
    return found < 0 ? E.VALUE : found + 1
  })

function substitute(args: Value[]): Value {
  const [text, old, replacement] = [str(args[0]), str(args[1]), str(args[2])]
  if (old === '') return text
  if (!isGiven(args[3])) {
    const parts = text.split(old)
    // The size is estimated from above before anything is joined: 9999 letters, each replaced by
    // 9999, would otherwise be built first.
    return text.length + parts.length * replacement.length > LIMIT ? E.VALUE : parts.join(replacement)
  }
  const instance = int(args[3])
  if (instance < 1) return E.VALUE
  let at = text.indexOf(old)
  // The search goes on one unit further, not after the whole old text, so occurrences may overlap:
  // the second "aa" in "aaa" stands at 1, which gives "ax".
  for (let i = 1; i < instance && at >= 0; i++) at = text.indexOf(old, at + 1)
  // With fewer occurrences than asked for, the text stays as it is.
  return at < 0 ? text : text.slice(0, at) + replacement + text.slice(at + old.length)
}

function replace(args: Value[]): Value {
  const text = str(args[0])
  const from = int(args[1]) - 1
  const removed = count(args, 2, 0)
  if (from < 0) return E.VALUE
  // Slices stop at the end of the text, so a place beyond it appends the new text and too large a
  // count removes just what is there.
  return text.slice(0, from) + str(args[3]) + text.slice(from + removed)
}

function repeat([text, times]: Value[]): Value {
  const once = str(text)
  const wanted = int(times)
  // Checked before repeating: "ab" fits 16383 times with 32766 units, but 16384 times would make
  // 32768.
  return wanted < 0 || once.length * wanted > 32_767 ? E.VALUE : once.repeat(wanted)
}

/** What the codes 128 to 159 stand for in the code page that CHAR speaks. */
const HIGH = '€\x81‚ƒ„…†‡ˆ‰Š‹Œ\x8dŽ\x8f\x90‘’“”•–—˜™š›œ\x9džŸ'

function char([code]: Value[]): Value {
  const value = int(code)
  if (value < 1 || value > 255) return E.VALUE
  // Only 128 to 159 hit an index of the table; below and above it the lookup is undefined and the
  // code itself is the character. So 128 gives "€" and 65 gives "A".
  return HIGH[value - 128] ?? String.fromCharCode(value)
}

function unichar([code]: Value[]): Value {
  const value = int(code)
  // Halves of surrogate pairs are no characters by themselves. Values above 0x10ffff must be
  // refused too, as String.fromCodePoint throws on them.
  const half = value >= 0xd800 && value <= 0xdfff
  return value < 1 || value > 0x10ffff || half ? E.VALUE : String.fromCodePoint(value)
}

/** A value as text where errors are shown, not passed on; texts in quotes when the format is strict. */
const written = (value: Scalar, strict: boolean): string => {
  if (value instanceof FErr) return value.err
  return strict && typeof value === 'string' ? `"${value}"` : str(value)
}

function arrayToText(args: Value[]): Value {
  const array = args[0] ?? null
  // Without the strict format the cells form one plain list, row after row, with blanks and empty
  // texts keeping their place between the commas.
  if (optInt(args, 1, 0) !== 1)
    return flat(array)
      .map(value => written(value, false))
      .join(', ')
  // Strictly, commas part the cells and semicolons the rows, within braces: {1,5,"a";#N/A,2} has
  // two rows, and its first comma belongs to the number 1,5.
  const rows = full(array).map(row => row.map(value => written(value, true)).join(','))
  return `{${rows.join(';')}}`
}

/**
 * A string instead of an entry names another entry of the table, so LENB counts just as LEN does.
 * CODE relies on charCodeAt giving NaN for an empty text, which is falsy and so becomes E.VALUE.
 */
export const textFunctions = {
  CONCATENATE: { args: 'matn,matn...', first: 'all', fn: args => join(args.map(value => str(first(value)))) },
  CONCAT: newer({ args: 'matn,matn...', ref: 'all', fn: args => join(texts(args)) }),
  TEXTJOIN: newer({ args: 'ajratgich,bosh_tashla,matn,matn...', fn: textJoin }),
  LEN: lifted('matn', ([text]) => str(text).length),
  LENB: 'LEN',
  UPPER: lifted('matn', ([text]) => str(text).toUpperCase()),
  LOWER: lifted('matn', ([text]) => str(text).toLowerCase()),
  PROPER: lifted('matn', ([text]) => proper(str(text))),
  TRIM: lifted('matn', ([text]) => str(text).replace(/ +/g, ' ').trim()),
  CLEAN: lifted('matn', ([text]) => str(text).replace(/[\0-\x1f]/g, '')),
  LEFT: lifted('matn,[soni]', args => str(args[0]).slice(0, count(args, 1, 1))),
  LEFTB: 'LEFT',
  RIGHT: lifted('matn,[soni]', right),
  RIGHTB: 'RIGHT',
  MID: lifted('matn,boshi,soni', middle),
  MIDB: 'MID',
  FIND: place((wanted, text, from) => text.indexOf(wanted, from)),
  FINDB: 'FIND',
  SEARCH: place(wildcardSearch),
  SEARCHB: 'SEARCH',
  SUBSTITUTE: lifted('matn,eski,yangi,[nechanchi]', substitute),
  REPLACE: lifted('matn,boshi,soni,yangi', replace),
  REPLACEB: 'REPLACE',
  REPT: lifted('matn,soni', repeat),
  EXACT: lifted('matn,matn', ([a, b]) => str(a) === str(b)),
  CHAR: lifted('kod', char),
  CODE: lifted('matn', ([text]) => str(text).charCodeAt(0) || E.VALUE),
  UNICHAR: newer(lifted('kod', unichar)),
  UNICODE: newer(lifted('matn', ([text]) => str(text).codePointAt(0) ?? E.VALUE)),
  ASC: lifted('matn', ([text]) => str(text)),
  DBCS: 'ASC',
  ARRAYTOTEXT: newer({ args: 'massiv,[format]', fn: arrayToText }),
  VALUETOTEXT: newer({
    args: 'qiymat,[turi]',
    lift: [0],
    fn: args => written(first(args[0] ?? null), optInt(args, 1, 0) === 1),
  }),
  HYPERLINK: lifted('havola,[nom]', ([link, name]) => (isGiven(name) ? name : str(link))),
} satisfies FunctionTable
