// Zeros that an unreadable spot has left in a Word file. Sound files have rows of them only where room is left, so what lies in
// the text or in its formatting is damage.
import { hasZeros } from '../../../office/binary/holes'
import { PLACES, positionsAt, type WordFile } from './header'

/** No text has so many of them in a row. */
const IN_TEXT = '\0'.repeat(4)
const IN_TABLES = 128
/** The settings keep room for later versions, and the styles say themselves where they end. */
const ROOMY = new Set<string>(['settings', 'styles'])
const PAGE = 512
const PAGE_NUMBER = 0x3fffff

export const hasHole = (text: string): boolean => text.includes(IN_TEXT)

/** `text` is what was read of the whole document. */
export const hasHoles = (file: WordFile, text: string): boolean =>
  hasHole(text) || !isWhole(file, text) || !endsItsStyles(file) || hasEmptyPages(file) || hasEmptyTables(file)

/** The head says how long the parts of the text are; one more sign may end them all. */
function isWhole({ parts }: WordFile, text: string): boolean {
  const [, length] = parts.headerTextBoxes
  return text.length === length || text.length === length + 1
}

/** Each style says how long it is, so they end where their place does. */
function endsItsStyles({ tables, place }: WordFile): boolean {
  const { at: start, length } = place('styles')
  if (length === 0) return true
  let at = start + 2 + tables.u16(start)
  for (let count = tables.u16(start + 2); count > 0 && at < start + length; count--) {
    at += 2 + tables.u16(at)
    // They begin at even places.
    at += (at - start) % 2
  }
  return at === start + length
}

/** Where a page of formatting begins stands at its beginning. */
const hasEmptyPages = ({ main, tables, place }: WordFile): boolean =>
  (['characterPages', 'paragraphPages'] as const).some(name => {
    const pages = positionsAt(tables, place(name), 4)
    return Array.from({ length: pages.count }, (_, index) => index).some(index => {
      const page = (tables.u32(pages.record(index)) & PAGE_NUMBER) * PAGE
      return hasZeros(main.part(page, PAGE), PAGE) || pages.position(index + 1) <= pages.position(index)
    })
  })

const hasEmptyTables = ({ tables, place }: WordFile): boolean =>
  (Object.keys(PLACES) as (keyof typeof PLACES)[]).some(name => {
    const { at, length } = place(name)
    return !ROOMY.has(name) && hasZeros(tables.part(at, length), IN_TABLES)
  })
