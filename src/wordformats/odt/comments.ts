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

/** The mark of a comment that no text belongs to. */
const PLACE = '\u200b'

/**
 * Keeps a comment. Answers the markup of its place, unless it is about text that is still to come, or answers another one
 * and stands where that stands.
 */
export function readComment(odt: Odt, element: Element): string {
  const { comments } = odt
  const id = `c${comments.length + 1}`
  const said = kids(element)
    .filter(({ localName }) => localName === 'p' || localName === 'list')
    .map(({ textContent }) => textContent)
  const answered = attr(element, 'parent-name')
  const parent = answered && odt.commentNames.get(answered)
  const data = {
    a: kid(element, 'creator')?.textContent,
    d: kid(element, 'date')?.textContent,
    p: parent,
    done: attr(element, 'resolved') === 'true' ? '1' : undefined,
  }
  const marks = Object.entries(data).map(([name, value]) => (value ? ` data-${name}="${esc(value)}"` : ''))
  comments.push(`<div class="cmt-data" data-cid="${id}"${marks.join('')}>${esc(said.join('\n'))}</div>`)
  const name = attr(element, 'name') ?? ''
  if (name) odt.commentNames.set(name, parent || id)
  if (parent) return ''
  if (!name || !endsBehindText(element, name)) return `<span class="cmt" data-cid="${id}">${PLACE}</span>`
  odt.open = [...odt.open, { id, name }]
  return ''
}

export function endComment(odt: Odt, end: Element): void {
  odt.open = odt.open.filter(({ name }) => name !== attr(end, 'name'))
}

/** The end of a comment stands in the same paragraph, with text before it. */
function endsBehindText(element: Element, name: string): boolean {
  let line = element.parentElement
  while (line && line.localName !== 'p' && line.localName !== 'h') line = line.parentElement
  const end = [...(line?.getElementsByTagNameNS('*', 'annotation-end') ?? [])].find(
    one => attr(one, 'name') === name,
  )
  if (!end) return false
  const between = element.ownerDocument.createRange()
  between.setStartAfter(element)
  between.setEndBefore(end)
  const text = between.cloneContents()
  // What other comments say isn't text of the line.
  for (const other of text.querySelectorAll('*')) if (other.localName === 'annotation') other.remove()
  return /\S/.test(text.textContent ?? '')
}

export const storeHtml = ({ comments }: Odt): string =>
  comments.length > 0 ? `<div class="cmt-store">${comments.join('')}</div>` : ''
