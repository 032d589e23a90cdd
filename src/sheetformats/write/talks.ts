// Talks in notes: each remark goes back as its file had it, with who made it and when. Programs that know of no talks show the
// plain note, which names the talk that it stands for.
import { guid } from '../../office/guid'
import type { PackageDraft } from '../../office/package/package-draft'
import { attributeOf, elementsIn } from '../../office/tags'
import { XML_DECLARATION } from '../../office/xml-text'
import type { NoteWords, Workbook } from '../../workbook/workbook'

/** What all sheets share: who is known to the workbook, and the names of remarks that are given. */
export interface Talkers {
  people: ReadonlySet<string>
  taken: Set<string>
}

export interface PlacedTalk {
  /** The name of its first remark. */
  id: string
  xml: string
}

const idOf = (attributes: string, name: string): string => attributeOf(attributes, name)?.toUpperCase() ?? ''

export function talkersOf({ keep }: Workbook): Talkers {
  const lists = (keep?.ofWorkbook ?? []).flatMap(({ type, to }) =>
    type.endsWith('/person') && typeof to === 'number' ? (keep?.parts?.[to]?.text ?? '') : [],
  )
  const people = lists.flatMap(xml =>
    Array.from(elementsIn(xml, 'person'), ({ attributes }) => idOf(attributes, 'id')),
  )
  return { people: new Set(people), taken: new Set() }
}

/** Undefined when the workbook doesn't know who talks there, as in a note from another one. */
export function placedTalk(
  { xml }: NonNullable<NoteWords['talk']>,
  place: string,
  { people, taken }: Talkers,
): PlacedTalk | undefined {
  const remarks = [...elementsIn(xml, 'threadedComment')]
  if (!remarks.every(({ attributes }) => people.has(idOf(attributes, 'personId')))) return undefined
  const names = Array.from(xml.matchAll(/\s(?:id|mentionId)="([^"]*)"/g), ([, name = '']) => name)
  // A copy of a note is a talk of its own.
  const isCopy = names.some(name => taken.has(name.toUpperCase()))
  const fresh = new Map(names.map(name => [name, isCopy ? guid() : name]))
  for (const name of fresh.values()) taken.add(name.toUpperCase())
  const own = xml
    .replace(
      /(\s(?:id|parentId|mentionId)=")([^"]*)/g,
      (_, start: string, name: string) => start + (fresh.get(name) ?? name),
    )
    .replace(/(<(?:\w+:)?threadedComment\s[^>]*?\bref=")[^"]*/g, (_, start: string) => start + place)
  const first = remarks.find(({ attributes }) => !attributeOf(attributes, 'parentId'))
  const id = first && fresh.get(attributeOf(first.attributes, 'id') ?? '')
  return id ? { id, xml: own } : undefined
}

const TALKS = 'http://schemas.microsoft.com/office/spreadsheetml/2018/threadedcomments'
const RELATION = 'http://schemas.microsoft.com/office/2017/10/relationships/threadedComment'

export function addTalks(
  file: PackageDraft,
  part: string,
  talks: readonly PlacedTalk[],
  number: number,
): void {
  if (talks.length === 0) return
  const path = `xl/threadedComments/threadedComment${number}.xml`
  const content = `<ThreadedComments xmlns="${TALKS}">${talks.map(({ xml }) => xml).join('')}</ThreadedComments>`
  file.add(path, XML_DECLARATION + content, 'application/vnd.ms-excel.threadedcomments+xml')
  file.relate(part, RELATION, path)
}
