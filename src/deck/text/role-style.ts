// How text looks that nobody formatted: by the role of its element, under a theme.
import { contrast, readableOn } from '../../office/colors/contrast'
import type { SlideElement, TextSettings } from '../elements'
import type { DeckTheme, ThemeColors } from '../themes/types'
import type { TextParagraph } from './types'

export interface RoleStyle {
  font: string
  color: string
  /** In pt. */
  size: number
  align: NonNullable<TextParagraph['align']>
}

/** Sizes in pt where an element says none. */
export const DEF_SIZE = { title: 40, subtitle: 24, body: 24, text: 20, shape: 18, table: 16 } as const

const [LIGHT, DARK] = ['#ffffff', '#1f2937']

/** Text on a shape is made for the theme's accent. On a fill where it would vanish it gives way to another. */
function inkOn(fill: string | null | undefined, { onAccent, text }: ThemeColors): string {
  return fill && contrast(onAccent, fill) < 2 ? readableOn(fill, [text, LIGHT, DARK]) : onAccent
}

export function roleStyle(el: SlideElement, { fonts, colors }: DeckTheme): RoleStyle {
  const own: Pick<TextSettings, 'font' | 'color' | 'fs'> =
    el.type === 'text' || el.type === 'shape' || el.type === 'table' ? el : {}
  const role =
    el.type === 'text' ? (el.role ?? 'text') : el.type === 'shape' || el.type === 'table' ? el.type : 'text'
  const filled = el.type === 'shape' && Boolean(el.fill || el.grad || el.imgFill)
  const color =
    role === 'title'
      ? colors.title
      : role === 'subtitle'
        ? colors.muted
        : filled
          ? inkOn(el.fill, colors)
          : colors.text
  return {
    font: own.font ?? (role === 'title' ? fonts.title : fonts.body),
    color: own.color ?? color,
    size: own.fs ?? DEF_SIZE[role],
    align: role === 'shape' ? 'c' : 'l',
  }
}
