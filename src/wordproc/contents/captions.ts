// Captions of figures, tables and equations. Their numbers follow the order in which they stand.
import { $$ } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'

const REST = 250

/** Keeps the numbers right wherever captions go. */
export function startCaptions(editor: Editor): void {
  editor.refresh({ delay: REST, while: 'span.seq', run: () => renumber(editor) })
}

export function renumber({ root }: Editor): void {
  const counters = new Map<string, number>()
  for (const field of $$('span.seq', root)) {
    const word = field.dataset.seq ?? ''
    const number = (counters.get(word) ?? 0) + 1
    counters.set(word, number)
    if (field.textContent !== String(number)) field.textContent = String(number)
    if (field.contentEditable !== 'false') field.contentEditable = 'false'
  }
}
