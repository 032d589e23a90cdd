// How one cell looks: its style, what conditional formats add, and the borders it shares with its neighbours,
// as classes and declarations. Values from files reach the markup only as checked colours, fonts and numbers.
import { safeColor } from '../../../shell/safe/colours'
import { fontStack } from '../../../shell/ui/fonts'
import type { RuleLook } from '../../../workbook/tool-records'
import type { CellRecord, CellStyle } from '../../../workbook/workbook'
import { type DrawnLine, linesOf } from './file-looks'
import { iconUrl } from './rule-icons'

const RED = '#c00000'

/** The records beside a cell, or beside the merge that it anchors. */
export interface Neighbours {
  below?: CellRecord
  right?: CellRecord
  /** Of a merge, the cells that have its lower and its right line. */
  lowest?: CellRecord
  rightmost?: CellRecord
  /** No neighbour draws the upper or the left line: at the edge of the sheet, beside a merge or a hidden row. */
  topFree: boolean
  leftFree: boolean
}

export interface Shown {
  cls: string
  color?: string | null
  negative?: boolean
}

/** Text colour, font, alignment and fill of a cell, each declaration ending in ";". */
export function textCss(style: CellStyle, rule: RuleLook | null, { cls, color, negative }: Shown): string {
  const bold = rule?.b ?? style.b
  const italic = rule?.i ?? style.i
  const lines = [(rule?.u ?? style.u) && 'underline', (rule?.st ?? style.st) && 'line-through'].filter(
    Boolean,
  )
  const warning = cls === 'err' || (negative && style.fmt === 'currency' && !style.nf) ? RED : undefined
  const ink = safeColor(rule?.fc) ?? safeColor(color) ?? safeColor(style.fc) ?? warning
  let css = ''
  if (bold) css += 'font-weight:700;'
  if (italic) css += 'font-style:italic;'
  if (lines.length) css += `text-decoration:${lines.join(' ')};`
  if (ink) css += `color:${ink};`
  css += fillCss(style, rule)
  const size = Number(style.fs)
  if (size > 0) css += `font-size:${Math.min(size, 409)}pt;`
  const font = style.ff && fontStack(style.ff)
  if (font) css += `font-family:${font};`
  if (style.al) css += `text-align:${alignments[style.al] ?? 'left'};`
  return css
}

const alignments: Readonly<Record<string, string>> = { left: 'left', center: 'center', right: 'right' }

export const fillOf = (style: CellStyle, rule: RuleLook | null): string | undefined =>
  safeColor(rule?.bg) ?? safeColor(style.bg)

/** The fill alone: all that an empty cell shows of its style. */
export function fillCss(style: CellStyle, rule: RuleLook | null): string {
  const fill = fillOf(style, rule)
  if (!rule?.bar && !rule?.icon) return fill ? `background:${fill};` : ''
  const layers: string[] = []
  const picture = rule.icon && iconUrl(rule.icon.set, rule.icon.index)
  if (picture) layers.push(`url("${picture}") 3px center/14px no-repeat`)
  if (rule.bar) {
    const bar = safeColor(rule.bar.color, '#638ec6')
    const end = `${Math.min(100, Math.max(0, rule.bar.pct)).toFixed(1)}%`
    layers.push(`linear-gradient(90deg,${bar}aa 0%,${bar}33 ${end},${fill ?? 'transparent'} ${end})`)
  } else if (fill) layers.push(`linear-gradient(${fill},${fill})`)
  return layers.length > 0 ? `background:${layers.join(',')};` : ''
}

const lineCss = (side: string, { kind, color }: DrawnLine) => `border-${side}:${kind} ${color};`

/**
 * The borders that a cell draws. Its right and lower edges are its own lines or those of the neighbour there;
 * an upper or left line that no neighbour draws is drawn inside the cell. A fill hides the grid's lines.
 */
export function borderCss(style: CellStyle, fill: string | undefined, around: Neighbours): string {
  const own = linesOf(style)
  const below = linesOf(around.lowest?.s ?? style).b ?? linesOf(around.below?.s).t
  const right = linesOf(around.rightmost?.s ?? style).r ?? linesOf(around.right?.s).l
  let css = ''
  if (below) css += lineCss('bottom', below)
  else if (fill) css += `border-bottom-color:${fill};`
  if (right) css += lineCss('right', right)
  else if (fill) css += `border-right-color:${fill};`
  const inner = []
  if (own.t && around.topFree) inner.push(`inset 0 1px 0 ${own.t.color}`)
  if (own.l && around.leftFree) inner.push(`inset 1px 0 0 ${own.l.color}`)
  return inner.length ? `${css}box-shadow:${inner.join(',')};` : css
}
