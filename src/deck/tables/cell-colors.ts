// What colours the cells of a table have under a theme.
import { contrast, mixColors, readableOn } from '../../office/colors/contrast'
import type { CellLook, TableElement } from '../elements'
import type { DeckTheme, ThemeColors } from '../themes/types'

export interface CellColors {
  /** "none" lets the slide through. */
  ground: string
  ink: string
}

/** Every other row of a table has a tint of the accent, on which the text can be read. */
export function stripeOf({ accent, text, tableBody }: Omit<ThemeColors, 'tableAlt'>): string {
  const pale = mixColors(accent, '#ffffff', 0.88)
  return contrast(text, pale) >= 4.5 ? pale : mixColors(tableBody, accent, 0.12)
}

const [LIGHT, DARK] = ['#ffffff', '#1f2937']

/** Letters without a colour of their own can be read on the cell's, whatever the theme's are made for. */
export function cellColors(
  { header, band, color }: Pick<TableElement, 'header' | 'band' | 'color'>,
  row: number,
  look: Pick<CellLook, 'f' | 'c'>,
  { colors }: Pick<DeckTheme, 'colors'>,
): CellColors {
  const isHeader = row === 0 && header !== false
  const striped = band !== false && row % 2 === 0
  const usual = isHeader ? colors.accent : striped ? colors.tableAlt : colors.tableBody
  const ground = look.f ?? usual
  const ink = isHeader ? colors.onAccent : (color ?? colors.text)
  const lost = ground !== 'none' && contrast(ink, ground) < 3
  return { ground, ink: look.c ?? (lost ? readableOn(ground, [colors.text, LIGHT, DARK]) : ink) }
}
