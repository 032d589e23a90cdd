// The footnotes of a sheet, taken from behind the text to the sheet that has their marks.
import { $$ } from '../../../shell/base/dom'

/** Answers for the text of each sheet in turn with its notes, and takes their common place out of the text. */
export function createFootNotes(page: HTMLElement): (body: HTMLElement) => Element | undefined {
  const texts = new Map($$(':scope > .fn-area > .fn-body', page).map(text => [text.dataset.fn, text]))
  /** Letters have areas of their own. */
  let last: HTMLElement | null = null
  let given = 0
  return body => {
    for (const area of $$(':scope > .fn-area', body)) area.remove()
    const notes = $$('.fn-ref', body).flatMap(({ dataset: { fn } }) => {
      const text = texts.get(fn)
      // Header rows come again on each sheet, their notes don't.
      texts.delete(fn)
      return text ?? []
    })
    const area = notes[0]?.parentElement
    if (!area) return undefined
    if (area !== last) given = 0
    last = area
    const copy = area.cloneNode(false) as HTMLElement
    copy.style.counterReset = `fnb ${given}`
    given += notes.filter(note => !note.hasAttribute('data-mark')).length
    copy.append(...notes.map(note => note.cloneNode(true)))
    return copy
  }
}
