// The styles of tables: a look for the whole, and others for the parts that a table switches on.
import { colorIn } from '../../../../ooxml/drawing-colors'
import { attr, find, kid } from '../../../../ooxml/xml'
import type { Fill } from '../../../../slides/model/deck/elements'
import type { Page } from '../page'
import { fillIn, readFill } from './fills'

export interface TableOptions {
  style?: Element
  rows: number
  columns: number
  /** Whether the table switches a part on, such as "firstRow". */
  isOn(part: string): boolean
}

export interface StyledCell {
  fill?: Fill
  color?: string
  bold?: boolean
}

/** Looks are laid over each other; the corner says the last word. */
export function styledCell(
  { style, rows, columns, isOn }: TableOptions,
  row: number,
  column: number,
  page: Page,
): StyledCell {
  if (!style) return {}
  const [first, last] = [row === 0 && isOn('firstRow'), row === rows - 1 && isOn('lastRow')]
  const [left, right] = [column === 0 && isOn('firstCol'), column === columns - 1 && isOn('lastCol')]
  const band = (row - Number(isOn('firstRow'))) % 2 === 0 ? 'a:band1H' : 'a:band2H'
  const columnBand = (column - Number(isOn('firstCol'))) % 2 === 0 ? 'a:band1V' : 'a:band2V'
  const parts = [
    'a:wholeTbl',
    isOn('bandCol') && !left && !right && columnBand,
    isOn('bandRow') && !first && !last && band,
    left && 'a:firstCol',
    right && 'a:lastCol',
    last && 'a:lastRow',
    first && 'a:firstRow',
  ]
  const cell: StyledCell = {}
  for (const name of parts) {
    const part = name ? kid(style, name) : undefined
    const fill = readFill(fillIn(kid(kid(part, 'a:tcStyle'), 'a:fill')), page)
    const text = kid(part, 'a:tcTxStyle')
    const color = colorIn(text, page.theme.colors) ?? colorIn(find(text, 'a:fontRef'), page.theme.colors)
    if (fill) cell.fill = fill
    if (color) cell.color = color
    if (attr(text, 'b')) cell.bold = attr(text, 'b') === 'on'
  }
  return cell
}
