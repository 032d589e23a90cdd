// Where slides and elements come from, as texts that travel with them through undo, copies and storage.
import type { SlideElement } from '../../../deck/elements'
import type { Deck, Slide } from '../../../deck/types'
import { isEmptyPlace } from '../write/shapes/tree'
import { changesSince, printOf, printsOf } from './prints'

/** A page of the source: a slide by its number from 0, or the layout or master behind that slide. */
export type PageName = `${'s' | 'l' | 'm'}${number}`

export interface ElementOrigin {
  page: PageName
  /** The number of the shape on its page. */
  shape: number
  /** Diagrams become several elements. */
  part: number
  parts: number
  /** Where the element stood, in tenths of a px. */
  x: number
  y: number
  prints: string
}

export interface SlideOrigin {
  slide: number
  /** So many elements at the bottom were drawn by layout and master. */
  under: number
  /** Shapes that no element shows, such as empty places. */
  unseen: ReadonlySet<number>
  /** How many elements of the slide came from the file. */
  elements: number
  prints: string
}

/** While a file is read, origins name only the place; the deck's first state gives the rest. */
export const placeName = (page: PageName, shape: number): string => `${page}.${shape}`
export const slideName = (slide: number, under: number, shapes: number): string =>
  `${slide}.${under}.${shapes}`

/** What can change about a slide beside its elements. */
const PRINTS = {
  ground: ({ bg, bgImg }: Slide) => printOf([bg, bgImg]),
  transition: ({ tr }: Slide) => printOf(tr),
  animations: animationPrint,
  notes: ({ notes }: Slide) => printOf(notes.trim()),
  shown: ({ hidden, noMaster }: Slide) => printOf([hidden, noMaster]),
  groups: ({ els }: Slide) =>
    printOf(els.flatMap(({ g }, at) => (g ? [[at, els.findIndex(el => el.g === g)]] : []))),
} as const
export type SlideTrait = keyof typeof PRINTS
const TRAITS = Object.keys(PRINTS) as SlideTrait[]

/** Animations name elements by ids, which copies don't share. */
function animationPrint({ anims = [], els }: Slide): string {
  const shapeOf = (id: string) =>
    els
      .find(el => el.id === id || el.g === id)
      ?.origin?.split('.')
      .slice(1, 3)
  return printOf(anims.map(({ el, ...effect }) => [shapeOf(el), effect]))
}

/** Gives the origins of a deck that was just read their final form, slide by slide. */
export function* sealOrigins({ slides }: Deck, key: string): Generator<void, void> {
  for (const slide of slides) {
    const [index = '0', under = '0', shapes = '0'] = slide.origin?.split('.') ?? []
    const unseen = new Set(Array.from({ length: Number(shapes) }, (_, number) => String(number)))
    const counts = new Map<string, number>()
    for (const { origin } of slide.els) if (origin) counts.set(origin, (counts.get(origin) ?? 0) + 1)
    const met = new Map<string, number>()
    for (const el of slide.els) {
      const { origin } = el
      if (!origin) continue
      const [page = '', shape = ''] = origin.split('.')
      if (page.startsWith('s')) unseen.delete(shape)
      const part = met.get(origin) ?? 0
      met.set(origin, part + 1)
      const place = `${Math.round(10 * el.x)}.${Math.round(10 * el.y)}`
      el.origin = `${key}.${origin}.${part}.${counts.get(origin)}.${place}.${printsOf(el)}`
    }
    const prints = TRAITS.map(trait => PRINTS[trait](slide)).join('')
    const came = slide.els.filter(({ origin }) => origin).length
    slide.origin = [key, index, under, came, [...unseen].join() || '-', prints, printOf(slide.id)].join('.')
    yield
  }
}

export function originOf({ origin }: SlideElement, key: string): ElementOrigin | undefined {
  const [own, page, shape, part, parts, x, y, prints = ''] = origin?.split('.') ?? []
  return own === key
    ? {
        page: page as PageName,
        shape: Number(shape),
        part: Number(part),
        parts: Number(parts),
        x: Number(x),
        y: Number(y),
        prints,
      }
    : undefined
}

export function slideOriginOf({ origin, like }: Slide, key: string): SlideOrigin | undefined {
  const [own, slide, under, elements, unseen = '', prints = ''] = origin?.split('.') ?? []
  if (own !== key) return undefined
  return {
    slide: Number(slide),
    under: Number(under),
    elements: Number(elements),
    prints,
    unseen: new Set(like || unseen === '-' ? [] : unseen.split(',').map(Number)),
  }
}

/**
 * Which slides are those of the source now, by their numbers there. A copy takes the place of one that is gone; a new slide
 * that only took after it never does.
 */
export function slidesByNumber({ slides }: Deck, key: string): ReadonlyMap<number, Slide> {
  const found = new Map<number, Slide>()
  for (const slide of slides) {
    const number = slideOriginOf(slide, key)?.slide
    if (number === undefined || slide.like) continue
    const isItself = slide.origin?.split('.')[6] === printOf(slide.id)
    if (isItself || !found.has(number)) found.set(number, slide)
  }
  return found
}

export function isKept(slide: Slide, { prints }: SlideOrigin, trait: SlideTrait): boolean {
  const at = 5 * TRAITS.indexOf(trait)
  const known = prints.slice(at, at + 5)
  // Decks that were read earlier have fewer prints.
  return !known || PRINTS[trait](slide) === known
}

/** Nothing about the element changed. */
export const isUntouched = (el: SlideElement, { prints }: ElementOrigin): boolean => printsOf(el) === prints

export interface Shift {
  x: number
  y: number
}

/** How far the element was moved, in px; undefined when it was resized or turned too. */
export function shiftOf(el: SlideElement, { prints, ...origin }: ElementOrigin): Shift | undefined {
  const [x, y] = [origin.x / 10, origin.y / 10]
  const isMoved = !changesSince(prints, { ...el, x, y }).groups.has('place')
  return isMoved ? { x: el.x - x, y: el.y - y } : undefined
}

const LAYERS = ['m', 'l', 's']

/** Nothing on the slide changed: its part can go back byte for byte. */
export function isSlideUntouched(slide: Slide, origin: SlideOrigin, key: string): boolean {
  const els = slide.els.filter(el => !isEmptyPlace(el))
  if (els.length !== origin.elements || !TRAITS.every(trait => isKept(slide, origin, trait))) return false
  let before = -1
  return els.every(el => {
    const own = originOf(el, key)
    if (!own) return false
    const place = (LAYERS.indexOf(own.page.slice(0, 1)) * 1e6 + own.shape) * 1e3 + own.part
    const inOrder = place > before
    before = place
    return inOrder && isUntouched(el, own)
  })
}

/** A print of what all slides share. When it changes, layouts and masters of the file no longer fit. */
export const looksPrint = ({ size, theme, customTheme }: Deck): string =>
  printOf([size, theme, theme === 'custom' && customTheme])

export const hasSameLooks = (deck: Deck): boolean => deck.source?.looks === looksPrint(deck)
