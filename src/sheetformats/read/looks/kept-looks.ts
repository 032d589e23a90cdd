// What the cells of a workbook share in their looks and only the file knows: the look of cells that nobody has formatted, the
// named styles, and its own words for what the suite says more plainly.
import { kid, kids, num } from '../../../office/xml'
import type { CellStyle, KeptLooks, NamedStyle } from '../../../workbook/workbook'
import { differentialXml } from '../../looks/differential-xml'
import { borderXml, fillXml, fontXml } from '../../looks/look-xml'
import { BUILT_IN, formatOf } from '../../looks/number-formats'
import { rawXml } from '../luggage/raw-xml'
import { borderBeyond, fillBeyond, withOwnColors } from './beyond-looks'
import type { ColorReader } from './colors'
import { differentialOf, differentialWords } from './differentials'
import { fontWords } from './own-words'
import {
  borderOf,
  customCodes,
  fillOf,
  formatReader,
  namedFormats,
  readFonts,
  sharedFormats,
} from './styles-xlsx'

/** Undefined where it is all as the suite itself would have it. */
export function keptLooks(
  root: Element | undefined,
  color: ColorReader,
  usual: CellStyle = {},
  sheets: readonly (Element | undefined)[] = [],
): KeptLooks | undefined {
  const [named, words] = [namedStyles(root, color), ownWords(root, color)]
  const formats = [...sharedFormats(root, customCodes(root))]
  const end = kids(root).filter(({ nodeName }) => nodeName === 'colors' || nodeName === 'extLst')
  const fonts = kids(kid(root, 'fonts'))
  // Sheets that name the same font number end up as one entry, since the number is the key. A
  // sheet without phoneticPr gets -1, which finds no font and so adds nothing.
  const readings = sheets.flatMap(sheet => {
    const number = num(kid(sheet, 'phoneticPr'), 'fontId') ?? -1
    const font = fonts[number]
    return font ? [[String(number), fontWords(font, color)]] : []
  })
  // Each key is set only when it has content, because the count of keys below decides whether
  // there is anything to keep. One style that isn't plain keeps the whole list, a plain Normal
  // included.
  const looks: KeptLooks = {
    ...(Object.keys(usual).length > 0 && { usual }),
    ...(named.some(style => !isPlain(style)) && { named }),
    ...(Object.keys(words).length > 0 && { words }),
    ...(formats.length > 0 && { formats: Object.fromEntries(formats) }),
    ...(readings.length > 0 && { readings: Object.fromEntries(readings) }),
    ...(end.length > 0 && { end: end.map(rawXml).join('') }),
  }
  return Object.keys(looks).length > 0 ? looks : undefined
}

/**
 * Only name and look count here, so attributes or flags alone don't make Normal worth keeping.
 */
const isPlain = ({ name, look }: NamedStyle): boolean => name === 'Normal' && Object.keys(look).length === 0

function namedStyles(root: Element | undefined, color: ColorReader): NamedStyle[] {
  const lookOf = formatReader(root, color)
  const codes = customCodes(root)
  const formats = kids(kid(root, 'cellStyleXfs'))
  const names = new Set<string>()
  const found = [...namedFormats(root)].flatMap(([number, { name, element, isUsual }]) => {
    const format = formats[number]
    // Names are compared without regard to case: after "Total", a later "TOTAL" is dropped. So is
    // a style whose number leads to no format.
    if (!format || names.has(name.toLowerCase())) return []
    names.add(name.toLowerCase())
    const code = num(format, 'numFmtId') ?? 0
    // The format reader leaves out what the number format shows on the sheet, so that is added
    // here. A code of the file's own wins over the built-in one of the same number.
    const look = { ...lookOf(format), ...formatOf(codes.get(code) ?? BUILT_IN[code]) }
    const attributes = said(element, /^(?:builtinId|iLevel|hidden|customBuiltin)$/)
    const flags = said(format, /^apply[A-Z]\w+$/)
    return [{ isUsual, style: { name, look, ...(attributes && { attributes }), ...(flags && { flags }) } }]
  })
  // The usual style goes first; the sort is stable, so the others stay in the order of the file.
  return found.sort((a, b) => Number(b.isUsual) - Number(a.isUsual)).map(({ style }) => style)
}

/**
 * Values of anything but word characters are dropped, empty ones too. With none left it gives
 * undefined, so that callers add no key.
 */
function said(element: Element, wanted: RegExp): Record<string, string> | undefined {
  const found = [...element.attributes].filter(({ name, value }) => wanted.test(name) && /^\w+$/.test(value))
  return found.length > 0 ? Object.fromEntries(found.map(({ name, value }) => [name, value])) : undefined
}

/**
 * Maps the XML made from a look as read to the file's own XML for it. A key must match that XML to
 * the letter, or a lookup by it finds nothing.
 */
function ownWords(root: Element | undefined, color: ColorReader): Record<string, string> {
  const words = new Map<string, string>()
  const add = (plain: string | undefined, own: string): void => {
    // The first wording wins where several share the same plain XML.
    if (plain && plain !== own && !words.has(plain)) words.set(plain, own)
  }
  const looks = readFonts(root, color)
  // Looks and fonts are paired by position, as readFonts gives one look for each font in the same
  // order.
  for (const [i, font] of kids(kid(root, 'fonts')).entries())
    add(fontXml(looks[i] ?? {}), fontWords(font, color))
  // Without a theme colour, both ways of writing the colours give the same XML, so there would be
  // nothing to map.
  const themed = (element: Element): boolean => element.querySelector('[theme]') !== null
  for (const fill of kids(kid(root, 'fills')).filter(themed)) {
    const bg = fillOf(fill, color)
    // For a gradient whose theme colour comes out as #4472c4, the key says rgb="FF4472C4" while
    // the value still says theme. A solid fill has no words beyond its colour, so its key comes
    // from fillXml.
    add(fillBeyond(fill, bg, color)?.xml ?? fillXml(bg), withOwnColors(fill, color, true))
  }
  for (const border of kids(kid(root, 'borders')).filter(themed)) {
    const bd = borderOf(border)
    add(borderBeyond(border, bd, color)?.xml ?? borderXml(bd), withOwnColors(border, color, true))
  }
  for (const format of kids(kid(root, 'dxfs')).filter(themed)) {
    // A format that the sheet shows in full comes without a look, and its key is then built from
    // the style.
    const { style = {}, look = differentialXml(style) } = differentialOf(format, color)
    add(look, differentialWords(format, color, true))
  }
  return Object.fromEntries(words)
}
