// Pivot tables are formulas and labels in a file. What they are made from stands beside them, in a part of its own that
// other programs hand on: so a table can be refreshed after its file was opened again.
import { mainPart, type OfficePackage, type Relationship, relationshipsOf } from '../office/package/package'
import type { PackageDraft } from '../office/package/package-draft'
import { kids } from '../office/xml'
import { XML_DECLARATION, xmlText } from '../office/xml-text'
import type { PivotDefinition } from '../workbook/tool-records'
import type { SheetModel } from '../workbook/workbook'
import type { InFile } from './write/formulas/file-formulas'

const NAMESPACE = 'urn:kelvara:pivots'
const PART = 'customXml/kelvara-pivots.xml'

/** Relates the part to the workbook; `names` are those of the sheets in the file. */
export function addPivotPart(
  file: PackageDraft,
  workbook: string,
  sheets: readonly SheetModel[],
  { names, formula }: { names: readonly string[]; formula: InFile },
): void {
  const pivots = sheets.flatMap(({ pivots = [] }, i) =>
    pivots.map(pivot => {
      const text = JSON.stringify({ ...pivot, src: formula(pivot.src).text })
      return `<pivot sheet="${xmlText(names[i] ?? '')}">${xmlText(text)}</pivot>`
    }),
  )
  if (pivots.length === 0) return
  file.add(PART, `${XML_DECLARATION}<pivots xmlns="${NAMESPACE}">${pivots.join('')}</pivots>`)
  file.relate(workbook, 'customXml', PART)
}

export const isPivotPart = (office: OfficePackage, { type, target }: Relationship): boolean =>
  type === 'customXml' && office.text(target)?.includes(`xmlns="${NAMESPACE}"`) === true

export function readPivotPart(office: OfficePackage, sheets: readonly SheetModel[]): void {
  for (const link of relationshipsOf(office, mainPart(office) ?? '').values()) {
    if (!isPivotPart(office, link)) continue
    for (const element of kids(office.xml(link.target), 'pivot')) {
      const sheet = sheets.find(({ name }) => name === element.getAttribute('sheet'))
      const pivot = definitionIn(element.textContent ?? '')
      if (sheet && pivot) (sheet.pivots ??= []).push(pivot)
    }
  }
}

function definitionIn(text: string): PivotDefinition | undefined {
  try {
    const pivot = JSON.parse(text) as PivotDefinition
    return typeof pivot.src === 'string' && Number.isInteger(pivot.row) && Number.isInteger(pivot.val)
      ? pivot
      : undefined
  } catch {
    // Somebody has changed the part: the table stays what other programs see.
    return undefined
  }
}
