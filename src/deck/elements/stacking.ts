// What lies over what, groups, and taking elements away.
import type { SlideElement } from '../elements'
import { newGroupKey } from '../ids'
import type { DeckMaster, Slide } from '../types'
import { freeEnds } from './connectors'

type Holder = DeckMaster & Partial<Slide>
type Ids = ReadonlySet<string>

export type StackMove = 'front' | 'back' | 'fwd' | 'bwd'

/** Each block of chosen elements moves to an end, or past one neighbour. */
export function zOrder(holder: Holder, ids: Ids, move: StackMove): void {
  const { els } = holder
  const chosen = (el: SlideElement | undefined): boolean => Boolean(el && ids.has(el.id))
  if (move === 'front' || move === 'back') {
    const [moved, others] = [els.filter(chosen), els.filter(el => !chosen(el))]
    holder.els = move === 'front' ? [...others, ...moved] : [...moved, ...others]
  } else {
    const step = move === 'fwd' ? 1 : -1
    const order = move === 'fwd' ? [...els.keys()].reverse() : [...els.keys()]
    for (const at of order) {
      const [el, neighbour] = [els[at], els[at + step]]
      if (el && neighbour && chosen(el) && !chosen(neighbour)) [els[at], els[at + step]] = [neighbour, el]
    }
  }
  compactGroups(holder)
}

/** Members of a group stand together, where the topmost of them was. */
function compactGroups(holder: Holder): void {
  const { els } = holder
  const last = new Map(els.flatMap((el, at) => (el.g ? [[el.g, at] as const] : [])))
  holder.els = els.flatMap((el, at) => {
    if (!el.g) return [el]
    return last.get(el.g) === at ? els.filter(other => other.g === el.g) : []
  })
}

/** One group of all; groups among them dissolve into it, and their animations run on it. */
export function groupEls(holder: Holder, ids: Ids): void {
  const members = holder.els.filter(el => ids.has(el.id))
  const key = newGroupKey()
  const old = new Set(members.map(el => el.g))
  for (const animation of holder.anims ?? []) if (old.has(animation.el)) animation.el = key
  for (const el of members) el.g = key
  compactGroups(holder)
}

/** Dissolves every group that has one of these members. Its animations go to its lowest member. */
export function ungroupEls(holder: Holder, ids: Ids): void {
  const keys = new Set(holder.els.flatMap(el => (ids.has(el.id) && el.g ? [el.g] : [])))
  for (const animation of holder.anims ?? [])
    if (keys.has(animation.el))
      animation.el = holder.els.find(el => el.g === animation.el)?.id ?? animation.el
  for (const el of holder.els) if (el.g && keys.has(el.g)) delete el.g
}

/** Locks them all, or unlocks them when all are locked; the answer says which. */
export function toggleLock(els: readonly SlideElement[]): boolean {
  const lock = !els.every(el => el.lock)
  for (const el of els)
    if (lock) el.lock = true
    else delete el.lock
  return lock
}

/** Takes elements away. Connectors let go of them, and their animations end. */
export function removeEls(holder: Holder, ids: Ids): void {
  holder.els = holder.els.filter(el => !ids.has(el.id))
  freeEnds(holder)
  cleanAnims(holder)
}

/** Drops animations of what is no longer there. */
function cleanAnims(holder: Holder): void {
  const targets = new Set(holder.els.flatMap(el => [el.id, el.g]))
  const anims = holder.anims?.filter(animation => targets.has(animation.el))
  if (anims?.length) holder.anims = anims
  else delete holder.anims
}
