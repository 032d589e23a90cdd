// Where tabs lead. A deck's lead from inch to inch behind the stops that are set; slides of other sizes and texts with a step of
// their own say their stops one by one.
import type { TextParagraph } from '../deck/text/types'

const INCH = 96
/** In px, from the edge of the text: wider than most slides. */
const FURTHEST = 1500
/** Files hold no more of them in a paragraph. */
const MOST = 32

const tenth = (length: number): number => Math.round(length * 10) / 10

/** All in px of the deck's slides. Steps count from the stops that are set, and from the edge at which the lines begin, on. */
export function tabStops(set: readonly number[], step: number, edge = 0): Pick<TextParagraph, 'tabs'> {
  const tabs = set.map(tenth)
  const last = Math.max(set.at(-1) ?? 0, edge)
  if (step >= 8 && Math.abs(step - INCH) >= 1)
    for (let next = step; next < FURTHEST; next += step) if (next > last) tabs.push(tenth(next))
  return tabs.length ? { tabs: tabs.slice(0, MOST) } : {}
}
