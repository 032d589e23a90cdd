// Texts that stand in the middle of their box as they are: their lines begin below each other, not each in the middle.
import type { TextParagraph } from '../../../deck/text/types'

const PX_PER_PT = 96 / 72
const INCH = 96
/** Parts of the size that letters are wide. */
const WIDTHS: readonly (readonly [letters: RegExp, width: number])[] = [
  [/[\s.,:;'|!()[\]ijlt-]/, 0.3],
  [/[mwMW@%]/, 0.88],
  [/[\p{Lu}\d]/u, 0.64],
]
const USUAL = 0.54
/** No line may break for being wider than it seems. */
const SURE = 1.12

/** How far each side of the box is from the longest line, in px; undefined where there is only one line. */
export function besideLines(paragraphs: readonly TextParagraph[], room: number): number | undefined {
  const written = paragraphs.filter(({ runs }) => runs.some(({ t }) => t.trim()))
  const isLine = written.length < 2 && !written.some(({ runs }) => runs.some(({ t }) => /\n./.test(t)))
  const longest = Math.max(0, ...written.map(widthOf))
  if (isLine && longest < room) return undefined
  return Math.max(0, Math.round((room - longest * SURE) / 2))
}

function widthOf({ runs, ind = [0, 0], tabs = [] }: TextParagraph): number {
  let [longest, at] = [0, ind[0]]
  for (const { t, sz = 18 } of runs)
    for (const letter of t) {
      if (letter === '\n') at = ind[1]
      else if (letter === '\t') at = tabs.find(stop => stop > at) ?? (Math.floor(at / INCH) + 1) * INCH
      else at += (WIDTHS.find(([letters]) => letters.test(letter))?.[1] ?? USUAL) * sz * PX_PER_PT
      longest = Math.max(longest, at)
    }
  return longest
}
