// Sections: a slide with a section's name begins it, and the slides up to the next name belong to it. Slides before the
// first name are a section too, which has no name of its own.
import type { Deck } from '../types'

const hasSections = ({ slides }: Deck): boolean => slides.some(({ section }) => section !== undefined)

/** Whether a section begins at this slide. */
export const beginsSection = (deck: Deck, at: number): boolean =>
  deck.slides[at]?.section !== undefined || (at === 0 && hasSections(deck))

/** The positions of the slides of the section that begins here. */
export function slidesOfSection(deck: Deck, start: number): number[] {
  const next = deck.slides.findIndex(({ section }, at) => at > start && section !== undefined)
  const end = next < 0 ? deck.slides.length : next
  return Array.from({ length: end - start }, (_, i) => start + i)
}

/** `firstName` is for the slides before, when these are the first sections of the deck. */
export function startSection(deck: Deck, at: number, name: string, firstName: string): void {
  const [first] = deck.slides
  const slide = deck.slides[at]
  if (!first || !slide) return
  if (at > 0 && !hasSections(deck)) first.section = firstName
  slide.section = name
}

/** Its slides join the section before. Without the nameless first one there are no sections at all. */
export function removeSection(deck: Deck, start: number): void {
  const slide = deck.slides[start]
  if (!slide) return
  if (slide.section === undefined) for (const each of deck.slides) delete each.section
  else delete slide.section
}
