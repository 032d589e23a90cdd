// A chart of a file that was changed: what stays the same in it keeps the words of its file, where that can be.
import type { ChartModel, ChartPart } from '../../../charts/chart-model'
import { type ChartPiece, changeChart } from '../../../charts/files/change-chart'
import { readChart } from '../../../charts/files/read-chart'
import { parseXml } from '../../../office/parse-xml'
import { deep } from '../../../office/xml'
import { serialised } from '../../../office/xml-text'
import { isFormula } from '../../../workbook/cells'

const PIECES: Partial<Record<keyof ChartModel, ChartPiece>> = {
  title: 'title',
  noTitle: 'title',
  legend: 'legend',
  labels: 'labels',
  xTitle: 'axes',
  yTitle: 'axes',
  series: 'data',
  ref: 'data',
}

const TOLD = ['legend', 'xTitle', 'yTitle'] as const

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

const LOOKS = ['c:spPr', 'a:defRPr', 'a:rPr']

/** Whether fills, lines or letters look other than the suite writes them. */
export function hasOwnLooks(xml: string, own: string): boolean {
  const [looks = [], known] = [xml, own].map(text => {
    const root = parseXml(text)
    return LOOKS.flatMap(name =>
      deep(root, name).map(element => new XMLSerializer().serializeToString(element)),
    )
  })
  return looks.some(look => !known?.includes(look))
}
