// Embedded objects and diagrams of the file that the document was opened from: each goes back where its picture
// stands. So documents name them that were opened before pictures knew their drawings.
import { deep } from '../../../../office/xml'
import { signOfDrawing } from '../../kept-drawings'
import { xmlOf } from '../../markup'
import type { Story } from '../story'
import { resize } from './own-drawings'
import type { Source } from './source'

/** Gives the XML of what a picture stands for, in this size in px; undefined when the source doesn't have it. */
export type DrawingKeeper = (
  story: Story,
  sign: string,
  size: readonly [width: number, height: number],
) => string | undefined

export function drawingKeeper({ office, relationships, main, part }: Source): DrawingKeeper {
  let known: Map<string, Element> | undefined
  const find = (sign: string) => {
    if (!known) {
      known = new Map()
      for (const drawing of [...deep(main, 'w:object'), ...deep(main, 'dgm:relIds').flatMap(drawingAround)]) {
        const own = signOfDrawing(office, relationships, drawing)
        if (own) known.set(own, drawing)
      }
    }
    return known.get(sign)
  }
  return (story, sign, size) => {
    const original = find(sign)
    if (!original) return undefined
    const drawing = story.draft.moveDrawing(original, part, story)
    resize(drawing, size)
    return xmlOf(drawing)
  }
}

function drawingAround(element: Element): Element[] {
  let around: Element | null = element
  while (around && around.nodeName !== 'w:drawing') around = around.parentElement
  return around ? [around] : []
}
