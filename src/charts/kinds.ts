// The kinds of charts, each in one record: a new one begins here. What it looks like stands in `marks.ts` and `slices.ts`.
import { _t } from '../shell/texts/translate'
import type { ChartType } from './chart-model'

interface ChartKind {
  label: string
  icon: string
  /** Slices of one series in place of axes. */
  isRound?: true
  /** Its series can stand on one another. */
  stacks?: true
}

export const chartKinds: Readonly<Record<ChartType, ChartKind>> = {
  col: { label: 'Ustunli', icon: 'chart', stacks: true },
  bar: { label: 'Yotiq ustunli', icon: 'chartBar', stacks: true },
  line: { label: 'Chiziqli', icon: 'chartLine', stacks: true },
  area: { label: 'Maydonli', icon: 'chartArea', stacks: true },
  scatter: { label: 'Nuqtali (X–Y)', icon: 'chartScatter' },
  pie: { label: 'Doiraviy', icon: 'chartPie', isRound: true },
  doughnut: { label: 'Halqa', icon: 'chartDoughnut', isRound: true },
}

export const chartTypes = Object.keys(chartKinds) as readonly ChartType[]

/** Old records and scripts of others may name a kind that isn't there: it counts as one with axes. */
const kindOf = (type: string): ChartKind | undefined =>
  Object.hasOwn(chartKinds, type) ? chartKinds[type as ChartType] : undefined

export const isRound = ({ type }: { type: ChartType }): boolean => kindOf(type)?.isRound === true
export const stacks = (type: string): boolean => kindOf(type)?.stacks === true

/** For lists from which a kind is chosen. */
export const chartChoices = (): (readonly [ChartType, string])[] =>
  chartTypes.map(type => [type, _t(chartKinds[type].label)] as const)
