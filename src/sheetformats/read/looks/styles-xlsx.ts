// The styles part of an OOXML workbook: what each of its cell formats looks like.
import { attr, kid, kids, num } from '../../../office/xml'
import type { CellStyle, FileLook, FileMark } from '../../../workbook/workbook'
import { fontXml } from '../../looks/look-xml'
import { BUILT_IN, formatOf, formatWords, plainWords } from '../../looks/number-formats'
import { isOn } from '../flags'
import { alignmentBeyond, borderBeyond, fillBeyond, fontBeyond } from './beyond-looks'
import type { ColorReader } from './colors'
import { fontWords } from './own-words'

/** The styles by the numbers that cells give; a format that says nothing special is an empty style. */
export function readStyles(root: Element | undefined, color: ColorReader): CellStyle[] {
  const named = namedFormats(root)
  const lookOf = formatReader(root, color)
  return kids(kid(root, 'cellXfs')).map(format => {
    const look = lookOf(format)
    const style = named.get(num(format, 'xfId') ?? 0)
    return style && !style.isUsual ? { ...look, file: { ...look.file, style: style.name } } : look
  })
}

/** Reads a format, all but what its number format says on the sheet. */
export function formatReader(root: Element | undefined, color: ColorReader): (format: Element) => CellStyle {
  const fonts = readFonts(root, color)
  const fills = kids(kid(root, 'fills')).map(fill => {
    const bg = fillOf(fill, color)
    return { bg, file: fillBeyond(fill, bg, color) }
  })
  const borders = kids(kid(root, 'borders')).map(border => {
    const bd = borderOf(border)
    return { bd, file: borderBeyond(border, bd, color) }
  })
  const codes = customCodes(root)
  const formats = sharedFormats(root, codes)
  return format => {
    const { file: font, ...letters } = fonts[num(format, 'fontId') ?? 0] ?? {}
    const { bg, file: fill } = fills[num(format, 'fillId') ?? 0] ?? {}
    const { bd, file: border } = borders[num(format, 'borderId') ?? 0] ?? {}
    const alignment = alignmentBeyond(kid(format, 'alignment'))
    const number = formatWords(num(format, 'numFmtId') ?? 0, codes)
    const marks = marksOf(format)
    const file: FileLook = {
      ...(border && { border }),
      ...(fill && { fill }),
      ...font,
      ...(alignment && { alignment }),
      ...((formats.get(number.of) ?? plainWords(number.of)) !== number.is && { format: number }),
      ...(marks.length > 0 && { marks }),
    }
    return {
      ...letters,
      ...alignmentOf(kid(format, 'alignment')),
      ...(Object.keys(file).length > 0 && { file }),
      ...(bg && { bg }),
      ...(bd && Object.keys(bd).length > 0 && { bd }),
      ...(isOff(attr(kid(format, 'protection'), 'locked')) && { unlocked: true }),
    }
  }
}

/** Undefined for a cell without a fill, and for patterns. */
export function fillOf(fill: Element, color: ColorReader): string | undefined {
  const pattern = kid(fill, 'patternFill')
  return attr(pattern, 'patternType') === 'solid' ? color(kid(pattern, 'fgColor')) : undefined
}

/** The fonts as looks of cells. */
export function readFonts(root: Element | undefined, color: ColorReader): CellStyle[] {
  const words = new Map<string, string>()
  return kids(kid(root, 'fonts')).map(font => {
    const beyond = fontBeyond(font)
    const look: CellStyle = { ...fontOf(font, color), ...(beyond && { file: { font: beyond } }) }
    const [plain, own] = [fontXml(look), fontWords(font, color)]
    const known = words.get(plain) ?? own
    words.set(plain, known)
    // Two fonts that look the same here are told apart by what else their file says.
    return known === own ? look : { ...look, file: { font: { ...beyond, ...familyOf(font) } } }
  })
}

const familyOf = (font: Element): Record<string, string> =>
  Object.fromEntries(
    ['family', 'charset', 'scheme'].flatMap(name => {
      const value = attr(kid(font, name), 'val')
      return value && /^\w+$/.test(value) ? [[name, value]] : []
    }),
  )

export interface NamedFormat {
  name: string
  element: Element
  /** The style of cells that have no other. */
  isUsual: boolean
}

/** The names of styles by the numbers that formats of cells give. */
export function namedFormats(root: Element | undefined): ReadonlyMap<number, NamedFormat> {
  const styles = kids(kid(root, 'cellStyles'), 'cellStyle')
  const usual =
    styles.find(style => num(style, 'builtinId') === 0) ?? styles.find(style => !num(style, 'xfId'))
  const found = new Map<number, NamedFormat>()
  for (const element of styles) {
    const [name, format] = [attr(element, 'name'), num(element, 'xfId') ?? 0]
    if (name && !found.has(format)) found.set(format, { name, element, isUsual: element === usual })
  }
  return found
}

function marksOf(format: Element): FileMark[] {
  const marks: FileMark[] = []
  if (isOn(kid(format, 'protection'), 'hidden')) marks.push('hidden')
  for (const name of ['quotePrefix', 'pivotButton'] as const) if (isOn(format, name)) marks.push(name)
  return marks
}

export const customCodes = (root: Element | undefined): ReadonlyMap<number, string> =>
  new Map(
    kids(kid(root, 'numFmts')).map(format => [
      num(format, 'numFmtId') ?? 0,
      attr(format, 'formatCode') ?? '',
    ]),
  )

/**
 * The numbers of formats that follow the reader's country, by the codes that the suite would write. All cells of the workbook
 * that look so share one of them.
 */
export function sharedFormats(
  root: Element | undefined,
  codes: ReadonlyMap<number, string>,
): ReadonlyMap<string, number> {
  const shared = new Map<string, number>()
  for (const list of ['cellXfs', 'cellStyleXfs'])
    for (const format of kids(kid(root, list))) {
      const { of, is } = formatWords(num(format, 'numFmtId') ?? 0, codes)
      if (typeof is === 'number' && is !== plainWords(of) && !shared.has(of)) shared.set(of, is)
    }
  return shared
}

/** What the number formats say, by the same numbers. */
export function readNumberFormats(root: Element | undefined): CellStyle[] {
  const codes = customCodes(root)
  return kids(kid(root, 'cellXfs')).map(format => {
    const number = num(format, 'numFmtId') ?? 0
    return formatOf(codes.get(number) ?? BUILT_IN[number])
  })
}

const isOff = (value: string | undefined): boolean => value === '0' || value === 'false'
const isSaid = (element: Element | undefined): boolean =>
  element !== undefined && !/^(?:0|false|none)$/.test(attr(element, 'val') ?? '')

function fontOf(font: Element, color: ColorReader): CellStyle {
  const size = num(kid(font, 'sz'), 'val')
  const name = attr(kid(font, 'name'), 'val')
  const fc = color(kid(font, 'color'))
  return {
    ...(isSaid(kid(font, 'b')) && { b: true }),
    ...(isSaid(kid(font, 'i')) && { i: true }),
    ...(isSaid(kid(font, 'u')) && { u: true }),
    ...(isSaid(kid(font, 'strike')) && { st: true }),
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

export function borderOf(border: Element): NonNullable<CellStyle['bd']> {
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
