// Changes of a slide's transition.
import type { Slide, SlideTransition, TransitionKind } from '../../../deck/types'

export type TransitionDir = NonNullable<SlideTransition['dir']>

const SIDES = ['t', 'b', 'l', 'r'] as const

/** The directions that a kind knows; the others have none. */
export const TRANSITION_DIRS: Readonly<Partial<Record<TransitionKind, readonly TransitionDir[]>>> = {
  push: SIDES,
  wipe: SIDES,
  cover: SIDES,
  uncover: SIDES,
  split: ['hout', 'hin', 'vout', 'vin'],
  zoom: ['in', 'out'],
}

export const USUAL_TIME = 700

type Changed = Pick<Slide, 'tr'>

/** Another kind keeps the times, and the direction that it knows as well. */
export function setKind(slide: Changed, kind: TransitionKind | 'none'): void {
  if (kind === 'none') {
    delete slide.tr
    return
  }
  slide.tr = { dur: USUAL_TIME, ...slide.tr, t: kind }
  if (slide.tr.dir && !TRANSITION_DIRS[kind]?.includes(slide.tr.dir)) delete slide.tr.dir
}

export function setDuration({ tr }: Changed, ms: number): void {
  if (tr) tr.dur = Math.min(10_000, Math.max(100, ms))
}

/** The slide goes on by itself after so long; undefined waits for a press. A slide without a transition gets a cut. */
export function setAfter(slide: Changed, ms: number | undefined): void {
  if (ms === undefined) delete slide.tr?.after
  else slide.tr = { ...(slide.tr ?? { t: 'cut', dur: 300 }), after: ms }
}

/** Every slide comes in as this one. */
export function applyToAll(slides: readonly Changed[], { tr }: Changed): void {
  for (const slide of slides) {
    if (tr) slide.tr = structuredClone(tr)
    else delete slide.tr
  }
}
