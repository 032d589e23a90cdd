// Changes of a slide's animations. They name what they move by an element's id, or by the key of a whole group.
import type { SlideElement } from '../../../deck/elements'
import { units } from '../../../deck/elements/boxes'
import type { Slide, SlideAnimation } from '../../../deck/types'

export type Effect = Pick<SlideAnimation, 'cls' | 'fx'>
type Animated = Pick<Slide, 'els' | 'anims'>

/** These come from a side. */
export const needsDir = ({ fx }: Pick<SlideAnimation, 'fx'>): boolean => fx === 'fly' || fx === 'wipe'

/** What the effects of a selection move: a group that is selected whole, or single elements. */
export const targetsOf = (els: readonly SlideElement[]): string[] =>
  units(els).flatMap(unit => (unit.length > 1 && unit[0]?.g ? [unit[0].g] : unit.map(el => el.id)))

/**
 * Gives each target the effect. What was chosen for it before changes, as does its animation of the same kind; else it
 * gets another one. The answers are what was touched.
 */
export function addEffect(
  slide: Animated,
  targets: readonly string[],
  effect: Effect,
  chosen?: SlideAnimation,
): SlideAnimation[] {
  const anims = (slide.anims ??= [])
  return targets.map(target => {
    const known =
      chosen?.el === target && chosen.cls !== 'play' && anims.includes(chosen)
        ? chosen
        : anims.find(({ el, cls }) => el === target && cls === effect.cls)
    const anim = known ?? newAnimation(slide, target, effect)
    if (!known) anims.push(anim)
    // Offered effects know more than what is stored.
    Object.assign(anim, { cls: effect.cls, fx: effect.fx })
    if (needsDir(anim)) anim.dir ??= 'b'
    else delete anim.dir
    return anim
  })
}

function newAnimation({ els }: Animated, target: string, { cls, fx }: Effect): SlideAnimation {
  const el = els.find(({ id }) => id === target)
  const several = el?.type === 'text' && el.paras.length > 1
  return { el: target, cls, fx, start: 'click', ...(several && cls !== 'emph' && { para: true }) }
}

export function removeAnimations(slide: Animated, gone: readonly SlideAnimation[]): void {
  const left = (slide.anims ?? []).filter(anim => !gone.includes(anim))
  if (left.length > 0) slide.anims = left
  else delete slide.anims
}

/** Swaps an animation with its neighbour; false at the ends. */
export function moveAnimation({ anims = [] }: Animated, anim: SlideAnimation, way: 1 | -1): boolean {
  const from = anims.indexOf(anim)
  const other = anims[from + way]
  if (from < 0 || !other) return false
  anims[from] = other
  anims[from + way] = anim
  return true
}

/** The press at which each animation plays, counted from 1; 0 for those that play by themselves at first. */
export function pressNumbers(anims: readonly SlideAnimation[]): number[] {
  let press = 0
  return anims.map(({ start = 'click' }) => (start === 'click' ? ++press : press))
}
