// How far paragraphs are moved in: by their level and their marker, unless they say it themselves, as those of files do.
import type { TextParagraph } from './types'

/** What a level moves a paragraph in by, and what a marker takes, in px. */
const [LEVEL, MARKER] = [48, 36]
const DEEPEST = 8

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

/** Another level of its list, which moves it by as much as levels lie apart. */
export function changeLevel(paragraph: TextParagraph, step: 1 | -1): void {
  const before = paragraph.lvl ?? 0
  const lvl = Math.min(DEEPEST, Math.max(0, before + step))
  if (lvl) paragraph.lvl = lvl
  else delete paragraph.lvl
  const by = (lvl - before) * LEVEL
  if (paragraph.ind) paragraph.ind = [Math.max(0, paragraph.ind[0] + by), Math.max(0, paragraph.ind[1] + by)]
}
