// What the cells of a table look like: what they say themselves, else what their place in the table gives them.
import { contrast, mixColors, readableOn } from '../../office/colors/contrast'
import { type CellLook, TABLE_PARTS, type TableElement, type TableStyle } from '../elements'
import type { DeckTheme, ThemeColors } from '../themes/types'
import { columnCount } from './cells'

export interface CellColors {
  /** "none" lets the slide through. */
  ground: string
  ink: string
  bold: boolean
}

/** Every other row of a table has a tint of the accent, on which the text can be read. */
export function stripeOf({ accent, text, tableBody }: Omit<ThemeColors, 'tableAlt'>): string {
  const pale = mixColors(accent, '#ffffff', 0.88)
  return contrast(text, pale) >= 4.5 ? pale : mixColors(tableBody, accent, 0.12)
}

type Place = readonly [row: number, column: number]
type Table = Pick<TableElement, 'rows' | 'header' | 'band' | 'color' | 'style'>

/** Whether a cell belongs to the parts of a table that a style may colour. Rows and columns at the sides take no turns. */
function partsAt(table: Table, [row, column]: Place): Record<keyof TableStyle, boolean> {
  const { rows, header, band, style = {} } = table
  const [head, foot] = [row === 0 && header !== false, row === rows.length - 1]
  const [left, right] = [column === 0, column === columnCount(table) - 1]
  const takesTurn = band !== false && !head && !(foot && style.foot)
  const isBetween = !(left && style.left) && !(right && style.right)
  const isOdd = (row - Number(header !== false)) % 2 === 1
  const isOddColumn = (column - Number(Boolean(style.left))) % 2 === 1
  return {
    ...{ whole: true, left, right, head, foot },
    column1: isBetween && !isOddColumn,
    column2: isBetween && isOddColumn,
    row1: takesTurn && !isOdd,
    row2: takesTurn && isOdd,
  }
}

/** What a style says of a cell at that place. */
export function styledCell(table: Table, place: Place): Pick<CellLook, 'f' | 'c' | 'b'> {
  const { style } = table
  if (!style) return {}
  const parts = partsAt(table, place)
  return Object.assign({}, ...TABLE_PARTS.map(part => (parts[part] ? style[part] : undefined)))
}

const [LIGHT, DARK] = ['#ffffff', '#1f2937']

/** What is seen of a colour that lets something through. */
const seenOn = (behind: string, color: string): string =>
  color.length > 7 ? mixColors(behind, color.slice(0, 7), Number.parseInt(color.slice(7), 16) / 255) : color

/** Letters without a colour of their own can be read on the cell's, whatever the theme's are made for. */
export function cellColors(
  table: Table,
  place: Place,
  look: Pick<CellLook, 'f' | 'c' | 'b'>,
  { colors, bg }: Pick<DeckTheme, 'colors'> & Partial<Pick<DeckTheme, 'bg'>>,
): CellColors {
  const { style, header, band, color } = table
  const [row] = place
  const isHeader = row === 0 && header !== false
  const styled = styledCell(table, place)
  const striped = band !== false && row % 2 === 0
  const usual = isHeader ? colors.accent : striped ? colors.tableAlt : colors.tableBody
  const ground = look.f ?? (style ? (styled.f ?? 'none') : usual)
  const ink = isHeader && !style ? colors.onAccent : (color ?? colors.text)
  const seen = seenOn(bg?.c1 ?? LIGHT, ground)
  const isLost = ground !== 'none' && contrast(ink, seen) < 3
  return {
    ground,
    ink: look.c ?? styled.c ?? (isLost ? readableOn(seen, [colors.text, LIGHT, DARK]) : ink),
    bold: Boolean(style ? (look.b ?? styled.b) : isHeader || look.b),
  }
}
