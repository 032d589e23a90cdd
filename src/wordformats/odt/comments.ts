// Comments stand in the text that they are about. The document marks that text, and keeps what was said in a store at
// its end. A comment on more than one paragraph stands at its beginning.
import { attr, kid, kids } from '../../office/open-document/xml'
import { esc } from '../../shell/base/dom'
import type { Odt } from './odt'

export interface OpenComment {
  readonly id: string
  /** By which its end is known. */
  readonly name: string
}

/** Keeps a comment. Gives it while text is still to come that belongs to it, else the markup of its place. */
export function readComment({ comments }: Odt, element: Element): OpenComment | string {
  const id = `c${comments.length + 1}`
  const said = kids(element)
    .filter(({ localName }) => localName === 'p' || localName === 'list')
    .map(({ textContent }) => textContent)
  const data = { a: kid(element, 'creator')?.textContent, d: kid(element, 'date')?.textContent }
  const marks = Object.entries(data).map(([name, value]) => (value ? ` data-${name}="${esc(value)}"` : ''))
  comments.push(`<div class="cmt-data" data-cid="${id}"${marks.join('')}>${esc(said.join('\n'))}</div>`)
  const name = attr(element, 'name') ?? ''
  return name && endsInLine(element, name) ? { id, name } : commented(id, '\u200b')
}

export const commented = (id: string, text: string): string =>
  `<span class="cmt" data-cid="${id}">${esc(text)}</span>`

function endsInLine(element: Element, name: string): boolean {
  let line = element.parentElement
  while (line && line.localName !== 'p' && line.localName !== 'h') line = line.parentElement
  return [...(line?.getElementsByTagNameNS('*', 'annotation-end') ?? [])].some(
    end => attr(end, 'name') === name,
  )
}

export const storeHtml = ({ comments }: Odt): string =>
  comments.length > 0 ? `<div class="cmt-store">${comments.join('')}</div>` : ''
