// The numbers at which colours, bars and icons begin and end.
import { toNum } from '../../formula/coercion'
import type { Evaluation } from '../evaluation/evaluation'
import type { CfThreshold } from '../tool-records'
import { placeFormula } from './place-formulas'
import type { RuleStatistics } from './statistics'

/** `end` says what counts where there is no threshold, or one of a kind that nobody knows. */
export function thresholdValue(
  threshold: CfThreshold | undefined,
  end: 'min' | 'max',
  statistics: RuleStatistics,
  evaluation: Evaluation,
  si: number,
): number {
  const { min, max } = statistics
  const { t, v = '' } = threshold ?? { t: end }
  /** Formulas here are written for the first cell of the sheet. */
  const computed = (): number => {
    const number = Number.parseFloat(v)
    if (!Number.isNaN(number) && t !== 'formula') return number
    const value = toNum(placeFormula(evaluation, si, v, [])(0, 0))
    return typeof value === 'number' ? value : min
  }
  switch (t) {
    case 'min':
    case 'max':
      return statistics[t]
    case 'num':
    case 'formula':
      return computed()
    case 'percent':
      return min + ((max - min) * computed()) / 100
    case 'percentile':
      return percentile(statistics.ascending(), computed())
    default:
      return statistics[end]
  }
}

function percentile(ascending: ArrayLike<number>, percent: number): number {
  const place = ((ascending.length - 1) * percent) / 100
  const below = Math.floor(place)
  const low = ascending[below] ?? 0
  return low + (place - below) * ((ascending[below + 1] ?? low) - low)
}
