// Text boxes stand after the paragraph that holds them, and name the drawing that they are in their file.
import { find } from '../../../../office/xml'
import { nameOfWords } from '../../own-words'
import { apart, make, type Story } from '../story'

/** A box that waits for a photo or a signature is a shape like others. */
export const isFilledBox = (box: Element): boolean =>
  /\S/.test(box.textContent ?? '') || ['w:drawing', 'w:pict', 'w:object'].some(name => find(box, name))

export function placeTextBoxes(story: Story, target: Element): void {
  const { docx } = story
  const waiting = story.textBoxes
  story.textBoxes = []
  for (const content of waiting) {
    const box = make(docx, 'div', { class: 'txbx', data: { own: nameOfWords(drawingOf(content)) } })
    apart(story, () => docx.walk(story, box, content))
    if (/\S/.test(box.textContent ?? '') || box.querySelector('img')) target.append(box)
  }
}

function drawingOf(content: Element): Element {
  let drawing = content
  while (drawing.parentElement && drawing.parentElement.nodeName !== 'w:r') drawing = drawing.parentElement
  return drawing
}
