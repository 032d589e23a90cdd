// Widths of columns and whether they are seen. Neighbours that are alike share an element.
import { MAXC } from '../../formula/addresses'
import { DEFAULT_WIDTH } from '../../sheet/model/cells'
import type { SheetModel } from '../../sheet/model/workbook'
import { pxToWidth } from '../sizes'

export const DEFAULT_SIZES = `<sheetFormatPr baseColWidth="10" defaultColWidth="${pxToWidth(DEFAULT_WIDTH)}" defaultRowHeight="15"/>`

export function columnsXml({ colW, hidC = {} }: SheetModel): string {
  const columns = [...new Set([...Object.keys(colW), ...Object.keys(hidC)])]
    .map(Number)
    .filter(c => c >= 0 && c <= MAXC)
    .sort((a, b) => a - b)
  const elements: { from: number; to: number; look: string }[] = []
  for (const c of columns) {
    const hidden = hidC[c] || colW[c] === 0
    const look = `width="${pxToWidth(colW[c] || DEFAULT_WIDTH)}"${hidden ? ' hidden="1"' : ''} customWidth="1"`
    const last = elements.at(-1)
    if (last?.to === c - 1 && last.look === look) last.to = c
    else elements.push({ from: c, to: c, look })
  }
  if (elements.length === 0) return ''
  return `<cols>${elements.map(({ from, to, look }) => `<col min="${from + 1}" max="${to + 1}" ${look}/>`).join('')}</cols>`
}
