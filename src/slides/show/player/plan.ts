// What happens on a slide at which press: its stored animations as groups, one for each press, and what is not yet
// there when the slide comes on.
import type { SlideElement } from '../../../deck/elements'
import type { TextParagraph } from '../../../deck/text/types'
import type { AnimationStart, Slide, SlideAnimation } from '../../../deck/types'

/** One movement: of an element, of a group, or of a single paragraph. */
export interface Move extends SlideAnimation {
  /** Which paragraph of the element. */
  p?: number
}

/** What one press plays: moves that start together, then those that follow when they have ended, and so on. */
export type Step = readonly (readonly Move[])[]

export interface Plan {
  /** Plays by itself when the slide is there. */
  auto?: Step
  /** One for each press. */
  clicks: readonly Step[]
}

type Animated = Pick<Slide, 'els' | 'anims'>

/** The animations in their order, those by paragraph taken apart. */
export const movesOf = ({ els, anims = [] }: Animated): Move[] =>
  anims.flatMap((anim): Move[] => {
    const { para } = anim
    const written = para ? writtenParagraphs(els.find(({ id }) => id === anim.el)) : []
    const later: AnimationStart = para === true || !para ? 'click' : para
    return written.length === 0
      ? [anim]
      : written.map((p, at) => (at === 0 ? { ...anim, p } : { ...anim, p, start: later, delay: 0 }))
  })

function writtenParagraphs(el: SlideElement | undefined): number[] {
  const paras: readonly TextParagraph[] = (el && 'paras' in el && el.paras) || []
  return paras.flatMap(({ runs }, at) => (runs.some(({ t }) => t.trim()) ? [at] : []))
}

export function planOf(slide: Animated): Plan {
  const steps: Move[][][] = []
  let auto = false
  for (const [at, move] of movesOf(slide).entries()) {
    const { start = 'click' } = move
    const step = steps.at(-1)
    if (!step || start === 'click') {
      steps.push([[move]])
      auto ||= at === 0 && start !== 'click'
    } else if (start === 'after') step.push([move])
    else step.at(-1)?.push(move)
  }
  const [first, ...others] = steps
  return auto && first ? { auto: first, clicks: others } : { clicks: steps }
}

/** What stays away until it enters: whatever is animated first by an entrance. */
export function awaited(slide: Animated): Move[] {
  const seen = new Set<string>()
  return movesOf(slide).filter(({ el, p, cls }) => {
    const key = p === undefined ? el : `${el}/${p}`
    if (seen.has(el) || seen.has(key)) return false
    seen.add(key)
    return cls === 'in'
  })
}
