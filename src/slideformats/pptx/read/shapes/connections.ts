// Lines are glued to shapes by numbers; once a slide is read, these become the ids of its elements.
import type { Joint, SlideElement } from '../../../../deck/elements'
import { sideAt } from '../../sites'
import type { End, Page } from '../page'

export function joinLines(els: readonly SlideElement[], { ends, ids }: Page): void {
  const byId = new Map(els.map(el => [el.id, el]))
  const joint = (end: End | undefined): Joint | undefined => {
    const target = end && byId.get(ids.get(end.shape) ?? '')
    if (!target) return undefined
    return { id: target.id, side: sideAt(target, end.site) }
  }
  for (const [line, { from, to }] of ends) {
    const [start, end] = [joint(from), joint(to)]
    if (start) line.from = start
    if (end) line.to = end
  }
}
