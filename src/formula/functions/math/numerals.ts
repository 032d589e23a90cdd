// Roman numerals and numbers in other bases.
import { E, type Value } from '../../values'
import { num, optN, str } from '../arguments'
import { type FunctionTable, newer } from '../entry'

const ROMAN: readonly (readonly [string, number])[] = [
  ['M', 1000],
  ['CM', 900],
  ['D', 500],
  ['CD', 400],
  ['C', 100],
  ['XC', 90],
  ['L', 50],
  ['XL', 40],
  ['X', 10],
  ['IX', 9],
  ['V', 5],
  ['IV', 4],
  ['I', 1],
]

/** What each shorter form also allows: to take a letter from one that is further up. */
const SHORTER: readonly (readonly (readonly [string, number])[])[] = [
  [],
  [
    ['LM', 950],
    ['LD', 450],
    ['VC', 95],
    ['VL', 45],
  ],
  [
    ['XM', 990],
    ['XD', 490],
    ['IC', 99],
    ['IL', 49],
  ],
  [
    ['VM', 995],
    ['VD', 495],
  ],
  [
    ['IM', 999],
    ['ID', 499],
  ],
]

/** The classic form is 0, the shortest 4. */
function toRoman(n: number, form: number): string {
  if (n < 0 || n > 3999) throw E.VALUE
  const allowed = [...ROMAN, ...SHORTER.slice(0, form + 1).flat()].sort(([, a], [, b]) => b - a)
  let rest = n
  let text = ''
  for (const [letters, value] of allowed) for (; rest >= value; rest -= value) text += letters
  return text
}

/** Written as a truth value, TRUE means the classic form and FALSE the shortest. */
function formOf(value: Value): number {
  const form = typeof value === 'boolean' ? (value ? 0 : 4) : Math.floor(num(value))
  if (form < 0 || form > 4) throw E.VALUE
  return form
}

const LETTERS = new Map(ROMAN.filter(([letters]) => letters.length === 1))

/** A letter before a larger one is subtracted; the order isn't looked at any further. */
function fromRoman(text: string): number {
  const [, minus, letters = ''] = /^(-?)([IVXLCDM]*)$/.exec(text.trim().toUpperCase()) ?? []
  if (minus === undefined) throw E.VALUE
  let total = 0
  let after = 0
  for (let i = letters.length - 1; i >= 0; i--) {
    const value = LETTERS.get(letters.charAt(i)) ?? 0
    total += value < after ? -value : value
    after = value
  }
  return total === 0 ? 0 : minus ? -total : total
}

/** Longer fills of zeros are refused. */
const LONGEST = 255

function toBase(n: number, radix: number, length: number): string {
  const valid = n >= 0 && n < Number.POSITIVE_INFINITY && radix >= 2 && radix <= 36 && length <= LONGEST
  if (!valid) throw E.NUM
  return BigInt(n).toString(radix).toUpperCase().padStart(length, '0')
}

/** Reads as far as the digits belong to the base. */
function fromBase(text: string, radix: number): number {
  if (radix < 2 || radix > 36 || !/^[0-9a-z]+$/i.test(text)) throw E.NUM
  const value = Number.parseInt(text, radix)
  if (Number.isNaN(value)) throw E.NUM
  return value
}

export const numeralFunctions = {
  ROMAN: {
    args: 'son,[turi]',
    lift: 'all',
    fn: ([n, form = null]) => toRoman(Math.floor(num(n)), formOf(form)),
  },
  ARABIC: newer({ args: 'matn', lift: 'all', fn: ([text]) => fromRoman(str(text)) }),
  BASE: newer({
    args: 'son,asos,[xonalar]',
    lift: 'all',
    fn: args => toBase(Math.floor(num(args[0])), Math.floor(num(args[1])), Math.floor(optN(args, 2, 0))),
  }),
  DECIMAL: newer({
    args: 'matn,asos',
    lift: 'all',
    fn: ([text, radix]) => fromBase(str(text).trim(), Math.floor(num(radix))),
  }),
} satisfies FunctionTable
