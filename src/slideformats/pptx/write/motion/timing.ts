// The animations of a slide as a tree in time. A click opens a group; its parts follow each other, and the effects of a
// part begin together.
import { hasParagraphs, type SlideElement } from '../../../../deck/elements'
import { paragraphText } from '../../../../deck/text/paragraphs'
import type { AnimationStart, SlideAnimation } from '../../../../deck/types'
import type { Page } from '../page'
import { presetOf, type TimeNode } from './effects'

/**
 * One animation gives one of these, or one for each paragraph with text. Times are whole
 * milliseconds, `duration` at least 1, and `shape` is the id of the shape in the file, not that of
 * the element.
 */
export interface Effect {
  animation: SlideAnimation
  start: AnimationStart
  delay: number
  duration: number
  shape: number
  /** The number of a paragraph, when the effect is for one alone. */
  paragraph?: number
  /** Effects on one shape are told apart by it. */
  group: number
}

/**
 * Flattens the animations into effects, groups these by clicks and parts, and writes the nested
 * time nodes from the inside out. Without an effect that can play the result is empty, so that no
 * bare tree is written.
 */
export function timingXml(
  page: Page,
  els: readonly SlideElement[],
  animations: readonly SlideAnimation[] = [],
): string {
  const { effects, builds } = effectsOf(page, els, animations)
  if (!effects.length) return ''
  // 1 and 2 are taken by the root and the main sequence, written out below; the first call of
  // `next` gives 3.
  let id = 2
  const next = () => ++id

  const effectXml = (effect: Effect, type: string): string => {
    const { animation, duration, shape, paragraph, delay, group } = effect
    const place =
      paragraph === undefined
        ? '/>'
        : `><p:txEl><p:pRg st="${paragraph}" end="${paragraph}"/></p:txEl></p:spTgt>`
    const target = `<p:tgtEl><p:spTgt spid="${shape}"${place}</p:tgtEl>`
    // Each call uses up an id. Without `delay` the node closes at once and has no start condition.
    const node: TimeNode = (time, { delay: later, hold } = {}) => {
      const start = `<p:cTn id="${next()}" dur="${time}"${hold ? ' fill="hold"' : ''}`
      return later === undefined ? `${start}/>` : `${start}>${conditions(later)}</p:cTn>`
    }
    const preset = presetOf(animation)
    // Made before the id of the node around it is drawn, so inner nodes have smaller ids than
    // outer ones. They need to be unique, not in order.
    const inside = preset.behaviours(target, duration, node).join('')
    const kind = { in: 'entr', out: 'exit', emph: 'emph', play: 'mediacall' }[animation.cls]
    return `<p:par><p:cTn id="${next()}" presetID="${preset.id}" presetClass="${kind}" presetSubtype="${preset.subtype}" fill="hold" grpId="${group}" nodeType="${type}">${conditions(delay)}<p:childTnLst>${inside}</p:childTnLst></p:cTn></p:par>`
  }

  const clicks = clicksOf(effects).map((parts, index) => {
    const first = parts[0]?.[0]?.start
    // Just the first group can open without a click, as `clicksOf` starts later ones at a click
    // alone.
    const startsAlone = index === 0 && first !== 'click'
    let time = 0
    const inside = parts.map((part, at) => {
      const nodes = part.map((effect, place) => {
        // The type follows from the place in the tree: later effects of a part are `with`, the
        // first of a later part is `after`, and the very first keeps its own start or is `click`.
        const type = place > 0 ? 'with' : at > 0 ? 'after' : startsAlone ? first : 'click'
        return effectXml(effect, `${type}Effect`)
      })
      const xml = `<p:par><p:cTn id="${next()}" fill="hold">${conditions(time)}<p:childTnLst>${nodes.join('')}</p:childTnLst></p:cTn></p:par>`
      // A part lasts until its slowest effect ends. With 100 + 500 and 0 + 300 the next part
      // starts 600 later, counted from the click.
      time += Math.max(...part.map(({ delay, duration }) => delay + duration))
      return xml
    })
    // The group still waits for a click, but also starts as soon as node 2, the main sequence,
    // begins.
    const begin = startsAlone ? '<p:cond evt="onBegin" delay="0"><p:tn val="2"/></p:cond>' : ''
    return `<p:par><p:cTn id="${next()}" fill="hold"><p:stCondLst><p:cond delay="indefinite"/>${begin}</p:stCondLst><p:childTnLst>${inside.join('')}</p:childTnLst></p:cTn></p:par>`
  })

  // What is played says that it waits for its turn.
  const played = new Set(effects.flatMap(({ animation }) => (animation.cls === 'play' ? [animation.el] : [])))
  // One player for each played element, however many animations play it. Media that nothing plays
  // gets none here.
  const players = els.flatMap(el => {
    const shape = page.ids.get(el.id)
    if (el.type !== 'media' || !shape || !played.has(el.id)) return []
    return `<p:${el.kind}><p:cMediaNode vol="80000"><p:cTn id="${next()}" fill="hold" display="0">${conditions('indefinite')}</p:cTn><p:tgtEl><p:spTgt spid="${shape}"/></p:tgtEl></p:cMediaNode></p:${el.kind}>`
  })
  // Lets the sequence go back and forth with the slide itself as the target.
  const turn = (name: string, event: string) =>
    `<p:${name}><p:cond evt="${event}" delay="0"><p:tgtEl><p:sldTgt/></p:tgtEl></p:cond></p:${name}>`
  return [
    '<p:timing><p:tnLst><p:par><p:cTn id="1" dur="indefinite" restart="never" nodeType="tmRoot"><p:childTnLst>',
    '<p:seq concurrent="1" nextAc="seek"><p:cTn id="2" dur="indefinite" nodeType="mainSeq">',
    `<p:childTnLst>${clicks.join('')}</p:childTnLst></p:cTn>`,
    `${turn('prevCondLst', 'onPrev')}${turn('nextCondLst', 'onNext')}</p:seq>`,
    ...players,
    '</p:childTnLst></p:cTn></p:par></p:tnLst>',
    builds.length ? `<p:bldLst>${builds.join('')}</p:bldLst>` : '',
    '</p:timing>',
  ].join('')
}

const conditions = (delay: number | 'indefinite'): string =>
  `<p:stCondLst><p:cond delay="${delay}"/></p:stCondLst>`

/** Only what is in the file can move; paragraphs of one text become effects of their own. */
export function effectsOf(page: Page, els: readonly SlideElement[], animations: readonly SlideAnimation[]) {
  const effects: Effect[] = []
  const builds: string[] = []
  // How many effects each shape has had so far, which is the number its next one gets.
  const groups = new Map<number, number>()
  for (const animation of animations) {
    const { el, cls, fx, dur, delay = 0, start = 'click', para } = animation
    const shape = page.ids.get(el)
    const kind = page.written.get(el)
    // Skipped before a group number is spent, so the numbers of a shape have no gaps.
    if (!shape || !kind) continue
    const group = groups.get(shape) ?? 0
    groups.set(shape, group + 1)
    const usual = cls === 'emph' ? 1000 : 500
    // Appearing takes 1 ms whatever `dur` says. Others are rounded and last at least 1, so a `dur`
    // of 0 becomes 1.
    const duration = fx === 'appear' && cls !== 'emph' ? 1 : Math.max(1, Math.round(dur ?? usual))
    const own = { animation, shape, group, duration }
    const first = { ...own, start, delay: Math.max(0, Math.round(delay)) }
    // Empty also when every paragraph is blank; the effect then goes to the shape as a whole.
    const paragraphs = para ? writtenParagraphs(els.find(({ id }) => id === el)) : []
    if (paragraphs.length)
      effects.push(
        ...paragraphs.map((paragraph, at) =>
          at
            ? { ...own, paragraph, start: para === true ? 'click' : (para ?? 'click'), delay: 0 }
            : { ...first, paragraph },
        ),
      )
    else effects.push(first)
    // The build entry carries the same shape and group as the effects above, which is how the two
    // are matched. Things written as other kinds get none.
    if (kind === 'shape')
      builds.push(
        `<p:bldP spid="${shape}" grpId="${group}" ${paragraphs.length ? 'build="p"' : 'animBg="1"'}/>`,
      )
  }
  return { effects, builds }
}

/**
 * Gives positions among all paragraphs, blank ones included, since the file counts those too: `a`,
 * blank, `c` gives 0 and 2.
 */
const writtenParagraphs = (el: SlideElement | undefined): number[] =>
  el && hasParagraphs(el)
    ? (el.paras ?? []).flatMap((paragraph, at) => (paragraphText(paragraph).trim() ? [at] : []))
    : []

/** Clicks, in them the parts, in those the effects. */
function clicksOf(effects: readonly Effect[]): Effect[][][] {
  // `with`, `after`, `with`, `click` becomes two clicks: the first has the parts [with] and
  // [after, with], the second has [click]. The first effect opens a click whatever its start, so
  // there is always a part to join.
  const clicks: Effect[][][] = []
  for (const effect of effects) {
    const click = clicks.at(-1)
    if (!click || effect.start === 'click') clicks.push([[effect]])
    else if (effect.start === 'after') click.push([effect])
    else click.at(-1)?.push(effect)
  }
  return clicks
}
