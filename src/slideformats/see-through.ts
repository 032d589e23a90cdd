// Fills that let something through: colours with an opacity in their last two digits, gradients that fade out.

import type { Fill, Gradient } from '../deck/elements'
import { paintColor } from '../shell/safe/colours'

/** From 0 to 1, whatever a colour says already. */
export const withOpacity = (color: string, opacity = 1): string =>
  paintColor(
    color.slice(0, 7) +
      Math.round(255 * opacity)
        .toString(16)
        .padStart(2, '0'),
  ) ?? color

export const opacityOf = (color: string): number =>
  color.length > 7 ? Math.round(Number.parseInt(color.slice(7), 16) / 2.55) / 100 : 1

const colorsOf = ({ c1, c2 = c1, stops }: Gradient): string[] => stops?.map(([, color]) => color) ?? [c1, c2]

/** A gradient as a fill. The opacity that all its colours share is that of the fill, which the user can set. */
export function gradientFill(grad: Gradient): Fill {
  const fill = withOpacity(grad.c1)
  const [fa = 1, ...others] = colorsOf(grad).map(opacityOf)
  if (others.some(each => each !== fa)) return { fill, grad }
  return { fill, grad: opaque(grad), ...(fa < 1 && { fa }) }
}

/** The gradient without its opacities. */
export const opaque = ({ c1, c2, stops, ...way }: Gradient): Gradient => ({
  c1: withOpacity(c1),
  ...(c2 && { c2: withOpacity(c2) }),
  ...way,
  ...(stops && { stops: stops.map(([at, color]) => [at, withOpacity(color)]) }),
})

/** How much a fill hides of what lies under it, on the whole. */
export function coverOf({ grad, fa = 1 }: Fill): number {
  const all = grad ? colorsOf(grad).map(opacityOf) : [1]
  return (fa * all.reduce((sum, each) => sum + each, 0)) / all.length
}
