// Uneven payments over time: what they are worth today and what rate they earn.
import { dims, flat } from '../../arrays'
import { E, type Value } from '../../values'
import { num, nums, optN, pairs, sum } from '../arguments'
import type { FunctionTable } from '../entry'
import { grown, payments } from './annuities'
import { type Curve, findRate } from './rate-search'

/** Present value and its slope, for payments made at the given times. */
const presentValue =
  (flows: readonly number[], times: readonly number[]): Curve =>
  rate => {
    let value = 0
    let slope = 0
    flows.forEach((flow, i) => {
      const time = times[i] ?? 0
      const discounted = flow * (1 + rate) ** -time
      value += discounted
      slope -= (discounted * time) / (1 + rate)
    })
    return [value, slope]
  }

function needBothSigns(flows: readonly number[]): void {
  if (!flows.some(flow => flow > 0) || !flows.some(flow => flow < 0)) throw E.NUM
}

/** Payments and when they are made, in years from the first. The hour of the day doesn't count. */
function datedFlows(
  values: Value = null,
  dates: Value = null,
): [flows: readonly number[], times: readonly number[]] {
  if (dims(values).join() !== dims(dates).join() && flat(values).length !== flat(dates).length) throw E.NUM
  const [flows, moments] = pairs(values, dates)
  if (nums([values]).length > flows.length) throw E.NUM
  const days = moments.map(Math.floor)
  return [flows, days.map(day => (day - (days[0] ?? 0)) / 365)]
}

function modifiedReturn(flows: readonly number[], finance: number, reinvest: number): number {
  const last = flows.length - 1
  const paid = sum(flows.map((flow, i) => (flow < 0 ? flow / (1 + finance) ** i : 0)))
  const received = sum(flows.map((flow, i) => (flow > 0 ? flow * (1 + reinvest) ** (last - i) : 0)))
  if (paid === 0 || received === 0) throw E.DIV0
  return (-received / paid) ** (1 / last) - 1
}

/** The balance after all payments at a rate, and its slope. */
const balance =
  (n: number, payment: number, present: number, future: number, type: number): Curve =>
  rate => {
    const whole = grown(rate, n)
    const slopeOfWhole = (n * whole) / (1 + rate)
    const paid = payments(rate, n, 0)
    // Near zero the quotient loses its digits; there the first term of its series will do.
    const slopeOfPaid = Math.abs(rate) < 1e-7 ? (n * (n - 1)) / 2 : (slopeOfWhole - paid) / rate
    const timing = 1 + rate * type
    return [
      present * whole + payment * timing * paid + future,
      present * slopeOfWhole + payment * (type * paid + timing * slopeOfPaid),
    ]
  }

export const cashFlowFunctions = {
  NPV: {
    args: 'stavka,qiymat,qiymat...',
    lift: [0],
    ref: 'all',
    fn: ([rate, ...values]) => {
      const discount = num(rate)
      return sum(nums(values).map((flow, i) => flow / grown(discount, i + 1)))
    },
  },
  IRR: {
    args: 'tolovlar,[taxmin]',
    fn: args => {
      const flows = nums([args[0] ?? null])
      needBothSigns(flows)
      return findRate(presentValue(flows, [...flows.keys()]), optN(args, 1, 0.1))
    },
  },
  MIRR: {
    args: 'tolovlar,kredit_stavka,reinvest_stavka',
    fn: ([values = null, finance, reinvest]) => modifiedReturn(nums([values]), num(finance), num(reinvest)),
  },
  XNPV: {
    args: 'stavka,tolovlar,sanalar',
    fn: ([rate, values, dates]) => presentValue(...datedFlows(values, dates))(num(rate))[0],
  },
  XIRR: {
    args: 'tolovlar,sanalar,[taxmin]',
    fn: args => {
      const [flows, times] = datedFlows(args[0], args[1])
      needBothSigns(flows)
      return findRate(presentValue(flows, times), optN(args, 2, 0.1))
    },
  },
  RATE: {
    args: 'davrlar,tolov,joriy,[kelajak],[turi],[taxmin]',
    lift: 'all',
    fn: args => {
      const type = optN(args, 4, 0) === 0 ? 0 : 1
      const curve = balance(num(args[0]), num(args[1]), num(args[2]), optN(args, 3, 0), type)
      return findRate(curve, optN(args, 5, 0.1))
    },
  },
  FVSCHEDULE: {
    args: 'joriy,stavkalar',
    lift: [0],
    fn: ([present, rates = null]) => nums([rates]).reduce((value, rate) => value * (1 + rate), num(present)),
  },
} satisfies FunctionTable
