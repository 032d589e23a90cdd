// The small picture of a workbook that its file carries for those who look through folders. It shows how a sheet begins, so it
// stays for as long as all of them begin as they did.
import type { PartKeeper } from '../office/package/kept-parts'
import { shortPrint } from '../office/short-print'
import { ownCell } from '../workbook/cells'
import type { KeptFile, SheetModel } from '../workbook/workbook'

/** No preview shows more. */
const [ROWS, COLUMNS] = [60, 26]

export function beginningsOf(sheets: readonly SheetModel[]): string {
  const texts: string[] = []
  for (const sheet of sheets)
    for (let r = 0; r < ROWS; r++) for (let c = 0; c < COLUMNS; c++) texts.push(ownCell(sheet, r, c)?.v ?? '')
  return shortPrint(texts.join('\n'))
}

export function readPreview(
  keeper: PartKeeper,
  sheets: readonly SheetModel[],
): Pick<KeptFile, 'preview'> | undefined {
  const links = keeper.links('', ({ type }) => type === 'thumbnail')
  return links.length > 0 ? { preview: { of: beginningsOf(sheets), links } } : undefined
}
