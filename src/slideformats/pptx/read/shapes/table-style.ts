// The styles of tables: a look for the whole, and others for the parts that a table switches on.

import { TABLE_PARTS, type TableStyle } from '../../../../deck/elements'
import { colorIn } from '../../../../office/colors/drawing-colors'
import { attr, find, kid, parseXml } from '../../../../office/xml'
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

/** How a style colours the parts of a table; `isOn` tells what the table switches on, such as "lastRow". */
export function readTableStyle(style: Element, isOn: (part: string) => boolean, page: Page): TableStyle {
  const read: TableStyle = {}
  for (const part of TABLE_PARTS) {
    const [element, switched] = [kid(style, `a:${PARTS[part]}`), SWITCHES[part]]
    if (!element || (switched && !isOn(switched))) continue
    const looks = kid(element, 'a:tcStyle')
    // Some name a fill of the theme.
    const fill = readFill(fillIn(kid(looks, 'a:fill')), page) ?? styleFill(looks, page)
    const text = kid(element, 'a:tcTxStyle')
    const color = colorIn(text, page.theme.colors) ?? colorIn(find(text, 'a:fontRef'), page.theme.colors)
    const bold = attr(text, 'b')
    read[part] = {
      ...(fill && { f: fill.fill ?? 'none' }),
      ...(color && { c: color }),
      ...(bold && { b: bold === 'on' }),
    }
  }
  return read
}

/** A line of a cell: its colour, or "none" where it says so. */
const lineIn = (line: Element | undefined, { theme }: Page): string | undefined => {
  const fill = fillIn(line)
  return fill?.nodeName === 'a:noFill' ? 'none' : colorIn(fill, theme.colors)
}

const SIDES = ['a:lnB', 'a:lnR', 'a:lnT', 'a:lnL']

/** What a cell says itself about the lines around it. */
export const cellLine = (properties: Element | undefined, page: Page): string | undefined =>
  SIDES.map(side => lineIn(kid(properties, side), page)).find(line => line !== undefined)

/** The lines of a style between the rows; "none" when it has none. */
export function usualLine(style: Element | undefined, page: Page): string {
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
const GRID = '{5940675A-B579-460E-94D1-54222C63F5DA}'

export function tableStyle(
  id: string | undefined,
  styles: ReadonlyMap<string, Element>,
): Element | undefined {
  const accent = MEDIUM.indexOf(id ?? '') + 1
  const color = (name: string, change = '') => `<a:schemeClr val="${name}">${change}</a:schemeClr>`
  const line = (name: string) =>
    `<a:tcBdr><a:insideH><a:ln><a:solidFill>${color(name)}</a:solidFill></a:ln></a:insideH></a:tcBdr>`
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
      ['firstCol', 'lastCol', 'lastRow', 'firstRow'].map(name => part(name, strong, fill())).join('')
    : id === GRID
      ? part('wholeTbl', '', line('tx1'))
      : ''
  const known = styles.get(id ?? '')
  return known ?? (written ? parseXml(`<a:tblStyle xmlns:a="${MAIN}">${written}</a:tblStyle>`) : undefined)
}
