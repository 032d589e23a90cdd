// Drawings of a run: pictures, and text boxes, whose content is set aside for the end of the paragraph.
import { attr, kid, num } from '../../../../office/xml'
import type { Story } from '../story'
import { BESIDE_PAPER, graphicOfDrawing, keptObject, shown } from './graphics'
import { picture } from './image'
import { drawingLook, frameOf, vmlLook } from './looks'
import { isFilledBox } from './text-boxes'

/** The pictures of a drawing, in order. Its text boxes wait in the story. */
export function readDrawing(story: Story, drawing: Element): HTMLImageElement[] {
  const boxes = shown(drawing, 'w:txbxContent').filter(isFilledBox)
  story.textBoxes.push(...boxes)
  const blips = inOrder(shown(drawing, 'a:blip'))
  const pictures =
    blips.length > 0
      ? blips.map((blip, index) =>
          picture(story, attr(blip, 'r:embed'), {
            ...drawingLook(story, drawing, blip, blips.length > 1),
            beside: isBeside(blips[index - 1], blip),
          }),
        )
      : shown(drawing, 'v:imagedata').map(data =>
          picture(story, attr(data, 'r:id'), vmlLook(story, data.parentElement ?? data) ?? BESIDE_PAPER),
        )
  const drawn = pictures.filter(image => image !== undefined)
  if (drawing.nodeName === 'w:object') return keptObject(story, drawing, drawn)
  if (drawn.length > 0 || boxes.length > 0) return drawn
  const graphic = graphicOfDrawing(story, drawing)
  return graphic ? [graphic] : []
}

/** Whether the second of two pictures of a group begins below the first. */
function isBelow(first: Element, second: Element): boolean {
  const [upper, lower] = [frameOf(first), frameOf(second)]
  const top = num(kid(upper, 'a:off'), 'y') ?? 0
  return (num(kid(lower, 'a:off'), 'y') ?? 0) >= top + (num(kid(upper, 'a:ext'), 'cy') ?? 0) * 0.9
}

const isBeside = (first: Element | undefined, second: Element): boolean =>
  first !== undefined && !isBelow(first, second)

/** Pictures of a group as one reads them: files keep the one on top last. */
function inOrder(blips: readonly Element[]): Element[] {
  const left = (blip: Element) => num(kid(frameOf(blip), 'a:off'), 'x') ?? 0
  return [...blips].sort((one, other) => {
    if (isBelow(one, other)) return -1
    return isBelow(other, one) ? 1 : left(one) - left(other)
  })
}
