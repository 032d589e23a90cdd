// How a slide of the source comes in, after the user changed something about it.
import type { SlideTransition } from '../../../../deck/types'
import { attr, kids } from '../../../../office/xml'
import { transitionXml } from '../motion/transitions'
import { fragment } from './fragment'

const TIMES = ['spd', 'advClick', 'advTm']

/**
 * The file's own element with the user's changes: effects that the deck doesn't know stay with other times, sounds with other
 * effects.
 */
export function transitionOf(
  old: Element | undefined,
  before: SlideTransition | undefined,
  now: SlideTransition | undefined,
  scale: number,
): Element[] {
  const [ours] = fragment(transitionXml(now), scale)
  if (!ours || !now) return []
  const forms = old
    ? [old, ...old.getElementsByTagName('*')].filter(({ localName }) => localName === 'transition')
    : []
  const [written] = fragment(transitionXml(before), scale)
  if (old && written && before?.t === now.t && before.dir === now.dir) {
    for (const form of forms) {
      for (const name of TIMES) {
        const value = attr(ours, name)
        if (value === attr(written, name)) continue
        if (value === undefined) form.removeAttribute(name)
        else form.setAttribute(name, value)
      }
      const exact = [...form.attributes].find(({ localName }) => localName === 'dur')
      if (exact && now.dur !== before.dur) exact.value = String(now.dur ?? 600)
    }
    return [old]
  }
  const sound = forms.flatMap(form => kids(form, 'p:sndAc'))[0]
  if (sound) ours.append(sound)
  return [ours]
}
