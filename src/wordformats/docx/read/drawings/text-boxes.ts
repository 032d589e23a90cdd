// Text boxes stand after the paragraph that holds them, and name the drawing that they are in their file.
import { deep } from '../../../../office/xml'
import { nameOfWords } from '../../own-words'
import { apart, make, type Story } from '../story'
import { dropEndBehindTable } from '../text/unseen'

/** A box that waits for a photo, for a signature or for what its fields will say is a shape like others. */
export const isFilledBox = (box: Element): boolean =>
  deep(box, '*').some(({ nodeName, textContent }) =>
    /^(w:t|w:delText|m:t)$/.test(nodeName) ? /\S/.test(textContent) : PICTURES.has(nodeName),
  )

const PICTURES = new Set(['w:drawing', 'w:pict', 'w:object', 'w:sym'])

export function placeTextBoxes(story: Story, target: Element): void {
  const { docx } = story
  const waiting = story.textBoxes
  story.textBoxes = []
  for (const content of waiting) {
    const drawing = drawingOf(content)
    const before = beginsParagraph(drawing) ? '1' : undefined
    const box = make(docx, 'div', { class: 'txbx', data: { own: nameOfWords(drawing), before } })
    apart(story, () => docx.walk(story, box, content))
    dropEndBehindTable(box, content)
    target.append(box)
  }
}

function drawingOf(content: Element): Element {
  let drawing = content
  while (drawing.parentElement && drawing.parentElement.nodeName !== 'w:r') drawing = drawing.parentElement
  return drawing
}

/** Whether nothing that is seen stands before it. */
function beginsParagraph({ parentElement: run }: Element): boolean {
  if (run?.parentElement?.nodeName !== 'w:p') return false
  for (let before = run.previousElementSibling; before; before = before.previousElementSibling)
    if (before.nodeName !== 'w:pPr' && deep(before, '*').some(({ nodeName }) => SEEN.test(nodeName)))
      return false
  return true
}

const SEEN = /^w:(t|delText|tab|br|sym|drawing|pict|object)$/
