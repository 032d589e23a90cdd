// The values that a new chart starts with.
import type { InlineChart } from '../charts/chart-model'
import { _t } from '../shell/texts/translate'

export const newChartData = (): InlineChart => ({
  type: 'col',
  cats: [_t('1-chorak'), _t('2-chorak'), _t('3-chorak'), _t('4-chorak')],
  series: [
    { name: _t('1-qator'), vals: [10, 14, 12, 18] },
    { name: _t('2-qator'), vals: [8, 9, 11, 13] },
  ],
  legend: 'b',
})
