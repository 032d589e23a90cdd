// What stands in the margins of the pages: small documents of their own, kept in the page settings. Older
// records hold plain texts instead, or only the wish for page numbers.

import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { esc, h } from '../../shell/ui/dom'
import type { Editor } from '../editing/editor'

export type Slot = 'header' | 'footer'
type Source = Pick<Editor, 'settings' | 'record'>

const PAGE_NUMBER = '<p style="text-align:center"><span class="fld" data-f="PAGE">1</span></p>'

/** Header or footer of the pages that have none of their own. */
export function fragment({ settings, record }: Source, slot: Slot): string {
  if (settings.hf) return settings.hf[slot] ?? ''
  const text = record?.hf?.[slot]
  if (text) return `<p style="text-align:center">${esc(text)}</p>`
  return slot === 'footer' && settings.pageNumbers ? PAGE_NUMBER : ''
}

/** The same for one page: the first one may have its own. */
export function fragmentOfPage(source: Source, slot: Slot, page: number): string {
  const { hf } = source.settings
  if (page > 1 || !hf?.diffFirst) return fragment(source, slot)
  return (slot === 'header' ? hf.firstHeader : hf.firstFooter) ?? ''
}

/** The content of a fragment with its numbers filled in; null when it shows nothing. */
export function filled(html: string, page: number, pages: number): DocumentFragment | null {
  if (!html) return null
  const { content } = h('template', { html: sanitizeHtml(html) })
  for (const field of content.querySelectorAll<HTMLElement>('.fld'))
    if (field.dataset.f === 'PAGE') field.textContent = `${page}`
    else if (field.dataset.f === 'NUMPAGES') field.textContent = `${pages}`
  return content.textContent?.trim() || content.querySelector('img') ? content : null
}
