// Loans and savings with equal payments. Money paid out is negative, money received positive.
import { needRoom } from '../../limits'
import { E, type Value } from '../../values'
import { num, optN } from '../arguments'
import type { EagerFunction, FunctionTable } from '../entry'

/** What one unit grows to in n periods: (1 + rate)^n, with the digits of the rate that 1 + rate loses. */
export function grown(rate: number, n: number): number {
  const factor = 1 + rate
  const lost = Math.abs(rate) < 1 ? rate - (factor - 1) : 1 - (factor - rate)
  return lost === 0 ? factor ** n : factor ** n * Math.exp((n * lost) / factor)
}

/** What one unit earns in n periods: (1 + rate)^n − 1, exact for small rates too. */
export function growth(rate: number, n: number): number {
  const earned = grown(rate, n) - 1
  return rate > -1 && Math.abs(earned) < 0.5 ? Math.expm1(n * Math.log1p(rate)) : earned
}

/** The logarithm of to / from, exact for small gains too. */
export const lnRatio = (to: number, from: number, gain = to - from): number =>
  Math.abs(gain) < Math.abs(from) / 2 ? Math.log1p(gain / from) : Math.log(to / from)

/** What n payments of one unit are worth at the end. `type` is 1 when they are made at the start of a period. */
export const payments = (rate: number, n: number, type: number): number =>
  rate === 0 ? n : ((1 + rate * type) * growth(rate, n)) / rate

const future = (rate: number, n: number, payment: number, present: number, type: number): number =>
  -(present * grown(rate, n) + payment * payments(rate, n, type)) + 0

function payment(rate: number, n: number, present: number, later: number, type: number): number {
  if (n === 0) throw E.NUM
  return -(present * grown(rate, n) + later) / payments(rate, n, type) + 0
}

/** Money borrowed at a rate for n periods; what remains `later` is not paid off. */
interface Loan {
  rate: number
  n: number
  present: number
  later: number
  type: number
}

type PartOfPayment = (loan: Loan, period: number) => number

/**
 * The part of a payment that pays off the debt. It grows with the rate from one period to the next; paid at the
 * start of a period, it is a period's interest less.
 */
const principal: PartOfPayment = ({ rate, n, present, later, type }, period) => {
  if (period === 1 && type === 1) return payment(rate, n, present, later, type)
  return (-(present + later) * grown(rate, period - 1)) / payments(rate, n, 0) / (1 + rate * type) + 0
}

/** The part of a payment that is interest: on the debt which the payments to come pay off. */
const interest: PartOfPayment = ({ rate, n, present, later, type }, period) => {
  if (period === 1 && type === 1) return 0
  const owed = present * grown(rate, period - 1) * payments(rate, n - period + 1, 0)
  const saved = later * payments(rate, period - 1, 0)
  return (-rate * (owed - saved)) / payments(rate, n, 0) / (1 + rate * type) + 0
}

const present = (rate: number, n: number, paid: number, later: number, type: number): number =>
  -(later + paid * payments(rate, n, type)) / grown(rate, n) + 0

function periods(rate: number, paid: number, now: number, later: number, type: number): number {
  if (rate === 0) return -(now + later) / paid
  const z = (paid * (1 + rate * type)) / rate
  return lnRatio(z - later, z + now, -(now + later)) / Math.log1p(rate)
}

const paysAtStart = (args: readonly Value[], i: number): 0 | 1 => (optN(args, i, 0) === 0 ? 0 : 1)

type Annuity = (a: number, b: number, c: number, d: number, type: number) => number

/** Four numbers, of which those from `required` on may be missing, and when payments are made. */
const annuity = (args: string, required: number, f: Annuity): EagerFunction => ({
  args,
  lift: 'all',
  fn: values => {
    const [a = 0, b = 0, c = 0, d = 0] = [0, 1, 2, 3].map(i =>
      i < required ? num(values[i]) : optN(values, i, 0),
    )
    return f(a, b, c, d, paysAtStart(values, 4))
  },
})

const partOfPayment = (part: PartOfPayment): EagerFunction => ({
  args: 'stavka,davr,davrlar,joriy,[kelajak],[turi]',
  lift: 'all',
  fn: args => {
    const [rate, period, n, now] = [num(args[0]), num(args[1]), num(args[2]), num(args[3])]
    if (period < 1 || period > n) throw E.NUM
    return part({ rate, n, present: now, later: optN(args, 4, 0), type: paysAtStart(args, 5) }, period)
  },
})

const cumulative = (part: PartOfPayment): EagerFunction => ({
  args: 'stavka,davrlar,joriy,bosh_davr,oxir_davr,turi',
  lift: 'all',
  fn: args => {
    const [rate = 0, n = 0, now = 0, from = 0, to = 0, type = 0] = [0, 1, 2, 3, 4, 5].map(i => num(args[i]))
    const [start, end] = [Math.trunc(from), Math.trunc(to)]
    const valid = rate > 0 && n > 0 && now > 0 && start >= 1 && end >= start && end <= n
    if (!valid || (type !== 0 && type !== 1)) throw E.NUM
    needRoom(end - start + 1)
    const loan = { rate, n, present: now, later: 0, type }
    let total = 0
    for (let period = start; period <= end; period++) total += part(loan, period)
    return total
  },
})

export const annuityFunctions = {
  PMT: annuity('stavka,davrlar,joriy,[kelajak],[turi]', 3, payment),
  FV: annuity('stavka,davrlar,tolov,[joriy],[turi]', 2, future),
  PV: annuity('stavka,davrlar,tolov,[kelajak],[turi]', 2, present),
  NPER: annuity('stavka,tolov,joriy,[kelajak],[turi]', 3, periods),
  IPMT: partOfPayment(interest),
  PPMT: partOfPayment(principal),
  CUMIPMT: cumulative(interest),
  CUMPRINC: cumulative(principal),
  ISPMT: {
    args: 'stavka,davr,davrlar,joriy',
    lift: 'all',
    fn: ([rate, period, n, now]) => (num(now) * num(rate) * (num(period) - num(n))) / num(n) + 0,
  },
} satisfies FunctionTable
