// Widths of columns, whether they are seen and how they look. Neighbours that are alike share an element.
import { MAXC } from '../../../formula/addresses'
import { xmlText } from '../../../office/xml-text'
import { usualWidth } from '../../../workbook/cells'
import type { SheetModel } from '../../../workbook/workbook'
import type { SizeWriter } from '../looks/sizes'
import type { StyleWriter } from '../looks/styles'
import { closedBeside } from './groups'

/**
 * Gives the element for usual sizes and outline depth, or nothing if the sheet has neither.
 */
export function defaultSizes(sheet: SheetModel, sizes: SizeWriter): string {
  const { groupR, groupC } = sheet
  const deepest = (name: string, groups: Record<string, number> = {}): string => {
    // The 0 covers a sheet without groups, where Math.max of nothing would be -Infinity.
    const level = Math.max(0, ...Object.values(groups))
    return level > 0 ? ` ${name}="${level}"` : ''
  }
  const levels = deepest('outlineLevelRow', groupR) + deepest('outlineLevelCol', groupC)
  const usual = Object.entries(sizes.usual(sheet))
  // Other programs' own sizes differ from each other.
  if (usual.length === 0 && !levels) return ''
  // The schema demands defaultRowHeight, so groups alone still need one: rows grouped two deep
  // give a height of 15 and outlineLevelRow 2.
  const said = usual.length > 0 ? usual : [['defaultRowHeight', '15']]
  return `<sheetFormatPr${said.map(([name, value = '']) => ` ${name}="${xmlText(value)}"`).join('')}${levels}/>`
}

export function columnsXml(sheet: SheetModel, styles: StyleWriter, sizes: SizeWriter): string {
  const { colW, grownW, hidC = {}, colS = [], groupC = {}, luggage } = sheet
  const isHidden = (c: number): boolean => hidC[c] !== undefined || colW[c] === 0
  const closed = closedBeside(groupC, isHidden, luggage?.attributes?.outlinePr?.summaryRight)
  // Each of these columns has a border before and after it, so it makes a stretch of its own and
  // can be judged by its first column.
  const sized = new Set([...[colW, hidC, groupC].flatMap(map => Object.keys(map).map(Number)), ...closed])
  /** Columns from which on something may be another way. */
  const borders = [
    ...[...sized].flatMap(c => [c, c + 1]),
    ...colS.flatMap(({ first, last }) => [first, last + 1]),
  ]
  // Where the cells of the file look otherwise than new ones, columns say so that are as new.
  const next = colS.reduce((at, { first, last }) => (first > at ? at : Math.max(at, last + 1)), 0)
  // Areas 0 to 3 and 4 to 9 make next 10; with no areas it is 0, and the whole width gets the
  // format.
  if (next <= MAXC && styles.format(undefined)) borders.push(next)
  const starts = [...new Set(borders)].filter(c => c >= 0 && c <= MAXC).sort((a, b) => a - b)
  const elements: { from: number; to: number; look: string }[] = []
  for (const [i, c] of starts.entries()) {
    const to = (starts[i + 1] ?? MAXC + 1) - 1
    const format = styles.format(colS.find(({ first, last }) => c >= first && c <= last)?.s)
    if (!sized.has(c) && !format) continue
    // A width of 0 means hidden, so the usual width is written beside the hidden mark. Falsy
    // entries, such as format 0, drop out.
    const attributes = [
      `width="${sizes.width(colW[c] || usualWidth(sheet))}"`,
      format && `style="${format}"`,
      isHidden(c) && 'hidden="1"',
      colW[c] && colW[c] === grownW?.[c] && 'bestFit="1"',
      sized.has(c) && 'customWidth="1"',
      groupC[c] && `outlineLevel="${groupC[c]}"`,
      closed.has(c) && 'collapsed="1"',
    ]
    const look = attributes.filter(Boolean).join(' ')
    const last = elements.at(-1)
    // Only touching stretches join: columns 2 and 3 of equal look become min 3, max 4, as files
    // count from 1.
    if (last?.to === c - 1 && last.look === look) last.to = to
    else elements.push({ from: c, to, look })
  }
  // An empty cols element isn't allowed by the schema.
  if (elements.length === 0) return ''
  return `<cols>${elements.map(({ from, to, look }) => `<col min="${from + 1}" max="${to + 1}" ${look}/>`).join('')}</cols>`
}
