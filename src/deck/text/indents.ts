// How far paragraphs are moved in: by their level and their marker, unless they say it themselves, as those of files do.
import type { TextParagraph } from './types'

/** What a level moves a paragraph in by, and what a marker takes, in px. */
const [LEVEL, MARKER] = [48, 36]

type Indents = readonly [first: number, rest: number]

const usual = ({ lvl = 0, list }: Pick<TextParagraph, 'lvl' | 'list'>): Indents => [
  lvl * LEVEL,
  lvl * LEVEL + (list ? MARKER : 0),
]

/** Where the first line begins, with its marker, and where the others do. */
export const indentsOf = (paragraph: Pick<TextParagraph, 'lvl' | 'list' | 'ind'>): Indents =>
  paragraph.ind ?? usual(paragraph)

/** What a paragraph has to say for its lines to begin there: nothing where they do anyway. */
export function ownIndents(
  paragraph: Pick<TextParagraph, 'lvl' | 'list'>,
  first: number,
  rest: number,
): Pick<TextParagraph, 'ind'> {
  const ind: [number, number] = [Math.round(first), Math.round(rest)]
  return usual(paragraph).some((place, at) => Math.abs(place - (ind[at] ?? 0)) > 1) ? { ind } : {}
}

/** Moves a paragraph that says itself where it begins in by so many levels; others go by their level. */
export function moveIn(paragraph: TextParagraph, levels: number): void {
  const by = levels * LEVEL
  if (paragraph.ind) paragraph.ind = [Math.max(0, paragraph.ind[0] + by), Math.max(0, paragraph.ind[1] + by)]
}
