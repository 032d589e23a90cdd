// Widths of columns, whether they are seen and how they look. Neighbours that are alike share an element.
import { MAXC } from '../../formula/addresses'
import { DEFAULT_WIDTH } from '../../sheet/model/cells'
import type { SheetModel } from '../../sheet/model/workbook'
import { pxToWidth } from '../sizes'
import type { StyleWriter } from './styles'

export const DEFAULT_SIZES = `<sheetFormatPr baseColWidth="10" defaultColWidth="${pxToWidth(DEFAULT_WIDTH)}" defaultRowHeight="15"/>`

/**
 * The columns are cut wherever a width, a hidden mark or a style may begin or end, so one look
 * holds for each stretch. A width at 2 and a style from 1 to 4 give stretches from 1, 2, 3 and 5.
 */
export function columnsXml({ colW, hidC = {}, colS = [] }: SheetModel, styles: StyleWriter): string {
  const sized = new Set([...Object.keys(colW), ...Object.keys(hidC)].map(Number))
  /** Columns from which on something may be another way. */
  const borders = [
    ...[...sized].flatMap(c => [c, c + 1]),
    ...colS.flatMap(({ first, last }) => [first, last + 1]),
  ]
  const starts = [...new Set(borders)].filter(c => c >= 0 && c <= MAXC).sort((a, b) => a - b)
  const elements: { from: number; to: number; look: string }[] = []
  for (const [i, c] of starts.entries()) {
    const to = (starts[i + 1] ?? MAXC + 1) - 1
    const format = styles.format(colS.find(({ first, last }) => c >= first && c <= last)?.s)
    // A stretch with neither a size nor a format needs no element, and the gap keeps its
    // neighbours from being joined.
    if (!sized.has(c) && !format) continue
    // A width of 0 means hidden too. The default width is written then, so that the column has one
    // when it is shown again.
    const hidden = hidC[c] || colW[c] === 0
    const attributes = [
      `width="${pxToWidth(colW[c] || DEFAULT_WIDTH)}"`,
      format && `style="${format}"`,
      hidden && 'hidden="1"',
      sized.has(c) && 'customWidth="1"',
    ]
    const look = attributes.filter(Boolean).join(' ')
    const last = elements.at(-1)
    if (last?.to === c - 1 && last.look === look) last.to = to
    else elements.push({ from: c, to, look })
  }
  if (elements.length === 0) return ''
  // Files count columns from 1, the model from 0.
  return `<cols>${elements.map(({ from, to, look }) => `<col min="${from + 1}" max="${to + 1}" ${look}/>`).join('')}</cols>`
}
