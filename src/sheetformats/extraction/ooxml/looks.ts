// What the reading worker needs of the styles part. All else is for the page, which has a parser for it.
import { type OfficePackage, relationshipsPart } from '../../../office/package/package'
import { attributeOf, tagsIn } from '../../../office/tags'
import type { ZipPackage } from '../../../shell/zip/read'
import { BUILT_IN } from '../../looks/number-formats'
import { digitWidth } from '../../looks/sizes'
import { linksOf, workbookPart } from './sheet-parts'

const partOf = (office: OfficePackage, kind: string): string =>
  linksOf(office, workbookPart(office)).find(({ type }) => type === kind)?.target ?? ''

/** The parts by which the page knows how cells look, and those that lead to them. */
export function partsOfLooks(office: OfficePackage): ZipPackage {
  const main = workbookPart(office)
  const names = [
    relationshipsPart(''),
    relationshipsPart(main),
    partOf(office, 'styles'),
    partOf(office, 'theme'),
  ]
  return new Map(
    names.flatMap(name => {
      const bytes = office.bytes(name)
      return bytes ? [[name, bytes]] : []
    }),
  )
}

const stylesOf = (office: OfficePackage): string => office.text(partOf(office, 'styles')) ?? ''

/** The codes of number formats, by the numbers of cell formats. */
export function formatCodes(office: OfficePackage): (string | undefined)[] {
  const codes = new Map(Object.entries(BUILT_IN))
  const formats: (string | undefined)[] = []
  let inCells = false
  for (const { name, kind, attributes } of tagsIn(stylesOf(office), 'numFmt|cellXfs|xf')) {
    const get = (attribute: string): string => attributeOf(attributes, attribute) ?? ''
    if (name === 'cellXfs') inCells = kind === 'start'
    else if (kind === 'end') continue
    else if (name === 'numFmt') codes.set(get('numFmtId'), get('formatCode'))
    else if (inCells) formats.push(codes.get(get('numFmtId')))
  }
  return formats
}

/** The first font is that of cells without a style, and the measure of widths. */
export function standardDigit(office: OfficePackage): number {
  const font = /<(?:\w+:)?font>[\s\S]*?<\/(?:\w+:)?font>/.exec(stylesOf(office))?.[0] ?? ''
  const value = (name: string): string | undefined => {
    for (const { attributes } of tagsIn(font, name)) return attributeOf(attributes, 'val')
    return undefined
  }
  return digitWidth(value('name'), Number(value('sz')) || undefined)
}
