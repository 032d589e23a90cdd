// The kinds of charts, each in one record: a new one begins here and gets its buttons, lists and files by itself. How its
// values are drawn stands in `marks.ts` and `slices.ts`.
import { _t } from '../shell/texts/translate'
import type { ChartLook, ChartType } from './chart-model'

type Said = readonly [name: string, value: string | number]

interface ChartKind {
  label: string
  /** On buttons, where the label is too long. */
  short?: string
  icon: string
  /** What stands for a value: a slice of one series, or something between two axes. */
  marks: 'slices' | 'bars' | 'area' | 'points'
  /** A line joins the points. */
  isJoined?: true
  /** The categories stand beside the values, not below. */
  lies?: true
  /** The categories are numbers and have places on an axis of their own. */
  isNumbered?: true
  /** Its series can stand on one another. */
  stacks?: true
  /** The radius of the hole in percent, where nobody has said another. */
  hole?: number
  /** The element in Office files, others that are read as this kind, and what it says before and behind the series. */
  office: {
    group: string
    also?: readonly string[]
    before?: readonly Said[]
    /** How series stand that aren't stacked. */
    grouping?: 'clustered' | 'standard'
    behind?: (look: Pick<ChartLook, 'stack' | 'hole'>) => readonly (Said | false | undefined)[]
  }
  /** The classes in OpenDocument files. */
  openDocument: readonly string[]
}

const HOLE = 55

/** In the order of the buttons. */
export const chartKinds: Readonly<Record<ChartType, ChartKind>> = {
  col: {
    label: 'Ustunli',
    icon: 'chart',
    marks: 'bars',
    stacks: true,
    office: {
      group: 'barChart',
      also: ['bar3DChart'],
      before: [['barDir', 'col']],
      grouping: 'clustered',
      behind: barRoom,
    },
    openDocument: ['bar'],
  },
  bar: {
    label: 'Yotiq ustunli',
    icon: 'chartBar',
    marks: 'bars',
    lies: true,
    stacks: true,
    office: {
      group: 'barChart',
      also: ['bar3DChart'],
      before: [['barDir', 'bar']],
      grouping: 'clustered',
      behind: barRoom,
    },
    openDocument: ['bar'],
  },
  line: {
    label: 'Chiziqli',
    icon: 'chartLine',
    marks: 'points',
    isJoined: true,
    stacks: true,
    office: {
      group: 'lineChart',
      also: ['line3DChart', 'radarChart', 'stockChart'],
      grouping: 'standard',
      behind: () => [['marker', 1]],
    },
    openDocument: ['line', 'radar', 'stock'],
  },
  pie: {
    label: 'Doiraviy',
    icon: 'chartPie',
    marks: 'slices',
    office: {
      group: 'pieChart',
      also: ['pie3DChart', 'ofPieChart'],
      behind: () => [['firstSliceAng', 0]],
    },
    openDocument: ['circle'],
  },
  area: {
    label: 'Maydonli',
    icon: 'chartArea',
    marks: 'area',
    stacks: true,
    office: { group: 'areaChart', also: ['area3DChart'], grouping: 'standard' },
    openDocument: ['area'],
  },
  scatter: {
    label: 'Nuqtali (X–Y)',
    short: 'Nuqtali##chart',
    icon: 'chartScatter',
    marks: 'points',
    isNumbered: true,
    office: { group: 'scatterChart', also: ['bubbleChart'], before: [['scatterStyle', 'lineMarker']] },
    openDocument: ['scatter'],
  },
  doughnut: {
    label: 'Halqa',
    icon: 'chartDoughnut',
    marks: 'slices',
    hole: HOLE,
    office: {
      group: 'doughnutChart',
      behind: ({ hole = HOLE }) => [
        ['firstSliceAng', 0],
        ['holeSize', Math.round(Math.min(90, Math.max(10, hole)))],
      ],
    },
    openDocument: ['ring'],
  },
}

/** The gap between bars; stacked ones stand in one place. */
function barRoom({ stack }: Pick<ChartLook, 'stack'>): readonly (Said | false)[] {
  return [['gapWidth', 80], Boolean(stack) && ['overlap', 100]]
}

export const chartTypes = Object.keys(chartKinds) as readonly ChartType[]

const isKnown = (type: string): type is ChartType => Object.hasOwn(chartKinds, type)

/** Old records and scripts of others may name a kind that isn't there: it counts as a line. */
export const kindOf = ({ type }: { type: string }): ChartKind => chartKinds[isKnown(type) ? type : 'line']

/** Slices of one series in place of axes. */
export const isRound = (chart: { type: ChartType }): boolean => kindOf(chart).marks === 'slices'
export const stacks = (type: string): boolean => isKnown(type) && chartKinds[type].stacks === true

/** For lists from which a kind is chosen: those with axes first. */
export const chartChoices = (): (readonly [ChartType, string])[] => {
  const round = chartTypes.filter(type => isRound({ type }))
  return [...chartTypes.filter(type => !round.includes(type)), ...round].map(
    type => [type, _t(chartKinds[type].label)] as const,
  )
}

export interface ChartButton {
  /** The command that puts such a chart on a sheet. */
  readonly cmd: string
  readonly label: string
  readonly icon: string
  readonly type: ChartType
  readonly stack?: 'stacked'
}

const STACKED: ChartButton = {
  cmd: 'chartStacked',
  label: 'Ustma-ust',
  icon: 'chartStacked',
  type: 'col',
  stack: 'stacked',
}

/** A button for each kind; the other way to show shares stands beside the pie. */
export const chartButtons: readonly ChartButton[] = chartTypes.flatMap(type => {
  const { label, short = label, icon } = chartKinds[type]
  const button = { cmd: `chart${type.charAt(0).toUpperCase()}${type.slice(1)}`, label: short, icon, type }
  return type === 'pie' ? [button, STACKED] : [button]
})
