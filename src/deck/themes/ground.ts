// What colour lies under a place of a slide, so that what stands there can be read.
import { mixColors } from '../../office/colors/contrast'
import type { Gradient } from '../elements'
import type { DeckTheme, Decoration } from './types'

/** The colour at a point, given in fractions of the slide. A slide's own background takes the theme's place. */
export function groundAt(theme: DeckTheme, x: number, y: number, own?: string | Gradient | null): string {
  const background = typeof own === 'string' ? { c1: own } : (own ?? theme.bg)
  const under = gradientAt(background, x, y)
  return theme.deco
    .filter(deco => covers(deco, x, y))
    .reduce((below, { fill, a = 1 }) => mixColors(below, fill, a), under)
}

/** Under most of the slide. */
export function groundOf({ bg }: DeckTheme, own?: string | Gradient | null): string {
  const { c1, c2 } = typeof own === 'string' ? { c1: own } : (own ?? bg)
  return c2 ? mixColors(c1, c2, 0.5) : c1
}

function gradientAt({ c1, c2, ang = 90 }: Gradient, x: number, y: number): string {
  if (!c2) return c1
  const angle = (ang * Math.PI) / 180
  const along = 0.5 + (x - 0.5) * Math.cos(angle) + (y - 0.5) * Math.sin(angle)
  return mixColors(c1, c2, Math.min(1, Math.max(0, along)))
}

function covers({ s, x, y, w, h }: Decoration, atX: number, atY: number): boolean {
  const [across, down] = [(atX - x) / w, (atY - y) / h]
  if (s === 'ellipse') return Math.hypot(across - 0.5, down - 0.5) <= 0.5
  return across >= 0 && across <= 1 && down >= 0 && down <= 1
}
