// The small language in which people write conditions: a value, or a text such as "<5", "<>" or "olma*".
import { compareText } from '../../../language/text-order'
import { first } from '../../arrays'
import { toBool, toStr } from '../../coercion'
import { cmpNumbers, comparable, equalTexts } from '../../compare'
import { parseValue } from '../../numbers'
import { FErr, isArr, type Scalar, type Value } from '../../values'
import { certainPart, folded, foldedTest, hasWildcards, wildcardTest } from '../wildcards'

export interface Criterion {
  test(value: Scalar): boolean
  /** For a condition of equality, the groups that hold every value it lets through. */
  groups?: readonly Group[]
  pattern?: Pattern
  /** For numbers beyond a limit: true for those above, and whether the limit itself is one. */
  beyond?: { limit: number; above: boolean; orEqual: boolean }
}

/** A pattern for texts as `folded` gives them. */
export interface Pattern {
  /** What every text contains that it lets through. */
  part: string
  matches(text: string): boolean
}

/** Texts that comparisons hold equal share a group, and so do numbers too close to tell apart. */
export type Group = string | number

const groupOfNumber = (value: number): number => Math.fround(value < 0 ? value - 1 : value + 1)

/** The group among numbers. A text that reads as a number belongs to that number too. */
export function numberGroup(value: Scalar): number | null {
  const number = typeof value === 'string' ? parseValue(value) : value
  return typeof number === 'number' ? groupOfNumber(number) : null
}

export const textGroup = (value: Scalar): string | null =>
  typeof value === 'string' ? comparable(value) : null

/** The groups in which everything stands that comparisons hold equal to a value. */
export function groupsOf(value: string | number): readonly Group[] {
  if (typeof value === 'string') return [comparable(value)]
  const slack = 1e-13 * Math.abs(value)
  return [groupOfNumber(value - slack), groupOfNumber(value), groupOfNumber(value + slack)]
}

/** Account and card numbers have more digits than a number can tell apart. */
const EXACT_DIGITS = 15
const digitsOf = (text: string): string => text.replace(/\D/g, '')

/**
 * Numbers that "=" holds equal to this one, and texts that read as exactly this one. Where it was `written` as a text
 * of many digits, other texts need the same digits.
 */
function sameNumber(wanted: number, written = ''): Criterion {
  const digits = digitsOf(written)
  const readsTheSame = (text: string): boolean =>
    parseValue(text) === wanted && (digits.length <= EXACT_DIGITS || digitsOf(text) === digits)
  return {
    groups: groupsOf(wanted),
    test: value =>
      typeof value === 'number'
        ? cmpNumbers(value, wanted) === 0
        : typeof value === 'string' && readsTheSame(value),
  }
}

function sameText(wanted: string): Criterion {
  if (wanted === '') return { test: value => value === null || value === '' }
  const truth = /^(?:true|false|rost|yolg'on)$/.test(comparable(wanted)) ? toBool(wanted) : null
  if (typeof truth === 'boolean') return { test: value => value === truth }
  // Any signs at all are those of a text.
  if (/^[*?]+$/.test(wanted)) {
    const matches = wildcardTest(wanted)
    return { test: value => typeof value === 'string' && matches(value) }
  }
  if (hasWildcards(wanted)) {
    const matches = foldedTest(wanted)
    return {
      pattern: { part: certainPart(wanted), matches },
      test: value => value !== null && typeof value !== 'boolean' && matches(folded(toStr(value))),
    }
  }
  const same = comparable(wanted)
  return { groups: [same], test: value => typeof value === 'string' && equalTexts(value, same) }
}

const ORDERS: Readonly<Record<string, (order: number) => boolean>> = {
  '<': order => order < 0,
  '>': order => order > 0,
  '<=': order => order <= 0,
  '>=': order => order >= 0,
}

function fromText(text: string): Criterion {
  const operator = /^(?:<>|<=|>=|<|>|=)/.exec(text)?.[0] ?? ''
  const operand = text.slice(operator.length)
  const number = operand.trim() === '' ? null : parseValue(operand)
  const passes = ORDERS[operator]
  if (passes) {
    // Nothing is larger or smaller than an empty cell that the condition was put together with.
    if (operand === '') return { test: () => false }
    if (number !== null)
      return {
        beyond: { limit: number, above: operator.startsWith('>'), orEqual: operator.endsWith('=') },
        test: value => typeof value === 'number' && passes(cmpNumbers(value, number)),
      }
    const lower = operand.toLowerCase()
    return { test: value => typeof value === 'string' && passes(compareText(value.toLowerCase(), lower)) }
  }
  // A formula that gives an empty text isn't an empty cell.
  if (text === '<>') return { test: value => value !== null }
  const same = number === null ? sameText(operand) : sameNumber(number, operand)
  return operator === '<>' ? { test: value => !same.test(value) } : same
}

/** Conditions read lately: a column of sums asks for the same few again and again. */
const known = new Map<string, Criterion>()
const KNOWN_LIMIT = 1000

function knownFromText(text: string): Criterion {
  let found = known.get(text)
  if (!found) {
    if (known.size >= KNOWN_LIMIT) known.clear()
    found = fromText(text)
    known.set(text, found)
  }
  return found
}

/** The test a condition stands for. Of an array its first element counts; a blank means the number 0. */
export function criterion(written: Value | undefined): Criterion {
  const value = written !== undefined && isArr(written) ? first(written) : (written ?? null)
  if (value === null) return { test: found => found === 0 }
  if (typeof value === 'number') return sameNumber(value)
  if (typeof value === 'string') return knownFromText(value)
  if (typeof value === 'boolean') return { test: found => found === value }
  return { test: found => found instanceof FErr && found.err === value.err }
}
