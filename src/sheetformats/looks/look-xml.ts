// Fonts, fills and lines of cells in the plain words of the suite. A file may say the same in its own, with the colours of its
// theme or the family of a font: `KeptLooks.words` finds these by the plain ones.
import { xmlText } from '../../office/xml-text'
import type { CellStyle } from '../../workbook/workbook'
import { argb } from './argb'

export function fontXml({ b, i, u, st, fc, fs = 11, ff = 'Calibri', file }: CellStyle): string {
  const { u: line, vertAlign, ...others } = file?.font ?? {}
  const more = Object.entries(others).map(([name, value]) => `<${name} val="${xmlText(value)}"/>`)
  return [
    `<font>${b ? '<b/>' : ''}${i ? '<i/>' : ''}${st ? '<strike/>' : ''}`,
    u ? (line ? `<u val="${xmlText(line)}"/>` : '<u/>') : '',
    vertAlign ? `<vertAlign val="${xmlText(vertAlign)}"/>` : '',
    `<sz val="${Number(fs) || 11}"/>${fc ? `<color rgb="${argb(fc)}"/>` : ''}<name val="${xmlText(ff)}"/>${more.join('')}</font>`,
  ].join('')
}

const LINES = { 1: 'thin', 2: 'medium', 3: 'double' } as const

export function borderXml({ l, r, t, b }: NonNullable<CellStyle['bd']>): string {
  const side = (name: string, line: 1 | 2 | 3 | undefined): string =>
    line ? `<${name} style="${LINES[line] ?? LINES[1]}"><color rgb="FF000000"/></${name}>` : `<${name}/>`
  return `<border>${side('left', l)}${side('right', r)}${side('top', t)}${side('bottom', b)}<diagonal/></border>`
}

/** Undefined for a cell without a fill. */
export const fillXml = (bg: string | undefined): string | undefined =>
  bg &&
  `<fill><patternFill patternType="solid"><fgColor rgb="${argb(bg)}"/><bgColor indexed="64"/></patternFill></fill>`
