// The colours of charts under a theme: its own first, then others that can be told from them and from the slide.
import { colorDistance, contrast, liftedFrom, readableOn } from '../../office/colors/contrast'
import { groundOf } from './ground'
import type { DeckTheme } from './types'

const FURTHER = [
  '#0f766e',
  '#be123c',
  '#7c3aed',
  '#65a30d',
  '#0891b2',
  '#a16207',
  '#2563eb',
  '#db2777',
  '#475569',
  '#ea580c',
  '#0d9488',
  '#ca8a04',
]
const LENGTH = 8
const TOLD_APART = 0.1

/** How a chart looks that nobody formatted, on its own ground or on that of the slides. */
export function chartLook(theme: DeckTheme, fill?: string | null) {
  const { text } = theme.colors
  const ground = fill ?? groundOf(theme)
  const isLost = fill && contrast(text, fill) < 3
  return {
    palette: palette(theme),
    font: theme.fonts.body,
    color: isLost ? readableOn(fill, [text, '#ffffff', '#1f2937']) : text,
    ground,
  }
}

export function palette(theme: DeckTheme): string[] {
  const { scheme, colors } = theme
  if (scheme?.accent1) {
    const { accent1, accent2, accent3, accent4, accent5, accent6 } = scheme
    return [accent1, accent2, accent3, accent4, accent5, accent6].filter(color => color !== undefined)
  }
  const ground = groundOf(theme)
  const candidates = [
    ...[colors.accent, colors.accent2].map(color => liftedFrom(ground, color, 2)),
    ...FURTHER.map(color => liftedFrom(ground, color)),
  ]
  const chosen: string[] = []
  for (const color of candidates)
    if (chosen.length < LENGTH && chosen.every(other => colorDistance(color, other) >= TOLD_APART))
      chosen.push(color)
  return chosen
}
