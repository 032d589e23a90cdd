// Tracked changes. Inserted text stands between two marks in the text; deleted text stands apart, and a mark says from
// where it was taken. It is put back there between marks of its own, so that both are read alike.
import { attr, deep, kid, kids } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'
import { _t } from '../../shell/texts/translate'
import type { Revision } from '../paragraph-html'

export interface Changes {
  /** By the names that their marks give. */
  readonly known: ReadonlyMap<string, Revision>
  /** The names of those between whose marks the reader stands. */
  readonly open: Set<string>
  /** What was inserted and deleted again is a deletion within an insertion. */
  now?: Revision
}

export function readChanges(roots: readonly (XmlElement | undefined)[], losses: Set<string>): Changes {
  const known = new Map<string, Revision>()
  for (const root of roots)
    for (const region of deep(root, 'changed-region')) {
      const change = kid(region, 'insertion') ?? kid(region, 'deletion')
      const id = attr(region, 'id')
      if (!change && kid(region, 'format-change')) losses.add(_t('koʻrinishga kiritilgan tuzatishlar'))
      if (!change || id === undefined) continue
      const info = kid(change, 'change-info')
      const says = (name: string) => kid(info, name)?.textContent?.trim() || undefined
      const kind = change.localName === 'deletion' ? 'del' : 'ins'
      known.set(id, { kind, author: says('creator'), date: says('date') })
      // Texts with deletions come as elements of the browser.
      if (kind === 'del' && change instanceof Element)
        for (const mark of deep(change.ownerDocument.documentElement, 'change'))
          if (attr(mark, 'change-id') === id) putBack(mark, change)
    }
  return { known, open: new Set() }
}

/** The reader has come to a mark. */
export function passMark(changes: Changes, mark: XmlElement): void {
  const id = attr(mark, 'change-id') ?? ''
  if (!changes.known.has(id)) return
  if (mark.localName === 'change-start') changes.open.add(id)
  else changes.open.delete(id)
  const open = [...changes.open].map(name => changes.known.get(name))
  const [inserted, deleted] = ['ins', 'del'].map(kind => open.findLast(change => change?.kind === kind))
  changes.now = deleted && inserted ? { ...deleted, within: inserted } : (deleted ?? inserted)
}

const isParagraph = ({ localName }: Element): boolean => localName === 'p' || localName === 'h'

/** Puts the deleted text in place of its mark. Where it holds ends of paragraphs, the one around it is parted. */
function putBack(mark: Element, deletion: Element): void {
  const content = deletion.cloneNode(true) as Element
  kid(content, 'change-info')?.remove()
  const paragraphs = [...deep(content, 'p'), ...deep(content, 'h')]
    .filter(paragraph => !paragraph.parentElement?.closest('p,h'))
    .sort((one, other) => (one.compareDocumentPosition(other) & Node.DOCUMENT_POSITION_FOLLOWING ? -1 : 1))
  const [first, last] = [paragraphs[0], paragraphs.at(-1)]
  const [start, end] = ['start', 'end'].map(side => {
    const made = mark.ownerDocument.createElementNS(mark.namespaceURI, `${mark.prefix}:change-${side}`)
    made.setAttributeNS(mark.namespaceURI, `${mark.prefix}:change-id`, attr(mark, 'change-id') ?? '')
    return made
  }) as [Element, Element]
  if (!first || !last || first === last) {
    mark.replaceWith(start, ...(first?.childNodes ?? []), end)
    return
  }
  let home: Element | null = mark.parentElement
  while (home && !isParagraph(home)) home = home.parentElement
  if (!home) return
  const top = topOf(home)
  const below = part(mark, top)
  home.append(start, ...first.childNodes)
  first.remove()
  last.append(end, ...below.childNodes)
  below.replaceWith(last)
  mark.remove()
  for (const list of deep(content, 'list')) goOn(list)
  top.after(...kids(content))
}

/** The outermost list around a paragraph, or the paragraph. */
function topOf(paragraph: Element): Element {
  let top = paragraph
  for (let at = top.parentElement; at && /^list(-item|-header)?$/.test(at.localName); at = at.parentElement)
    top = at
  return top
}

/** Parts a block behind a mark. Answers the paragraph with which its second half begins. */
function part(mark: Element, top: Element): Element {
  const rest = mark.ownerDocument.createRange()
  rest.setStartAfter(mark)
  rest.setEndAfter(top)
  const half = rest.extractContents().firstElementChild as Element
  top.after(half)
  let first = half
  while (!isParagraph(first) && first.firstElementChild) {
    goOn(first)
    first = first.firstElementChild
  }
  return first
}

/** The second half of a list isn't another one, and counts on. */
function goOn(list: Element): void {
  for (const { name, localName } of [...list.attributes])
    if (/^(id|continue-list|start-value)$/.test(localName)) list.removeAttribute(name)
  if (list.localName === 'list')
    list.setAttributeNS(list.namespaceURI, `${list.prefix}:continue-numbering`, 'true')
}
