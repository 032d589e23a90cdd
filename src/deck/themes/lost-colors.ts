// Colours of letters that can't be read on the ground of another theme: the letters get the theme's own instead.
import { contrast } from '../../office/colors/contrast'
import { hasParagraphs, type ShapeElement, type SlideElement, type TextElement } from '../elements'
import type { TextRun } from '../text/types'

/** For the large letters of slides. */
const READABLE = 3

/** By the ids of their elements, and by the words that had one of their own. */
export type LostColors = Record<string, string>

/** Takes them away and gives them back for another day. */
export function takeLostColors(els: readonly SlideElement[], ground: string): LostColors {
  const colors: LostColors = {}
  const isLost = (color: string | undefined): color is string =>
    color !== undefined && contrast(color, ground) < READABLE
  for (const [at, el] of els.entries()) {
    if (!hasParagraphs(el) || isPainted(el) || liesOn(el, els.slice(0, at))) continue
    if (isLost(el.color)) {
      colors[el.id] = el.color
      delete el.color
    }
    for (const run of runsOf(el))
      if (isLost(run.c)) {
        colors[nameOf(el, run)] = run.c
        delete run.c
      }
  }
  return colors
}

export function giveLostColors(els: readonly SlideElement[], colors: LostColors): void {
  for (const el of els) {
    if (!hasParagraphs(el)) continue
    if (!el.color && colors[el.id]) el.color = colors[el.id]
    for (const run of runsOf(el)) if (!run.c && colors[nameOf(el, run)]) run.c = colors[nameOf(el, run)]
  }
}

const isPainted = (el: SlideElement): boolean =>
  el.type === 'image' ||
  ('fill' in el && Boolean(el.fill)) ||
  ((el.type === 'text' || el.type === 'shape') && Boolean(el.grad || el.imgFill))

/** Something else than the slide is behind its letters. */
const liesOn = ({ x, y, w, h }: SlideElement, below: readonly SlideElement[]): boolean => {
  const [across, down] = [x + w / 2, y + h / 2]
  return below.some(
    el => isPainted(el) && el.x <= across && across <= el.x + el.w && el.y <= down && down <= el.y + el.h,
  )
}

const runsOf = (el: TextElement | ShapeElement): TextRun[] => (el.paras ?? []).flatMap(({ runs }) => runs)
/** Words that were changed since then are others. */
const nameOf = (el: SlideElement, run: TextRun): string => `${el.id} ${run.t}`
