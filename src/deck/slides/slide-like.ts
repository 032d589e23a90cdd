// New slides in decks from elsewhere, whose slides have no layout of the suite: they take after one that is there, with its
// background, what stands on every slide, and its places, in which nothing is written yet.
import type { SlideElement, TextElement } from '../elements'
import { cloneEls } from '../elements/copies'
import { uid } from '../ids'
import type { Deck, Slide } from '../types'

export const isPlace = (el: SlideElement): el is TextElement => el.type === 'text' && Boolean(el.role)
const has = ({ els }: Slide, role: string): boolean => els.some(el => isPlace(el) && el.role === role)

/** The slide after which a new one behind `cur` takes: text comes after a title. Undefined where layouts say it. */
export function modelSlide({ slides }: Deck, cur: number): Slide | undefined {
  const own = slides[cur]
  if (own?.layout !== 'blank') return undefined
  const foreign = slides.filter(slide => slide.layout === 'blank' && slide.els.some(isPlace))
  const at = foreign.indexOf(own)
  // The suite's own empty slides have neither.
  if (at < 0 && !own.origin && !own.bgDeco) return undefined
  const near = at < 0 ? foreign : [own, ...foreign.slice(at + 1), ...foreign.slice(0, at).reverse()]
  return near.find(slide => has(slide, 'title') && has(slide, 'body')) ?? near[0] ?? own
}

/** What an element looks like and where, whatever it is called. */
const looks = (el: SlideElement): string =>
  JSON.stringify(el, (name, value) =>
    /^(?:id|g|origin)$/.test(name) || (value?.fld && name) ? undefined : value,
  )

/** Most differ in where they stand. */
const looksLike = (el: SlideElement, other: SlideElement): boolean =>
  el.type === other.type && el.x === other.x && el.y === other.y && looks(el) === looks(other)

export function slideLike({ slides }: Deck, model: Slide): Slide {
  const isShared = (el: SlideElement) =>
    slides.some(slide => slide !== model && slide.els.some(other => looksLike(el, other)))
  const kept = model.els.filter(el => isPlace(el) || el.deco || isShared(el))
  return {
    id: uid(),
    layout: 'blank',
    bg: structuredClone(model.bg),
    ...(model.bgImg && { bgImg: model.bgImg }),
    ...(model.noMaster && { noMaster: true }),
    ...(model.bgDeco && { bgDeco: true }),
    ...(model.bgFile && { bgFile: true }),
    ...(model.aside && { aside: structuredClone(model.aside) }),
    ...(model.origin && { origin: model.origin, like: true }),
    notes: '',
    els: cloneEls(kept).map(el => (isPlace(el) ? emptied(el) : el)),
  }
}

/** What is typed there looks like what stood there first. */
function emptied(el: TextElement): TextElement {
  const { runs, start: _, ...look } = el.paras[0] ?? { runs: [] }
  const { t: _text, link: _link, fld: _fld, ...letters } = runs[0] ?? { t: '' }
  return { ...el, paras: [{ ...look, runs: Object.keys(letters).length ? [{ t: '', ...letters }] : [] }] }
}
