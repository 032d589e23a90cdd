// What a workbook file holds that isn't read, and would be gone once the file is written over.
import { mainPart, type OfficePackage, relationshipsOf } from '../../office/package/package'
import type { Feature } from '../features'

/** By the XML of a sheet around its cells. */
const IN_SHEETS: readonly [RegExp, Feature][] = [
  [/<(?:\w+:)?(?:controls|oleObjects)[\s>]/, 'drawings'],
  [/<(?:\w+:)?(?:slicerList|timelineRefs)[\s>]/, 'pivots'],
]
/** By the ends of the types of relationships. */
const IN_PACKAGE: readonly [type: string, Feature][] = [
  ['liveLink', 'otherFiles'],
  ['threadedComment', 'threads'],
]

/** Formulas that go round in circles, and sums of numbers as they are shown: both give other results here. */
const CALCULATION = /<(?:\w+:)?calcPr\b[^>]*(?:\siterate="(?:1|true)"|\sfullPrecision="(?:0|false)")/

export function unreadFeatures(office: OfficePackage): Feature[] {
  const workbook = mainPart(office) ?? ''
  const types = new Set<string>()
  const sheets: string[] = []
  for (const { type, target } of relationshipsOf(office, workbook).values()) {
    const isLive = type === 'externalLink' && /<(?:\w+:)?(?:dde|ole)Link[\s>]/.test(office.text(target) ?? '')
    types.add(isLive ? 'liveLink' : type)
    if (type !== 'worksheet') continue
    sheets.push(office.text(target) ?? '')
    for (const link of relationshipsOf(office, target).values()) types.add(link.type)
  }
  return [
    ...IN_SHEETS.filter(([sign]) => sheets.some(text => sign.test(text))),
    ...(CALCULATION.test(office.text(workbook) ?? '') ? ([[null, 'calculation']] as const) : []),
    ...IN_PACKAGE.filter(([type]) => types.has(type)),
  ].map(([, feature]) => feature)
}
