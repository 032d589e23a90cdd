// The help is also a test of the functions: what an example promises, the engine must give.
import { expect, test } from 'vitest'
import { addr, colName } from '../addresses'
import type { Scalar } from '../functions/entry'
import { functions } from '../functions/registry'
import { parseValue } from '../numbers'
import { calc, type Plain } from '../testing'
import { ARGN } from './argument-names'
import { encyclopedia } from './encyclopedia'
import type { ExampleCell, HelpExample } from './record'
import { argumentKey, repeats } from './signatures'

/**
 * Checks the help records against the engine and the function registry. For an example with a
 * result, its table cells become sheet values, its formula is calculated beside them, and both the
 * computed and the promised value are rounded before comparison. Two further tests cover the
 * records as a whole: which ones may lack a result, and whether signatures, argument names and
 * notes agree. The entries taken here are shared by all three tests and are only read, so the
 * tests don't depend on their order.
 */
const records = Object.entries(encyclopedia.F)

/** A cell as typed on a sheet. */
function typed(cell: ExampleCell): Scalar {
  // Numbers are already values; only strings need reading the way an entry in a cell is read.
  if (typeof cell === 'number') return cell
  // Only the exact capital words become booleans; any other spelling goes on to the parser below.
  if (cell === 'TRUE' || cell === 'FALSE') return cell === 'TRUE'
  // An empty string stands for a blank cell, hence null and not a text of length zero. `??` falls
  // back to the text only when the parser gives null or undefined, so a parsed 0 stays a number
  // where `||` would turn it back into text.
  return cell === '' ? null : (parseValue(cell) ?? cell)
}

/**
 * Lays the example table out from A1, then calculates the formula in a cell to the right of it. An
 * example with an empty table, such as `=GCD(24;36)`, runs on an empty sheet.
 */
function computed({ t, f }: HelpExample): Plain {
  // Indexes count from zero, so the header row lands in sheet row 1 and row 1, column 1 of the
  // table becomes B2, the address the formulas use. `as const` keeps each pair a tuple of address
  // and value, not an array of mixed items.
  const cells = t.flatMap((row, r) => row.map((cell, c) => [addr(r, c), typed(cell)] as const))
  // Rows may differ in length, so the widest one counts. The leading 0 covers an empty table,
  // where `Math.max()` with no arguments would give -Infinity.
  const width = Math.max(0, ...t.map(row => row.length))
  // `slice(1)` drops the leading "=". The formula's cell lies past the widest row, so it can't
  // overwrite a table cell or fall inside a range that it reads; without a table it is simply A2.
  return calc(f.slice(1), Object.fromEntries(cells), { place: `${width ? colName(width + 1) : 'A'}2` })
}

/** As exact as results are written down: amounts to the hundredth, all else to four decimals. */
const rounded = (value: Plain): Plain => {
  // Array results are rounded cell by cell, so a spilled table such as that of HSTACK is compared
  // in the same way as a single value.
  if (Array.isArray(value)) return value.map(row => row.map(rounded))
  // Text and booleans pass unchanged, which keeps the text '1111' different from the number 1111.
  if (typeof value !== 'number') return value
  // The size is taken without its sign, so -1500.126 is cut to two decimals just as 1500.126 is.
  // `toFixed` gives a string, hence the conversion back: 3.17805 becomes "3.1781" and then 3.1781,
  // and trailing zeros vanish, so 5.0350 equals 5.035.
  return Number(value.toFixed(Math.abs(value) < 1000 ? 4 : 2))
}

// Each record becomes a test of its own, titled with the function's name. Records whose result is
// null are left out here and accounted for by the next test.
test.each(records.filter(([, { x }]) => x.r !== null))('%s gives what its example says', (_, { x }) => {
  // Rounding the promised value too lets a record carry more digits than are compared. The cast is
  // needed because the filter above removes null at run time without narrowing the type.
  expect(rounded(computed(x))).toEqual(rounded(x.r as Plain))
})

// Works in both directions: a null result on a function outside the list fails, and so does a
// fixed result on one inside it. That way null can't be used to skip the check of an ordinary
// example.
test('examples without a result are those that change', () => {
  // Keep these in the order that `sort()` gives, since the comparison goes position by position:
  // RAND comes before RANDARRAY, and that before RANDBETWEEN.
  const changing = ['NOW', 'RAND', 'RANDARRAY', 'RANDBETWEEN', 'SHEET', 'SHEETS', 'TODAY']
  expect(records.flatMap(([name, { x }]) => (x.r === null ? [name] : [])).sort()).toEqual(changing)
})

// Ties three sources together: the signature in the help, the one in the registry, and the tables
// of argument names. Changing a function's arguments therefore means updating its record and its
// notes in all three languages.
test('signatures are those of the functions; each argument has a name and a note in each language', () => {
  const faults = records.flatMap(([name, { a, uz, ru, en }]) => {
    // Splitting an empty string gives one empty token, not none, so a function without arguments
    // needs its own case; otherwise a note would be expected for it.
    const tokens = a === '' ? [] : a.split(',')
    // Repeating arguments share the note of the one before: `son,son...` has two tokens but needs
    // one note, while `son,alfa,beta,jamlanma` needs four.
    const noted = tokens.filter(token => !repeats(token)).length
    // Keeps the keys that neither table of names knows. One of the two is enough for an argument
    // to count as named.
    const keys = tokens.map(argumentKey).filter(key => !(key in ARGN) && !(key in encyclopedia.A))
    // Signatures are compared as whole strings, so brackets, order and spacing all matter. For a
    // name that the registry lacks, `?.` gives undefined, which equals no string, and the record
    // is reported as a fault instead of throwing.
    const fits =
      a === functions.get(name)?.args && [uz, ru, en].every(([, , notes]) => notes.length === noted)
    // The message shows the name, the signature and any unnamed keys. When no keys follow, the
    // cause is the signature or the number of notes in some language.
    return fits && keys.length === 0 ? [] : [`${name}: ${a} ${keys.join(' ')}`]
  })
  // Comparing the collected list with an empty one shows every faulty record in a single run,
  // where an assertion inside the loop would stop at the first.
  expect(faults).toEqual([])
})
