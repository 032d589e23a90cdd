// Copies of text that a file marks. A bookmark or a control around blocks is one place, and stays with the text that has it
// already; a field that is copied as a whole becomes a field of its own.
import { $$, h } from '../../shell/base/dom'
import { isBookmark, textOfMark } from '../model/file-marks'

/** Readies markup that is about to come into a text beside what stands there. */
export function asCopy(root: Element, html: string): string {
  if (!/<data\b|\bdata-in=/.test(html)) return html
  const content = h('div', { html })
  nameCopies(root, content)
  return content.innerHTML
}

export function nameCopies(root: Element, content: Element): void {
  const live = $$<HTMLDataElement>('data', root).filter(mark => !mark.closest('del'))
  const textOf = (marks: readonly Element[]) => marks.map(textOfMark).join('')
  const copies = new Map<string, string | undefined>()
  const ofName = (marks: readonly HTMLDataElement[], name: string) =>
    marks.filter(({ value }) => value === name)
  const all = $$<HTMLDataElement>('data', content)
  for (const mark of all) {
    const { value } = mark
    if (!copies.has(value)) copies.set(value, nameFor(mark, ofName(live, value), ofName(all, value)))
  }
  for (const mark of all) {
    const name = copies.get(mark.value)
    if (name) mark.value = name
    else mark.replaceWith(...mark.childNodes)
  }
  for (const block of $$('[data-in]', content))
    if (root.querySelector(`[data-in="${block.dataset.in}"]`)) block.removeAttribute('data-in')

  function nameFor(
    mark: HTMLDataElement,
    here: readonly Element[],
    own: readonly Element[],
  ): string | undefined {
    if (here.length === 0) return mark.value
    if (isBookmark(mark) || textOf(here) !== textOf(own)) return undefined
    const [name = ''] = mark.value.split('+')
    let number = 1
    while (live.some(({ value }) => value === `${name}+${number}`)) number++
    return `${name}+${number}`
  }
}
