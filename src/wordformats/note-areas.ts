// Notes as the document has them: a mark in the text, and the texts in an area for each kind at the end. The page counts
// both.

export interface Note {
  readonly kind: 'fn' | 'en'
  /** Its text as blocks. */
  html: string
}

/** Adds a note whose text is still to come, and gives the mark that refers to it. */
export function addNote(notes: Note[], note: Note): string {
  const number = notes.push(note)
  return `<sup class="${note.kind}-ref" data-fn="${note.kind}${number}"></sup>`
}

export const noteAreas = (notes: readonly Note[]): string =>
  (['fn', 'en'] as const)
    .map(kind => {
      const bodies = notes.map(({ kind: own, html }, index) =>
        own === kind ? `<div class="${kind}-body" data-fn="${kind}${index + 1}">${tidy(html)}</div>` : '',
      )
      return bodies.some(Boolean) ? `<div class="notes ${kind}-area">${bodies.join('')}</div>` : ''
    })
    .join('')

/** The area gives the size of the text, and the space behind the number. */
const tidy = (html: string): string =>
  html
    .replace(/(<p\b[^>]*?style="[^"]*?)font-size:[^;"]*;?/g, '$1')
    .replace(/^(<p\b[^>]*>)(?:\s|&nbsp;|\u00a0)+/, '$1') || '<p><br></p>'
