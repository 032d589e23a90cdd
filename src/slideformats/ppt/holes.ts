// Zeros or ones that an unreadable spot has left in a presentation. All that a sound file shows is records in records, without
// any room between them; such a row reads as records of no kind.
import type { Bytes } from '../../office/binary/bytes'
import { childOf, type DrawingRecord, recordsIn } from '../../office/binary/drawing/records'
import { areWholePictures } from '../../office/binary/drawing/whole-pictures'
import { hasHole, SECTOR } from '../../office/binary/holes'
import { ENTRY, LIST, NOTES, openPresentation } from './parts'

const [DRAWINGS, COMMON] = [0x040b, 0xf000]
const HEAD = 8
const ONES = 0xffff
const HOLE = 128
/** What other programs keep there, with room of its own, and how many shapes there once were. */
const ROOMY = new Set([0x0428, 0x138b, 0xf006])
/** Properties of shapes may be long rows of zeros, such as the directions of places for connectors. */
const PROPERTIES = new Set([0xf00b, 0xf121, 0xf122])

/** Whether anything of what the file shows is gone. */
export function hasHoles(file: Uint8Array): boolean {
  const presentation = openPresentation(file)
  const { bytes, document, part, directories, pictures } = presentation
  if (presentation.isDamaged()) return true
  const listed = recordsIn(bytes, document.from, document.to)
    .filter(({ type }) => type === LIST)
    .flatMap(list =>
      recordsIn(bytes, list.from, list.to)
        .filter(({ type }) => type === ENTRY)
        .map(({ from }) => part(bytes.u32(from)))
        // Lists go on to name notes that are gone.
        .filter(record => record || list.instance !== NOTES),
    )
  const common = childOf(bytes, childOf(bytes, document, DRAWINGS), COMMON)
  return (
    [document, ...directories, ...listed].some(record => !record || !isWhole(bytes, record)) ||
    !areWholePictures(bytes, common, pictures)
  )
}

/** Its records follow each other up to its end. */
function isWhole(bytes: Bytes, { type, isContainer, from, to }: DrawingRecord): boolean {
  if (type === 0 || type === ONES) return false
  if (ROOMY.has(type)) return true
  if (!isContainer) return !hasHole(bytes.part(from, to - from), PROPERTIES.has(type) ? SECTOR : HOLE)
  let end = from
  for (const record of recordsIn(bytes, from, to)) {
    if (record.from !== end + HEAD || !isWhole(bytes, record)) return false
    end = record.to
  }
  return end === to
}
