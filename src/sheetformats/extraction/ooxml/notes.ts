// The notes of a sheet. Where people talk in notes, the talk stands in a part of its own, and the plain note is only a
// stand-in for programs that don't know it.
import { parseAddr } from '../../../formula/addresses'
import type { OfficePackage } from '../../../office/package/package'
import { attributeOf, elementsIn } from '../../../office/tags'
import type { CellRecord } from '../../../workbook/workbook'
import { linksOf, workbookPart } from './sheet-parts'
import { readText, signsOf } from './xml-texts'

const AUTHOR = /<(?:\w+:)?author(?:\s[^>]*)?(?:\/>|>([^<]*)<)/g
/**
 * The space demanded after the word keeps comments and commentList from matching as notes.
 */
const NOTE = /<(?:\w+:)?comment(?=\s)([^>]*)>([\s\S]*?)<\/(?:\w+:)?comment\s*>/g
const REMARK = /<(?:\w+:)?threadedComment(?=\s)([^>]*)>([\s\S]*?)<\/(?:\w+:)?threadedComment\s*>/g
const REMARK_TEXT = /<(?:\w+:)?text(?:\s[^>]*)?>([^<]*)</

/** By the addresses of their cells. */
export type Notes = Record<string, Pick<CellRecord, 'n'>>

export function readNotes(office: OfficePackage, part: string): Notes {
  const links = linksOf(office, part)
  const textsOf = (kind: string): string[] =>
    links.filter(({ type }) => type === kind).map(({ target }) => office.text(target) ?? '')
  const notes: Notes = {}
  const add = (reference: string | undefined, author: string | undefined, text: string): void => {
    // Line ends become "\n" and the edges are trimmed before the test, so a note of nothing but
    // spaces is dropped. So is one whose address can't be parsed. A talk without words therefore
    // leaves the plain note in place.
    const told = text.replace(/\r\n?/g, '\n').trim()
    if (told && parseAddr(reference ?? '')) notes[reference ?? ''] = { n: { a: author ?? '', t: told } }
  }
  for (const xml of textsOf('comments')) {
    // An author with an empty name still takes a place in the list, since authorId counts
    // positions: after A, an empty name and B, authorId 2 is B.
    const authors = Array.from(xml.matchAll(AUTHOR), ([, name = '']) => signsOf(name))
    for (const [, attributes = '', content = ''] of xml.matchAll(NOTE))
      add(
        attributeOf(attributes, 'ref'),
        authors[Number(attributeOf(attributes, 'authorId'))],
        readText(content).text,
      )
  }
  // Remarks are gathered by cell, in the order in which they stand, because one cell gets one note
  // for the whole talk.
  const talks = new Map<string, { author?: string; texts: string[] }>()
  for (const xml of textsOf('threadedComment'))
    for (const [, attributes = '', content = ''] of xml.matchAll(REMARK)) {
      const reference = attributeOf(attributes, 'ref') ?? ''
      // The author of the talk is whoever wrote its first remark; later remarks add only their
      // texts.
      const talk = talks.get(reference) ?? { author: attributeOf(attributes, 'personId'), texts: [] }
      talk.texts.push(signsOf(REMARK_TEXT.exec(content)?.[1] ?? ''))
      talks.set(reference, talk)
    }
  if (talks.size === 0) return notes
  // The list of people is read only when there is a talk. An id that isn't in it stands as the
  // author itself.
  const people = namesOfPeople(office)
  for (const [reference, { author = '', texts }] of talks)
    add(reference, people.get(author) ?? author, texts.join('\n'))
  return notes
}

/**
 * The result leads from a person's id to the name shown. Without a list of people it is empty.
 */
function namesOfPeople(office: OfficePackage): Map<string, string> {
  const list = linksOf(office, workbookPart(office)).find(({ type }) => type === 'person')
  return new Map(
    [...elementsIn(office.text(list?.target ?? '') ?? '', 'person')].map(({ attributes }) => [
      attributeOf(attributes, 'id') ?? '',
      attributeOf(attributes, 'displayName') ?? '',
    ]),
  )
}
