// The line at the foot of slides: date, text, number. It is made anew for each drawing and each file, and never
// stored in a slide.
import { readableOn } from '../office/colors/contrast'
import type { TextElement } from './elements'
import { dims } from './size'
import type { TextParagraph, TextRun } from './text/types'
import { groundAt } from './themes/ground'
import { themeOf } from './themes/theme-of'
import type { Deck, Slide } from './types'

export interface FooterElement extends TextElement {
  /** The name of its shape in a file, by which the suite knows it again. */
  name: string
}

/** The boxes of one slide; none where the deck or the slide has no footer. */
export function footerEls(deck: Deck, index: number, today = new Date()): FooterElement[] {
  const { footer } = deck
  const slide = deck.slides[index]
  if (!footer || !slide || (footer.skipTitle && slide.layout === 'title')) return []
  const [width, height] = dims(deck)
  const y = height - 48

  const box = (
    id: string,
    name: string,
    x: number,
    w: number,
    align: TextParagraph['align'],
    run: TextRun,
  ) => ({
    id: `ftr-${id}${index}`,
    name: `Kelvara:${name}`,
    type: 'text' as const,
    x: Math.round(x * width),
    y,
    w: Math.round(w * width),
    h: 36,
    va: 'm' as const,
    fs: footer.fs ?? 12,
    color: footerColor(
      deck,
      slide,
      { l: x, c: x + w / 2, r: x + w }[align as 'l' | 'c' | 'r'],
      (y + 18) / height,
    ),
    paras: [{ runs: [run], align }],
  })

  const { date, text, num } = footer
  return [
    ...(date ? [box('d', 'sana', 0.05, 0.26, 'l', { t: date === 'auto' ? dayText(today) : date })] : []),
    ...(text ? [box('t', 'yozuv', 0.33, 0.34, 'c', { t: text })] : []),
    ...(num ? [box('n', 'raqam', 0.74, 0.21, 'r', { t: String(index + 1), fld: 'num' })] : []),
  ]
}

/** Quiet where it can be, but readable also on a band of colour. */
function footerColor(deck: Deck, slide: Slide, x: number, y: number): string {
  const theme = themeOf(deck)
  const { muted, text, onAccent, title } = theme.colors
  return readableOn(groundAt(theme, x, y, slide.bg), [muted, text, onAccent, title, '#ffffff', '#000000'])
}

export const dayText = (day: Date): string =>
  [day.getDate(), day.getMonth() + 1, day.getFullYear()].map(part => String(part).padStart(2, '0')).join('.')
