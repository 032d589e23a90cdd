// How elements come, go and stand out: the two keyframes of each effect, between which the browser moves by itself.
// Places are slide px. Only properties that nothing else uses are moved, so that a turned element stays turned.
import type { SlideAnimation } from '../../../deck/types'

export interface Effect {
  from: Keyframe
  to: Keyframe
  easing?: string
}

/** What an effect goes by: the box of the element, the size of the slide, and what the drawing has outside its box. */
export interface Surroundings {
  box: { x: number; y: number; w: number; h: number }
  slide: readonly [width: number, height: number]
  over: Sides
}

/** Top, right, bottom, left. */
export type Sides = readonly [number, number, number, number]

/** Keeps flying things out of sight until they move. */
const BEYOND = 10

type Entrance = (around: Surroundings, dir: SlideAnimation['dir']) => Effect

/** A clip that leaves the whole drawing visible. */
const open = ([top, right, bottom, left]: Sides): string =>
  `inset(${-top}px ${-right}px ${-bottom}px ${-left}px)`

const ENTRANCES: Readonly<Record<string, Entrance>> = {
  fade: () => ({ from: { opacity: 0 }, to: { opacity: 1 } }),
  fly({ box: { x, y, w, h }, slide: [width, height] }, dir = 'b') {
    const [dx, dy] = {
      t: [0, -(y + h) - BEYOND],
      r: [width - x + BEYOND, 0],
      b: [0, height - y + BEYOND],
      l: [-(x + w) - BEYOND, 0],
    }[dir]
    return {
      from: { translate: `${dx}px ${dy}px` },
      to: { translate: '0px 0px' },
      easing: 'cubic-bezier(.2, .7, .3, 1)',
    }
  },
  wipe({ over }, dir = 'b') {
    const [top, right, bottom, left] = over
    const [outside, inside] = [(px: number) => `${-px}px`, (px: number) => `calc(100% + ${px}px)`]
    // Closed down to the side from which it opens.
    const from = [outside(top), outside(right), outside(bottom), outside(left)]
    if (dir === 't') from[2] = inside(top)
    else if (dir === 'l') from[1] = inside(left)
    else if (dir === 'r') from[3] = inside(right)
    else from[0] = inside(bottom)
    return { from: { clipPath: `inset(${from.join(' ')})` }, to: { clipPath: open(over) } }
  },
  zoom: () => ({ from: { scale: 0.05, opacity: 0 }, to: { scale: 1, opacity: 1 } }),
  split: ({ over }) => ({
    from: { clipPath: `inset(${-over[0]}px 50% ${-over[2]}px 50%)` },
    to: { clipPath: open(over) },
  }),
}

export const GROWN = 1.5

/** Emphasis begins at the scale that the target has. */
const emphasis = ({ fx }: SlideAnimation, scale: number): Effect =>
  fx === 'spin'
    ? { from: { rotate: '0deg' }, to: { rotate: '360deg' } }
    : { from: { scale }, to: { scale: GROWN } }

/** None for what is there or gone at once. An exit is the entrance backwards; what nobody knows fades. */
export function effectOf(anim: SlideAnimation, around: Surroundings, scale = 1): Effect | undefined {
  if (anim.cls === 'emph') return emphasis(anim, scale)
  if (anim.fx === 'appear') return undefined
  const entrance = Object.hasOwn(ENTRANCES, anim.fx) ? ENTRANCES[anim.fx] : ENTRANCES.fade
  const effect = entrance?.(around, anim.dir)
  if (!effect || anim.cls === 'in') return effect
  return { ...effect, from: effect.to, to: effect.from }
}
