// The styles of tables: a look for the whole, and others for the parts that a table switches on.

import { type Fill, TABLE_PARTS, type TableStyle } from '../../../../deck/elements'
import { mixColors } from '../../../../office/colors/contrast'
import { colorIn } from '../../../../office/colors/drawing-colors'
import { parseXml } from '../../../../office/parse-xml'
import type { XmlElement } from '../../../../office/plain-tree'
import { attr, find, kid } from '../../../../office/xml'
import { coverOf, withOpacity } from '../../../see-through'
import { MAIN } from '../../markup'
import type { Page } from '../page'
import { fillIn, readFill, styleFill } from './fills'

const PARTS: Readonly<Record<keyof TableStyle, string>> = {
  whole: 'wholeTbl',
  column1: 'band1V',
  column2: 'band2V',
  row1: 'band1H',
  row2: 'band2H',
  left: 'firstCol',
  right: 'lastCol',
  foot: 'lastRow',
  head: 'firstRow',
}
/** These hold only where a table switches them on. The deck knows of a table itself whether it has a head, and rows in turns. */
const SWITCHES: Partial<Record<keyof TableStyle, string>> = {
  column1: 'bandCol',
  column2: 'bandCol',
  left: 'firstCol',
  right: 'lastCol',
  foot: 'lastRow',
}

/** A fill as a cell has it: a colour, or "none". What can be seen through it lies `under` it, else it is the slide. */
export function cellFill(fill: Fill | undefined, under = 'none'): string | undefined {
  if (!fill?.fill) return fill && under
  const cover = coverOf(fill)
  return under === 'none' ? withOpacity(fill.fill, cover) : mixColors(under, fill.fill, cover)
}

/** How a style colours the parts of a table; `isOn` tells what the table switches on, such as "lastRow". */
export function readTableStyle(style: XmlElement, isOn: (part: string) => boolean, page: Page): TableStyle {
  // Some name a fill of the theme.
  const fillOf = (holder: XmlElement | undefined) =>
    readFill(fillIn(kid(holder, 'a:fill')), page) ?? styleFill(holder, page)
  // Cells let the table's own ground through.
  const under = cellFill(fillOf(kid(style, 'a:tblBg')))
  const read: TableStyle = under ? { whole: { f: under } } : {}
  for (const part of TABLE_PARTS) {
    const [element, switched] = [kid(style, `a:${PARTS[part]}`), SWITCHES[part]]
    if (!element || (switched && !isOn(switched))) continue
    const fill = cellFill(fillOf(kid(element, 'a:tcStyle')), under)
    const text = kid(element, 'a:tcTxStyle')
    const color = colorIn(text, page.theme.colors) ?? colorIn(find(text, 'a:fontRef'), page.theme.colors)
    const bold = attr(text, 'b')
    // Letters in the colour of the theme follow the next one.
    const isThemes = color === page.source.theme.colors.text.toLowerCase() && !read.whole?.c
    read[part] = {
      ...read[part],
      ...(fill && { f: fill }),
      ...(color && !isThemes && { c: color }),
      ...(bold && { b: bold === 'on' }),
    }
  }
  return read
}

/** A line of a cell: its colour, or "none" where it says so. */
const lineIn = (line: XmlElement | undefined, { theme }: Page): string | undefined => {
  const fill = fillIn(line)
  return fill?.nodeName === 'a:noFill' ? 'none' : colorIn(fill, theme.colors)
}

const SIDES = ['a:lnB', 'a:lnR', 'a:lnT', 'a:lnL']

/** What a cell says itself about the lines around it. */
export const cellLine = (properties: XmlElement | undefined, page: Page): string | undefined =>
  SIDES.map(side => lineIn(kid(properties, side), page)).find(line => line !== undefined)

/** The lines of a style between the rows; "none" when it has none. */
export function usualLine(style: XmlElement | undefined, page: Page): string {
  const borders = find(kid(style, 'a:wholeTbl'), 'a:tcBdr')
  const border = kid(borders, 'a:insideH') ?? kid(borders, 'a:bottom')
  return lineIn(kid(border, 'a:ln'), page) ?? colorIn(kid(border, 'a:lnRef'), page.theme.colors) ?? 'none'
}

/** The usual style in the colours of the theme, and a plain grid. Some programs name them and don't write them. */
const MEDIUM = [
  '{5C22544A-7EE6-4342-B048-85BDC9FD1C3A}',
  '{21E4AEA4-8DFA-4A89-87EB-49C32662AFE0}',
  '{F5AB1C69-6EDB-4FF4-983F-18BD219EF322}',
  '{00A15C55-8517-42AA-B614-E9B94910E393}',
  '{7DF18680-E054-41AD-8BC1-D1AEF772440D}',
  '{93296810-A885-4BE3-A3E7-6D5BEEA58F35}',
]
const LINES = ['left', 'right', 'top', 'bottom', 'insideH', 'insideV']
const GRID = '{5940675A-B579-460E-94D1-54222C63F5DA}'

export function tableStyle(
  id: string | undefined,
  styles: ReadonlyMap<string, Element>,
): Element | undefined {
  const accent = MEDIUM.indexOf(id ?? '') + 1
  const color = (name: string, change = '') => `<a:schemeClr val="${name}">${change}</a:schemeClr>`
  const line = (name: string) =>
    `<a:tcBdr>${LINES.map(side => `<a:${side}><a:ln w="12700"><a:solidFill>${color(name)}</a:solidFill></a:ln></a:${side}>`).join('')}</a:tcBdr>`
  const fill = (change = '') =>
    `<a:fill><a:solidFill>${color(`accent${accent}`, change)}</a:solidFill></a:fill>`
  const part = (name: string, text: string, cell: string) =>
    `<a:${name}>${text}<a:tcStyle>${cell}</a:tcStyle></a:${name}>`
  const strong = `<a:tcTxStyle b="on">${color('lt1')}</a:tcTxStyle>`
  const written = accent
    ? part(
        'wholeTbl',
        `<a:tcTxStyle>${color('dk1')}</a:tcTxStyle>`,
        line('lt1') + fill('<a:tint val="20000"/>'),
      ) +
      ['band1H', 'band1V'].map(name => part(name, '', fill('<a:tint val="40000"/>'))).join('') +
      ['lastCol', 'firstCol', 'lastRow', 'firstRow'].map(name => part(name, strong, fill())).join('')
    : id === GRID
      ? part('wholeTbl', '', line('tx1'))
      : ''
  const known = styles.get(id ?? '')
  return known ?? (written ? parseXml(`<a:tblStyle xmlns:a="${MAIN}">${written}</a:tblStyle>`) : undefined)
}
