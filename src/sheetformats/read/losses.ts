// What a workbook file holds that isn't read, and would be gone once the file is written over.
import { mainPart, type OfficePackage, relationshipsOf } from '../../ooxml/package'
import { kids } from '../../ooxml/xml'
import type { Feature } from '../features'
import { chartsOf, drawingsOf } from './charts'

/** By the XML of a sheet around its cells. */
const IN_SHEETS: readonly [RegExp, Feature][] = [
  // Icons put together from several sets.
  [/<x14:iconSet\s[^>]*custom=/, 'conditions'],
  [/<(?:\w+:)?(?:colorFilter|iconFilter)\s|<(?:\w+:)?dynamicFilter\s(?![^>]*(?:Average|\sval=))/, 'filter'],
  [/<(?:\w+:)?hyperlink\s/, 'links'],
  [/<(?:\w+:)?(?:(?:even|first)(?:Header|Footer)|rowBreaks|colBreaks|legacyDrawingHF)[\s>]/, 'printing'],
  [/<(?:\w+:)?(?:sheetFormatPr|col)\s[^>]*outlineLevel(?:Row|Col)?="[1-9]/, 'groups'],
  [/<(?:\w+:)?sparklineGroup[\s>]/, 'sparklines'],
]
/** By the ends of the types of relationships. */
const IN_PACKAGE: readonly [type: string, Feature][] = [
  ['table', 'tables'],
  ['pivotTable', 'pivots'],
  ['liveLink', 'otherFiles'],
  ['chartsheet', 'chartSheets'],
]

/** Formulas that go round in circles, and sums of numbers as they are shown: both give other results here. */
const CALCULATION = /<(?:\w+:)?calcPr\b[^>]*(?:\siterate="(?:1|true)"|\sfullPrecision="(?:0|false)")/

/** What a chart can't keep here: other kinds, a second axis, lines that were computed. */
const OF_CHARTS =
  /<c:(?:trendline|errBars|dTable|upDownBars|hiLowLines|userShapes|ofPieChart|radarChart|stockChart|bubbleChart|surfaceChart|surface3DChart|\w+3DChart|logBase|min|max)[\s/>]/

export function unreadFeatures(office: OfficePackage): Feature[] {
  const workbook = mainPart(office) ?? ''
  const types = new Set<string>()
  let drawings = false
  const sheets: string[] = []
  for (const { type, target } of relationshipsOf(office, workbook).values()) {
    const isLive = type === 'externalLink' && /<(?:\w+:)?(?:dde|ole)Link[\s>]/.test(office.text(target) ?? '')
    types.add(isLive ? 'liveLink' : type)
    if (type !== 'worksheet') continue
    sheets.push(office.text(target) ?? '')
    for (const link of relationshipsOf(office, target).values()) types.add(link.type)
    drawings ||= hasUnreadDrawings(office, target)
  }
  return [
    ...IN_SHEETS.filter(([sign]) => sheets.some(text => sign.test(text))),
    ...(drawings ? ([[null, 'drawings']] as const) : []),
    ...(CALCULATION.test(office.text(workbook) ?? '') ? ([[null, 'calculation']] as const) : []),
    ...IN_PACKAGE.filter(([type]) => types.has(type)),
  ].map(([, feature]) => feature)
}

function hasUnreadDrawings(office: OfficePackage, sheet: string): boolean {
  const charts = chartsOf(office, sheet)
  const anchors = drawingsOf(office, sheet).flatMap(drawing => kids(office.xml(drawing)))
  return (
    charts.length < anchors.length ||
    charts.some(({ chart }) => {
      const text = office.text(chart) ?? ''
      return OF_CHARTS.test(text) || [...text.matchAll(/<c:(?:valAx|catAx|dateAx|serAx)>/g)].length > 2
    })
  )
}
