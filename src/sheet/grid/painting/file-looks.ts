// Looks that only files bring: lines with colours and dashes, turned and indented texts. They stand in the style in the
// file's own words and are worked out once for each style.
import { safeColor } from '../../../shell/safe/colours'
import type { CellStyle } from '../../../workbook/workbook'

export type Side = 't' | 'r' | 'b' | 'l'

export interface DrawnLine {
  /** Width and kind, as a style sheet has them. */
  kind: string
  color: string
}

type Lines = Readonly<Partial<Record<Side, DrawnLine>>>

const KINDS: Readonly<Record<number, string>> = { 1: '1px solid', 2: '2px solid', 3: '3px double' }
const BLACK = '#000'

/** The kinds of files; all others are thin and solid. */
const OF_FILES: Readonly<Record<string, string>> = {
  hair: '1px dotted',
  dotted: '1px dotted',
  dashed: '1px dashed',
  dashDot: '1px dashed',
  dashDotDot: '1px dashed',
  medium: '2px solid',
  thick: '3px solid',
  double: '3px double',
  mediumDashed: '2px dashed',
  mediumDashDot: '2px dashed',
  mediumDashDotDot: '2px dashed',
  slantDashDot: '2px dashed',
}
const SIDES: readonly (readonly [Side, string])[] = [
  ['t', 'top'],
  ['r', 'right'],
  ['b', 'bottom'],
  ['l', 'left'],
]

const known = new WeakMap<CellStyle, Lines>()

export function linesOf(style: CellStyle | undefined): Lines {
  if (!style?.bd) return {}
  let lines = known.get(style)
  if (!lines) {
    const { bd, file } = style
    // Once somebody has changed the lines, those of the file don't count.
    const xml = file?.border?.of === JSON.stringify(bd) ? file.border.xml : ''
    lines = Object.fromEntries(
      SIDES.flatMap(([side, name]) => (bd[side] ? [[side, lineOf(bd[side], name, xml)]] : [])),
    )
    known.set(style, lines)
  }
  return lines
}

function lineOf(width: number, side: string, xml: string): DrawnLine {
  const [, kind = '', content = ''] =
    new RegExp(`<${side} style="(\\w+)"[^>]*?(?:/>|>([\\s\\S]*?)</${side}>)`).exec(xml) ?? []
  const color = /\srgb="(?:[\da-f]{2})?([\da-f]{6})"/i.exec(content)?.[1]
  return {
    kind: OF_FILES[kind] ?? (kind ? '1px solid' : (KINDS[width] ?? '1px solid')),
    color: safeColor(color && `#${color}`) ?? BLACK,
  }
}

/** Degrees upwards, or "stacked" for letters below each other; undefined for plain texts. */
export function turnOf({ file }: CellStyle): number | 'stacked' | undefined {
  const turn = Number(file?.alignment?.textRotation)
  if (!turn) return undefined
  return turn === 255 ? 'stacked' : turn > 90 ? 90 - turn : turn
}

const STEP = 9

/** The px by which a text is indented. */
export const indentOf = ({ file }: CellStyle): number =>
  Math.min(Number(file?.alignment?.indent) || 0, 250) * STEP

/** What the element of a text says beside its cell. */
export function heldCss(style: CellStyle): string {
  const turn = turnOf(style)
  if (turn === undefined) {
    const indent = indentOf(style)
    return indent
      ? `box-sizing:border-box;padding-${style.al === 'right' ? 'right' : 'left'}:${indent}px;`
      : ''
  }
  if (turn === 'stacked') return 'writing-mode:vertical-rl;text-orientation:upright;'
  if (turn === -90) return 'writing-mode:vertical-rl;'
  if (turn === 90) return 'writing-mode:vertical-rl;rotate:180deg;'
  return `rotate:${-turn}deg;transform-origin:${turn > 0 ? 'left bottom' : 'left top'};`
}
