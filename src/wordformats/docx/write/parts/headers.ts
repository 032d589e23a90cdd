// Headers and footers. Those that the file came with go back as they were until the user changes them; changed
// ones are written from their fragments, which are laid out beside the page for as long as that takes.

import type { HeaderFooterSettings } from '../../../../richtext/model/page-settings'
import { h } from '../../../../shell/base/dom'
import { part, TEXT_PREFIXES } from '../../markup'
import { type Draft, MAIN_PART } from '../story'
import { writeStory } from '../text/flow'

type Kind = 'header' | 'footer'

export interface HeaderReference {
  readonly kind: Kind
  readonly type: string
  readonly id: string
}

/** Makes a part a header or footer of the document. */
export const referTo = ({ file }: Draft, kind: Kind, type: string, name: string): HeaderReference => ({
  kind,
  type,
  id: file.relate(MAIN_PART, kind, name),
})

function addHeader(
  draft: Draft,
  page: HTMLElement,
  { kind, type }: Pick<HeaderReference, 'kind' | 'type'>,
  name: string,
  html: string,
): HeaderReference {
  const content = laidOut(draft, page, html, root => writeStory({ draft, part: name, root }).join(''))
  const xml = part(
    kind === 'header' ? 'w:hdr' : 'w:ftr',
    draft.words.whole(content, draft.newId),
    TEXT_PREFIXES,
  )
  draft.file.add(name, xml, `application/vnd.openxmlformats-officedocument.wordprocessingml.${kind}+xml`)
  return referTo(draft, kind, type, name)
}

/** Whether the settings have headers that are written from their fragments: changed ones, or such as lost their file. */
export const isOwn = (hf: HeaderFooterSettings, source: unknown): boolean => hf.src === 'own' || !source

/** The places of headers and footers by the names that the settings have for their texts. */
const PLACES = [
  ['header', 'header', 'default'],
  ['footer', 'footer', 'default'],
  ['firstHeader', 'header', 'first'],
  ['firstFooter', 'footer', 'first'],
  ['evenHeader', 'header', 'even'],
  ['evenFooter', 'footer', 'even'],
] as const

/** Whether the text at a place is still as its file has it. */
export function isKept(
  { src, kept = [] }: HeaderFooterSettings,
  place: Pick<HeaderReference, 'kind' | 'type'>,
): boolean {
  const [text] = PLACES.find(([, kind, type]) => kind === place.kind && type === place.type) ?? []
  return src === 'orig' || (text !== undefined && kept.includes(text))
}

/** Writes the fragments of the settings that were changed. `isOneOfMany`: in other sections there are others. */
export function addOwnHeaders(
  draft: Draft,
  page: HTMLElement,
  hf: HeaderFooterSettings,
  isOneOfMany: boolean,
): HeaderReference[] {
  const { diffFirst, diffEven } = hf
  const written = PLACES.filter(
    ([, , type]) => type === 'default' || (type === 'first' ? diffFirst : diffEven),
  )
  return written.flatMap(([text, kind, type], index) => {
    const { [text]: html = '' } = hf
    // An empty part keeps pages free of what others show.
    if (isKept({ ...hf, src: 'own' }, { kind, type }) || !(html || diffFirst || diffEven || isOneOfMany))
      return []
    const name = `word/${kind}${index + 1}.xml`
    return [addHeader(draft, page, { kind, type }, name, html)]
  })
}

/** Lays a fragment out as wide as the text, as it looks in the margins of the page. */
export function laidOut<Result>(
  { column }: Pick<Draft, 'column'>,
  page: HTMLElement,
  html: string,
  measure: (root: HTMLElement) => Result,
): Result {
  const { fontFamily } = getComputedStyle(page)
  const box = h('div', {
    class: 'page hf-file',
    html,
    style: {
      position: 'absolute',
      left: '-100000px',
      top: '0',
      visibility: 'hidden',
      width: `${column}px`,
      minHeight: '0',
      padding: '0',
      fontFamily,
    },
  })
  ;(page.parentElement ?? document.body).append(box)
  try {
    return measure(box)
  } finally {
    box.remove()
  }
}

/** A centred number, which older settings only wish for. */
export const PAGE_NUMBER = '<p style="text-align:center"><span class="fld" data-f="PAGE">1</span></p>'

export const addPageNumber = (draft: Draft, page: HTMLElement): HeaderReference =>
  addHeader(draft, page, { kind: 'footer', type: 'default' }, 'word/footer_pn.xml', PAGE_NUMBER)
