// Marks on selected text: they stay with it, one quad for each line.
import type { Colour, Quad, TextMark } from '../../../screen/mark'
import type { LinePart } from '../../drawing/parts'
import type { FoundMark } from '../../taken/annotation'
import { inGroups, standsOn } from '../../taken/annotation'
import { number } from '../../writing/appearance'
import type { MarkKind } from '../kind'

export const onText = {
  outline: ({ quads }) => quads,
  carried: mark => mark,
  overhang: 1,
  takesWords: true,
} satisfies Partial<MarkKind<TextMark>>

/** `height` counts from the foot of the line of text. */
export function lineThrough(
  [ulX, ulY, urX, urY, llX, llY, lrX, lrY]: Quad,
  height: number,
  color: Colour,
): LinePart {
  const from = [llX + height * (ulX - llX), llY + height * (ulY - llY)]
  const to = [lrX + height * (urX - lrX), lrY + height * (urY - lrY)]
  const width = Math.max(0.8, 0.075 * Math.hypot(ulX - llX, ulY - llY))
  return { lines: [[...from, ...to]], color, width, flat: true }
}

export const textAnnotation = (subtype: string, { quads }: TextMark) => ({
  Subtype: subtype,
  QuadPoints: quads.flat().map(number),
})

export const foundOnText = (subtype: string, type: TextMark['type']): MarkKind<TextMark>['found'] => ({
  is: annotation => annotation.subtype === subtype,
  async read(found: FoundMark) {
    const quads = inGroups(found.annotation.quadPoints ?? [], 8) as unknown as Quad[]
    if (quads.length === 0) return undefined
    const { own, color } = found
    // Programs write what was marked where the comment belongs.
    const words = (await standsOn(found, own.text)) ? { text: '', quote: own.text } : { quote: '' }
    return { ...own, type, color, quads, ...words }
  },
})
