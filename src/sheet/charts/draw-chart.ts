// A sheet's chart as SVG, the same on the screen and on paper.

import type { ChartModel } from '../../charts/chart-model'
import { chartSvg } from '../../charts/chart-svg'
import { colorAt } from '../../charts/data'
import { isRound, kindOf } from '../../charts/kinds'
import { _t } from '../../shell/texts/translate'
import { CHART_COLORS, chartData, legendOf, limitPoints, titleOf } from '../../workbook/charts/chart-data'
import { DEC, display, fmtKind } from '../../workbook/values/display'
import { HOURS } from '../../workbook/values/units'
import type { SheetScreen } from '../screen/screen'

/** Of plain texts, in px. */
const LETTERS = 11.5

/**
 * The data is read once from the workbook, and the series and categories are then built as new
 * arrays, so the reversing further down never touches the chart or its cells.
 */
export function drawChart(
  { workbook, evaluation }: Pick<SheetScreen, 'workbook' | 'evaluation'>,
  chart: ChartModel,
  sheet: number,
): string {
  const source = { workbook, evaluation, sheet }
  const all = chartData(chart, source, true)
  // Without data both names stay empty, and the chart is still drawn, with no series and no
  // categories.
  const data = all && limitPoints(all, isRound(chart))
  const kind = fmtKind(data?.style)
  // Even hours stand at the axis, not even parts of a day.
  const isHours = kind === 'time'
  const { type, stack, hole, labels, xTitle, yTitle, w, h } = chart
  // Times are kept as parts of a day, so 0.5 becomes 12 here and hoursText divides by 24 again for
  // the label. A series without a color of its own takes one by its position, before any
  // reversing, so its color doesn't change with the order.
  const series = (data?.series ?? []).map(({ name, vals, color, colors, type: own }, at) => ({
    name,
    color: color ?? colorAt(CHART_COLORS, at),
    colors,
    type: own,
    // An empty cell is a gap, not a zero.
    vals: vals.map(value => (value ?? Number.NaN) * (isHours ? 24 : 1)),
  }))
  const cats = data?.cats.map(String) ?? []
  // Values must turn round together with their categories. Setting the length first pads a short
  // series: with three categories, [5, 7] becomes [gap, 7, 5]. Without that, 7 would land beside
  // the third category instead of the second.
  if (kindOf(chart).lies && chart.upwards) {
    cats.reverse()
    for (const { vals } of series) {
      vals.length = cats.length
      vals.reverse()
    }
    if (!stack) series.reverse()
  }
  return chartSvg(
    {
      type,
      hole,
      labels,
      xTitle,
      yTitle,
      ...(!isRound(chart) && { stack }),
      title: titleOf(chart, data, source),
      legend: legendOf(chart, data),
      cats,
      series,
    },
    w,
    h,
    {
      palette: CHART_COLORS,
      size: LETTERS,
      empty: _t('Maʼlumot yoʻq'),
      valueText: isHours ? hoursText : kind === 'percent' ? percentText : shortNum,
    },
  )
}

const hoursText = (value: number): string => display(value / 24, { nf: HOURS }).text
/**
 * Rounds to two decimals of a percent: 0.125 gives 1250, then 12.5, and the point is replaced by
 * DEC.
 */
const percentText = (value: number): string =>
  `${String(Math.round(value * 10_000) / 100).replace('.', DEC)}%`

/**
 * Three significant digits drop the tail of binary fractions: 0.30000000000000004 counts as 0.3,
 * which is one decimal. Four is the upper limit.
 */
const decimalsOf = (step: number): number =>
  Math.min(4, String(Number(step.toPrecision(3))).split('.')[1]?.length ?? 0)

/** A number in as few signs as a label has room for. */
function shortNum(value: number, step?: number): string {
  // The unit follows from the size, so negative numbers are shortened alike. A step may ask for
  // more decimals, so that neighbouring labels differ: 1250000 with a step of 250000 gives 1.25
  // millions, without a step 1.3.
  const size = Math.abs(value)
  const rounded = (by: number, least: number) => {
    const digits = step ? Math.max(least, decimalsOf(step / by)) : least
    return String(Math.round((value / by) * 10 ** digits) / 10 ** digits).replace('.', DEC)
  }
  if (size >= 1e9) return _t('{n} mlrd', { n: rounded(1e9, 1) })
  if (size >= 1e6) return _t('{n} mln', { n: rounded(1e6, 1) })
  if (size >= 1e4) return _t('{n} ming', { n: rounded(1e3, 1) })
  // Below 10000 the number stands in full with two decimals at least allowed for; zeros at the end
  // drop out, as 3.50 is written 3.5.
  return rounded(1, 2)
}
