// The footnotes of a sheet, taken from behind the document to the sheet that has their marks.
import { $$ } from '../../../shell/base/dom'

/** Answers for the text of each sheet in turn with its notes, and takes their common place out of the text. */
export function createFootNotes(page: HTMLElement): (body: HTMLElement) => Element | undefined {
  const area = page.querySelector(':scope > .fn-area')
  const texts = new Map($$(':scope > .fn-area > .fn-body', page).map(text => [text.dataset.fn, text]))
  let given = 0
  return body => {
    body.querySelector(':scope > .fn-area')?.remove()
    const notes = $$('.fn-ref', body).flatMap(({ dataset: { fn } }) => {
      const text = texts.get(fn)
      // Header rows come again on each sheet, their notes don't.
      texts.delete(fn)
      return text ? [text.cloneNode(true)] : []
    })
    if (!(area instanceof HTMLElement) || notes.length === 0) return undefined
    const copy = area.cloneNode(false) as HTMLElement
    copy.style.counterReset = `fnb ${given}`
    given += notes.filter(note => !(note as Element).hasAttribute('data-mark')).length
    copy.append(...notes)
    return copy
  }
}
