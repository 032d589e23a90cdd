// Finds the sheets of an OOXML package without building a document: this runs in a worker, which has no parser.
import { type OfficePackage, relationshipsPart, resolvePart } from '../../../office/package/package'
import { attributeOf, elementsIn } from '../../../office/tags'

export interface SheetPart {
  name: string
  /** The path of the part; undefined when the package has none. */
  path?: string
  /** What is left of a sheet of macros: a name that leads nowhere on purpose. */
  isLeftover?: true
  isHidden?: true
}

export interface PartLink {
  id: string
  /** The end of the type's address, such as "table". */
  type: string
  target: string
}

export function linksOf(office: OfficePackage, part: string): PartLink[] {
  return [...elementsIn(office.text(relationshipsPart(part)) ?? '', 'Relationship')].map(
    ({ attributes }) => ({
      id: attributeOf(attributes, 'Id') ?? '',
      type: (attributeOf(attributes, 'Type') ?? '').replace(/^.*\//s, ''),
      target: resolvePart(part, attributeOf(attributes, 'Target') ?? ''),
    }),
  )
}

export const workbookPart = (office: OfficePackage): string =>
  linksOf(office, '').find(({ type }) => type === 'officeDocument')?.target ?? 'xl/workbook.xml'

/** The sheets in their order. */
export function sheetParts(office: OfficePackage): SheetPart[] {
  const workbook = workbookPart(office)
  const links = linksOf(office, workbook)
  return [...elementsIn(office.text(workbook) ?? '', 'sheet')].map(({ attributes }) => ({
    name: attributeOf(attributes, 'name') ?? '',
    path: links.find(({ id }) => id === attributeOf(attributes, 'id'))?.target,
    ...(/idden$/.test(attributeOf(attributes, 'state') ?? '') && { isHidden: true as const }),
    ...(/:id\s*=\s*(?:""|'')/.test(attributes) && { isLeftover: true as const }),
  }))
}
