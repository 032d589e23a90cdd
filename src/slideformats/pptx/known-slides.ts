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
  const pair = (isSame: (note: T, slide: S) => boolean) => {
    for (const slide of slides) {
      const note = pairs.has(slide) ? undefined : [...free].find(each => isSame(each, slide))
      if (!note) continue
      pairs.set(slide, note)
      free.delete(note)
    }
  }
  const says = (at: 0 | 1) => (note: T, slide: S) => note.text?.[at] === slide.text[at]
  pair((note, slide) => note.number === slide.number && (!note.text || says(1)(note, slide)))
  pair(says(1))
  pair(says(0))
  // Numbers tell something only where nobody changed them.
  if ([...pairs].every(([slide, note]) => slide.number === note.number))
    pair((note, slide) => note.number === slide.number)
  return pairs
}
