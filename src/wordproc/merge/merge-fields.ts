// Fields of a letter, and the letters that are made of them.
import { insertContent } from '../../richtext/input/insert-content'
import { copyNow, textNow } from '../../richtext/model/text-now'
import { $$, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import type { Editor } from '../editing/editor'
import type { MergeData } from './merge-data'

export const hasFields = ({ root }: Editor): boolean => root.querySelector('.mf') !== null

export function insertField(editor: Editor, name: string): void {
  insertContent(
    editor,
    h('span', { class: 'mf', 'data-mf': name, contenteditable: 'false' }, `«${name}»`).outerHTML,
  )
}

/** Places that a list leaves as they are: fields without a column, and names of columns that were typed as plain text. */
export function unfilled(
  { root }: Pick<Editor, 'root'>,
  cols: readonly string[],
): { missing: readonly string[]; typed: readonly string[] } {
  const fields = new Set($$('.mf', root).map(({ dataset }) => dataset.mf ?? ''))
  const copy = copyNow(root)
  for (const field of $$('.mf', copy)) field.remove()
  const quoted = new Set(Array.from(textNow(copy).matchAll(/«([^«»]+)»/g), ([, text = '']) => text.trim()))
  return {
    missing: [...fields].filter(name => !cols.includes(name)),
    typed: cols.filter(name => quoted.has(name)),
  }
}

/** The letter for one record. `copy` keeps its notes and lists apart from those of the other letters. */
export function letterFor(
  html: string,
  { cols }: MergeData,
  row: readonly string[],
  copy = '',
): DocumentFragment {
  const { content } = h('template', { html })
  for (const store of $$('.cmt-store', content)) store.remove()
  for (const mark of $$('.cmt', content)) mark.replaceWith(...mark.childNodes)
  for (const field of $$('.mf', content)) field.replaceWith(row[cols.indexOf(field.dataset.mf ?? '')] ?? '')
  if (copy) for (const note of $$('[data-fn]', content)) note.dataset.fn = `${note.dataset.fn}${copy}`
  // Its clauses begin with 1 again.
  if (copy) for (const clause of $$('[data-list]', content)) clause.dataset.list += copy
  // Bookmarks lead from the contents of a letter to its own headings.
  if (copy) for (const place of $$('[data-bm]', content)) delete place.dataset.bm
  return content
}

/** All letters, each with pages and notes that are counted by themselves. */
export function mergedLetters(html: string, data: MergeData): string {
  const letters = h('div')
  data.rows.forEach((row, at) => {
    const end = { class: 'page-break', 'data-counts': 'anew', contenteditable: 'false' }
    if (at > 0) letters.append(h('div', end))
    letters.append(letterFor(html, data, row, `-${at.toString(36)}`))
  })
  return letters.innerHTML
}

export const copiesName = (name: string, n: number): string => `${name} — ${_t('{n} nusxa', { n })}`
