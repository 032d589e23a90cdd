// The settings of a printer go back into the page that they were made for.
import type { PackageDraft } from '../../../office/package/package-draft'
import type { SheetModel } from '../../../workbook/workbook'
import { pageText } from '../../read/luggage/printer'
import { withAttributes } from './attributes'
import { type Restored, relateLinks } from './sheet'

export function withPrinter(
  element: string | undefined,
  { luggage, print }: SheetModel,
  file: PackageDraft,
  part: string,
  restored: Restored,
): string | undefined {
  const { printer } = luggage ?? {}
  if (printer?.of !== pageText(print)) return element
  const [id] = relateLinks(file, part, printer.links, restored).values()
  return withAttributes(element ?? '<pageSetup/>', 'pageSetup', {
    ...printer.size,
    ...(id && { 'r:id': id }),
  })
}
