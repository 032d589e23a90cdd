// What a workbook file holds that isn't read, and would be gone once the file is written over.
import { mainPart, type OfficePackage, relationshipsOf } from '../../ooxml/package'
import type { Feature } from '../features'

/** By the XML of a sheet around its cells. */
const IN_SHEETS: readonly [RegExp, Feature][] = [
  // Icons put together from several sets.
  [/<x14:iconSet\s[^>]*custom=/, 'conditions'],
  [/<(?:\w+:)?(?:colorFilter|iconFilter)\s|<(?:\w+:)?dynamicFilter\s(?![^>]*(?:Average|\sval=))/, 'filter'],
  [/<(?:\w+:)?hyperlink\s/, 'links'],
  [/<(?:\w+:)?(?:oddHeader|oddFooter|rowBreaks|colBreaks)[\s>]/, 'printing'],
  [/<(?:\w+:)?pageSetup\s[^>]*(?:landscape|\sscale="(?!100"))/, 'printing'],
  [/<(?:\w+:)?pageSetUpPr\s[^>]*fitToPage="(?:1|true)"/, 'printing'],
]
/** By the ends of the types of relationships. */
const IN_PACKAGE: readonly [type: string, Feature][] = [
  ['drawing', 'drawings'],
  ['table', 'tables'],
  ['pivotTable', 'pivots'],
  ['externalLink', 'otherFiles'],
]

export function unreadFeatures(office: OfficePackage): Feature[] {
  const types = new Set<string>()
  const sheets: string[] = []
  for (const { type, target } of relationshipsOf(office, mainPart(office) ?? '').values()) {
    types.add(type)
    if (type !== 'worksheet') continue
    sheets.push(office.text(target) ?? '')
    for (const link of relationshipsOf(office, target).values()) types.add(link.type)
  }
  return [
    ...IN_SHEETS.filter(([sign]) => sheets.some(text => sign.test(text))),
    ...IN_PACKAGE.filter(([type]) => types.has(type)),
  ].map(([, feature]) => feature)
}
