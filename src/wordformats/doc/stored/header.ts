// The head of a Word file: where everything else stands.

import { type Bytes, bytesOf } from '../../../office/binary/bytes'
import { openCompoundFile } from '../../../office/binary/compound-file'
import { protectedFile, userError } from '../../../shell/texts/failure'
import { _t } from '../../../shell/texts/translate'

/** Numbers of the places that the head names in the stream of tables. */
export const PLACES = {
  styles: 1,
  footnoteMarks: 2,
  footnotes: 3,
  commentMarks: 4,
  comments: 5,
  sections: 6,
  headers: 11,
  characterPages: 12,
  paragraphPages: 13,
  fonts: 15,
  bookmarkNames: 21,
  bookmarks: 22,
  bookmarkEnds: 23,
  settings: 31,
  pieces: 33,
  commentAuthors: 36,
  commentTags: 37,
  shapes: 40,
  headerShapes: 41,
  commentStarts: 42,
  commentEnds: 43,
  endnoteMarks: 46,
  endnotes: 47,
  drawings: 50,
  authors: 51,
  textBoxes: 56,
  headerTextBoxes: 58,
  lists: 73,
  listUses: 74,
  commentTimes: 112,
} as const

/** So many every file has; the head says how many more there are. */
const [KNOWN, COUNT] = [93, 0x98]

export interface Place {
  readonly at: number
  readonly length: number
}

/** The parts of the one text, in their order: where each begins and ends. */
export const PARTS = [
  'main',
  'footnotes',
  'headers',
  'macros',
  'comments',
  'endnotes',
  'textBoxes',
  'headerTextBoxes',
] as const
export type PartName = (typeof PARTS)[number]

export interface WordFile {
  /** The stream with text and formatting, the one with tables, and the one with pictures. */
  readonly main: Bytes
  readonly tables: Bytes
  readonly data: Bytes
  /** What the file says of itself: its title, who made it. */
  readonly summary: Bytes
  readonly hasMacros: boolean
  place(name: keyof typeof PLACES): Place
  readonly parts: Readonly<Record<PartName, readonly [from: number, to: number]>>
}

const WORD_97 = 0xa5ec
const WORD_95 = [0xa5dc, 0xa5db]
/** Word 1 and 2, whose files are no containers yet, and Word 95 of the Far East, whose letters take two bytes. */
const UNREAD = [0xa59b, 0xa59c, 0xa5db, 0xa697, 0xa698, 0xa699]
const [ENCRYPTED, SECOND_TABLE] = [1 << 8, 1 << 9]

/** Fails for protected files, and for what isn't a Word file. `old` is set for Word 6 and 95. */
export function openWordFile(bytes: Uint8Array): { file: WordFile; old: boolean } {
  const compound = openCompoundFile(bytes)
  const main = bytesOf(compound?.stream('WordDocument'))
  const version = main.u16(0)
  const old = WORD_95.includes(version)
  if (!old && version !== WORD_97) {
    if (!UNREAD.includes(compound ? version : bytesOf(bytes).u16(0))) throw new Error('WordDocument')
    throw userError(
      _t(
        'Bu fayl Wordning juda eski versiyasida yaratilgan. Uni boshqa dasturda ochib, .docx qilib saqlang.',
      ),
    )
  }
  const flags = main.u16(10)
  if (flags & ENCRYPTED) throw protectedFile()
  const tables = compound?.stream(flags & SECOND_TABLE ? '1Table' : '0Table')

  const lengths = [0x4c, 0x50, 0x54, 0x58, 0x5c, 0x60, 0x64, 0x68].map(at => Math.max(0, main.i32(at)))
  const parts = {} as Record<PartName, [number, number]>
  let start = 0
  for (const [index, name] of PARTS.entries()) {
    const end = start + (lengths[index] ?? 0)
    parts[name] = [start, end]
    start = end
  }
  return {
    old,
    file: {
      main,
      tables: bytesOf(tables),
      data: bytesOf(compound?.stream('Data')),
      summary: bytesOf(compound?.stream('\x05SummaryInformation')),
      hasMacros: compound?.names.has('macros') === true,
      place(name) {
        const at = 0x9a + 8 * PLACES[name]
        if (PLACES[name] >= KNOWN && main.u16(COUNT) <= PLACES[name]) return { at: 0, length: 0 }
        return { at: main.u32(at), length: main.u32(at + 4) }
      },
      parts,
    },
  }
}

/** The usual table: positions, then a record for each but the last. */
export interface Positions {
  readonly count: number
  position(index: number): number
  /** Where the record of an entry stands. */
  record(index: number): number
}

export function positionsAt(bytes: Bytes, { at, length }: Place, recordSize: number): Positions {
  const room = Math.min(length, Math.max(0, bytes.length - at))
  const count = Math.max(0, Math.floor((room - 4) / (4 + recordSize)))
  return {
    count,
    position: index => bytes.u32(at + index * 4),
    record: index => at + (count + 1) * 4 + index * recordSize,
  }
}
