// A format that rules lay over cells.
import { xmlText } from '../../office/xml-text'
import type { CfRule } from '../../workbook/tool-records'
import { argb } from './argb'

/** The number of a number format follows when it is written. */
export function differentialXml({ b, i, u, st, fc, bg, nf }: NonNullable<CfRule['style']>): string {
  const flag = (name: string, on: boolean | undefined, off = '0'): string =>
    on === undefined ? '' : on ? `<${name}/>` : `<${name} val="${off}"/>`
  const font = [
    flag('b', b),
    flag('i', i),
    flag('strike', st),
    flag('u', u, 'none'),
    fc ? `<color rgb="${argb(fc)}"/>` : '',
  ].join('')
  return [
    '<dxf>',
    font && `<font>${font}</font>`,
    nf && `<numFmt numFmtId="0" formatCode="${xmlText(nf)}"/>`,
    bg && `<fill><patternFill patternType="solid"><bgColor rgb="${argb(bg)}"/></patternFill></fill>`,
    '</dxf>',
  ]
    .filter(Boolean)
    .join('')
}
