// The effects on a slide, by the nearest of the deck's own.

import type { AnimationStart, SlideAnimation } from '../../../deck/types'
import type { XmlElement } from '../../../office/plain-tree'
import { attr, deep, find, kid, num } from '../../../office/xml'

type Effect = SlideAnimation['fx']
const SHOWN: ReadonlyMap<number, Effect> = new Map([
  [1, 'appear'],
  [2, 'fly'],
  [10, 'fade'],
  [16, 'split'],
  [22, 'wipe'],
  [23, 'zoom'],
  [53, 'zoom'],
])
const CLASSES: ReadonlyMap<string | undefined, SlideAnimation['cls']> = new Map([
  ['entr', 'in'],
  ['exit', 'out'],
  ['emph', 'emph'],
  ['mediacall', 'play'],
])
const SIDES: ReadonlyMap<number, NonNullable<SlideAnimation['dir']>> = new Map([
  [1, 't'],
  [2, 'r'],
  [4, 'b'],
  [8, 'l'],
])
const PLAYS = 1
/** Longer ones are no durations: they mean "until the end of the slide". */
const LONGEST = 600_000

/** An animation with the effects that it was in the file: those on paragraphs of one text are one. */
export interface FoundAnimation<Kind = Element> {
  animation: SlideAnimation
  nodes: Kind[]
}

/** `ids` gives the element or group that a shape became. */
export const readAnimations = (slide: XmlElement, ids: ReadonlyMap<string, string>): SlideAnimation[] =>
  findAnimations(find(slide, 'p:timing'), ids).map(({ animation }) => animation)

export function findAnimations<Kind extends XmlElement>(
  timing: Kind | undefined,
  ids: ReadonlyMap<string, string>,
): FoundAnimation<Kind>[] {
  const found: FoundAnimation<Kind>[] = []
  let isParagraph = false
  for (const node of deep(timing, 'p:cTn')) {
    const cls = CLASSES.get(attr(node, 'presetClass'))
    const target = cls ? find(node, 'p:spTgt') : undefined
    const el = ids.get(attr(target, 'spid') ?? '')
    if (!cls || !el) continue
    // Others stop films and sounds or let them wait, and a press on the film itself is none of the show.
    if (cls === 'play' && (num(node, 'presetID') !== PLAYS || isOnPress(node))) continue
    const animation = readEffect(node, el, cls)
    const paragraph = Boolean(find(target, 'p:txEl'))
    const last = found.at(-1)
    const { animation: before } = last ?? {}
    // One effect for each paragraph of a text is one effect on its paragraphs.
    if (
      last &&
      paragraph &&
      isParagraph &&
      before?.el === el &&
      before.cls === cls &&
      before.fx === animation.fx
    ) {
      if (before.para === true) before.para = animation.start ?? 'click'
      last.nodes.push(node)
      continue
    }
    found.push({ animation: { ...animation, ...(paragraph && { para: true }) }, nodes: [node] })
    isParagraph = paragraph
  }
  return found
}

/** It waits for a press on something of the slide. */
function isOnPress(node: XmlElement): boolean {
  for (let at: XmlElement | null = node; at; at = at.parentElement)
    if (attr(at, 'nodeType') === 'interactiveSeq') return true
  return false
}

function readEffect(node: XmlElement, el: string, cls: SlideAnimation['cls']): SlideAnimation {
  const preset = num(node, 'presetID') ?? 0
  const fx: Effect =
    cls === 'play'
      ? 'play'
      : cls === 'emph'
        ? preset === 8
          ? 'spin'
          : 'grow'
        : (SHOWN.get(preset) ?? 'fade')
  const dir = fx === 'fly' || fx === 'wipe' ? SIDES.get(num(node, 'presetSubtype') ?? 0) : undefined
  const durations = [node, ...deep(node, 'p:cTn')].map(each => num(each, 'dur') ?? 0)
  const dur = Math.max(0, ...durations.filter(duration => duration < LONGEST))
  const delay = num(kid(kid(node, 'p:stCondLst'), 'p:cond'), 'delay') ?? 0
  return {
    el,
    cls,
    fx,
    start: startOf(attr(node, 'nodeType')),
    ...(dir && { dir }),
    ...(dur && dur !== (cls === 'emph' ? 1000 : 500) && { dur }),
    ...(delay > 0 && { delay }),
  }
}

const startOf = (type: string | undefined): AnimationStart =>
  type === 'withEffect' ? 'with' : type === 'afterEffect' ? 'after' : 'click'
