// The animations of a slide of the source after the user changed some, or what they move. Effects that stay are the file's own
// with all that a deck doesn't know: sounds, repetitions, triggers, films that start by themselves.

import type { SlideElement } from '../../../../deck/elements'
import type { SlideAnimation } from '../../../../deck/types'
import { attr, deep, find, kid, kids, num } from '../../../../office/xml'
import { changedWords } from '../../../../shell/base/changed-words'
import { type FoundAnimation, findAnimations } from '../../read/animations'
import { printOf } from '../../source/prints'
import { type Effect, effectsOf, timingXml } from '../motion/timing'
import type { Page } from '../page'
import { fragment } from './fragment'

/** The effects that go through the deck and back unchanged. */
const PLAIN: Readonly<Record<string, readonly number[]>> = {
  entr: [1, 2, 10, 16, 22, 53],
  exit: [1, 2, 10, 16, 22, 53],
  emph: [6, 8],
  mediacall: [1],
}

const isRich = (effect: Element): boolean =>
  !PLAIN[attr(effect, 'presetClass') ?? '']?.includes(num(effect, 'presetID') ?? 0)

const isEffect = (node: Element): boolean => node.hasAttribute('presetClass')
const effectsIn = (holder: Element | undefined): Element[] => deep(holder, 'p:cTn').filter(isEffect)
const mainOf = (timing: Element): Element | undefined =>
  deep(timing, 'p:cTn').find(node => attr(node, 'nodeType') === 'mainSeq')

/**
 * Changes the file's own timing to what the deck says now. `tree` holds the shapes as they are written. The answer tells whether an
 * effect that the deck doesn't know was exchanged for one that it does.
 */
export function keepTiming(
  timing: Element,
  tree: Element,
  page: Page,
  els: readonly SlideElement[],
  now: readonly SlideAnimation[] = [],
): boolean {
  const ids = new Map([...page.ids].map(([id, number]) => [String(number), id]))
  const old = findAnimations(timing, ids)
  const known = new Set(old.flatMap(({ nodes }) => nodes))
  const { kept, isSimplified } = match(old, now)
  const [ours] = fragment(timingXml(page, els, now))
  const places = placesIn(ours, effectsOf(page, els, now).effects, kept)
  const numbers = numberAnew(
    effectsIn(ours).filter(effect => !places.has(effect)),
    effectsIn(timing),
  )

  const list = kid(mainOf(timing), 'p:childTnLst')
  const before = kids(list)
  const written = ours ? kids(kid(mainOf(ours), 'p:childTnLst')) : []
  const clicks = written.flatMap(click => {
    const olds = effectsIn(click).map(effect => places.get(effect))
    const own = before.find(each => olds[0] && each.contains(olds[0]))
    const same = effectsIn(own).filter(effect => known.has(effect))
    // What one click did and still does goes back whole.
    const isSame = own && same.length === olds.length && same.every((effect, at) => effect === olds[at])
    if (!isSame) bringBack(click, places, list)
    return isSame ? [own] : effectsIn(click).length ? [click] : []
  })
  const used = new Set(places.values())
  for (const effect of known) if (!used.has(effect)) takeOut(effect, list)
  // Others hold effects that the deck doesn't know, such as ways along a path.
  for (const [at, click] of before.entries()) {
    if (clicks.includes(click) || !effectsIn(click).length) continue
    const last = before.slice(0, at).findLast(each => clicks.includes(each))
    clicks.splice(last ? clicks.indexOf(last) + 1 : 0, 0, click)
  }
  if (list && clicks.length) list.replaceChildren(...clicks)
  else if (list) takeOut(list)
  else if (ours && clicks.length) addSequence(timing, ours)

  const shapes = new Set(deep(tree, 'p:cNvPr').map(name => attr(name, 'id')))
  for (const target of deep(timing, 'p:spTgt')) if (!shapes.has(attr(target, 'spid'))) takeOut(target)
  keepBuilds(timing, kids(find(ours, 'p:bldLst')), numbers)
  renumber(timing)
  return isSimplified
}

/** The effects that the suite wrote, with those of the file that take their places. */
function placesIn(
  ours: Element | undefined,
  effects: readonly Effect[],
  kept: ReadonlyMap<SlideAnimation, FoundAnimation>,
): Map<Element, Element> {
  const written = effectsIn(ours)
  const places = new Map<Element, Element>()
  for (const [animation, { nodes }] of kept) {
    const own = written.filter((_, at) => effects[at]?.animation === animation)
    if (own.length !== nodes.length) continue
    for (const [at, node] of nodes.entries()) places.set(own[at] ?? node, node)
  }
  return places
}

/** Puts the file's own effects into a click that the suite wrote. */
function bringBack(click: Element, places: ReadonlyMap<Element, Element>, list: Element | undefined): void {
  for (const effect of effectsIn(click)) {
    const node = places.get(effect)
    const hole = node?.parentElement
    if (!node || !hole) continue
    // An effect with a trigger of its own stays there.
    if (!list?.contains(node)) takeOut(effect, find(click, 'p:childTnLst'))
    else {
      node.setAttribute('nodeType', attr(effect, 'nodeType') ?? '')
      effect.replaceWith(node)
      takeOut(hole, list)
    }
  }
}

/** Effects on one shape are told apart by numbers. Gives those of new ones by the places that they had among themselves. */
function numberAnew(effects: readonly Element[], old: readonly Element[]): Map<string, number> {
  const last = new Map<string, number>()
  for (const effect of old) {
    const [shape, number] = placeOf(effect)
    last.set(shape, Math.max(last.get(shape) ?? -1, number))
  }
  const numbers = new Map<string, number>()
  for (const effect of effects) {
    const [shape] = placeOf(effect)
    const own = placeOf(effect).join(' ')
    // Those on the paragraphs of one text share theirs.
    const number = numbers.get(own) ?? (last.get(shape) ?? -1) + 1
    numbers.set(own, number)
    last.set(shape, number)
    effect.setAttribute('grpId', String(number))
  }
  return numbers
}

/** The shape and the number by which lists name an effect. */
const placeOf = (effect: Element): [shape: string, group: number] => [
  attr(find(effect, 'p:spTgt') ?? effect, 'spid') ?? '',
  num(effect, 'grpId') ?? 0,
]

function match(old: readonly FoundAnimation[], now: readonly SlideAnimation[]) {
  const print = ({ start = 'click', ...animation }: SlideAnimation) => printOf({ ...animation, start })
  const kept = new Map<SlideAnimation, FoundAnimation>()
  let [left, right, isSimplified] = [0, 0, false]
  const pairUp = (to: number) => {
    for (; right < to; right++, left++) {
      const [animation, found] = [now[right], old[left]]
      if (animation && found) kept.set(animation, found)
    }
  }
  const changes = changedWords(
    old.map(({ animation }) => print(animation)),
    now.map(print),
  )
  for (const { old: before, now: after } of changes) {
    pairUp(after[0])
    const changed = now.slice(...after)
    isSimplified ||= old
      .slice(...before)
      .some(({ animation, nodes }) => nodes.some(isRich) && changed.some(({ el }) => el === animation.el))
    left = before[1]
    right = after[1]
  }
  pairUp(now.length)
  return { kept, isSimplified }
}

/** Films alone have no sequence of clicks, and where nothing moves there may be no list at all. */
function addSequence(timing: Element, ours: Element): void {
  const sequence = find(ours, 'p:seq')
  const list = find(timing, 'p:childTnLst')
  const [empty, whole] = [timing, ours].map(each => kid(each, 'p:tnLst'))
  if (sequence && list) list.prepend(sequence)
  else if (whole) {
    empty?.remove()
    timing.prepend(whole)
  }
}

const STEPS = ['p:par', 'p:video', 'p:audio', 'p:seq']

/** With all that plays nothing without it, up to `end`: a sequence too, when what starts it is gone. */
function takeOut(node: Element, end?: Element): void {
  const step = node.closest('cond') ? node.closest('seq') : node.closest('par, video, audio, seq')
  const list = step?.parentElement
  if (!step || !list || list.nodeName === 'p:tnLst') return
  step.remove()
  if (list !== end && !kids(list).some(({ nodeName }) => STEPS.includes(nodeName))) takeOut(list, end)
}

/** Shapes that move say so in a list; `ours` are new ones, whose numbers changed. */
function keepBuilds(timing: Element, ours: readonly Element[], numbers: ReadonlyMap<string, number>): void {
  const moved = new Set(effectsIn(timing).map(effect => placeOf(effect).join(' ')))
  const list =
    kid(timing, 'p:bldLst') ?? timing.ownerDocument.createElementNS(timing.namespaceURI, 'p:bldLst')
  for (const build of kids(list)) if (!moved.has(placeOf(build).join(' '))) build.remove()
  for (const build of ours) {
    const number = numbers.get(placeOf(build).join(' '))
    if (number === undefined) continue
    build.setAttribute('grpId', String(number))
    list.append(build)
  }
  if (!list.firstElementChild) list.remove()
  else if (!list.parentElement) timing.insertBefore(list, kid(timing, 'p:extLst') ?? null)
}

/** Nodes are known by their numbers, which new ones may have a second time. */
function renumber(timing: Element): void {
  const ids = deep(timing, 'p:cTn').map(node => attr(node, 'id'))
  if (new Set(ids).size === ids.length) return
  const numbers = new Map<string, string>()
  for (const [at, node] of deep(timing, 'p:cTn').entries()) {
    const number = String(at + 1)
    const old = attr(node, 'id')
    if (old && !numbers.has(old)) numbers.set(old, number)
    node.setAttribute('id', number)
  }
  for (const reference of deep(timing, 'p:tn'))
    reference.setAttribute('val', numbers.get(attr(reference, 'val') ?? '') ?? '1')
}
