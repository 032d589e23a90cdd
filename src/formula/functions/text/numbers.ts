// Between numbers and texts: TEXT, VALUE and their relatives.
import { first } from '../../arrays'
import { format } from '../../number-format/format'
import { fixedDigits, parseValue } from '../../numbers'
import { E, type Value } from '../../values'
import { bool, isGiven, num, orZero, roundTo, str } from '../arguments'
import { type FunctionTable, newer } from '../entry'

/**
 * A text that parseValue can't read stays a text and meets the format as such; the rest goes
 * through num, so "2026-01-01" is formatted as a date.
 */
function formatted([value = null, code]: Value[]): string {
  const single = first(value)
  const isText = typeof single === 'string' && parseValue(single) === null
  return format(isText ? single : num(single), str(code)).text
}

function numberValue([text, decimal, group]: Value[]): Value {
  const decimalSign = isGiven(decimal) ? str(decimal).charAt(0) : ','
  const groupSign = isGiven(group) ? str(group).charAt(0) : ' '
  let rest = str(text).replace(/\s/g, '')
  // Group signs go before the decimal sign becomes a point. With "," and "." as signs, "1.234,5"
  // turns into "1234,5" and then "1234.5"; the other way round the new point would be removed too.
  if (groupSign) rest = rest.replaceAll(groupSign, '')
  if (decimalSign) rest = rest.replace(decimalSign, '.')
  // Each percent sign at the end divides by 100 once more: "50%%" is 50 / 100², or 0.005.
  const percents = /%*$/.exec(rest)?.[0].length ?? 0
  rest = rest.slice(0, rest.length - percents)
  if (rest === '') return 0
  const readable = /^(?:[+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?|0x[\da-f]+|0o[0-7]+|0b[01]+)$/i
  const value = readable.test(rest) ? Number(rest) / 100 ** percents : Number.NaN
  return Number.isFinite(value) ? value : E.VALUE
}

function fixed(args: readonly Value[], grouped: boolean): string {
  const places = Math.trunc(orZero(args, 1, 2))
  if (places > 100) throw E.VALUE
  // The sign is taken from the rounded value, so -0.004 at two places gives "0,00" without a
  // minus. Negative places round before the decimal sign: 1234.567 at -2 gives 1200, shown with no
  // fraction.
  const value = roundTo(num(args[0]), places)
  const [whole, fraction] = fixedDigits(value, Math.max(0, places))
  const digits = grouped ? whole.replace(/\B(?=(?:\d{3})+$)/g, ' ') : whole
  return (value < 0 ? '-' : '') + digits + (fraction && `,${fraction}`)
}

export const textNumberFunctions = {
  TEXT: { args: 'qiymat,format', lift: 'all', fn: formatted },
  VALUE: {
    args: 'matn',
    lift: 'all',
    // A blank counts as 0, but TRUE goes through str and fails to parse, so it gives E.VALUE.
    fn: ([text]) => {
      if (text === null) return 0
      return typeof text === 'number' ? text : (parseValue(str(text)) ?? E.VALUE)
    },
  },
  NUMBERVALUE: newer({ args: 'matn,[ajratgich],[ajratgich]', lift: 'all', fn: numberValue }),
  FIXED: {
    args: 'son,[xonalar],[bosh_tashla]',
    lift: 'all',
    omits: [1],
    fn: args => fixed(args, !bool(args[2])),
  },
  DOLLAR: { args: 'son,[xonalar]', lift: 'all', fn: args => `${fixed(args, true)} soʻm` },
} satisfies FunctionTable
