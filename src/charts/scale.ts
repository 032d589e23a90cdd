// Value axes: round steps that cover the values.

export interface Scale {
  lo: number
  hi: number
  step: number
  ticks: number[]
}

const STEPS = [1, 2, 2.5, 5, 10]
const EDGE = 1e-9

/** The round step that cuts a span into about so many intervals. */
export function niceStep(span: number, intervals = 5): number {
  const raw = span / intervals
  const power = raw > 0 ? 10 ** Math.floor(Math.log10(raw)) : 1
  return power * (STEPS.find(step => raw / power <= step + EDGE) ?? 10)
}

/** From a round number at or below the least value to one at or above the greatest. */
export function scaleOf(least: number, greatest: number, most = Number.POSITIVE_INFINITY): Scale {
  const top = greatest === least ? least + 1 : greatest
  const step = niceStep(top - least)
  const lo = Math.floor(least / step + EDGE) * step
  const hi = Math.min(most, Math.ceil(top / step - EDGE) * step)
  const count = Math.round((hi - lo) / step)
  const ticks = Array.from({ length: count + 1 }, (_, at) => Number((lo + at * step).toPrecision(12)))
  return { lo, hi, step, ticks }
}
