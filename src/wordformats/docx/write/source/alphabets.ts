// Turns the texts of a part into other alphabets, which otherwise goes back as it came.
import { convertAtOnce, type Target } from '../../../../language/scripts/convert'
import { distribute } from '../../../../language/scripts/text-nodes'
import { turnedInOrder } from '../../../../language/scripts/way-back'
import { parseXml } from '../../../../office/parse-xml'
import { deep } from '../../../../office/xml'

export function inAlphabets(xml: string, targets: readonly Target[]): string {
  const last = targets.at(-1)
  const root = last && parseXml(xml)
  if (!root) return xml
  for (const paragraph of deep(root, 'w:p')) {
    // It may hold others, in its text boxes.
    const texts = deep(paragraph, 'w:t').filter(text => text.closest('p') === paragraph)
    const before = texts.map(text => text.textContent ?? '')
    const after = distribute(before, turnedInOrder(before.join(''), targets, convertAtOnce), last)
    for (const [at, text] of texts.entries()) text.textContent = after[at] ?? ''
  }
  return new XMLSerializer().serializeToString(root)
}
