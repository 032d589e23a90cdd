// Reads an RTF file in one pass over its signs. Any bytes are accepted: braces that don't match, words that
// nobody knows and groups in groups without end cost nothing but themselves.
import { hasHoleInText } from '../../../office/binary/holes'
import { HEADER_TEXTS, type PageColumns } from '../../../richtext/model/page-settings'
import { _t } from '../../../shell/texts/translate'
import type { ImportResult } from '../../import-result'
import { withSize } from '../../margin-texts'
import { noteAreas } from '../../note-areas'
import { paperOf } from '../../paper'
import { commentStore } from './comments'
import { openDestination } from './destinations'
import { endEntry, isTable, tableWord } from './header-tables'
import { listWord } from './list-tables'
import { oldListWord } from './old-lists'
import { type Reading, startReading } from './reading'
import { type RtfEvents, scanRtf } from './scan'
import { addText, endParagraph, endStory, flush, pageLook } from './text'
import { unread } from './unread'
import { CHARACTER_WORDS, LAYOUT_WORDS, PICTURE_WORDS, SHAPE_WORDS } from './words'

const [LF, CR, SEMICOLON] = [0x0a, 0x0d, 0x3b]

export interface RtfResult extends ImportResult {
  /** What the document doesn't take over, in words for the user. */
  losses: string[]
}

/**
 * Scans first and builds the result afterwards. The handlers from eventsOf change one shared
 * reading while scanRtf runs, and what is left open at the end is completed before any HTML or
 * page settings are taken from it.
 */
export function readRtf(data: Uint8Array | ArrayBuffer): RtfResult {
  const bytes = data instanceof Uint8Array ? data : new Uint8Array(data)
  const reading = startReading(bytes)
  const events = eventsOf(reading)
  // Pictures may be written as they are, with all their zeros.
  let isHoled = false
  // End of the last binary stretch, so that the search for holes covers only the bytes between
  // such stretches and those after the last one.
  let behind = 0
  scanRtf(bytes, {
    ...events,
    // Replaces the handler spread in above, which must still be called, as it hands the bytes to
    // the picture.
    binary(from, to) {
      isHoled ||= hasHoleInText(bytes.subarray(behind, from))
      behind = to
      events.binary(from, to)
    },
  })
  // Signs still waiting belong to the group that is open now, so they must be decoded before the
  // loop below closes it.
  flush(reading)
  // A whole file closes all its groups.
  const damaged = reading.around.length > 0 || isHoled || hasHoleInText(bytes.subarray(behind), '}')
  // Runs only after damaged has looked at around, for it empties that list. Each round takes one
  // group off and runs its end, so that an unfinished group still delivers what it has.
  while (reading.around.length > 0) closeGroup(reading)
  const html = endStory(reading) + noteAreas(reading.notes) + commentStore(reading.comments)
  const { width, height, margins, edges, landscape } = reading.paper
  const columns = columnsOf(reading)
  // With several sections the oldest entry describes the first one; with a single section nothing
  // was put aside and the current numbers are the first.
  const first = reading.numbersBefore[0] ?? reading.numbers
  const headers = headersOf(reading)
  // 15 twips make one pixel, so 1440 becomes 96. A negative margin counts by its size: -1440 gives
  // 96 too.
  const [top, right, bottom, left] = margins.map(side => Math.abs(Math.round(side / 15)))
  return {
    html,
    page: {
      ...paperOf(width, height, landscape),
      margins: [top ?? 0, right ?? 0, bottom ?? 0, left ?? 0],
      edges: [Math.round(edges[0] / 15), Math.round(edges[1] / 15)],
      ...(reading.tabStop && { tabStop: reading.tabStop / 20 }),
      ...(first.isAnew && first.start !== undefined && { firstPage: first.start }),
      ...(first.signs !== '1' && { pageSigns: first.signs }),
      ...(columns && { columns }),
    },
    defFont: reading.fonts.get(reading.defaultFont ?? -1)?.name || undefined,
    ...(hasText(headers) && { hf: withSize(headers, pageLook(reading).sz) }),
    losses: [...reading.losses],
    ...(damaged && { damaged }),
  }
}

/** All pages have the same columns, or they are text below each other. */
function columnsOf({ columns, columnsBefore, losses }: Reading): PageColumns | undefined {
  const { count, gap, ...others } = columns
  // Sections with one column all give the same empty key, so a different gap that nobody would see
  // doesn't make them differ.
  const layoutOf = (own: PageColumns) => (own.count > 1 ? JSON.stringify(own) : '')
  const isOne = columnsBefore.every(one => layoutOf(one) === layoutOf(columns))
  if (!isOne) losses.add(_t('matn ustunlari'))
  // With no earlier sections isOne is true and the current columns decide. A gap of 720 twips
  // becomes 48 pixels.
  return isOne && count > 1 ? { count, gap: gap / 15, ...others } : undefined
}

const hasText = (headers: Reading['headers']): boolean => HEADER_TEXTS.some(place => headers[place])

/** Pages with even numbers have headers of their own where the file asks for it and has some. */
function headersOf({ headers }: Reading): Reading['headers'] {
  const { diffEven, evenHeader, evenFooter, ...others } = headers
  // An even header that is present but empty still counts, as only undefined means none. Otherwise
  // all three fields are dropped and even pages share the other texts.
  return diffEven && (evenHeader ?? evenFooter) !== undefined ? headers : others
}

function eventsOf(reading: Reading): RtfEvents {
  const { around } = reading
  const sign = (byte: number) => {
    // Comes before the test for a semicolon: one that merely stands in for a Unicode character
    // must not end a table entry.
    if (reading.skip > 0) reading.skip--
    else if (isTable(reading.group.to) && byte === SEMICOLON) {
      // The name of the entry may still be waiting as bytes, and endEntry needs it decoded.
      flush(reading)
      endEntry(reading)
    } else reading.pending.push(byte)
  }
  const characterWord = (name: string, value: number | undefined) => {
    CHARACTER_WORDS.get(name)?.(reading, value)
    if (name === 'u') reading.skip = reading.group.fallback
  }
  return {
    open() {
      // Text before the brace must be decoded while its own group and look are in force. Passing
      // over signs also stops at a brace.
      flush(reading)
      reading.skip = 0
      around.push(reading.group)
      // Groups inside a picture are passed over whole, since word, symbol and text all ignore
      // "skip"; their digits would otherwise mix with those of the picture.
      const to = reading.group.to === 'picture' ? 'skip' : reading.group.to
      // The inner group starts with the formatting of the outer one, but without its end, which
      // would otherwise run once for each nested group.
      reading.group = { ...reading.group, to, isNew: true, starred: false, end: undefined }
    },
    close() {
      flush(reading)
      reading.skip = 0
      closeGroup(reading)
    },
    word(name, value) {
      const { group } = reading
      if (group.to === 'skip') return
      flush(reading)
      // Kept before they are cleared: only the first word of a group, or one behind a star, may
      // name a destination.
      const { isNew, starred } = group
      group.isNew = false
      group.starred = false
      if (reading.picture && group.to === 'picture') PICTURE_WORDS.get(name)?.(reading.picture, value ?? 0)
      else if (group.to === 'oldList' && !isNew) oldListWord(reading, name, value)
      else if (group.to === 'lists') {
        listWord(reading, name, value)
        // A word in the list tables can mean something to both, so it is offered to the character
        // words as well.
        if (CHARACTER_WORDS.has(name)) characterWord(name, value)
      } else if (group.to === 'levelText') {
        if (name === 'u') characterWord(name, value)
      } else if ((isNew || starred) && openDestination(reading, name, starred)) return
      else if (isTable(group.to)) {
        tableWord(reading, name, value)
        // The look of a style gathers in its group by the same words that format text.
        if (group.to === 'styles') characterWord(name, value)
      } else if (group.to === 'shape') {
        const side = SHAPE_WORDS.get(name)
        // Nested groups copy only the reference to the shape, so a side set in an inner group also
        // reaches the outer one.
        if (side && group.shape) group.shape[side] = value ?? 0
      } else if (group.to === 'text' || group.to === 'instruction') {
        // Instructions of fields take character words but no layout words, which would change the
        // paragraph around them.
        if (CHARACTER_WORDS.has(name)) characterWord(name, value)
        else if (group.to === 'text') (LAYOUT_WORDS.get(name) ?? unread(name))(reading, value)
      }
    },
    symbol(character) {
      if (reading.group.to === 'skip') return
      if (character === '*') reading.group.starred = true
      else if (character === '~' || character === '_' || character === '-') {
        // These characters go past the waiting bytes straight into the text, so earlier bytes have
        // to be decoded first to keep the order.
        flush(reading)
        addText(reading, character === '~' ? '\u00a0' : character === '_' ? '\u2011' : '')
      } else if (character === '\n' || character === '\r') {
        // A backslash at the end of a line ends the paragraph, while a bare line break in text is
        // ignored.
        flush(reading)
        if (reading.group.to === 'text') endParagraph(reading)
      } else sign(character.charCodeAt(0))
    },
    byte: value => {
      if (reading.group.to !== 'skip') sign(value)
    },
    text(from, to) {
      const { group, picture } = reading
      // Only the places of the digits are kept; nothing is decoded or copied here.
      if (group.to === 'picture') picture?.digits.push([from, to])
      else if (group.to !== 'skip' && group.to !== 'shape')
        for (let at = from; at < to; at++) {
          // Line breaks are dropped before sign sees them, so they don't count among the signs to
          // be passed over either.
          const byte = reading.bytes[at] ?? 0
          if (byte !== CR && byte !== LF) sign(byte)
        }
    },
    binary(from, to) {
      if (reading.picture && reading.group.to === 'picture')
        reading.picture.binary = reading.bytes.subarray(from, to)
    },
  }
}

/** Ends the group. A brace too many ends nothing. */
function closeGroup(reading: Reading): void {
  const closing = reading.group
  const outer = reading.around.pop()
  if (!outer) return
  // Each font may stand in a group of its own, whose brace finishes the entry even without a
  // semicolon.
  if (closing.to === 'fonts' && outer.to === 'fonts') endEntry(reading)
  reading.group = outer
  closing.end?.()
}
