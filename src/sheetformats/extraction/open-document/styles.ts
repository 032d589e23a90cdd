// The styles of an OpenDocument spreadsheet, which the library doesn't read.

import { type CellLine, isPlainLine, linesXml } from '../../../office/cell-lines'
import { attributeOf, tagsIn } from '../../../office/tags'
import { safeColor } from '../../../shell/safe/colours'
import type { CellStyle } from '../../../workbook/workbook'
import { formatOf } from '../../looks/number-formats'
import { addNumberCodes } from './number-codes'

/** One style of a document; which fields count depends on whether it is one of cells, columns or rows. */
export interface DocumentStyle {
  /** A cell's. */
  look: CellStyle
  /** The code of its number format, which the look has too; empty for values as they come. */
  code?: string
  /** A sheet's. */
  hidden?: boolean
  tab?: string
  /** The pages that it is printed on. */
  pages?: string
  /** In px. */
  width?: number
  height?: number
  /** The row is as high as its text. */
  fitted?: boolean
  /** A new page begins here. */
  breaks?: boolean
}

const PARTS = [
  'font-face',
  'style',
  'default-style',
  'table-cell-properties',
  'text-properties',
  'paragraph-properties',
  'table-column-properties',
  'table-row-properties',
  'table-properties',
].join('|')

/**
 * Parents come before their children in every file, so each style is complete once it is read. `codes` are those of number
 * formats by their names.
 */
export function addStyles(
  text: string,
  styles: Map<string, DocumentStyle>,
  codes: Map<string, string>,
): void {
  addNumberCodes(text, codes)
  /** By the names that styles call them. */
  const fonts = new Map<string, string>()
  let style: DocumentStyle | undefined
  for (const { name, kind, attributes } of tagsIn(text, PARTS)) {
    const isStyle = name === 'style' || name === 'default-style'
    if (kind === 'end') {
      if (isStyle) style = undefined
      continue
    }
    const get: Get = attribute => attributeOf(attributes, attribute)
    if (name === 'font-face') fonts.set(get('name') ?? '', get('font-family') ?? '')
    else if (isStyle) {
      const parent = styles.get(get('parent-style-name') ?? DEFAULT)
      const own = codes.get(get('data-style-name') ?? '')
      style = {
        look: { ...parent?.look },
        code: own ?? parent?.code,
        pages: get('master-page-name'),
      }
      if (own !== undefined) setFormat(style.look, own)
      // What holds for all cells is the beginning of the style that cells have without a name.
      const isOfCells = get('family') === 'table-cell'
      if (isOfCells && name === 'default-style') style.look.fs = UNSAID_SIZE
      if (isOfCells || name === 'style') styles.set(get('name') ?? DEFAULT, style)
      if (kind === 'empty') style = undefined
    } else if (style)
      READERS[name]?.(style, attribute =>
        attribute === 'font-name' ? fonts.get(get(attribute) ?? '') : get(attribute),
      )
  }
}

/** The programs that write such files leave out their own usual size of letters. */
const UNSAID_SIZE = 10

function setFormat(look: CellStyle, code: string): void {
  for (const field of ['fmt', 'dec', 'th', 'cur', 'nf'] as const) delete look[field]
  Object.assign(look, formatOf(code))
}

/** The style of cells that name none. */
export const DEFAULT = 'Default'

export type Get = (attribute: string) => string | undefined

/** Takes over what a kind of properties says; what it says in the negative takes the parent's word back. */
const READERS: Readonly<Record<string, (style: DocumentStyle, get: Get) => void>> = {
  'table-cell-properties': ({ look }, get) => {
    const background = get('background-color')
    if (background) setOrDrop(look, 'bg', colorOf(background, '#ffffff'))
    const bd = { ...look.bd }
    for (const [side, name] of SIDES) {
      const border = get(`border-${name}`) ?? get('border')
      if (border) setOrDrop(bd, side, lineOf(border))
    }
    setOrDrop(look, 'bd', Object.keys(bd).length > 0 ? bd : undefined)
    const protect = get('cell-protect')
    if (protect) setOrDrop(look, 'unlocked', protect === 'none' || undefined)
    setBeyond(look, get)
    const align = get('vertical-align')
    if (align) setOrDrop(look, 'va', align === 'middle' ? 'm' : align === 'top' ? 't' : undefined)
    const wrap = get('wrap-option')
    if (wrap) setOrDrop(look, 'wrap', wrap === 'wrap' || undefined)
  },
  'text-properties': ({ look }, get) => readLetters(look, get),
  'paragraph-properties': ({ look }, get) => {
    const align = get('text-align')
    if (align) setOrDrop(look, 'al', ALIGNMENTS[align])
    // Ten points are a step.
    const indent = Math.round((pixels(get('margin-left')) ?? 0) / 13.33)
    if (indent > 0) addAlignment(look, { indent: String(indent) })
  },
  'table-column-properties': (style, get) => {
    style.width = pixels(get('column-width'))
    style.breaks = get('break-before') === 'page'
  },
  'table-properties': (style, get) => {
    style.hidden = get('display') === 'false'
    style.tab = safeColor(get('tab-color'))
  },
  'table-row-properties': (style, get) => {
    style.height = pixels(get('row-height'))
    style.fitted = get('use-optimal-row-height') !== 'false'
    style.breaks = get('break-before') === 'page'
  },
}

/** What is said of letters. */
export function readLetters(look: CellStyle, get: Get): void {
  const weight = get('font-weight')
  if (weight) setOrDrop(look, 'b', /^(?:bold|[6-9]00)$/.test(weight) || undefined)
  const slant = get('font-style')
  if (slant) setOrDrop(look, 'i', slant === 'italic' || undefined)
  const underline = get('text-underline-style')
  if (underline) setOrDrop(look, 'u', underline !== 'none' || undefined)
  const strike = get('text-line-through-style')
  if (strike) setOrDrop(look, 'st', strike !== 'none' || undefined)
  const color = get('color')
  if (color) setOrDrop(look, 'fc', colorOf(color, '#000000'))
  const size = /^([\d.]+)pt$/.exec(get('font-size') ?? '')?.[1]
  if (size) setOrDrop(look, 'fs', Number(size) === 11 ? undefined : Number(size))
  const font = (get('font-name') ?? get('font-family'))?.replace(/['"]/g, '')
  if (font) setOrDrop(look, 'ff', font === 'Calibri' ? undefined : font)
}

function addAlignment(look: CellStyle, alignment: Record<string, string>): void {
  look.file = { ...look.file, alignment: { ...look.file?.alignment, ...alignment } }
}

/** Colours and dashes of lines, and turned texts, as newer files of other programs say them. */
function setBeyond(look: CellStyle, get: Get): void {
  const angle = Math.round(Number(get('rotation-angle') ?? 0))
  const turn = get('direction') === 'ttb' ? 255 : angle > 90 ? 450 - angle : angle
  if (turn > 0 && turn <= 255) addAlignment(look, { textRotation: String(turn) })
  const lines = (['left', 'right', 'top', 'bottom'] as const).map((side): CellLine => {
    const border = get(`border-${side}`) ?? get('border') ?? 'none'
    const color = safeColor(/#[\da-f]{6}/i.exec(border)?.[0])
    return { side, style: kindOf(border), ...(color && { color: color.toLowerCase() }) }
  })
  if (lines.every(isPlainLine)) return
  const xml = linesXml([...lines, { side: 'diagonal', style: '' }])
  look.file = { ...look.file, border: { of: JSON.stringify(look.bd ?? {}), xml } }
}

const DASHES: readonly (readonly [RegExp, string, string])[] = [
  [/double/, 'double', 'double'],
  [/dash-dot-dot/, 'dashDotDot', 'mediumDashDotDot'],
  [/dash-dot/, 'dashDot', 'mediumDashDot'],
  [/dashed/, 'dashed', 'mediumDashed'],
  [/dotted/, 'dotted', 'dotted'],
]

/** "0.06pt solid #000000" as the kind of a line. */
function kindOf(border: string): string {
  if (/none|hidden/.test(border)) return ''
  const width = pixels(/[\d.]+(?:cm|mm|in|pt|px)/.exec(border)?.[0]) ?? 1
  const dashes = DASHES.find(([sign]) => sign.test(border))
  if (dashes) return width > 1.5 ? dashes[2] : dashes[1]
  return width < 0.2 ? 'hair' : width <= 1.5 ? 'thin' : width <= 2.8 ? 'medium' : 'thick'
}

const SIDES = [
  ['t', 'top'],
  ['r', 'right'],
  ['b', 'bottom'],
  ['l', 'left'],
] as const

const ALIGNMENTS: Readonly<Record<string, CellStyle['al']>> = {
  center: 'center',
  end: 'right',
  right: 'right',
  start: 'left',
  left: 'left',
}

function setOrDrop<T extends object, K extends keyof T>(record: T, key: K, value: T[K] | undefined): void {
  if (value === undefined) delete record[key]
  else record[key] = value
}

function colorOf(value: string, usual: string): string | undefined {
  const color = safeColor(value)?.toLowerCase()
  return color === usual ? undefined : color
}

/** "0.06pt solid #000000" */
function lineOf(border: string): 1 | 2 | 3 | undefined {
  if (border === 'none') return undefined
  if (border.includes('double')) return 3
  return (pixels(/[\d.]+(?:cm|mm|in|pt|px)/.exec(border)?.[0]) ?? 1) > 1.5 ? 2 : 1
}

/** The sizes that a length may be told in, in px. */
const UNITS: Readonly<Record<string, number>> = {
  cm: 96 / 2.54,
  mm: 96 / 25.4,
  in: 96,
  pt: 4 / 3,
  px: 1,
}

export function pixels(length: string | undefined): number | undefined {
  const [, number, unit = 'px'] = /^\s*([\d.]+)(cm|mm|in|pt|px)?\s*$/.exec(length ?? '') ?? []
  const size = Number(number) * (UNITS[unit] ?? 1)
  return Number.isFinite(size) ? size : undefined
}
