// What stands in the margins of the pages: small documents of their own, kept in the page settings. Older settings
// hold only the wish for page numbers.

import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { counted } from '../../richtext/model/list-markers'
import type { PageSettings } from '../../richtext/model/page-settings'
import { esc, h } from '../../shell/base/dom'
import type { RecordOf } from '../../workspace/store/types'
import type { Editor } from '../editing/editor'
import type { PagePlace } from '../layout/breaks/counted-pages'
import { pageOfEl, placeOfPage } from '../layout/page-view'

export type Slot = 'header' | 'footer'

const PAGE_NUMBER = '<p style="text-align:center"><span class="fld" data-f="PAGE">1</span></p>'

/** Header or footer of the pages that have none of their own. */
export function fragment({ hf, pageNumbers }: PageSettings, slot: Slot): string {
  if (hf) return hf[slot] ?? ''
  return slot === 'footer' && pageNumbers ? PAGE_NUMBER : ''
}

/** The same for one page: the first one and those with even numbers may have their own. */
export function fragmentOfPage(settings: PageSettings, slot: Slot, place: PagePlace): string {
  const { hf, firstPage = 1 } = settings
  // Several pages can stand before the one with which the count begins.
  const number = numberOfPage(settings, place)
  const isTitle = place.page === 1 || (firstPage < 0 && number < 1)
  if (isTitle && hf?.diffFirst) return (slot === 'header' ? hf.firstHeader : hf.firstFooter) ?? ''
  if (hf?.diffEven && number % 2 === 0) return (slot === 'header' ? hf.evenHeader : hf.evenFooter) ?? ''
  return fragment(settings, slot)
}

/** The settings with the plain texts that some records hold for their margins. */
export function withMarginTexts(settings: PageSettings, texts: RecordOf<'doc'>['hf']): PageSettings {
  if (settings.hf || !(texts?.header || texts?.footer)) return settings
  const paragraph = (text = '') => text && `<p style="text-align:center">${esc(text)}</p>`
  return {
    ...settings,
    hf: {
      src: 'own',
      header: paragraph(texts.header),
      footer: paragraph(texts.footer) || fragment(settings, 'footer'),
    },
  }
}

/**
 * Takes pictures with a place on the paper, such as watermarks, out of the texts of the margins: they stand on the
 * sheet itself and take no room.
 */
export const takeApart = (contents: readonly (DocumentFragment | null)[]): Element[] =>
  contents.flatMap(content => [...(content?.querySelectorAll('img.apart') ?? [])])

const numberOfPage = ({ firstPage = 1 }: PageSettings, { page, number }: PagePlace): number =>
  number ?? page + firstPage - 1

/** The number that stands on a page, in its signs. */
export const signOfPage = (settings: PageSettings, place: PagePlace): string =>
  counted(place.signs ?? settings.pageSigns ?? null, numberOfPage(settings, place))

/** The number that stands on the page where an element begins. */
export const numberAt = (editor: Editor, element: Element): string =>
  signOfPage(editor.settings, placeOfPage(editor, pageOfEl(editor, element)))

/** Other signs are the file's own: it may name chapters, too. */
export const isCountedLike = (before: string, now: string): boolean =>
  [/^\d+$/, /^[ivxlcdm]+$/i].some(signs => signs.test(before) && signs.test(now))

/** The content of a fragment with its numbers filled in; null when it shows nothing. */
export function filled(html: string, page: string, pages: number): DocumentFragment | null {
  if (!html) return null
  const { content } = h('template', { html: sanitizeHtml(html) })
  for (const field of content.querySelectorAll<HTMLElement>('.fld'))
    if (field.dataset.f === 'PAGE') field.textContent = page
    else if (field.dataset.f === 'NUMPAGES') field.textContent = `${pages}`
  return content.textContent?.trim() || content.querySelector('img') ? content : null
}
