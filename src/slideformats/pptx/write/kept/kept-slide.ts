// A slide of a deck that came from a file. Untouched it goes back byte for byte; otherwise what was changed is put into the
// file's own XML.

import type { SlideElement } from '../../../../deck/elements'
import { footerEls } from '../../../../deck/footer'
import type { Slide } from '../../../../deck/types'
import { parseXml } from '../../../../office/parse-xml'
import { attr, deep, find, kid, kids, num } from '../../../../office/xml'
import { part, partType } from '../../markup'
import {
  isKept,
  isSlideUntouched,
  isUntouched,
  originOf,
  type SlideOrigin,
  slideOriginOf,
} from '../../source/origins'
import { SAME_COLORS, schemeOf } from '../master'
import { timingXml } from '../motion/timing'
import { addNotes } from '../notes'
import { newPage } from '../page'
import { isEmptyPlace, ROOT_GROUP } from '../shapes/tree'
import { backgroundXml } from '../slide'
import { fragment, keptBytes } from './fragment'
import { count, type Keeping, take, treeOf } from './keeping'
import { addOwnLayout } from './kept-masters'
import { keepNotes } from './kept-notes'
import { fillTree } from './kept-tree'
import { writeOutColors } from './references'
import { keepTiming } from './timing'
import { transitionOf } from './transition'

/**
 * Ties a slide of the deck to the slide of the source that it came from. New slides have none, and
 * then links, layout and notes all fall back to the suite's own.
 */
interface Base {
  readonly part: string
  readonly origin: SlideOrigin
  /** The slide itself, and not a copy of it. */
  readonly isFirst: boolean
}

export function addKeptSlide(keeping: Keeping, slide: Slide, index: number, own: string): void {
  const { draft, source, carrier, sameLooks, alive } = keeping
  const origin = slideOriginOf(slide, source.key)
  const from = origin && source.slides[origin.slide]
  // A copy was given a part name of its own by placedSlides, so comparing the part with own tells
  // the two apart. An origin whose number the source doesn't have counts as a new slide.
  const came: Base | undefined = from && { part: from.part, origin, isFirst: from.part === own }
  const base = sameLooks ? came : undefined
  const footers = footerEls(draft.deck, index)
  const links = base ? [...source.linksOf(base.part).values()] : []
  // A link inside the slide to one that is no longer in the deck would point to a part that isn't
  // written, so such a slide can't go back as it is.
  const leadsAway = links.some(
    ({ type, target, external }) => type === 'slide' && !external && !alive.has(target),
  )
  if (
    base?.isFirst &&
    !footers.length &&
    !source.hasFooters &&
    !leadsAway &&
    isSlideUntouched(slide, base.origin, source.key)
  )
    carrier.whole(own)
  else writeSlide(keeping, slide, index, own, came, footers)
}

/**
 * The order matters here: old background, transition and timing are picked out first, then the
 * tree is filled, then the new nodes go in, and links are pruned before relateAround adds those
 * that the XML doesn't name.
 */
function writeSlide(
  keeping: Keeping,
  slide: Slide,
  index: number,
  own: string,
  came: Base | undefined,
  footers: ReturnType<typeof footerEls>,
): void {
  const { draft, source, scale, sameLooks } = keeping
  const { file } = draft
  // On another theme a slide is made anew, with what moves on it, its notes and comments.
  const base = sameLooks ? came : undefined
  const root = (base && source.office.xml(base.part)) ?? emptySlide()
  const tree = treeOf(root)
  if (!tree) throw new Error(`The slide ${index + 1} has no shapes`)
  // The XML that stays still names these ids, so they are set aside before anything new is related
  // to the slide.
  if (base) file.reserve(own, source.linksOf(base.part).keys())
  const page = newPage(draft, own, index + 1)
  // Asks came and not base, because transition and timing are moved over even when the slide is
  // made anew. Without an origin nothing counts as kept.
  const keeps = (trait: Parameters<typeof isKept>[2]) => came && isKept(slide, came.origin, trait)
  if (came && !base) moveOver(root, source.office.xml(came.part))

  const behind = kid(root, 'p:cSld')?.firstElementChild
  const [ground, transition, timing] = [
    behind?.nodeName === 'p:bg' ? behind : undefined,
    childWith(root, 'transition'),
    childWith(root, 'timing'),
  ]
  // The shapes are left to fillTree. Under another theme the rest must have its colors written out
  // first, since theme colors would mean something else there.
  if (came)
    for (const rest of [...kids(kid(root, 'p:cSld')), ...kids(root)]) {
      if (rest === tree || rest.nodeName === 'p:cSld') continue
      if (!base) writeOutColors(rest, keeping.asRead.colors(`s${came.origin.slide}`))
      take(keeping, rest, came.part, own, came.isFirst)
    }
  const keepsGround = base && keeps('ground')
  if (!keepsGround) ground?.remove()
  // Has to run before the old transition is removed, as it builds on that node and on what was
  // read from it.
  const entry = keeps('transition')
    ? []
    : transitionOf(transition, came && keeping.asRead.slide(came.origin.slide)?.tr, slide.tr, scale)
  if (!keeps('transition')) transition?.remove()

  // Counted before fillTree changes the shapes; isWhole compares these numbers with the later
  // ones.
  const before = paragraphCounts(tree)
  const layout = [...(base ? source.linksOf(base.part).values() : [])].find(
    ({ type }) => type === 'slideLayout',
  )
  const colors = () =>
    base
      ? keeping.asRead.colors(`s${base.origin.slide}`)
      : { colors: new Map(Object.entries(schemeOf(draft.theme))) }
  // Zero when the slide hides its master, so elements that came from there are then written on the
  // slide itself.
  const under = base && !slide.noMaster ? drawnByLayout(slide, source.key) : 0
  // With origin.under at 3 and one of those elements deleted, under is 2: the layout no longer
  // draws what the user sees, and the slide gets a layout of its own with the 2 that are left.
  const isDrawn =
    base && (!base.origin.under || slide.noMaster || isLayoutWhole(slide, base.origin, under, source.key))
  const ownLayout =
    layout && !isDrawn
      ? addOwnLayout(keeping, layout.target, slide.els.slice(0, under), index, colors)
      : undefined
  const els = [...slide.els.slice(under), ...footers]
  const names = new Map(footers.map(footer => [footer.id, footer.name]))
  const written = els.filter(el => !isEmptyPlace(el))
  fillTree({ keeping, page, tree, base, home: came, colors, nameOf: el => names.get(el.id) }, written)

  if (!keepsGround) tree.before(...fragment(backgroundXml(page, slide), scale))
  const last = kid(root, 'p:extLst') ?? null
  // The schema wants transition, timing and extLst in this order. Without either of the latter
  // two, insertBefore gets null and appends.
  for (const node of entry) root.insertBefore(node, timing ?? last)
  if (!timing)
    for (const node of fragment(timingXml(page, els, slide.anims), scale)) root.insertBefore(node, last)
  else if (!base || !keeps('animations') || !isWhole(timing, tree, before)) {
    // An mc:AlternateContent can hold several p:timing, and each has to follow the change. The
    // slide is still counted only once among the losses.
    const forms = timing.nodeName === 'p:timing' ? [timing] : deep(timing, 'p:timing')
    const simplified = forms.map(form => keepTiming(form, tree, page, els, slide.anims))
    if (simplified.includes(true)) count(keeping, 'animations')
    if (forms.every(form => !find(form, 'p:spTgt'))) timing.remove()
  }
  mark(root, 'show', !slide.hidden)
  mark(root, 'showMasterSp', !slide.noMaster)

  const bytes = keptBytes(root)
  const text = new TextDecoder().decode(bytes)
  // The quotes keep rId2 from being found in rId21. Layout, notes and comments are related only
  // afterwards, because their ids don't occur in this text and would be pruned.
  file.prune(own, id => text.includes(`"${id}"`) || keeping.hidden.has(`${own} ${id}`))
  file.add(own, bytes, partType('slide'))
  relateAround(keeping, slide, index, own, came, ownLayout)
}

const emptySlide = (): Element => {
  const root = parseXml(part('p:sld', `<p:cSld><p:spTree>${ROOT_GROUP}</p:spTree></p:cSld>${SAME_COLORS}`))
  if (!root) throw new Error('An empty slide is XML')
  return root
}

/** How the slide comes in, what moves on it, and what other programs noted about it. */
function moveOver(root: Element, from: Element | undefined): void {
  const [content, old] = [root, from].map(slide => kid(slide, 'p:cSld'))
  const name = attr(old, 'name')
  if (name) content?.setAttribute('name', name)
  // Background and shapes are left out, as writeSlide makes them anew.
  for (const noted of kids(old)) if (!['p:bg', 'p:spTree'].includes(noted.nodeName)) content?.append(noted)
  for (const kind of ['transition', 'timing']) {
    const moving = from && childWith(from, kind)
    if (moving) root.append(moving)
  }
}

/** The child that is this, or offers it in several forms. */
const childWith = (root: Element, name: string): Element | undefined =>
  kids(root).find(
    child =>
      child.nodeName === `p:${name}` ||
      (child.nodeName === 'mc:AlternateContent' && child.getElementsByTagNameNS('*', name).length > 0),
  )

function mark(root: Element, name: string, isOn: boolean): void {
  // Both attributes count as true when absent, so only the off state is written.
  if (isOn) root.removeAttribute(name)
  else root.setAttribute(name, '0')
}

/** The number of elements at the bottom that come from layout and master. Only what is on the slide itself can move. */
function drawnByLayout({ els, anims = [] }: Slide, key: string): number {
  const moved = new Set(anims.map(({ el }) => el))
  // Counts up to the first element that isn't from a layout or master page, or that is animated
  // itself or through its group. Pages m, l, s1, l give 2: the last one lies over a slide's
  // element and so can't be drawn by the layout.
  const own = els.findIndex(
    el => !/^[lm]/.test(originOf(el, key)?.page ?? '') || moved.has(el.id) || moved.has(el.g ?? ''),
  )
  return own < 0 ? els.length : own
}

/** The user left all of them as they were. */
function isLayoutWhole({ els }: Slide, { under }: SlideOrigin, now: number, key: string): boolean {
  const isUntouchedAt = (el: SlideElement) => {
    const origin = originOf(el, key)
    return origin !== undefined && isUntouched(el, origin)
  }
  // The count catches deleted elements, which a look at those still there would miss.
  return now === under && els.slice(0, under).every(isUntouchedAt)
}

/** How many paragraphs each shape has, by its id. */
const paragraphCounts = (tree: Element): ReadonlyMap<string | undefined, number> =>
  new Map(
    deep(tree, 'p:cNvPr').map(name => {
      // From p:cNvPr over its wrapper of non-visual properties up to the shape itself.
      const shape = name.parentElement?.parentElement
      return [attr(name, 'id'), kids(kid(shape, 'p:txBody'), 'a:p').length]
    }),
  )

/** All that moved is still there, with as many paragraphs as it needs. */
function isWhole(timing: Element, tree: Element, before: ReturnType<typeof paragraphCounts>): boolean {
  const now = paragraphCounts(tree)
  return [...timing.getElementsByTagName('*')].every(node => {
    const shape = attr(node, 'spid')
    if (shape === undefined || !before.has(shape)) return true
    // Paragraphs count from 0, and -1 stands for a target without a range. With end 3 and 4
    // paragraphs before, 3 now means the timing is broken; an end of 9 was already out of range
    // and doesn't count against it.
    const last = num(find(node, 'p:pRg'), 'end') ?? -1
    return now.has(shape) && (last < (now.get(shape) ?? 0) || last >= (before.get(shape) ?? 0))
  })
}

/** What belongs to the slide without being named in it: its layout, notes and comments. */
function relateAround(
  keeping: Keeping,
  slide: Slide,
  index: number,
  own: string,
  base: Base | undefined,
  ownLayout: string | undefined,
): void {
  // Here base is what writeSlide calls came, so notes and comments are found under another theme
  // too, while the source's layout is used only with the same looks.
  const { draft, source, carrier, sameLooks } = keeping
  const { file, shared } = draft
  const links = base ? [...source.linksOf(base.part).values()].filter(({ external }) => !external) : []
  const layout = sameLooks ? links.find(({ type }) => type === 'slideLayout') : undefined
  file.relate(own, 'slideLayout', ownLayout ?? layout?.target ?? shared.layout)
  if (layout && !ownLayout) carrier.whole(layout.target)
  for (const { type, address, target } of links) {
    // A copy of the slide gets its own copy of the theme override, but no comments.
    const isWanted = type === 'themeOverride' ? sameLooks : base?.isFirst && /comments?$/i.test(type)
    if (!isWanted) continue
    if (base?.isFirst) carrier.whole(target)
    file.relate(own, address, base?.isFirst ? target : carrier.copy(target))
  }

  const notes = links.find(({ type }) => type === 'notesSlide')?.target
  // Otherwise keepNotes writes the text into the old page, or one like it for a copy. Where it
  // finds no body it returns false before relating anything, and a plain page is added if there is
  // text.
  if (notes && base?.isFirst && isKept(slide, base.origin, 'notes')) {
    carrier.whole(notes)
    file.relate(own, 'notesSlide', notes)
  } else if (!notes || !keepNotes(keeping, slide, own, notes, base?.isFirst ?? false))
    if (slide.notes.trim()) addNotes(draft, own, index + 1, slide.notes)
}
