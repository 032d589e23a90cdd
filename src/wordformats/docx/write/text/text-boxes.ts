// Text boxes of the source: their drawing goes back with its place, its lines and its ground around the texts of now.
import { parseXml } from '../../../../office/parse-xml'
import { deep, kids } from '../../../../office/xml'
import { part, TEXT_PREFIXES, xmlOf } from '../../markup'
import { isFilledBox } from '../../read/drawings/text-boxes'
import type { Story } from '../story'
import { writeStory } from './flow'

/**
 * Puts the texts that its boxes have on the page into a drawing that goes back. Where some of them are gone or there twice, all
 * stand as paragraphs below, and the boxes are empty. `alone` is the box of a drawing that has no other.
 */
export function fillBoxes(story: Story, drawing: Element, name: string, alone?: HTMLElement): void {
  const filled = deep(drawing, 'w:txbxContent').filter(
    box => isFilledBox(box) && !isWithin(box, 'w:txbxContent'),
  )
  if (filled.length === 0) return
  const isRepeated = (box: Element) => isWithin(box, 'mc:Fallback')
  const branches = [filled.filter(box => !isRepeated(box)), filled.filter(isRepeated)]
  const page = story.root.closest('.page')
  const boxes = alone
    ? [alone]
    : [...(page?.querySelectorAll<HTMLElement>(`.txbx[data-own="${name}"]`) ?? [])]
  const isWhole = boxes.length === (branches[0]?.length || branches[1]?.length)
  const texts = isWhole
    ? boxes.map(box => writeStory({ ...story, root: box, cell: undefined, isInGrid: false }).join(''))
    : []
  if (isWhole) for (const box of boxes) story.draft.framed.add(box)
  for (const branch of branches)
    for (const [index, box] of branch.entries()) {
      box.replaceChildren(
        ...kids(parseXml(part('w:txbxContent', texts[index] ?? '<w:p/>', TEXT_PREFIXES))).map(one =>
          box.ownerDocument.importNode(one, true),
        ),
      )
      // Pictures in the text stand in both forms, each with an id of its own.
      if (isRepeated(box))
        for (const picture of deep(box, 'wp:docPr')) picture.setAttribute('id', `${story.draft.newId()}`)
    }
}

function isWithin(element: Element, name: string): boolean {
  for (let around = element.parentElement; around; around = around.parentElement)
    if (around.nodeName === name) return true
  return false
}

/** A drawing with pictures goes back with them; those in the text of a box are a part of that text. */
const hasPicture = (drawing: Element): boolean =>
  ['a:blip', 'v:imagedata'].some(name =>
    deep(drawing, name).some(picture => !isWithin(picture, 'w:txbxContent')),
  )

/** The run that holds a box; empty where its drawing stands already, nothing where the source has none for it. */
export function textBox(story: Story, box: HTMLElement): string | undefined {
  const { words, moveDrawing, framed } = story.draft
  if (framed.has(box)) return ''
  const name = box.dataset['own'] ?? ''
  const source = words.drawing(name)
  if (!source || hasPicture(source.element)) return undefined
  const drawing = moveDrawing(source.element, source.part, story)
  const hasOthers = deep(drawing, 'w:txbxContent').filter(one => !isWithin(one, 'mc:Fallback')).length > 1
  fillBoxes(story, drawing, name, hasOthers ? undefined : box)
  return framed.has(box) ? `<w:r>${xmlOf(drawing)}</w:r>` : undefined
}
