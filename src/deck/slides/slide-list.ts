// The list of slides: adding, copying, taking away and moving. Positions count from 0; each answer says which slides are
// chosen afterwards.

import { cloneSlide } from '../elements/copies'
import { makeSlide } from '../new-slide'
import type { Deck, Slide } from '../types'
import { applyLayout } from './apply-layout'
import { slidesOfSection } from './sections'
import { isPlace, modelSlide, slideLike } from './slide-like'

export interface ChosenSlides {
  cur: number
  /** All that are chosen when there are several, else empty. */
  picked: number[]
}

const run = (start: number, length: number): ChosenSlides => ({
  cur: start,
  picked: length > 1 ? Array.from({ length }, (_, at) => start + at) : [],
})

const ascending = (positions: readonly number[]): number[] => [...positions].sort((a, b) => a - b)

/** A slide after the current one; without a layout it is one more of the same, and text after a title. */
export function addSlide(deck: Deck, cur: number, layoutKey?: string): ChosenSlides {
  const current = deck.slides[cur]?.layout
  const next = !current || current === 'title' || current === 'section' ? 'content' : current
  const model = modelSlide(deck, cur)
  const added = model ? slideLike(deck, model) : makeSlide(deck, layoutKey ?? next)
  if (model && (layoutKey || !added.els.some(isPlace))) applyLayout(deck, added, layoutKey ?? 'content')
  deck.slides.splice(cur + 1, 0, added)
  return run(Math.min(cur + 1, deck.slides.length - 1), 1)
}

/** The copies stand together after the last of their sources. */
export function duplicateSlides(deck: Deck, positions: readonly number[]): ChosenSlides {
  const sources = ascending(positions)
  const copies = sources.flatMap(at => (deck.slides[at] ? [cloneSlide(deck.slides[at])] : []))
  const start = (sources.at(-1) ?? deck.slides.length - 1) + 1
  deck.slides.splice(start, 0, ...copies)
  return run(start, copies.length)
}

/** A deck is never without slides. A section whose first slide goes begins at the next one. */
export function deleteSlides(deck: Deck, positions: readonly number[]): ChosenSlides {
  const doomed = ascending(positions)
  if (doomed.length >= deck.slides.length) {
    deck.slides = [makeSlide(deck, 'blank')]
    return run(0, 1)
  }
  for (const at of [...doomed].reverse()) {
    const [gone] = deck.slides.splice(at, 1)
    const next = deck.slides[at]
    if (gone?.section !== undefined && next && next.section === undefined) next.section = gone.section
  }
  return run(Math.min(doomed[0] ?? 0, deck.slides.length - 1), 1)
}

/** A section whose first slide leaves it begins at the next one of its slides. One that goes as a whole takes its name along. */
function keepHeadings(deck: Deck, moving: readonly Slide[]): void {
  for (const [at, slide] of deck.slides.entries()) {
    if (slide.section === undefined || !moving.includes(slide)) continue
    const next = slidesOfSection(deck, at).flatMap(each => deck.slides[each] ?? [])
    const heir = next.find(each => !moving.includes(each))
    if (!heir) continue
    heir.section = slide.section
    delete slide.section
  }
}

/** Moves slides to a position that is counted before the move; undefined when nothing moves. */
export function moveSlides(deck: Deck, positions: readonly number[], to: number): ChosenSlides | undefined {
  const moving = ascending(positions)
  const [only] = moving
  if (moving.length === 1 && (to === only || to === (only ?? 0) + 1)) return undefined
  const block = moving.flatMap(at => deck.slides[at] ?? [])
  const others = deck.slides.filter(slide => !block.includes(slide))
  // Put before the first slide of their own section, they begin it.
  const [first, next] = [block[0], deck.slides[to]]
  const stay = next?.section !== undefined && moving.every(at => slidesOfSection(deck, to).includes(at))
  if (first && next && stay && !block.includes(next)) {
    first.section = next.section
    delete next.section
  } else keepHeadings(deck, block)
  const before = moving.filter(at => at < to).length
  const start = Math.min(others.length, Math.max(0, to - before))
  others.splice(start, 0, ...block)
  deck.slides = others
  return run(start, block.length)
}
