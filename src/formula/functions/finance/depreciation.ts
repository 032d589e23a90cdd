// How the value of a thing falls over its life.
import { needRoom } from '../../limits'
import { E, type Value } from '../../values'
import { bool, num, optN, orZero, roundTo } from '../arguments'
import type { FunctionTable } from '../entry'

function byDigits(cost: number, salvage: number, life: number, period: number): number {
  if (life <= 0 || period <= 0 || period > life) throw E.NUM
  return ((cost - salvage) * (life - period + 1) * 2) / (life * (life + 1))
}

/** Each period takes the same share of what is left, but never more than what lies above the salvage value. */
function doubleDeclining(
  cost: number,
  salvage: number,
  life: number,
  period: number,
  factor: number,
): number {
  const isOdd = cost < 0 || salvage < 0 || factor <= 0
  if (life <= 0 || period < 1 || period > life || isOdd) throw E.NUM
  const share = Math.min(1, factor / life)
  const left = cost * (1 - share) ** (period - 1)
  return Math.max(0, left - Math.max(salvage, left * (1 - share)))
}

/** The first year has `month` months; what they lack follows in the year after the last. */
function fixedDeclining(cost: number, salvage: number, life: number, period: number, month: number): number {
  if (life <= 0 || period < 1 || cost < 0 || salvage < 0 || month < 1 || month > 12) throw E.NUM
  if (cost === 0) return 0
  const rate = roundTo(1 - (salvage / cost) ** (1 / life), 3)
  const kept = roundTo(1 - rate, 3)
  const year = Math.floor(period)
  const first = (rate * month) / 12
  if (year === 1) return cost * first
  const extra = (rate * (12 - month)) / 12
  const extraYear = Math.ceil(life) + 1
  const afterFirst = cost * (1 - first)
  if (year < extraYear) return afterFirst * kept ** (year - 2) * rate
  const afterLast = afterFirst * kept ** (extraYear - 2)
  if (year === extraYear) return afterLast * extra
  return afterLast * (1 - extra) * kept ** (year - extraYear - 1) * rate
}

/** Between two moments, also in the middle of periods. Changes to equal amounts once they are larger. */
function variable(args: readonly Value[]): number {
  const [cost = 0, salvage = 0, life = 0, start = 0, end = 0] = [0, 1, 2, 3, 4].map(i => num(args[i]))
  const factor = optN(args, 5, 2)
  const switches = !bool(args[6])
  const isOdd = cost < 0 || life <= 0 || factor <= 0 || start < 0 || end < start || end > life
  if (isOdd) throw E.NUM
  needRoom(end)
  let left = cost
  let total = 0
  for (let i = 0; i < end && left > salvage; i++) {
    const declining = (left * factor) / life
    const equal = (left - salvage) / (life - i)
    const amount = Math.min(switches && equal > declining ? equal : declining, left - salvage)
    const share = Math.min(i + 1, end) - Math.max(i, start)
    if (share > 0) total += amount * share
    left -= amount
  }
  return total
}

export const depreciationFunctions = {
  SLN: {
    args: 'joriy,kelajak,davrlar',
    lift: 'all',
    fn: ([cost, salvage, life]) => {
      if (num(life) === 0) throw E.DIV0
      return (num(cost) - num(salvage)) / num(life)
    },
  },
  SYD: {
    args: 'joriy,kelajak,davrlar,davr',
    lift: 'all',
    fn: ([cost, salvage, life, period]) => byDigits(num(cost), num(salvage), num(life), num(period)),
  },
  DDB: {
    args: 'joriy,kelajak,davrlar,davr',
    most: 5,
    lift: 'all',
    fn: args => doubleDeclining(num(args[0]), num(args[1]), num(args[2]), num(args[3]), orZero(args, 4, 2)),
  },
  DB: {
    args: 'joriy,kelajak,davrlar,davr,[oylar]',
    lift: 'all',
    fn: args => {
      const months = Math.trunc(orZero(args, 4, 12))
      return fixedDeclining(num(args[0]), num(args[1]), num(args[2]), num(args[3]), months)
    },
  },
  VDB: {
    args: 'joriy,kelajak,davrlar,bosh_davr,oxir_davr,[koeff],[almashmaslik]',
    lift: 'all',
    fn: variable,
  },
} satisfies FunctionTable
