// What holds for a whole text is said once, by its element; what the theme says anyway isn't said at all. So the text
// follows when the user gives the deck another theme.
import type { ShapeElement, TextElement } from '../deck/elements'
import { roleStyle } from '../deck/text/role-style'
import type { TextParagraph, TextRun } from '../deck/text/types'
import type { DeckTheme } from '../deck/themes/types'

/** Takes paragraphs whose runs say everything. */
export function settleText(el: TextElement | ShapeElement, paras: TextParagraph[], theme: DeckTheme): void {
  const runs = paras.flatMap(({ runs }) => runs)
  el.paras = paras
  const size = mostUsed(runs, run => run.sz)
  if (size !== undefined && size !== roleStyle(el, theme).size) el.fs = size
  const style = roleStyle(el, theme)
  const [color, font] = [mostUsed(runs, run => run.c), mostUsed(runs, run => run.f)]
  if (color && color !== style.color.toLowerCase()) el.color = color
  if (font && font !== style.font) el.font = font

  const own = roleStyle(el, theme)
  for (const paragraph of paras) {
    if (paragraph.align === own.align) delete paragraph.align
    const [first] = paragraph.runs
    if (first && !first.t) {
      paragraph.runs = []
      keepHeight(paragraph, (first.sz ?? own.size) / own.size)
    }
    for (const run of paragraph.runs) {
      if (run.sz === own.size) delete run.sz
      if (run.c === own.color.toLowerCase()) delete run.c
      if (run.f === own.font) delete run.f
    }
    paragraph.runs = joined(paragraph.runs)
  }
}

/** Empty lines with small letters make room between others. They have no letters to say so, but a line spacing. */
function keepHeight(paragraph: TextParagraph, height: number): void {
  if (paragraph.lh === undefined && (height < 0.8 || height > 1.25))
    paragraph.ls = Math.max(0.1, Math.round(100 * height * (paragraph.ls ?? 1)) / 100)
}

/** The value that most letters have. */
export function mostUsed<T>(runs: readonly TextRun[], pick: (run: TextRun) => T | undefined): T | undefined {
  const letters = new Map<T, number>()
  for (const run of runs) {
    const value = pick(run)
    if (value !== undefined) letters.set(value, (letters.get(value) ?? 0) + run.t.length)
  }
  const [most] = [...letters].sort(([, one], [, other]) => other - one)
  return most?.[0]
}

/** Programs cut text wherever somebody once edited it. */
function joined(runs: readonly TextRun[]): TextRun[] {
  const result: TextRun[] = []
  for (const run of runs) {
    const last = result.at(-1)
    if (last && !run.fld && !last.fld && sameLook(last, run)) last.t += run.t
    else result.push(run)
  }
  return result
}

const LOOKS = ['b', 'i', 'u', 's', 'va', 'sz', 'c', 'f', 'hl', 'link'] as const
const sameLook = (one: TextRun, other: TextRun): boolean => LOOKS.every(name => one[name] === other[name])
