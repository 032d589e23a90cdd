// The formats that rules lay over cells, by the numbers that rules give.
import { attr, kid, kids } from '../../../office/xml'
import type { CfRule } from '../../../workbook/tool-records'
import type { ColorReader } from './colors'

type RuleStyle = NonNullable<CfRule['style']>

/** Something may be switched off as well: a rule can make bold text plain. */
const flag = (font: Element | undefined, name: string): boolean | undefined => {
  const element = kid(font, name)
  return element && !/^(?:0|false|none)$/.test(attr(element, 'val') ?? '')
}

export const readDifferentials = (styles: Element | undefined, color: ColorReader): RuleStyle[] =>
  kids(kid(styles, 'dxfs')).map(format => differentialOf(format, color))

export function differentialOf(format: Element | undefined, color: ColorReader): RuleStyle {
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
