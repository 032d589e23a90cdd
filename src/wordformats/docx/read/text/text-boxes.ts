// Text boxes stand after the paragraph that holds them.
import { apart, make, type Story } from '../story'

export function placeTextBoxes(story: Story, target: Element): void {
  const { docx } = story
  const waiting = story.textBoxes
  story.textBoxes = []
  for (const content of waiting) {
    const box = make(docx, 'div', { class: 'txbx' })
    apart(story, () => docx.walk(story, box, content))
    if (/\S/.test(box.textContent ?? '') || box.querySelector('img')) target.append(box)
  }
}
