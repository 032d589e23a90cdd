// What holds for a whole text is said once, by its element; what the theme says anyway isn't said at all. So the text
// follows when the user gives the deck another theme.
import type { ShapeElement, TextElement } from '../deck/elements'
import { roleStyle } from '../deck/text/role-style'
import type { TextParagraph, TextRun } from '../deck/text/types'
import type { DeckTheme } from '../deck/themes/types'
import { contrast } from '../office/colors/contrast'

/** Takes paragraphs whose runs say everything. */
export function settleText(el: TextElement | ShapeElement, paras: TextParagraph[], theme: DeckTheme): void {
  const all = paras.flatMap(({ runs }) => runs)
  const written = all.filter(run => run.t)
  const runs = written.length ? written : all
  for (const run of all) if (!run.t && isLost(run.c, el)) delete run.c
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
    for (const run of paragraph.runs) {
      if (run.sz === own.size) delete run.sz
      if (run.c === own.color.toLowerCase()) delete run.c
      if (run.f === own.font) delete run.f
    }
    const [first] = paragraph.runs
    const saysNothing = first && !first.t && Object.keys(first).length === 1
    paragraph.runs = saysNothing ? [] : joined(paragraph.runs)
  }
}

/** Some files give texts a colour that nobody sees, as long as nothing is written there. */
const isLost = (color: string | undefined, { fill }: TextElement | ShapeElement): boolean =>
  Boolean(color && fill && contrast(color, fill) < 2)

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
