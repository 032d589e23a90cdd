// The page with the notes of a slide. The panel shows them as plain text; the looks of what was written before stay.

import type { Slide } from '../../../../deck/types'
import { attr, deep, find, kid, kids } from '../../../../office/xml'
import { partType } from '../../markup'
import { lineXml } from '../notes'
import { fragment, keptBytes } from './fragment'
import type { Keeping } from './keeping'
import { keepText, paragraphText } from './kept-text'
import { linesAs } from './same-text'
import { plain } from './told'

/** Brings the slide's notes into their page, or into one more like it for a copy of the slide; false when it has no place for them. */
export function keepNotes(
  { draft, source, carrier }: Keeping,
  { notes }: Slide,
  slide: string,
  part: string,
  isFirst: boolean,
): boolean {
  const page = source.office.xml(part)
  const text = deep(page, 'p:sp').find(shape => {
    const place = find(shape, 'p:ph')
    return place && (attr(place, 'type') ?? 'body') === 'body'
  })
  const body = kid(text, 'p:txBody')
  if (!page || !body) return false
  const { file, nameOf } = draft
  const own = isFirst ? part : nameOf(part)
  for (const [id, { type, address, target, external }] of source.linksOf(part)) {
    const isSlide = type === 'slide' && !external
    if (!external && !isSlide) carrier.whole(target)
    file.relate(own, address, isSlide ? slide : target, external, id)
  }
  writeNotes(body, notes)
  file.relate(slide, 'notesSlide', own)
  file.add(own, keptBytes(page), partType('notesSlide'))
  return true
}

function writeNotes(body: Element, notes: string): void {
  const paragraphs = kids(body, 'a:p')
  const written = paragraphs.map(each => paragraphText(each).trim() !== '')
  // Empty lines around the text aren't shown.
  const around = [
    paragraphs.slice(0, Math.max(0, written.indexOf(true))),
    paragraphs.slice(written.lastIndexOf(true) + 1),
  ] as const
  if (written.includes(true)) for (const each of around.flat()) each.remove()
  const old = kids(body, 'a:p').map(paragraphText)
  const whole = (line: string) => fragment(lineXml(line))
  keepText(body, plain(old, whole), plain(linesAs(old, notes.replace(/\r\n?/g, '\n')), whole))
  if (!written.includes(true)) return
  kid(body, 'a:p')?.before(...around[0])
  body.append(...around[1])
}
