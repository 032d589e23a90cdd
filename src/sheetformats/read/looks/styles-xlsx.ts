// The styles part of an OOXML workbook: what each of its cell formats looks like.
import { attr, kid, kids, num } from '../../../office/xml'
import type { CellStyle } from '../../../workbook/workbook'
import { BUILT_IN, formatOf } from '../../looks/number-formats'
import { alignmentBeyond, borderBeyond, fillBeyond, fontBeyond } from './beyond-looks'
import type { ColorReader } from './colors'

/** The styles by the numbers that cells give; a format that says nothing special is an empty style. */
export function readStyles(root: Element | undefined, color: ColorReader): CellStyle[] {
  const fonts = kids(kid(root, 'fonts')).map(font => fontOf(font, color))
  const fontLooks = kids(kid(root, 'fonts')).map(fontBeyond)
  const fills = kids(kid(root, 'fills')).map(fill => {
    const pattern = kid(fill, 'patternFill')
    const bg = attr(pattern, 'patternType') === 'solid' ? color(kid(pattern, 'fgColor')) : undefined
    return { bg, file: fillBeyond(fill, bg, color) }
  })
  const borders = kids(kid(root, 'borders')).map(border => {
    const bd = borderOf(border)
    return { bd, file: borderBeyond(border, bd, color) }
  })
  return kids(kid(root, 'cellXfs')).map(format => {
    const style: CellStyle = {
      ...fonts[num(format, 'fontId') ?? 0],
      ...alignmentOf(kid(format, 'alignment')),
    }
    const { bg, file: fill } = fills[num(format, 'fillId') ?? 0] ?? {}
    const { bd, file: border } = borders[num(format, 'borderId') ?? 0] ?? {}
    const alignment = alignmentBeyond(kid(format, 'alignment'))
    const font = fontLooks[num(format, 'fontId') ?? 0]
    if (border || fill || alignment || font)
      style.file = {
        ...(border && { border }),
        ...(fill && { fill }),
        ...(font && { font }),
        ...(alignment && { alignment }),
      }
    if (bg) style.bg = bg
    if (bd && Object.keys(bd).length > 0) style.bd = bd
    if (isOff(attr(kid(format, 'protection'), 'locked'))) style.unlocked = true
    return style
  })
}

/** What the number formats say, by the same numbers. */
export function readNumberFormats(root: Element | undefined): CellStyle[] {
  const codes = new Map(Object.entries(BUILT_IN).map(([id, code]) => [Number(id), code]))
  for (const format of kids(kid(root, 'numFmts')))
    codes.set(num(format, 'numFmtId') ?? 0, attr(format, 'formatCode') ?? '')
  return kids(kid(root, 'cellXfs')).map(format => formatOf(codes.get(num(format, 'numFmtId') ?? 0)))
}

const isOff = (value: string | undefined): boolean => value === '0' || value === 'false'
const isOn = (element: Element | undefined): boolean =>
  element !== undefined && !/^(?:0|false|none)$/.test(attr(element, 'val') ?? '')

function fontOf(font: Element, color: ColorReader): CellStyle {
  const size = num(kid(font, 'sz'), 'val')
  const name = attr(kid(font, 'name'), 'val')
  const fc = color(kid(font, 'color'))
  return {
    ...(isOn(kid(font, 'b')) && { b: true }),
    ...(isOn(kid(font, 'i')) && { i: true }),
    ...(isOn(kid(font, 'u')) && { u: true }),
    ...(isOn(kid(font, 'strike')) && { st: true }),
    ...(fc && fc !== '#000000' && { fc }),
    ...(size && size !== 11 && { fs: size }),
    ...(name && name !== 'Calibri' && { ff: name }),
  }
}

const SIDES = [
  ['top', 't'],
  ['right', 'r'],
  ['bottom', 'b'],
  ['left', 'l'],
] as const

/** The width by which a line is drawn here. */
export function lineWidth(style: string | undefined): 1 | 2 | 3 | undefined {
  if (!style || style === 'none') return undefined
  return /medium|thick/i.test(style) ? 2 : style === 'double' ? 3 : 1
}

function borderOf(border: Element): NonNullable<CellStyle['bd']> {
  const bd: NonNullable<CellStyle['bd']> = {}
  for (const [name, side] of SIDES) {
    const line = lineWidth(attr(kid(border, name), 'style'))
    if (line) bd[side] = line
  }
  return bd
}

function alignmentOf(alignment: Element | undefined): CellStyle {
  const al = attr(alignment, 'horizontal')
  const va = attr(alignment, 'vertical')
  return {
    ...((al === 'left' || al === 'center' || al === 'right') && { al }),
    ...(va === 'center' ? { va: 'm' } : va === 'top' && { va: 't' }),
    ...(/^(?:1|true)$/.test(attr(alignment, 'wrapText') ?? '') && { wrap: true }),
  }
}
