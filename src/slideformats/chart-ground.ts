// The deck's charts have no ground of their own: where a file's has another colour than the slide, a shape gives it.
import type { ChartElement, SlideElement } from '../deck/elements'
import { newGroupKey, uid } from '../deck/ids'
import { SLIDE_HEIGHT } from '../deck/size'

/** `behind` is the colour of the slide; undefined for pictures and gradients. */
export function onGround(
  fill: string | undefined,
  chart: ChartElement,
  behind: string | undefined,
): SlideElement[] {
  if (!fill || fill === behind) return [chart]
  const { x, y, w, h, g = newGroupKey(), origin } = chart
  chart.g = g
  return [{ id: uid(), type: 'shape', shape: 'rect', x, y, w, h, g, fill, va: 'm', paras: [], origin }, chart]
}

/** What lies under a slide's own elements hides its background. */
export const isCovered = (under: readonly SlideElement[]): boolean =>
  under.some(({ w, h }) => w * h > (SLIDE_HEIGHT * SLIDE_HEIGHT) / 2)
