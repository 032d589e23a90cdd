// Which slide of a file is which. Some programs number the slides anew when they save them, so what the suite noted about a
// slide belongs to the one that still says the same.
import { printOf } from './source/prints'

/** What a slide says: prints of its first text, which mostly is the title, and of all of them. */
export type SlideText = readonly [first: string, all: string]

const SHAPES = /<p:(?:sp|graphicFrame)>/
/** Footers and numbers follow the deck, wherever the slide stands. */
const FOLLOWS = /name="Kelvara:|<a:fld /

export function textOf(slide: string): SlideText {
  const texts = slide
    .split(SHAPES)
    .filter(shape => !FOLLOWS.test(shape))
    .map(shape => Array.from(shape.matchAll(/<a:t>([^<]*)/g), ([, text]) => text).join(''))
    // Signs are written in several ways.
    .map(text => text.replace(/&[#\w]+;|\s/g, ''))
    .filter(Boolean)
  return [printOf(texts[0] ?? ''), printOf(texts.join('\n'))]
}

interface Noted {
  readonly number: string
  readonly text?: SlideText
}

/** Gives for each slide what was noted about it. */
export function pairSlides<T extends Noted, S extends Required<Noted>>(
  noted: readonly T[],
  slides: readonly S[],
): ReadonlyMap<S, T> {
  const pairs = new Map<S, T>()
  const free = new Set(noted)
  /** Notes and slides belong together that have the same key, the first to the first. */
  const pair = (keyOf: (each: Noted) => string | undefined, isSame = (_note: T, _slide: S) => true) => {
    const byKey = new Map<string | undefined, T[]>()
    for (const note of free) {
      const alike = byKey.get(keyOf(note))
      if (alike) alike.push(note)
      else byKey.set(keyOf(note), [note])
    }
    for (const slide of slides) {
      const notes = pairs.has(slide) ? undefined : byKey.get(keyOf(slide))
      const note = notes?.[0]
      if (!note || !isSame(note, slide)) continue
      notes?.shift()
      pairs.set(slide, note)
      free.delete(note)
    }
  }
  const says = (at: 0 | 1) => (each: Noted) => each.text?.[at]
  const number = (each: Noted) => each.number
  pair(number, ({ text }, slide) => !text || text[1] === slide.text[1])
  pair(says(1))
  pair(says(0))
  // Numbers tell something only where nobody changed them.
  if ([...pairs].every(([slide, note]) => slide.number === note.number)) pair(number)
  return pairs
}
