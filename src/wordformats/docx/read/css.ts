// Formatting records as CSS declarations. Runs and blocks carry only what differs from what they stand in.

import { safeColor } from '../../../shell/safe/colours'
import { fontStack } from '../../../shell/ui/fonts'
import { LINK_COLOR, SINGLE_LINE } from '../markup'
import type { ParaProps, RunProps } from './parts/properties'

/** A number in its shortest form, without the noise of binary fractions. */
export const short = (value: number): string => String(Math.round(value * 1000) / 1000)
export const pt = (value: number): string => `${short(value)}pt`
export const px = (value: number): string => `${Math.round(value)}px`

/** Letters in relief are white and seen by their edges; flat ones need a colour. */
const textColor = ({ color, emboss, imprint }: RunProps): string => {
  const own = safeColor(color, '#000000')
  return (emboss || imprint) && /^#fff(fff)?$/i.test(own) ? '#808080' : own
}

const decoration = ({ u, strike, dstrike }: RunProps): string =>
  [u && 'underline', (strike || dstrike) && 'line-through'].filter(Boolean).join(' ')

const background = ({ hl, shd }: RunProps): string | undefined => hl ?? shd ?? undefined

export const familyOf = (font: string): string => fontStack(font) || fontStack('Calibri')

/**
 * What a run has that its surroundings don't, and the other way round. Lines under and through text always
 * belong to the runs: in a block that had them no run could do without.
 */
export function runCss(run: RunProps, base: RunProps): string[] {
  const css: string[] = []
  const differs = (read: (props: RunProps) => unknown): boolean => read(run) !== read(base)
  if (differs(({ b }) => !!b)) css.push(`font-weight:${run.b ? 'bold' : 'normal'}`)
  if (differs(({ i }) => !!i)) css.push(`font-style:${run.i ? 'italic' : 'normal'}`)
  if (decoration(run)) css.push(`text-decoration:${decoration(run)}`)
  if (differs(textColor)) css.push(`color:${textColor(run)}`)
  if (run.sz && differs(({ sz }) => sz)) css.push(`font-size:${pt(run.sz)}`)
  if (run.font && differs(({ font }) => font)) css.push(`font-family:${familyOf(run.font)}`)
  const ground = background(run)
  if (ground && differs(background)) css.push(`background-color:${ground}`)
  if (differs(({ caps }) => !!caps)) css.push(`text-transform:${run.caps ? 'uppercase' : 'none'}`)
  if (differs(({ smallCaps }) => !!smallCaps))
    css.push(`font-variant:${run.smallCaps ? 'small-caps' : 'normal'}`)
  if (differs(({ spacing }) => spacing || 0)) css.push(`letter-spacing:${pt(run.spacing ?? 0)}`)
  return css
}

/** What a link shows other than the page's own look of links: many look like the text around them. */
export function linkCss(run: RunProps): string[] {
  const color = textColor(run).toLowerCase()
  return [...(color === LINK_COLOR ? [] : [`color:${color}`]), ...(run.u ? [] : ['text-decoration:none'])]
}

/** The same for a block, against the look of the page. */
export const blockCss = (run: RunProps, page: RunProps): string[] =>
  runCss({ ...run, u: false, strike: false, dstrike: false }, page)

/** Headings don't take the look that the editor gives to its own: they always say theirs. */
export function headingCss(run: RunProps, { font, sz = 12 }: RunProps): string[] {
  const css = [
    `font-size:${pt(run.sz ?? sz)}`,
    `color:${textColor(run)}`,
    `font-weight:${run.b ? 'bold' : 'normal'}`,
    `font-style:${run.i ? 'italic' : 'normal'}`,
  ]
  if (run.font && run.font !== font) css.push(`font-family:${familyOf(run.font)}`)
  if (run.caps) css.push('text-transform:uppercase')
  if (run.smallCaps) css.push('font-variant:small-caps')
  if (run.spacing) css.push(`letter-spacing:${pt(run.spacing)}`)
  return css
}

/** The same for the number before a block. */
export function numberCss(number: RunProps, text: RunProps): string[] {
  const css: string[] = []
  if (!!number.b !== !!text.b) css.push(`--number-weight:${number.b ? 'bold' : 'normal'}`)
  if (!!number.i !== !!text.i) css.push(`--number-style:${number.i ? 'italic' : 'normal'}`)
  if (textColor(number) !== textColor(text)) css.push(`--number-color:${textColor(number)}`)
  if (number.sz && number.sz !== text.sz) css.push(`--number-size:${pt(number.sz)}`)
  return css
}

const ALIGNMENTS = new Map([
  ['both', 'justify'],
  ['distribute', 'justify'],
  ['center', 'center'],
  ['right', 'right'],
  ['end', 'right'],
])

function lineHeight(line: number, rule: string | undefined, size: number): string {
  if (rule === undefined || rule === 'auto') return short((line / 240) * SINGLE_LINE)
  // At least so much: text that needs more gets more.
  const isEnough = rule !== 'atLeast' || line / 20 >= size * SINGLE_LINE
  return isEnough ? pt(line / 20) : short(SINGLE_LINE)
}

/** Lines beside a paragraph stand outside of its indents. */
function roomBeside({ bdr, room }: ParaProps, side: 'left' | 'right'): number {
  const border = bdr?.[side]
  return border && border !== 'none' ? (room?.[side] || 1) + Number.parseFloat(border) : 0
}

/** `size` is that of the largest text, in points. */
export function paraCss(para: ParaProps, size: number, inList = false): string[] {
  const css: string[] = []
  const align = ALIGNMENTS.get(para.jc ?? '')
  if (align) css.push(`text-align:${align}`)
  const before = inList && para.autoBefore ? 0 : para.before
  const after = inList && para.autoAfter ? 0 : para.after
  css.push(`margin-top:${pt(before ?? 0)}`, `margin-bottom:${pt(after ?? 0)}`)
  if (para.line) {
    css.push(`line-height:${lineHeight(para.line, para.lineRule, size)}`)
  }
  const left = (para.left ?? 0) - roomBeside(para, 'left')
  const right = (para.right ?? 0) - roomBeside(para, 'right')
  if (left) css.push(`margin-left:${pt(left)}`)
  if (para.first) css.push(`text-indent:${pt(para.first)}`)
  if (right) css.push(`margin-right:${pt(right)}`)
  if (para.shd) css.push(`background-color:${para.shd}`)
  for (const side of ['top', 'right', 'bottom', 'left'] as const) {
    const border = para.bdr?.[side]
    if (border && border !== 'none')
      css.push(`border-${side}:${border}`, `padding-${side}:${para.room?.[side] || 1}pt`)
  }
  return css
}

/** Positions count from the edge of the text; stops at the edge or outside of it are never reached. */
export const tabStops = (tabs: ParaProps['tabs'] = []): string | undefined =>
  tabs
    .filter(({ pos }) => pos > 0)
    .map(({ pos, al, lead }) => [short(pos), al, ...(lead && lead !== 'none' ? [lead] : [])].join(':'))
    .join(';') || undefined
