// Zeros or ones that an unreadable spot has left in a Word file. Sound files have rows of them only where room is left, so
// what lies in the text or in its formatting is damage.
import { recordsIn } from '../../../office/binary/drawing/records'
import { areWholePictures } from '../../../office/binary/drawing/whole-pictures'
import { hasHole, holesIn, ONES, SECTOR, ZEROS } from '../../../office/binary/holes'
import { PLACES, positionsAt, type WordFile } from './header'

/** No text has such rows: zeros, and ones as letters of two bytes or of one. */
const IN_TEXT = /\0{4}|\uffff{4}|ÿ{16}|я{16}/
const IN_TABLES = 128
/** The settings keep room for later versions, and the styles say themselves where they end. */
const ROOMY = new Set<string>(['settings', 'styles'])
/** Lists that are used as they are say so in ones, and so do sections. */
const [FULL, USUAL] = ['listUses', 0xffffffff]
const [COUNT, PLACES_FROM, FEWEST] = [0x98, 0x9a, 93]
const PAGE = 512
const PAGE_NUMBER = 0x3fffff

export const hasHoleInLetters = (text: string): boolean => IN_TEXT.test(text)

/** `text` is what was read of the whole document. */
export const hasHoles = (file: WordFile, text: string): boolean =>
  hasHoleInLetters(text) ||
  hasEmptyHead(file) ||
  !isWhole(file, text) ||
  !endsItsStyles(file) ||
  hasEmptyPages(file) ||
  hasEmptyTables(file) ||
  hasEmptySections(file) ||
  !hasWholeDrawings(file)

/** The head names all places, also of what the file doesn't have. Most of them stand in its second sector. */
function hasEmptyHead({ main }: WordFile): boolean {
  const end = PLACES_FROM + Math.max(FEWEST, main.u16(COUNT)) * 8
  const places = main.part(PAGE, Math.min(end, 2 * PAGE) - PAGE)
  return places.length > 0 && hasHole(places, places.length)
}

/** The head says how long the parts of the text are; one more sign may end them all. */
function isWhole({ parts }: WordFile, text: string): boolean {
  const [, length] = parts.headerTextBoxes
  return text.length === length || text.length === length + 1
}

/** Each style says how long it is, so they end where their place does. */
function endsItsStyles({ tables, place }: WordFile): boolean {
  const { at: start, length } = place('styles')
  if (length === 0) return true
  const end = start + length
  let at = start + 2 + tables.u16(start)
  let last = at
  let count = tables.u16(start + 2)
  for (; count > 0 && at < end; count--) {
    last = at
    at += 2 + tables.u16(at)
    // They begin at even places.
    at += (at - start) % 2
  }
  // The last one may have been cut to what it says; its length stands in it twice.
  return at === end || (count === 0 && at > end && tables.u16(last + 8) === tables.u16(last))
}

/** Where a page of formatting begins stands at its beginning. */
const hasEmptyPages = ({ main, tables, place }: WordFile): boolean =>
  (['characterPages', 'paragraphPages'] as const).some(name => {
    const pages = positionsAt(tables, place(name), 4)
    return Array.from({ length: pages.count }, (_, index) => index).some(index => {
      const page = (tables.u32(pages.record(index)) & PAGE_NUMBER) * PAGE
      return hasHole(main.part(page, PAGE), PAGE) || pages.position(index + 1) <= pages.position(index)
    })
  })

const hasEmptyTables = ({ tables, place }: WordFile): boolean =>
  (Object.keys(PLACES) as (keyof typeof PLACES)[]).some(name => {
    const { at, length } = place(name)
    const table = tables.part(at, length)
    return (
      (!ROOMY.has(name) && hasEmptySector(table, ZEROS)) || (name !== FULL && hasEmptySector(table, ONES))
    )
  })

/** Drawings and rows of tables have such rows of their own. What a lost sector leaves is as long as it, or goes on beyond the table. */
function hasEmptySector(table: Uint8Array, kind: number): boolean {
  for (const { from, to } of holesIn(table, IN_TABLES, [kind]))
    if (to - from >= SECTOR || from === 0 || to === table.length) return true
  return false
}

/** What sections look like stands beside the text, each with its length before it. */
function hasEmptySections({ main, tables, place }: WordFile): boolean {
  const sections = positionsAt(tables, place('sections'), 12)
  return Array.from({ length: sections.count }, (_, index) => tables.u32(sections.record(index) + 2)).some(
    at => at !== USUAL && [0, 0xffff].includes(main.u16(at)),
  )
}

function hasWholeDrawings({ tables, main, place }: WordFile): boolean {
  const { at, length } = place('drawings')
  return length === 0 || areWholePictures(tables, recordsIn(tables, at, at + length)[0], main)
}
