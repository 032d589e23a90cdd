// Texts of files whose parts look different. They stay so for as long as neither the text nor the font of its cell changes.
import type { CellRecord, CellStyle } from '../workbook'

const FONT = ['b', 'i', 'u', 'st', 'fc', 'fs', 'ff'] as const

/** The font of a cell as a text; empty for the usual one. */
export const fontText = (style: CellStyle = {}): string =>
  FONT.flatMap(key => (style[key] === undefined ? [] : `${key}:${style[key]}`)).join(';')

/** The XML of the parts; undefined when the cell looks the same all through. */
export const partsOf = ({ v, s, r }: CellRecord): string | undefined =>
  r?.xml && r.of === v && (r.font === undefined || r.font === fontText(s)) ? r.xml : undefined
