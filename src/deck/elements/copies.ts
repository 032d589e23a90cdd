// Copies of elements and slides. Whatever points to something inside a copy points to the copied thing.
import { isLine, type SlideElement } from '../elements'
import { newGroupKey, uid } from '../ids'
import type { Slide } from '../types'

/** Old ids and group keys with their new ones. */
type Renamed = ReadonlyMap<string, string>

/** Gives the elements ids and group keys of their own. */
function rename(els: readonly SlideElement[]): Renamed {
  const names = new Map<string, string>()
  for (const el of els) {
    names.set(el.id, uid())
    if (el.g && !names.has(el.g)) names.set(el.g, newGroupKey())
  }
  for (const el of els) {
    el.id = names.get(el.id) ?? el.id
    if (el.g) el.g = names.get(el.g)
  }
  for (const line of els.filter(isLine))
    for (const joint of [line.from, line.to]) if (joint) joint.id = names.get(joint.id) ?? joint.id
  return names
}

/** Copies, moved right and down by the offset. They aren't locked. */
export function cloneEls(els: readonly SlideElement[], offset = 0): SlideElement[] {
  const copies = structuredClone([...els])
  rename(copies)
  for (const copy of copies) {
    copy.x += offset
    copy.y += offset
    delete copy.lock
  }
  return copies
}

/** A copy begins no section. Its pictures are those of the source. */
export function cloneSlide(source: Slide): Slide {
  const { section: _, ...copy } = structuredClone(source)
  const names = rename(copy.els)
  for (const animation of copy.anims ?? []) animation.el = names.get(animation.el) ?? animation.el
  return { ...copy, id: uid() }
}
