// What a file says of looks beyond what the sheet draws: colours and dashes of lines, patterns, rotated texts. It is kept in
// the file's own words, with colours that need no theme.
import { parseXml } from '../../../office/parse-xml'
import { attr, deep, kid, kids } from '../../../office/xml'
import type { CellStyle, FileLook } from '../../../workbook/workbook'
import { writtenXml } from '../written-xml'
import type { ColorReader } from './colors'

/** The XML of an element with every colour told outright; those of the theme may go on to follow it. */
export function withOwnColors(element: Element, color: ColorReader, keepsTheme = false): string {
  const copy = element.cloneNode(true) as Element
  for (const one of [...deep(copy, 'color'), ...deep(copy, 'fgColor'), ...deep(copy, 'bgColor')]) {
    const rgb = color(one)
    if (!rgb || (keepsTheme && one.hasAttribute('theme'))) continue
    for (const { name } of [...one.attributes]) one.removeAttribute(name)
    one.setAttribute('rgb', `FF${rgb.slice(1).toUpperCase()}`)
  }
  return writtenXml(copy)
}

/** Lines as the sheet itself would write them: black, and of three kinds. */
const isPlain = (side: Element, color: ColorReader): boolean =>
  /^(?:thin|medium|double|none|)$/.test(attr(side, 'style') ?? '') &&
  (color(kid(side, 'color')) ?? '#000000') === '#000000'

export function borderBeyond(
  border: Element,
  bd: NonNullable<CellStyle['bd']>,
  color: ColorReader,
): FileLook['border'] {
  if (
    kids(border).every(side => isPlain(side, color) && !(side.nodeName === 'diagonal' && attr(side, 'style')))
  )
    return undefined
  return { of: JSON.stringify(bd), xml: withOwnColors(border, color) }
}

export function fillBeyond(fill: Element, bg: string | undefined, color: ColorReader): FileLook['fill'] {
  const type = attr(kid(fill, 'patternFill'), 'patternType') ?? 'none'
  const isPlain = type === 'none' || (type === 'solid' && bg !== undefined)
  if (!kid(fill, 'gradientFill') && isPlain) return undefined
  return { of: bg ?? '', xml: withOwnColors(fill, color) }
}

const MAIN = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main'

/** Without readings it is nothing that belongs to a text. */
const isOfText = ({ nodeName }: Element, text: string): boolean =>
  nodeName !== 'phoneticPr' || /<(?:\w+:)?rPh[\s>]/.test(text)

/** Reads the XML of texts whose parts look different. The same text often stands in many cells. */
export function textPartsReader(color: ColorReader): (text: string) => string | undefined {
  const known = new Map<string, string | undefined>()
  return text => {
    if (!known.has(text)) {
      const root = parseXml(`<si xmlns="${MAIN}">${text}</si>`)
      known.set(
        text,
        root &&
          kids(root)
            .filter(part => isOfText(part, text))
            .map(part => withOwnColors(part, color))
            .join(''),
      )
    }
    return known.get(text)
  }
}

const NUMBERS = ['textRotation', 'indent', 'shrinkToFit', 'readingOrder', 'justifyLastLine', 'relativeIndent']

export function alignmentBeyond(alignment: Element | undefined): FileLook['alignment'] {
  const found: Record<string, string> = {}
  for (const name of NUMBERS) {
    const value = attr(alignment, name)
    if (value && value !== '0' && /^(?:-?\d+|true)$/.test(value)) found[name] = value
  }
  const [across, down] = [attr(alignment, 'horizontal') ?? '', attr(alignment, 'vertical') ?? '']
  if (/^(?:fill|justify|centerContinuous|distributed)$/.test(across)) found.horizontal = across
  if (/^(?:justify|distributed)$/.test(down)) found.vertical = down
  return Object.keys(found).length > 0 ? found : undefined
}

const EFFECTS = ['outline', 'shadow', 'condense', 'extend']

export function fontBeyond(font: Element): FileLook['font'] {
  const [line, raised] = ['u', 'vertAlign'].map(name => attr(kid(font, name), 'val') ?? '')
  const effects = EFFECTS.filter(name => {
    const effect = kid(font, name)
    return effect && !/^(?:0|false)$/.test(attr(effect, 'val') ?? '')
  })
  const found = {
    ...(line && /^(?:double|\w+Accounting)$/.test(line) && { u: line }),
    ...(raised && /^\w+script$/.test(raised) && { vertAlign: raised }),
    ...Object.fromEntries(effects.map(name => [name, '1'])),
  }
  return Object.keys(found).length > 0 ? found : undefined
}
