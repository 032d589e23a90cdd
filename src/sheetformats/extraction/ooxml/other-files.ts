// Formulas of OOXML workbooks call other files by their numbers: [1]Aprel!B1.
import { type OfficePackage, relationshipsPart } from '../../../office/package/package'
import { attributeOf, elementsIn } from '../../../office/tags'
import { bracketed, sheetElsewhere } from '../../formulas/other-files'
import { linksOf, workbookPart } from './sheet-parts'

/** The files in the order of their numbers, as formulas on the sheet name them. */
export function otherFiles(office: OfficePackage): string[] {
  const workbook = workbookPart(office)
  const links = linksOf(office, workbook)
  return [...elementsIn(office.text(workbook) ?? '', 'externalReference')].map(({ attributes }, i) => {
    const part = links.find(({ id }) => id === attributeOf(attributes, 'id'))?.target ?? ''
    for (const link of elementsIn(office.text(relationshipsPart(part)) ?? '', 'Relationship')) {
      const target = attributeOf(link.attributes, 'Target')
      if (target) return bracketed(target)
    }
    return `[${i + 1}]`
  })
}

/** Texts stay as they are. */
const NUMBERED = /"[^"]*"|'\[(\d+)\]((?:[^']|'')*)'!|\[(\d+)\]([^\s!'"()[\],;+*/&=<>^%-]*)!/g

/** Some programs write the path itself: ['file:///D:/a.xlsx']Aprel!B1. */
const NAMED = /\['([^']+)'\]([^\s!'"()[\],;+*/&=<>^%-]*)!/g

export const withOtherFiles = (formula: string, files: readonly string[]): string =>
  formula.includes('[')
    ? formula
        .replace(NAMED, (_, path: string, sheet: string) => sheetElsewhere(bracketed(path), sheet))
        .replace(NUMBERED, (whole, quoted?: string, sheet = '', plain?: string, name = '') => {
          const file = files[Number(quoted ?? plain) - 1]
          return file === undefined
            ? whole
            : sheetElsewhere(file, quoted ? sheet.replaceAll("''", "'") : name)
        })
    : formula
