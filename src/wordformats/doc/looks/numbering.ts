// Lists: definitions with one or nine levels, and the uses of them that paragraphs name by their numbers.

import type { Bytes } from '../../../office/binary/bytes'
import { xmlText } from '../../../office/xml-text'
import { v } from '../../docx/markup'
import { NUMBER_FORMATS } from '../../number-formats'
import type { WordFile } from '../stored/header'
import { type CharacterContext, readCharacters } from './characters'
import { readParagraph } from './paragraphs'

/**
 * Sizes in bytes: the record of a list, the fixed head of a level before its property lists, and
 * the record of a use.
 */
const LIST = 28
const LEVEL = 28
const USE = 16
const LEVELS = 9

/** The content of the part with lists. */
export function numberingXml(file: WordFile, context: CharacterContext): string {
  const { tables } = file
  const lists = file.place('lists')
  // The stored count is held to what fits into the area, so a damaged count can't read records
  // beyond it.
  const count = lists.length ? Math.min(tables.u16(lists.at), Math.floor(lists.length / LIST)) : 0
  // The levels of all lists stand in one row behind the records, without places of their own. `at`
  // therefore runs on from list to list, and skipping one level would shift all that follow.
  let at = lists.at + lists.length
  let definitions = ''
  // The numbers that these files give their lists are often too large for a new one.
  const known = new Map<number, number>()
  for (let index = 0; index < count; index++) {
    const list = lists.at + 2 + index * LIST
    const identity = tables.u32(list)
    const levels: string[] = []
    const levelCount = tables.u8(list + 26) & 1 ? 1 : LEVELS
    for (let level = 0; level < levelCount && at < tables.length; level++) {
      const { xml, end } = readLevel(tables, at, level, context)
      levels.push(xml)
      at = end
    }
    known.set(identity, index)
    definitions += `<w:abstractNum w:abstractNumId="${index}">${levels.join('')}</w:abstractNum>`
  }
  // The uses come last, because `known` has to be full before they look up their definitions, and
  // the format wants each definition before the uses.
  return definitions + usesXml(file, known, context)
}

function usesXml(file: WordFile, known: ReadonlyMap<number, number>, context: CharacterContext): string {
  const { tables } = file
  const uses = file.place('listUses')
  const count = uses.length ? Math.min(tables.u32(uses.at), Math.floor(uses.length / USE)) : 0
  let at = uses.at + 4 + count * USE
  let xml = ''
  for (let index = 0; index < count; index++) {
    const use = uses.at + 4 + index * USE
    const definition = known.get(tables.u32(use))
    let overrides = ''
    // Four bytes stand before the overrides of each use, even where it has none. They are stepped
    // over, and the overrides read, also for a use whose list is unknown, or the next use would
    // start at the wrong place.
    at += 4
    for (let left = tables.u8(use + 12); left > 0 && at < tables.length; left--) {
      const [start, flags] = [tables.i32(at), tables.u32(at + 4)]
      // The low four bits name the level, 16 says that the start is its own, and 32 that a whole
      // level follows right behind.
      const level = flags & 15
      at += 8
      let own = flags & 16 ? v('startOverride', start) : ''
      if (flags & 32) {
        const read = readLevel(tables, at, level, context)
        own += read.xml
        at = read.end
      }
      overrides += `<w:lvlOverride w:ilvl="${level}">${own}</w:lvlOverride>`
    }
    // Paragraphs count the uses from 1, as 0 means no list. A use without a definition is left
    // out, but the others keep their numbers.
    if (definition !== undefined)
      xml += `<w:num w:numId="${index + 1}">${v('abstractNumId', definition)}${overrides}</w:num>`
  }
  return xml
}

function readLevel(
  bytes: Bytes,
  at: number,
  level: number,
  context: CharacterContext,
): { xml: string; end: number } {
  // Behind the head stand the paragraph list, the character list and then the text with its
  // length, although the length of the character list is told first.
  const [characters, paragraph] = [bytes.u8(at + 24), bytes.u8(at + 25)]
  const lists = at + LEVEL
  const place = lists + paragraph + characters
  const letters = Math.min(255, bytes.u16(place))
  const signs = [...bytes.text(place + 2, letters)]
  // At these places, counted from 1, stand the numbers of levels.
  const places = Array.from({ length: LEVELS }, (_, index) => bytes.u8(at + 6 + index))
  // A level's number is stored as a sign counted from 0: with a 1 among the places, a sign of code
  // 0 followed by "." becomes "%1.". Unused places are 0 and match nothing, as the index is raised
  // by 1.
  const text = signs
    .map((sign, index) => (places.includes(index + 1) ? `%${sign.charCodeAt(0) + 1}` : sign))
    .join('')
  const look = readCharacters([bytes.part(lists + paragraph, characters)], context)
  const xml =
    `<w:lvl w:ilvl="${level}">${v('start', bytes.i32(at))}` +
    `${v('numFmt', NUMBER_FORMATS.get(bytes.u8(at + 4)) ?? 'decimal')}${v('lvlText', xmlText(text))}` +
    `<w:pPr>${readParagraph([bytes.part(lists, paragraph)]).xml}</w:pPr><w:rPr>${look.xml}</w:rPr></w:lvl>`
  return { xml, end: place + 2 + letters * 2 }
}
