// The values that a new chart starts with.
import type { InlineChart } from '../charts/chart-model'
import { _t } from '../shell/texts/translate'

/**
 * Given labels replace the translated names, never the numbers. Only the first two series names
 * are used, and a missing one falls back to its default.
 */
export const newChartData = (labels?: { cats: string[]; series: string[] }): InlineChart => ({
  type: 'col',
  cats: labels?.cats ?? [_t('1-chorak'), _t('2-chorak'), _t('3-chorak'), _t('4-chorak')],
  series: [
    { name: labels?.series[0] ?? _t('1-qator'), vals: [10, 14, 12, 18] },
    { name: labels?.series[1] ?? _t('2-qator'), vals: [8, 9, 11, 13] },
  ],
  legend: 'b',
})
