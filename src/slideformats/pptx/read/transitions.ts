// How a slide comes in, by the nearest of the deck's own kinds.

import type { SlideTransition, TransitionKind } from '../../../deck/types'
import type { XmlElement } from '../../../office/plain-tree'
import { attr, kids, num } from '../../../office/xml'

/** The effects of all versions, by the kind that looks most like them. */
const KINDS: Readonly<Record<TransitionKind, string>> = {
  fade: 'fade dissolve checker random morph flash reveal shred ripple honeycomb glitter prestige fracture',
  push: 'push prism conveyor pan ferris gallery switch flip wind airplane origami',
  wipe: 'wipe randomBar blinds wedge wheel strips',
  split: 'split doors window curtains',
  cover: 'cover',
  uncover: 'pull peelOff pageCurlDouble pageCurlSingle',
  zoom: 'zoom circle diamond plus newsflash vortex warp flythrough crush',
  cut: 'cut',
}
/**
 * The list is split into words before the search, so only a whole name counts: 'randomBar' gives
 * wipe although 'random' stands under fade. A name in no list becomes a fade.
 */
const kindOf = (name: string): TransitionKind =>
  (Object.keys(KINDS) as TransitionKind[]).find(kind => KINDS[kind].split(' ').includes(name)) ?? 'fade'

/** Corners count as the side that they lie on. */
const SIDES: ReadonlyMap<string, SlideTransition['dir']> = new Map([
  ['l', 'l'],
  ['r', 'r'],
  ['u', 't'],
  ['d', 'b'],
])
/**
 * In milliseconds. Any other speed, or none, gets 600 in readTransition.
 */
const SPEEDS = new Map([
  ['fast', 300],
  ['slow', 1000],
])

export function readTransition(slide: XmlElement): SlideTransition | undefined {
  // Where an effect comes in several versions, the newest stands first.
  const transition = slide.getElementsByTagNameNS('*', 'transition')[0]
  if (!transition) return undefined
  // The sound and the extension list are children too; taken for effects, they would match no kind
  // and turn into a fade.
  const effect = kids(transition).find(({ localName }) => localName !== 'sndAc' && localName !== 'extLst')
  const after = num(transition, 'advTm')
  const noClick = /^(?:0|false)$/.test(attr(transition, 'advClick') ?? '')
  // A transition without an effect still counts when it says something of timing; it then becomes
  // a cut that carries this.
  if (!effect && after === undefined && !noClick) return undefined
  const t = effect ? kindOf(effect.localName) : 'cut'
  const dir = effect && wayOf(t, effect)
  // Looked up by local name, since the attribute has a namespace prefix. A missing one gives NaN,
  // which like 0 falls back to the speed.
  const exact = Number([...transition.attributes].find(({ localName }) => localName === 'dur')?.value)
  const dur = exact || (SPEEDS.get(attr(transition, 'spd') ?? '') ?? 600)
  return { t, ...(dir && { dir }), dur, ...(after !== undefined && { after }), ...(noClick && { noClick }) }
}

function wayOf(kind: TransitionKind, effect: XmlElement): SlideTransition['dir'] {
  const dir = attr(effect, 'dir') ?? ''
  if (kind === 'split') {
    const isUpright = attr(effect, 'orient') === 'vert' || dir === 'vert'
    return `${isUpright ? 'v' : 'h'}${dir === 'in' ? 'in' : 'out'}`
  }
  if (kind === 'zoom') return dir === 'in' || dir === 'out' ? dir : undefined
  if (kind === 'fade' || kind === 'cut') return undefined
  // Only the first letter counts: 'ld' gives 'l' and 'd' gives 'b', while an empty or unknown
  // direction gives undefined.
  return SIDES.get(dir.slice(0, 1))
}
