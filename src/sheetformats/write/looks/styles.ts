// The styles part. Cells name their format by number; equal fonts, fills and borders are written once.
import { unescaped } from '../../../office/tags'
import { xmlText } from '../../../office/xml-text'
import type { CfRule } from '../../../workbook/tool-records'
import type { CellStyle } from '../../../workbook/workbook'
import { BUILT_IN, codeOf } from '../../looks/number-formats'
import { argb } from './colors'
import { differentialXml } from './differentials'

export interface StyleWriter {
  /** The number of the cell format for a style. */
  format(style: CellStyle | undefined): number
  /** The number of a format that a rule lays over cells. */
  differential(style: NonNullable<CfRule['style']>): number
  /** The same for one in the words of another file. */
  rawDifferential(xml: string): number
  /** `tableStyles` is the element that comes last. */
  xml(tableStyles?: string): string
}

/** What appears in the part once, in the order of its first use. */
function numberedList(...first: string[]) {
  const numbers = new Map(first.map((xml, i) => [xml, i]))
  return {
    of(xml: string): number {
      const known = numbers.get(xml) ?? numbers.size
      numbers.set(xml, known)
      return known
    },
    xml: (element: string): string =>
      numbers.size > 0
        ? `<${element} count="${numbers.size}">${[...numbers.keys()].join('')}</${element}>`
        : '',
  }
}

/** Codes that mean the same everywhere and are written by their numbers. */
const NUMBERS = new Map([1, 2, 3, 4, 9, 10, 49].map(id => [BUILT_IN[id], id]))
/** The first number for those that a file brings. */
const FIRST_CODE = 164

export function createStyles(): StyleWriter {
  const fonts = numberedList(fontXml({}))
  // The second fill is what programs take for granted.
  const fills = numberedList(
    '<fill><patternFill patternType="none"/></fill>',
    '<fill><patternFill patternType="gray125"/></fill>',
  )
  const borders = numberedList(borderXml({}))
  const formats = numberedList(formatXml([0, 0, 0, 0], {}))
  const differentials = numberedList()
  const codes = new Map<string, number>()
  const known = new WeakMap<CellStyle, number>()

  const codeNumber = (code: string | undefined): number => {
    if (code === undefined) return 0
    const builtIn = NUMBERS.get(code)
    if (builtIn) return builtIn
    // A text that isn't closed counts as damage.
    const whole = /^(?:[^"\\]|\\.|"[^"]*")*$/s.test(code) ? code : `${code}"`
    const number = codes.get(whole) ?? FIRST_CODE + codes.size
    codes.set(whole, number)
    return number
  }

  return {
    format(style) {
      if (!style) return 0
      let number = known.get(style)
      if (number === undefined) {
        const { border, fill: pattern } = style.file ?? {}
        const fill =
          pattern?.of === (style.bg ?? '')
            ? pattern.xml
            : style.bg
              ? `<fill><patternFill patternType="solid"><fgColor rgb="${argb(style.bg)}"/><bgColor indexed="64"/></patternFill></fill>`
              : undefined
        const parts = [
          codeNumber(codeOf(style)),
          fonts.of(fontXml(style)),
          fill ? fills.of(fill) : 0,
          borders.of(border?.of === JSON.stringify(style.bd ?? {}) ? border.xml : borderXml(style.bd ?? {})),
        ] as const
        number = formats.of(formatXml(parts, style))
        known.set(style, number)
      }
      return number
    },
    differential: style => differentials.of(differentialXml(style, codeNumber)),
    rawDifferential: xml =>
      differentials.of(
        xml.replace(/<numFmt\s[^>]*>/, format => {
          const code = unescaped(/formatCode="([^"]*)"/.exec(format)?.[1] ?? '')
          return `<numFmt numFmtId="${codeNumber(code)}" formatCode="${xmlText(code)}"/>`
        }),
      ),
    xml: tableStyles =>
      [
        codes.size > 0 &&
          `<numFmts count="${codes.size}">${[...codes].map(([code, id]) => `<numFmt numFmtId="${id}" formatCode="${xmlText(code)}"/>`).join('')}</numFmts>`,
        fonts.xml('fonts'),
        fills.xml('fills'),
        borders.xml('borders'),
        '<cellStyleXfs count="1"><xf numFmtId="0" fontId="0" fillId="0" borderId="0"/></cellStyleXfs>',
        formats.xml('cellXfs'),
        '<cellStyles count="1"><cellStyle name="Normal" xfId="0" builtinId="0"/></cellStyles>',
        differentials.xml('dxfs'),
        tableStyles,
      ]
        .filter(Boolean)
        .join(''),
  }
}

function fontXml({ b, i, u, st, fc, fs = 11, ff = 'Calibri', file }: CellStyle): string {
  const { u: line, vertAlign } = file?.font ?? {}
  return [
    `<font>${b ? '<b/>' : ''}${i ? '<i/>' : ''}${st ? '<strike/>' : ''}`,
    u ? (line ? `<u val="${xmlText(line)}"/>` : '<u/>') : '',
    vertAlign ? `<vertAlign val="${xmlText(vertAlign)}"/>` : '',
    `<sz val="${Number(fs) || 11}"/>${fc ? `<color rgb="${argb(fc)}"/>` : ''}<name val="${xmlText(ff)}"/></font>`,
  ].join('')
}

const LINES = { 1: 'thin', 2: 'medium', 3: 'double' } as const

function borderXml({ l, r, t, b }: NonNullable<CellStyle['bd']>): string {
  const side = (name: string, line: 1 | 2 | 3 | undefined): string =>
    line ? `<${name} style="${LINES[line] ?? LINES[1]}"><color rgb="FF000000"/></${name}>` : `<${name}/>`
  return `<border>${side('left', l)}${side('right', r)}${side('top', t)}${side('bottom', b)}<diagonal/></border>`
}

function formatXml(
  [code, font, fill, border]: readonly [number, number, number, number],
  { al, va, wrap, unlocked, file }: CellStyle,
): string {
  const { horizontal = '', vertical = '', ...others } = file?.alignment ?? {}
  const [across, down] = [al ?? horizontal, va ? (va === 'm' ? 'center' : 'top') : vertical]
  const alignment = [
    across && `horizontal="${xmlText(across)}"`,
    down && `vertical="${xmlText(down)}"`,
    wrap && 'wrapText="1"',
    ...Object.entries(others).map(([name, value]) => `${name}="${xmlText(value)}"`),
  ].filter(Boolean)
  const applied = [
    code && 'applyNumberFormat="1"',
    font && 'applyFont="1"',
    fill && 'applyFill="1"',
    border && 'applyBorder="1"',
    alignment.length > 0 && 'applyAlignment="1"',
    unlocked && 'applyProtection="1"',
  ].filter(Boolean)
  const content =
    (alignment.length > 0 ? `<alignment ${alignment.join(' ')}/>` : '') +
    (unlocked ? '<protection locked="0"/>' : '')
  const start = `<xf ${[`numFmtId="${code}" fontId="${font}" fillId="${fill}" borderId="${border}" xfId="0"`, ...applied].join(' ')}`
  return content ? `${start}>${content}</xf>` : `${start}/>`
}
