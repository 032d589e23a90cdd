// Lines are glued to shapes by numbers; once a slide is read, these become the ids of its elements.
import type { Joint, SlideElement } from '../../../../deck/elements'
import type { End, Page } from '../page'

const SIDES = ['t', 'l', 'b', 'r'] as const

export function joinLines(els: readonly SlideElement[], { ends, ids }: Page): void {
  const byId = new Map(els.map(el => [el.id, el]))
  const joint = (end: End | undefined): Joint | undefined => {
    const target = end && byId.get(ids.get(end.shape) ?? '')
    if (!target) return undefined
    const isRound = target.type === 'shape' && /^(?:ellipse|flowChartConnector)$/.test(target.shape ?? '')
    return { id: target.id, side: SIDES[isRound ? end.site / 2 : end.site] ?? 'auto' }
  }
  for (const [line, { from, to }] of ends) {
    const [start, end] = [joint(from), joint(to)]
    if (start) line.from = start
    if (end) line.to = end
  }
}
