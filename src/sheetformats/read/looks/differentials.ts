// The formats that rules lay over cells, by the numbers that rules give.
import { attr, kid, kids } from '../../../office/xml'
import type { CfRule } from '../../../workbook/tool-records'
import { withOwnColors } from './beyond-looks'
import type { ColorReader } from './colors'

type RuleStyle = NonNullable<CfRule['style']>

/** Something may be switched off as well: a rule can make bold text plain. */
const flag = (font: Element | undefined, name: string): boolean | undefined => {
  const element = kid(font, name)
  return element && !/^(?:0|false|none)$/.test(attr(element, 'val') ?? '')
}

/** What a rule takes from its file. */
export type RuleFormat = Pick<CfRule, 'style' | 'look'>

export const readDifferentials = (styles: Element | undefined, color: ColorReader): RuleFormat[] =>
  kids(kid(styles, 'dxfs')).map(format => differentialOf(format, color))

export function differentialOf(format: Element, color: ColorReader): RuleFormat {
  const style = styleOf(format, color)
  return kids(format).every(isPlain) ? { style } : { style, look: differentialWords(format, color) }
}

/** The format in its own words. */
export const differentialWords = (format: Element, color: ColorReader, keepsTheme = false): string =>
  `<dxf>${kids(format)
    .map(part => withOwnColors(part, color, keepsTheme))
    .join('')}</dxf>`

/** Whether a part of a format says nothing but what the sheet shows. */
function isPlain(part: Element): boolean {
  const pattern = attr(kid(part, 'patternFill'), 'patternType') ?? 'solid'
  if (part.nodeName === 'fill') return pattern === 'solid' && !kid(part, 'gradientFill')
  return part.nodeName === 'numFmt' || (part.nodeName === 'font' && kids(part).every(isPlainOfFont))
}

const isPlainOfFont = (said: Element): boolean =>
  ['b', 'i', 'strike', 'color'].includes(said.nodeName) ||
  (said.nodeName === 'u' && /^(?:single|none|)$/.test(attr(said, 'val') ?? ''))

function styleOf(format: Element, color: ColorReader): RuleStyle {
  const font = kid(format, 'font')
  const pattern = kid(kid(format, 'fill'), 'patternFill')
  const look = {
    b: flag(font, 'b'),
    i: flag(font, 'i'),
    u: flag(font, 'u'),
    st: flag(font, 'strike'),
    fc: color(kid(font, 'color')),
    bg: color(kid(pattern, 'bgColor')) ?? color(kid(pattern, 'fgColor')),
    nf: attr(kid(format, 'numFmt'), 'formatCode'),
  }
  return Object.fromEntries(Object.entries(look).filter(([, value]) => value !== undefined))
}
