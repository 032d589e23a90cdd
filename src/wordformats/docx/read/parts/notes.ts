// Footnotes and endnotes. The text refers to them by id; each kind has a part of its own and an area at the
// end of the document.
import {
  type OfficePackage,
  type Relationships,
  relatedPart,
  relationshipsOf,
} from '../../../../office/package/package'
import { attr, deep } from '../../../../office/xml'
import { BEGINS_ANEW } from '../../../../richtext/model/pieces'
import { type Docx, make, type NoteKind, type NoteTable, startStory } from '../story'
import { trimStart } from '../text/spaces'

const PARTS: Readonly<Record<NoteKind, { type: string; element: string }>> = {
  fn: { type: 'footnotes', element: 'w:footnote' },
  en: { type: 'endnotes', element: 'w:endnote' },
}

export const notesPart = (relationships: Relationships, kind: NoteKind): string =>
  relatedPart(relationships, PARTS[kind].type) ?? `word/${PARTS[kind].type}.xml`

export function readNotes(office: OfficePackage, relationships: Relationships, kind: NoteKind): NoteTable {
  const notes = new Map<string, Element>()
  // The others are the lines that separate notes from text.
  for (const note of deep(office.xml(notesPart(relationships, kind)), PARTS[kind].element))
    if ((attr(note, 'w:type') ?? 'normal') === 'normal') notes.set(attr(note, 'w:id') ?? '', note)
  return { notes, used: [], marks: new Map() }
}

/** Builds the notes that the text referred to, in the order of their references, at its end and that of each letter. */
export function addNotesArea(
  docx: Docx,
  target: Element,
  relationships: Relationships,
  kind: NoteKind,
): void {
  const { notes, used, marks } = docx.notes[kind]
  if (used.length === 0) return
  const newArea = (...texts: Element[]) => {
    const area = make(docx, 'div', { class: ['notes', `${kind}-area`] })
    area.append(...texts)
    return area
  }
  const part = notesPart(relationships, kind)
  const own = relationshipsOf(docx.office, part)
  // A note can't refer to another one: what its text adds to the list isn't followed.
  const bodies = [...used].map((id, index): [string, HTMLElement] => {
    const note = notes.get(id)
    const fn = `${kind}${index + 1}`
    const body = make(docx, 'div', { class: `${kind}-body`, data: { fn, mark: marks.get(fn) } })
    docx.walk(startStory(docx, note, own), body, note)
    tidy(docx, body)
    return [fn, body]
  })
  const texts = new Map<string | null, HTMLElement>(bodies)
  const last = newArea(...texts.values())
  let letter: HTMLElement[] = []
  for (const place of target.querySelectorAll(`.${kind}-ref, ${BEGINS_ANEW}`))
    if (place.matches(BEGINS_ANEW)) {
      if (letter.length > 0) place.before(newArea(...letter))
      letter = []
    } else letter.push(...[texts.get(place.getAttribute('data-fn')) ?? []].flat())
  if (last.hasChildNodes()) target.append(last)
}

/** The size that notes have by themselves, in points. */
const USUAL_SIZE = 10

/** The number and the space after it are drawn by the editor; text of another size than that of the area says so. */
function tidy(docx: Docx, body: HTMLElement): void {
  const { sz = USUAL_SIZE } = docx.resolver.base.R
  trimStart(body)
  for (const block of body.querySelectorAll(':is(p, div, li):not(:has(p, li))')) {
    const style = block.getAttribute('style') ?? ''
    const [said = '', size = `${sz}`] = /(?:^|;)font-size:([\d.]+)pt/.exec(style) ?? []
    const own = Number(size) === USUAL_SIZE ? '' : `;font-size:${size}pt`
    block.setAttribute('style', style.replace(said, '') + own)
  }
  if (!body.firstElementChild) body.append(make(docx, 'p'))
}
