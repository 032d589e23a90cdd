// The styles part. Cells name their format by number; equal fonts, fills and borders are written once.
import { unescaped } from '../../../office/tags'
import { xmlText } from '../../../office/xml-text'
import type { CfRule } from '../../../workbook/tool-records'
import type { CellStyle, KeptLooks, NamedStyle } from '../../../workbook/workbook'
import { differentialXml } from '../../looks/differential-xml'
import { borderXml, fillXml, fontXml } from '../../looks/look-xml'
import { codeOf, NUMBERS } from '../../looks/number-formats'

export interface StyleWriter {
  /** The number of the cell format for a style. */
  format(style: CellStyle | undefined): number
  /** The number of a format that a rule lays over cells; `own` are the words of its file. */
  differential(style: NonNullable<CfRule['style']>, own?: string): number
  /** The same for one in the words of another file. */
  rawDifferential(xml: string): number
  /** Numbers the fonts of readings in the XML of a text or a sheet. */
  withReadings(xml: string): string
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

/** The first number for codes that a file brings. */
const FIRST_CODE = 164

/** What a format is made of, by numbers. */
type Parts = readonly [code: number, font: number, fill: number, border: number]
const NOTHING: Parts = [0, 0, 0, 0]

const NORMAL: NamedStyle = { name: 'Normal', look: {}, attributes: { builtinId: '0' } }

/** `looks` are those that the workbook has from its file. */
export function createStyles({
  usual = {},
  named = [NORMAL],
  words = {},
  formats: shared = {},
  readings = {},
  end,
}: KeptLooks = {}): StyleWriter {
  const inFile = (xml: string): string => (Object.hasOwn(words, xml) && words[xml]) || xml
  // The first font is the measure of widths.
  const fonts = numberedList(inFile(fontXml(named[0]?.look ?? {})))
  // The second fill is what programs take for granted.
  const fills = numberedList(
    '<fill><patternFill patternType="none"/></fill>',
    '<fill><patternFill patternType="gray125"/></fill>',
  )
  const borders = numberedList(borderXml({}))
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

  const numberFormat = (style: CellStyle): number => {
    const code = codeOf(style) ?? ''
    const own = style.file?.format
    const is = own?.of === code ? own.is : Object.hasOwn(shared, code) ? shared[code] : code
    return typeof is === 'number' ? is : codeNumber(is || undefined)
  }

  const partsOf = (style: CellStyle): Parts => {
    const { border, fill: pattern } = style.file ?? {}
    const fill = pattern?.of === (style.bg ?? '') ? pattern.xml : fillXml(style.bg)
    const { bd = {} } = style
    const lines = border?.of === JSON.stringify(bd) ? border.xml : borderXml(bd)
    return [
      numberFormat(style),
      fonts.of(inFile(fontXml(style))),
      fill ? fills.of(inFile(fill)) : 0,
      borders.of(inFile(lines)),
    ]
  }

  const bases = named.map(({ look }) => ({ parts: partsOf(look), look }))
  const places = new Map(named.map(({ name }, i) => [name, i]))
  const styles = named.map(({ flags }, i) => {
    const { parts = NOTHING, look = {} } = bases[i] ?? {}
    const said = Object.entries(flags ?? {}).map(([name, value]) => ` ${name}="${xmlText(value)}"`)
    return formatXml(parts, look, said.join(''))
  })

  const formatOf = (style: CellStyle): string => {
    const place = places.get(style.file?.style ?? '') ?? 0
    const { parts = NOTHING, look = {} } = bases[place] ?? {}
    const own = partsOf(style)
    const [content, before] = [contentXml(style), contentXml(look)]
    const isOwn = [
      ...own.map((part, i) => part !== parts[i]),
      content.alignment !== before.alignment,
      content.protection !== before.protection,
    ]
    // What a cell has from its style goes on to follow it.
    const applied = ASPECTS.filter((name, i) => isOwn[i] || isOff(named[place]?.flags?.[name]))
    return formatXml(own, style, ` xfId="${place}"${applied.map(name => ` ${name}="1"`).join('')}`)
  }
  const formats = numberedList(formatOf(usual))
  const plain: CellStyle = {}

  const rawDifferential = (xml: string): number =>
    differentials.of(
      xml.replace(/<numFmt\s[^>]*>/, format => {
        const code = unescaped(/formatCode="([^"]*)"/.exec(format)?.[1] ?? '')
        return `<numFmt numFmtId="${codeNumber(code)}" formatCode="${xmlText(code)}"/>`
      }),
    )

  return {
    format(style = plain) {
      let number = known.get(style)
      if (number === undefined) {
        number = formats.of(formatOf(style))
        known.set(style, number)
      }
      return number
    },
    differential(style, own = differentialXml(style)) {
      return rawDifferential(inFile(own))
    },
    rawDifferential,
    withReadings: xml =>
      xml.replace(/(<phoneticPr\s[^>]*?fontId=")(\d+)/g, (_, start: string, number: string) => {
        const font = readings[number]
        return `${start}${font ? fonts.of(font) : 0}`
      }),
    xml: tableStyles =>
      [
        codes.size > 0 &&
          `<numFmts count="${codes.size}">${[...codes].map(([code, id]) => `<numFmt numFmtId="${id}" formatCode="${xmlText(code)}"/>`).join('')}</numFmts>`,
        fonts.xml('fonts'),
        fills.xml('fills'),
        borders.xml('borders'),
        `<cellStyleXfs count="${styles.length}">${styles.join('')}</cellStyleXfs>`,
        formats.xml('cellXfs'),
        `<cellStyles count="${named.length}">${named.map(namedXml).join('')}</cellStyles>`,
        differentials.xml('dxfs'),
        tableStyles,
        end,
      ]
        .filter(Boolean)
        .join(''),
  }
}

/** What a style may leave to its cells. */
const ASPECTS = ['NumberFormat', 'Font', 'Fill', 'Border', 'Alignment', 'Protection'].map(
  name => `apply${name}`,
)
const isOff = (flag: string | undefined): boolean => flag === '0' || flag === 'false'

const namedXml = ({ name, attributes = {} }: NamedStyle, i: number): string => {
  const others = Object.entries(attributes).map(([key, value]) => ` ${key}="${xmlText(value)}"`)
  return `<cellStyle name="${xmlText(name)}" xfId="${i}"${others.join('')}/>`
}

/** `said` are the attributes that follow the parts. */
function formatXml([code, font, fill, border]: Parts, style: CellStyle, said: string): string {
  const { alignment, protection } = contentXml(style)
  const marks = (style.file?.marks ?? []).flatMap(mark => (mark === 'hidden' ? [] : ` ${mark}="1"`))
  const start = `<xf numFmtId="${code}" fontId="${font}" fillId="${fill}" borderId="${border}"${said}${marks.join('')}`
  return alignment || protection ? `${start}>${alignment}${protection}</xf>` : `${start}/>`
}

function contentXml({ al, va, wrap, unlocked, file }: CellStyle): { alignment: string; protection: string } {
  const { horizontal = '', vertical = '', ...others } = file?.alignment ?? {}
  const [across, down] = [al ?? horizontal, va ? (va === 'm' ? 'center' : 'top') : vertical]
  const alignment = [
    across && ` horizontal="${xmlText(across)}"`,
    down && ` vertical="${xmlText(down)}"`,
    wrap && ' wrapText="1"',
    ...Object.entries(others).map(([name, value]) => ` ${name}="${xmlText(value)}"`),
  ].filter(Boolean)
  const protection = [unlocked && ' locked="0"', file?.marks?.includes('hidden') && ' hidden="1"'].filter(
    Boolean,
  )
  return {
    alignment: alignment.length > 0 ? `<alignment${alignment.join('')}/>` : '',
    protection: protection.length > 0 ? `<protection${protection.join('')}/>` : '',
  }
}
