// From one slide to the next: what moves, and between which two keyframes. Offsets are those of the displayed slide.
import type { SlideTransition } from '../../../deck/types'

const [SHORTEST, USUAL, BACK] = [80, 600, 250]
const EASING = 'cubic-bezier(.4, 0, .2, 1)'

/** Whether anything moves at all. */
export const moves = (transition: SlideTransition | undefined): transition is SlideTransition =>
  Boolean(transition) && transition?.t !== 'cut'

/** From where the new slide comes. */
const SIDES = { t: ['0px', '100%'], b: ['0px', '-100%'], l: ['100%', '0px'], r: ['-100%', '0px'] } as const
const away = { t: SIDES.b, b: SIDES.t, l: SIDES.r, r: SIDES.l } as const

/** A clip that is closed from the side opposite to where it opens. */
const CLOSED = { t: '100% 0 0 0', b: '0 0 100% 0', l: '0 100% 0 0', r: '0 0 0 100%' } as const

/**
 * Starts the movement between two boxes of the same size, of which the new one lies on top. The answers run until the
 * new slide is in place; nothing runs where nothing moves.
 */
export function startTransition(
  old: HTMLElement,
  fresh: HTMLElement,
  { t: kind, dir, dur = USUAL }: SlideTransition,
  back = false,
): Animation[] {
  const timing: KeyframeAnimationOptions = back
    ? { duration: BACK }
    : { duration: Math.max(SHORTEST, dur), easing: EASING, fill: 'forwards' }
  const side = dir && dir in SIDES ? (dir as keyof typeof SIDES) : 't'
  const comes = () => fresh.animate([{ translate: SIDES[side].join(' ') }, { translate: '0px 0px' }], timing)
  const goes = () => old.animate([{ translate: '0px 0px' }, { translate: away[side].join(' ') }], timing)
  const opens = (closed: string) =>
    fresh.animate([{ clipPath: `inset(${closed})` }, { clipPath: 'inset(0)' }], timing)

  switch (back ? 'fade' : kind) {
    case 'push':
      return [comes(), goes()]
    case 'cover':
      return [comes()]
    case 'uncover':
      old.style.zIndex = '1'
      return [goes()]
    case 'wipe':
      return [opens(CLOSED[side])]
    case 'split':
      return [opens(dir?.startsWith('v') ? '0 50%' : '50% 0')]
    case 'zoom':
      return [
        fresh.animate(
          [
            { scale: 0.6, opacity: 0 },
            { scale: 1, opacity: 1 },
          ],
          timing,
        ),
      ]
    default:
      return [fresh.animate([{ opacity: 0 }, { opacity: 1 }], timing)]
  }
}
