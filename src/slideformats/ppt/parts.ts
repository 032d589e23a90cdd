// The parts of a presentation. Every save may add a part and leave the old one where it was: a directory tells for
// each number where its part stands now. Slides, masters and notes are named by such numbers.

import { type Bytes, bytesOf } from '../../office/binary/bytes'
import { openCompoundFile } from '../../office/binary/compound-file'
import { childOf, type DrawingRecord, recordsIn } from '../../office/binary/drawing/records'
import { protectedFile, userError } from '../../shell/texts/failure'
import { _t } from '../../shell/texts/translate'

export interface Presentation {
  readonly bytes: Bytes
  readonly pictures: Bytes
  readonly document: DrawingRecord
  part(number: number): DrawingRecord | undefined
  /** That of each save, the last first; undefined where it is gone. Then parts are read as they were before. */
  readonly directories: readonly (DrawingRecord | undefined)[]
  /** The file itself has lost something: see `CompoundFile`. */
  isDamaged(): boolean
}

const [EDIT, DIRECTORY, DOCUMENT, SLIDE] = [0x0ff5, 0x1772, 0x03e8, 0x03ee]
const PROTECTED = 0xf3d1c4df
/** What only the files of PowerPoint 4 and 95 have, whose slides are kept in formats of their own. */
const OLDER = ['pp40', 'persistentstorage directory']
/** Where a file for 95 and for later versions keeps all that belongs to the later ones. */
const LATER = 'PP97_DUALSTORAGE'

/** Fails for protected files and for what isn't a presentation. */
export function openPresentation(file: Uint8Array): Presentation {
  const compound = openCompoundFile(file, LATER) ?? openCompoundFile(file)
  if (OLDER.some(name => compound?.names.has(name)))
    throw userError(
      _t(
        'Bu PowerPoint 95 yoki undan eski taqdimot, bunday fayllar ochilmaydi. Uni yangiroq dasturda .pptx qilib saqlang.',
      ),
    )
  const bytes = bytesOf(compound?.stream('PowerPoint Document'))
  const user = bytesOf(compound?.stream('Current User'))
  if (user.u32(12) === PROTECTED) throw protectedFile()
  const places = new Map<number, number>()
  const directories: Presentation['directories'][number][] = []
  const recordAt = (at: number) => recordsIn(bytes, at, at + 8 + bytes.u32(at + 4))[0]

  const followed = editsFrom(bytes, user.u32(16))
  // Of those that are still found the last may be missing.
  if (!followed) directories.push(undefined)
  const edits =
    followed ??
    recordsIn(bytes, 0)
      .filter(({ type }) => type === EDIT)
      .reverse()
  for (const edit of edits) {
    if (edit.to - edit.from >= 32 && bytes.u32(edit.from + 28) !== 0) throw protectedFile()
    const named = recordAt(bytes.u32(edit.from + 12))
    const directory = named?.type === DIRECTORY ? named : undefined
    directories.push(directory)
    if (!directory) continue
    for (let at = directory.from; at + 4 <= directory.to; ) {
      const head = bytes.u32(at)
      const [first, count] = [head & 0xfffff, Math.min(head >>> 20, (directory.to - at) / 4 - 1)]
      // The last edit counts.
      for (let index = 0; index < count; index++)
        if (!places.has(first + index)) places.set(first + index, bytes.u32(at + 4 + index * 4))
      at += 4 + count * 4
    }
  }
  const part = (number: number) => {
    const place = places.get(number)
    return place === undefined ? undefined : recordAt(place)
  }
  const named = edits[0] && part(bytes.u32(edits[0].from + 16))
  const document =
    named?.type === DOCUMENT ? named : recordsIn(bytes, 0).findLast(({ type }) => type === DOCUMENT)
  if (!document) throw new Error('PowerPoint Document')
  return {
    bytes,
    document,
    part,
    directories,
    pictures: bytesOf(compound?.stream('Pictures')),
    isDamaged: () => compound?.isDamaged() ?? true,
  }
}

/** The edits from the last to the first; undefined where they lead astray. */
function editsFrom(bytes: Bytes, last: number): DrawingRecord[] | undefined {
  const edits: DrawingRecord[] = []
  for (let at = last; ; ) {
    const [edit] = recordsIn(bytes, at, at + 8 + bytes.u32(at + 4))
    if (edit?.type !== EDIT) return undefined
    edits.push(edit)
    const before = bytes.u32(edit.from + 8)
    if (before === 0) return edits
    if (before >= at) return undefined
    at = before
  }
}

export interface ListedPart {
  readonly record: DrawingRecord
  /** By which others refer to it. */
  readonly identity: number
  /** The records of the texts that stand in the list itself. */
  readonly texts: readonly DrawingRecord[]
}

export const [LIST, ENTRY] = [0x0ff0, 0x03f3]
export const [SLIDES, MASTERS, NOTES] = [0, 1, 2]

export function listedParts({ bytes, document, part }: Presentation, list: number): ListedPart[] {
  const lists = recordsIn(bytes, document.from, document.to)
  const found = lists.find(({ type, instance }) => type === LIST && instance === list)
  const parts: ListedPart[] = []
  let texts: DrawingRecord[] = []
  for (const record of found ? recordsIn(bytes, found.from, found.to) : []) {
    if (record.type !== ENTRY) {
      texts.push(record)
      continue
    }
    texts = []
    const listed = part(bytes.u32(record.from))
    if (listed) parts.push({ record: listed, identity: bytes.u32(record.from + 12), texts })
  }
  if (parts.length > 0 || list !== SLIDES) return parts
  // Without a directory the slides still stand in the file, one after the other.
  return recordsIn(bytes, 0)
    .filter(({ type }) => type === SLIDE)
    .map((record, index) => ({ record, identity: -1 - index, texts: [] }))
}

export { childOf }
