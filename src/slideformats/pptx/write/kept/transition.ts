// How a slide of the source comes in, after the user changed something about it.
import type { SlideTransition } from '../../../../deck/types'
import { attr, kids } from '../../../../office/xml'
import { transitionXml } from '../motion/transitions'
import { fragment, type Scale } from './fragment'

/** An effect may stand there in several forms, for older and newer programs. */
const formsIn = (element: Element | undefined): Element[] =>
  element
    ? [element, ...element.getElementsByTagName('*')].filter(({ localName }) => localName === 'transition')
    : []
const exactOf = (form: Element): Attr | undefined =>
  [...form.attributes].find(({ localName }) => localName === 'dur')

const TIMES = ['spd', 'advClick', 'advTm']

/**
 * The file's own element with the user's changes: effects that the deck doesn't know stay with other times, sounds with other
 * effects.
 */
export function transitionOf(
  old: Element | undefined,
  before: SlideTransition | undefined,
  now: SlideTransition | undefined,
  scale: Scale,
): Element[] {
  const [ours] = fragment(transitionXml(now), scale)
  if (!ours || !now) return []
  const [forms, ownForms] = [formsIn(old), formsIn(ours)]
  const [written] = fragment(transitionXml(before), scale)
  if (old && written && before?.t === now.t && before.dir === now.dir) {
    for (const form of forms) {
      for (const name of TIMES) {
        const value = attr(ownForms[0], name)
        if (value === attr(formsIn(written)[0], name)) continue
        if (value === undefined) form.removeAttribute(name)
        else form.setAttribute(name, value)
      }
      const exact = exactOf(form)
      if (exact && now.dur !== before.dur) exact.value = String(now.dur ?? 600)
    }
    const [effect] = forms
    if (now.dur === before.dur || !ownForms.some(exactOf) || forms.some(exactOf) || !effect) return [old]
    // The file's form has no room for an exact time.
    for (const form of ownForms) form.replaceChildren(...kids(effect).map(each => each.cloneNode(true)))
    return [ours]
  }
  const sound = forms.flatMap(form => kids(form, 'p:sndAc'))[0]
  if (sound) for (const form of ownForms) form.append(sound.cloneNode(true))
  return [ours]
}
