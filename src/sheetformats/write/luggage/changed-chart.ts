// A chart of a file that was changed: what stays the same in it keeps the words of its file, where that can be.
import type { ChartModel, ChartPart } from '../../../charts/chart-model'
import { type ChartPiece, changeChart } from '../../../charts/files/change-chart'
import { readChart } from '../../../charts/files/read-chart'
import { parseXml } from '../../../office/parse-xml'
import { serialised } from '../../../office/xml-text'
import { isFormula } from '../../../workbook/cells'
import { goesBeyond } from './charts'

const PIECES: Partial<Record<keyof ChartModel, ChartPiece>> = {
  title: 'title',
  noTitle: 'title',
  legend: 'legend',
  labels: 'labels',
  xTitle: 'axes',
  yTitle: 'axes',
  series: 'data',
  ref: 'data',
  type: 'kind',
  stack: 'kind',
}

const TOLD = ['type', 'stack', 'legend', 'xTitle', 'yTitle'] as const

/** Where the chart lies is told beside it. */
const AROUND = new Set(['id', 'x', 'y', 'w', 'h', 'file'])

/** The part with all that is new in it, taken from `own`; undefined when it has to be written anew. */
export function changedChart(
  chart: ChartModel,
  { of }: ChartPart,
  xml: string,
  own: string,
): Uint8Array<ArrayBuffer> | undefined {
  const before: ChartModel = JSON.parse(of)
  const names = new Set([...Object.keys(before), ...Object.keys(chart)] as (keyof ChartModel)[])
  const pieces = new Set<ChartPiece | undefined>()
  for (const name of names) {
    const isSame = JSON.stringify(chart[name] || '') === JSON.stringify(before[name] || '')
    if (!isSame && !AROUND.has(name)) pieces.add(PIECES[name])
  }
  const known = [...pieces].flatMap(piece => piece ?? [])
  // A title from a cell has no letters of its own.
  if (known.length < pieces.size || (pieces.has('title') && isFormula(chart.title))) return undefined
  const [root, now] = [parseXml(xml), parseXml(own)]
  if (!root || !now || !changeChart(root, now, known)) return undefined
  // Among charts of several kinds there are some that tell it in another way.
  const read = readChart(root)
  return read && TOLD.every(name => (read[name] || '') === (chart[name] || '')) ? serialised(root) : undefined
}

/** Whether series had more to say than those of another kind of chart, in which they stand now. */
export const cutsSeries = (xml: string, { type }: ChartModel, { of }: ChartPart): boolean => {
  const [series = ''] = /<((?:\w+:)?)ser>[\s\S]*?<\/\1\w+Chart>/.exec(xml) ?? []
  return type !== JSON.parse(of).type && (goesBeyond(series) || /txPr|prstDash val="(?!solid)/.test(series))
}

/** So ends a chart that the suite has written, and no other program has saved since. */
const OURS = /lang="uz-Latn-UZ"\/><\/a:p><\/c:txPr><\/c:chartSpace>\s*$/

/** Whether somebody else has chosen its fills, lines or letters. */
export const hasOwnLooks = (xml: string): boolean =>
  !OURS.test(xml) && /<(?:\w+:)?(?:spPr|txPr|latin)[\s>]|\ssz="/.test(xml)
